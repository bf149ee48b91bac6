import {
  BLUE,
  BLUE_WASH,
  dotXY,
  equals,
  num,
  numberLine,
  page,
  type Side,
  scene,
  setRd,
  setSide,
  slider,
  snapTo,
  svgEl,
  tx,
} from '../runtime';

/** Stage pixels for one unit of the number line with the two roots. */
const UNIT = 100;

export default page({
  title: '数的开方 · 平方与开方',
  init: { x: 3, a: 9 },
  readings: [
    [
      ['r-x', '边长 x'],
      ['r-a', '面积 x²', 'emphasis'],
    ],
    [
      ['r-aa', 'a'],
      ['r-rt', 'a 的平方根', 'emphasis'],
    ],
  ],
  handles: {
    corner: ['observe', (x) => ({ x: snapTo(x, 0.5, 0.5, 8) }), { axis: 'x' }],
  },
  views: [
    {
      label: '正方形 · 边长与面积',
      steps: [
        ['拖右下角改边长 x', { x: 3 }],
        ['面积 16 时边长是 4', { x: 4 }],
      ],
      notes: '拖正方形右下角的橙点改边长 x，一次半格。',
      draw({ x, step }, { area, h }) {
        const unit = Math.min((area.w - 170) / 8.8, (area.h - 210) / 8.6);
        const [left, base] = [area.x + 150, area.y + area.h - 150];
        const L = { X: (u: number) => left + u * unit, Y: (v: number) => base - v * unit };
        const side = x * unit;
        svgEl(scene, 'rect', {
          x: left,
          y: base - side,
          width: side,
          height: side,
          rx: 3,
          fill: BLUE_WASH,
          stroke: BLUE,
          'stroke-width': 4,
        });
        const squared = `x² = ${num(x * x)}`;
        // A small square has its area written above it.
        if (side < 210) tx(left, base - side - 24, squared, 'start', 'value');
        else tx(left + side / 2, base - side / 2 + 12, squared, 'middle', 'value');
        tx(left + side / 2, base + 72, `x = ${num(x)}`);
        tx(left - 26, base - side / 2 + 8, `x = ${num(x)}`, 'end');
        const rule = step === 0 ? '面积 = 边长 × 边长 = x²' : '已知面积 x²，边长 x = √(x²)';
        tx(area.x + area.w / 2, area.y + 44, rule, 'middle', 'name');
        h.corner.at(L, x, 0);

        setRd('r-x', num(x));
        setRd('r-a', num(x * x));
        const other = x === 5 ? 3 : 5;
        const sides: Side[] = [
          [
            '边长 x 的正方形，面积是 x²',
            `边长 ${num(x)}，面积 ${num(x)}² = ${num(x * x)}；边长 ${other}，面积 ${other}² = ${other * other}。从边长到面积，算的是平方。`,
            '平方和开平方互为逆运算：由边长求面积，平方；由面积求边长，开平方。',
          ],
          [
            `x² = ${num(x * x)} ⟹ 边长 x = ${num(x)}`,
            `反过来问：面积是 ${num(x * x)} 的正方形，边长多少？写作 √${num(x * x)} = ${num(x)}，读作「${num(x * x)} 的算术平方根是 ${num(x)}」。`,
            'a 是正数，√a 就是 a 的正的平方根。x ≥ 0 时，√(x²) = x。',
          ],
        ];
        setSide(...sides[step]);
      },
    },
    {
      label: '数轴 · 两个平方根',
      steps: [
        ['拖橙色点改 a，看 ±√a', { a: 9 }],
        ['a = 0：平方根只有 0', { a: 0 }],
      ],
      notes: '数轴上的蓝点是 a 的平方根。拖下面的橙点改 a，从 0 到 9，一次 1。',
      draw({ a }, { area }) {
        const middle = area.x + area.w / 2;
        const y = area.y + 0.42 * area.h;
        const L = { X: (u: number) => middle + u * UNIT, Y: (v: number) => y - v * UNIT };
        numberLine(L, -3.4, 3.6, y, { ticks: [-3, -2, -1, 0, 1, 2, 3] });
        tx(L.X(3.6) + 14, y + 10, 'x', 'start', 'name');
        const root = Math.sqrt(a);
        const rule = (text: string) => tx(middle, area.y + 44, text, 'middle', 'name');
        for (const point of a ? [-root, root] : [0]) dotXY(L.X(point), y, 13, BLUE);
        if (a) {
          tx(L.X(root), y - 44, `√${a} ${equals(root)}`);
          tx(L.X(-root), y - 44, `−√${a} ${equals(-root)}`);
          const back = `${equals(root).slice(0, 1)} ${a}`;
          rule(`(${num(root)})² ${back}，(−${num(root)})² ${back}`);
        } else {
          tx(L.X(0), y - 44, '√0 = 0（只有一个）');
          rule('0² = 0');
        }
        const ends = [-3, 3].map((u) => (L.X(u) - area.x) / area.w) as [number, number];
        slider(area, 0.76, 0, 9, a, [0, 9], `a = ${a}`, num, 1, ends);

        setRd('r-aa', a);
        setRd('r-rt', a ? `±${num(root)}` : '0');
        if (a) {
          const exact = Number.isInteger(root);
          const name = exact ? num(root) : `√${a}`;
          const square = exact ? `${name}²` : `(${name})²`;
          setSide(
            '正数 a 有两个平方根 ±√a',
            `${square} = ${a}，(−${name})² = ${a}，所以 ${a} 的平方根是 ±${name}。正的 ${name} 是算术平方根，−${name} 是它的相反数。`,
            '正数有两个平方根，互为相反数；0 的平方根是 0；负数没有平方根。',
          );
        } else {
          setSide(
            '0 的平方根只有 0；负数没有',
            'a 减到 0，左右两个蓝点在原点合成一个。再往下就没有了：哪个数的平方都不是负数。',
            '在实数范围内，a ≥ 0 时 √a 才有意义。',
          );
        }
      },
      onDrag: (a) => ({ a }),
    },
  ],
});
