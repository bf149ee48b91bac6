import { board } from '../kit/board';
import { namesOf, stepper } from '../kit/model';
import { equals } from '../kit/num';
import { sketch } from '../kit/paper';

/** The arithmetic mean is never below the geometric one. */

const PARTS = [[1.1, 1.9], [1.5, 1.5]] as const; // biome-ignore format: a table

const x9am = stepper('情形', ['a ≠ b', 'a = b'], {
  fig: (stop) => {
    const [a, b] = PARTS[stop]!;
    const height = Math.sqrt(a * b);
    const g = sketch([0, 3], [-0.15, 1.5], {
      title: `a + b = ${(a + b).toFixed(1)}，  2√(ab) ${equals(2 * height, 2)}`,
      // An empty line keeps the semicircle as large: its perpendicular grows towards a = b.
      foot: [stop ? '等号只有当 a = b 时取到' : '', 'blue'],
    });
    g.trace((t) => [1.5 + 1.5 * Math.cos(t), 1.5 * Math.sin(t)], [0, Math.PI], 'guide', { width: 1.4 });
    g.line([0, 0], [a, 0], 'ochre', { width: 2.6, name: 'a', toward: -90 });
    g.line([a, 0], [3, 0], 'grey', { width: 2.6, name: 'b', toward: -90 });
    if (stop === 0) g.line([1.5, 0], [1.5, 1.5], 'green', { width: 1.6, dash: true, name: '半径 (a+b)/2', toward: 0 });
    g.line([a, 0], [a, height], 'blue', { width: 2.4, name: '√(ab)', toward: 180 });
    g.dot([a, height], 'red', { r: 4 });
  }, // biome-ignore format: long lines
  caption: '半圆上的垂线永远不超过半径：这就是 a+b ≥ 2√(ab)',
  cells: (stop) => {
    const [a, b] = PARTS[stop]!;
    return [
      ['a + b', (a + b).toFixed(1)],
      ['2√(ab)', (2 * Math.sqrt(a * b)).toFixed(2)],
    ];
  },
  note: (stop) =>
    stop
      ? '垂线立在正中，就是半径：<b>等号只在 a = b 时取到</b>。$x+\\frac4x$（x > 0）最小是 $2\\sqrt4=4$，要 $x=\\frac4x$，即 x = 2；范围里没有 2，4 就取不到。三样都要查：是正数，和或积是定值，等号取得到。'
      : '直径是 a + b，垂线把它分成 a 和 b。垂线长设成 h，两边的小直角三角形相似，$h:a=b:h$，所以 $h=\\sqrt{ab}$，它比半径短。两个数是 −1 和 −4 时，和是 −5，$2\\sqrt{ab}$ 却是 4：<b>负数不能直接用</b>。',
});

const PROOFS = [
  { name: '作差法', steps: ['a + b − 2√ab', '= (√a − √b)² ≥ 0', '所以 a+b ≥ 2√ab'], how: '作差配方', heading: '1 作差法（最直接）' },
  { name: '分析法', steps: ['要证 a+b ≥ 2√ab', '只需 (√a−√b)² ≥ 0', '显然成立，倒推回去'], how: '执果索因', heading: '2 分析法（从结论往回走）' },
  { name: '反证法', steps: ['假设 a+b < 2√ab', '移项得 0 > (√a−√b)²', '与平方非负矛盾'], how: '否定结论', heading: '3 反证法（先否定结论）' },
]; // biome-ignore format: a table

const x9am3 = stepper('证法', namesOf(PROOFS), {
  fig: (stop) => {
    const { steps, heading } = PROOFS[stop]!;
    const g = board(1, 3, { title: [[heading, 'ochre']] });
    for (const [k, step] of steps.entries()) {
      g.tile([0, k], step, k ? 'ink' : 'blue');
      if (k) g.link([0, k - 1], [0, k]);
    }
  },
  caption: '三条路都通向同一个平方非负，挑顺手的写',
  cells: (stop) => [
    ['套路', PROOFS[stop]!.how, 12],
    ['落点', '平方非负', 12],
  ],
  note: [
    '$a=(\\sqrt a)^2$，$b=(\\sqrt b)^2$，减出来正好是完全平方。比大小，先试作差：<b>减完要化成一眼看得出正负的样子</b>，配方或者分解。',
    '每一步都写「只需证」，找的是上一步的理由。写成「因为 a+b ≥ 2√(ab)，所以……」就是<b>拿要证的当已知</b>，一分也没有。想好以后，也可以倒过来，从平方非负写起。',
    '从假设一步步推，推出「平方是负数」，假设就错了。结论里有「不」「至少」「唯一」时常用它；这里能直接证，不必绕。',
  ],
});

export const means = { x9am, x9am3 };
