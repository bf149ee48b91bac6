import {
  type Area,
  arrow,
  BLUE,
  bow,
  clamp,
  dot,
  dotXY,
  type FigureLayout,
  fitBox,
  GREEN,
  GREEN_TEXT,
  GUIDE,
  labelRow,
  multiples,
  num,
  numberLine,
  ORANGE,
  ORANGE_TEXT,
  PIXELS,
  page,
  type Side,
  seg,
  snapTo,
  tx,
  WHITE,
} from '../runtime';

/** In brackets after a sign of operation, if negative. */
const par = (value: number) => (value < 0 ? `(${num(value)})` : num(value));
const way = (distance: number) => (distance ? (distance < 0 ? '往左' : '往右') : '不动');

/** A number line as long as the area allows, `up` of its height from the top, with every `step`-th number. */
function line(area: Area, last: number, up: number, step: number): { L: FigureLayout; y: number } {
  const fitted = fitBox(area, [-last - 1.2, -1, last + 1.2, 1], { pad: 34 });
  const y = up * area.h;
  const L = { ...fitted, Y: (height: number) => y - height * fitted.unit };
  numberLine(L, -last - 0.4, last + 0.6, y, {
    ticks: multiples([-last, last], 1),
    numbers: multiples([-last, last], step),
  });
  return { L, y };
}

/** A walk along the line: an arrow, or a ring where no step is taken. */
function walk(from: number, to: number, y: number, color: string, dash?: string): void {
  if (Math.abs(to - from) < 2) dotXY(from, y, 9, WHITE, color, 5);
  else arrow(PIXELS, from, y, to, y, color, 6, dash);
}

/** Texts over points; at the line's right end they stop before the conclusion. */
function row({ x, w }: Area, labels: Parameters<typeof labelRow>[0], y: number): void {
  const kept = labels.map(
    ([at, text, color]) => [Math.min(at, x + w + 40 - 13 * text.length), text, color] as const,
  );
  labelRow(kept, y);
}

/** x for addition and subtraction; beyond the line's ends a point waits beside them. */
const END = 10;
const beyond = (x: number) => Math.abs(x) > END;
const kept = (x: number) => clamp(x, -END - 0.9, END + 0.9);
const pointing = (name: string, x: number) => {
  const text = `${name} = ${num(x)}`;
  if (!beyond(x)) return text;
  return x > 0 ? `${text} →` : `← ${text}`;
};

