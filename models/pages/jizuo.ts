import { equals, GEO_RAD, num, type Point, page, paper, type Side, unitPoint } from '../runtime';

const DEGREES = [0, 90, 180, 270, 360];
const inDegrees = { format: (value: number) => `${value}°` };

const polar = (degrees: number, r = 3): Point => [
  r * Math.cos(degrees * GEO_RAD),
  r * Math.sin(degrees * GEO_RAD),
];
const onEllipse = (t: number): Point => {
  const [c, s] = unitPoint(t);
  return [3 * c, 2 * s];
};
const ELLIPSE = Array.from({ length: 181 }, (_, i) => onEllipse(2 * i));

const pair = ([x, y]: Point) => `(${num(x)}, ${num(y)})`;

export default page({
  title: '极坐标和参数方程 · 极坐标与参数方程',
  init: { deg: 60, t: 60 },
  readings: [
    [
      ['r-th', 'θ', ({ deg }) => `${deg}°`],
      ['r-x', 'x', ({ deg }) => num(polar(deg)[0])],
      ['r-y', 'y', ({ deg }) => num(polar(deg)[1])],
    ],
    [
      ['r-t', '参数 t', ({ t }) => `${t}°`],
      ['r-x2', 'x', ({ t }) => num(onEllipse(t)[0])],
      ['r-y2', 'y', ({ t }) => num(onEllipse(t)[1])],
    ],
  ],
  views: [
    {
      label: '极坐标',
      steps: [
        ['拖橙点改极角 θ：看 (ρ, θ) 与 (x, y) 的换算', { deg: 60 }, converted],
        ['把 θ 转到 180°：点落在极轴的反向延长线上', { deg: 180 }, converted],
      ],
      notes: '拖下面的橙点改极角 θ，P 的极径一直是 3：看 (ρ, θ) 和 (x, y) 怎么对应。',
      slider: ['deg', [0, 360], 5, '拖橙点改极角 θ', DEGREES, inDegrees],
      draw({ deg }, { area, point }) {
        const g = paper(area, [-4, 4], [-3.6, 3], { step: 1, equal: true });
        const P = polar(deg);
        g.line([0, 0], [4, 0], 'guide', { width: 6 });
        g.drop(P);
        g.line([0, 0], P, 'blue', { width: 7 });
        if (deg) {
          const count = Math.max(2, Math.round(deg / 4));
          g.path(
            Array.from({ length: count + 1 }, (_, i) => polar((deg * i) / count, 0.8)),
            'orange',
          );
        }
        g.dot([0, 0]);
        point.ride(g, (degrees) => polar(degrees));
        g.coordinates(P, 'P', deg || 90);
        // θ stays where the angle begins.
        g.pin(polar(22, 1.08), 'θ', [0, 0], 'orange');
        const [x, y] = polar(deg, 1.7);
        const [right, up] = polar(deg - 90, 1);
        g.pin([x + 0.75 * right, y + 0.35 * up], 'ρ = 3', [0, 0], 'blue');
        g.name([4.6, 0], '极轴', 0, 'guide');
      },
    },
    {
      label: '参数方程',
      about: ['圆的渐开线和摆线'],
      steps: [
        ['拖橙点改参数 t：点 P 沿椭圆运动', { t: 45 }, moved],
        ['把 t 调到 90°：P 到达椭圆上顶点 (0, 2)', { t: 90 }, moved],
      ],
      notes: '拖下面的橙点改参数 t，点 P(3 cos t, 2 sin t) 就在椭圆上走。',
      slider: ['t', [0, 360], 5, '拖橙点改参数 t', DEGREES, inDegrees],
      draw({ t }, { area, point }) {
        const title = '椭圆的参数方程：x = 3 cos t，y = 2 sin t';
        const g = paper(area, [-4, 4], [-2.6, 3], { step: 1, equal: true, title });
        const P = onEllipse(t);
        g.path(ELLIPSE);
        g.drop(P);
        point.ride(g, onEllipse);
        g.coordinates(P, 'P', t || 90);
      },
    },
  ],
});

function converted({ deg }: { deg: number }): Side {
  const [x, y] = polar(deg);
  return [
    `极坐标 (ρ, θ) = (3, ${deg}°) 对应直角坐标 ${pair([x, y])}`,
    `P 离极点 O 的距离是 ρ，从极轴转到 OP 的角是 θ。x = 3 cos ${deg}° ${equals(x)}，y = 3 sin ${deg}° ${equals(y)}。`,
    'x = ρ cos θ，y = ρ sin θ；反过来，ρ² = x² + y²，x ≠ 0 时 tan θ = y/x。',
  ];
}

function moved({ t }: { t: number }): Side {
  return [
    `参数 t = ${t}°：点 P${pair(onEllipse(t))} 在椭圆上`,
    't 从 0° 增到 360°，P 绕椭圆一圈回到起点。x/3 = cos t，y/2 = sin t，平方后相加，t 就消去了：x²/9 + y²/4 = 1。',
    '椭圆 x = a cos t，y = b sin t（t 为参数），普通方程是 x²/a² + y²/b² = 1。',
  ];
}
