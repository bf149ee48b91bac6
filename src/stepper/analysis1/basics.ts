import { board } from '../kit/board';
import type { Colour } from '../kit/colours';
import { no, stepper, yes } from '../kit/model';
import { equals } from '../kit/num';
import { paper, sketch } from '../kit/paper';
import { range } from '../kit/plot';
import { cauchy, inf } from './sequences';

/** |a + b| against |a| + |b| for a = 3. */
const straight = (b: number) => Math.abs(3 + b);
const detour = (b: number) => 3 + Math.abs(b);

const tri = stepper('b', range(-5, 5), {
  i0: 7,
  size: [340, 206],
  fig: (b) => {
    const g = paper([-6, 8], [-3, 2.4], {
      axes: 'x',
      ticksX: range(-3, 4).map((v) => 2 * v),
      title: '先走 a 再走 b：直达 vs 绕路',
    });
    const leg = (from: number, to: number, y: number, colour: Colour, name: string) =>
      g.line([from, y], [to, y], colour, { width: 5, name, toward: 90, dash: colour === 'ink' });
    leg(3, 3 + b, 1.8, 'red', `b = ${b}`);
    leg(0, 3, 0.8, 'blue', 'a = 3');
    leg(0, 3 + b, -1.9, 'green', `|a + b| = ${straight(b)}`);
    leg(0, detour(b), -2.9, 'ink', `|a| + |b| = ${detour(b)}`);
  },
  cells: (b) => [
    ['|a+b|', straight(b)],
    ['|a|+|b|', detour(b)],
    (b < 0 ? no : yes)('多走的路', detour(b) - straight(b), 17),
  ],
  note: (b) => {
    if (!b)
      return 'b 是 0，第二段没有走。$\\big||a|-|b|\\big|\\leqslant|a+b|\\leqslant|a|+|b|$ 的两个不等号都取等。';
    return b > 0
      ? 'a 与 b 同号：两段路方向一致，直达就等于绕路，右边那半 $|a+b|=|a|+|b|$ 取等。'
      : `a 与 b 反号：走完两段路最后却回到了更靠中间的位置，净位移只剩 ${straight(b)}。差出来的 ${detour(b) - straight(b)} 就是多走的路 —— 左边那半 $\\big||a|-|b|\\big|\\leqslant|a+b|$ 管的就是它。`;
  },
});

/** (a + b)/2 as a radius, √(ab) as a half chord, for a = 2. */
const amgm = stepper('b', [0.5, 1, 1.5, 2, 3, 4, 6], {
  i0: 3,
  fmt: (b) => b.toFixed(1),
  size: [340, 200],
  fig: (b) => {
    const radius = (2 + b) / 2;
    const top = [2, Math.sqrt(2 * b)] as const;
    const g = sketch([0, 8], [-0.6, 4], {
      title: '以 a + b 为直径作半圆',
      legend: { blue: `半径 ${equals(radius, 2)}`, red: `垂线 ${equals(top[1], 3)}` },
    });
    g.line([-0.3, 0], [2.3 + b, 0], 'guide', { width: 1.2 });
    g.trace((t) => [radius + radius * Math.cos(t), radius * Math.sin(t)], [0, Math.PI], 'guide');
    g.line([2, 0], top, 'red');
    g.line([radius, 0], top, 'blue', { dash: true });
    g.dot(top, 'red');
    g.dot([radius, 0], 'blue');
    g.along([0, 0], [2, 0], 'a = 2', -90);
    g.along([2, 0], [2 + b, 0], `b = ${b}`, b < 1 ? -45 : -90);
  },
  cells: (b) => {
    const gap = (2 + b) / 2 - Math.sqrt(2 * b);
    return [
      ['算术 (a+b)/2', ((2 + b) / 2).toFixed(3)],
      ['几何 √(ab)', Math.sqrt(2 * b).toFixed(3)],
      (gap > 1e-9 ? no : yes)('差（≥0）', gap.toFixed(3), 17),
    ];
  },
  ask: '红线是直角边，蓝线是斜边。往右拖，看两条线怎样靠拢。',
  note: (b) => {
    if (b === 2) return 'a = b 时垂线正好顶到半径：等号只在两数相等时成立。';
    const [radius, height] = [((2 + b) / 2).toFixed(3), Math.sqrt(2 * b).toFixed(3)];
    return `半径 ${radius} 永远压在垂线 ${height} 之上：几何平均不会超过算术平均。红线是直角边，蓝线是斜边。b 从 2 往一边走，a 与 b 差得越大，这段落差越大。`;
  },
});

