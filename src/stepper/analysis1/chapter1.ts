import { board } from '../kit/board';
import type { Colour } from '../kit/colours';
import { stepper } from '../kit/model';
import { paper } from '../kit/paper';
import { range } from '../kit/plot';
import { sineMirror } from './sine-mirror';

/** The lectures of chapter 1: mappings, countable sets and the properties of functions. */

const partOfPi = (v: number) => `π/${Math.round(Math.PI / v)}`;

/** An inverse function swaps the coordinates. */
const ANGLES = [6, 4, 3, 2].map((part) => Math.PI / part);
const invmap = stepper('x', ANGLES, {
  i0: 1,
  fmt: partOfPi,
  fig: (x0) => sineMirror(x0, '(sin x, x)', 'Q 就是 P 关于 y = x 的镜像：横纵坐标互换'),
  cells: (x0) => [
    ['x', partOfPi(x0)],
    ['sin x', Math.sin(x0).toFixed(3)],
    ['arcsin(sin x)', partOfPi(x0)],
  ],
  note:
    'arcsin(sin x) = x 只在 $[-\\frac{\\pi}{2},\\frac{\\pi}{2}]$ 里成立。出了这一段，arcsin 还是把答案拉回这一段：' +
    '$\\arcsin\\left(\\sin\\frac{5\\pi}6\\right)=\\arcsin\\frac12=\\frac\\pi6$，不是 $\\frac{5\\pi}6$。先看 x 在不在这一段里，再约掉 arcsin 和 sin。',
});

interface Mapping {
  /** Points in X and in Y. */
  size: readonly [number, number];
  /** Arrows from a point of X to a point of Y, counted from 0. */
  arrows: readonly (readonly [number, number])[];
  colour: Colour;
  tag: string;
  verdict: readonly [mapping: string, injective: string, surjective: string];
  note: string;
}

const MAPPINGS: readonly Mapping[] = [
  {
    size: [3, 3],
    arrows: [[0, 0], [0, 1], [1, 1], [2, 2]], // biome-ignore format: a table
    colour: 'red',
    tag: '非映射：一个 x 出两支',
    verdict: ['否', '—', '—'],
    note: '$x_1$ 同时射出两支箭，像不唯一，所以不是映射。圆 $x^2+y^2=1$ 和 $x=y^2$ 都是这一类：竖着切一刀，能碰到两个点。',
  },
  {
    size: [4, 3],
    arrows: [[0, 0], [1, 0], [2, 1], [3, 2]], // biome-ignore format: a table
    colour: 'ochre',
    tag: '映射但非单射：两支撞一起',
    verdict: ['是', '否', '是'],
    note: '每个 x 只射一支箭，是映射。可是 $x_1$ 和 $x_2$ 都射中 $y_1$，倒回来时 $y_1$ 不知道该回哪一个：<b>不是单射，就没有逆映射</b>。',
  },
  {
    size: [3, 4],
    arrows: [[0, 0], [1, 1], [2, 2]], // biome-ignore format: a table
    colour: 'green',
    tag: '单射但非满射：右边有点空着',
    verdict: ['是', '是', '否'],
    note: '没有两支箭撞在一起，是单射。可是 $y_4$ 没人射中，不是满射：箭全部掉头，$y_4$ 无处可回，所以没有逆映射。把 Y 缩小成值域 $R_f$，才有。',
  },
  {
    size: [4, 4],
    arrows: [[0, 0], [1, 1], [2, 2], [3, 3]], // biome-ignore format: a table
    colour: 'blue',
    tag: '双射：一一对应',
    verdict: ['是', '是', '是'],
    note: '没有撞的，也没有空的：既单又满，就是双射。每支箭都能原路倒回去，逆映射 $f^{-1}:Y\\to X$ 在整个 Y 上都有定义。',
  },
];

