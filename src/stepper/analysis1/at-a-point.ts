import { barChart } from '../kit/charts';
import { no, stepper, yes } from '../kit/model';
import { paper } from '../kit/paper';
import { range } from '../kit/plot';

/** Lectures of chapters 5, 6 and 8 whose idea is one number that settles while something moves. */

/** Secants to the top of x²(3 − x) at x = 2, from both sides. */
const peakcut = stepper('h', [1, 0.5, 0.2, 0.1, 0.01], {
  fig: (h) => {
    const f = (t: number) => t ** 2 * (3 - t);
    const g = paper([0.5, 3.2], [0, 4.8], {
      axes: 'x',
      ticksX: [[2, 'x₀ = 2']],
      title: '从两边的点，各连一条线到峰顶',
    });
    g.curve(f, 'blue', { x: [0.5, 3] });
    g.drop([2, 4], 'x');
    for (const [t, colour] of [
      [2 - h, 'green'],
      [2 + h, 'red'],
    ] as const) {
      // biome-ignore format: two sides
      g.tangent([2, 4], (f(t) - 4) / (t - 2), colour, { reach: 60, width: 1.2, dash: true });
      g.line([t, f(t)], [2, 4], colour, { width: 2.6 });
      g.dot([t, f(t)], colour);
    }
    g.dot([2, 4], 'gold', { r: 4.2 });
  },
  cells: (h) => [
    ['两边离峰顶', h],
    ['左边连线的斜率', (3 * h - h ** 2).toFixed(4), 15],
    ['右边连线的斜率', (-3 * h - h ** 2).toFixed(4), 15],
  ],
  note: (h) =>
    h > 0.1
      ? '绿的在峰顶左边，红的在右边。看两个斜率的正负，再看它们离 0 有多远。'
      : '走到峰顶是上坡，离开峰顶是下坡，所以两个斜率一个不是负的，一个不是正的。这里可导，它们得奔向同一个数。' +
        '<b>峰顶要是个尖角</b>，两边各奔各的，就没有这回事。',
});

const hump = (t: number) => 2 * t + t ** 2 - t ** 3;
/** Where its slope 2 + 2x − 3x² is 0. */
const TOP = (1 + Math.sqrt(7)) / 3;

/** A level line that comes down on a curve with both ends at 0. */
const levelline = stepper('高度', [2.8, 2.4, hump(TOP), 1.6, 0.8, 0], {
  fmt: (height) => height.toFixed(2),
  fig: (height) => {
    const g = paper([0, 2], [0, 3], {
      axes: 'x',
      ticksX: [[0, 'a'], [2, 'b']], // biome-ignore format: two ends
      title: '绿线一直是水平的，慢慢往下放',
    });
    g.curve(hump);
    g.level(height, 'green', { width: 1.8, dash: false });
    for (const t of crossings(height)) {
      if (height) g.tangent([t, height], 2 + 2 * t - 3 * t ** 2, 'orange');
      g.dot([t, height], 'orange');
    }
  },
  cells: (height) => {
    const met = crossings(height);
    return [
      ['碰到几处', met.length],
      ['碰到处的斜率', met.map((t) => (2 + 2 * t - 3 * t ** 2 + 1e-9).toFixed(2)).join('，') || '—', 14],
    ];
  },
  note: (height) =>
    height > 2.2
      ? '两头一样高，曲线上去了，就得下来。再往下放，看绿线先碰到哪儿。'
      : '两头一样高，曲线上去了，就得下来。水平线从高处往下放，<b>刚碰上的那一处</b>，曲线没有穿过它，只是挨着它。' +
        '再往下，线和曲线就碰在两处，一处上坡，一处下坡。',
});

/** Where the hump has this height, from left to right. */
function crossings(height: number): number[] {
  if (height > hump(TOP)) return [];
  if (height === hump(TOP)) return [TOP];
  const solve = (low: number, high: number) => {
    let [inside, outside] = [high, low];
    for (let step = 0; step < 50; step++) {
      const middle = (inside + outside) / 2;
      if (hump(middle) > height) inside = middle;
      else outside = middle;
    }
    return (inside + outside) / 2;
  };
  return [solve(0, TOP), solve(2, TOP)];
}

