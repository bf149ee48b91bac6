import { bracketed, equals, num, type Point, page, paper, type Side, snapTo } from '../runtime';

/** The vector u = (a, c) stays. */
const U: Point = [3, 1];
const determinant = (b: number, d: number) => U[0] * d - b * U[1];

/** Where x + y = 5 and 2x − y = c meet, by Cramer's rule. */
function cramer(c: number) {
  const [D, Dx, Dy] = [-3, -5 - c, c - 10];
  return { D, Dx, Dy, x: Dx / D, y: Dy / D };
}

export default page({
  title: '行列式 · 面积与交点',
  init: { vb: 1.5, vd: 2.5, c: 1 },
  readings: [
    [
      ['r-d0', 'D', ({ vb, vd }) => num(determinant(vb, vd))],
      ['r-s0', '面积', ({ vb, vd }) => num(Math.abs(determinant(vb, vd))), 'emphasis'],
    ],
    [
      ['r-c1', 'c', ({ c }) => num(c)],
      ['r-x1', '交点 x', ({ c }) => num(cramer(c).x)],
      ['r-y1', '交点 y', ({ c }) => num(cramer(c).y)],
    ],
  ],
  handles: {
    v: ['observe', (x, y) => ({ vb: snapTo(x, 0.5, -1.5, 4), vd: snapTo(y, 0.5, 0, 4) })],
    常数: ['observe', 'c', [-4, 4], 0.5, { axis: 'y' }],
  },
  views: [
    {
      label: '面积',
      steps: [
        ['拖 v 点：改变邻边，看 D = ad − bc 与面积', { vb: 1.5, vd: 2.5 }, worked],
        ['把 v 拖到与 u 共线：D = 0，压成一条线', { vb: 1.5, vd: 0.5 }, sided],
      ],
      notes:
        'u = (3, 1) 固定（蓝）。拖橙点 v 看面积，一次半格，b 从 −1.5 到 4，d 从 0 到 4；再斜着拖，让 D = 0。',
      draw({ vb, vd }, { area, h }) {
        const g = paper(area, [-3, 7], [-1, 5], { step: 1, equal: true, title: 'D = ad − bc' });
        const [O, v, far]: Point[] = [
          [0, 0],
          [vb, vd],
          [U[0] + vb, U[1] + vd],
        ];
        g.fill([O, U, far, v], 'blue', 0.7);
        g.line(U, far, 'guide', { width: 4, dash: true });
        g.line(v, far, 'guide', { width: 4, dash: true });
        g.line(O, U, 'blue', { width: 7 });
        g.line(O, v, 'orange', { width: 7 });
        g.dot(U, 'blue', { r: 12 });
        h.v.at(g, vb, vd);
        // Right of u, the name of v takes the room.
        const size = determinant(vb, vd);
        if (size > 2) g.center([[far[0] / 2, far[1] / 2]], num(size), 'blue');
        g.name(U, 'u = (3, 1)', 315, 'blue');
        g.name(v, `v = (${num(vb)}, ${num(vd)})`, 90, 'orange');
      },
    },
    {
      label: '两线的交点',
      about: ['克莱姆法则', '三元线性方程组', '三元齐次线性方程组', '用顺序消元法解线性方程组', '克拉默法则'],
      dragged: ['', '交点在不在格点上，都算得出'],
      steps: [
        ['拖 y 轴上的橙点：改变 c，交点跟着动', { c: 1 }, determinants],
        ['c = −1：两线交于 (1.33, 3.67)，不是格点也照算', { c: -1 }, solved],
      ],
      notes: '蓝线 x + y = 5 固定。上下拖 y 轴上的橙点改 c，从 −4 到 4，一次 0.5；绿线和交点跟着动。',
      draw({ c }, { area, h }) {
        const g = paper(area, [-1, 8], [-5, 6], { step: 1, title: 'x = Dx / D，y = Dy / D' });
        const { x, y } = cramer(c);
        g.straight(-1, 5, 'blue');
        g.straight(2, -c, 'green');
        g.drop([x, y]);
        g.dot([x, y], 'orange', { r: 13 });
        h.常数.ride(g, (value) => [0, -value]);
        g.name([x, y], `交点 (${num(x)}, ${num(y)})`, 0, 'orange');
        g.name([6, -1], 'x + y = 5', 45, 'blue');
        g.name([(c + 5.5) / 2, 5.5], `2x − y = ${num(c)}`, 0, 'green');
      },
    },
  ],
});

function worked({ vb, vd }: { vb: number; vd: number }): Side {
  const D = determinant(vb, vd);
  return [
    `D = ad − bc = ${U[0]}×${bracketed(vd)} − ${bracketed(vb)}×${U[1]} = ${num(D)}`,
    'u = (a, c)、v = (b, d) 是平行四边形的两条邻边。底是 |u|，高是 v 到 u 所在直线的距离，面积正好是 |ad − bc|。',
    '行列式 D 的正负说的是 v 在 u 的哪一侧，|D| 是面积。D = 0，两个向量共线。',
  ];
}

function sided({ vb, vd }: { vb: number; vd: number }): Side {
  const D = determinant(vb, vd);
  const v = `v = (${num(vb)}, ${num(vd)})`;
  if (D === 0) {
    return [
      'D = 0：v 与 u 共线，<br>平行四边形<wbr>压成一条线',
      vb || vd
        ? `此时 ${v}，和 u = (3, 1) 成比例，两个向量在同一条直线上，围不出面积。`
        : `此时 ${v} 是零向量，长度是 0，方向任意，围不出面积。`,
      '(a, c) 和 (b, d) 成比例，D 就是 0；D 是 0，两个向量就共线。',
    ];
  }
  if (D > 0) {
    return [
      `D = ${num(D)} > 0：v 在 u 的左侧，面积为 ${num(D)}`,
      `从 u 转到 v 是逆时针，D 就是正的。${v}，u = (3, 1)，交叉相乘再相减，得 ${num(D)}。`,
      '两个向量交换位置，D 变号；两个向量共线，D 是 0。',
    ];
  }
  return [
    `D = ${num(D)} < 0：v 在 u 的右侧，面积取绝对值 ${num(-D)}`,
    `从 u 转到 v 是顺时针，D 就是负的。面积不会是负数，所以取 |D| = ${num(-D)}。`,
    'D 的正负管方向，|D| 管面积；两个向量共线，D 是 0。',
  ];
}

function determinants({ c }: { c: number }): Side {
  const { D, Dx, Dy } = cramer(c);
  return [
    `D = ${num(D)}，Dx = ${num(Dx)}，Dy = ${num(Dy)}`,
    `x、y 的系数排成 D = a₁b₂ − a₂b₁ = ${num(D)}。常数换掉第一列，得 Dx = ${num(Dx)}；换掉第二列，得 Dy = ${num(Dy)}。`,
    '克莱姆法则：D ≠ 0 时，方程组只有一组解 x = Dx / D，y = Dy / D。D = 0 时，两条直线平行或重合。',
  ];
}

function solved({ c }: { c: number }): Side {
  const { D, Dx, Dy, x, y } = cramer(c);
  return [
    `x = Dx ÷ D = ${num(Dx)} ÷ (${num(D)}) ${equals(x)}，y = Dy ÷ D = ${num(Dy)} ÷ (${num(D)}) ${equals(y)}`,
    `把 (x, y) ${equals(x)[0]} (${num(x)}, ${num(y)}) 代回去：x + y = ${num(x + y)}，2x − y = ${num(2 * x - y)} = c，两个方程都成立。`,
    '解两个方程，就是找两条直线的交点：算三个行列式，再除两次。',
  ];
}
