import type { Colour } from '../kit/colours';
import type { Words } from '../kit/frame';
import { stepper } from '../kit/model';
import { radians } from '../kit/num';
import { paper, type Sketch, sketch, unitPoint } from '../kit/paper';
import { range } from '../kit/plot';
import type { Point } from '../kit/svg';

const O: Point = [0, 0];
const RIGHT: Point = [1, 0];

/** A quarter of the unit circle, large enough to see lengths in it. */
function quarter(title: readonly Words[], aside: readonly Words[]): Sketch {
  const g = paper([0, 1.05], [0, 1.05], { equal: true, title, aside });
  g.trace(unitPoint, [0, 90], 'guide', { width: 1.2 });
  return g;
}

const PAIRS = [[25, 35], [40, 50], [15, 30]] as const; // biome-ignore format: a table

/** Two turns after each other, and the horizontal way of the end point in two pieces. */
const x9dsum = stepper('α，β', range(0, 2), {
  fmt: (k) => PAIRS[k]!.map((angle) => `${angle}°`).join(' + '),
  fig: (k) => {
    const [alpha, beta] = PAIRS[k]!;
    const g = quarter(
      [
        `α = ${alpha}°，β = ${beta}°：先转 α，再接着转 β`,
        'P₁ 的坐标是 (cosα, sinα)，P₂ 是 (cos(α+β), sin(α+β))',
      ],
      [
        'OQ = cos β',
        ['OM = cos α cos β', 'ochre'],
        ['NM = sin α sin β', 'green'],
        ['ON = OM − NM', 'red'],
        ['= cos(α+β)', 'red'],
      ],
    );
    const [P1, P2, Q] = [
      unitPoint(alpha),
      unitPoint(alpha + beta),
      unitPoint(alpha, Math.cos(radians(beta))),
    ];
    g.line(O, P1, 'blue');
    g.line(O, P2, 'red');
    g.angle(O, RIGHT, P1, 26, 'blue', { name: 'α' });
    g.angle(O, P1, P2, 34, 'red', { name: 'β' });
    g.line(P2, Q, 'ochre');
    g.square(Q, P2, O);
    g.drop(Q, 'x', 'ochre');
    g.drop(P2, 'x', 'red');
    g.line([P2[0], 0], [Q[0], 0], 'green', { width: 4 });
    g.dot(P1, 'blue', { r: 3, name: 'P₁' });
    g.dot(P2, 'red', { name: 'P₂' });
    g.dot(Q, 'ochre', { r: 3, name: 'Q', toward: -45 });
    g.tick('x', Q[0], 'M', 'ochre');
    g.tick('x', P2[0], 'N', 'red');
  },
  size: [340, 196],
  caption: '两次旋转接起来：坐标一比较，和角公式就出来了',
  cells: (k) => {
    const sum = radians(PAIRS[k]![0] + PAIRS[k]![1]);
    return [
      ['cos(α+β)', Math.cos(sum).toFixed(3)],
      ['sin(α+β)', Math.sin(sum).toFixed(3)],
    ];
  },
  note: (k) => {
    const [alpha, beta] = PAIRS[k]!;
    const both = Math.cos(radians(alpha)) + Math.cos(radians(beta));
    return (
      '从 P₂ 向 α 的终边作垂线，垂足是 Q。OQ 长 cosβ，横着占的 OM 就是 cosα·cosβ。P₂ 的横坐标 ON 就是 cos(α+β)，它等于 OM 减去绿色的 NM：$\\cos(\\alpha+\\beta)=\\cos\\alpha\\cos\\beta-\\sin\\alpha\\sin\\beta$。量高度，得 $\\sin(\\alpha+\\beta)=\\sin\\alpha\\cos\\beta+\\cos\\alpha\\sin\\beta$。符号记<b>正同余反</b>，正切是分子同、分母反。' +
      `cos(α+β) 不是 cosα + cosβ：${alpha}° 和 ${beta}° 的余弦加起来约是 ${both.toFixed(2)}，哪个余弦也没有这么大。`
    );
  },
});

