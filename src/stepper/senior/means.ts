import { C } from '../kit/colours';
import { oneOf, stepper } from '../kit/model';
import { range } from '../kit/plot';
import { ngon } from '../kit/shapes';
import { dot, line, path, rect, text } from '../kit/svg';

/** The arithmetic mean is never below the geometric one. */

const PARTS = [[1.1, 1.9], [1.5, 1.5]] as const; // biome-ignore format: a table

const x9am = stepper({
  lab: '情形',
  vals: [0, 1],
  fmt: oneOf('a ≠ b', 'a = b'),
  fig: (stop) => {
    const [a, b] = PARTS[stop]!;
    const [left, base, unit] = [54, 154, 76];
    const split = left + a * unit;
    const height = Math.sqrt(a * b) * unit;
    const centre = left + 1.5 * unit;
    return [
      text(24, 22, `a + b = ${(a + b).toFixed(1)}，  2√(ab) = ${(2 * Math.sqrt(a * b)).toFixed(2)}`, C.blueInk),
      path(ngon(centre, base, 1.5 * unit, 1.5 * unit, 128).slice(64).concat([[left + 3 * unit, base]]), C.axis, 1.4),
      line(left, base, split, base, C.ochre, 2.6),
      line(split, base, left + 3 * unit, base, C.grey, 2.6),
      text(left + (a * unit) / 2, base + 16, 'a', C.ochre, 'middle'),
      text(split + (b * unit) / 2, base + 16, 'b', C.grey, 'middle'),
      stop === 0 && [
        line(centre, base, centre, base - 1.5 * unit, C.green, 1.6, '4 3'),
        text(centre + 6, 100, '半径 (a+b)/2', C.green),
      ],
      line(split, base, split, base - height, C.blue, 2.4),
      dot(split, base - height, C.red, 4),
      text(split - 6, 128, '√(ab)', C.blue, 'end'),
    ];
  }, // biome-ignore format: a list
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
      : '直径是 a + b，垂线把它分成 a 和 b。两边的小直角三角形相似，$h:a=b:h$，所以垂线长 $\\sqrt{ab}$，它比半径短。两个数是 −1 和 −4 时，和是 −5，$2\\sqrt{ab}$ 却是 4：<b>负数不能直接用</b>。',
});

const PROOFS = [
  { name: '作差法', steps: ['a + b − 2√(ab)', '= (√a − √b)² ≥ 0', '所以 a+b ≥ 2√(ab)'], how: '作差配方', heading: '1 作差法（最直接）' },
  { name: '分析法', steps: ['要证 a+b ≥ 2√(ab)', '只需 (√a−√b)² ≥ 0', '显然成立，倒推回去'], how: '执果索因', heading: '2 分析法（从结论往回走）' },
  { name: '反证法', steps: ['假设 a+b < 2√(ab)', '移项得 (√a−√b)² < 0', '与平方非负矛盾'], how: '否定结论', heading: '3 反证法（先否定结论）' },
]; // biome-ignore format: a table

const x9am3 = stepper({
  lab: '证法',
  vals: range(0, 2),
  fmt: (stop) => PROOFS[stop]!.name,
  fig: (stop) => {
    const { steps, heading } = PROOFS[stop]!;
    return [
      text(24, 24, heading, C.ochre),
      steps.map((step, k) => [
        rect(70, 38 + 46 * k, 200, 30, k ? '#FBFCFE' : '#EAF2FB', { stroke: k ? '#DCE4EC' : C.blue, round: 6 }),
        text(170, 57 + 46 * k, step, k ? C.slate : C.blueInk, 'middle'),
        k > 0 && text(170, 34 + 46 * k, '↓', C.grey, 'middle'),
      ]),
    ];
  }, // biome-ignore format: a list
  caption: '三条路都通向同一个平方非负，挑顺手的写',
  cells: (stop) => [
    ['套路', PROOFS[stop]!.how, 12],
    ['落点', '平方非负', 12],
  ],
  note: (stop) =>
    [
      '$a=(\\sqrt a)^2$，$b=(\\sqrt b)^2$，减出来正好是完全平方，所以先要 a、b 不是负的。比大小，先试作差：<b>减完要化成一眼看得出正负的样子</b>，配方或者分解。',
      '每一步都写「只需证」，找的是上一步的理由。写成「因为 a+b ≥ 2√(ab)，所以……」就是<b>拿要证的当已知</b>，一分也没有。想好以后，也可以倒过来，从平方非负写起。',
      '从假设一步步推，推出「平方是负数」，假设就错了。结论里有「不」「至少」「唯一」时用它最省力；这里能直接证，不必绕。',
    ][stop]!,
});

export const means = { x9am, x9am3 };
