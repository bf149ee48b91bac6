import {
  barChart,
  block,
  equals,
  fmt,
  GREY,
  GUIDE,
  INK,
  num,
  ORANGE_TEXT,
  page,
  tx,
  WHITE,
  YELLOW,
} from '../runtime';

const DICE = [1, 2, 3, 4, 5, 6];
const WAYS = [1, 5, 10, 10, 5, 1];
const POWERS = ['⁰', '¹', '²', '³', '⁴', '⁵'];

/** The throws of two dice with a sum. */
const throws = (sum: number) => DICE.filter((first) => DICE.includes(sum - first)).map((i) => [i, sum - i]);

/** m/36 in lowest terms. */
function chance(m: number): string {
  const common = [6, 4, 3, 2, 1].find((by) => m % by === 0 && 36 % by === 0)!;
  return `${m / common}/${36 / common}`;
}

const success = (k: number, p: number) => WAYS[k] * p ** k * (1 - p) ** (5 - k);
/** A probability, and whether it is rounded. */
const about = (value: number) => equals(value, 4).replace('= ', ' ').replace('≈', '约');
/** With as many decimals as keep it from reading 1, as if it were certain. */
const atLeastOne = (p: number) => num(1 - (1 - p) ** 5, p < 0.9 ? 4 : 5);
const distribution = (p: number) => WAYS.map((_, k) => success(k, p));

export default page({
  title: '概率 · 等可能事件与独立试验',
  init: { s: 7, p: 0.5 },
  readings: [
    [
      ['r-s', '点数和 s', ({ s }) => s],
      ['r-m', '有利结果', ({ s }) => throws(s).length],
      ['r-p', '概率', ({ s }) => chance(throws(s).length), 'emphasis'],
    ],
    [
      ['r-p1', 'p', ({ p }) => num(p)],
      ['r-p3', '恰好 3 次', ({ p }) => num(success(3, p), 4), 'emphasis'],
      ['r-pa', '至少 1 次', ({ p }) => atLeastOne(p)],
    ],
  ],
  views: [
    {
      label: '两枚骰子',
      steps: [
        ['拖底部橙点改点数和 s：黄色格子是全部有利结果', { s: 7 }, counted],
        ['把 s 拖到 2：只有 (1,1) 一格，P = 1/36', { s: 2 }, added],
      ],
      notes: '拖下面的橙点改 s，从 2 到 12。黄格是和为 s 的全部结果，数一数有几格。',
      slider: ['s', [2, 12], 1, '拖橙点改点数和 s', [2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12]],
      draw({ s }, { area }) {
        tx(
          area.x + 24,
          area.y + 42,
          '同时掷两枚骰子：36 种等可能的结果（行：第 1 枚，列：第 2 枚）',
          'start',
          'name',
          undefined,
          28,
        );
        const height = Math.min(84, (area.h - 136) / 6);
        const width = Math.min(1.5 * height, (area.w - 250) / 6);
        const left = area.x + (area.w - 6 * width) / 2 + 40;
        const top = area.y + 112;
        tx(left - 56, top - 16, '第 2 枚', 'end', 'name');
        tx(left - 56, top + 3.2 * height, '第 1 枚', 'end', 'name');
        for (const i of DICE) {
          tx(left - 24, top + (i - 0.5) * height + 11, i, 'middle', 'label', GUIDE);
          tx(left + (i - 0.5) * width, top - 16, i, 'middle', 'label', GUIDE);
          for (const j of DICE) {
            const hit = i + j === s;
            const look = hit
              ? { fill: YELLOW, line: ORANGE_TEXT, ink: INK }
              : { fill: WHITE, line: GREY, ink: GUIDE };
            const [x, y] = [left + (j - 1) * width + 4, top + (i - 1) * height + 4];
            block(x, y, width - 8, height - 8, { ...look, round: 8 }, String(i + j));
          }
        }
      },
    },
    {
      label: '5 次独立试验',
      about: ['相互独立事件同时发生的概率', '独立重复试验'],
      steps: [
        ['拖橙点改 p（5 次中成功 k 次）', { p: 0.5 }, repeated],
        ['p 拖到 0.8：最高柱移到 k = 4', { p: 0.8 }, shifted],
      ],
      notes: '拖橙点改 p，从 0.1 到 0.9。柱顶是成功 k 次的概率，橙柱最高。',
      slider: [
        'p',
        [0.1, 0.9],
        0.05,
        '拖橙点改每次成功的概率 p',
        [0.1, 0.2, 0.3, 0.4, 0.5, 0.6, 0.7, 0.8, 0.9],
      ],
      draw({ p }, { area }) {
        barChart(area, distribution(p), {
          top: 0.6,
          step: 0.1,
          format: (value) => fmt(value, 2),
          title: '5 次独立重复试验：恰好成功 k 次',
          names: ['k', 'P'],
        });
      },
    },
  ],
});

