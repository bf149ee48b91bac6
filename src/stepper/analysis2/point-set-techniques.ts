import { C } from '../kit/colours';
import { no, oneOf, stepper, yes } from '../kit/model';
import { printed } from '../kit/num';
import { paper, unitPoint } from '../kit/paper';
import { boxAxes, boxX, boxY, curve } from '../kit/plot';
import { polar } from '../kit/shapes';
import { dot, line, path, rect, text } from '../kit/svg';

/** The technique cards on limits and continuity in several variables: one worked example each. */

const ex11a = stepper({
  lab: 'r',
  vals: [0.3, 0.5, 0.7, 0.9, 1, 1.2],
  i0: 2,
  fmt: (r) => r.toFixed(1),
  fig: (r) => {
    const isInside = r <= 1;
    const [x, y] = polar(180, 96, 40, (40 * Math.PI) / 180);
    return [
      dot(180, 96, '#F7FBFF', 80, { stroke: '#BFD8F2', width: 1.4, dash: '4 3' }),
      dot(180, 96, '#FDF6E8', 20, { stroke: C.gold, width: 1.4 }),
      line(30, 96, 320, 96, C.blueWash),
      text(264, 92, 'rho=4', C.blueInk),
      text(203, 110, 'rho=1', C.gold),
      dot(x, y, isInside ? 'rgba(74,144,226,0.18)' : 'rgba(192,80,77,0.18)', 20 * r, {
        stroke: isInside ? C.blue : C.red,
        width: 1.6,
      }),
      dot(x, y, C.blueInk, 3.2),
      // Inside its ball, or beside a ball too small for it.
      text(x + (r < 0.8 ? 20 * r + 3 : 4), y + 4, 'P', C.blueInk),
      text(12, 14, 'S: 1 <= rho < 4'),
      text(328, 14, 'P 在 rho=2 处', C.slate, 'end'),
      text(
        170,
        191,
        isInside ? '整球落在 S 内：P 是内点' : '球探出了 S：这个 r 太大，换小的',
        isInside ? C.blueInk : C.red,
        'middle',
      ),
    ];
  },
  cells: (r) => [
    [`rho(P)=2，小球 r=${r.toFixed(1)}`, `rho-r=${(2 - r).toFixed(2)}`, 13],
    ['rho+r', (2 + r).toFixed(2)],
    r <= 1 ? yes('这个 r', '够用') : no('这个 r', '太大'),
  ],
  note:
    '$\\rho$ 是点到原点的距离。内点只要<b>有一个</b>小球整个落在 $S$ 里，所以 $S$ 的内部是 $1<\\rho<4$。圆周 $\\rho=1$ 和 $\\rho=4$ 上的点，小球再小也有里有外，它们合起来就是边界。' +
    '聚点只要每个去心邻域里都有 $S$ 的点，所以 $S$ 的聚点是 $1\\leqslant\\rho\\leqslant4$，外圈也算。',
});

const ex11b = stepper({
  lab: 'rho',
  vals: [0.04, 0.1, 0.2, 0.3, 0.4, 0.6, 0.8, 1],
  i0: 3,
  fig: (rho) => {
    const x = boxX(0, 1);
    const y = boxY(2.2);
    return [
      boxAxes('rho', ''),
      text(50, 54, '界', C.axis, 'end'),
      path(
        curve((t) => 2 * t * t, 0, 1, 80, x, y),
        C.blue,
        1.6,
        '5 4',
      ),
      text(x(0.77), y(1) + 4, '2 rho^2', C.blueInk),
      line(56, y(2 * rho), 302, y(2 * rho), C.red, 1.4),
      text(62, y(2 * rho) - 6, `2 rho = ${(2 * rho).toFixed(2)}`, C.red),
      line(56, y(0.1), 302, y(0.1), C.gold, 1, '3 3'),
      text(60, 174, 'eps = 0.10', C.gold),
      dot(x(rho), y(2 * rho), C.red, 4.2),
      text(34, 20, '|f| <= |x|+|y| <= 2 rho ：最危险的部分只剩 rho'),
    ];
  },
  cells: (rho) => [
    ['rho', rho.toFixed(2)],
    ['界 2 rho', (2 * rho).toFixed(2)],
    2 * rho < 0.1 ? yes('是否 &lt; eps = 0.1', '是') : no('是否 &lt; eps = 0.1', '否（再缩 rho）'),
  ],
  note:
    '$f=x\\sin\\frac1y+y\\sin\\frac1x$。正弦的绝对值不超过 1，扔掉它，剩下 $|x|+|y|\\leqslant2\\rho$。只要压成 $|f|\\leqslant C\\rho^k$，$C$ 是常数，$k>0$，极限就是 0。' +
    '常数别丢：$|x|+|y|$ 不超过 $2\\rho$，却可能大过 $\\rho$。蓝虚线是二次的界，$\\rho$ 小的时候它掉得更快。',
});

