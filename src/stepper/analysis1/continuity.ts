import { C } from '../kit/colours';
import { namesOf, no, stepper, yes } from '../kit/model';
import { paper } from '../kit/paper';
import { range } from '../kit/plot';
import { jump } from './function-limits';
import { squareMirror } from './square-mirror';

/** Continuous functions: where they are defined, their zeros and their inverses. */

const ELEMENTARY = [
  { name: 'sin x', f: Math.sin, domain: 'R', where: '整个实数轴上', at2: 'sin 2' },
  { name: 'eˣ', f: Math.exp, domain: 'R', where: '整个实数轴上', at2: 'e²' },
  { name: 'ln x', f: Math.log, domain: '(0, +∞)', where: ' (0, +∞) 上', at2: 'ln 2' },
] as const;

const m3elem = stepper('函数', namesOf(ELEMENTARY), {
  fig: (stop) => {
    const { name, f, domain } = ELEMENTARY[stop]!;
    const g = paper([-3.4, 4.2], [-1.6, 2.6], { ticksX: [1, 2], title: `y = ${name}` });
    if (domain !== 'R') g.rect([-3.4, -1.6], [0, 2.6], 'red', 0.1);
    g.curve(f);
  },
  caption: (stop) => (stop === 2 ? 'x < 0 不在定义区间（没有这块区域）' : '定义区间里处处连续，没有断点'),
  cells: (stop) => [
    ['函数', `y = ${ELEMENTARY[stop]!.name}`, 13],
    ['定义区间', ELEMENTARY[stop]!.domain, 13],
    yes('结论', '连续'),
  ],
  note: (stop) => {
    const { name, where, at2 } = ELEMENTARY[stop]!;
    return (
      `${name} 在${where}连续。图象在 x 轴上占着哪一段，哪一段就是定义区间；` +
      `<b>初等函数在定义区间里都连续</b>，所以求极限可以直接代入：x 趋于 2 时，${name} 趋于 ${at2}。`
    );
  },
});

const crossing = (t: number) => 2 * t - 0.7 + 0.35 * Math.sin(6 * t);
const halfWithZero = (c: number) => (crossing(c) < 0 ? ([c, 1] as const) : ([0, c] as const));

/** A continuous function that changes its sign has a zero; its sign at c tells on which side. */
const m3zero = stepper('c', [0.5, 0.25, 0.75, 0.375, 0.625], {
  fmt: (c) => c.toFixed(3),
  fig: (c) => {
    const [from, to] = halfWithZero(c);
    const g = paper([-0.1, 1.1], [-1.1, 1.4], { axes: 'x', ticksX: [[1, 'b = 1']] });
    g.name([0, 0], 'a = 0', -135, 'guide');
    g.rect([from, -1.1], [to, 1.4], 'blue', 0.15);
    g.upright(c, 'gold');
    g.tick('x', c, 'c', 'gold');
    g.curve(crossing, 'blue', { x: [0, 1] });
    g.dot([0, crossing(0)], 'red', { name: 'f(a) < 0', toward: -30 });
    g.dot([1, crossing(1)], 'red', { name: 'f(b) > 0', toward: 180 });
    g.dot([c, crossing(c)], 'gold', { r: 4.2 });
  },
  size: [340, 186],
  caption: '在 c 处看符号：哪边变号，根就落在哪半边',
  cells: (c) => [
    ['c', c.toFixed(3)],
    ['f(c)', crossing(c).toFixed(4)],
    ['根在哪半边', halfWithZero(c)[0] === 0 ? '[a, c]' : '[c, b]', 13],
  ],
  note:
    '两头的函数值一负一正，曲线又没有断，中间就一定有根；<b>有几个，它不管</b>。' +
    '想夹得更紧，就取涂色一段的中点，再看一次符号：每次都短一半，原来长 1，n 次以后只剩 $2^{-n}$。',
});

/** A strictly monotone function and its inverse. */
const m3invex = stepper('x', [0.4, 0.8, 1.2, 1.5, 1.55], {
  i0: 1,
  fig: (t) => squareMirror(t),
  caption: '两个点互为镜像：(x, f(x)) 与 (f(x), x) 关于 y = x 对称',
  cells: (t) => [
    ['x', t.toFixed(2)],
    ['f(x) = x²', (t * t).toFixed(4), 15],
    ['反函数读回', Math.sqrt(t * t).toFixed(4), 15, C.green],
  ],
  note:
    '$x\\ge0$ 时 $x^2$ 一路上升，每个 y 只有一个来处，所以倒得回去。<b>严格单调的函数都有反函数</b>，反函数的增减和它一样。' +
    '倒过来说不行：$\\frac1x$ 有反函数，可是它在整个定义域上并不单调。',
});

