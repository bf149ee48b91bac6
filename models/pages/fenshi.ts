import {
  type Area,
  axes,
  equals,
  fitBox,
  GUIDE,
  mark,
  num,
  page,
  placeLabel,
  plot,
  type Side,
  scene,
  seg,
  setRd,
  setSide,
  snapTo,
} from '../runtime';

const fraction = (x: number) => (x + 1) / (x - 1);

/** x in half steps, on the finger's side of 1, where the denominator is 0. */
function beside1(x: number, hi: number): number {
  const half = snapTo(x, 0.5, -3, hi);
  if (half !== 1) return half;
  return x < 1 ? 0.5 : 1.5;
}

function paper(area: Area) {
  const room = { ...area, h: area.h - 24 };
  const L = fitBox(room, [-3.8, -6.4, 6.2, 6.2], { pad: 44, stretch: true });
  return axes(scene, L, { x: [-3, 6], y: [-6, 6], step: 1 });
}

export default page({
  title: '分式 · 分母不为零与约分',
  init: { x: 3 },
  readings: [
    [
      ['r-x', 'x', 'emphasis'],
      ['r-d', '分母 x − 1'],
      ['r-v', '分式的值'],
    ],
  ],
  handles: {
    P: ['subject', (x, _, s) => ({ x: beside1(x, s.view === 0 ? 5.5 : 5) })],
  },
  views: [
    {
      label: '分母不为 0 · 有意义',
      steps: [
        ['拖 P 沿曲线走，看分母', { x: 3 }],
        ['x = 1 时分母为 0，无意义', { x: 0.5 }],
      ],
      notes: '曲线是 y = (x + 1)/(x − 1) 的图象。拖蓝点 P，一次半格。',
      draw({ x, step }, { area, h }) {
        const frame = paper(area);
        const { X, Y } = frame;
        seg(X(1), Y(-6), X(1), Y(6), GUIDE, 4, '14 10');
        frame.boxes.push([X(1) - 4, Y(6), X(1) + 4, Y(-6)]);
        plot(scene, frame, fraction, { color: 'subject', domain: [-3.2, 5.8] });
        placeLabel(scene, frame, [X(1), Y(-5.5)], 'x = 1：分母 = 0，无意义', ['e'], 14);
        const value = fraction(x);
        mark(scene, frame, [x, value], {
          name: 'P ',
          handle: true,
          prefer: x > 1 ? ['ne', 'sw'] : ['sw', 'nw', 'n', 'e'],
        });
        h.P.at(frame, x, value);

        setRd('r-x', num(x));
        setRd('r-d', num(x - 1));
        setRd('r-v-name', '分式的值');
        setRd('r-v', num(value));
        const sides: Side[] = [
          [
            '分母 x − 1 ≠ 0，分式才有意义',
            `x = ${num(x)}：分子 ${num(x + 1)}，分母 ${num(x - 1)}，分式的值 ${equals(value)}。x 只要不是 1，都算得出一个值，P 就在双曲线上。`,
            '分母 ≠ 0，分式有意义；分子 = 0 而且分母 ≠ 0，分式的值是 0。',
          ],
          [
            'x = 1：分母为 0，分式无意义',
            '虚线上 x = 1，分母 x − 1 是 0，除不了，分式没有值。图象在这里断成两支，P 只能跳过去。',
            '问何时有意义，解「分母 ≠ 0」。问何时值为 0，解「分子 = 0」，再去掉让分母为 0 的。',
          ],
        ];
        setSide(...sides[step]);
      },
    },
    {
      label: '约分 · 挖去一点',
      steps: [
        ['分子分解，约去 x − 1', { x: 3 }],
        ['x = 1：空心点挖掉', { x: 0.5 }],
      ],
      notes: 'y = (x² − 1)/(x − 1) 的图象：直线 y = x + 1 挖去 (1, 2)。拖 P，一次半格。',
      draw({ x, step }, { area, h }) {
        const frame = paper(area);
        // The line's name keeps clear of the handle.
        const [px, py] = [frame.X(x), frame.Y(x + 1)];
        frame.boxes.push([px - 27, py - 27, px + 27, py + 27]);
        plot(scene, frame, (at) => at + 1, { color: 'subject', domain: [-3.4, 5.4], label: 'y = x + 1' });
        mark(scene, frame, [1, 2], { open: true, label: '空心 (1, 2)：x = 1 不在范围内', prefer: ['se'] });
        mark(scene, frame, [x, x + 1], { name: 'P ', handle: true, prefer: ['nw', 'se', 'e', 'n', 's'] });
        h.P.at(frame, x, x + 1);

        setRd('r-x', num(x));
        setRd('r-d', num(x - 1));
        setRd('r-v-name', '约分后 x + 1');
        setRd('r-v', num(x + 1));
        const sides: Side[] = [
          [
            '(x² − 1)/(x − 1) 约分为 x + 1',
            `分子是 (x + 1)(x − 1)，和分母约去公因式 x − 1，剩下 x + 1。x = ${num(x)}：分子 ${num(x * x - 1)}，分母 ${num(x - 1)}，值是 ${num(x + 1)}。`,
            '分子、分母同乘或同除以一个不等于 0 的整式，分式的值不变。',
          ],
          [
            '约分后，x = 1 仍要挖去',
            '约分前的分母是 x − 1，x 不能取 1。所以直线上的 (1, 2) 一直是空心的，约完分也补不上。',
            '约分不改变分式的值。字母能取哪些数，看约分前的分母，不会因为约分多出一个。',
          ],
        ];
        setSide(...sides[step]);
      },
    },
  ],
});
