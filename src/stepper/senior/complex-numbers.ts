import { C } from '../kit/colours';
import { oneOf, stepper } from '../kit/model';
import { crossAxes, range, title } from '../kit/plot';
import { arc, arrow, beside, dot, line, type Point, path, rect, text } from '../kit/svg';

/** Where complex numbers come from, and the ways to write and to draw one. */

const SETS = [
  { sign: 'ℕ', member: '0、1、2', why: '自然数：数个数', added: '正整与零', purpose: '数个数' },
  { sign: 'ℤ', member: '−3', why: '整数：减法要封闭', added: '负数', purpose: '减法封闭' },
  { sign: 'ℚ', member: '½', why: '有理数：除法要封闭', added: '分数', purpose: '除法封闭' },
  { sign: 'ℝ', member: '√2', why: '实数：开方要封闭（正数）', added: '无理数', purpose: '开方正数' },
  { sign: 'ℂ', member: 'i', why: '复数：负数也能开方', added: '虚数', purpose: '负数开方' },
];

const x9num = stepper({
  lab: '数集',
  vals: range(0, 4),
  i0: 4,
  fmt: (stop) => SETS[stop]!.sign,
  fig: (stop) => [
    title(SETS[stop]!.why),
    range(0, 4).map((outer) => {
      const k = 4 - outer;
      const [x, width] = [24 + 8 * outer, 292 - 56 * outer];
      const on = k === stop;
      const at = k ? x + width - 24 : x + width / 2;
      return [
        rect(x, 36 + 9 * outer, width, 136 - 18 * outer, on ? '#EAF2FB' : '#FBFCFE', { stroke: on ? C.blue : '#C9D6E3', width: on ? 2 : 1, round: 10 }),
        text(at, 100, SETS[k]!.sign, on ? C.blue : C.grey, 'middle', 16),
        text(at, 120, SETS[k]!.member, on ? C.blueInk : C.grey, 'middle'),
      ];
    }),
  ], // biome-ignore format: a list
  caption: '数的扩张不是发明，是“解方程被逼出来的”',
  cells: (stop) => [
    ['新加进来的', SETS[stop]!.added, 13],
    ['为了', SETS[stop]!.purpose, 13],
  ],
  note: (stop) =>
    [
      '加和乘都还在圈里：两个自然数怎么加、怎么乘，还是自然数。3 − 5 就出去了，$x+5=3$ 没有解。',
      '有了负数，减法随便做。可 1 ÷ 2 又出去了：$2x=1$ 没有解。旧的数一个没丢，3 还是 3。',
      '除以 0 除外，加减乘除都不出圈了。$x^2=2$ 还是没有解：√2 写不成两个整数的比。',
      '数轴上一个空都不剩。可平方不会是负的，$x^2=-1$ 没有解。',
      '让 $i^2=-1$，负数就能开方，而且到此为止：含有 x 的多项式方程全都有解了，不用再添新数。代价是<b>虚数不能比大小</b>，没有「i > 0」。',
    ][stop]!,
});

