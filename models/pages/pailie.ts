import {
  type Area,
  BLUE,
  BLUE_WASH,
  block,
  dotXY,
  FAINT,
  GREEN_TEXT,
  GUIDE,
  ORANGE,
  ORANGE_PALE,
  ORANGE_TEXT,
  page,
  type Side,
  tx,
  YELLOW,
} from '../runtime';

const LETTERS = ['A', 'B', 'C', 'D', 'E'];
const ROWS = 8;

/** The m factors n, n − 1, … */
const falling = (n: number, m: number) => Array.from({ length: m }, (_, i) => n - i);
const product = (factors: number[]) => factors.reduce((result, factor) => result * factor, 1);
const factorial = (m: number) => product(falling(m, m));
const arrangements = (k: number) => product(falling(5, k));
const combinations = (n: number, k: number) => Math.round(product(falling(n, k)) / factorial(k));
const row = (n: number) => Array.from({ length: n + 1 }, (_, i) => combinations(n, i));
const raised = (n: number) => '⁰¹²³⁴⁵⁶⁷'[n];

/** All orders of these letters, the first letter changing slowest. */
function orders(letters: readonly string[]): string[] {
  if (letters.length < 2) return [letters.join('')];
  return letters.flatMap((first) =>
    orders(letters.filter((each) => each !== first)).map((rest) => first + rest),
  );
}

/** All choices of k letters. */
function choices(letters: readonly string[], k: number): string[][] {
  if (k === 0) return [[]];
  return letters.flatMap((first, i) => choices(letters.slice(i + 1), k - 1).map((rest) => [first, ...rest]));
}

/** For each k: how many groups stand in a row, and how many words in a row of a group. */
const SHAPES = [
  [5, 1],
  [5, 2],
  [5, 2],
  [5, 2],
  [1, 10],
];

/** Every arrangement is written out; those of the same k letters share a frame, the chosen ones in orange. */
function cards({ x, y, w, h }: Area, k: number): void {
  const [left, wide] = [x + 24, w - 48];
  const size = 52;
  LETTERS.forEach((letter, i) => {
    const look =
      i < k ? { fill: ORANGE, line: ORANGE_TEXT, ink: 'white' } : { fill: BLUE_WASH, line: FAINT, ink: BLUE };
    block(left + i * (size + 10), y + 66, size, size, { ...look, round: 10 }, letter);
  });
  const chosen =
    k === 5 ? '5 个全选出：每一种排法都是全排列' : `橙色是选出的 ${k} 个，剩下的 ${5 - k} 个不动`;
  tx(left + 5 * (size + 10) + 12, y + 102, chosen, 'start');

  const groups = choices(LETTERS, k);
  const [columns, words] = SHAPES[k - 1];
  const [top, bottom] = [y + 138, y + h - 152];
  const gap = 12;
  const across = (wide - (columns - 1) * gap) / columns;
  const lines = Math.ceil(groups.length / columns);
  const down = (bottom - top - (lines - 1) * gap) / lines;
  groups.forEach((group, i) => {
    const place = [
      left + (i % columns) * (across + gap),
      top + Math.floor(i / columns) * (down + gap),
    ] as const;
    const [fill, line, ink] = i ? [BLUE_WASH, FAINT, BLUE] : [ORANGE_PALE, ORANGE, ORANGE_TEXT];
    block(...place, across, down, { fill, line, round: 12 });
    const all = orders(group);
    const cell = [across / words, down / Math.ceil(all.length / words)];
    const letters = Math.min(48, 0.8 * cell[1], (1.1 * cell[0]) / k);
    all.forEach((word, j) => {
      const middle = [(j % words) + 0.5, Math.floor(j / words) + 0.5].map(
        (at, axis) => place[axis] + at * cell[axis],
      );
      const text = tx(middle[0], middle[1] + 0.35 * letters, word, 'middle', 'value', ink, letters);
      text.style.stroke = 'none';
    });
  });

  const count = arrangements(k);
  const under = (line: number, text: string, color: string) =>
    tx(x + w / 2, y + h - line, text, 'middle', 'value', color, 38);
  under(106, `排列 A(5,${k}) = ${falling(5, k).join(' × ')} = ${count}`, BLUE);
  under(60, `组合 C(5,${k}) = ${count} ÷ ${k}! = ${combinations(5, k)}`, GREEN_TEXT);
  tx(x + w / 2, y + h - 20, `同一组 ${k} 个元素有 ${k}! = ${factorial(k)} 种排法`);
}

function triangle({ x, y, w, h }: Area, n: number): void {
  const middle = x + w / 2;
  const gap = Math.min(110, (w - 60) / ROWS);
  const rise = (h - 150) / ROWS;
  for (let r = 0; r < ROWS; r++) {
    row(r).forEach((value, i) => {
      const place = [middle + (i - r / 2) * gap, y + 96 + r * rise] as const;
      if (r === n) dotXY(...place, 29, YELLOW);
      const [role, color] = r === n ? (['value', ORANGE_TEXT] as const) : (['label', GUIDE] as const);
      tx(place[0], place[1] + (r === n ? 13 : 10), value, 'middle', role, color, r === n ? 36 : undefined);
    });
  }
  tx(middle, y + h - 12, `第 ${n} 行系数和 = ${row(n).join(' + ')} = ${2 ** n}`, 'middle', 'label', BLUE);
}

