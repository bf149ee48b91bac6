import { C } from '../kit/colours';
import { stepper, yes } from '../kit/model';
import { equals, midpointSum } from '../kit/num';
import { paper } from '../kit/paper';
import { curve, range, type Scale } from '../kit/plot';

/** The lectures and cards on Fourier series and the Fourier transform. */

const { PI, abs, cos, log2, sin } = Math;
const sum = (n: number, term: Scale) => range(1, n).reduce((total, k) => total + term(k), 0);
const largest = (f: Scale, a: number, b: number, n: number) =>
  Math.max(...curve(f, a, b, n).map(([, v]) => abs(v)));

const ort16 = stepper('m', [2, 3, 4, 5, 6, 8], {
  i0: 1,
  fig: (m) => {
    const g = paper([0, PI], [-1.1, 1.1], {
      title: `蓝 sin x，浅蓝 sin(${m}x)，绿 乘积`,
      foot: `区间 0 … π　频率 m = ${m}`,
      ticksX: [[PI, 'π']],
      ticksY: [-1, 1],
    });
    const product = (x: number) => sin(x) * sin(m * x);
    g.under(product, [0, PI], 'green');
    g.curve(sin, 'blue', { width: 1.6 });
    g.curve((x) => sin(m * x), 'hidden', { width: 2.4, dash: true });
    g.curve(product, 'green', { width: 2.4 });
  },
  cells: (m) => {
    const v = midpointSum((x) => sin(x) * sin(m * x), 0, PI, 400);
    return [['m', m], ['乘积的积分', abs(v) < 0.0005 ? '0.0000' : v.toFixed(4)], yes('结论', '正交')];
  },
  caption: '只画了 0 到 π；左边从 −π 到 0，乘积的样子和它对称',
  ask: '换几个 $m$，看绿线的样子，也看第二格。',
  note: '绿线在零轴上下鼓包，上鼓的面积和下鼓的面积正好一样大，加起来是 0。因这份两两正交，Fourier 系数才能一个一个单独求出来，截断也才是最佳平方逼近。',
});

/** The square wave, −1 left of 0 and +1 right of it, from its first m odd harmonics. */
const square = (m: number) => (x: number) => (4 / PI) * sum(m, (j) => sin((2 * j - 1) * x) / (2 * j - 1));
/** Its slope is sin 2mx / sin x but for a factor, so it climbs until sin 2mx is first back at 0. */
const peak = (m: number) => square(m)(PI / (2 * m));

const gb = stepper('m', [1, 2, 3, 5, 9, 17], {
  i0: 3,
  fig: (m) => {
    const p = peak(m);
    const g = paper([-PI, PI], [-1.4, 1.4], {
      title: `灰 = 方波　蓝 = 前 ${m} 个奇次谐波`,
      foot: `x：−π → π　项数 m = ${m}`,
      ticksX: [[-PI, '−π'], [PI, 'π']], // biome-ignore format: one line
    });
    g.path([[-PI, -1], [0, -1], [0, 1], [PI, 1]], 'guide', { width: 1.6 }); // biome-ignore format: one line
    g.curve(square(m), 'blue');
    g.line([0, p], [PI, p], 'red', { width: 1, dash: true, name: `过冲峰 ${p.toFixed(3)}`, toward: 90 });
    g.line([-PI, -p], [0, -p], 'red', { width: 1, dash: true });
  },
  cells: (m) => [
    ['项数', m],
    ['过冲峰', peak(m).toFixed(3)],
    ['超出多少', `${((peak(m) - 1) * 100).toFixed(1)}%`],
  ],
  ask: '方波只有奇次的系数，$b_n=\\frac4{n\\pi}$。盯住红虚线，再往右拖。',
  note:
    '方波只有奇次的系数，$b_n=\\frac4{n\\pi}$。跳跃两旁，部分和总要冲过头：项数越多，冲过的部分越靠近 <b>17.9%</b>，约是整个跳跃（高 2）的 8.9%。它不消失，只是越挤越靠近跳跃处，这叫 Gibbs 现象。' +
    '可是随便盯住一个点 $x$，那座峰迟早从它旁边挪走，所以在连续点，级数照样收敛到 $f(x)$；在跳跃处，收敛到左右极限的平均，这里是 0。「收敛」不等于「没有过冲」。',
});

/** The first n terms of the series of f(x) = x. */
const ramp = (n: number) => (x: number) => sum(n, (k) => (2 * (-1) ** (k + 1) * sin(k * x)) / k);