const ex11c = stepper({
  lab: 'k',
  vals: [0.5, 1, 2, 3, 5],
  i0: 1,
  fmt: (k) => `${k.toFixed(1)}x`,
  fig: (k) => {
    const onRay = (r: number) => polar(120, 150, r, Math.atan(k));
    const [x, y] = onRay(106);
    return [
      line(40, 150, 320, 150, C.axis, 1.2),
      line(120, 36, 120, 172, C.axis, 1.2),
      line(120, 150, ...onRay(112), C.blue, 1.8),
      [1, 2, 3].map((t) => dot(...onRay((106 * t) / 4), '#BFD8F2', 3)),
      dot(x, y, C.red, 4),
      text(x + 12, y + 4, `y = ${k}x`, C.blueInk),
      text(x + 12, y + 20, `沿线值 ${(k / (1 + k * k)).toFixed(3)}`, C.red),
      text(34, 22, 'f = xy/(x^2+y^2)，沿不同斜率趋近原点'),
      text(34, 188, '斜率一变，极限值就变 —— 二重极限不存在', C.red),
    ];
  },
  cells: (k) => [
    ['斜率 k', k],
    ['沿 y=kx 的极限', (k / (1 + k * k)).toFixed(4)],
    ['两次一元极限', '都为 0'],
  ],
  note:
    '先让 $x$ 趋于 0，再让 $y$ 趋于 0，得 0；次序换一换，还是 0。两个累次极限相等，也保证不了二重极限存在。' +
    '能用的方向只有一个：二重极限存在，某个累次极限也存在，它们才一定相等。式子里有 $\\sin\\frac1x$ 这样振荡的因子时，累次极限自己就可能不存在。',
});

const nearby = (y: number) => Math.log(1 + Math.exp(y)) / Math.sqrt(1 + y * y);

const ex11d = stepper({
  lab: 'y',
  vals: [0.5, 0.3, 0.2, 0.1, 0.05, 0.01],
  i0: 2,
  fmt: (v) => v.toFixed(2),
  fig: (v) => {
    const x = boxX(0, 0.55);
    const y = boxY(1);
    return [
      boxAxes('y', ''),
      text(62, 42, 'f(1,y)', C.axis),
      line(56, y(Math.LN2), 306, y(Math.LN2), C.gold, 1, '5 4'),
      text(198, y(Math.LN2) + 16, 'ln2 = 0.6931', C.gold),
      path(curve(nearby, 0, 0.55, 100, x, y), C.blue, 1.9),
      line(x(v), y(nearby(v)), x(v), 158, C.red, 1, '3 3'),
      dot(x(v), y(nearby(v)), C.red, 4.2),
      text(34, 20, '沿 x=1、y->0 走：连续性直接代就够'),
    ];
  },
  cells: (v) => [
    ['y', v.toFixed(2)],
    ['f(1,y)', nearby(v).toFixed(4)],
    ['极限 ln2', Math.LN2.toFixed(4)],
  ],
  note:
    '$f(x,y)=\\frac{\\ln(x+e^y)}{\\sqrt{x^2+y^2}}$ 在 $(1,0)$ 连续：真数是 2，分母是 1，都没有问题，代进去就是极限。图只画了一条路，靠的却是连续，所以从哪边走来都一样。' +
    '原点就代不得，那里分母是 0。遇到 $\\frac{\\sin(整体)}{整体}$，先凑出整体，再用 $\\frac{\\sin t}t\\to1$。',
});

