import { type Board, board } from '../kit/board';
import type { Words } from '../kit/frame';
import { stepper } from '../kit/model';
import { raised } from '../kit/num';
import { range } from '../kit/plot';
import type { Point } from '../kit/svg';

/** Row n of the triangle: every number is the sum of the two above it. */
const row = (n: number): number[] =>
  n ? [1, ...row(n - 1).map((v, k, above) => v + (above[k + 1] ?? 0))] : [1];

/** Where the number k of row r stands on a board of six columns. */
const seat = (r: number, k: number): Point => [2.5 + k - r / 2, r];
/** The rows 0 to n with some numbers marked, one of them hanging on the two above it. */
function triangle(
  n: number,
  marked: (r: number, k: number) => boolean,
  [r, k]: readonly [row: number, place: number] | readonly [],
  foot: readonly Words[],
): Board {
  const g = board(6, n > 4 ? 6 : 5, { foot });
  for (const at of range(0, n))
    for (const [place, value] of row(at).entries())
      g.disc(seat(at, place), value, marked(at, place) ? 'blue' : 'guide');
  if (r && k)
    for (const above of [k - 1, k]) g.link(seat(r - 1, above), seat(r, k), 'ochre', { plain: true });
  return g;
}

const a6pascal = stepper('行 n', [2, 3, 4, 5], {
  i0: 1,
  fmt: (n) => `(a+b)${raised(n)}`,
  fig: (n) => triangle(n, (r) => r === n, [n, 1], [[`(a+b)^${n} 的系数：${row(n).join('，')}`, 'ochre']]),
  size: [340, 196],
  caption: '杨辉三角：每个数等于上方两数之和；第 n 行就是 (a+b)ⁿ 展开式的系数',
  cells: (n) => [
    ['展开项数', n + 1],
    ['系数和', `2${raised(n)} = ${2 ** n}`],
  ],
  note: (n) =>
    `再乘一个 (a+b)，每一项都分给 a 一份、给 b 一份，所以相邻两数相加，就是下一行。n = ${n}，却有 ${n + 1} 项：<b>最上面的 1 是第 0 行</b>。` +
    '令 a = b = 1，整行的和是 $2^n$；令 b = −a，左边成了 0，所以隔一个取一个，两拨的和一样大。',
});

const BOTH = '杨辉三角就是这两条性质排出来的';
const x9bcprop = stepper('性质', ['对称性', '递推（杨辉）'], {
  fig: (sums) =>
    sums
      ? triangle(
          4,
          (r, k) => (r === 3 && (k === 1 || k === 2)) || (r === 4 && k === 2),
          [4, 2],
          [['C(n+1,k) = C(n,k) + C(n,k−1)：上一行两个数相加', 'blue'], BOTH],
        )
      : triangle(
          4,
          (r, k) => r === 4 && (k === 1 || k === 3),
          [],
          [['C(n,k) = C(n,n−k)：左右对称', 'blue'], BOTH],
        ),
  size: [340, 190],
  caption: '组合数的两条性质，一张三角形就全看见了',
  cells: (sums) => [
    ['式子', sums ? 'C(n+1,k) = C(n,k)+C(n,k−1)' : 'C(n,k) = C(n,n−k)', 12],
    ['直观', sums ? '指定某个元素：取或不取' : '取 k 个＝留下 n−k 个', 13],
  ],
  note: (sums) =>
    sums
      ? '4 个人里挑 2 个，盯住小王：不要他，从另外 3 个里挑 2 个，有 3 种；要他，再从 3 个里挑 1 个，也有 3 种。两类加起来，就是三角形里上面两个数相加。'
      : '4 个人里挑 1 个去，就是挑 3 个留下，所以最下面一行左右两个 4 相等。解 $C_n^2=C_n^5$ 时，<b>上标可以相等，也可以凑成 n</b>：2 不等于 5，就是 n = 7。',
});

const TERMS = ['a⁴', 'a³b', 'a²b²', 'ab³', 'b⁴'];