/** The four cases of a mapping. */
const mapm = stepper('情形', ['非映射', '映射·非单射', '单射·非满射', '双射'], {
  i0: 3,
  fig: (stop) => {
    const { size, arrows, colour, tag } = MAPPINGS[stop]!;
    const g = board(2, 5, { foot: [tag, colour] });
    const at = (side: 0 | 1, k: number) => [side, 0.8 + (3.2 * k) / (size[side] - 1)] as const;
    for (const side of [0, 1]) g.tile([side, 0], side ? '陪域 Y' : '定义域 X', 'ink', { bare: true });
    for (const side of [0, 1] as const)
      for (const k of range(0, size[side] - 1))
        g.dot(at(side, k), side ? 'ochre' : 'blue', {
          name: `${side ? 'y' : 'x'}${'₁₂₃₄'[k]}`,
          toward: side ? 0 : 180,
        });
    for (const [a, b] of arrows) g.link(at(0, a), at(1, b), colour);
  },
  cells: (stop) => {
    const [mapping, injective, surjective] = MAPPINGS[stop]!.verdict;
    return [
      ['映射？', mapping],
      ['单射？', injective],
      ['满射？', surjective],
    ];
  },
  note: (stop) => MAPPINGS[stop]!.note,
});

/** The positive rationals p/q in their order: diagonal by diagonal, without the repeat 2/2. */
const QUEUE = [[1, 1], [1, 2], [2, 1], [1, 3], [3, 1], [1, 4], [2, 3], [3, 2], [4, 1]] as const; // biome-ignore format: a table

const cant = stepper('扫到第几个', range(0, 8), {
  i0: 6,
  fmt: (stop) => `第 ${stop + 1} 个`,
  fig: (stop) => {
    const g = board(5, 5, {
      title: ['按 p + q 从小到大，每条斜线从左上往右下取', 'ink'],
      foot: '横着 p 分子，竖着 q 分母',
    });
    const [now] = [QUEUE[stop]!];
    const at = (p: number, q: number) => [p, 4 - q] as const;
    for (const sum of range(3, 5))
      g.line(at(1, sum - 1), at(sum - 1, 1), now[0] + now[1] === sum ? 'gold' : 'tick');
    for (const q of range(1, 4))
      for (const p of range(1, 4)) {
        const place = QUEUE.findIndex((cell) => cell[0] === p && cell[1] === q);
        if (place < 0) g.disc(at(p, q), '', 'grid', 5);
        else g.disc(at(p, q), place + 1, place === stop ? 'gold' : 'blue');
      }
    for (const k of range(1, 4)) {
      g.tile([0, 4 - k], `q = ${k}`, 'ink', { bare: true });
      g.tile([k, 4], `p = ${k}`, 'ink', { bare: true });
    }
  },
  cells: (stop) => {
    const [p, q] = QUEUE[stop]!;
    return [
      ['当前 p/q', `${p}/${q}`],
      ['值', (p / q).toFixed(3)],
      ['第几个', stop + 1],
    ];
  },
  ask: '方阵往右、往上没有尽头，正有理数 p/q 全在里面。一条斜线上的格子，p + q 都一样，只有有限个：数完这一条，再换下一条。',
  note:
    '方阵往右、往上没有尽头，正有理数 p/q 全在里面。横着数，q = 1 那一行就数不完，轮不到别的行；<b>沿斜线数，每条斜线只有有限个格子</b>，哪一格都轮得到。' +
    '2/2 和 1/1 是同一个数，号已经领过了，所以跳过去，不重也不漏。这就是对角线法则：可列个可列集并成一列，用的也是它。',
});

interface Boards {
  lower: number;
  upper: number;
}

/** The curve runs from 0.3 to 4.1, exactly. */
const wave = (x: number) => 1.9 * Math.sin(1.2 * x) + 2.2;
const holds = ({ lower, upper }: Boards) => upper >= 4.1 - 1e-9 && lower <= 0.3 + 1e-9;

