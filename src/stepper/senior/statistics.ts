import { board } from '../kit/board';
import { C } from '../kit/colours';
import { no, stepper } from '../kit/model';
import { equals } from '../kit/num';
import { paper } from '../kit/paper';
import { range } from '../kit/plot';
import type { Point } from '../kit/svg';

/** Whether two quantities have to do with each other, and how. */

const sum = (list: readonly number[]) => list.reduce((total, v) => total + v, 0);
const dot2 = (a: readonly number[], b: readonly number[]) => sum(a.map((v, k) => v * b[k]!));
const centred = (list: readonly number[]) => list.map((v) => v - sum(list) / list.length);
const unit = (list: readonly number[]) => list.map((v) => v / Math.sqrt(dot2(list, list)));

const NOISE = [1.2, -0.8, 0.5, -1.1, 0.9, 0.3, -0.6, 1, -0.4, 0.7, -0.9, 0.1];
/** Twelve points whose correlation is exactly r: the noise has lost its own share along x. */
function cloud(r: number): Point[] {
  const xs = centred(range(-5, 6));
  const [along, noise] = [unit(xs), centred(NOISE)];
  const share = dot2(noise, along);
  const across = unit(noise.map((v, k) => v - share * along[k]!));
  return xs.map((x, k) => [x, r * along[k]! + Math.sqrt(1 - r * r) * across[k]!]);
}

const CORRELATIONS = [0, 0.3, 0.6, 0.85, 0.95, -0.8];

/** Neither slider nor caption tells r: pupils guess it before they read it. */
const pcorr = stepper('散点图', CORRELATIONS, {
  i0: 1,
  fmt: (r) => `第 ${CORRELATIONS.indexOf(r) + 1} 幅`,
  fig: (r) => {
    const g = paper([-6, 6], [-0.65, 0.65]);
    g.dots(cloud(r), 'blue', { r: 4.2 });
  },
  caption: '两条轴在两个平均数处相交',
  cells: (r) => [
    ['r', r.toFixed(2)],
    ['方向', r > 0 ? '正相关' : r < 0 ? '负相关' : '不相关', 13],
    ['强度', Math.abs(r) >= 0.8 ? '强' : Math.abs(r) >= 0.5 ? '中等' : '几乎看不出', 13],
  ],
  note:
    '$r=\\dfrac{\\sum(x_i-\\bar x)(y_i-\\bar y)}{\\sqrt{\\sum(x_i-\\bar x)^2\\sum(y_i-\\bar y)^2}}$。右上、左下的点给分子加正数，左上、右下的点加负数：r 为正，x 大 y 多半也大；r 为负，x 大 y 多半就小。' +
    '$|r|\\le1$，点越像排在一条斜线上，越接近 1；散成没有形状的一团，r 就接近 0；直线陡不陡，r 不管。<b>r = 0 只说没有直线关系</b>：点排成一条抛物线，r 也能是 0。r 很大，也不等于一个是另一个的原因。',
});

const SAMPLE: readonly Point[] = [[1, 2.2], [2, 3.1], [3, 3.9], [4, 5.2], [5, 6.1], [6, 7.3]]; // biome-ignore format: a list of points
const [XS, YS] = [SAMPLE.map(([x]) => x), SAMPLE.map(([, y]) => y)];
const CENTRE: Point = [sum(XS) / 6, sum(YS) / 6];
/** The best slope: S_xy / S_xx. */
const BEST = dot2(centred(XS), centred(YS)) / dot2(centred(XS), centred(XS));
const trial = (slope: number) => (x: number) => CENTRE[1] + slope * (x - CENTRE[0]);
const misfit = (slope: number) => sum(SAMPLE.map(([x, y]) => (y - trial(slope)(x)) ** 2));