const x9sbin = stepper('看什么', ['括号里挑', '通项', '展开式'], {
  fig: (stop) => {
    if (stop === 0) {
      const g = board(5, 4, {
        title: ['4 个括号相乘：每个括号挑 a 还是 b', '恰有 2 个挑 b → 项 a²b²，共 C₄² = 6 种'],
        foot: ['系数 1, 4, 6, 4, 1 就是这一行的组合数', 'ochre'],
      });
      for (const k of range(0, 3)) {
        g.tile([k + 0.5, 0], '(a+b)', k % 2 ? 'red' : 'ink');
        g.center([[k + 0.5, 1]], k % 2 ? '挑 b' : '挑 a', k % 2 ? 'red' : 'ink');
      }
      for (const [k, term] of TERMS.entries()) {
        const ways = row(4)[k]!;
        g.center([[k, 2]], ways > 1 ? ways + term : term, k === 2 ? 'red' : 'ink');
        g.center([[k, 3]], `${ways} 种`, k === 2 ? 'red' : 'grey');
      }
      return;
    }
    const general = stop === 1;
    const g = board(
      general ? 6 : 5,
      2,
      general
        ? {
            title: ['通项：T_{r+1} = Cₙʳ · aⁿ⁻ʳ · bʳ', '例：(a+b)⁵ 的第 3 项 → r = 2（r 从 0 起算）'],
            foot: [
              ['T₃ = C₅² · a⁵⁻² · b² = 10a³b²', 'red'],
              ['第 r+1 项，不是第 r 项', 'ochre'],
            ],
          }
        : {
            title: '(a+b)ⁿ = Σ Cₙʳ aⁿ⁻ʳ bʳ（r 从 0 到 n）',
            foot: ['n+1 项；a 的指数从 n 降到 0，b 的指数从 0 升到 n', '每一项里 a、b 的指数和都是 n'],
            gap: 24,
          },
    );
    g.row(0, row(general ? 5 : 4), (r) => (general ? (r === 2 ? 'red' : undefined) : 'blue'));
    for (const r of range(0, general ? 5 : 4)) {
      g.center([[r, 0.8]], general ? `r = ${r}` : TERMS[r]!, general && r === 2 ? 'red' : 'ink');
      if (!general && r) g.center([[r - 0.5, 0]], '+');
    }
  },
  size: [340, 196],
  caption: '二项展开：n 个括号里挑 r 个出 b，剩下的自然出 a',
  cells: (stop) => [
    [
      '要点',
      ['4 个括号里挑 r 个出 b', '$T_{r+1}=C_n^ra^{n-r}b^r$', '$(a+b)^n=\\sum C_n^ra^{n-r}b^r$'][stop]!,
      13,
    ],
    ['系数', ['1, 4, 6, 4, 1', 'C₅² = 10（第 3 项 r=2）', 'n+1 项，指数和恒为 n'][stop]!, 13],
  ],
  note: [
    '乘开括号，就是从每个括号里拿一个字母，乘在一起。拿 2 个 b 的拿法有 6 种，合并同类项，系数就是 6。五种系数加起来 16：每个括号 2 种拿法，$2^4$。',
    '求 $(x+2)^5$ 里 $x^3$ 的系数：x 的指数是 5 − r = 3，r = 2，$C_5^2\\cdot2^2=40$。<b>这一项的系数是 40，二项式系数只算 $C_5^2$，是 10</b>，题目问哪个要看清。',
    '$(a-b)^4$ 就是把 b 换成 −b：$a^4-4a^3b+6a^2b^2-4ab^3+b^4$，b 的奇数次方带负号。$(2x+1)^4$ 的第一项是 $16x^4$，2 也要四次方。',
  ],
});

const x9sbprop = stepper('哪一条', ['① 对称', '② 最大', '③④ 求和'], {
  fig: (stop) => {
    const g = board(6, 2, {
      title: [
        ['① 左右对称：C₅ᵐ = C₅⁵⁻ᵐ', '与首末两端等距离的两项系数相等'],
        ['② 先增后减，最大在中间', 'n 为奇数：中间两项（10 与 10）相等且最大'],
        ['③ 全体之和 = 2ⁿ；④ 奇偶项和相等', '用 n=5 验：蓝(1+10+5)=16，红(5+10+1)=16'],
      ][stop]!,
      foot: [
        [['1↔1　5↔5　10↔10', 'blue'] as const],
        [['n = 5：第 3、4 项并列最大', 'red'] as const, 'n 为偶数时，只有正中间那一项最大'],
        [['1+5+10+10+5+1 = 32 = 2⁵', 'blue'] as const, ['奇数项和 = 偶数项和 = 2ⁿ⁻¹ = 16', 'ochre'] as const],
      ][stop]!,
    });
    if (stop === 0)
      for (const half of [0.5, 1.5, 2.5])
        g.trace((t) => [2.5 - half * Math.cos(t), 0.6 - 0.35 * half * Math.sin(t)], [0, Math.PI], 'blue', {
          width: 1.6,
        });
    g.row(1, row(5), (k) =>
      stop === 1 && (k === 2 || k === 3) ? 'red' : stop === 2 ? (k % 2 ? 'red' : 'blue') : undefined,
    );
  },
  size: [340, 196],
  caption: '第 n 行的系数：对称、中间最大、总和 2ⁿ、奇偶对半',
  cells: (stop) => [
    ['结论', ['$C_n^m=C_n^{n-m}$', '中间项（或两项）最大', '和 = 2ⁿ，奇偶各 2ⁿ⁻¹'][stop]!, 13],
    ['n=5 验', ['1↔1，5↔5，10↔10', '10 与 10 并列最大', '1+5+10+10+5+1 = 32'][stop]!, 13],
  ],
  note: [
    '从 5 个里挑 m 个带走，就是挑 5 − m 个留下，两边一样多。算 $C_{100}^{98}$ 就靠它：$C_{100}^2=4950$。',
    '$(a+b)^{10}$ 有 11 项，正中间是第 6 项，不是第 5 项。<b>说的是二项式系数</b>：$(1+2x)^5$ 的系数还乘上了 2 的几次方，最大的就不一定在中间。',
    '令 a = b = 1，得 32；令 a = 1，b = −1，得 0，所以蓝的和红的相等，各占一半。5 个东西任意拿、可以不拿，正好也是 32 种：每个拿或不拿。',
  ],
});

export const binomial = { a6pascal, x9bcprop, x9sbin, x9sbprop };
