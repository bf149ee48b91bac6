import {
  arrow,
  BLUE,
  block,
  equals,
  GREEN,
  GREEN_PALE,
  GREEN_TEXT,
  GREY,
  INK,
  num,
  ORANGE,
  ORANGE_TEXT,
  page,
  paper,
  type Side,
  seg,
  tx,
} from '../runtime';

/** f(x) = x³ − 4x² + x + 6. */
const COEFFICIENTS = [1, -4, 1, 6];
const ROOTS = [-1, 2, 3];
const f = (x: number) => x ** 3 - 4 * x ** 2 + x + 6;

/** The quotient of f(x) by x − a is x² + b₁x + b₂. */
const quotient = (a: number) => [a - 4, a * a - 4 * a + 1] as const;

const signed = (value: number, text: string) => (value < 0 ? ` − ${text}` : ` + ${text}`);

function quotientText(a: number): string {
  const [b1, b2] = quotient(a);
  const factor = Math.abs(b1) === 1 ? '' : num(Math.abs(b1));
  return `x²${b1 ? signed(b1, `${factor}x`) : ''}${b2 ? signed(b2, num(Math.abs(b2))) : ''}`;
}

/** The divisor as one reads it, and as it is put into the formula. */
const divisor = (a: number) => (a < 0 ? `x + ${num(-a)}` : `x − ${num(a)}`);
const substituted = (a: number) => (a < 0 ? `x − (${num(a)})` : `x − ${num(a)}`);

export default page({
  title: '多项式 · 综合除法与余数定理',
  init: { a: 1, a1: 1 },
  readings: [
    [
      ['r-a', 'a', ({ a }) => num(a)],
      ['r-f', '余数 f(a)', ({ a }) => num(f(a), 3), 'emphasis'],
    ],
    [
      ['r-a1', 'a', ({ a1 }) => num(a1)],
      ['r-f1', 'f(a)', ({ a1 }) => num(f(a1)), 'emphasis'],
    ],
  ],
  handles: {
    P: ['observe', 'a1', [-1.5, 4], 0.25],
  },
  views: [
    {
      label: '综合除法 · 求余数',
      steps: [
        ['拖下方橙点改 a：看综合除法的余数 f(a)', { a: 1 }, divided],
        ['把 a 拖到 2：余数为 0，x − 2 是因式', { a: 2 }, factored],
      ],
      notes: '拖下面的橙点改 a，一次半格，从 −3 到 4。每一列：上面是系数，中间是乘 a 的积，下面是和。',
      slider: ['a', [-3, 4], 0.5, '拖橙点改 a', [-3, -2, -1, 0, 1, 2, 3, 4]],
      draw({ a }, { area }) {
        tx(area.x + 24, area.y + 46, 'f(x) = x³ − 4x² + x + 6', 'start', 'name');
        const column = (i: number) => area.x + (0.25 + 0.2 * i) * area.w;
        const row = (i: number) => area.y + (0.3 + 0.2 * i) * area.h;
        const wall = area.x + 0.165 * area.w;
        // On a narrow board, two long products would run together.
        const [size, half] = area.w < 900 ? [36, 92] : [44, 116];
        const cell = (i: number, j: number, value: number, color: string = INK) =>
          tx(column(i), row(j) + 15, num(value, 3), 'middle', 'value', color, size);

        const [b1, b2] = quotient(a);
        const rest = f(a);
        const zero = rest === 0;
        const sum = row(1) + (row(2) - row(1)) / 2;
        seg(wall, row(0) - 40, wall, row(2) + 34, INK, 4);
        seg(wall, sum, column(3) + half, sum, INK, 4);
        tx(wall - 26, row(0) + 15, num(a), 'end', 'value', ORANGE_TEXT);
        tx(column(0), row(0) - 58, '系数');
        COEFFICIENTS.forEach((coefficient, i) => {
          cell(i, 0, coefficient);
        });
        const products = [a, a * b1, a * b2];
        products.forEach((product, i) => {
          cell(i + 1, 1, product, ORANGE_TEXT);
        });
        [1, b1, b2].forEach((coefficient, i) => {
          cell(i, 2, coefficient, BLUE);
        });
        // What has come down goes on, times a, into the next column.
        for (let i = 0; i < 3; i++) {
          const width = 0.67 * size * num(products[i], 3).length;
          const [from, to] = [
            [column(i) + 44, row(2) - 30],
            [column(i + 1) - Math.max(50, width / 2 + 12), row(1) + 14],
          ] as const;
          arrow({ X: (x) => x, Y: (y) => y }, ...from, ...to, ORANGE, 3);
        }
        const look = zero ? { fill: GREEN_PALE, line: GREEN } : { line: GREY };
        block(column(3) - half, row(2) - 36, 2 * half, 72, { ...look, round: 14 });
        cell(3, 2, rest, zero ? GREEN_TEXT : INK);

        const names = row(2) + 84;
        tx(column(0) - 20, names, `商式：${quotientText(a)}`, 'start', 'name', BLUE);
        tx(column(3) - 78, names, zero ? '余数为 0' : '余数', 'start', 'name', zero ? GREEN_TEXT : undefined);
      },
    },
    {
      label: '函数图象 · 方程的根',
      about: [
        '韦达定理',
        '代数基本定理',
        '一元高次方程的根的个数',
        '一元高次方程的根与系数的关系',
        '实系数方程虚根成对定理',
      ],
      steps: [
        ['拖点 P 沿曲线动：看纵坐标 f(a)', { a1: 1 }, height],
        ['把点 P 拖到 x 轴上：f(2) = 0，x = 2 是根', { a1: 2 }, root],
      ],
      notes: '拖橙点 P 沿曲线走，一次 0.25，从 −1.5 到 4：看纵坐标 f(a) 什么时候变成 0。',
      draw({ a1 }, { area, h }) {
        const g = paper(area, [-2, 4], [-12, 16], { step: [1, 4], title: 'y = x³ − 4x² + x + 6' });
        g.curve(f);
        for (const x of ROOTS) g.dot([x, 0], 'orange', { r: 11 });
        g.drop([a1, f(a1)]);
        h.P.ride(g, f);
        g.name([a1, f(a1)], `P（${num(a1)}，${num(f(a1))}）`, 90, 'orange');
      },
    },
  ],
});

