import { C } from '../kit/colours';
import { stepper, yes } from '../kit/model';
import { midpointSum } from '../kit/num';
import { axes, curve, foot, range, type Scale, scale } from '../kit/plot';
import { dot, line, path, rect, text } from '../kit/svg';

/** The lectures and cards on Fourier series and the Fourier transform. */

const { PI, abs, cos, log2, sin } = Math;
const sum = (n: number, term: Scale) => range(1, n).reduce((total, k) => total + term(k), 0);
const largest = (f: Scale, a: number, b: number, n: number) =>
  Math.max(...curve(f, a, b, n).map(([, v]) => abs(v)));

const ort16 = stepper({
  lab: 'm',
  vals: [2, 3, 4, 5, 6, 8],
  i0: 1,
  fig: (m) => {
    const x = scale(0, PI, 56, 306);
    const y = scale(0, 1.25, 118, 30);
    return [
      line(50, 118, 314, 118, C.axis, 1.2),
      line(56, 176, 56, 46, C.axis, 1.2),
      path(curve(sin, 0, PI, 120, x, y), C.blue, 1.6),
      path(
        curve((t) => sin(m * t), 0, PI, 120, x, y),
        '#9BC0E6',
        1.6,
        '5 3',
      ),
      path(
        curve((t) => sin(t) * sin(m * t), 0, PI, 240, x, y),
        C.green,
        1.8,
      ),
      text(24, 18, `蓝 sin x，浅蓝 sin(${m}x)，绿 乘积`, C.blueInk),
      text(24, 35, `区间 0 … π　频率 m = ${m}`),
    ];
  },
  cells: (m) => {
    const v = midpointSum((x) => sin(x) * sin(m * x), 0, PI, 400);
    return [['m', m], ['乘积的积分', abs(v) < 0.0005 ? '0.0000' : v.toFixed(4)], yes('结论', '正交')];
  },
  note: '绿线在零轴上下鼓包，上鼓的面积和下鼓的面积正好一样大，加起来是 0。因这份两两正交，Fourier 系数才能一个一个单独求出来，截断也才是最佳平方逼近。',
});

/** The square wave, −1 left of 0 and +1 right of it, from its first m odd harmonics. */
const square = (m: number) => (x: number) => (4 / PI) * sum(m, (j) => sin((2 * j - 1) * x) / (2 * j - 1));
/** Its slope is sin 2mx / sin x but for a factor, so it climbs until sin 2mx is first back at 0. */
const peak = (m: number) => square(m)(PI / (2 * m));

const gb = stepper({
  lab: 'm',
  vals: [1, 2, 3, 5, 9, 17],
  i0: 3,
  fig: (m) => {
    const x = scale(-PI, PI, 60, 306);
    const y = scale(0, 1.45, 104, 42);
    const p = peak(m);
    return [
      line(54, 104, 312, 104, C.axis, 1.2),
      line(x(0), 34, x(0), 168, C.grid),
      path(
        [
          [x(-PI), y(-1)],
          [x(0), y(-1)],
          [x(0), y(1)],
          [x(PI), y(1)],
        ],
        '#7C95AF',
        1.6,
      ),
      path(curve(square(m), 0.03 - PI, PI - 0.03, 240, x, y), C.blue, 1.7),
      line(x(0.06), y(p), 306, y(p), C.red, 1, '4 3'),
      line(54, y(-p), x(-0.06), y(-p), C.red, 1, '4 3'),
      text(196, y(p) - 4, `过冲峰 ${p.toFixed(3)}`, C.red),
      text(24, 20, `灰 = 方波　蓝 = 前 ${m} 个奇次谐波`, C.blueInk),
      foot(`x ：-π → π　项数 m = ${m}`, 170),
    ];
  },
  cells: (m) => [
    ['项数', m],
    ['过冲峰', peak(m).toFixed(3)],
    ['超出多少', `${((peak(m) - 1) * 100).toFixed(1)}%`],
  ],
  note:
    '方波只有奇次的系数，$b_n=\\frac4{n\\pi}$。跳跃两旁，部分和总要冲过头：项数越多，冲过的部分越靠近 <b>17.9%</b>，约是整个跳跃（高 2）的 8.9%。它不消失，只是越挤越靠近跳跃处，这叫 Gibbs 现象。' +
    '可是随便盯住一个点 $x$，那座峰迟早从它旁边挪走，所以在连续点，级数照样收敛到 $f(x)$。「收敛」不等于「没有过冲」。',
});