export default page({
  title: '有理数 · 数轴上的加减',
  opening: '从 3 出发，加 −5：往左走 5 格',
  init: { a: 3, b: -5, k: 3 },
  readings: {
    'rd-add': [
      ['r-sum', '和', ({ a, b }) => num(a + b), 'emphasis', 'orange'],
      ['r-dif', '差', ({ a, b }) => num(a - b), 'green'],
      ['r-ab', 'a、b', ({ a, b }) => `${num(a)}、${num(b)}`],
    ],
    'rd-opp': [
      ['r-abs', '|a|', ({ a }) => Math.abs(a), 'emphasis'],
      ['r-neg', '−a', ({ a }) => num(-a)],
      ['r-a1', 'a', ({ a }) => num(a)],
    ],
    'rd-mul': [
      ['r-prod', '积', ({ a, k }) => num(a * k), 'emphasis', 'orange'],
      ['r-times', '走了', ({ k }) => `${Math.abs(k)} 次`],
      ['r-a2', '一步', ({ a }) => num(a)],
    ],
  },
  handles: {
    a: [
      'subject',
      (x, _, { view }) => {
        const a = snapTo(x, 1, -9, 9);
        if (view < 2) return { a };
        // A step of 1 is too short to be seen.
        return { a: Math.abs(a) === 1 ? 2 * a : snapTo(a, 1, -5, 5) };
      },
    ],
    和: [
      'observe',
      (x, _, s) => ({ b: snapTo(snapTo(x, 1, -END, END) - s.a, 1, -8, 8) }),
      // With b = 0 it stands on a.
      { ring: true },
    ],
  },
  views: [
    {
      label: '加减 · 往哪走',
      dragged: '加正往右，加负往左',
      steps: [
        ['同号相加：3 + 2', { a: 3, b: 2 }, addition],
        ['异号相加：3 + (−5)', { a: 3, b: -5 }, addition],
        ['两个负数：(−2) + (−3)', { a: -2, b: -3 }, addition],
      ],
      notes: '数轴只是示意。拖蓝点改 a，拖橙点改 b，一次一格。',
      draw({ a, b }, { area, h }) {
        const { L, y } = line(area, END, 0.47, 2);
        const [sum, difference] = [a + b, a - b];
        const [from, plus, minus] = [L.X(a), L.X(kept(sum)), L.X(kept(difference))];
        const [above, below] = [y - 186, y + 178];
        for (const x of [from, plus]) seg(x, above, x, y - 34, GUIDE, 2, '6 8');
        for (const x of [from, minus]) seg(x, y + 20, x, below, GUIDE, 2, '6 8');
        walk(from, plus, above, ORANGE, beyond(sum) ? '14 10' : undefined);
        walk(from, minus, below, GREEN, beyond(difference) ? '14 10' : undefined);
        dot(minus, y, 'bd-dot-cat-3', 13);
        dot(plus, y, 'bd-dot-observe', 13);
        row(area, [[(from + plus) / 2, `加 ${par(b)}，${way(b)}`]], above - 24);
        row(area, [[(from + minus) / 2, `减 ${par(b)}，${way(-b)}`]], below + 56);
        // Each in a row of its own, where they pass each other.
        row(area, [[from, `a = ${num(a)}`]], y - 48);
        row(area, [[plus, pointing('a + b', sum), ORANGE_TEXT]], y - 94);
        row(area, [[minus, pointing('a − b', difference), GREEN_TEXT]], y + 122);
        h.a.at(L, a, 0);
        h.和.at(L, kept(sum), 0);
      },
    },
    {
      label: '相反数 · 绝对值',
      dragged: '绝对值：a 到原点的距离',
      steps: [
        ['正数的绝对值', { a: 3 }, opposite],
        ['负数的绝对值', { a: -4 }, opposite],
        ['a 与 −a 对称', { a: -6 }, opposite],
      ],
      notes: '数轴只是示意。拖蓝点改 a，−a 和 |a| 跟着变。',
      draw({ a }, { area, h }) {
        const { L, y } = line(area, END, 0.5, 2);
        const [zero, at, mirrored] = [L.X(0), L.X(a), L.X(-a)];
        const size = Math.abs(a);
        if (a) {
          bow([at, y - 142], [zero, y - 228], [mirrored, y - 142], GUIDE, 3, '9 7');
          const bracket = y + 116;
          seg(zero, bracket, at, bracket, BLUE, 6);
          for (const end of [zero, at]) seg(end, bracket - 22, end, bracket + 22, BLUE, 6);
        }
        tx(zero, y - 206, '关于 0 对称', 'middle', 'name');
        row(area, [[(zero + at) / 2, `|a| = ${size}`]], y + 186);
        dot(mirrored, y, 'bd-dot-observe', 14);
        // Each in a row of its own, where they pass each other.
        tx(at, y - 50, `a = ${num(a)}`, 'middle', 'value');
        tx(mirrored, y - 96, `−a = ${num(-a)}`, 'middle', 'value', ORANGE_TEXT);
        h.a.at(L, a, 0);
      },
    },
    {
      label: '乘法 · 走几次',
      about: ['有理数的除法', '有理数的乘方'],
      dragged: '一步走 a；乘数是负数，就掉头走',
      steps: [
        ['3 × 2：一步 3，走 2 次', { a: 3, k: 2 }, product],
        ['(−2) × 3：往左走 3 次', { a: -2, k: 3 }, product],
        ['2 × (−3)：掉头走 3 次', { a: 2, k: -3 }, product],
      ],
      notes: '数轴只是示意。拖「一步」上方的蓝点，改它的长短；走几次，每一步不同。',
      draw({ a, k }, { area, h }) {
        const { L, y } = line(area, 15, 0.68, 5);
        const times = Math.abs(k);
        const product = a * k;
        const stride = a * Math.sign(k);
        for (let i = 0; i < times; i++) {
          const [from, to] = [L.X(stride * i), L.X(stride * (i + 1))];
          const height = y - 138 - 96 * i;
          walk(from, to, height, BLUE);
          row(area, [[(from + to) / 2, `第 ${i + 1} 次：${num(stride)}`]], height - 22);
        }
        dot(L.X(0), y, 'bd-dot-subject', 11);
        dot(L.X(product), y, 'bd-dot-observe', 15);
        row(area, [[L.X(product), `a × b = ${num(product)}`, ORANGE_TEXT]], y - 48);
        row(area, [[L.X(a), `一步 = ${num(a)}`]], y + 122);
        h.a.at(L, a, 0);
      },
    },
  ],
});

