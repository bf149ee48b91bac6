import { namesOf, stepper } from '../kit/model';
import { paper } from '../kit/paper';
import { range, type Scale } from '../kit/plot';

/** The technique cards on Fourier series and transforms: one worked example each. */

const { PI, abs, exp, sin } = Math;

const extensions = [
  {
    name: '奇延拓',
    f: (x: number) => x,
    left: '奇延拓：aₙ = 0，只剩正弦项',
    shape: '奇：绕原点转过去',
    cells: ['奇延拓', 'aₙ = 0（全零）', '正弦级数<br>$\\sum b_n\\sin nx$'],
    note:
      '$[0,\\ \\pi]$ 上的 $f$ 只有半个周期，另一半由你补。补成奇的，$b_n=\\frac2\\pi\\int_0^\\pi f(x)\\sin nx\\,dx$：积半个周期，前面就是 $\\frac2\\pi$，不是 $\\frac1\\pi$。' +
      '题目要余弦级数，却补成了奇的，算出来的 $a_n$ 全是 0。',
  },
  {
    name: '偶延拓',
    f: abs,
    left: '偶延拓：bₙ = 0，只剩余弦项',
    shape: '偶：翻上去成 V 形',
    cells: ['偶延拓（~|x|）', 'bₙ = 0（全零）', '余弦级数<br>$\\frac{a_0}2+\\sum a_n\\cos nx$'],
    note:
      '补成偶的，$a_n=\\frac2\\pi\\int_0^\\pi x\\cos nx\\,dx$，$b_n$ 全是 0。要正弦就奇延拓，要余弦就偶延拓。' +
      '两种级数在 $(0,\\ \\pi)$ 上都收敛到同一个 $x$，差别在外面：偶延拓两头接得上，系数变小得也快。',
  },
] as const;

const ex16a = stepper('延拓', namesOf(extensions), {
  fig: (stop) => {
    const { f, left, shape } = extensions[stop]!;
    const g = paper([-PI, PI], [-3.5, 3.5], {
      names: ['x', 'f 的延拓'],
      title: 'f(x) = x 在 [0, π] 上，向左延拓到 [−π, 0]',
      foot: [left, 'blue'],
      ticksX: [[-PI, '−π'], [PI, 'π']], // biome-ignore format: one line
    });
    g.curve(f, 'orange', { x: [-PI, 0], dash: true, name: shape });
    g.curve(f, 'blue', { x: [0, PI], width: 2.6 });
  },
  cells: (stop) => {
    const [way, zero, series] = extensions[stop]!.cells;
    return [
      ['延拓方式', way, 13],
      ['系数', zero, 13],
      ['级数', series, 12],
    ];
  },
  note: (stop) => extensions[stop]!.note,
});

/** The spectrum of the bell e^(−t²/2) ÷ √(2π): smooth enough for all three rules. */
const bell: Scale = (w) => exp(-(w ** 2) / 2);