/** ε and N for 1/n. */
const seq = stepper('ε', [0.5, 0.2, 0.1, 0.05, 0.01, 0.001], {
  i0: 2,
  fig: (eps) => {
    const from = -Math.log10(eps);
    const g = paper([0, 3.4], [0, 1.05], {
      ticksX: range(0, 3).map((power) => [power, String(10 ** power)]),
      title: 'aₙ = 1/n，n 越过 N 后全部落进 ε 带',
      foot: 'n：1 → 1000，每格乘 10',
    });
    g.rect([from, 0], [3.4, 1.05], 'blue', 0.1);
    g.rect([0, 0], [3.4, eps], 'gold', 0.25);
    g.level(eps, 'gold', { name: `ε = ${eps}` });
    g.curve((power) => 10 ** -power, 'blue');
    g.upright(from, 'blueInk');
    g.name([from, 0.85], `N = ${Math.ceil(1 / eps)}`, 0, 'blue', 4);
    g.dot([from, eps], 'blueInk');
  },
  cells: (eps) => {
    const n = Math.ceil(1 / eps);
    return [
      ['ε', eps],
      ['n 要大于', n],
      [`第 ${n} 项的值`, (1 / n).toFixed(3), 15],
    ];
  },
  note: 'ε 越小，需要看到的项数越多：N 是被 ε 推大的。',
});

/** How far x² strays from 1 when x strays from 1 by less than δ. */
const stray = (delta: number) => 2 * delta + delta ** 2;

/** ε and δ for x² at 1, with ε = 0.1. */
const cont = stepper('δ', [0.2, 0.1, 0.05, 0.04, 0.02], {
  i0: 2,
  fig: (delta) => {
    const g = paper([0.5, 1.5], [0.25, 2.3], {
      ticksX: [0.5, 1, 1.5],
      title: 'y = x² 在 x₀ = 1：δ 带里的曲线要整段留在 ε 带内',
    });
    g.rect([1 - delta, 0.25], [1 + delta, 2.3], 'blue', 0.15);
    g.rect([0.5, 0.9], [1.5, 1.1], 'green', 0.15);
    g.level(1.1, 'red', { width: 1 });
    g.level(0.9, 'red', { width: 1 });
    g.name([0.5, 1.1], '1 + 0.1', 45, 'red', 3);
    g.name([0.5, 0.9], '1 − 0.1', -45, 'red', 3);
    g.curve((t) => t * t, 'blue');
    g.name([1 - delta, 2.1], '1 − δ', 180, 'blue', 4);
    g.name([1 + delta, 2.1], '1 + δ', 0, 'blue', 4);
    g.dot([1, 1], 'blueInk');
    if (stray(delta) > 0.1) {
      g.dot([1 + delta, (1 + delta) ** 2], 'red');
      g.name([1 + delta, (1 + delta) ** 2 + 0.55], '超了', 0, 'red', 4);
    }
  },
  cells: (delta) => [
    ['δ', delta],
    ['最大偏差 2δ+δ²', stray(delta).toFixed(4)],
    stray(delta) < 0.1 ? yes('够不够 ε=0.1', '够') : no('够不够 ε=0.1', '不够'),
  ],
  note: (delta) =>
    stray(delta) < 0.1
      ? '这个 δ 能保证所有 |x−1|&lt;δ 的 x 都满足 |x²−1|&lt;0.1。'
      : 'δ 还不够小：最大偏差仍超过 ε，要再往小算。',
});

/** The degree of a3·x³ − x + 5 as a3 goes to 0. */
const poly = stepper('a₃', [2, 1, 0.5, 0], {
  fig: (a3) => {
    const top = a3 ? 0 : 2;
    const g = board(4, 3, {
      title: 'f(x) = a₃x³ + a₂x² + a₁x + a₀',
      foot: ['缺项不是"没有"，是那一档系数为 0；', '次数只看最高的非零项。'],
    });
    for (const k of range(0, 3)) g.tile([k, 0], `a${'₃₂₁₀'[k]}`, 'ink', { bare: true });
    g.row(1, [a3, 0, -1, 5], (column) => (column === top ? 'blue' : undefined));
    g.tile([1.5, 2], `最高非零档：a${top ? '₁' : '₃'}　→　deg f = ${3 - top}`, 'blue', { w: 4, bare: true });
  },
  cells: (a3) => [
    ['a₃ 系数', a3],
    ['次数 deg f', a3 ? 3 : 1],
    ['最高次项', a3 ? `${a3}x³` : '−x', 15],
  ],
  note: (a3) =>
    a3
      ? `首项系数 a₃ = ${a3} 不为零，次数就是 3 —— 次数由“最高非零项”决定，不由写了几项决定。`
      : 'a₃ 一归零，x³ 那一项就不算数了，剩下 −x + 5 是一次多项式。所以说“三次多项式”时，必须交代首项系数不为零。',
});

export const basics = { tri, amgm, seq, inf, cauchy, cont, poly };
