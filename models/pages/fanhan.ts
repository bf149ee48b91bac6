import { type Area, equals, num, type Point, page, paper, type Side } from '../runtime';

const toDegrees = (radians: number) => (radians * 180) / Math.PI;
const degrees = (radians: number) => `${num(toDegrees(radians), 0)}°`;
const isDegrees = (radians: number) => `${equals(toDegrees(radians), 0)}°`;

const PALE = 'var(--subject-fill)';

/** Axes with room for the handle of y = t at the line's left end, and that line. */
function level(area: Area, end: number, t: number, title: string) {
  const aside = 76;
  const g = paper({ ...area, x: area.x + aside, w: area.w - aside }, [-end, end], [-1.15, 1.15], {
    labels: 'pi',
    step: [end / 2, 0.5],
    title,
  });
  const grip = -end - 40 / (g.X(1) - g.X(0));
  return {
    g,
    way: (value: number): Point => [grip, value],
    drawLine: () => g.line([grip, t], [end, t], 'orange', { width: 4, dash: true }),
  };
}

/** A function that takes every value once on a part of its graph, and so leads back from the value to the angle. */
const BRANCHES = {
  arcsin: { f: Math.sin, back: Math.asin, part: [-Math.PI / 2, Math.PI / 2] },
  arccos: { f: Math.cos, back: Math.acos, part: [0, Math.PI] },
} as const;

function drawBranch(area: Area, name: keyof typeof BRANCHES, t: number, title: string) {
  const { f, back, part } = BRANCHES[name];
  const { g, way, drawLine } = level(area, Math.PI, t, title);
  const x = back(t);
  g.curve(f, PALE, { width: 5, dash: true });
  g.curve(f, 'blue', { width: 7, x: part });
  drawLine();
  g.drop([x, t], 'x');
  g.dot([x, t], 'orange', { r: 13 });
  // Below the line, where the branch never comes: it rises from there, or falls to there.
  const side = name === 'arcsin' ? 1 : -1;
  g.pin([x, t], `x = ${name}(${num(t)})`, [16 * side, 30], 'orange');
  // Beyond the axis's numbers, and beyond the other name where the line lies on the axis.
  g.pin([x, 0], degrees(x), [0, t < 0 ? -62 : 62], 'orange');
  return { g, way };
}

function live(name: keyof typeof BRANCHES, t: number): string {
  const x = BRANCHES[name].back(t);
  return `t = ${num(t)} 时，交点的 x ${isDegrees(x)} ${equals(x)} 弧度。`;
}

const NOTE = '拖左侧橙色点上下移动水平线 y = t（t 从 −1 到 1，一步 0.05），看蓝线上的交点。';