/** The first n terms of the series of f(x) = x. */
const ramp = (n: number) => (x: number) => sum(n, (k) => (2 * (-1) ** (k + 1) * sin(k * x)) / k);

const fc = stepper({
  lab: 'n',
  vals: [1, 2, 3, 5, 8, 12],
  i0: 2,
  fig: (n) => {
    const x = scale(-PI, PI, 62, 302);
    const y = scale(0, 3.6, 100, 44);
    return [
      line(56, 100, 310, 100, C.axis, 1.2),
      path(
        [
          [x(-PI), y(-PI)],
          [x(PI), y(PI)],
        ],
        '#A9BDD1',
        1.6,
      ),
      path(curve(ramp(n), -PI, PI, 400, x, y), C.blue, 1.7),
      text(24, 24, `灰 = f(x) = x　蓝 = 前 ${n} 项`, C.blueInk),
      text(24, 184, `b_n = 2(-1)^(n+1)/n　n = ${n} 时 |b_n| = ${(2 / n).toFixed(3)}`, C.faint),
    ];
  },
  cells: (n) => [
    ['项数', n],
    ['最大偏差', largest((x) => ramp(n)(x) - x, -PI, PI, 400).toFixed(3)],
    ['第 n 项系数', (2 / n).toFixed(3)],
  ],
  note:
    '$b_n=\\frac{2(-1)^{n+1}}n$ 不是凑出来的，是<b>投影</b>：$f$ 乘 $\\sin nx$，积一个周期，除以 $\\pi$，这一项的坐标就掉出来了。$1$、$\\cos nx$、$\\sin nx$ 两两正交，所以每一项能<b>单独</b>求，添新的一项，旧的不用改。' +
    '中间越贴越紧，最大偏差却不动：在 $x=\\pm\\pi$，每个部分和都是 0。论平方误差的积分，同样多的项里，这样取系数最省。',
});

const integrated = (n: number) => sum(n, (j) => 4 / ((2 * j - 1) ** 2 * PI));
const differentiated = (n: number) => (4 * n) / PI;

const fi = stepper({
  lab: 'N',
  vals: [1, 2, 3, 4, 5, 6, 8],
  i0: 3,
  fig: (n) => {
    const x = scale(1, 8, 66, 296);
    const y = scale(0, 10.5, 150, 50);
    return [
      axes(66, 308, 150, 34),
      path(
        curve((t) => integrated(Math.floor(t)), 1, 8, 48, x, y),
        C.blue,
        2,
      ),
      path(curve(differentiated, 1, 8, 48, x, y), C.red, 1.6),
      dot(x(n), y(integrated(n)), C.blue, 3),
      dot(x(n), y(differentiated(n)), C.red, 3),
      text(300, y(PI / 2) - 6, '积分后 Σ b_n/n → π/2（收敛）', C.blueInk, 'end'),
      text(76, 44, '求导后 Σ n·b_n 一路直上', C.red),
      foot('横轴：项数 N = 1 → 8　方波 b_n = 4/(nπ)', 152),
    ];
  },
  cells: (n) => [
    ['积分后系数和', integrated(n).toFixed(4)],
    ['求导后系数和', differentiated(n).toFixed(4)],
    ['判定', '一个收敛／一个发散', 12.5, C.gold],
  ],
  note:
    '（方波只有奇次项。）逐项积分，系数除以 $n$：$\\frac4{n\\pi}$ 变成 $\\frac4{n^2\\pi}$，加起来停在 $\\frac\\pi2$。逐项求导，系数乘 $n$，每一项都是 $\\frac4\\pi$，一项不少地加上去，没有头。' +
    '<b>求一次导，系数的衰减就被吃掉一层</b>，多求几次就吃光了。方波的毛病出在跳跃处：那里根本没有导数。',
});

