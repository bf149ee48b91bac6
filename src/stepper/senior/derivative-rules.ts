import { board } from '../kit/board';
import type { Colour } from '../kit/colours';
import { stepper } from '../kit/model';
import { fixed, printed } from '../kit/num';
import { paper, sketch } from '../kit/paper';
import { range } from '../kit/plot';
import type { Point } from '../kit/svg';

/** Derivatives and differentials of sums, products, quotients and nested functions. */

/** A product as a rectangle that grows by a strip on each side. */
function growing(remark: string) {
  const g = sketch([-0.4, 5.4], [-0.5, 4.4], { title: ['d(uv) = v du + u dv', remark] });
  const part = (from: Point, to: Point, colour: Colour) => {
    g.rect(from, to, colour, 0.14);
    g.outline([from, [to[0], from[1]], to, [from[0], to[1]]], colour, { width: 1.4 });
  };
  part([0, 0], [3.6, 3], 'guide');
  part([3.6, 0], [4.8, 3], 'blue');
  part([0, 3], [3.6, 4], 'red');
  part([3.6, 3], [4.8, 4], 'ochre');
  g.center([[1.8, 1.5]], 'u · v', 'grey');
  g.center([[1.8, 3.5]], 'u·dv', 'red');
  // The strip on the right is narrower than its name.
  g.name([4.8, 1.5], 'v·du', 0, 'blue');
  g.name([4.8, 3.5], 'du dv', 0, 'ochre');
  g.name([1.8, 0], 'u', 270);
  g.name([0, 1.5], 'v', 180);
  return g;
}

const x8sum = stepper('法则', ['和差', '乘积'], {
  i0: 1,
  fig: (product) => {
    if (product) return growing('（角落那块 du dv 是高阶小量，扔掉）');
    const f = (t: number) => 0.55 * t;
    const h = (t: number) => 0.22 * t * t + 0.25;
    const g = paper([-0.2, 2.3], [0, 2.3], { title: '在 x = 1 处，斜率 0.55 + 0.44 = 0.99', axes: 'x', ticksX: [1] });
    g.upright(1);
    for (const [curve, colour, name] of [[f, 'blue', 'f'], [h, 'red', 'g'], [(t: number) => f(t) + h(t), 'ochre', 'f+g']] as const) {
      g.curve(curve, colour, { x: [-0.2, 1.9] });
      g.name([1.9, curve(1.9)], name, name === 'f' ? 30 : name === 'g' ? 330 : 0, colour);
      g.dot([1, curve(1)], colour, { r: 3 });
    }
  }, // biome-ignore format: three curves
  caption: ['和差各自求导再加减，斜率直接相加', '乘积法则：两边各长一条窄条'],
  cells: (product) => [
    ['公式', product ? '(uv)′ = u′v + uv′' : '(u±v)′ = u′±v′', 13],
    ['几何解释', product ? '两块窄条相加' : '斜率直接相加减', 13],
  ],
  note: (product) =>
    product
      ? "两条边各长一点，面积多出两条窄条和一个小角。小角是「小乘小」，除以 Δx 以后还是趋于 0，就丢掉了。<b>(uv)′ 不是 u′v′</b>：拿 $x\\cdot x$ 试，u′v′ = 1，可 $(x^2)'=2x$。相除时，两条窄条在分子上相减，下面除以 v²。"
      : "金线的高是红、蓝两条的高相加，升得多快也就相加。常数倍也能提出去：$(3x^2)'=3\\cdot2x$。单独的常数加上去只是整条抬高，斜率不变，所以导数是 0。",
});

const x8chain = stepper('层数', ['两层', '三层', '四层'], {
  fig: (stop) => {
    const names = ['x', ...range(1, stop + 1).map((k) => `u${'₁₂₃'[k - 1]}`), 'y'];
    const g = board(names.length, 1, {
      gap: 34,
      title: ['(f∘g)′ = f′(g(x)) · g′(x)', '每过一层乘一次导数，连乘就是链式法则'],
      foot: [
        '例：u₁ = 3x，y = sin u₁',
        '例：u₁ = 3x，u₂ = sin u₁，y = e^{u₂}',
        '例：u₁ = 3x，u₂ = cos u₁，u₃ = ln u₂，y = u₃²',
      ][stop]!,
    });
    g.row(0, names, () => 'blue');
    for (const k of range(1, names.length - 1))
      g.link([k - 1, 0], [k, 0], 'gold', { name: `×${['g′', 'f′', 'h′', 'k′'][k - 1]}`, toward: 270 });
  },
  caption: '变量一层套一层：外层的导数，乘以内层自己的导数',
  cells: (stop) => [
    ['层的个数', stop + 2],
    ['怎么乘', '一层一次，全部连乘', 13],
  ],
  note: [
    '像三个齿轮一个带一个：第二个的转速是第一个的 3 倍，第三个又是第二个的 2 倍，一共 6 倍。$\\sin3x$：外层给 $\\cos3x$，内层给 3，得 $3\\cos3x$。<b>漏掉这个 3，是最常见的错</b>；先设 u₁ = 3x，一层一层写，就不容易漏。',
    '$e^{\\sin3x}$ 从外往里剥：先是 $e^{\\sin3x}$ 自己，再乘 $\\cos3x$，再乘 3。剥到哪层，里面原样不动。',
    '$\\ln^2(\\cos3x)$ 有四层：平方、ln、cos、3x，四个导数连乘：$2\\ln(\\cos3x)\\cdot\\frac1{\\cos3x}\\cdot(-\\sin3x)\\cdot3$。先数清有几层，写完再数一遍因子。',
  ],
});