/** The middle of a chord lies as high as its ends do on average: both formulas are that one sentence. */
function chord(
  low: number,
  high: number,
  names: readonly [low: string, high: string, middle: string, half: string],
  title: readonly Words[],
  aside: readonly Words[],
): Sketch {
  const g = quarter(title, aside);
  const [a, b] = [unitPoint(low), unitPoint(high)];
  const middle: Point = [(a[0] + b[0]) / 2, (a[1] + b[1]) / 2];
  g.line(a, b, 'ink', { width: 1.4 });
  g.line(O, unitPoint((low + high) / 2), 'ochre', { width: 1.4 });
  g.angle(O, a, middle, 44, 'green', { name: names[3] });
  const ends: [Point, Colour, string][] = [[a, 'red', names[0]], [b, 'blue', names[1]], [middle, 'ochre', names[2]]]; // biome-ignore format: a table
  for (const [p, colour, name] of ends) {
    g.line(O, p, colour, { width: 1, dash: true });
    g.line(p, [p[0], 0], colour, { dash: true });
    g.dot(p, colour, { name });
  }
  return g;
}

const x9jh = stepper('招式', ['积化和差', '和差化积', '辅助角'], {
  fig: (stop) => {
    if (stop === 0)
      return chord(
        30,
        70,
        ['α−β', 'α+β', 'α', 'β'],
        ['积化和差：α = 50°，β = 20°', 'sinα·cosβ = ½[sin(α+β) + sin(α−β)]'],
        [
          ['蓝：sin(α+β) ≈ 0.940', 'blue'],
          ['红：sin(α−β) = 0.5', 'red'],
          ['中点：sinα·cosβ', 'ochre'],
          ['= 两端的平均 ≈ 0.720', 'ochre'],
        ],
      );
    if (stop === 1)
      return chord(
        20,
        50,
        ['β', 'α', '(α+β)/2', ''],
        ['和差化积：角换成 (α+β)/2 与 (α−β)/2', 'sinα + sinβ = 2 sin35°·cos15°'],
        [
          ['蓝：sin50° ≈ 0.766', 'blue'],
          ['红：sin20° ≈ 0.342', 'red'],
          ['绿角：(α−β)/2 = 15°', 'green'],
          ['中点：sin35°·cos15°', 'ochre'],
          ['≈ 0.554，两倍 ≈ 1.108', 'ochre'],
        ],
      );
    const g = sketch([-0.5, 3.5], [0, 4], {
      title: '题：3 sin x + 4 cos x = 5 sin(x + φ)',
      aside: [['a sin x + b cos x', 'blue'], ['= R sin(x + φ)', 'blue'], 'R = √(a² + b²)', 'tan φ = b / a'],
    });
    const [corner, top]: [Point, Point] = [[3, 0], [3, 4]]; // biome-ignore format: two points
    g.line(O, corner, 'blue');
    g.line(corner, top, 'red');
    g.line(O, top, 'ochre');
    g.along(O, corner, 'a = 3', -90, 'blue');
    g.along(corner, top, 'b = 4', 0, 'red');
    g.along(O, top, 'R = 5', 135, 'ochre');
    g.angle(O, corner, top, 22, 'ochre', { name: 'φ' });
  },
  size: [340, 196],
  caption: (stop) =>
    stop === 2 ? '辅助角：把两项并成一项，R 是斜边、φ 是夹角' : '同一个公式两头用：正着展开，反着化成乘积',
  cells: (stop) => [
    [
      '公式',
      ['sinαcosβ = ½[sin(α+β)+sin(α−β)]', 'sinα+sinβ = 2sin((α+β)/2)cos((α−β)/2)', 'a sinx + b cosx = R sin(x+φ)'][stop]!,
      13,
    ],
    ['角', ['α+β 与 α−β', '(α+β)/2 与 (α−β)/2', 'R=√(a²+b²)，tanφ=b/a'][stop]!, 13],
  ], // biome-ignore format: a list
  note: [
    '弦的中点在 α 的方向上，离圆心 cosβ，所以高 sinα·cosβ；中点的高又是两端的平均。把 sin(α+β) 和 sin(α−β) 的展开式加起来，也得这个式子：cosα sinβ 一加一减，消掉了。',
    '还是看弦的中点，这回先知道两端。中点的方向是 $\\frac{\\alpha+\\beta}2$，离圆心 $\\cos\\frac{\\alpha-\\beta}2$，两端的高加起来是它的<b>两倍，这个 2 别丢</b>。余弦相减还多一个负号：$\\cos\\alpha-\\cos\\beta=-2\\sin\\frac{\\alpha+\\beta}2\\sin\\frac{\\alpha-\\beta}2$。',
    '一眼看出最大值：3 sin x + 4 cos x 最大是 5，不是 7，因为 sin x 和 cos x 不会同时是 1。<b>φ 在哪个象限，看点 (a, b)</b>：−sin x + cos x 的 φ 是 135°，只按 tanφ = −1 会误取 −45°。',
  ],
});

