import { oneOf, type StepperModel, stepper } from '../kit/model';
import { paper, type Range, type Sketch } from '../kit/paper';
import { range } from '../kit/plot';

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
  captions: readonly [cut: string, folded: string];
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
    const g = paper([-3.4, 3.4], heights, { title: `y = arc${name} x`, aside: [`值域 ${interval}`], equal: true });
    g.straight(1, 0, 'ochre', { width: 1.2, dash: true, name: 'y = x' });
    g.curve(f, 'guide', { width: 1.6, dash: true, x: piece });
    g.trace((t) => [f(t), t], piece, 'blue', { width: 2.2 });
    g.dot([inverse(1), 1], 'guide');
    g.dot([1, inverse(1)], 'red');
    return g;
  }; // biome-ignore format: long lines

  return stepper({
    lab: '阶段',
    vals: range(0, 2),
    i0: 1,
    fmt: oneOf(`${name} 全曲线`, '剪成一段', `arc${name}`),
    fig: (stop) => (stop === 2 ? folded() : wave(stop === 0)),
    size: [340, 204],
    caption: (stop) => cut.captions[stop === 2 ? 1 : 0],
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
  captions: ['想定义 arcsin，先得把 sin 剪成一段单调的', 'arcsin 就是 sin 那一段沿 y = x 折过来的样子'],
  notes: [
    '「哪个角的正弦是 ½？」30° 是，150° 也是，再转一圈还有。一个问题有许多答案，就不是函数，所以 sin 不能整条掉头。',
    '从 $-\\frac\\pi2$ 到 $\\frac\\pi2$，sin 一路上升，从 −1 到 1 的每个高度正好经过一次。虚线碰到蓝线只有一次，在 $\\frac\\pi6$。',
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
    'arccos 选的是 [0, π] 这一段，所以它的值总落在第一、第二象限',
    'arccos 的图整体翻到 x 轴上方，因为 cos 在 [0, π] 上从 1 降到 −1',
  ],
  notes: [
    '余弦是 ½ 的角，左边有 −60°，右边有 60°：cos 左右对称，每个高度至少碰上两次。要掉头，先剪一段。',
    'cos 不能学 sin 剪 $[-\\frac\\pi2,\\frac\\pi2]$：那一段先升后降，又没有负的值。从 0 到 π 才一路下降，1 到 −1 每个高度经过一次。',
    'arccos 的值从 0 到 π，一路下降，从不为负；arcsin 的值从 $-\\frac\\pi2$ 到 $\\frac\\pi2$，一路上升。<b>遇到负数，两个差得最明显</b>：$\\arcsin(-\\frac12)=-\\frac\\pi6$，$\\arccos(-\\frac12)=\\frac{2\\pi}3$。',
  ],
});

export const inverseTrig = { x8asin, x8acos };
