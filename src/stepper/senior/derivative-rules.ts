import { C } from '../kit/colours';
import { oneOf, stepper } from '../kit/model';
import { curve, range, rule, type Scale, scale, title } from '../kit/plot';
import { arrow, dot, line, path, rect, text } from '../kit/svg';

/** Derivatives and differentials of sums, products, quotients and nested functions. */

/** A product as a rectangle that grows by a strip on each side. */
const growing = () => [
  rect(70, 66, 150, 86, C.back, { stroke: C.blue, width: 1.4 }),
  rect(220, 66, 30, 86, '#DCE9F8', { stroke: C.blue, width: 1.4 }),
  rect(70, 42, 150, 24, '#F8E3E2', { stroke: C.red, width: 1.4 }),
  rect(220, 42, 30, 24, '#F3E6C8', { stroke: C.ochre, width: 1.4 }),
  text(145, 114, 'u · v', C.blueInk, 'middle', 14),
  text(256, 114, 'v·du', C.blue),
  text(145, 58, 'u·dv', C.red, 'middle'),
  text(256, 58, 'du dv', C.ochre),
  text(145, 168, 'u', C.slate, 'middle'),
  text(62, 114, 'v', C.slate, 'end'),
];

const x8sum = stepper({
  lab: '法则',
  vals: [0, 1],
  i0: 1,
  fmt: oneOf('和差', '乘积'),
  fig: (product) => {
    if (product) return [text(24, 24, 'd(uv) = v du + u dv', C.blueInk), growing()];
    const [x, y] = [scale(0, 1, 66, 172), scale(0, 1, 154, 98)];
    const [f, g]: readonly Scale[] = [(t) => 0.55 * t, (t) => 0.22 * t * t + 0.25]; // biome-ignore format: two functions
    const drawn = (h: Scale, colour: string, name: string) => [
      path(curve(h, -0.2, 1.9, 42, x, y), colour, 2),
      text(x(1.9) + 6, y(h(1.9)) + (name === 'g' ? 8 : name === 'f' ? -4 : 4), name, colour),
      dot(x(1), y(h(1)), colour, 3),
    ];
    return [
      title('在 x = 1 处，斜率 0.55 + 0.44 = 0.99'),
      line(40, 154, 312, 154, C.cross, 1.2),
      line(x(1), 40, x(1), 154, C.axis, 1, '3 3'),
      drawn(f!, C.blue, 'f'),
      drawn(g!, C.red, 'g'),
      drawn((t) => f!(t) + g!(t), C.ochre, 'f+g'),
    ];
  },
  caption: oneOf('和差各自求导再加减，斜率直接相加', '乘积法则：两边各长一条窄条'),
  cells: (product) => [
    ['公式', product ? '(uv)′ = u′v + uv′' : '(u±v)′ = u′±v′', 13],
    ['几何解释', product ? '两块窄条相加' : '斜率直接相加减', 13],
  ],
  note: (product) =>
    product
      ? "两条边各长一点，面积多出两条窄条和一个小角。小角是「小乘小」，除以 Δx 以后还是趋于 0，就丢掉了。<b>(uv)′ 不是 u′v′</b>：拿 $x\\cdot x$ 试，u′v′ = 1，可 $(x^2)'=2x$。"
      : "金线的高是红、蓝两条的高相加，升得多快也就相加。常数倍也能提出去：$(3x^2)'=3\\cdot2x$。单独的常数加上去只是整条抬高，斜率不变，所以导数是 0。",
});

const x8chain = stepper({
  lab: '层数',
  vals: range(0, 2),
  fmt: oneOf('两层', '三层', '四层'),
  fig: (stop) => {
    const names = ['x', ...range(1, stop + 1).map((k) => `u${'₁₂₃'[k - 1]}`), 'y'];
    const step = 254 / (names.length - 1);
    return [
      rule('(f∘g)′ = f′(g(x)) · g′(x)', '每过一层乘一次导数，连乘就是链式法则'),
      names.map((name, k) => {
        const x = 24 + step * k;
        return [
          rect(x, 76, 38, 32, k % (names.length - 1) ? '#F7FAFD' : '#EAF2FB', { stroke: C.blue, round: 6 }),
          text(x + 19, 97, name, C.blueInk, 'middle', 14),
          k > 0 && arrow(x - step + 38, 92, x - 2, 92, C.gold, 1.8, [8, 0.45]),
          k > 0 && text(x - step / 2 + 19, 128, `×${['g′', 'f′', 'h′', 'k′'][k - 1]}`, C.gold, 'middle'),
        ];
      }),
    ];
  }, // biome-ignore format: a list
  caption: '变量一层套一层：外层的导数，乘以内层自己的导数',
  cells: (stop) => [
    ['层的个数', stop + 2],
    ['怎么乘', '一层一次，全部连乘', 13],
  ],
  note: (stop) =>
    [
      '像两个齿轮：x 转 1，u₁ 转 3，y 又跟着转 2 倍，一共 6 倍。$\\sin3x$：外层给 $\\cos3x$，内层给 3，得 $3\\cos3x$。<b>漏掉这个 3，是最常见的错</b>。',
      '$e^{\\sin3x}$ 从外往里剥：先是 $e^{\\sin3x}$ 自己，再乘 $\\cos3x$，再乘 3。剥到哪层，里面原样不动。',
      '$\\ln^2(\\cos3x)$ 有四层：平方、ln、cos、3x，四个导数连乘：$2\\ln(\\cos3x)\\cdot\\frac1{\\cos3x}\\cdot(-\\sin3x)\\cdot3$。先数清有几层，写完再数一遍因子。',
    ][stop]!,
});

