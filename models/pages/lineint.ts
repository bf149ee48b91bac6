import {
  equals,
  fitBox,
  geoReserve,
  num,
  ORANGE_TEXT,
  type Point,
  page,
  sketch,
  trace,
  tx,
} from '../runtime';

const at = (t: number, r = 1): Point => [r * Math.cos(t), r * Math.sin(t)];

/** From a point, a piece of this length along the field (−y, x). */
function along([x, y]: Point, length: number): Point {
  const size = Math.hypot(x, y);
  return [x - (length * y) / size, y + (length * x) / size];
}

function say({ th }: { th: number }) {
  return [
    `θ ${equals(th)}：已累积功 ${num(th, 3)}`,
    '圆上每一点，F 都指着前进的方向，大小是 1：每走一小段 ds，就做 ds 的功。所以走多远，功就是多少；绕满一圈是 2π ≈ 6.283。',
    '∫F·dr 累加 F 沿路径方向的分量。绕一圈回来不是 0，F 就不是保守场：没有 φ 使 F = ∇φ。',
  ] as const;
}

export default page({
  title: '线积分 · 沿圆周做的功',
  opening: '沿圆周走了 0.8 弧度：功也是 0.8',
  init: { th: 0.8 },
  readings: [
    [
      ['r-t', '走过的弧 θ', ({ th }) => `${num(th)} rad`, 'green'],
      ['r-w', '累积功', ({ th }) => num(th, 3), 'emphasis'],
    ],
  ],
  views: [
    {
      dragged: '沿圆周走了多少弧度，功就是多少',
      steps: [
        ['先走 1/4 圈：累积功约 1.57', { th: Math.PI / 2 }, say],
        ['走到半圈：功约 3.14，等于 π', { th: Math.PI }, say],
        ['绕满一圈：功 6.28 ≈ 2π ≠ 0', { th: 2 * Math.PI }, say],
      ],
      notes: [
        '场 F = (−y, x) 绕着原点转。沿单位圆逆时针走，看它做了多少功。',
        '圆上的 F 处处和路相切，大小总是 1：走 ds，就做 ds 的功。',
        '一圈长 2π，功就是 2π。走回原处却没有归零，所以 F 没有势函数。',
      ],
      slider: ['th', [0, 6.283], 0.02, '拖橙点绕圆走一圈', [0, 1.57, 3.14, 4.71, 6.28]],
      draw({ th }, { area, point }) {
        tx(area.x + 24, area.y + 42, 'F(x, y) = (−y, x)，路径：单位圆逆时针', 'start', 'name');
        const room = { ...area, y: area.y + 56, h: area.h - 56 };
        const g = sketch(area, fitBox(room, [-1.36, -1.36, 1.36, 1.36], { pad: 0 }));
        for (let i = 0; i < 12; i++) {
          const foot = at((i * Math.PI) / 6, 1.2);
          g.arrow(foot, along(foot, 0.24), 'faint', { width: 4 });
        }
        g.circle([0, 0], 1, 'faint', { width: 4 });
        trace(
          Array.from({ length: 121 }, (_, i) => g.at(at((th * i) / 120))),
          'var(--cat-3-line)',
          12,
        );
        const end = at(th);
        g.arrow(end, along(end, 0.48), 'orange', { width: 8 });
        g.dot([1, 0], 'blue');
        point.ride(g, (t) => at(t));
        // Inside the circle, beside the arrow's tip, the letter meets neither the path nor the field.
        const letter = g.at(at(th + 0.44, 0.87));
        tx(letter[0], letter[1] + 15, 'F', 'middle', 'value', ORANGE_TEXT);
        geoReserve(g.S, letter, 24);
        // Off the way of the letter.
        g.name([1, 0], '起点', 180, 'blue', 64);
      },
    },
  ],
});
