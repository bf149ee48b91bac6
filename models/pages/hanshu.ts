import {
  type Area,
  type Bounds,
  fitBox,
  fmt,
  mark,
  onSegment,
  type Point,
  page,
  plainAxes,
  plot,
  type Side,
  scene,
  setRd,
  setSide,
  snapTo,
} from '../runtime';

const PAPER: Bounds = [-6.5, -4.6, 6.5, 4.6];
/** Handles stop just inside the paper. */
const REACH = 4.4;

function paper(area: Area) {
  const L = fitBox({ ...area, h: area.h - 40 }, PAPER, { pad: 36 });
  return plainAxes(L, PAPER, [-6, -4, -2, 2, 4, 6], [-4, -2, 2, 4]);
}

const upright = (L: ReturnType<typeof paper>, x: number) =>
  onSegment([L.X(x), L.Y(-REACH)], [L.X(x), L.Y(REACH)]);

export default page({
  title: '一次函数与反比例函数',
  init: { k: 1, b: -1, k2: 2 },
  readings: [
    [
      ['r-k', 'k', 'emphasis'],
      ['r-b', 'b'],
      ['r-x', '交 x 轴于'],
    ],
    [
      ['r-hk', 'k', 'emphasis'],
      ['r-q', '象限'],
      ['r-m', 'x 增大，y'],
    ],
  ],
  handles: {
    b: ['observe', (_, y) => ({ b: snapTo(y, 0.1, -3.5, 3.5) }), { axis: 'y' }],
    k: ['observe', (_, y, s) => ({ k: snapTo((y - s.b) / 2, 0.1, -3, 3) }), { axis: 'y' }],
    hyperbola: [
      'observe',
      // k is never 0: at the axis it keeps its sign.
      (_, y, s) => ({ k2: snapTo(y, 0.25, -4.5, 4.5) || Math.sign(s.k2) / 4 }),
      { axis: 'y' },
    ],
  },
  views: [
    {
      label: '一次函数 y = kx + b',
      steps: [
        ['拖 (0, b) 上下平移', { k: 1, b: -1 }],
        ['拖 x = 2 处的点：k 变小变负', { k: -2, b: 1 }],
        ['k 收到 0 会怎样', { k: 0, b: 1.5 }],
      ],
      notes: '示意图。拖 (0, b)，直线上下平移；拖 x = 2 处的点，改 k。',
      draw({ k, b, step }, { area, h }) {
        const frame = paper(area);
        const { X, Y } = frame;
        plot(scene, frame, (x) => k * x + b, { focus: false });
        // A steep line leaves the paper before x = 2; the point then waits at the edge.
        const y2 = snapTo(2 * k + b, 0, -REACH, REACH);
        const held: Point[] = [
          [0, b],
          [2, y2],
        ];
        for (const [x, y] of held) frame.boxes.push([X(x) - 24, Y(y) - 66, X(x) + 24, Y(y) + 66]);
        const crossing = k === 0 ? null : -b / k;
        mark(scene, frame, [0, b], {
          label: `(0, ${fmt(b, 1)})`,
          handle: true,
          // On the side away from the crossing, which needs the room for its own label.
          prefer: k * b <= 0 ? ['w', 'nw', 'sw'] : k > 0 ? ['e', 'se', 'nw'] : ['e', 'ne', 'sw'],
        });
        if (crossing !== null && Math.abs(crossing) <= 6.5) {
          mark(scene, frame, [crossing, 0], {
            color: 'subject',
            label: `(${fmt(crossing, 2)}, 0)`,
            handle: held.some(([x, y]) => Math.hypot(crossing - x, y) < 0.3),
            prefer: k > 0 ? ['nw', 'se', 'w', 'e'] : ['ne', 'sw', 'e', 'w'],
          });
        }
        mark(scene, frame, [2, y2], {
          label: '改 k',
          handle: true,
          prefer: ['e', 'ne', 'se', 'w', 'nw', 'sw'],
        });
        h.b.at(frame, 0, b).constrain(upright(frame, 0));
        h.k.at(frame, 2, y2).constrain(upright(frame, 2));

        setRd('r-k', fmt(k, 2));
        setRd('r-b', fmt(b, 2));
        setRd('r-x', crossing === null ? '—' : fmt(crossing, 2));
        setSide(...lineSide(k, b, step));
      },
    },
    {
      label: '反比例函数 y = k/x',
      steps: [
        ['拖 (1, k) 上下移动', { k2: 2 }],
        ['k 变成负数，看图象跳象限', { k2: -3 }],
      ],
      notes: '示意图。上下拖 (1, k) 改 k；k 不能是 0。',
      draw({ k2: k, step }, { area, h }) {
        const frame = paper(area);
        const inner = Math.abs(k) / 4.2;
        for (const domain of [
          [inner, 6.5],
          [-6.5, -inner],
        ] as const)
          plot(scene, frame, (x) => k / x, { focus: false, domain });
        mark(scene, frame, [1, k], {
          label: `(1, ${fmt(k, 2)})`,
          handle: true,
          prefer: ['e', 'ne', 'se'],
        });
        h.hyperbola.at(frame, 1, k).constrain(upright(frame, 1));

        const [quadrants, change] = k > 0 ? ['一、三', '减小'] : ['二、四', '增大'];
        setRd('r-hk', fmt(k, 2));
        setRd('r-q', quadrants);
        setRd('r-m', change);
        const sides: Side[] = [
          [
            `y = ${fmt(k, 2)} / x`,
            `(1, ${fmt(k, 2)}) 在图上，(−1, ${fmt(-k, 2)}) 也在：双曲线的两支关于原点对称。两支越来越靠近两条坐标轴，却碰不到。`,
          ],
          [
            `k ${k > 0 ? '> 0' : '< 0'}：图象在${quadrants}象限`,
            `x 和 y 的积是 ${fmt(k, 2)}，两个数总是${k > 0 ? '同号' : '异号'}。在每个象限里，x 增大，y ${change}。k 一变号，图象就跳到另外两个象限。`,
          ],
        ];
        setSide(...sides[step]);
      },
    },
  ],
});

function lineSide(k: number, b: number, step: number): Side {
  const [slope, height] = [fmt(k, 2), fmt(b, 2)];
  if (step === 0) {
    return [
      `y = ${slope}x ${b < 0 ? '−' : '+'} ${fmt(Math.abs(b), 2)}`,
      `b 是 ${height}，直线就从 (0, ${height}) 穿过 y 轴。只改 b，直线上下平移；k 还是 ${slope}，倾斜程度不变。`,
    ];
  }
  if (k === 0) {
    return [
      step === 1 ? 'k = 0：水平线' : `k = 0，y = ${height}`,
      `x 取什么数，y 都是 ${height}。这时已经不是一次函数，图象${b === 0 ? '就是 x 轴' : '是平行于 x 轴的直线'}。`,
    ];
  }
  return [
    k > 0 ? 'k > 0：从左到右上升' : 'k < 0：从左到右下降',
    `x 每增加 1，y 就${k > 0 ? '增加' : '减少'} ${fmt(Math.abs(k), 2)}。|k| 越大，直线越陡。b 是直线和 y 轴交点的纵坐标，现在是 ${height}。`,
  ];
}