/** 1 − (2x − 1)² on the open interval (0, 1). */
const m3contopen = stepper('x₀', [0.1, 0.3, 0.5, 0.7, 0.9], {
  i0: 2,
  fmt: (t) => t.toFixed(2),
  fig: (t) => {
    const f = (v: number) => 1 - (2 * v - 1) ** 2;
    const g = paper([-0.1, 1.1], [0, 1.1], {
      axes: 'x',
      ticksX: [0, 1, [t, 'x₀']],
      title: 'f(x) = 1 − (2x − 1)²，0 < x < 1',
    });
    g.curve(f, 'blue', { x: [0, 1] });
    g.drop([t, f(t)], 'x', 'gold');
    g.dot([t, f(t)], 'gold', { r: 4.2 });
    for (const end of [0, 1]) g.dot([end, 0], 'red', { open: true });
  },
  caption: '开区间 (0,1)：两端是空心圈，端点不参与讨论',
  cells: (t) => [
    ['x₀', t.toFixed(2)],
    ['f(x₀)', (1 - (2 * t - 1) ** 2).toFixed(4)],
    ['端点算不算', '不算（开区间）', 13, C.ochre],
  ],
  note:
    '在开区间上连续，就是里面每一点都连续。拖到哪个 $x_0$，左右都还有地方，两边都能查。两头的空心圈不属于这个区间，那里有没有值、有没有极限，都不问。' +
    '所以 $\\frac1x$ 在 (0, 1) 上连续，尽管它在 0 旁边冲上天。',
});

/** The value at 1 moves, the two limits stay. */
const m3lr = stepper('f(1)', [1, 2, 3], {
  i0: 1,
  fig: (v) => {
    const g = jump();
    g.dots(
      [
        [1, 1],
        [1, 3],
      ],
      'blue',
      { open: true },
    );
    g.dot([1, v], 'gold', { r: 4.4, name: `f(1) = ${v}`, toward: v === 3 ? 180 : 0 });
  },
  caption: '把函数值那个点上下拖：看它能不能落到左边或右边那条线上',
  cells: (v) => [
    ['左极限', 1],
    ['右极限', 3],
    v === 2 ? no('连续情况', '左右都不连续', 12) : yes('连续情况', v === 1 ? '只左连续' : '只右连续', 12),
  ],
  ask: '左极限等于 $f(x_0)$，叫左连续；右极限等于 $f(x_0)$，叫右连续。两样都有，才是连续。',
  note:
    '左极限等于 $f(x_0)$，叫左连续；右极限等于 $f(x_0)$，叫右连续。两样都有，才是连续。' +
    '这里左右极限是 1 和 3，f(1) 只有一个，顾了左边就顾不了右边：<b>改一个点的值，补不好这个跳跃</b>。',
});

/** 1 − x² on the closed interval [−1, 1]. */
const m3contclose = stepper('x', [-1, -0.5, 0, 0.5, 1], {
  i0: 2,
  fmt: (t) => t.toFixed(1),
  fig: (t) => {
    const f = (v: number) => 1 - v * v;
    const g = paper([-1.2, 1.2], [0, 1.1], { axes: 'x', ticksX: [[-1, 'a'], [1, 'b']] }); // biome-ignore format: two ends
    g.curve(f, 'blue', { x: [-1, 1] });
    g.curve(f, 'green', { x: [Math.max(-1, t - 0.3), Math.min(1, t + 0.3)], width: 4 });
    g.drop([t, f(t)], 'x', 'gold');
    for (const end of [-1, 1]) g.dot([end, 0], 'blueInk');
    g.dot([t, f(t)], 'gold', { r: 4.2 });
  },
  caption: '闭区间 [a, b]：两端是实心点 —— 内部连续 + 端点单侧连续',
  cells: (t) => [
    ['x', t.toFixed(1)],
    ['f(x)', (1 - t * t).toFixed(3)],
    ['这一点的连续', t === 1 ? '左连续（只看左边）' : t === -1 ? '右连续（只看右边）' : '双侧连续', 11.5],
  ],
  ask: '里面的点，左右两边都要看。',
  note:
    '绿色的一段，是查这一点时要看的地方。里面的点两边都看；a 的左边、b 的右边不在区间里，<b>只看有的那一边</b>。' +
    '所以 $\\sqrt x$ 在 [0, 1] 上连续：0 的左边它没有值，也不要紧。',
});

