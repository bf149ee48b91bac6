import { stepper, yes } from '../kit/model';
import { paper } from '../kit/paper';
import { range } from '../kit/plot';

/** The quick cards on how sequences go: upwards, in part, out of every band, into one point. */

/** √1, √2, √3 …: each bar against the next. */
const m2monseq = stepper('n', range(1, 12), {
  i0: 5,
  fig: (n) => {
    const g = paper([0, 14], [0, 4.2], {
      axes: 'x',
      title: 'xₙ = √n',
      foot: n > 1 ? '柱子只会往上长、不会回头 —— 这就是“单调增加”' : '黄柱是后面那一根',
    });
    for (const k of range(1, 13)) {
      const colour = k <= n ? 'blue' : k === n + 1 ? 'ochre' : 'hidden';
      g.rect([k - 0.3, 0], [k + 0.3, Math.sqrt(k)], colour, k <= n + 1 ? 0.85 : 0.5);
    }
    g.name([n, Math.sqrt(n)], 'xₙ', 100, 'blue', 4);
    g.name([n + 1, Math.sqrt(n + 3)], 'xₙ₊₁', 90, 'ochre', 4);
  },
  cells: (n) => [
    ['xₙ', Math.sqrt(n).toFixed(3)],
    ['xₙ₊₁', Math.sqrt(n + 1).toFixed(3)],
    yes('xₙ &le; xₙ₊₁ ？', '是'),
  ],
  ask: '一根一根往右拖，每次只比黄柱和它左边那根。',
  note:
    '单调只比相邻两项：每个 n 都有 $x_n\\leqslant x_{n+1}$，叫单调增加；总是 $x_n&lt;x_{n+1}$，叫严格单调增加。' +
    '它说的是方向，不是收敛：这里的 $\\sqrt n$ 一路往上，没有顶。',
});

const waves = (k: number) => 1 + 0.8 * Math.sin(1.1 * k) + 0.25 * Math.cos(0.6 * k);

/** Every p-th term. */
const m2subseq = stepper('p', range(1, 4), {
  i0: 1,
  fig: (p) => {
    const g = paper([0, 15], [-0.3, 2.2], {
      axes: 'x',
      title: [`每一步跳 ${p} 个下标：n = ${p}, ${2 * p}, ${3 * p} …`, 'ink'],
      foot: '深色点是子列；浅点是没被选上的项',
    });
    for (const k of range(1, 14))
      k % p
        ? g.dot([k, waves(k)], 'hidden', { r: 2.6 })
        : g.dot([k, waves(k)], 'blueInk', { name: String(k), toward: 90 });
  },
  cells: (p) => {
    const chosen = [p, 2 * p, 3 * p];
    return [
      ['步长 p', p],
      ['子列前三项', chosen.map((k) => waves(k).toFixed(2)).join(', '), 12],
      ['原列里对应', chosen.join(', '), 12],
    ];
  },
  ask: '点上的数字，是它在原数列里的位置。往右拖，念一念这些数字。',
  note:
    '子列不是另造一个数列，是<b>从原来的数列里挑出来的</b>。挑的时候下标只许变大：$n_1&lt;n_2&lt;n_3&lt;\\cdots$，可以跳过，不能回头，也不能把一项挑两次。' +
    '步长不必固定，这里只是图个方便。',
});

const approaching = (k: number) => 1 + 2.2 / k;

/** A sequence with the limit 1, and its terms with odd and with even index, a row each. */
const m2subc = stepper('n', range(1, 12), {
  i0: 5,
  fig: (n) => {
    const g = paper([0.9, 3.3], [0, 3], {
      axes: '',
      legend: { ink: '原列', blue: '奇数子列', ochre: '偶数子列' },
      foot: ['xₙ = 1 + 2.2/n，虚线在 a = 1', '三串都挤向同一条虚线 a'],
    });
    g.upright(1, 'blueInk', { name: 'a' });
    for (const [row, colour] of [
      [2.5, 'ink'],
      [1.5, 'blue'],
      [0.5, 'ochre'],
    ] as const) {
      g.line([1, row], [3.3, row], 'grid', { width: 1 });
      for (const k of range(1, 12))
        if (row === 2.5 || (k % 2 === 1) === (row === 1.5))
          g.dot([approaching(k), row], k <= n ? colour : 'tick', { r: k <= n ? 3.6 : 2.4 });
    }
  },
  cells: (n) => [
    ['原列 xₙ', approaching(n).toFixed(4)],
    ['奇数子列', approaching(n % 2 ? n : n - 1).toFixed(4)],
    yes('都趋 a 吗', '是'),
  ],
  ask: '往右拖，原列每多一项，下面两排里就有一排多一个点。',
  note:
    '$x_n\\to a$，它的每个子列也趋于 a：尾巴全挤在 a 旁边，从尾巴里挑，当然也挤在 a 旁边。只看一个子列，倒推不回去：$(-1)^n$ 的偶数项趋于 1，它自己没有极限。' +
    '<b>奇数项、偶数项都趋于同一个 a</b>，就够了：合起来一项也不漏。',
});

