import { C } from '../kit/colours';
import { no, stepper, yes } from '../kit/model';
import { axes, curve, foot, head, level, range, scale, ticksX, upright } from '../kit/plot';
import { beside, dot, line, path, rect, text } from '../kit/svg';
import { cauchy, inf } from './sequences';

/** |a + b| against |a| + |b| for a = 3. */
const straight = (b: number) => Math.abs(3 + b);
const detour = (b: number) => 3 + Math.abs(b);

const tri = stepper({
  lab: 'b',
  vals: range(-5, 5),
  i0: 7,
  size: [340, 206],
  fig: (b) => {
    const x = scale(-6, 8, 58, 304);
    const legs = [
      { from: 3, to: 3 + b, y: 66, colour: C.red, label: `b = ${b}` },
      { from: 0, to: 3, y: 98, colour: C.blue, label: 'a = 3' },
      { from: 0, to: 3 + b, y: 162, colour: C.green, label: `|a+b| = ${straight(b)}` },
      { from: 0, to: detour(b), y: 190, colour: C.slate, label: `|a|+|b| = ${detour(b)}`, dash: '5 4' },
    ];
    return [
      head('先走 a 再走 b：直达 vs 绕路', 181, 26),
      line(50, 120, 312, 120, C.axis, 1.2),
      range(-6, 8).map((v) => line(x(v), 120, x(v), 124, C.tick)),
      [-6, -4, -2, 0, 2, 4, 6, 8].map((v) => text(x(v), 136, v, C.axis, 'middle')),
      legs.map(({ from, to, y, colour, label, dash }) => [
        line(x(from), y, x(to), y, colour, 5, dash),
        text((x(from) + x(to)) / 2, y - 8, label, colour, 'middle'),
      ]),
    ];
  },
  cells: (b) => [
    ['|a+b|', straight(b)],
    ['|a|+|b|', detour(b)],
    (b < 0 ? no : yes)('被抵消掉', detour(b) - straight(b), 17),
  ],
  note: (b) =>
    b < 0
      ? `a 与 b 反号：走完两段路最后却回到了更靠中间的位置，绕了好几公里，净位移只剩 ${straight(b)}。差出来的 ${detour(b) - straight(b)} 就是被抵消的部分 —— 左边那半 ｜|a|−|b|| ≤ |a+b| 管的就是它。`
      : 'a 与 b 同号：两段路方向一致，直达就等于绕路，右边那半 |a+b| = |a|+|b| 取等。',
});

/** (a + b)/2 as a radius, √(ab) as a half chord, for a = 2. */
const amgm = stepper({
  lab: 'b',
  vals: [0.5, 1, 1.5, 2, 3, 4, 6],
  i0: 3,
  fmt: (b) => b.toFixed(1),
  size: [340, 200],
  fig: (b) => {
    const radius = (2 + b) / 2;
    const height = Math.sqrt(2 * b);
    const [left, foot, right, centre] = [64, 64 + 52, 64 + 26 * (2 + b), 64 + 26 * radius];
    const top = 172 - 26 * height;
    const r = (26 * radius).toFixed(1);
    return [
      head('以 a+b 为直径作半圆'),
      line(left - 8, 172, right + 8, 172, C.axis, 1.2),
      `<path d="M${left} 172A${r} ${r} 0 0 1 ${right.toFixed(1)} 172" fill="#F4F9FE" stroke="${C.axis}" stroke-width="1.4"/>`,
      line(foot, 172, foot, top, C.red, 2.4),
      line(centre, 172, foot, top, C.blue, 1.8, '5 4'),
      dot(foot, top, C.red),
      dot(centre, 172, C.blue),
      text(110, 40, `半径 = ${radius.toFixed(2)}`, C.blue),
      text(190, 40, `垂线 = ${height.toFixed(3)}`, C.red),
      text((left + foot) / 2, 187, 'a = 2', C.slate, 'middle'),
      text(Math.max((foot + right) / 2, foot + 24), 187, `b = ${b}`, C.slate, 'middle'),
    ];
  },
  cells: (b) => {
    const gap = (2 + b) / 2 - Math.sqrt(2 * b);
    return [
      ['算术 (a+b)/2', ((2 + b) / 2).toFixed(3)],
      ['几何 √(ab)', Math.sqrt(2 * b).toFixed(3)],
      (gap > 1e-9 ? no : yes)('差（≥0）', gap.toFixed(3), 17),
    ];
  },
  note: (b) =>
    b === 2
      ? 'a = b 时垂线正好顶到半径：等号只在两数相等时成立。'
      : `半径 ${((2 + b) / 2).toFixed(3)} 永远压在垂线 ${Math.sqrt(2 * b).toFixed(3)} 之上：几何平均不会超过算术平均。a 与 b 差得越大，这段落差越大。`,
});