const x8diff = stepper({
  lab: '增量 Δx',
  vals: [0.9, 0.45, 0.2, 0.05],
  i0: 3,
  fmt: (dx) => `Δx = ${dx}`,
  fig: (dx) => {
    /** The picture is enlarged until Δx is as wide as before. */
    const [x, y] = [scale(1, 1 + dx, 86, 236), scale(0.45, 0.45 + dx, 150, 72)];
    const f: Scale = (t) => 0.45 * t * t;
    const [end, dy] = [1 + dx, 0.45 + 0.9 * dx];
    return [
      title(dx === 0.9 ? 'y = 0.45x²' : `y = 0.45x²，x = 1 旁边放大到 ${Math.round(0.9 / dx)} 倍`),
      path(curve(f, 1 - 0.3 * dx, 1 + 1.12 * dx, 50, x, y), C.blue, 2.2),
      line(x(1 - 0.25 * dx), y(0.45 - 0.225 * dx), x(1 + 1.2 * dx), y(0.45 + 1.08 * dx), C.gold, 1.6, '4 3'),
      line(86, 150, 236, 150, C.slate, 1.6, '3 3'),
      text(161, 166, 'Δx', C.slate, 'middle'),
      line(236, 150, 236, y(dy), C.gold, 3),
      line(236, y(dy), 236, y(f(end)), C.red, 3),
      text(243, 120, 'dy', C.gold),
      line(276, 150, 276, y(f(end)), C.blue, 1.8),
      line(270, 150, 282, 150, C.blue, 1.8),
      line(270, y(f(end)), 282, y(f(end)), C.blue, 1.8),
      text(284, 116, 'Δy', C.blue),
      dot(86, 150, C.blue),
      text(80, 140, 'P', C.blue, 'end'),
    ];
  },
  caption: 'dy 是切线抬起来的高度，它会漏掉红色那一小截（Δx 的高阶小量）',
  cells: (dx) => [
    ['dy', (0.9 * dx).toFixed(3)],
    ['Δy', (0.45 * ((1 + dx) ** 2 - 1)).toFixed(3)],
  ],
  note:
    '往右走 Δx，曲线升了 Δy，切线只升 dy = f′(1)·Δx = 0.9Δx，红色是漏掉的。Δx 缩到一半，红色缩到四分之一，所以越放大，曲线越像直线。' +
    '估算就靠它：$\\sqrt{4.1}\\approx2+\\frac14\\times0.1=2.025$，真值是 2.0248。<b>离得远就不准</b>：用同一条切线估 √9，得 3.25。',
});

const x8dop = stepper({
  lab: '公式',
  vals: range(0, 2),
  i0: 1,
  fmt: oneOf('和差', '乘积', '商'),
  fig: (stop) =>
    [
      () => [
        title('和差各自求微分，符号照抄'),
        rect(40, 82, 60, 34, '#EAF2FB', { stroke: C.blue, round: 4 }),
        text(70, 104, 'du', C.blueInk, 'middle', 14),
        text(118, 105, '±', C.grey, 'middle', 18),
        rect(136, 82, 60, 34, '#F8E3E2', { stroke: C.red, round: 4 }),
        text(166, 104, 'dv', C.red, 'middle', 14),
        text(214, 105, '=', C.grey, 'middle', 18),
        rect(232, 82, 82, 34, '#F3E6C8', { stroke: C.ochre, round: 4 }),
        text(273, 104, 'd(u ± v)', C.ochre, 'middle', 14),
      ],
      () => [text(24, 24, '两块窄条各算一份，du dv 是二阶小量', C.blueInk), growing()],
      () => [
        title('商的微分'),
        text(82, 108, 'd', C.blueInk, 'end', 18),
        text(104, 92, 'u', C.blueInk, 'middle', 16),
        line(90, 102, 118, 102, C.blue, 1.6),
        text(104, 120, 'v', C.blueInk, 'middle', 16),
        text(138, 108, '=', C.grey, 'middle', 18),
        text(214, 92, 'v du − u dv', C.red, 'middle', 16),
        line(158, 102, 270, 102, C.blue, 1.6),
        text(214, 122, 'v²', C.ochre, 'middle', 16),
        text(40, 160, '分子上先写“分母乘 du”，中间是减号', C.grey),
      ],
    ][stop]!(),
  caption: '微分公式就是求导公式后面挂上 dx，形状完全一样',
  cells: (stop) => [
    ['微分式', ['d(u±v) = du ± dv', 'd(uv) = v du + u dv', 'd(u/v) = (v du − u dv)/v²'][stop]!, 11.5],
    ['记忆', ['照抄符号', '两条窄条', '分子上换乘'][stop]!, 12],
  ],
  note: (stop) =>
    [
      '$d(x^2+\\sin x)=2x\\,dx+\\cos x\\,dx$。<b>每一项后面都要有 dx</b>，漏了它，就把一小段变化写成了斜率。',
      '两边除以 dx，就是 (uv)′ = u′v + uv′，不用另记。$d(x\\sin x)=\\sin x\\,dx+x\\cos x\\,dx$。反过来读，把其中一块移到左边，就是分部积分。',
      '减号前后不能对调。拿 $\\frac x1$ 验：u = x，v = 1，得 dx，对；要是写反了，就成了 −dx。分母只是个数时别用它：$\\frac{x^2}3$ 把 $\\frac13$ 提出去就行。',
    ][stop]!,
});

export const derivativeRules = { x8sum, x8chain, x8diff, x8dop };
