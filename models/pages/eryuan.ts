import {
  type Area,
  axes,
  fitBox,
  mark,
  num,
  page,
  plot,
  type Side,
  type State,
  scene,
  setRd,
  setSide,
  snapTo,
} from '../runtime';

/** Both views show the line x + y = 5 and its point P. */
function line(area: Area, { x }: State<{ x: number }>, test: string, value: number) {
  // Above and below the paper is room for P's coordinates; the last row is the note's.
  const L = fitBox({ ...area, y: area.y + 106, h: area.h - 236 }, [-1.9, -1, 6.9, 6], { pad: 0 });
  const frame = axes(scene, L, { x: [-1, 6], y: [-1, 6], step: 1 });
  frame.area = { ...area, h: area.h - 56 };
  plot(scene, frame, (at) => 5 - at, { color: 'subject', domain: [-1.3, 6.3] });
  setRd('r-x', num(x));
  setRd('r-y', num(5 - x));
  setRd('r-t-name', test);
  setRd('r-t', num(value));
  return frame;
}

export default page({
  title: '二元一次方程组 · 两条直线的交点',
  init: { x: 2 },
  readings: [
    [
      ['r-x', 'x', 'emphasis'],
      ['r-y', 'y'],
      ['r-t', 'x + y'],
    ],
  ],
  handles: {
    P: ['subject', (x) => ({ x: snapTo(x, 0.5, -1, 6) })],
  },
  views: [
    {
      label: '一个方程 · 一条直线',
      steps: [
        ['拖 P 沿直线走，看读数', { x: 0 }],
        ['找 (0, 5) 和 (5, 0) 两点', { x: 2 }],
      ],
      notes: '拖蓝点 P 沿直线走，一次半格；上面的读数跟着变。',
      draw(state, { area, h }) {
        const { x, step } = state;
        const y = 5 - x;
        const frame = line(area, state, 'x + y', 5);
        mark(scene, frame, [x, y], { name: 'P ', drop: true, handle: true, prefer: ['ne', 'e', 'sw'] });
        if (step === 1) {
          mark(scene, frame, [0, 5], { open: true, name: 'A', handle: x === 0, prefer: ['ne', 'e', 'sw'] });
          mark(scene, frame, [5, 0], { open: true, name: 'B', handle: x === 5, prefer: ['ne', 'sw'] });
        }
        h.P.at(frame, x, y);

        const sides: Side[] = [
          [
            'x + y = 5 的解，都在一条直线上',
            `x 取 ${num(x)}，y 就得是 ${num(y)}：这是一组解，也是点 P。x 换一个数，y = 5 − x 跟着换，这些点排成一条直线。`,
            '以二元一次方程的解为坐标的点，全部画出来，就是它的图象：一条直线。',
          ],
          [
            '两点确定一条直线',
            'x = 0 时 y = 5，得 A(0, 5)；y = 0 时 x = 5，得 B(5, 0)。过 A、B 的直线就是 x + y = 5 的图象。',
            '画二元一次方程的图象，找两组解，描两个点，连成直线。常取 x = 0 和 y = 0。',
          ],
        ];
        setSide(...sides[step]);
      },
    },
    {
      label: '两个方程 · 看交点',
      steps: [
        ['拖 P 靠近交点 (2, 3)', { x: 0.5 }],
        ['拖到 (2, 3)：第三格变 1', { x: 4 }],
      ],
      notes: '蓝线 x + y = 5，绿线 2x − y = 1。拖 P 到交点，看第三格 2x − y。',
      draw(state, { area, h }) {
        const { x, step } = state;
        const y = 5 - x;
        const test = 2 * x - y;
        const met = x === 2;
        const frame = line(area, state, '2x − y', test);
        plot(scene, frame, (at) => 2 * at - 1, { color: 'cat-3', domain: [-0.25, 3.7] });
        mark(scene, frame, [x, y], {
          ...(met ? { label: 'P 在交点上 ✓' } : { name: 'P ' }),
          handle: true,
          // Between axis and green line there is room above P only.
          prefer: x > 0 && x < 2 ? ['ne', 'n'] : ['ne', 'e', 'sw'],
        });
        mark(scene, frame, [2, 3], { label: '交点 (2, 3)', prefer: ['e', 'ne', 'nw', 'se', 'sw'] });
        h.P.at(frame, x, y);

        const sides: Side[] = [
          [
            '两条直线相交于 (2, 3)',
            '2 + 3 = 5，2 × 2 − 3 = 1：x = 2，y = 3 让两个方程都成立，是它们公共的解。',
            '方程组的解，就是两条直线交点的坐标。',
          ],
          [
            '交点只有一个，解只有一组',
            met
              ? 'P 到了 (2, 3)：x + y = 5，2x − y = 1，两条都满足。往哪边挪半格，第三格都不再是 1。'
              : `P 在蓝线上，x + y 总是 5；2x − y 现在是 ${num(test)}，不是 1，所以 P 不在绿线上。`,
            '两条直线平行，就没有解，如 x + y = 5 和 x + y = 2；两条直线重合，就有无数组解。',
          ],
        ];
        setSide(...sides[step]);
      },
    },
  ],
});