/** ε and N for 1/n. */
const seq = stepper({
  lab: 'ε',
  vals: [0.5, 0.2, 0.1, 0.05, 0.01, 0.001],
  i0: 2,
  fig: (eps) => {
    const n = Math.ceil(1 / eps);
    const xOf = scale(0, 3.15, 58, 304);
    const x = (v: number) => xOf(Math.log10(Math.max(v, 1)));
    const y = (v: number) => scale(0, 1.05, 152, 32)(Math.min(v, 1.05));
    return [
      rect(x(n), 26, 308 - x(n), 130, '#EDF4FC'),
      axes(58, 308, 152, 26),
      ticksX(x, 152, [1, 10, 100, 1000]),
      level(y(eps)),
      text(286, y(eps) - 5, `ε = ${eps}`, C.gold, 'end'),
      path(
        curve((q) => 10 ** -q, 0, 3.15, 60, xOf, y),
        C.blue,
        2,
      ),
      upright(x(n), 26, 152, `N = ${n}`, 38),
      dot(x(n), y(1 / n), C.blueInk),
      head('a(n) = 1/n，n 越过 N 后全部落进 ε 带', 181, 16),
      foot('n ：1 → 1000，每格乘 10', 168),
    ];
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
const cont = stepper({
  lab: 'δ',
  vals: [0.2, 0.1, 0.05, 0.04, 0.02],
  i0: 2,
  fig: (delta) => {
    const x = scale(0.5, 1.5, 58, 304);
    const y = scale(0.4, 2.4, 164, 28);
    const [left, right] = [Math.max(0.5, 1 - delta), Math.min(1.5, 1 + delta)];
    return [
      rect(x(left), 22, x(right) - x(left), 154, C.blueWash, { opacity: 0.7 }),
      rect(58, y(1.1), 246, y(0.9) - y(1.1), '#DDF1E6', { opacity: 0.8 }),
      line(58, y(1.1), 304, y(1.1), C.red, 1, '4 3'),
      line(58, y(0.9), 304, y(0.9), C.red, 1, '4 3'),
      text(62, y(1.1) - 4, '1+0.1', C.red),
      text(62, y(0.9) + 13, '1-0.1', C.red),
      axes(58, 308, 176, 24),
      ticksX(x, 176, [0.5, 1, 1.5]),
      path(
        curve((t) => t * t, 0.5, 1.5, 40, x, y),
        C.blue,
        2,
      ),
      text(x(left) - 4, 34, '1-δ', C.blueInk, 'end'),
      text(x(right) + 4, 34, '1+δ', C.blueInk),
      dot(x(1), y(1), C.blueInk),
      stray(delta) > 0.1 + 1e-12 && [
        dot(x(right), y(right ** 2), C.red),
        beside(x(right), y(right ** 2), '超了', 'above-left', C.red),
      ],
      head('y = x^2 在 x0 = 1：δ 带里的曲线要整段留在 ε 带内', 181, 15),
    ];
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
const poly = stepper({
  lab: 'a₃',
  vals: [2, 1, 0.5, 0],
  fig: (a3) => {
    const top = a3 ? 0 : 2;
    return [
      head('f(x) = a3·x^3 + a2·x^2 + a1·x + a0', 170, 34),
      [a3, 0, -1, 5].map((value, k) => [
        text(87 + 58 * k, 74, `a${3 - k}`, C.slate, 'middle'),
        rect(64 + 58 * k, 82, 46, 42, k === top ? '#EAF2FB' : '#F7FAFD', {
          stroke: k === top ? C.blue : '#C9D6E3',
          width: k === top ? 1.8 : 1,
          round: 8,
        }),
        text(87 + 58 * k, 108, value, k === top ? C.blueInk : C.slate, 'middle', 18),
      ]),
      text(170, 150, `最高非零档：a${3 - top}　→　deg f = ${3 - top}`, C.blueInk, 'middle'),
      text(170, 172, '缺项不是"没有"，是那一档系数为 0；次数只看最高的非零项。', C.faint, 'middle'),
    ];
  },
  cells: (a3) => [
    ['a3 系数', a3],
    ['次数 deg f', a3 ? 3 : 1],
    ['最高次项', a3 ? `${a3}x^3` : '-x', 15],
  ],
  note: (a3) =>
    a3
      ? `首项系数 a3 = ${a3} 不为零，次数就是 3。把 a3 拖到 0，最高那一档整块消失，次数立刻掉到 1 —— 次数由“最高非零项”决定，不由写了几项决定。`
      : 'a3 一归零，x^3 那一项就不算数了，剩下 -x+5 是一次多项式。所以写多项式时必须交代首项系数不为零。',
});

export const basics = { tri, amgm, seq, inf, cauchy, cont, poly };