const SETS = [
  { name: '[0.5,1]', a: 0.5, b: 1, isCompact: true, image: '[1,2]', top: '2', why: '闭 + 有界 = 紧' },
  { name: '(0,1]', a: 0.02, b: 1, isCompact: false, image: '', top: '+inf', why: '不闭，不紧' },
  { name: '[1,2]', a: 1, b: 2, isCompact: true, image: '[0.5,1]', top: '1', why: '闭 + 有界 = 紧' },
  { name: '(0,+inf)', a: 0.02, b: 2, isCompact: false, image: '', top: '+inf', why: '无界，不紧' },
];

const ex11e = stepper({
  lab: '集合',
  vals: [0, 1, 2, 3],
  fmt: oneOf(...SETS.map(({ name }) => name)),
  fig: (stop) => {
    const { name, a, b, isCompact, image, why } = SETS[stop]!;
    const x = boxX(0, 2);
    const y = boxY(2.6);
    return [
      rect(x(a), 32, x(b) - x(a), 126, 'rgba(74,144,226,0.10)', {
        stroke: isCompact ? C.blue : C.red,
        width: 1.2,
        ...(!isCompact && { dash: '4 3' }),
      }),
      boxAxes('x', '1/x'),
      path(
        curve((t) => 1 / t, 1 / 2.6, 2, 120, x, y),
        C.blue,
        1.8,
      ),
      text(64, 22, `区间 ${name} ：${why}`),
      isCompact
        ? text(34, 190, `像被夹在 ${image}，闭且有界`, C.blueInk)
        : text(34, 190, '像没有上界：连续但无界', C.red),
    ];
  },
  cells: (stop) => {
    const { name, isCompact, top } = SETS[stop]!;
    return [
      ['区间', name, 15],
      ['f = 1/x 的上确界', top],
      isCompact ? yes('结论', '有界、能取到最值') : no('结论', '无界，没有最大值'),
    ];
  },
  note:
    '紧集在 $\\mathbf R^n$ 里就是有界闭集。连续映射把紧集映成紧集，所以最大值、最小值存不存在，看一眼定义域就有答案。' +
    '少了「闭」或者「有界」，结论就没有保证。没有保证，不等于一定没有：$\\frac1x$ 在 $(0,1]$ 上没有最大值，最小值 1 却取得到。',
});

const along = (degrees: number) => Math.cos((2 * degrees * Math.PI) / 180);
const isOnAxis = (degrees: number) => degrees % 90 === 0;

const ex11f = stepper({
  lab: '走哪条路',
  vals: [0, 15, 30, 45, 60, 75, 90],
  fmt: (degrees) => (isOnAxis(degrees) ? `${degrees ? 'y' : 'x'} 轴` : `${degrees}° 的直线`),
  fig: (degrees) => {
    const way = paper([-1, 1], [-1, 1], {
      equal: true,
      names: ['x', 'y'],
      part: [0, 0.58],
      title: '走向原点',
    });
    for (const r of [0.95, 0.6, 0.3]) way.dot(unitPoint(degrees, r), 'orange', { r: 1.5 + 3 * r });
    way.arrow(unitPoint(degrees, 0.95), unitPoint(degrees, 0.12), 'blue');
    way.dot([0, 0], 'ink', { open: true });
    const value = paper([0, 1], [-1.1, 1.1], {
      axes: 'y',
      ticksY: [-1, 0, 1],
      part: [0.62, 1],
      title: '一路上的函数值',
    });
    value.dot([0, along(degrees)], 'orange', { name: printed(along(degrees)), toward: 0 });
    return [way, value];
  },
  cells: (degrees) => [
    ['这条路上', printed(along(degrees))],
    ['x 轴上', 1],
    degrees ? no('两个数', '不同') : yes('两个数', '同一条路'),
  ],
  note: '$\\frac{x^2-y^2}{x^2+y^2}$ 在一条直线上不变，换一条直线就变。离原点再近，也碰得到 −1 到 1 的每一个数，所以没有极限。',
});

export const pointSetTechniques = { ex11a, ex11b, ex11c, ex11d, ex11e, ex11f };
