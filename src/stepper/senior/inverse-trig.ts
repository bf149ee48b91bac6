import { namesOf, type StepperModel, stepper } from '../kit/model';
import { paper, type Range, type Sketch } from '../kit/paper';

interface Cut {
  name: 'sin' | 'cos';
  f: (x: number) => number;
  inverse: (y: number) => number;
  /** The piece that is cut out, with its ends as words. */
  piece: readonly [from: number, to: number];
  ends: readonly [from: string, to: string];
  /** Where the curve has the height ½. */
  halves: readonly number[];
  titles: readonly [whole: string, cut: string];
  /** The heights that the inverse needs. */
  heights: Range;
  captions: readonly [whole: string, cut: string, folded: string];
  notes: readonly string[];
}

/** A wave, the piece of it on which every height occurs once, and that piece folded over y = x. */
function cutting(cut: Cut): StepperModel<number> {
  const { name, f, inverse, piece, ends, heights } = cut;
  const interval = `[${ends.join(', ')}]`;

  const wave = (whole: boolean): Sketch => {
    const g = paper([-3.6, 3.6], [-1.3, 1.2], { title: cut.titles[whole ? 0 : 1] });
    g.curve(f, whole ? 'blue' : 'guide', { width: whole ? 2 : 1.2 });
    if (!whole) {
      for (const [k, end] of piece.entries()) g.upright(end, 'ochre', { name: ends[k], toward: k ? 0 : 180 });
      g.curve(f, 'blue', { width: 2.6, x: piece });
    }
    g.level(0.5, 'red', { width: 1, name: '½' });
    for (const t of cut.halves) if (whole || (t >= piece[0] && t <= piece[1])) g.dot([t, 0.5], 'red');
    return g;
  };

  /** Each point (t, f(t)) of the piece has become (f(t), t). */
  const folded = (): Sketch => {
    const g = paper([-2, 2], heights, { title: `y = arc${name} x`, aside: [`值域 ${interval}${name === 'cos' ? '，单调下降' : ''}`], equal: true });
    g.straight(1, 0, 'ochre', { width: 1.2, dash: true, name: 'y = x' });
    g.curve(f, 'guide', { width: 1.6, dash: true, x: piece });
    g.trace((t) => [f(t), t], piece, 'blue', { width: 2.2 });
    g.dot([inverse(1), 1], 'guide');
    g.dot([1, inverse(1)], 'red');
    return g;
  }; // biome-ignore format: long lines

  return stepper('阶段', [`${name} 全曲线`, '剪成一段', `arc${name}`], {
    i0: 1,
    fig: (stop) => (stop === 2 ? folded() : wave(stop === 0)),
    size: [340, 204],
    caption: (stop) => cut.captions[stop]!,
    cells: (stop) => [
      ['定义域', ['全体实数', interval, '[−1, 1]'][stop]!, 13],
      ['值域', ['[−1, 1]', '[−1, 1]', interval][stop]!, 13],
    ],
    note: (stop) => cut.notes[stop]!,
  });
}

const x8asin = cutting({
  name: 'sin',
  f: Math.sin,
  inverse: Math.asin,
  piece: [-Math.PI / 2, Math.PI / 2],
  ends: ['−π/2', 'π/2'],
  halves: [Math.PI / 6, (5 * Math.PI) / 6],
  titles: ['整条 sin 波浪：一波一波重复，没法掉头', '剪出 [−π/2, π/2] 这一段，sin 才是一对一'],
  heights: [-1.7, 1.7],
  captions: [
    '想定义 arcsin，先得把 sin 剪成一段单调的',
    '想定义 arcsin，先得把 sin 剪成一段单调的',
    'arcsin 就是 sin 那一段沿 y = x 折过来的样子',
  ],
  notes: [
    '「哪个角的正弦是 ½？」30° 是，150° 也是，再转一圈还有。一个问题有许多答案，就不是函数，所以 sin 不能整条掉头。',
    '从 $-\\frac\\pi2$ 到 $\\frac\\pi2$，sin 一路上升，从 −1 到 1 的每个高度正好经过一次。红虚线碰到蓝线只有一次，在 $\\frac\\pi6$。',
    '灰点 $(\\frac\\pi2,1)$ 折过去，成了红点 $(1,\\frac\\pi2)$：$\\arcsin1=\\frac\\pi2$。<b>答案只能在剪出的那段里</b>：$\\arcsin(\\sin150^\\circ)$ 是 30°，不是 150°。',
  ],
});