const properties = [
  {
    name: '求导',
    rule: '求导 ⇔ 乘 iω',
    f: (w: number) => w * bell(w),
    cells: [
      ['性质', 'F[f′] = iω F[f]'],
      ['效果', '高频被抬高（细节更强）'],
      ['逆用', '积分 ⇔ 除以 iω'],
    ],
    note:
      "解 $u'-au=f$（$a\\ne0$）：两边做变换，求导变成乘 $i\\omega$，得 $(i\\omega-a)\\hat u=\\hat f$。微分方程成了代数方程，除过去，再变回来，得到在两头都趋于 0 的那个解。" +
      '频率越高，抬得越多；$|\\omega|<1$ 的那一小段反而压低了。倒过来除以 $i\\omega$，先查 $f$ 的总面积是不是 0。',
  },
  {
    name: '平移',
    rule: '平移 ⇔ 乘相位因子',
    f: bell,
    cells: [
      ['性质', 'F[f(x−a)] = e^(−iωa) F[f]'],
      ['效果', '幅度不变，只有相位变'],
      ['用途', '时移不影响频谱形状'],
    ],
    note:
      '$e^{-i\\omega a}$ 的模是 1，乘上去，$|\\hat f|$ 一点不变，两条线就重合了。变的是相位。' +
      '公式前面的 $\\frac1{2\\pi}$，有的书放在变换里，有的放在反变换里；一道题从头到尾只用一种。',
  },
  {
    name: '卷积',
    rule: '卷积 ⇔ 相乘',
    f: (w: number) => bell(w) ** 2,
    cells: [
      ['性质', 'F[f∗g] = F[f]·F[g]'],
      ['效果', '谱相乘：越乘越窄'],
      ['用途', '把卷积方程变成点乘'],
    ],
    note:
      '钟形曲线和自己卷积，谱就是原来的平方：小的更小，能量收拢到低频。滤波器就这样设计：想留哪段频率，就乘一个在那里是 1、别处近 0 的谱。' +
      '反过来也能算积分：两个 $\\frac2{1+\\omega^2}$ 相乘，对应的就是两个 $e^{-|t|}$ 的卷积。',
  },
] as const;

const ex16b = stepper('性质', namesOf(properties), {
  fig: (stop) => {
    const { f, rule } = properties[stop]!;
    const g = paper([0, 4], [0, 1.1], {
      title: '钟形曲线的谱 e^(−ω²/2)，灰线是原来的谱',
      foot: [rule, stop === 1 ? 'gold' : 'blue'],
      ticksX: [0, 1, 2, 3],
      names: ['ω', '|F|'],
    });
    g.curve(bell, 'guide', { width: 4 });
    g.curve(f, 'orange', { dash: stop === 1 });
  },
  cells: (stop) => properties[stop]!.cells.map(([label, value]) => [label, value, 12]),
  note: (stop) => properties[stop]!.note,
});

/** The square wave, +1 and then −1, from its odd harmonics up to the order K. */
const rebuilt = (highest: number) => (x: number) =>
  (4 / PI) *
  range(1, highest)
    .filter((k) => k % 2)
    .reduce((total, k) => total + sin(k * x) / k, 0);
const orders = [1, 3, 5, 9, 13, 19, 29];
/** The even orders are 0. */
const kept = (stop: number) => (orders[stop]! + 1) / 2;

const ex16c = stepper('保留', range(0, 6), {
  i0: 3,
  fmt: (stop) => `${kept(stop)} 个`,
  fig: (stop) => {
    const g = paper([0, 2 * PI], [-1.4, 1.4], {
      names: ['x', ''],
      title: `保留前 ${kept(stop)} 个奇次谐波，重构方波`,
      foot: ['跳变处永远冒一点（Gibbs，趋于约 9%）', 'red'],
      ticksX: [[PI, 'π'], [2 * PI, '2π']], // biome-ignore format: one line
    });
    for (const v of [1, -1]) g.level(v, 'guide');
    g.curve(rebuilt(orders[stop]!), 'blue');
  },
  cells: (stop) => {
    // The first crest after the jump is the highest.
    const top = rebuilt(orders[stop]!)(PI / (orders[stop]! + 1));
    return [
      ['保留系数', `${kept(stop)} 个`],
      ['峰值（含过冲）', top.toFixed(3)],
      ['过冲（相对跳变 2）', `约 ${(((top - 1) / 2) * 100).toFixed(1)}%`],
    ];
  },
  note: (stop) =>
    `方波的偶次都是 0，不用记，所以前 ${kept(stop)} 个留到第 ${orders[stop]} 次。低频的系数管大样子，高频的管棱角和细节。` +
    '一段信号的系数要是大多接近 0，扔掉它们也看不出来：图片和声音就是这样压缩的。方波的系数越往高频越小，所以按次数留，留下的正好是大的。比两段信号，也比整串系数怎样分布，不单看哪一个。',
});

export const fourierTechniques = { ex16a, ex16b, ex16c };