export default page({
  title: '反三角函数 · 从正弦值到角',
  init: { t: 0.5 },
  readings: [
    [
      ['r-a1', 't', ({ t }) => num(t)],
      ['r-a2', 'arcsin t', ({ t }) => degrees(Math.asin(t)), 'emphasis', 'orange'],
    ],
    [
      ['r-b1', 't', ({ t }) => num(t)],
      ['r-b2', 'arccos t', ({ t }) => degrees(Math.acos(t)), 'emphasis', 'orange'],
    ],
    [
      ['r-c1', 't', ({ t }) => num(t)],
      ['r-c2', 'x₁', ({ t }) => degrees(Math.asin(t))],
      ['r-c3', 'x₂', ({ t }) => (Math.abs(t) < 1 ? degrees(Math.PI - Math.asin(t)) : '—')],
    ],
  ],
  handles: { t: ['observe', 't', [-1, 1], 0.05, { axis: 'y' }] },
  views: [
    {
      label: 'arcsin t',
      about: ['反正弦'],
      dragged: ['', 'arcsin t 总在 −90° 到 90° 之间'],
      steps: [
        ['拖橙色点：水平线 y = t 上下动，看交点', { t: 0.5 }, arcsine],
        ['t = 1：交点跑到最右端，arcsin 1 = 90°', { t: 1 }, arcsine],
      ],
      notes: NOTE,
      draw({ t }, { area, h }) {
        const { g, way } = drawBranch(area, 'arcsin', t, 'y = sin x，−π/2 ≤ x ≤ π/2');
        h.t.ride(g, way);
      },
    },
    {
      label: 'arccos t',
      about: ['反余弦'],
      dragged: ['', 'arccos t 总在 0° 到 180° 之间'],
      steps: [
        ['拖橙色点：水平线 y = t 上下动，看交点', { t: 0.5 }, arccosine],
        ['t = −0.5：这个角在第二象限，arccos(−0.5) = 120°', { t: -0.5 }, arccosine],
      ],
      notes: NOTE,
      draw({ t }, { area, h }) {
        const { g, way } = drawBranch(area, 'arccos', t, 'y = cos x，0 ≤ x ≤ π');
        h.t.ride(g, way);
      },
    },
    {
      label: 'sin x = t 的解',
      about: ['三角方程'],
      dragged: ['', '水平线和曲线的每个交点，都是解'],
      steps: [
        ['拖橙色点：水平线穿过正弦曲线，数有几个解', { t: 0.5 }, solutions],
        ['t = −0.5：x₁ = −30°，x₂ = 210°', { t: -0.5 }, solutions],
      ],
      notes:
        '拖左侧橙色点上下移动水平线 y = t（t 从 −1 到 1，一步 0.05）；曲线上的橙点都是解，每 2π 重复一遍。',
      draw({ t }, { area, h }) {
        const end = 2 * Math.PI;
        const { g, way, drawLine } = level(area, end, t, 'y = sin x，−2π ≤ x ≤ 2π');
        g.curve(Math.sin);
        drawLine();
        const first = Math.asin(t);
        const second = Math.PI - first;
        const named: [number, string, number][] = [[first, 'x₁', -8]];
        // At the top and at the bottom both are one point.
        if (Math.abs(t) < 1) named.push([second, 'x₂', 8]);
        for (const x of [first, second].flatMap((solution) =>
          [-2, -1, 0, 1, 2].map((k) => solution + k * end),
        ))
          if (Math.abs(x) <= end + 1e-6) g.dot([x, t], 'orange', { r: 12 });
        for (const [x, name, aside] of named) {
          g.drop([x, t], 'x');
          g.pin([x, t], name, [aside, -28], 'orange');
        }
        h.t.ride(g, way);
      },
    },
  ],
});

function arcsine({ t }: { t: number }): Side {
  return [
    'arcsin t：正弦值等于 t、且在 [−90°, 90°] 里的那个角',
    `蓝线只留 y = sin x 在 [−π/2, π/2] 上的一段，从左到右一直上升，一个 t 只碰到一个 x。${live('arcsin', t)}`,
    '反正弦函数 y = arcsin x，定义域 [−1, 1]，值域 [−π/2, π/2]。arcsin 1 = 90°，arcsin 0 = 0°。',
  ];
}

function arccosine({ t }: { t: number }): Side {
  return [
    'arccos t：余弦值等于 t、且在 [0°, 180°] 里的那个角',
    `蓝线只留 y = cos x 在 [0, π] 上的一段，从 1 一直降到 −1，一个 t 只碰到一个 x。${live('arccos', t)}`,
    '反余弦函数 y = arccos x，定义域 [−1, 1]，值域 [0, π]。arccos 0 = 90°，arccos(−1) = 180°。',
  ];
}

function solutions({ t }: { t: number }): Side {
  const [first, second] = [isDegrees(Math.asin(t)), isDegrees(Math.PI - Math.asin(t))];
  const once = Math.abs(t) === 1;
  return [
    once ? `sin x = ${num(t)}：每个周期只有一个解` : `sin x = ${num(t)} 的解不止一个：一个周期内有两个`,
    once
      ? `水平线刚好碰到曲线的${t > 0 ? '最高' : '最低'}点，转一圈只碰到一次：x₁ ${first}。再转 360° 的整数倍，又是解。`
      : `转一圈有两个解：x₁ = arcsin${t < 0 ? `(${num(t)})` : ` ${num(t)}`} ${first}，x₂ = 180° − x₁ ${second}。各自再转 360° 的整数倍，又是解。`,
    'sin x = t（|t| ≤ 1）的解：x = 2kπ + arcsin t，或 x = (2k + 1)π − arcsin t，k 是整数。',
  ];
}
