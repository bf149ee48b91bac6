import {
  type Area,
  fmt,
  geoTicks,
  type PageHandle,
  page,
  paper,
  type Side,
  type Sketch,
  scene,
} from '../runtime';
import { BASE_NOTE, GALLERY, logarithm, power } from './zhishu/gallery';

/** Both curves of a base, and the line that mirrors them. */
function curves(area: Area, a: number): Sketch {
  const g = paper(area, [-3.2, 4.6], [-3, 5], { step: 1, equal: true });
  g.line([-3, -3], [4.6, 4.6], 'guide', { width: 4, dash: true });
  g.curve(logarithm(a), 'orange', { width: 6 });
  g.curve(power(a), 'blue', { width: 6 });
  return g;
}

function placeBase(g: Sketch, handle: PageHandle, a: number): void {
  handle.ride(g, (value) => [value, 0]);
  g.name([a, 0], 'a', 270, 'orange', 32);
}

/** A base is not 1: the handle jumps over what lies too near. */
function besideOne(a: number): number {
  if (a <= 0.9 || a >= 1.1) return a;
  return a < 1 ? 0.9 : 1.1;
}

export default page({
  title: '指数函数与对数函数',
  init: { a: 2, t: 1.5 },
  readings: [
    [['r-a', '底数 a', ({ a }) => fmt(a, 2), 'emphasis']],
    [
      ['r-p', 'P 的纵坐标', ({ t }) => fmt(2 ** t, 2)],
      ['r-q', 'Q 的纵坐标', ({ t }) => fmt(t, 2)],
    ],
  ],
  handles: {
    a: ['observe', 'a', [0.35, 3.2], 0.05, { axis: 'x', settle: besideOne }],
    P: ['observe', 't', [-2.2, 2], 0.05, { axis: 'xy' }],
  },
  views: [
    {
      label: '互为反函数',
      about: ['指数函数', '对数函数'],
      steps: [
        [
          '拖 x 轴上的 a，看两条曲线',
          {},
          [
            '两条曲线关于 y = x 对称',
            '蓝线上随便取一点，横、纵坐标对换，得到的点就在橙线上。a 拖到哪儿都一样。',
            '同底的指数函数 y = aˣ 和对数函数 y = logₐ x 互为反函数，图象关于直线 y = x 对称。',
          ],
        ],
        ['a 在 1 的两边，升降就反过来', {}, monotonic],
      ],
      notes: BASE_NOTE,
      draw({ a, step }, { area, h }) {
        const g = curves(area, a);
        if (step) {
          // The bases of rising curves, and those of falling ones.
          g.line([0, 0], [1, 0], 'purple', { width: 12 });
          g.line([1, 0], [3.2, 0], 'green', { width: 12 });
          g.dot([1, 0], 'ink', { open: true });
          g.name([0.5, 0], '减', 270, 'purple');
          g.name([2.9, 0], '增', 270, 'green');
        }
        placeBase(g, h.a, a);
        g.name([-2.2, -2.2], 'y = x', 135);
        const x = a > 1 ? -0.6 : 1.4;
        g.name([x, a ** x], 'y = aˣ', a > 1 ? 135 : 45, 'blue');
        // Below the axis' numbers.
        const y = a > 1 ? -1.5 : Math.max(-2.3, logarithm(a)(3));
        g.name([a ** y, y], 'y = logₐ x', a > 1 ? 0 : 60, 'orange');
      },
    },
    {
      label: 'P 和 Q',
      steps: [
        [
          '拖 P 点，沿 y = 2ˣ 滑',
          {},
          [
            '横纵坐标对换，点在两条曲线间跳',
            'P 在 y = 2ˣ 上。把它的横、纵坐标对换，就是 Q，正好落在 y = log₂ x 上。',
            'y = 2ˣ 和 y = log₂ x 互为反函数，图象关于直线 y = x 对称。',
          ],
        ],
        [
          'P、Q 的连线被 y = x 平分',
          {},
          [
            '连线被 y = x 垂直平分',
            '不管 P 滑到哪儿，PQ 总和直线 y = x 垂直，交点就是 PQ 的中点。',
            '点 P(x, y) 关于直线 y = x 的对称点是 Q(y, x)。',
          ],
        ],
      ],
      notes: '拖橙点 P 沿曲线滑；Q 是 P 关于直线 y = x 的对称点。',
      draw({ t, step }, { area, h }) {
        const g = curves(area, 2);
        const y = 2 ** t;
        g.line([t, y], [y, t], 'guide', { width: 4, dash: true });
        if (step) {
          const middle = g.at([(t + y) / 2, (t + y) / 2]);
          for (const end of [g.at([t, y]), g.at([y, t])]) geoTicks(scene, middle, end, 2, 'bd-main bd-cat-3');
          g.dot([(t + y) / 2, (t + y) / 2], 'green', { r: 11 });
        }
        g.dot([y, t], 'orange', { r: 13 });
        h.P.ride(g, power(2));
        g.name([t, y], 'P', 135, 'orange', 30);
        g.name([y, t], 'Q', 315, 'orange', 16);
        g.name([-2.2, -2.2], 'y = x', 135);
        g.name([2.2, 2 ** 2.2], 'y = 2ˣ', 0, 'blue');
        g.name([3.9, Math.log2(3.9)], 'y = log₂ x', 90, 'orange');
      },
    },
    {
      label: '基本初等函数',
      about: ['幂函数', '函数的单调性', '函数的奇偶性', '函数的周期性', '周期函数', '最小正周期'],
      steps: GALLERY.map(({ hint, portrait }) => [hint, {}, portrait] as const),
      group: ({ step }) => (GALLERY[step].base ? 0 : -1),
      notes: GALLERY.map(({ note }) => note),
      draw({ a, step }, { area, h }) {
        const { base, draw } = GALLERY[step];
        const g = draw(area, a);
        if (base) placeBase(g, h.a, a);
      },
    },
  ],
});

function monotonic({ a }: { a: number }): Side {
  return [
    'a > 1 都增，0 < a < 1 都减',
    `现在 a = ${fmt(a, 2)}，从左往右，两条曲线都${a > 1 ? '上升' : '下降'}。把 a 拖过 1，升降一起反过来，对称不变。`,
    'a > 1 时，y = aˣ 和 y = logₐ x 都是增函数；0 < a < 1 时，都是减函数。',
  ];
}