const fc = stepper('n', [1, 2, 3, 5, 8, 12], {
  i0: 2,
  fig: (n) => {
    const g = paper([-PI, PI], [-3.8, 3.8], {
      title: `灰 = f(x) = x　蓝 = 前 ${n} 项`,
      foot: `bₙ = 2(−1)^{n+1}/n　n = ${n} 时 |bₙ| ${equals(2 / n, 3)}`,
      ticksX: [[-PI, '−π'], [PI, 'π']], // biome-ignore format: one line
    });
    g.straight(1, 0, 'guide');
    g.curve(ramp(n), 'blue');
  },
  cells: (n) => [
    ['项数', n],
    ['最大偏差', largest((x) => ramp(n)(x) - x, -PI, PI, 400).toFixed(3)],
    ['第 n 项系数', (2 / n).toFixed(3)],
  ],
  ask: '往右拖，项越加越多。看中间，也看 $\\pm\\pi$ 那两头。第三格写的是系数的绝对值，正负号一项一换。',
  note:
    '第三格是 $|b_n|$。$b_n=\\frac{2(-1)^{n+1}}n$ 不是凑出来的，是<b>投影</b>：$f$ 乘 $\\sin nx$，积一个周期，除以 $\\pi$，这一项的坐标就掉出来了。$1$、$\\cos nx$、$\\sin nx$ 两两正交（不同的两个相乘，积一个周期得 0），所以每一项能<b>单独</b>求，添新的一项，旧的不用改。' +
    '中间越贴越紧，最大偏差却不动：在 $x=\\pm\\pi$，每个部分和都是 0。用的还是这几项，系数换成别的数，平方误差的积分只会更大。',
});

const integrated = (n: number) => sum(n, (j) => 4 / ((2 * j - 1) ** 2 * PI));
const differentiated = (n: number) => (4 * n) / PI;

const fi = stepper('N', [1, 2, 3, 4, 5, 6, 8], {
  i0: 3,
  fig: (n) => {
    const g = paper([0, 8.4], [0, 10.5], {
      foot: '横轴：项数 N = 1 → 8　方波 bₙ = 4/(nπ)',
      ticksX: range(1, 8),
      names: ['N', ''],
    });
    const sums = (f: Scale) => range(1, 8).map((k) => [k, f(k)] as const);
    g.path(sums(integrated), 'blue');
    g.path(sums(differentiated), 'red');
    g.name([6, integrated(6)], '积分后 Σ bₙ/n → π/2（收敛）', 90, 'blue');
    g.name([5, differentiated(5)], '求导后 Σ n·bₙ 一路直上', 135, 'red');
    g.dot([n, integrated(n)], 'blue');
    g.dot([n, differentiated(n)], 'red');
  },
  cells: (n) => [
    ['积分后系数和', integrated(n).toFixed(4)],
    ['求导后系数和', differentiated(n).toFixed(4)],
    ['判定', '一个收敛／一个发散', 13, C.gold],
  ],
  ask: '（方波只有奇次项。）逐项积分，系数除以 $n$；逐项求导，系数乘 $n$。往右拖，比一比两格。',
  note:
    '（方波只有奇次项。）逐项积分，系数除以 $n$：$\\frac4{n\\pi}$ 变成 $\\frac4{n^2\\pi}$。逐项求导，系数乘 $n$。前一种加起来停在 $\\frac\\pi2$。后一种每一项都是 $\\frac4\\pi$，一项不少地加上去，没有头。' +
    '所以“先积后导”总要留神：<b>求导会把系数衰减吃掉一层</b>，多求几次就吃光了。方波的毛病出在跳跃处：那里根本没有导数。',
});

/** The energy of the square wave's n-th harmonic, and of its first N odd ones. */
const energy: Scale = (n) => 16 / (n * PI) ** 2;
const collected = (n: number) => sum(n, (j) => energy(2 * j - 1));

const pv = stepper('N', [1, 3, 5, 9, 15, 31], {
  i0: 2,
  fig: (n) => {
    const last = n > 16 ? 61 : 31;
    const g = paper([0, last + 2], [0, 2.3], {
      title: '方波：每一根柱子是一个奇次谐波的能量 bₙ²',
      foot: `横轴：谐波序号 n（1 到 ${last} 的奇数）`,
      ticksX: [1, last],
      names: ['n', ''],
    });
    g.level(2, 'ochre', { name: '总能量 2', toward: 90 });
    for (const k of range(1, n).map((j) => 2 * j - 1)) {
      g.rect([k - 0.8, 0], [k + 0.8, energy(k)], 'blue', 0.6);
      g.line([k, collected((k + 1) / 2)], [k + 2, collected((k + 1) / 2)], 'blue');
    }
  },
  cells: (n) => [
    ['已收集能量', collected(n).toFixed(4)],
    ['还差', (2 - collected(n)).toFixed(4)],
    ['占比', `${(50 * collected(n)).toFixed(1)}%`],
  ],
  ask: '台阶是前几根柱子的总和。往右拖，看它离金线还差多少。',
  note:
    '台阶是前几根柱子的总和。它<b>单调靠近</b>金线，从不越过：“不超”，是 Bessel 不等式；加完全部“刚好相等”，是 Parseval 等式 $\\frac{a_0^2}2+\\sum\\limits_{n=1}^\\infty(a_n^2+b_n^2)=\\frac1\\pi\\int_{-\\pi}^\\pi f^2(x)\\,dx$。' +
    '系数像 $\\frac1n$ 那样变小，加起来没有头；平方以后像 $\\frac1{n^2}$，才加得完。',
});

