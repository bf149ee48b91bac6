import { C } from '../kit/colours';
import { oneOf, stepper } from '../kit/model';
import { radians } from '../kit/num';
import { range, rule } from '../kit/plot';
import { polar } from '../kit/shapes';
import { type Art, arc, beside, dot, line, type Point, poly, text } from '../kit/svg';

/** A quarter of the unit circle, large enough to see lengths in it. */
const O: Point = [40, 176];
const on = (angle: number, r = 1): Point => polar(...O, 112 * r, radians(angle));
const quarter = (): Art => [
  line(O[0] - 12, O[1], 176, O[1], C.axis, 1.2),
  line(O[0], O[1] + 8, O[0], 50, C.axis, 1.2),
  arc(...O, 112, 0, 90, C.axis, 1.2),
];
const ray = (angle: number, colour: string, width = 1.8) => line(...O, ...on(angle), colour, width);
/** The height of a point above the horizontal axis. */
const height = ([x, y]: Point, colour: string, width = 1.6) => line(x, y, x, O[1], colour, width, '4 3');

const PAIRS = [[25, 35], [40, 50], [15, 30]] as const; // biome-ignore format: a table

/** Two turns after each other, and the horizontal way of the end point in two pieces. */
const x9dsum = stepper({
  lab: 'α，β',
  vals: range(0, 2),
  fmt: (k) => PAIRS[k]!.map((angle) => `${angle}°`).join(' + '),
  fig: (k) => {
    const [alpha, beta] = PAIRS[k]!;
    const [P1, P2] = [on(alpha), on(alpha + beta)];
    const Q = on(alpha, Math.cos(radians(beta)));
    const [M, N]: [Point, Point] = [[Q[0], O[1]], [P2[0], O[1]]]; // biome-ignore format: two points
    return [
      rule(`α = ${alpha}°，β = ${beta}°：先转 α，再接着转 β`, 'P₂ 向 α 的终边作垂线，垂足是 Q'),
      quarter(),
      ray(alpha, C.blue),
      ray(alpha + beta, C.red, 2),
      arc(...O, 26, 0, alpha, C.blue, 1.4),
      arc(...O, 34, alpha, alpha + beta, C.red, 1.4),
      line(...P2, ...Q, C.ochre, 1.8),
      height(Q, C.ochre),
      height(P2, C.red),
      line(...N, ...M, C.green, 4),
      dot(...P1, C.blue, 3),
      dot(...P2, C.red),
      dot(...Q, C.ochre, 3),
      beside(...P1, 'P₁', 'above-right', C.blue),
      beside(...P2, 'P₂', 'above-right', C.red),
      text(Q[0] + 6, Q[1] + 14, 'Q', C.ochre),
      text(M[0], O[1] + 16, 'M', C.ochre, 'middle'),
      text(N[0] - (alpha + beta === 90 ? 10 : 0), O[1] + 16, 'N', C.red, 'middle'),
      text(200, 82, 'OQ = cos β'),
      text(200, 102, 'OM = cos α cos β', C.ochre),
      text(200, 122, 'NM = sin α sin β', C.green),
      text(200, 142, 'ON = OM − NM', C.red),
      text(200, 160, '= cos(α+β)', C.red),
    ];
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
  note:
    'P₂ 的横坐标 ON 就是 cos(α+β)，它等于 OM 减去绿色的 NM：$\\cos(\\alpha+\\beta)=\\cos\\alpha\\cos\\beta-\\sin\\alpha\\sin\\beta$。量高度，得 $\\sin(\\alpha+\\beta)=\\sin\\alpha\\cos\\beta+\\cos\\alpha\\sin\\beta$。符号记<b>正同余反</b>，正切是分子同、分母反。' +
    'cos(α+β) 不是 cosα + cosβ：25° 和 35° 的余弦加起来是 1.73，哪个余弦也没有这么大。',
});

/** The middle of a chord lies as high as its ends do on average: both formulas are that one sentence. */
const chord = (low: number, high: number): Art => {
  const [A, B] = [on(low), on(high)];
  const middle: Point = [(A[0] + B[0]) / 2, (A[1] + B[1]) / 2];
  return [
    quarter(),
    line(...A, ...B, C.slate, 1.4),
    ray((low + high) / 2, C.ochre, 1.4),
    height(A, C.red, 2),
    height(B, C.blue, 2),
    height(middle, C.ochre, 2),
    dot(...A, C.red),
    dot(...B, C.blue),
    dot(...middle, C.ochre),
    beside(...A, `${low}°`, 'above-right', C.red),
    beside(...B, `${high}°`, 'above-right', C.blue),
  ];
};

const x9jh = stepper({
  lab: '招式',
  vals: range(0, 2),
  fmt: oneOf('积化和差', '和差化积', '辅助角'),
  fig: (stop) => {
    if (stop === 0)
      return [
        rule('积化和差：α = 50°，β = 20°', 'sinα·cosβ = ½[sin(α+β) + sin(α−β)]'),
        chord(30, 70),
        text(190, 92, '蓝：sin(α+β) = 0.94', C.blue),
        text(190, 112, '红：sin(α−β) = 0.50', C.red),
        text(190, 132, '中点：sinα·cosβ', C.ochre),
        text(190, 150, '= 两端的平均 0.72', C.ochre),
      ];
    if (stop === 1)
      return [
        rule('和差化积：角换成 (α+β)/2 与 (α−β)/2', 'sinα + sinβ = 2 sin35°·cos15°'),
        chord(20, 50),
        text(190, 92, '蓝：sin50° = 0.77', C.blue),
        text(190, 112, '红：sin20° = 0.34', C.red),
        text(190, 132, '中点：sin35°·cos15°', C.ochre),
        text(190, 150, '= 0.55，两倍是 1.11', C.ochre),
      ];
    const [vertex, corner, top]: Point[] = [[44, 156], [119, 156], [119, 56]]; // biome-ignore format: a list
    return [
      poly([vertex!, corner!, top!], C.back),
      line(...vertex!, ...corner!, C.blue, 2.2),
      line(...corner!, ...top!, C.red, 2.2),
      line(...vertex!, ...top!, C.ochre, 2.2),
      arc(...vertex!, 22, 0, 53.13, C.ochre, 1.6),
      text(70, 146, 'φ', C.ochre),
      text(82, 172, 'a = 3', C.blue, 'middle'),
      text(125, 112, 'b = 4', C.red),
      text(72, 98, 'R = 5', C.ochre, 'end'),
      text(186, 70, 'a sin x + b cos x', C.blueInk),
      text(186, 90, '= R sin(x + φ)', C.blueInk),
      text(186, 112, 'R = √(a² + b²)'),
      text(186, 138, 'tan φ = b / a'),
      text(24, 24, '3 sin x + 4 cos x = 5 sin(x + φ)', C.blueInk),
    ];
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
  note: (stop) =>
    [
      '弦的中点在 α 的方向上，离圆心 cosβ，所以高 sinα·cosβ；中点的高又是两端的平均。把 sin(α+β) 和 sin(α−β) 的展开式加起来，也得这个式子：cosα sinβ 一加一减，消掉了。',
      '还是那条弦，这回先知道两端。中点的方向是 $\\frac{\\alpha+\\beta}2$，离圆心 $\\cos\\frac{\\alpha-\\beta}2$，两端的高加起来是它的<b>两倍，这个 2 别丢</b>。余弦相减还多一个负号：$\\cos\\alpha-\\cos\\beta=-2\\sin\\frac{\\alpha+\\beta}2\\sin\\frac{\\alpha-\\beta}2$。',
      '一眼看出最大值：3 sin x + 4 cos x 最大是 5，不是 7，因为 sin x 和 cos x 不会同时是 1。<b>φ 在哪个象限，看点 (a, b)</b>：−sin x + cos x 的 φ 是 135°，只按 tanφ = −1 会误取 −45°。',
    ][stop]!,
});

/** The plate ACBD: both triangles over AB have a right angle. */
const PLATE = { A: [96, 104], B: [246, 104], C: [181.7, 29.8], D: [112, 150.4] } as const;

function plate(
  scale: number,
  dx: number,
  dy: number,
): { corners: Record<keyof typeof PLATE, Point>; art: Art } {
  const at = ([x, y]: Point): Point => [dx + scale * x, dy + scale * y];
  const corners = { A: at(PLATE.A), B: at(PLATE.B), C: at(PLATE.C), D: at(PLATE.D) };
  const { A, B, C: top, D } = corners;
  return {
    corners,
    art: [
      poly([A, top, B, D], C.back),
      line(...A, ...top, C.blue, 1.6),
      line(...B, ...top, C.blue, 1.6),
      line(...A, ...D, C.red, 1.6),
      line(...B, ...D, C.red, 1.6),
      line(...A, ...B, C.blueInk, 2.4),
      text(A[0] - 6, A[1] + 4, 'A', C.blueInk, 'end'),
      text(B[0] + 6, B[1] + 4, 'B', C.blueInk),
      text(top[0], top[1] - 6, 'C', C.blueInk, 'middle'),
      text(D[0] - 6, D[1] + 10, 'D', C.red, 'end'),
    ],
  };
}

const x9treq = stepper({
  lab: '步骤',
  vals: range(0, 2),
  fmt: oneOf('列式', '化 tan', '截范围'),
  fig: (stop) => {
    if (stop === 0) {
      const { corners, art } = plate(1, -10, 16);
      const { A, B, C: top, D } = corners;
      return [
        text(24, 22, '钢板：AB·sin x = 8，AB·sin(60°−x) = 4', C.blueInk),
        art,
        arc(...A, 26, 0, 40.9, C.blue, 1.4),
        arc(...B, 44, 180, 199.1, C.red, 1.4),
        text(A[0] + 30, A[1] - 8, 'x', C.blue),
        text(B[0] - 48, B[1] + 14, '60°−x', C.red, 'end'),
        text((top[0] + B[0]) / 2 + 8, (top[1] + B[1]) / 2, '8', C.blue),
        text((A[0] + D[0]) / 2 - 8, (A[1] + D[1]) / 2 + 6, '4', C.red, 'end'),
        text(24, 192, '两式相除消去 AB：sin x = 2 sin(60°−x)'),
      ];
    }
    const column = (rows: readonly (readonly [string, string])[]) =>
      rows.map(([row, colour], k) => text(168, 48 + 23 * k, row, colour));
    return [
      plate(0.62, -28, 46).art,
      stop === 1
        ? column([
            ['sin x = 2 sin(60°−x)', C.blueInk],
            ['展开：√3 cos x − sin x', C.slate],
            ['合并：2 sin x = √3 cos x', C.blueInk],
            ['⇒ tan x = √3/2 ≈ 0.866', C.red],
            ['⇒ x ≈ 40.9°', C.red],
          ])
        : column([
            ['先解全部，再截范围', C.blueInk],
            ['x = 40.9° + k·180°', C.slate],
            ['只要 0° < x < 60°：', C.blueInk],
            ['⇒ x = 40.9°（k = 0）', C.red],
            ['验：sin 40.9° ≈ 0.65', C.slate],
            ['2 sin 19.1° ≈ 0.65 ✓', C.slate],
          ]),
    ];
  },
  size: [340, 200],
  caption: '三角方程：未知数在 sin 里 —— 先化成 tan，再按范围截取',
  cells: (stop) => [
    ['这一步', ['AB·sinx=8，AB·sin(60°−x)=4', '2sinx=√3cosx ⇒ tanx=√3/2', 'x=40.9°+k·180°，取 0&lt;x&lt;60°'][stop]!, 13],
    ['要点', ['两式相除消去 AB', '化成一个 tan 就能解', '先解全部、再按范围截'][stop]!, 13],
  ], // biome-ignore format: a list
  note: (stop) =>
    [
      'C、D 都是直角，AB 是两个直角三角形公共的斜边，A 角 x 和 B 角合起来 60°。两条边各写一个式子，一除，不知道的 AB 就没了。',
      'sin(60°−x) 不能拆成 sin60° − sin x，要用差角公式：$2(\\frac{\\sqrt3}2\\cos x-\\frac12\\sin x)$。两边同除以 cos x，只剩一个 tan。<b>除之前问一句</b>：cos x 会不会是 0？这里 x 比 60° 小，不会。',
      '代数方程的根数得完，三角方程隔 180° 又来一个。先写全，再按题目留下用得上的。最后代回原来的方程：两边都是 0.65，AB 就是 $8\\div\\sin40.9^\\circ\\approx12.2$。',
    ][stop]!,
});

export const sumFormulas = { x9dsum, x9jh, x9treq };