function divided({ a }: { a: number }): Side {
  const rest = num(f(a), 3);
  return [
    `f(${num(a)}) = ${rest}，余数就是 ${rest}`,
    `只写系数 1、−4、1、6。第一个直接落到下面，乘 a 写进下一列，加起来再落下，一直做到头。最后的数是余数，也就是 f(${num(a)}) = ${rest}。`,
    '余数定理：f(x) = (x − a)q(x) + f(a)。f(x) 除以 x − a，余数是 f(a)。',
  ];
}

function factored({ a }: { a: number }): Side {
  const rule = '因式定理：f(a) = 0 时，x − a 是 f(x) 的因式；反过来也对。这时 x = a 是 f(x) = 0 的根。';
  if (f(a) === 0) {
    return [
      `f(${num(a)}) = 0，所以 ${divisor(a)} 是 f(x) 的因式`,
      `余数是 0，${substituted(a)} 就除得尽 f(x)，x = ${num(a)} 是 f(x) = 0 的根。另外两个根，是商式 ${quotientText(a)} 的根。`,
      rule,
    ];
  }
  return [
    `f(${num(a)}) = ${num(f(a), 3)} ≠ 0，${divisor(a)} 不是因式`,
    `除以 ${substituted(a)}，还剩 ${num(f(a), 3)}，除不尽。把 a 拖到 −1、2 或 3，余数才是 0。`,
    rule,
  ];
}

const CROSSINGS =
  'f(x) = 0 的根，就是图象和 x 轴交点的横坐标。韦达定理：三个根的和是 4，正是 x² 系数的相反数。';

function height({ a1 }: { a1: number }): Side {
  const y = f(a1);
  const where =
    y === 0 ? '在 x 轴上，f(a) 是 0' : y > 0 ? '在 x 轴上方，f(a) 是正数' : '在 x 轴下方，f(a) 是负数';
  return [
    `f(${num(a1)}) ${equals(y)}`,
    `曲线和 x 轴交在 x = −1、2、3 处，正好是三个根。P 的纵坐标就是 f(a)，现在 P ${where}。`,
    CROSSINGS,
  ];
}

function root({ a1 }: { a1: number }): Side {
  const x = num(a1);
  if (f(a1) === 0) {
    return [
      `f(${x}) = 0：x = ${x} 是方程的根`,
      `P 落在 x 轴上。余数是 0，${substituted(a1)} 是因式，说的是同一件事。三次方程有三个根，这里三个都是实数。`,
      'f(x) = (x − a)q(x) + f(a)：f(a) = 0 时 x − a 整除 f(x)，反过来也对。',
    ];
  }
  return [
    `f(${x}) ${equals(f(a1))}：点 P 不在 x 轴上`,
    `x = ${x} 不是根，${substituted(a1)} 也不是因式。把 P 拖到曲线和 x 轴的交点，看读数变成 0。`,
    CROSSINGS,
  ];
}