export default page({
  title: '排列组合 · 二项式与杨辉三角',
  init: { k: 2, n: 4 },
  readings: [
    [
      ['r-k', '选出 k', ({ k }) => k],
      ['r-A', '排列数 A(5,k)', ({ k }) => arrangements(k), 'blue'],
      ['r-C', '组合数 C(5,k)', ({ k }) => combinations(5, k), 'emphasis', 'green'],
    ],
    [
      ['r-n', 'n', ({ n }) => n],
      ['r-cnt', '项数', ({ n }) => n + 1],
      ['r-sum', '系数和', ({ n }) => 2 ** n, 'emphasis'],
    ],
  ],
  views: [
    {
      label: '排列与组合',
      steps: [
        ['拖底部橙点改 k：选出 k 个，看排列数与组合数', { k: 2 }, grouped],
        ['把 k 拖到 3：A(5,3) = 60，C(5,3) = 10', { k: 3 }, mirrored],
      ],
      notes: '5 个元素不变。拖下面的橙点改 k，从 1 到 5；橙色的卡片是选出的元素。',
      slider: ['k', [1, 5], 1, '拖橙点改 k', [1, 2, 3, 4, 5]],
      draw({ k }, { area }) {
        tx(area.x + 24, area.y + 42, '从 5 个不同元素中选 k 个', 'start', 'name');
        cards(area, k);
      },
    },
    {
      label: '杨辉三角',
      about: ['二项式', '二项展开式的性质', '组合数的两个性质'],
      steps: [
        ['拖底部橙点改 n：橙色是杨辉三角第 n 行', { n: 4 }, expanded],
        ['把 n 拖到 7：系数和 = 2⁷ = 128', { n: 7 }, summed],
      ],
      notes: '拖下面的橙点改 n，从 1 到 7。浅色的数是第 0 到 7 行，橙色的是第 n 行。',
      slider: ['n', [1, 7], 1, '拖橙点改 n', [1, 2, 3, 4, 5, 6, 7]],
      draw({ n }, { area }) {
        tx(area.x + 24, area.y + 42, '(a + b)ⁿ 的系数 = 杨辉三角第 n 行', 'start', 'name');
        triangle(area, n);
      },
    },
  ],
});

const counts = (k: number) => `A(5,${k}) = ${arrangements(k)}，C(5,${k}) = ${combinations(5, k)}`;

function grouped({ k }: { k: number }): Side {
  const [all, each] = [arrangements(k), factorial(k)];
  const word = LETTERS.slice(0, k).join('');
  return [
    counts(k),
    k === 1
      ? '只选 1 个，谈不上先后：排列和组合都是 5 种。'
      : `排成一排有 ${all} 种。只看选了谁，${word} 和 BA${word.slice(2)} 是同一组：每组都数了 ${k}! = ${each} 次，${all} ÷ ${each} = ${combinations(5, k)}。`,
    'A(n,m) = n(n − 1)…(n − m + 1) = n! ÷ (n − m)!，C(n,m) = A(n,m) ÷ m!。',
  ];
}

function mirrored({ k }: { k: number }): Side {
  return [
    counts(k),
    `选出 ${k} 个，也就定下了留在原处的 ${5 - k} 个，一组对一组：C(5,${k}) = C(5,${5 - k}) = ${combinations(5, k)}。每组有 ${k}! = ${factorial(k)} 种排法。`,
    'C(n,m) = C(n, n − m)，C(n,m) = A(n,m) ÷ m!。',
  ];
}

/** (a + b)ⁿ written out; a line may break before a sign. */
function expansion(n: number): string {
  const power = (letter: string, m: number) => (m ? `${letter}${m > 1 ? raised(m) : ''}` : '');
  const terms = row(n).map((value, i) => `${value > 1 ? value : ''}${power('a', n - i)}${power('b', i)}`);
  return `(a + b)${n > 1 ? raised(n) : ''} = ${terms.join(' <wbr>+ ')}`;
}

function expanded({ n }: { n: number }): Side {
  const inner = n > 1 ? '，中间每个数是上面两数的和' : '';
  return [
    `(a + b)${raised(n)} 展开的系数：${row(n).join('，')}`,
    `第 ${n} 行两头是 1${inner}。${expansion(n)}。`,
    '二项式定理：(a + b)ⁿ 展开有 n + 1 项，从 C(n,0)aⁿ 到 C(n,n)bⁿ，第 k + 1 项是 C(n,k)aⁿ⁻ᵏbᵏ。',
  ];
}

function summed({ n }: { n: number }): Side {
  return [
    `(a + b)${raised(n)} 的系数：${row(n).join('，')}，和 = ${2 ** n}`,
    `${n} 个括号，每个出 a 或者出 b，共 2${raised(n)} = ${2 ** n} 种出法。合并同类项只是把它们归堆，总数不变。`,
    'C(n,0) + C(n,1) + … + C(n,n) = 2ⁿ。C(n,k) = C(n, n − k)，正中的系数最大。',
  ];
}