const x9cp = stepper({
  lab: '看法',
  vals: [0, 1],
  fmt: oneOf('当点看', '当向量看'),
  fig: (vector) => {
    const [O, z]: readonly [Point, Point] = [[120, 140], [210, 74]]; // biome-ignore format: two points
    return [
      title(vector ? '复数当向量用：可以做加法、量长度、看夹角' : '横轴是实部，纵轴是虚部，一个复数就是一个点'),
      crossAxes(...O, [40, 290], [38, 172]),
      text(296, 144, '实轴', C.grey),
      text(O[0] - 6, 48, '虚轴', C.grey, 'end'),
      vector
        ? [arrow(...O, ...z, C.blue, 2.4), text(z[0] + 7, z[1] + 2, 'z', C.blue), text(156, 98, '|z|', C.blue, 'end')]
        : [
            line(...z, z[0], O[1], C.gold, 1.6, '3 3'),
            line(...z, O[0], z[1], C.blue, 1.6, '3 3'),
            text(z[0], O[1] + 16, 'a', C.blue, 'middle'),
            text(O[0] - 7, z[1] + 4, 'b', C.gold, 'end'),
            dot(...z, C.red, 4.6),
            beside(...z, 'z = a + bi', 'above-right', C.red),
          ],
    ];
  }, // biome-ignore format: a list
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

const x9c3 = stepper({
  lab: '说法',
  vals: range(0, 2),
  i0: 2,
  fmt: (stop) => FORMS[stop]!.name,
  fig: (stop) => {
    const [O, z]: readonly [Point, Point] = [[210, 152], [291, 95]]; // biome-ignore format: two points
    return [
      FORMS.map(({ name, form }, k) => [
        rect(16, 12 + 32 * k, 184, 26, k === stop ? '#EAF2FB' : '#FBFCFE', { stroke: k === stop ? C.blue : '#E7EDF4', round: 6 }),
        text(24, 30 + 32 * k, `${name}：${form}`, k === stop ? C.blueInk : C.faint),
      ]),
      crossAxes(...O, [150, 324], [40, 172]),
      line(...O, ...z, C.blue, 2.2),
      dot(...z, C.red, 4),
      beside(...z, 'z', 'above-right', C.red),
      stop === 2
        ? [arc(...O, 26, 0, 35.13, C.ochre, 1.8), text(242, 144, 'θ', C.ochre), text(244, 116, 'ρ', C.blue, 'end')]
        : [
            line(...z, z[0], O[1], C.gold, 1.4, '3 3'),
            line(...z, O[0], z[1], C.gold, 1.4, '3 3'),
            text(z[0], O[1] + 16, 'a', C.gold, 'middle'),
            text(O[0] + 6, z[1] - 6, stop ? 'b' : 'bi', C.gold),
          ],
    ];
  }, // biome-ignore format: a list
  caption: '三种写法说的是同一个点，挑哪种取决于要做乘法还是加法',
  cells: (stop) => [
    ['形式', FORMS[stop]!.form, 11.5],
    ['擅长', FORMS[stop]!.good, 12],
  ],
  note: (stop) =>
    [
      '加减照着合并，实归实，虚归虚。除法要去掉分母里的 i，上下同乘共轭：$\\frac1{1+i}=\\frac{1-i}2$。',
      '在第几象限，一眼看得出。$(m-1)+(m+2)i$ 对应的点在第二象限，就写 m − 1 &lt; 0、m + 2 > 0。',
      '乘起来，长度相乘、角相加，所以高次方最省事：$1+i=\\sqrt2(\\cos45°+i\\sin45°)$，八次方是 $16\\cos360°=16$。<b>前面的 ρ 不能是负的，中间一定是加号</b>，否则还不是三角式。',
    ][stop]!,
});

const x9cadd = stepper({
  lab: '运算',
  vals: [0, 1],
  fmt: oneOf('加法', '减法'),
  fig: (minus) => {
    const O: Point = [110, 128];
    const at = (a: number, b: number): Point => [O[0] + 50 * a, O[1] - 50 * b];
    const [z1, z2, result] = [at(1.6, 0.5), at(0.9, 1.3), minus ? at(0.7, -0.8) : at(2.5, 1.8)];
    return [
      crossAxes(...O, [30, 300], [32, 174]),
      minus
        ? [path([z2, z1], C.red, 1.8, '4 3'), path([result, z1], C.ochre, 1.4, '4 3')]
        : [path([z1, result], C.ochre, 1.4, '4 3'), path([z2, result], C.blue, 1.4, '4 3')],
      arrow(...O, ...z1, C.blue),
      arrow(...O, ...z2, C.ochre),
      arrow(...O, ...result, C.red, 2.4),
      text(z1[0] + 7, z1[1] + 8, 'z₁', C.blue),
      text(z2[0] - 6, z2[1] - 4, 'z₂', C.ochre, 'end'),
      text(result[0] + 8, result[1] + 4, minus ? 'z₁−z₂' : 'z₁+z₂', C.red),
    ];
  }, // biome-ignore format: a list
  caption: '加法是平行四边形，减法是另一条对角线 —— 实部虚部分别加减的结果',
  cells: (minus) => [
    ['几何', minus ? '另一条对角线' : '平行四边形对角线', 12],
    ['代数', minus ? '实虚分别相减' : '实虚分别相加', 12],
  ],
  note: (minus) =>
    minus
      ? '虚线从 z₂ 走到 z₁，把它平移到原点，就是 z₁ − z₂。<b>箭头指向被减的那个</b>。它的长度 $|z_1-z_2|$ 是两点的距离，轨迹题多半从这里看。'
      : '(1.6 + 0.5i) + (0.9 + 1.3i) = 2.5 + 1.8i。z₂ 接在 z₁ 后面走，或者反过来，到的是同一点。三角形两边之和大于第三边，所以 $|z_1+z_2|\\le|z_1|+|z_2|$。',
});

export const complexNumbers = { x9num, x9cp, x9c3, x9cadd };