function diceHeadline(s: number): string {
  const m = throws(s).length;
  const [full, lowest] = [`${m}/36`, chance(m)];
  return `点数和为 ${s}：${m === 1 ? '只有 1' : m} 种，P(${s}) = ${full}${lowest === full ? '' : ` = ${lowest}`}`;
}

function counted({ s }: { s: number }) {
  const cells = throws(s).map((pair) => `(${pair})`);
  return [
    diceHeadline(s),
    `36 格是 36 个等可能的基本事件，每个概率 1/36。和为 ${s} 的有 ${cells.length} 格：${cells.join('、')}。`,
    '等可能事件的概率：P(A) = m ÷ n，A 包含的结果数除以全部结果数。',
  ] as const;
}

function added({ s }: { s: number }) {
  return [
    diceHeadline(s),
    '和为 2 只有 (1,1)，和为 12 只有 (6,6)；越靠中间格子越多，和为 7 最多，有 6 格。',
    '互斥事件的概率可以相加：P(A+B) = P(A) + P(B)。每一个仍按 P(A) = m ÷ n 来数。',
  ] as const;
}

/** The likeliest number of successes. Only at p = 0.5 two are equally likely. */
function likeliest(p: number) {
  const all = distribution(p);
  const k = all.indexOf(Math.max(...all));
  return { k, value: about(all[k]), tie: p === 0.5 };
}

const TIE = 'p = 0.5：k = 2 和 k = 3 最高，各 0.3125';

function repeated({ p }: { p: number }) {
  const { k, value, tie } = likeliest(p);
  const q = 1 - p;
  const each = p ** k * q ** (5 - k);
  const factors = [
    [p, k],
    [q, 5 - k],
  ].filter(([, times]) => times > 0);
  const product = factors.map(([base, times]) => `${num(base)}${times > 1 ? POWERS[times] : ''}`).join(' × ');
  return [
    tie ? TIE : `p = ${num(p)}：k = ${k} 最高，概率${value}`,
    `5 次里恰好成功 ${k} 次，有 C(5,${k}) = ${WAYS[k]} 种位置，每种概率 ${product}，合起来 ${WAYS[k]} × ${num(each, 5)} ${equals(WAYS[k] * each, 4)}。${tie ? '成败机会相等，图左右对称。' : ''}`,
    'n 次独立重复试验恰好发生 k 次：<br>Pₙ(k) = C(n,k)pᵏ(1 − p)ⁿ⁻ᵏ。独立事件同时发生，P(AB) = P(A)P(B)。',
  ] as const;
}

function shifted({ p }: { p: number }) {
  const { k, value, tie } = likeliest(p);
  const q = num(1 - p);
  return [
    tie ? TIE : `p = ${num(p)}：最高柱移到 k = ${k}，概率${value}`,
    `平均成功 5 × ${num(p)} = ${num(5 * p)} 次，最高柱就在它附近。恰好 3 次，概率${about(success(3, p))}。至少 1 次，用 1 减去 5 次全败：1 − ${q}⁵ ${equals(1 - (1 - p) ** 5, 5)}。`,
    '二项分布：<br>Pₙ(k) = C(n,k)pᵏ(1 − p)ⁿ⁻ᵏ；至少发生一次的概率是 1 − (1 − p)ⁿ。',
  ] as const;
}
