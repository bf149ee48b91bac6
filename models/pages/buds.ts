import {
  equals,
  geoDir,
  geoRight,
  type Maps,
  num,
  numberLine,
  type Point,
  page,
  type Side,
  scene,
  sketch,
  tx,
  wordColor,
} from '../runtime';

/** The diameter that P divides into a and b. */
const WHOLE = 10;
const RADIUS = WHOLE / 2;
/** The first number of the walk stays; the second one leads on to B. */
const A = 3;

const halfChord = (a: number) => Math.sqrt(a * (WHOLE - a));

export default page({
  title: '不等式 · 均值与数轴',
  init: { a: 2.5, bend: -2 },
  readings: [
    [
      ['r-a', 'a', ({ a }) => num(a)],
      ['r-b', 'b', ({ a }) => num(WHOLE - a)],
      ['r-g', '√ab', ({ a }) => num(halfChord(a)), 'emphasis'],
    ],
    [
      ['r-aa', '|a|', () => A],
      ['r-bb', '|b|', ({ bend }) => num(Math.abs(bend - A))],
      ['r-ab', '|a + b|', ({ bend }) => num(Math.abs(bend)), 'emphasis'],
    ],
  ],
  handles: {
    D: ['observe', 'a', [1, 9], 0.5],
    P: ['observe', 'a', [1, 9], 0.5],
    B: ['observe', 'bend', [-8, 8], 0.5, { axis: 'x' }],
  },
  views: [
    {
      label: '基本不等式 · 圆里的半弦',
      steps: [
        [
          '拖 D 点左右移动：改变 a、b，看 √ab 与半径',
          { a: 2.5 },
          [
            '√(ab) ≤ (a + b) / 2',
            '直径 AB = a + b = 10，半径是 5。由相交弦定理，PD² = PA·PB = ab，所以 PD = √(ab)。这条半弦在圆里，长不过半径。',
            '基本不等式：a、b 都是正数时，几何平均数 √(ab) 不大于算术平均数 (a + b) / 2；当且仅当 a = b 时取等号。',
          ],
        ],
        ['把 P 拖到中点：a = b = 5，取等号', { a: 5 }, compared],
      ],
      notes: '直径 AB = 10 固定。左右拖橙点 D，一次 0.5：P 沿直径跟着动，a、b 就变了。',
      draw({ a }, { area, h }) {
        const p = Math.min((area.w - 150) / 12.2, (area.h - 190) / 10.4);
        const [left, height] = [area.x + (area.w - WHOLE * p) / 2, area.y + 0.52 * area.h];
        const L: Maps = { X: (x) => left + x * p, Y: (y) => height - y * p };
        const g = sketch(area, L);
        const [center, P, D]: Point[] = [
          [RADIUS, 0],
          [a, 0],
          [a, halfChord(a)],
        ];
        tx(area.x + 24, area.y + 48, '√(ab) ≤ (a + b) / 2', 'start', 'name');
        g.circle(center, RADIUS);
        g.line([0, 0], [WHOLE, 0]);
        g.line(center, D, 'blue', { width: 4, dash: true });
        g.line(P, D, 'orange', { width: 8 });
        geoRight(scene, g.at(P), [1, 0], [0, -1], 18, 'bd-ink bd-thin', g.S);
        g.dot([0, 0]);
        g.dot([WHOLE, 0]);
        g.dot(center);
        h.P.ride(L, (value) => [value, 0]);
        h.D.ride(L, halfChord);

        g.name([0, 0], 'A', 225);
        g.name([WHOLE, 0], 'B', 315);
        g.name(D, 'D', geoDir(g.at(center), g.at(D)), 'ink', 30);
        g.along([0, 0], P, 'a', 270);
        g.along(P, [WHOLE, 0], 'b', 270);
        // One row lower: near the ends P and the shorter part would touch.
        g.center([[a, -80 / p]], 'P');
        // One under the other to compare them: beside the lines, which cross over, no side stays free.
        g.pin([RADIUS - 120 / p, -2.7], `√ab ${equals(halfChord(a))}`, [1, 0], 'orange');
        g.pin([RADIUS - 120 / p, -3.7], `半径 ${RADIUS}`, [1, 0], 'blue');
      },
    },
    {
      label: '绝对值 · 数轴上的路程',
      about: ['三角不等式'],
      dragged: ['', 'a、b 异号时，两段路程就比直路长'],
      steps: [
        [
          '拖 B 点：让 a 与 b 异号，看两段路程',
          { bend: -2 },
          [
            '|a| + |b| ≥ |a + b|',
            '先从 0 走到 A，路程是 |a|；再从 A 走到 B，路程是 |b|。B 在 a + b 处，离 0 有 |a + b|。要是走了回头路，两段就比这段直路长。',
            'a、b 是任意实数时都成立；ab ≥ 0 时取等号，也只有这时取等号。',
          ],
        ],
        ['B 移到 5：b = 2 与 a 同号，取等号', { bend: 5 }, walked],
      ],
      notes: 'a = 3 固定（蓝点 A）。沿数轴拖橙点 B，一次半格：B 在 a + b 处，b 就是它的坐标减 3。',
      draw({ bend }, { area, h }) {
        const p = (area.w - 150) / 16.8;
        const [middle, height] = [area.x + area.w / 2, area.y + 0.58 * area.h];
        const L: Maps = { X: (x) => middle + x * p, Y: (y) => height - y };
        const g = sketch(area, L);
        const numbers = Array.from({ length: 17 }, (_, i) => i - 8);
        tx(area.x + 24, area.y + 48, '|a| + |b| ≥ |a + b|', 'start', 'name');
        numberLine(g, -8.4, 8.7, g.Y(0), {
          S: g.S,
          ticks: numbers,
          numbers: numbers.filter((n) => n % 2 === 0),
        });

        const walks = [
          [0, A, 'blue', `|a| = ${A}`],
          [A, bend, 'orange', `|b| = ${num(Math.abs(bend - A))}`],
          [0, bend, 'green', `|a + b| = ${num(Math.abs(bend))}`],
        ] as const;
        walks.forEach(([from, to, color, name], i) => {
          if (from === to) return;
          const y = 96 + 84 * i;
          g.line([from, y], [to, y], color, { width: 8 });
          for (const end of [from, to]) g.line([end, y - 10], [end, y + 10], color);
          tx(L.X((from + to) / 2), L.Y(y) - 24, name, 'middle', 'value', wordColor(color));
        });
        g.dot([0, 0]);
        g.dot([A, 0], 'blue', { r: 12 });
        h.B.ride(L, (value) => [value, 0]);
        // Below the numbers, where no handle passes.
        tx(L.X(0), height + 104, 'O', 'middle', 'name');
        tx(L.X(A), height + 104, `A（a = ${A}）`, 'middle', 'name');
        tx(L.X(bend), height - 42, 'B', 'middle', 'name');
      },
    },
  ],
});