/** A chord as wide as ever that runs along x³/3: below the curve, across it, above it. */
const chordrun = stepper('弦的中点', [-1.2, -0.6, 0, 0.6, 1.2], {
  fmt: (c) => c.toFixed(1),
  fig: (c) => {
    const f = (t: number) => t ** 3 / 3;
    const [a, b] = [c - 0.8, c + 0.8];
    const g = paper([-2.1, 2.1], [-2.7, 2.7], { axes: 'x', title: 'y = x³/3' });
    g.curve(f);
    g.line([a, f(a)], [b, f(b)], 'ochre', { width: 2.2 });
    g.line([c, (f(a) + f(b)) / 2], [c, f(c)], 'red');
    for (const t of [a, b]) g.dot([t, f(t)], 'ochre');
  },
  cells: (c) => {
    const onChord = ((c - 0.8) ** 3 + (c + 0.8) ** 3) / 6;
    return [
      ['弦的中点高', onChord.toFixed(3)],
      ['曲线在那里高', (c ** 3 / 3).toFixed(3)],
      c > 0 ? ['弦在', '曲线上方', 14] : c < 0 ? ['弦在', '曲线下方', 14] : ['弦', '穿过曲线', 14],
    ];
  },
  note: (c) =>
    `弦的两头钉在曲线上，从左往右推。${c ? '红线是弦和曲线在正中间差多少。' : '弦和曲线在正中间碰上，红线缩没了。'}` +
    (c > 0
      ? '说「这一段下凸」，是说<b>这一段里随便取两点</b>，弦都不掉到曲线下面，不是只试一条。'
      : `下凸要<b>随便取两点</b>，弦都不掉到曲线下面；这一条${c ? '' : '的左半'}掉下去了，它跨过的一段就不是下凸的。`),
});

/** e^(2x) − 1 and sin 3x both vanish at 0. */
const ratio0 = stepper('x', [0.4, 0.2, 0.1, 0.05, 0.01, 0.001], {
  fig: (at) => {
    const g = paper([0, 0.45], [0, 1.5], {
      ticksX: [0],
      legend: { red: 'f = e^(2x) − 1', blue: 'g = sin 3x' },
    });
    for (const [f, slope, colour] of [
      [(t: number) => Math.expm1(2 * t), 2, 'red'],
      [(t: number) => Math.sin(3 * t), 3, 'blue'],
    ] as const) {
      // biome-ignore format: two curves
      g.straight(slope, 0, colour, { width: 1, dash: true });
      g.curve(f, colour);
      g.drop([at, f(at)], 'x');
      g.dot([at, f(at)], colour);
    }
  },
  caption: '虚线是它们在 0 处的切线',
  cells: (at) => [
    ['x', at],
    ['f/g', ((Math.exp(2 * at) - 1) / Math.sin(3 * at)).toFixed(4)],
    ['f′/g′', ((2 * Math.exp(2 * at)) / (3 * Math.cos(3 * at))).toFixed(4)],
  ],
  ask: '从右往左靠近 0，一格一格读两个比。',
  note:
    '两条曲线都从 0 出发。离 0 很近时，它们几乎就是自己的切线，高度之比也就成了斜率之比。' +
    '<b>离 0 远的时候，两格差得很大</b>：法则说的是极限相等，不是处处相等。',
});

/** What e^x and its polynomials of degree 1 and 2 differ by, measured in h². */
const errshare = stepper('h', [1, 0.5, 0.2, 0.1, 0.05, 0.01], {
  fig: (h) => {
    const [first, second] = shares(h);
    const g = paper([0, 4], [0, 1], {
      axes: 'x',
      ticksX: [[1, '只用 1 + x'], [3, '用到 x²/2']], // biome-ignore format: two columns
      title: '整根柱子是 h²，有颜色的是误差',
    });
    for (const [x, share, colour] of [
      [1, first, 'ochre'],
      [3, second, 'red'],
    ] as const) {
      // biome-ignore format: two columns
      g.rect([x - 0.5, 0], [x + 0.5, 1], 'blueWash', 1);
      g.rect([x - 0.5, 0], [x + 0.5, share], colour, 0.85);
    }
  },
  cells: (h) => {
    const [first, second] = shares(h);
    return [
      ['h²', Number((h * h).toFixed(4))],
      ['1 + x 的误差 ÷ h²', first.toFixed(4), 15],
      ['用到 x²/2 的误差 ÷ h²', second.toFixed(4), 15],
    ];
  },
  note: '在 $x=h$ 处拿 $e^x$ 和两个多项式比。$h$ 变小，两种误差都趋于 0，这不稀奇；要看的是<b>误差除以 $h^2$</b>。一根柱子里的颜色会一直剩着，另一根会漏光。',
});
const shares = (h: number) => {
  const first = (Math.expm1(h) - h) / h ** 2;
  return [first, first - 0.5] as const;
};