const preg = stepper('b', [0.6, 0.8, 1, 1.2, 1.4, 1.6], {
  i0: 2,
  fmt: (slope) => slope.toFixed(1),
  fig: (slope) => {
    const g = paper([0, 7], [0, 9.5]);
    const at = trial(slope);
    g.line([0.5, at(0.5)], [6.5, at(6.5)], 'gold', { width: 1.8 });
    for (const [x, y] of SAMPLE) {
      g.line([x, y], [x, at(x)], 'red');
      g.dot([x, y], 'blue', { r: 4 });
    }
  },
  caption: '拖动斜率 b：红线是每一点到直线的竖直残差',
  cells: (slope) => [
    ['当前斜率 b', slope.toFixed(1)],
    ['残差平方和', misfit(slope).toFixed(3)],
    ['最小的残差平方和', `${misfit(BEST).toFixed(3)}（b≈${BEST.toFixed(3)}）`, 12],
  ],
  note: (slope) =>
    `红线先平方再相加，和最小的那条直线就是回归直线。它总过中心 $(\\bar x,\\bar y)\\approx(${CENTRE.map((v) => v.toFixed(2)).join(',')})$，` +
    '斜率是 $\\hat b=\\dfrac{\\sum(x_i-\\bar x)(y_i-\\bar y)}{\\sum(x_i-\\bar x)^2}$。' +
    `现在 b=${slope.toFixed(1)} 的残差平方和是 ${misfit(slope).toFixed(3)}，${
      Math.abs(slope - BEST) < 0.06 ? '和' : '离'
    }最小值 ${misfit(BEST).toFixed(3)} ${Math.abs(slope - BEST) < 0.06 ? '几乎重合' : '还有差距'}。<b>量的是竖直的差</b>，不是点到直线的垂线；用 x 猜 y 时，猜错多少就是这一段。`,
});

/** Four counts of 100 people whose sums stay 50 and 50, 40 and 60. */
const table = (a: number) => ({ a, b: 50 - a, c: 40 - a, d: 10 + a });
const chiSquare = (a: number) => (a - 20) ** 2 / 6;
const THRESHOLD = 3.841;

const pchi = stepper('a', [20, 22, 25, 28, 31, 34, 37, 40], {
  i0: 4,
  fig: (count) => {
    const { a, b, c, d } = table(count);
    const chi = chiSquare(count);
    const g = board(4, 5);
    const rows = [['', '好了', '没好', ''], ['吃了药', a, b, '共 50'], ['没吃药', c, d, '共 50'], ['', '共 40', '共 60', '']]; // biome-ignore format: a table
    for (const [row, words] of rows.entries())
      for (const [column, word] of words.entries())
        if (typeof word === 'number') g.tile([column, row], word, row + column === 2 ? 'blue' : 'ink');
        else if (word) g.center([[column, row]], word, word.startsWith('共') ? 'grey' : 'ink');
    const along = (value: number) => Math.min(value, 30) / 10 - 0.4;
    g.rect([along(0), 3.5], [along(30), 3.8], 'cross');
    g.rect([along(0), 3.5], [along(chi), 3.8], chi > THRESHOLD ? 'red' : 'blue', 1);
    g.line([along(THRESHOLD), 3.4], [along(THRESHOLD), 3.9], 'gold');
    g.name([along(THRESHOLD), 3.9], THRESHOLD, -90, 'gold', 4);
    g.name([along(30), 3.65], `χ² ${equals(chi, 2)}`, 0);
  },
  caption: (count) => {
    const { a, b, c, d } = table(count);
    return `a=${a}　b=${b}　c=${c}　d=${d}　n=100`;
  },
  cells: (a) => [
    ['χ²', chiSquare(a).toFixed(2)],
    ['临界值', String(THRESHOLD)],
    chiSquare(a) > THRESHOLD ? no('判断', '拒绝“无关”') : ['判断', '证据不足', 13, C.blueInk],
  ],
  note: (count) => {
    const { a, b, c, d } = table(count);
    return (
      `$\\chi^2=\\dfrac{n(ad-bc)^2}{(a+b)(c+d)(a+c)(b+d)}=\\dfrac{100(${a}\\times${d}-${b}\\times${c})^2}{50\\times50\\times40\\times60}${count > 20 ? '\\approx' : '='}${chiSquare(count).toFixed(2)}$。` +
      '要是两件事无关，上下两行的比例该一样，a 就该是 20；χ² 量的是离那张表有多远。两件事真的无关时，χ² 超过 3.841 的机会只有约 5%，所以超过了就不信「无关」。<b>没超过，只是证据不够，不等于证明了无关</b>。'
    );
  },
});

export const statistics = { pcorr, preg, pchi };
