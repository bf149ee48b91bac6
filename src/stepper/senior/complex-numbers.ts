import { board } from '../kit/board';
import type { Around } from '../kit/frame';
import { namesOf, stepper } from '../kit/model';
import { paper, type Sketch, sketch } from '../kit/paper';
import { range } from '../kit/plot';
import type { Point } from '../kit/svg';

/** Where complex numbers come from, and the ways to write and to draw one. */

const SETS = [
  { sign: 'ℕ', member: '0、1、2', why: '自然数：数个数', added: '正整数与零', purpose: '数个数' },
  { sign: 'ℤ', member: '−3', why: '整数：减法要封闭', added: '负数', purpose: '减法封闭' },
  { sign: 'ℚ', member: '½', why: '有理数：除法要封闭', added: '分数', purpose: '除法封闭' },
  { sign: 'ℝ', member: '√2', why: '实数：开方要封闭（正数）', added: '无理数', purpose: '正数开方' },
  { sign: 'ℂ', member: 'i', why: '复数：负数也能开方', added: '虚数', purpose: '负数开方' },
];

/** The sets of numbers, each inside the next; one stands out, and what lies beyond it is still to be guessed. */
export function numberSets(
  chosen: number,
  title?: Around['title'],
  names = SETS.map(({ sign }) => sign),
): Sketch {
  const g = sketch([0, 11], [0, 5], { title });
  for (const k of range(0, 4).reverse()) {
    const [edge, right] = [0.3 * (4 - k), 11 - 1.7 * (4 - k)];
    const middle = k ? right - 0.85 : (edge + right) / 2;
    const on = k === chosen;
    const corners: Point[] = [[edge, edge], [right, edge], [right, 5 - edge], [edge, 5 - edge]];
    g.outline(corners, on ? 'blue' : 'guide', { width: on ? 2 : 1, fill: on ? 'blueWash' : 'back' });
    g.center([[middle, 2.9]], names[k]!, on ? 'blue' : 'grey');
    g.center([[middle, 2.1]], k > chosen ? '？' : SETS[k]!.member, on ? 'blue' : 'grey');
  } // biome-ignore format: four corners
  return g;
}

const x9num = stepper('数集', range(0, 4), {
  i0: 4,
  fmt: (stop) => SETS[stop]!.sign,
  fig: (stop) => numberSets(stop, ['每解一次方程，就被逼着扩一层', SETS[stop]!.why]),
  caption: '数的扩张不是发明，是“解方程被逼出来的”',
  cells: (stop) => [
    ['新加进来的', SETS[stop]!.added, 13],
    ['为了', SETS[stop]!.purpose, 13],
  ],
  note: [
    '加和乘都还在圈里：两个自然数怎么加、怎么乘，还是自然数，这叫封闭。3 − 5 就出去了，$x+5=3$ 没有解。',
    '有了负数，减法随便做。可 1 ÷ 2 又出去了：$2x=1$ 没有解。旧的数一个没丢，3 还是 3。',
    '除以 0 除外，加减乘除都不出圈了。$x^2=2$ 还是没有解：√2 写不成两个整数的比。',
    '数轴上一个空都不剩。可平方不会是负的，$x^2=-1$ 没有解。',
    '让 $i^2=-1$，负数就能开方，而且到此为止：含有 x 的多项式方程全都有解了，不用再添新数。代价是<b>虚数不能比大小</b>，没有「i > 0」。',
  ],
});

const x9cp = stepper('看法', ['当点看', '当向量看'], {
  fig: (vector) => {
    const g = paper([-2, 8], [-1, 3], {
      title: vector
        ? '复数当向量用：可以做加法、量长度、看夹角'
        : '横轴是实部，纵轴是虚部，一个复数就是一个点',
      names: ['实轴', '虚轴'],
      equal: true,
      ticksX: vector ? [] : [[3, '实部 a']],
      ticksY: vector ? [] : [[2, '虚部 b']],
    });
    if (vector) {
      g.arrow([0, 0], [3, 2], 'blue', { name: '|z|', toward: 120 });
      g.name([3, 2], 'z', 45, 'blue');
      return;
    }
    g.drop([3, 2], 'x', 'gold');
    g.drop([3, 2], 'y', 'blue');
    g.dot([3, 2], 'red', { name: 'z = a + bi' });
  },
  caption: '同一个复数，既能当“点”读坐标，也能当“向量”做运算',
  cells: (vector) => [
    ['读法', vector ? 'O→z 是一个箭头' : '(a, b) 是一个点', 12],
    ['好处', vector ? '加法用平行四边形' : '直接读实部虚部', 12],
  ],
  note: (vector) =>
    vector
      ? '箭头的长度是模，$|3+4i|=5$。$|z-1|=2$ 就读成「z 到 1 的距离是 2」，是个圆，不用设 a、b 去算。'
      : '3 − 2i 的点是 (3, −2)。<b>虚部是 −2，不是 −2i</b>，它是个实数。两个复数相等，是两个坐标分别相等，一个等式顶两个方程。',
});