const x8diff = stepper('增量 Δx', [0.9, 0.45, 0.2, 0.05], {
  i0: 3,
  fmt: (dx) => `Δx = ${dx}`,
  fig: (dx) => {
    /** The picture is enlarged until Δx is as wide as before. */
    const f = (t: number) => 0.45 * t * t;
    const [end, dy] = [1 + dx, 0.45 + 0.9 * dx];
    const g = paper([1 - 0.3 * dx, 1 + 1.6 * dx], [0.45 - 0.35 * dx, 0.45 + 1.75 * dx], {
      axes: '',
      title: dx === 0.9 ? 'y = 0.45x²' : `y = 0.45x²，x = 1 旁边放大到 ${printed(0.9 / dx)} 倍`,
    });
    g.curve(f, 'blue', { x: [1 - 0.3 * dx, 1 + 1.12 * dx], width: 2.2 });
    g.line([1 - 0.25 * dx, 0.45 - 0.225 * dx], [1 + 1.2 * dx, 0.45 + 1.08 * dx], 'gold', { dash: true });
    g.line([1, 0.45], [end, 0.45], 'ink', { dash: true, name: 'Δx', toward: 270 });
    g.line([end, 0.45], [end, dy], 'gold', { width: 3, name: 'dy', toward: 180 });
    g.line([end, dy], [end, f(end)], 'red', { width: 3 });
    g.line([end + 0.24 * dx, 0.45], [end + 0.24 * dx, f(end)], 'blue', { name: 'Δy', toward: 0 });
    g.dot([1, 0.45], 'blue', { name: 'P', toward: 150 });
  },
  caption: 'dy 是切线抬起来的高度，它会漏掉红色那一小截（Δx 的高阶小量）',
  cells: (dx) => [
    ['dy', (0.9 * dx).toFixed(3)],
    ['Δy', fixed(0.45 * ((1 + dx) ** 2 - 1), 3)],
  ],
  note: (dx) =>
    dx === 0.05
      ? '往右走 Δx，曲线升了 Δy，切线只升 dy = f′(1)·Δx = 0.9Δx，红色是漏掉的，这里小得看不见。'
      : 'Δx 缩到一半，红色缩到四分之一，所以越放大，曲线越像直线。' +
        '估算就靠它：$\\sqrt{4.1}\\approx2+\\frac14\\times0.1=2.025$，真值是 2.0248。<b>离得远就不准</b>：用同一条切线估 √9，得 3.25。以后学泰勒展开，头一步就是它。',
});

const x8dop = stepper('公式', ['和差', '乘积', '商'], {
  i0: 1,
  fig: (stop) => {
    if (stop === 1) return growing('两块窄条各算一份，du dv 是二阶小量');
    const g = stop
      ? board(7, 2, { title: '商的微分', foot: '分子上：先按“分母”乘，再按“分子”乘，注意减号' })
      : board(3, 2, { foot: '和差各自求微分，符号照抄' });
    if (stop === 0) {
      g.tile([0, 0], 'du', 'blue');
      g.tile([0, 1], 'dv', 'red');
      g.tile([1, 0.5], '±', 'grey', { bare: true });
      g.tile([2, 0.5], 'du ± dv', 'ochre');
      return;
    }
    for (const [x, y, word, colour] of [[1, 0.5, 'd', 'blue'], [2, 0, 'u', 'blue'], [2, 1, 'v', 'blue'], [3, 0.5, '=', 'grey'], [4.6, 0, 'v du − u dv', 'red'], [4.6, 1, 'v²', 'ochre']] as const)
      g.tile([x, y], word, colour, { bare: true, w: x > 4 ? 3 : 1 });
    g.line([1.6, 0.5], [2.4, 0.5], 'blue');
    g.line([3.5, 0.5], [5.7, 0.5], 'blue');
  }, // biome-ignore format: rows of words
  caption: '微分公式就是求导公式后面挂上 dx，形状完全一样',
  cells: (stop) => [
    ['微分式', ['d(u±v) = du ± dv', 'd(uv) = v du + u dv', 'd(u/v) = (v du − u dv)/v²'][stop]!, 11.5],
    ['记忆', ['照抄符号', '两条窄条', '分子上换乘'][stop]!, 12],
  ],
  note: [
    '$d(x^2+\\sin x)=2x\\,dx+\\cos x\\,dx$。<b>每一项后面都要有 dx</b>，漏了它，就把一小段变化写成了斜率。',
    '两边除以 dx，就是 (uv)′ = u′v + uv′，不用另记。$d(x\\sin x)=\\sin x\\,dx+x\\cos x\\,dx$。反过来读，把其中一块移到左边，就是分部积分。',
    '减号前后不能对调。拿 $\\frac x1$ 验：u = x，v = 1，得 dx，对；要是写反了，就成了 −dx。分母只是个数时别用它：$\\frac{x^2}3$ 把 $\\frac13$ 提出去就行。',
  ],
});

export const derivativeRules = { x8sum, x8chain, x8diff, x8dop };