/** Bounded: some pair of boards holds the curve. */
const ubnd = stepper<Boards>(
  '板',
  [
    { lower: 0.05, upper: 5 },
    { lower: 0.05, upper: 4.4 },
    { lower: 0.05, upper: 4.1 },
    { lower: 0.05, upper: 3.6 },
    { lower: 1.2, upper: 3 },
    { lower: 1.9, upper: 2.6 },
  ],
  {
    i0: 1,
    fmt: ({ upper }) => `M=${upper.toFixed(1)}`,
    fig: (boards) => {
      const { lower, upper } = boards;
      const g = paper([0, 4.2], [0, 5.2], {
        names: ['x', 'y'],
        title: '曲线值域 0.30 ~ 4.10',
      });
      g.rect([0, lower], [4.2, upper], 'blue', 0.1);
      g.curve(wave, holds(boards) ? 'blue' : 'red');
      g.level(upper, 'red', { dash: false, name: `上板 M = ${upper.toFixed(1)}`, toward: 90 });
      g.level(lower, 'red');
      g.name([0, lower], `下板 m = ${lower.toFixed(1)}`, lower < 1.5 ? 45 : -45, 'red', 4);
    },
    cells: (boards) => [
      ['上板 M', boards.upper.toFixed(1)],
      ['下板 m', boards.lower.toFixed(1)],
      ['夹住了？', holds(boards) ? '是' : '否'],
    ],
    note: (boards) =>
      holds(boards)
        ? `0.30 ≤ f(x) ≤ 4.10，整条曲线都夹在 m = ${boards.lower.toFixed(1)} 和 M = ${boards.upper.toFixed(1)} 之间。板松一点不要紧：比 M 大的数，也都是上界。`
        : '曲线最高到 4.10，最低到 0.30，这一对板夹不住它。换一对松的就夹得住。<b>有界只要求找得到一对夹得住的板</b>，不要求最紧的那对。',
  },
);

const climb = (x: number) => 1.2 * x + 1.2 * Math.sin(1.8 * x);
const climbs = (x1: number) => climb(x1 + 0.7) >= climb(x1) - 1e-9;

/** Monotone: every pair passes. */
const mono = stepper('起点 x₁', [0, 0.5, 1.2, 1.7, 2.2, 2.3], {
  fmt: (x1) => x1.toFixed(2),
  fig: (x1) => {
    const up = climbs(x1);
    const colour = up ? 'green' : 'red';
    const g = paper([0, 3.1], [0, 4], {
      names: ['x', 'y'],
      title: [up ? '这一对：右边不比左边低' : '这一对：右边反而更低', colour],
    });
    g.curve(climb, 'guide', { x: [0, 3], width: 1.4 });
    g.curve(climb, colour, { x: [x1, x1 + 0.7], width: 2.8 });
    for (const [x, name, dot, toward] of [
      [x1, 'x₁', 'blue', up ? -45 : 90],
      [x1 + 0.7, 'x₂', 'gold', up ? 135 : -135],
    ] as const) {
      g.drop([x, climb(x)], 'x');
      g.dot([x, climb(x)], dot, { name: climb(x).toFixed(2), toward });
      g.tick('x', x, name, dot);
    }
  },
  cells: (x1) => [
    ['x₁ → x₂', `${x1.toFixed(2)}→${(x1 + 0.7).toFixed(2)}`, 14],
    ['f(x₁) → f(x₂)', `${climb(x1).toFixed(2)}→${climb(x1 + 0.7).toFixed(2)}`, 14],
    ['这一对', climbs(x1) ? '过关' : '不过关'],
  ],
  note: (x1) =>
    climbs(x1)
      ? x1 > 2
        ? '这一对又过关了，可救不回前面不过关的：单调增加要求<b>任意</b>一对 $x_1&lt;x_2$ 都过关。'
        : '这一对过关。可是单调增加要求<b>任意</b>一对 $x_1&lt;x_2$ 都过关，只查一对远远不够。再拖一拖，找找有没有不过关的。'
      : '$f(x_2)&lt;f(x_1)$，右边比左边低。别处升得再多也没用：<b>有一对不过关</b>，「任意」就落空，整个函数就不是单调增加的。',
});

interface Mirror {
  name: string;
  kind: string;
  f: (x: number) => number;
  x0: number;
}

const cosine = { name: 'cos x', kind: '偶', f: Math.cos };
const sine = { name: 'sin x', kind: '奇', f: Math.sin };
const neither = { name: '0.22x²+0.25x-0.5', kind: '例', f: (x: number) => 0.22 * x * x + 0.25 * x - 0.5 };

const parityOf = ({ f, x0 }: Mirror): '偶' | '奇' | '都不是' => {
  if (Math.abs(f(x0) - f(-x0)) < 1e-9) return '偶';
  return Math.abs(f(x0) + f(-x0)) < 1e-9 ? '奇' : '都不是';
};

