import { drawGrid, equals, fitBox, num, numberLine, page, sketch, snapTo, steady, tx } from '../runtime';

/** The largest square. */
const MOST = 8;

export default page({
  title: '数的开方 · 平方与开方',
  init: { x: 3, a: 9 },
  readings: [
    [
      ['r-x', '边长 x', ({ x }) => num(x)],
      ['r-a', '面积 x²', ({ x }) => num(x * x), 'emphasis'],
    ],
    [
      ['r-aa', 'a', ({ a }) => a],
      ['r-rt', 'a 的平方根', ({ a }) => (a ? `±${num(Math.sqrt(a))}` : '0'), 'emphasis'],
    ],
  ],
  handles: {
    边长: ['observe', (x) => ({ x: snapTo(x, 0.5, 0.5, MOST) }), { axis: 'x' }],
  },
  views: [
    {
      label: '正方形 · 边长与面积',
      steps: [
        ['拖右下角改边长 x', { x: 3 }, squared],
        ['面积 16 时边长是 4', { x: 4 }, rooted],
      ],
      notes: '拖正方形右下角的橙点改边长 x，一次半格。',
      draw({ x, step }, { area, h }) {
        const L = fitBox({ ...area, h: area.h - 40 }, [-0.6, -0.6, MOST + 0.4, MOST + 0.8], { pad: 30 });
        const g = sketch(area, L);
        drawGrid(L, [0, 0, MOST, MOST]);
        g.fill(
          [
            [0, 0],
            [x, 0],
            [x, x],
            [0, x],
          ],
          'blue',
          0.7,
        );
        g.outline(
          [
            [0, 0],
            [x, 0],
            [x, x],
            [0, x],
          ],
          'blue',
        );
        g.along([0, 0], [x, 0], `x = ${num(x)}`, 270);
        g.along([0, 0], [0, x], `x = ${num(x)}`, 180);
        const size = `x² = ${num(x * x)}`;
        // In the square where it fits, else right above it.
        if (x > 2) g.center([[x / 2, x / 2]], size);
        else g.name([x / 2, x], size, 90);
        const rule = step === 0 ? '面积 = 边长 × 边长 = x²' : '已知面积 x²，边长 x = √(x²)';
        tx(L.X(MOST / 2), L.Y(MOST) - 24, rule, 'middle', 'name');
        h.边长.at(L, x, 0);
      },
    },
    {
      label: '数轴 · 两个平方根',
      about: ['平方根', '无理数与实数'],
      dragged: ['', '正数有两个平方根，0 只有一个'],
      steps: [
        ['拖橙色点改 a，看 ±√a', { a: 9 }, roots],
        ['a = 0：平方根只有 0', { a: 0 }, roots],
      ],
      notes: '数轴上的蓝点是 a 的平方根。拖下面的橙点改 a，从 0 到 9，一次 1。',
      slider: ['a', [0, 9], 1, ({ a }) => `a = ${a}`, [0, 3, 6, 9]],
      draw({ a }, { area }) {
        const L = fitBox(area, [-3.6, -1, 3.6, 1], { pad: 24 });
        const g = sketch(area, L);
        const root = Math.sqrt(a);
        numberLine(L, -3.5, 3.6, L.Y(0), { ticks: [-3, -2, -1, 0, 1, 2, 3] });
        g.name([3.6, 0], 'x', 0);
        for (const point of a ? [-root, root] : [0]) g.dot([point, 0], 'blue', { r: 14 });
        if (!a) {
          g.name([0, 0], '√0 = 0（只有一个）', 90);
          tx(L.X(0), L.Y(0) - 150, '0² = 0', 'middle', 'value');
          return;
        }
        const back = `${equals(root).slice(0, 1)} ${a}`;
        g.name([root, 0], `√${a} ${equals(root)}`, 90, 'blue');
        g.name([-root, 0], `−√${a} ${equals(-root)}`, 90, 'blue');
        const said = `(${steady(root)})² ${back}，(−${steady(root)})² ${back}`;
        tx(L.X(0) - 300, L.Y(0) - 150, said, 'start', 'value');
      },
    },
  ],
});

function squared({ x }: { x: number }) {
  const other = x === 5 ? 3 : 5;
  return [
    '边长 x 的正方形，面积是 x²',
    `从边长到面积，算的是平方。边长 ${other}，面积 ${other}² = ${other * other}；边长 x，面积 x² = ${num(x)}² = ${num(x * x)}。`,
    '平方和开平方互为逆运算：由边长求面积，平方；由面积求边长，开平方。',
  ] as const;
}

function rooted({ x }: { x: number }) {
  const size = num(x * x);
  return [
    `x² = ${size} ⟹ 边长 x = ${num(x)}`,
    `反过来问：面积是 ${size} 的正方形，边长多少？写作 √${size} = ${num(x)}，读作「${size} 的算术平方根是 ${num(x)}」。`,
    'a 是正数，√a 就是 a 的正的平方根。x ≥ 0 时，√(x²) = x。',
  ] as const;
}

function roots({ a }: { a: number }) {
  if (!a) {
    return [
      '0 的平方根只有 0；负数没有',
      'a 减到 0，左右两个蓝点在原点合成一个。再往下就没有了：哪个数的平方都不是负数。',
      '在实数范围内，a ≥ 0 时 √a 才有意义。',
    ] as const;
  }
  const root = Math.sqrt(a);
  const exact = Number.isInteger(root);
  const name = exact ? num(root) : `√${a}`;
  return [
    '正数 a 有两个平方根 ±√a',
    `${exact ? `${name}²` : `(${name})²`} = ${a}，(−${name})² = ${a}，所以 ${a} 的平方根是 ±${name}。正的 ${name} 是算术平方根，−${name} 是它的相反数。`,
    '正数有两个平方根，互为相反数；0 的平方根是 0；负数没有平方根。',
  ] as const;
}