function compared({ a }: { a: number }): Side {
  if (a === RADIUS) {
    return [
      'a = b = 5：√(ab) = 半径 = 5，取等号',
      'P 到了中点，也就是圆心。半弦 PD 从圆心出发，就是一条半径。',
      'a = b 时取等号，也只有这时取等号。这时 AD = BD，PD 过圆心。',
    ];
  }
  const g = halfChord(a);
  const about = equals(g).startsWith('≈') ? '约 ' : ' ';
  return [
    `a = ${num(a)}、b = ${num(WHOLE - a)}：√(ab) ${equals(g)} < 半径 5`,
    `垂线段 PD ${equals(g)} 比半径 5 短${about}${num(RADIUS - g)}。P 到了中点，两条才一样长。`,
    'a = b 时取等号，也只有这时取等号。和不变，a、b 相差越多，√(ab) 比 (a + b) / 2 小得越多。',
  ];
}

function walked({ bend }: { bend: number }): Side {
  const b = bend - A;
  const [far, direct] = [num(A + Math.abs(b)), num(Math.abs(bend))];
  if (b >= 0) {
    return [
      `a = 3、b = ${num(b)}${b ? ' 同号' : ''}：|a| + |b| = |a + b| = ${far}，取等号`,
      b
        ? 'B 在 A 的右边：从 0 出发一直往右走，没有回头，两段接起来正好是直路。'
        : 'B 就在 A 上：第二段不用走，路程只有 |a|。',
      'a、b 同号，或者有一个是 0，就取等号。',
    ];
  }
  return [
    `a = 3、b = ${num(b)} 异号：|a| + |b| = ${far} > |a + b| = ${direct}`,
    `往右走到 A，又往左走回 B，走了回头路：|a|+|b| − |a+b| = ${num(A + Math.abs(b) - Math.abs(bend))}。`,
    'a、b 异号时只能是大于号，多走的路正好是 |a|、|b| 中较小的那个的 2 倍。',
  ];
}