/** The energy of the square wave's n-th harmonic, and of its first N odd ones. */
const energy: Scale = (n) => 16 / (n * PI) ** 2;
const collected = (n: number) => sum(n, (j) => energy(2 * j - 1));

const pv = stepper({
  lab: 'N',
  vals: [1, 3, 5, 9, 15, 31],
  i0: 2,
  fig: (n) => {
    const last = n > 16 ? 61 : 31;
    const x = scale(1, last + 1, 66, 296);
    const y = scale(0, 2.3, 150, 46);
    const width = n > 16 ? 3.4 : 6.8;
    return [
      axes(66, 308, 150, 34),
      line(60, y(2), 308, y(2), C.ochre, 1.2, '5 4'),
      text(304, y(2) - 6, '总能量 2', C.ochre, 'end'),
      range(1, n).map((j) => {
        const k = 2 * j - 1;
        return [
          rect(x(k) - width / 2, y(energy(k)), width, 150 - y(energy(k)), C.blue, { opacity: 0.6 }),
          line(x(k), y(collected(j)), x(k + 2), y(collected(j)), C.blue, 1.6),
        ];
      }),
      text(24, 22, '方波：每一根柱子是一个奇次谐波的能量 b_n²', C.blueInk),
      foot(`横轴：谐波序号 n（1 到 ${last} 的奇数）`, 152),
    ];
  },
  cells: (n) => [
    ['已收集能量', collected(n).toFixed(4)],
    ['还差', (2 - collected(n)).toFixed(4)],
    ['占比', `${(50 * collected(n)).toFixed(1)}%`],
  ],
  note:
    '台阶是前几根柱子的总和。它<b>单调靠近</b>金线，从不越过：不越过，是 Bessel 不等式；最后正好补满，是 Parseval 等式 $\\frac{a_0^2}2+\\sum\\limits_{n=1}^\\infty(a_n^2+b_n^2)=\\frac1\\pi\\int_{-\\pi}^\\pi f^2(x)\\,dx$。' +
    '系数像 $\\frac1n$ 那样变小，加起来没有头；平方以后像 $\\frac1{n^2}$，才加得完。',
});

const spectrum: Scale = (w) => 2 / (1 + w * w);

const tfo16 = stepper({
  lab: 'ω',
  vals: range(-3, 3),
  i0: 3,
  fig: (w) => {
    const x = scale(-4, 4, 56, 308);
    const y = scale(0, 2.1, 132, 44);
    return [
      axes(52, 312, 132, 36),
      range(-8, 8).map((k) =>
        line(x(k / 2), 132, x(k / 2), 129 - (18 * spectrum(k / 2)) / 2.1, '#8FA9C4', 1.4),
      ),
      path(curve(spectrum, -4, 4, 120, x, y), C.blue, 1.9),
      line(x(w), 132, x(w), y(spectrum(w)), C.red, 1.2, '3 2'),
      dot(x(w), y(spectrum(w)), C.red),
      text(24, 24, '蓝曲线 = 连续谱 |f^(ω)|　灰钉 = 级数的离散频率', C.blueInk),
      foot(`ω ：-4 → 4　当前 ω = ${w}`, 138),
    ];
  },
  cells: (w) => [
    ['ω', w],
    ['|f^(ω)|', spectrum(w).toFixed(4)],
    ['周期 → 连续', '钉子 → 曲线', 13, C.blueInk],
  ],
  note:
    '周期函数的谱是<b>一串离散钉子</b>，钉在 $n\\omega_0$ 上，间隔 $\\omega_0=\\frac{2\\pi}T$。周期 $T$ 拉得越长，钉子越密；$T\\to+\\infty$，间隔趋于 0，求和变成积分，级数就变成 Fourier 变换 $\\hat f(\\omega)=\\int_{-\\infty}^{+\\infty}f(t)e^{-i\\omega t}\\,dt$。' +
    '周期的谱是离散的，非周期的谱是连续的。要 $\\int_{-\\infty}^{+\\infty}|f(t)|\\,dt$ 收敛，这个积分才保证对每个 $\\omega$ 都有意义。',
});