/** 1, −√2, √3, −2 … */
const widening = (n: number) => (n % 2 ? 1 : -1) * Math.sqrt(n);

/** An unbounded sequence leaves every band. */
const m2unb = stepper('M', [1, 2, 4, 8, 16], {
  i0: 2,
  fig: (m) => {
    // Higher bands are seen from further away, the highest by every fifth term.
    const far = m > 4;
    const every = m > 8 ? 5 : 1;
    const last = far ? (5 * m * m) / 4 : 20;
    const edge = 1.2 * Math.max(m, 4);
    const g = paper([0, last * 1.05], [-edge, edge], {
      axes: 'x',
      ticksX: [last],
      title: [
        `M = ${m}${far ? `：画到第 ${last} 项` : ''}${every > 1 ? `，每 ${every} 项画一个点` : ''}`,
        'gold',
      ],
      foot: '红点：冲出 ±M 的项 —— 越往后越多，永远数不完',
    });
    g.level(m);
    g.level(-m);
    for (const k of range(1, last / every).map((step) => step * every)) {
      const isOut = Math.abs(widening(k)) > m;
      g.dot([k, widening(k)], isOut ? 'red' : 'guide', { r: (isOut ? 3.6 : 2.6) * (far ? 0.6 : 1) });
    }
  },
  cells: (m) => [
    ['门槛 M', m],
    ['首次冲出去', `$x_{${m * m + 1}}$`, 13],
    ['那一项的值', widening(m * m + 1).toFixed(2)],
  ],
  note:
    '门槛抬得再高，总等得到冲出去的项，所以挑得出一个趋于无穷大的子列。Bolzano–Weierstrass 定理说有界的数列，这是它的另一半。' +
    '无界不等于趋于无穷大：0, 1, 0, 2, 0, 3, … 无界，可有一半的项一直是 0。',
});

/** The intervals [1 − 1/k, 1 + 1/k]. */
const m2comp = stepper('n', range(1, 8), {
  i0: 4,
  fig: (n) => {
    const g = paper([0, 2], [0, 8.5], {
      axes: 'x',
      ticksX: [0, 1, 2],
      title: '第 n 层是 [1 − 1/n, 1 + 1/n]',
      foot: '区间一层层套下去，长度 → 0，最终只剩一点',
    });
    for (const k of range(1, n))
      g.rect([1 - 1 / k, 8 - k], [1 + 1 / k, 8.8 - k], 'blue', k === n ? 0.9 : 0.35);
    g.upright(1, 'gold', { name: '唯一的公共点 ξ' });
    g.dot([1, 0], 'gold');
  },
  cells: (n) => [
    ['aₙ', (1 - 1 / n).toFixed(4)],
    ['bₙ', (1 + 1 / n).toFixed(4)],
    ['长度 b−a', (2 / n).toFixed(4)],
  ],
  ask: '左端往右，右端往左。一层一层拖，看金线。',
  note: (n) =>
    '数轴上没有洞：闭区间一层套一层，长度趋于 0，总恰好套住一个实数。有上界的非空数集有上确界、单调有界的数列收敛、基本数列收敛，说的都是这一件事。' +
    (n > 5 ? '换到有理数里就不成了：往 $\\sqrt2$ 上套，最后套住的是一个洞。' : ''),
});

export const subsequences = { m2monseq, m2subseq, m2subc, m2unb, m2comp };