/** The plate ACBD on its diagonal AB = 1: both triangles over AB have a right angle. */
const X = 40.89;
const PLATE: Record<'A' | 'B' | 'C' | 'D', Point> = {
  A: O,
  B: RIGHT,
  C: unitPoint(X, Math.cos(radians(X))),
  D: unitPoint(-30 - X, Math.sin(radians(60 - X))),
};

function plate(title: Words | undefined, foot: string, aside: readonly Words[]): Sketch {
  const g = sketch([-0.05, 1.05], [-0.35, 0.5], { title, foot, aside });
  const { A, B, C, D } = PLATE;
  g.fill([A, C, B, D], 'face', 1);
  for (const end of [A, B]) {
    g.line(end, C, 'blue', { width: 1.6 });
    g.line(end, D, 'red', { width: 1.6 });
  }
  g.line(A, B, 'ink', { width: 2.4 });
  g.square(C, A, B, 'blue');
  g.square(D, A, B, 'red');
  g.name(A, 'A', 180, 'blue');
  g.name(B, 'B', 0, 'blue');
  g.name(C, 'C', 90, 'blue');
  g.name(D, 'D', -135, 'red');
  return g;
}

const x9treq = stepper('步骤', ['列式', '化 tan', '截范围'], {
  fig: (stop) => {
    if (stop === 1)
      return plate(undefined, '', [
        ['sin x = 2 sin(60° − x)', 'blue'],
        '= 2(√3/2 cos x − 1/2 sin x)',
        '= √3 cos x − sin x',
        ['⇒ 2 sin x = √3 cos x', 'blue'],
        ['⇒ tan x = √3/2 ≈ 0.866', 'red'],
        ['⇒ x ≈ 40.9°', 'red'],
        '展开 → 合并 → 变成一个 tan',
      ]);
    if (stop === 2)
      return plate(undefined, '', [
        ['先解全部，再截范围', 'blue'],
        'tan x = √3/2',
        '⇒ x ≈ 40.9° + k·180°',
        ['车间只要 0° < x < 60° 里那个', 'blue'],
        ['⇒ x ≈ 40.9°（k = 0）', 'red'],
        '验：sin 40.9° ≈ 0.65',
        '2 sin 19.1° ≈ 0.65 ✓',
      ]);
    const { A, B, C, D } = PLATE;
    const g = plate('钢板：AB·sin x = 8，AB·sin(60°−x) = 4', '两式相除消去 AB：sin x = 2 sin(60°−x)', []);
    g.angle(A, B, C, 26, 'blue', { name: 'x' });
    g.angle(B, A, D, 44, 'red', { name: '60°−x' });
    g.along(B, C, '8', 45, 'blue');
    g.along(A, D, '4', 180, 'red');
  },
  size: [340, 200],
  caption: '这个三角方程：先化成 tan，再按范围截取',
  cells: (stop) => [
    ['这一步', ['AB·sinx=8，AB·sin(60°−x)=4', '2sinx=√3cosx ⇒ tanx=√3/2', 'x≈40.9°+k·180°，取 0&lt;x&lt;60°'][stop]!, 13],
    ['要点', ['两式相除消去 AB', '化成一个 tan 就能解', '先解全部、再按范围截'][stop]!, 13],
  ], // biome-ignore format: a list
  note: [
    'C、D 都是直角，AB 是两个直角三角形公共的斜边，A 角 x 和 B 角合起来 60°。两条边各写一个式子，一除，不知道的 AB 就没了。',
    'sin(60°−x) 不能拆成 sin60° − sin x，要用差角公式：$2(\\frac{\\sqrt3}2\\cos x-\\frac12\\sin x)$。两边同除以 cos x，只剩一个 tan。<b>除之前问一句</b>：cos x 会不会是 0？这里 x 比 60° 小，不会。',
    '代数方程的根数得完，这个方程隔 180° 又来一个。先写全，再按题目留下用得上的。最后代回原来的方程：两边都约是 0.65，AB 就是 $8\\div\\sin40.9^\\circ\\approx12.2$。',
  ],
});

export const sumFormulas = { x9dsum, x9jh, x9treq };
