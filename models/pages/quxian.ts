import { GEO_RAD, num, type Point, page, paper, type Side } from '../runtime';

const onCircle = (degrees: number, r = 5): Point => [
  r * Math.cos(degrees * GEO_RAD),
  r * Math.sin(degrees * GEO_RAD),
];
const pair = ([x, y]: Point) => `(${num(x)}, ${num(y)})`;

/** The radius of the second view's circle. */
const R = 3;

const relation = (d: number) => (d === R ? '相切' : d < R ? '相交' : '相离');

export default page({
  title: '曲线和方程 · 圆的方程与直线和圆',
  init: { deg: 45, d: 3 },
  readings: [
    [
      ['r-x', 'x', ({ deg }) => num(onCircle(deg)[0])],
      ['r-y', 'y', ({ deg }) => num(onCircle(deg)[1])],
      [
        'r-s',
        'x² + y²',
        ({ deg }) => {
          const [x, y] = onCircle(deg);
          return num(x * x + y * y, 1);
        },
        'emphasis',
      ],
    ],
    [
      ['r-d', '距离 d', ({ d }) => num(d)],
      ['r-r', '半径 r', () => R],
      ['r-rel', '位置', ({ d }) => relation(d), 'emphasis'],
    ],
  ],
  views: [
    {
      label: '圆的方程',
      steps: [
        ['拖橙点让 P 转一圈：坐标始终满足 x² + y² = 25', { deg: 45 }, satisfied],
        ['把 P 转到 x 轴正方向：(5, 0)', { deg: 0 }, satisfied],
      ],
      notes: '拖下面的橙点让 P 在圆上转，坐标总满足方程：曲线上的点和方程的解一一对应。坐标写到两位小数。',
      slider: [
        'deg',
        [0, 360],
        5,
        '拖橙点让 P 沿圆转动',
        [0, 90, 180, 270, 360],
        { format: (value) => `${value}°` },
      ],
      draw({ deg }, { area, point }) {
        const title = '圆 x² + y² = 25：以原点为圆心、半径 5';
        // P's name needs a row below the circle, and on a wide board has room on the left.
        const g = paper(area, [area.w > 1000 ? -6.5 : -5, 5], [-5.2, 5], { step: 1, equal: true, title });
        const P = onCircle(deg);
        g.circle([0, 0], 5);
        g.drop(P);
        g.line([0, 0], P, 'orange', { width: 6 });
        point.ride(g, (degrees) => onCircle(degrees));
        g.coordinates(P, 'P', deg);
      },
    },
    {
      label: '直线和圆',
      about: ['曲线的交点'],
      steps: [
        ['拖橙点把直线移到 d = 3：直线与圆相切', { d: 3 }, compared],
        ['把直线移到 d = 1：直线穿过圆（相交）', { d: 1 }, compared],
      ],
      notes: '拖下面的橙点移动直线 x = d：拿圆心到直线的距离 d 和半径 3 比，就知道相交、相切还是相离。',
      slider: [
        'd',
        [0, 5],
        0.05,
        '拖橙点改直线 x = d 的位置',
        [0, 1, 2, 3, 4, 5],
        // The one place where the line touches the circle is easy to reach.
        { settle: (d) => (Math.abs(d - R) < 0.06 ? R : d) },
      ],
      draw({ d }, { area, point }) {
        const g = paper(area, [-5, 5], [-5, 5], { step: 1, equal: true });
        g.circle([0, 0], R);
        g.line([0, 0], onCircle(135, R), 'blue', { width: 4 });
        g.line([d, -5], [d, 5], 'orange', { width: 6 });
        g.line([0, 0], [d, 0], 'ink', { width: 4, dash: true });
        g.dot([0, 0]);
        const half = Math.sqrt(Math.max(0, R * R - d * d));
        if (d <= R) for (const y of new Set([half, -half])) g.dot([d, y], 'green', { r: 13 });
        if (half) g.dot([d, 0]);
        point.ride(g, (x) => [x, -4]);
        g.along([0, 0], onCircle(135, R), 'r = 3', 225, 'blue');
        if (d) g.name([d / 2, 0], 'd', 90);
        g.name([d, 4.4], `x = ${num(d)}`, 0, 'orange');
      },
    },
  ],
});

function satisfied({ deg }: { deg: number }): Side {
  return [
    `点 P${pair(onCircle(deg))} 在圆上：x² + y² = 25`,
    'P 转到哪里，两个坐标的平方和都是 25。圆上每个点的坐标都满足方程，方程的每组实数解也都在圆上：圆就是方程 x² + y² = 25 的曲线。',
    '点在曲线上，就是它的坐标满足曲线的方程。圆心在原点、半径为 r 的圆：x² + y² = r²。',
  ];
}

function compared({ d }: { d: number }): Side {
  const [sign, count] =
    d === R ? ['=', '只有一个公共点'] : d < R ? ['<', '有两个公共点'] : ['>', '没有公共点'];
  return [
    `圆心 O 到直线 x = ${num(d)} 的距离 d = ${num(d)}，${relation(d)}`,
    `直线是竖直的，O 到它的距离就是 d = ${num(d)}。和半径 3 比：d ${sign} r，直线和圆${count}。`,
    'd < r，相交；d = r，相切；d > r，相离。d 是圆心到直线的距离，r 是半径。',
  ];
}