/** x^n at 0, where its slope is 0. */
const powsign = stepper('n', range(2, 5), {
  fig: (n) => {
    const g = paper([-1.3, 1.3], [-1.5, 1.5], { title: `y = x${'²³⁴⁵'[n - 2]}` });
    g.curve((t) => t ** n);
    for (const t of [-0.7, 0.7]) {
      const slope = n * t ** (n - 1);
      const colour = slope > 0 ? 'green' : 'red';
      g.tangent([t, t ** n], slope, colour);
      g.dot([t, t ** n], colour);
    }
    g.dot([0, 0], 'gold', { r: 4.4 });
  },
  caption: '绿的是上坡，红的是下坡',
  cells: (n) => [
    ['0 左边的导数', n % 2 ? '正' : '负'],
    ['0 处的二阶导数', n === 2 ? 2 : 0],
    n % 2 ? no('0 是极值点吗', '不是') : yes('0 是极值点吗', '极小'),
  ],
  ask: '先看 0 的左边：是上坡，还是下坡？再把 n 往右拖，看左边变不变。',
  note:
    'n 从 2 到 5，曲线在 0 处的导数都是 0，右边都是上坡，区别只在左边。' +
    '<b>二阶导数等于 0 时，什么都说不准</b>：有的是极值，有的不是，只好回头看一阶导数变不变号。',
});

/** The curves x² + C, one of which runs through (1, 3). */
const lifted = stepper('C', range(-2, 3), {
  fig: (c) => {
    const g = paper([-2, 2], [-2.4, 5.6], { axes: 'x' });
    g.dot([1, 3], 'red', { r: 7, open: true, name: '(1, 3)', toward: 0 });
    for (const k of range(-2, 3)) g.curve((t) => t * t + k, 'hidden', { width: 1 });
    g.curve((t) => t * t + c, 'blue', { width: 2.6 });
    g.tangent([1, 1 + c], 2, 'orange');
    g.dot([1, 1 + c], 'orange');
  },
  caption: '淡线是 C 取别的数时的曲线',
  cells: (c) => [
    ['x = 1 处的高度', 1 + c],
    ['x = 1 处的斜率', 2],
    c === 2 ? yes('过红圈吗', '过') : no('过红圈吗', '不过'),
  ],
  ask: '拖动 C，高度和斜率两格一起读。',
  note: "只知道 $F'(x)=2x$，定得出曲线有多陡，定不出它有多高。<b>再给一个点，$C$ 就定了</b>，剩下恰好一条。",
});

/** Areas from 1 to A under three curves, each above the one before. */
const threetails = stepper('A', [2, 4, 16, 64, 256, 1024], {
  fig: (end) =>
    barChart(tails(end), {
      labels: ['1/(x²+x)', '1/x²', '1/x'],
      colour: (_, k) => (['red', 'blue', 'ochre'] as const)[k]!,
      format: (area) => area.toFixed(3),
      top: 7,
      title: `从 1 积到 ${end}，三块面积各有多大`,
    }),
  cells: (end) => {
    const [low, middle, high] = tails(end);
    return [
      ['1/(x²+x)', low.toFixed(4), 15],
      ['1/x²', middle.toFixed(4), 15],
      ['1/x', high.toFixed(4), 15],
    ];
  },
  note: (end) =>
    end < 1024
      ? '三个函数一个压着一个，面积也就一个比一个大。再往右推，看哪几根柱子几乎不长了。'
      : '蓝柱停得住，红柱一直比它矮，又只涨不落，也就停得住。' +
        '<b>红柱也比黄柱矮</b>，可黄柱停不住，这一条帮不上忙。',
});
const tails = (end: number) => [Math.log((2 * end) / (end + 1)), 1 - 1 / end, Math.log(end)] as const;

export const atAPoint = { peakcut, levelline, chordrun, ratio0, errshare, powsign, lifted, threetails };