function addition({ a, b, step }: { a: number; b: number; step: number }): Side {
  const [sum, difference] = [a + b, a - b];
  const added = `${num(a)} + ${par(b)} = ${num(sum)}`;
  const turn = b ? `往${b > 0 ? '左' : '右'}走` : '一格不走';
  const sides: Side[] = [
    [
      added,
      `加正数往右走，加负数往左走。从 a 出发走 |b| 格，到的地方就是和。现在 |b| = ${Math.abs(b)}，到了 ${num(sum)}。`,
      '往哪边走，看 b 的符号；走几格，看 |b|。',
    ],
    [
      `${added}；${num(a)} − ${par(b)} = ${num(difference)}`,
      b
        ? '两条路都从 a 出发，都走 |b| 格，方向相反：加，照 b 的方向走；减，掉过头走。'
        : `b 是 0，加也好，减也好，都一格不走，还在 ${num(a)}。`,
      'a − b = a + (−b)。减去一个数，等于加上这个数的相反数，所以方向反过来。',
    ],
    [
      'a − b = a + (−b)',
      `减号就是掉头，减 b 就${turn}：${num(a)} − ${par(b)} = ${num(a)} + ${par(-b)} = ${num(difference)}。`,
      '方向定两次：先看加还是减，再看 b 的符号。减去负数，掉头两次，又往右走了。',
    ],
  ];
  return sides[step];
}

function opposite({ a, step }: { a: number; step: number }): Side {
  const size = Math.abs(a);
  const sign = a < 0 ? '负数' : '正数';
  const sides: Side[] = [
    [
      `|a| = ${size}`,
      'a 离原点几格，|a| 就是几。在左在右一样量，|−3| 和 |3| 都是 3；距离没有负的。',
      '绝对值是点到原点的距离，相反数是翻到原点对面的那个点：两样都只看位置。',
    ],
    [
      `a = ${num(a)}，−a = ${num(-a)}`,
      a
        ? `${num(a)} 翻到原点对面一样远的地方，就是 ${num(-a)}。一个往左，一个往右，正好抵消：a + (−a) = 0。`
        : '0 就在原点，翻过去还是它自己：0 + 0 = 0。',
      '互为相反数的两个数，和是 0。0 的相反数是 0。',
    ],
    [
      `|a| = ${size}，−a = ${num(-a)}`,
      a
        ? `a 是${sign}，−a 就是${a < 0 ? '正数' : '负数'}。前面的「−」说的是翻到对面，不是变小。`
        : 'a = 0 时，−a 也是 0，不是正数，也不是负数。把 a 拖到左边，再看 −a。',
      '−a 不一定是负数：a 是负数时，−a 是正数。',
    ],
  ];
  return sides[step];
}

function product({ a, k, step }: { a: number; k: number; step: number }): Side {
  const times = Math.abs(k);
  const product = a * k;
  const headline = `${num(a)} × ${k} = ${num(product)}`;
  const minuses = (a < 0 ? 1 : 0) + (k < 0 ? 1 : 0);
  const sides: Side[] = [
    [
      headline,
      `乘法就是同一段路走几遍：一步 ${num(a)}，走 ${times} 次，到了 ${num(product)}。`,
      '|b| 是走几次；b 的符号管方向，正的照着走，负的掉头走。',
    ],
    [
      headline,
      `换成一步 −a，再步步掉头走，到的还是同一个地方：${par(-a)} × (−${times}) = ${num(product)}。`,
      `乘 −1 就是掉头，所以 (−a) × b = −(a × b)。`,
    ],
    [
      '|a × b| = |a| × |b|',
      a
        ? `${par(a)} × (−${times})：先算走多远，${Math.abs(a)} × ${times} = ${Math.abs(product)}。再看往哪边：负号有 ${minuses} 个，${minuses === 2 ? '两个抵消，往右' : '往左'}，到了 ${num(product)}。`
        : '一步是 0，走几次都在原点：任何数和 0 相乘，都得 0。',
      '同号得正，异号得负，并把绝对值相乘。除以一个不等于 0 的数，等于乘它的倒数。',
    ],
  ];
  return sides[step];
}
