import { type Area, bracketed, num, page, paper, type Side, snapTo } from '../runtime';

/** Both views show the line x + y = 5. */
function line(area: Area) {
  const g = paper(area, [-1.4, 6.6], [-1.4, 6.6], { step: 1, equal: true });
  g.straight(-1, 5);
  return g;
}

const at = (x: number) => `P (${num(x)}, ${num(5 - x)})`;
const test = (x: number) => 3 * x - 5;

export default page({
  title: '二元一次方程组 · 两条直线的交点',
  init: { x: 2 },
  readings: {
    rd: [
      ['r-x', 'x', ({ x }) => num(x), 'emphasis'],
      ['r-y', 'y', ({ x }) => num(5 - x)],
      ['r-t', ({ view }) => (view ? '2x − y' : 'x + y'), ({ x, view }) => num(view ? test(x) : 5)],
    ],
  },
  handles: {
    P: ['subject', (x) => ({ x: snapTo(x, 0.5, -1, 6) })],
  },
  views: [
    {
      label: '一个方程 · 一条直线',
      about: ['二元一次方程'],
      steps: [
        [
          '拖 P 沿直线走，看读数',
          { x: 0 },
          ({ x }) => [
            'x + y = 5 的解，都在一条直线上',
            `x 换一个数，y = 5 − x 跟着换，这些点排成一条直线。点 P 就是一组解：x = ${num(x)}，y = ${num(5 - x)}。`,
            '以二元一次方程的解为坐标的点，全部画出来，就是它的图象：一条直线。',
          ],
        ],
        [
          '找 (0, 5) 和 (5, 0) 两点',
          { x: 2 },
          [
            '两点确定一条直线',
            'x = 0 时 y = 5，得 A(0, 5)；y = 0 时 x = 5，得 B(5, 0)。过 A、B 的直线就是 x + y = 5 的图象。',
            '画二元一次方程的图象，找两组解，描两个点，连成直线。常取 x = 0 和 y = 0。',
          ],
        ],
      ],
      notes: '拖蓝点 P 沿直线走，一次半格；上面的读数跟着变。',
      draw({ x, step }, { area, h }) {
        const g = line(area);
        g.drop([x, 5 - x]);
        h.P.at(g, x, 5 - x);
        if (step === 0) {
          // Each point is a solution.
          for (let other = -1; other <= 6; other++)
            if (other !== x) g.dot([other, 5 - other], 'blue', { r: 11 });
          g.pin([5, 5.5], `${num(x)} + ${bracketed(5 - x)} = 5`, [0, 0], 'blue');
        } else {
          g.dot([0, 5], 'orange', { open: true });
          g.dot([5, 0], 'orange', { open: true });
          // Far enough off for P's handle.
          g.name([0, 5], 'A(0, 5)', 45, 'orange');
          g.name([5, 0], 'B(5, 0)', 45, 'orange');
        }
        // On A and B it would cover their names.
        g.name([x, 5 - x], at(x), step && x % 5 === 0 ? 225 : 45);
      },
    },
    {
      label: '两个方程 · 看交点',
      about: ['二元一次方程组', '用代入法解方程组', '用加减法解方程组', '消元'],
      steps: [
        [
          '拖 P 靠近交点 (2, 3)',
          { x: 0.5 },
          [
            '两条直线相交于 (2, 3)',
            '2 + 3 = 5，2 × 2 − 3 = 1：x = 2，y = 3 让两个方程都成立，是它们公共的解。',
            '方程组的解，就是两条直线交点的坐标。',
          ],
        ],
        ['拖到 (2, 3)：第三格变 1', { x: 4 }, common],
      ],
      notes: '蓝线 x + y = 5，绿线 2x − y = 1。拖 P 到交点，看第三格 2x − y。',
      draw({ x }, { area, h }) {
        const g = line(area);
        g.straight(2, -1, 'green');
        if (x !== 2) g.dot([2, 3], 'orange');
        h.P.at(g, x, 5 - x);
        g.name([2, 3], '交点 (2, 3)', 0, 'orange');
        g.name([x, 5 - x], x === 2 ? 'P 在交点上 ✓' : at(x), 45);
      },
    },
  ],
});

function common({ x }: { x: number }): Side {
  return [
    '交点只有一个，解只有一组',
    x === 2
      ? 'P 到了 (2, 3)：x + y = 5，2x − y = 1，两条都满足。往哪边挪半格，第三格都不再是 1。'
      : `P 在蓝线上，x + y 总是 5。P 不在绿线上：2x − y 该是 1，现在是 ${num(test(x))}。`,
    '两条直线平行，就没有解，如 x + y = 5 和 x + y = 2；两条直线重合，就有无数组解。',
  ];
}