const FORMS = [
  { name: '代数式', form: 'a + bi', good: '加减乘除' },
  { name: '坐标', form: '(a, b)', good: '读位置' },
  { name: '三角式', form: 'ρ(cosθ + i sinθ)', good: '乘除、开方' },
];

const x9c3 = stepper('说法', namesOf(FORMS), {
  i0: 2,
  fig: (stop) => {
    const list = board(1, 3, { part: [0, 0.6] });
    for (const [k, { name, form }] of FORMS.entries()) list.tile([0, k], `${name}：${form}`, k === stop ? 'blue' : 'ink');
    const g = paper([-1, 4], [-0.6, 3], {
      part: [0.6, 1],
      equal: true,
      ticksX: stop < 2 ? [[3, 'a']] : [],
      ticksY: stop < 2 ? [[2, stop ? 'b' : 'bi']] : [],
    });
    if (stop < 2) g.drop([3, 2], 'xy', 'gold');
    else g.angle([0, 0], [1, 0], [3, 2], 22, 'ochre', { name: 'θ' });
    g.line([0, 0], [3, 2], 'blue', { name: stop === 2 && 'ρ', toward: 120 });
    g.dot([3, 2], 'red', { name: 'z' });
  }, // biome-ignore format: a list
  caption: '三种写法说的是同一个点，挑哪种取决于要做乘法还是加法',
  cells: (stop) => [
    ['形式', FORMS[stop]!.form, 11.5],
    ['擅长', FORMS[stop]!.good, 12],
  ],
  note: [
    '加减照着合并，实归实，虚归虚。除法要去掉分母里的 i，上下同乘共轭：$\\frac1{1+i}=\\frac{1-i}2$。',
    '在第几象限，一眼看得出。$(m-1)+(m+2)i$ 对应的点在第二象限，就写 m − 1 &lt; 0、m + 2 > 0。',
    '换算靠两个式子，还要看点在第几象限：$\\rho=\\sqrt{a^2+b^2}$，$\\tan\\theta=\\frac ba$。乘起来，长度相乘、角相加，所以高次方最省事：$1+i=\\sqrt2(\\cos45°+i\\sin45°)$，八次方是 $16\\cos360°=16$。<b>前面的 ρ 不能是负的，中间一定是加号</b>，否则还不是三角式。',
  ],
});

const x9cadd = stepper('运算', ['加法', '减法'], {
  fig: (minus) => {
    const title = minus
      ? '减法：取另一条对角线，方向从 z₂ 指向 z₁'
      : '加法：拉出平行四边形，取从原点出发的那条对角线';
    const g = paper([-1.5, 4], [-1, 2], { equal: true, title });
    const [z1, z2]: readonly Point[] = [[1.6, 0.5], [0.9, 1.3]];
    const result: Point = minus ? [0.7, -0.8] : [2.5, 1.8];
    if (minus) g.line(z2!, z1!, 'red', { width: 1.8, dash: true });
    else g.line(z2!, result, 'blue', { width: 1.4, dash: true });
    g.line(z1!, result, 'ochre', { width: 1.4, dash: true });
    for (const [z, name, colour] of [[z1!, 'z₁', 'blue'], [z2!, 'z₂', 'ochre'], [result, minus ? 'z₁−z₂' : 'z₁+z₂', 'red']] as const) {
      g.arrow([0, 0], z, colour);
      g.name(z, name, z === z2 ? 120 : 0, colour);
    }
  }, // biome-ignore format: lists
  caption: '加法是平行四边形，减法是另一条对角线 —— 实部虚部分别加减的结果',
  cells: (minus) => [
    ['几何', minus ? '另一条对角线' : '平行四边形对角线', 12],
    ['代数', minus ? '实虚分别相减' : '实虚分别相加', 12],
  ],
  note: (minus) =>
    minus
      ? '红虚线从 z₂ 走到 z₁，是第一站那个平行四边形的另一条对角线；把它平移到原点，就是 z₁ − z₂。<b>箭头指向被减的那个</b>。它的长度 $|z_1-z_2|$ 是两点的距离，轨迹题多半从这里看。'
      : '(1.6 + 0.5i) + (0.9 + 1.3i) = 2.5 + 1.8i。z₂ 接在 z₁ 后面走，或者反过来，到的是同一点。三角形两边之和大于第三边；两支箭头同方向，就正好相等。所以 $|z_1+z_2|\\le|z_1|+|z_2|$。',
});

export const complexNumbers = { x9num, x9cp, x9c3, x9cadd };