/** x²/2 carries [0, 2] onto [0, 2]. */
const m3invcont = stepper('x', [0.2, 0.6, 1, 1.4, 1.8, 2], {
  i0: 2,
  fmt: (t) => t.toFixed(1),
  fig: (t) => {
    const g = paper([0, 2], [0, 1], {
      axes: '',
      legend: { ochre: '值域区间 [0, 2]', blue: '定义区间 [0, 2]' },
    });
    const carried = (v: number) => [(v * v) / 2, 0.85] as const;
    for (const v of range(0, 10)) g.line([v / 5, 0], carried(v / 5), 'hidden', { width: 1 });
    g.line([0, 0], [2, 0], 'blue', { width: 3 });
    g.line([0, 0.85], [2, 0.85], 'ochre', { width: 3 });
    g.line([t, 0], carried(t), 'blueInk', { width: 1.8 });
    g.dot([t, 0], 'blueInk', { name: 'x', toward: -90 });
    g.dot(carried(t), 'ochre', { name: 'y', toward: 90 });
  },
  caption: 'y = x²/2 把区间连续地、一对一地搬到值域上',
  cells: (t) => [
    ['x', t.toFixed(2)],
    ['y = x²/2', ((t * t) / 2).toFixed(4)],
    ['反函数读回', Math.sqrt(t * t).toFixed(4), 17, C.green],
  ],
  ask: '线从下往上读，是函数；从上往下读，是反函数。',
  note:
    '线从下往上读，是函数；从上往下读，是反函数。线和线不交叉，因为函数严格增加；上面那一段没有缺口，因为函数连续。' +
    '<b>两样合在一起，反函数也连续</b>：y 只挪一点点，x 不会突然跳开。',
});

const inner = (t: number) => (t * t) / 1.2;
const outer = (u: number) => Math.sin(0.9 * u) + 1;

/** From x to u = x²/1.2, and on to sin 0.9u + 1. */
const m3comp2 = stepper('x', [0.3, 0.6, 1, 1.4, 1.8, 2.2], {
  i0: 2,
  fmt: (t) => t.toFixed(1),
  fig: (t) => {
    const g = paper([0, 2.4], [-3.2, 2.1], {
      axes: 'x',
      title: ['上面那条曲线是复合后的 f(g(x))，一路没断', 'green'],
      legend: { blue: 'x（内层输入）', ochre: 'u = g(x)（内层输出 = 外层输入）' },
      foot: 'u = x²/1.2，f(u) = sin 0.9u + 1；黄线按一半的大小画',
    });
    const [u, y] = [inner(t), outer(inner(t))];
    g.curve((v) => outer(inner(v)), 'green');
    g.line([0, -1.4], [2.4, -1.4], 'ochre', { width: 3 });
    g.line([0, -2.8], [2.4, -2.8], 'blue', { width: 3 });
    g.line([t, -2.8], [u / 2, -1.4], 'ink', { width: 1.2, dash: true });
    g.line([u / 2, -1.4], [t, y], 'ink', { width: 1.2, dash: true });
    g.dot([t, -2.8], 'blueInk', { name: 'x', toward: -90 });
    g.dot([u / 2, -1.4], 'ochre', { name: 'u', toward: 90 });
    g.dot([t, y], 'green');
  },
  size: [340, 220],
  caption: '内层连续、外层连续 ⇒ 复合也连续（接力棒不掉）',
  cells: (t) => [
    ['x', t.toFixed(2)],
    ['u = g(x)', inner(t).toFixed(3)],
    ['f(u)', outer(inner(t)).toFixed(3)],
  ],
  note:
    '一棒接一棒：x 挪一点点，u 就只挪一点点；u 挪一点点，f(u) 也只挪一点点。' +
    '查的时候看两处：<b>里层在 x 处连续，外层在 u 处连续</b>，不是在 x 处。',
});

export const continuity = {
  m3elem,
  m3zero,
  m3invex,
  m3contopen,
  m3lr,
  m3contclose,
  m3invcont,
  m3comp2,
};