const x8acos = cutting({
  name: 'cos',
  f: Math.cos,
  inverse: Math.acos,
  piece: [0, Math.PI],
  ends: ['0', 'π'],
  halves: [-Math.PI / 3, Math.PI / 3],
  titles: ['整条 cos 波浪：左右对称，同样没法掉头', '剪出 [0, π] 这一段：cos 从 1 一路降到 −1'],
  heights: [-1.1, 3.3],
  captions: [
    '想定义 arccos，也得先把 cos 剪成一段单调的',
    'arccos 选的是 [0, π] 这一段，所以它的值总落在第一、第二象限（含边界）',
    'arccos 的图整体翻到 x 轴上方，因为 cos 在 [0, π] 上从 1 降到 −1',
  ],
  notes: [
    'cos 左右对称，原点右边有的高度，左边也都有。要掉头，先剪一段：把剪 sin 的那把剪刀搬过来，行不行？',
    'cos 不能学 sin 剪 $[-\\frac\\pi2,\\frac\\pi2]$：那一段先升后降，又没有负的值。从 0 到 π 才一路下降，1 到 −1 每个高度经过一次。',
    '灰点 (0, 1) 折过去，成了红点 (1, 0)。arccos 从 π 一路降到 0，从不为负；arcsin 从 $-\\frac\\pi2$ 一路升到 $\\frac\\pi2$。<b>遇到负数，两个差得最明显</b>：$\\arcsin(-\\frac12)=-\\frac\\pi6$，$\\arccos(-\\frac12)=\\frac{2\\pi}3$。',
  ],
});

interface Arc {
  name: string;
  f: (x: number) => number;
  /** How far the curve reaches, and between which angles. */
  x: Range;
  angles: Range;
  /** The same in words. */
  words: readonly [numbers: string, angles: string];
  note: string;
}
const [RIGHT, FLAT] = [Math.PI / 2, Math.PI];
const ARCS: readonly Arc[] = [
  {
    name: 'arcsin',
    f: Math.asin,
    x: [-1, 1],
    angles: [-RIGHT, RIGHT],
    words: ['[−1, 1]', '[−π/2, π/2]'],
    note: '正弦只有 −1 到 1，别的数放不进来。曲线的两头正好踩在带子的边上：$\\arcsin1=\\frac\\pi2$。',
  },
  {
    name: 'arccos',
    f: Math.acos,
    x: [-1, 1],
    angles: [0, FLAT],
    words: ['[−1, 1]', '[0, π]'],
    note: '放得进的数和 arcsin 一样，带子却往上挪了：<b>负数换来的是比 $\\frac\\pi2$ 大的角，不是负角</b>。两头也踩在边上。',
  },
  {
    name: 'arctan',
    f: Math.atan,
    x: [-5, 5],
    angles: [-RIGHT, RIGHT],
    words: ['全体实数', '(−π/2, π/2)'],
    note: '带子和 arcsin 的一样宽，曲线却往两边伸个没完，越来越靠近带子的边，永远差一点。',
  },
  {
    name: 'arccot',
    f: (x) => RIGHT - Math.atan(x),
    x: [-5, 5],
    angles: [0, FLAT],
    words: ['全体实数', '(0, π)'],
    note: '把 arctan 上下翻过来，再抬高 $\\frac\\pi2$，就是它。所以两个角加起来总是 $\\frac\\pi2$。',
  },
];

/** The four inverse functions, each with the angles that it can give. */
const arcs = stepper('函数', namesOf(ARCS), {
  fig: (stop) => {
    const { f, x, angles } = ARCS[stop]!;
    const g = paper([-5, 5], [-1.9, 3.5], {
      ticksX: [-1, 1],
      ticksY: [[-RIGHT, '−π/2'], [RIGHT, 'π/2'], [FLAT, 'π']],
    }); // biome-ignore format: a table
    const [low, high] = angles;
    g.fill([[-5, low], [5, low], [5, high], [-5, high]], 'blue', 0.15); // biome-ignore format: four corners
    g.curve(f, 'blue', { x, width: 2.4 });
    if (x[1] === 1) g.dots([[-1, f(-1)], [1, f(1)]], 'blue'); // biome-ignore format: two ends
  },
  size: [340, 204],
  cells: (stop) => [
    ['放得进的数', ARCS[stop]!.words[0], 14],
    ['给得出的角', ARCS[stop]!.words[1], 14],
  ],
  note: (stop) => ARCS[stop]!.note,
});

export const inverseTrig = { x8asin, x8acos, arcs };