const spectrum: Scale = (w) => 2 / (1 + w * w);

const tfo16 = stepper('ω', range(-3, 3), {
  i0: 3,
  fig: (w) => {
    const g = paper([-4, 4], [0, 2.2], {
      title: '蓝曲线 = 连续谱　灰钉 = 级数的离散频率',
      ticksX: [-4, -2, 0, 2, 4],
      names: ['ω', ''],
      foot: `f(t) = e^{−|t|}　ω ：-4 → 4　当前 ω = ${w}`,
    });
    for (const k of range(-8, 8)) g.line([k / 2, 0], [k / 2, spectrum(k / 2)], 'guide', { width: 1.4 });
    g.curve(spectrum, 'blue');
    g.drop([w, spectrum(w)], 'x', 'red');
    g.dot([w, spectrum(w)], 'red');
  },
  cells: (w) => [
    ['ω', w],
    ['$|\\hat f(\\omega)|$', spectrum(w).toFixed(4)],
    ['周期 → 连续', '钉子 → 曲线', 13, C.blueInk],
  ],
  note:
    '周期函数的谱是<b>一串离散钉子</b>，钉在 $n\\omega_0$ 上，间隔 $\\omega_0=\\frac\\pi T$，周期是 $2T$。周期拉得越长，钉子越密；$T\\to+\\infty$，间隔趋于 0，求和变成积分，级数就变成 Fourier 变换 $\\hat f(\\omega)=\\int_{-\\infty}^{+\\infty}f(t)e^{-i\\omega t}\\,dt$。' +
    '$\\int_{-\\infty}^{+\\infty}|f(t)|\\,dt$ 收敛时，这个积分对每个 $\\omega$ 都有意义。所以周期的谱是离散的，非周期的谱是连续的。',
});

const fft16 = stepper('N', [8, 16, 32, 64, 128, 256], {
  i0: 3,
  fig: (n) => {
    const now = log2(n);
    const g = paper([0, 8.6], [0, n * n], {
      title: '横轴 log N　红 N²，蓝 N·log N',
      foot: `当前 N = ${n}　蓝 ${n * now} 步 / 红 ${n * n} 步`,
      ticksX: range(3, 8).map((k) => [k, String(2 ** k)] as const),
      names: ['N', ''],
    });
    g.curve((t) => 4 ** t, 'red', { x: [0, now] });
    g.curve((t) => 2 ** t * t, 'blue', { x: [0, now] });
    g.drop([now, n * n], 'x');
    g.dot([now, n * n], 'red');
    g.dot([now, n * now], 'blue');
  },
  cells: (n) => [
    ['N', n],
    ['直接 DFT：N²', n * n],
    ['FFT：N log₂N', n * log2(n)],
  ],
  ask: '纵轴每一档都按红点重新缩放，步数要看数字。往右拖，比一比后两格。',
  note: (n) =>
    `N 翻一倍，红线翻四倍，蓝线只翻两倍多。N = ${n} 时已经差 ${(n / log2(n)).toFixed(1)} 倍；` +
    '到 1024 就是上百倍 —— 分而治之的便宜全在这里。（纵轴每一档都按红点重新缩放。）',
});

/** The first N terms of the cosine series of |x|, after its mean π/2. */
const roof = (n: number) => (x: number) =>
  PI / 2 - (4 / PI) * sum(n, (j) => cos((2 * j - 1) * x) / (2 * j - 1) ** 2);

const w216 = stepper('N', [1, 2, 3, 5, 9], {
  fig: (n) => {
    const g = paper([-PI, PI], [0, 3.5], {
      title: `灰粗 = |x|　蓝 = 前 ${n} 项余弦部分和`,
      foot: `x：−π → π　项数 N = ${n}`,
      ticksX: [[-PI, '−π'], 0, [PI, 'π']], // biome-ignore format: one line
    });
    g.curve(abs, 'guide', { width: 4 });
    g.curve(roof(n), 'blue');
  },
  cells: (n) => [
    ['项数 N', n],
    ['最大误差', largest((x) => abs(x) - roof(n)(x), -PI, PI, 400).toFixed(4)],
    ['一致收敛', '是', 13, C.blueInk],
  ],
  ask: '灰线是 $|x|$，蓝线是前几项的和。往右拖，看蓝线在哪儿贴得最慢。',
  note:
    '$|x|$ 连续，绕一个周期两头也接得上，系数像 $\\frac1{n^2}$ 那样变小，余弦部分和就<b>一致</b>地贴上去：最大误差一路降到 0，没有 Gibbs 过冲；方波有跳跃，就做不到。' +
    'Weierstrass 第二定理说：每个周期为 $2\\pi$ 的连续函数，都有三角多项式一致地逼近它。这和第 10 章的 Bernstein 多项式是同一个结论，只是用另一组基。一般的连续函数，Fourier 部分和自己未必行，要先把部分和取平均。',
});

export const fourierSeries = { ort16, gb, fc, fi, pv, tfo16, fft16, w216 };