const fft16 = stepper({
  lab: 'N',
  vals: [8, 16, 32, 64, 128, 256],
  i0: 3,
  fig: (n) => {
    const x = scale(0, 8, 58, 302);
    const y = scale(0, n * n, 160, 40);
    const now = log2(n);
    return [
      axes(58, 308, 160, 28),
      line(x(now), 160, x(now), 34, C.slate, 1, '3 3'),
      path(
        curve((t) => 2 ** t * t, 0, now, 60, x, y),
        C.blueInk,
        2,
      ),
      path(
        curve((t) => 4 ** t, 0, now, 60, x, y),
        C.red,
        2,
      ),
      dot(x(now), y(n * now), C.blueInk),
      dot(x(now), y(n * n), C.red),
      text(180, 20, '横轴 log N　红 N^2，蓝 N·log N', C.slate, 'middle'),
      text(24, 184, `当前 N = ${n}　蓝 ${n * now} 步 / 红 ${n * n} 步`),
    ];
  },
  cells: (n) => [
    ['N', n],
    ['直接 DFT：N^2', n * n],
    ['FFT：N log2 N', n * log2(n)],
  ],
  note: (n) =>
    `N 翻一倍，红点翻四倍，蓝点只翻两倍多一点（纵轴每一档都按红点重新缩放）。N=${n} 时已经差 ${(n / log2(n)).toFixed(1)} 倍；到 1024 就是上百倍 —— 分而治之的便宜全在这里。`,
});

/** The first N terms of the cosine series of |x|, after its mean π/2. */
const roof = (n: number) => (x: number) =>
  PI / 2 - (4 / PI) * sum(n, (j) => cos((2 * j - 1) * x) / (2 * j - 1) ** 2);

const w216 = stepper({
  lab: 'N',
  vals: [1, 2, 3, 5, 9],
  fig: (n) => {
    const x = scale(-PI, PI, 58, 306);
    const y = scale(0, 3.5, 142, 46);
    return [
      line(52, 142, 312, 142, C.axis, 1.2),
      line(x(0), 142, x(0), 40, C.grid),
      path(curve(abs, -PI, PI, 120, x, y), C.axis, 2.4),
      path(curve(roof(n), -PI, PI, 120, x, y), C.blue, 1.7),
      text(24, 24, `灰粗 = |x|　蓝 = 前 ${n} 项余弦部分和`, C.blueInk),
      foot(`x ：-π → π　项数 N = ${n}`, 146),
    ];
  },
  cells: (n) => [
    ['项数 N', n],
    ['最大误差', largest((x) => abs(x) - roof(n)(x), -PI, PI, 400).toFixed(4)],
    ['一致收敛', '是', 13, C.blueInk],
  ],
  note:
    '$|x|$ 连续，绕一个周期两头也接得上，余弦部分和就<b>一致</b>地贴上去：最大误差一路降到 0，没有 Gibbs 过冲；方波有跳跃，就做不到。' +
    'Weierstrass 第二定理说：每个连续的周期函数，都有三角多项式一致地逼近它。第 10 章的 Bernstein 多项式说的是同一件事，只是用另一组基。一般的连续函数，Fourier 部分和自己未必行，要先把部分和取平均。',
});

export const fourierSeries = { ort16, gb, fc, fi, pv, tfo16, fft16, w216 };