const PARITY_NOTES = {
  偶: '$f(-x_0)=f(x_0)$，$x_0$ 换到哪里都相等：沿 y 轴对折，左右两半重合，这是偶函数。',
  奇: '$f(-x_0)=-f(x_0)$，$x_0$ 换到哪里都相反：绕原点转半圈，图象落回自己身上，这是奇函数。',
  都不是:
    '$f(-x_0)$ 和 $f(x_0)$ 不相等：P′ 和 P 不一样高；也不相反：P 绕原点转半圈到 Q，Q 不在曲线上。所以不是偶函数，也不是奇函数。第一步总是看定义域对不对称；这里是 R，对称，所以毛病出在函数自己身上。',
};

/** Even: a mirror. Odd: a half-turn. */
const parity = stepper<Mirror>(
  '函数·x₀',
  [cosine, sine, neither].flatMap((f) => [1.2, 2.4].map((x0) => ({ ...f, x0 }))),
  {
    fmt: ({ name, x0 }) => `${name} x₀=${x0.toFixed(1)}`,
    fig: (stop) => {
      const { name, kind, f, x0 } = stop;
      const verdict = parityOf(stop);
      const g = paper([-2.9, 2.9], [-1.5, 2], {
        names: ['x', 'y'],
        title: `${name}（${kind}）　x₀ = ${x0.toFixed(1)}`,
      });
      const p = [x0, f(x0)] as const;
      g.curve(f, 'blue');
      if (verdict !== '奇') {
        const colour = verdict === '偶' ? 'green' : 'guide';
        g.line(p, [-x0, f(-x0)], colour, { width: 1.6, dash: true });
        g.dot([-x0, f(-x0)], colour, { open: true, name: 'P′', toward: 135 });
      }
      if (verdict !== '偶') {
        const colour = verdict === '奇' ? 'ochre' : 'guide';
        g.line(p, [-x0, -f(x0)], colour, { width: 1.6, dash: true });
        g.dot([-x0, -f(x0)], colour, { name: 'Q', toward: -135 });
      }
      g.dot(p, 'blue', { name: 'P' });
    },
    cells: (stop) => [
      ['f(−x₀)', stop.f(-stop.x0).toFixed(3), 15],
      ['f(x₀)', stop.f(stop.x0).toFixed(3), 15],
      ['定义域 R 上', parityOf(stop), 15],
    ],
    ask: '先看 P 和左边的搭档谁高谁低，再拖：$x_0$ 换一个，函数换一个，结论变不变？',
    note: (stop) => PARITY_NOTES[parityOf(stop)],
  },
);

const SHIFTS = new Map([
  [2 * Math.PI, '2π'],
  [Math.PI, 'π'],
  [1, '1.00'],
  [1.5 * Math.PI, '1.5π'],
]);
const isPeriod = (shift: number) => shift === 2 * Math.PI;

/** A period: the shifted graph covers itself. */
const perio = stepper('T', [...SHIFTS.keys()], {
  fmt: (shift) => SHIFTS.get(shift)!,
  fig: (shift) => {
    const colour = isPeriod(shift) ? 'green' : 'ochre';
    const g = paper([0, 7], [-1.1, 1.1], {
      names: ['x', 'y'],
      ticksX: [
        [Math.PI, 'π'],
        [2 * Math.PI, '2π'],
      ],
      legend: { blue: '蓝实线：f(x) = sin x', [colour]: `虚线：右移 ${SHIFTS.get(shift)} 后的 f` },
    });
    g.curve(Math.sin, 'blue');
    g.curve((t) => Math.sin(t - shift), colour, { dash: true });
  },
  cells: (shift) => [
    ['T', SHIFTS.get(shift)!],
    ['挪完与原来', isPeriod(shift) ? '重合' : '错位', 15],
    ['是周期？', isPeriod(shift) ? '是' : '否'],
  ],
  note: (shift) => {
    if (isPeriod(shift)) {
      return '对每个 x 都有 $\\sin(x+2\\pi)=\\sin x$：虚线整条压在实线上，2π 是一个周期。4π、6π 也对得上：周期的正整数倍还是周期。';
    }
    const turned = shift === Math.PI ? '这里 $\\sin(x+\\pi)=-\\sin x$，波正好上下颠倒。' : '';
    const least = shift > Math.PI ? '比 2π 短的，挪多少都对不上：2π 是最小周期。' : '';
    return `右移 ${SHIFTS.get(shift)} 以后两条波错开了，所以它不是周期。${turned}<b>只有几处碰上不算数</b>，要每一个 x 的函数值都相等。${least}`;
  },
});

export const chapter1 = { invmap, mapm, cant, ubnd, mono, parity, perio };
