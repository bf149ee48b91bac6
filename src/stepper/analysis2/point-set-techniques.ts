import { namesOf, no, stepper, yes } from '../kit/model';
import { equals, printed } from '../kit/num';
import { paper, sketch, unitPoint } from '../kit/paper';

/** The technique cards on limits and continuity in several variables: one worked example each. */

const ex11a = stepper('r', [0.3, 0.5, 0.7, 0.9, 1, 1.2], {
  i0: 2,
  fmt: (r) => r.toFixed(1),
  fig: (r) => {
    const isInside = r <= 1;
    const colour = isInside ? 'blue' : 'red';
    const g = sketch([-6, 6], [-4, 4], {
      title: 'S：1 ≤ ρ < 4，P 在 ρ = 2 处',
      foot: isInside ? ['整球落在 S 内：P 是内点', 'blue'] : ['小球探出了 S：这个 r 太大，换小的', 'red'],
    });
    g.circle([0, 0], 4, 'guide', { dash: true, fill: 'face' });
    g.circle([0, 0], 1, 'gold', { fill: 'white' });
    g.circle(unitPoint(40, 2), r, colour, isInside ? { fill: 'shade' } : {});
    g.dot(unitPoint(40, 2), 'blueInk', { r: 2.6, name: 'P', toward: 0 });
    g.name(unitPoint(0, 4), 'ρ = 4', 0, 'guide');
    g.name(unitPoint(200), 'ρ = 1', 200, 'gold');
  },
  cells: (r) => [
    [`ρ(P)=2，小球 r=${r.toFixed(1)}`, `ρ−r=${(2 - r).toFixed(2)}`, 14],
    ['ρ+r', (2 + r).toFixed(2)],
    r <= 1 ? yes('判定', '内点') : no('判定', '这个 r 太大'),
  ],
  ask: '$\\rho$ 是点到原点的距离。圆越画越大，每拖一档，看它整个在不在圆环里。',
  note:
    '$\\rho$ 是点到原点的距离。内点只要<b>有一个</b>小圆整个落在 $S$ 里，所以 $S$ 的内部是 $1<\\rho<4$。圆周 $\\rho=1$ 和 $\\rho=4$ 上的点，小圆再小也有里有外，它们合起来就是边界。' +
    '聚点只要每个去心邻域里都有 $S$ 的点，所以 $S$ 的聚点是 $1\\leqslant\\rho\\leqslant4$，外圈也算。',
});

const ex11b = stepper('ρ', [0.04, 0.1, 0.2, 0.3, 0.4, 0.6, 0.8, 1], {
  i0: 3,
  fmt: (rho) => (rho < 0.1 ? String(rho) : rho.toFixed(1)),
  fig: (rho) => {
    const g = paper([0, 1.05], [0, 2.2], {
      ticksX: [0, 0.5, 1],
      ticksY: [1, 2],
      names: ['ρ', '界'],
      title: '|f| ≤ |x| + |y| ≤ 2ρ：最危险的部分只剩 ρ',
      legend: { gold: 'ε = 0.10' },
    });
    g.curve((t) => 2 * t, 'hidden', { x: [0, 1], width: 1.2 });
    g.curve((t) => 2 * t * t, 'blue', { x: [0, 1], dash: true, name: '2ρ²', toward: -45 });
    g.level(0.1, 'gold');
    g.level(2 * rho, 'red', { dash: false, name: `2ρ = ${(2 * rho).toFixed(2)}` });
    g.drop([rho, 2 * rho], 'x');
    g.dot([rho, 2 * rho], 'red');
  },
  cells: (rho) => [
    ['ρ', rho.toFixed(2)],
    ['界 2ρ', (2 * rho).toFixed(2)],
    2 * rho < 0.1 ? yes('是否 &lt; ε = 0.1', '是') : no('是否 &lt; ε = 0.1', '否（再缩 ρ）'),
  ],
  note:
    '$f=x\\sin\\frac1y+y\\sin\\frac1x$。正弦的绝对值不超过 1，扔掉它，剩下 $|x|+|y|\\leqslant2\\rho$。只要压成 $|f|\\leqslant C\\rho^k$，$C$ 是常数，$k>0$，极限就是 0。' +
    '常数别丢：$|x|+|y|$ 不超过 $2\\rho$，却可能大过 $\\rho$。蓝虚线是 $k=2$ 的样子，离原点近时它更低，这个 $f$ 却压不到它下面。',
});

const ex11c = stepper('k', [0.5, 1, 2, 3, 5], {
  i0: 1,
  fmt: (k) => `${k.toFixed(1)}x`,
  fig: (k) => {
    const g = paper([-0.4, 1.8], [-0.2, 1], {
      equal: true,
      names: ['x', 'y'],
      title: 'f = xy/(x² + y²)，沿不同斜率趋近原点',
      foot: ['斜率不同，极限值就可以不同：二重极限不存在', 'red'],
    });
    const at = (r: number) => unitPoint((Math.atan(k) * 180) / Math.PI, r);
    g.line([0, 0], at(1), 'blue', { name: `y = ${k}x`, toward: -20 });
    for (const r of [0.7, 0.45, 0.2]) g.dot(at(r), 'orange', { r: 1.5 + 3 * r });
    g.dot(at(0.95), 'red', { r: 4.4, name: `沿线值 ${equals(k / (1 + k * k), 3)}`, toward: 180 });
    g.dot([0, 0], 'ink', { open: true });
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

const ex11d = stepper('y', [0.5, 0.3, 0.2, 0.1, 0.05, 0.01], {
  i0: 2,
  fmt: (v) => v.toFixed(2),
  fig: (v) => {
    const g = paper([0, 0.55], [0, 1.05], {
      ticksX: [0, 0.5],
      names: ['y', 'f(1, y)'],
      title: '沿 x = 1、y → 0 走：连续性直接代就够',
    });
    g.level(Math.LN2, 'gold', { name: 'ln 2 ≈ 0.6931', toward: -135 });
    g.curve(nearby, 'blue');
    g.drop([v, nearby(v)], 'x');
    g.dot([v, nearby(v)], 'red');
  },
  cells: (v) => [
    ['y', v.toFixed(2)],
    ['f(1,y)', nearby(v).toFixed(4)],
    ['极限 ln 2', Math.LN2.toFixed(4)],
  ],
  ask: '红点的高是 $f(1,y)$。往右拖，$y$ 趋于 0，看它离虚线还差多少。',
  note:
    '$f(x,y)=\\frac{\\ln(x+e^y)}{\\sqrt{x^2+y^2}}$ 在 $(1,0)$ 连续：真数是 2，分母是 1，都没有问题，代进去就是极限，能代的都代，剩下代不了的，才用 $\\varepsilon$-$\\delta$。图只画了一条路，靠的却是连续，所以从哪边走来都一样。' +
    '原点就代不得，那里分母是 0。遇到 $\\frac{\\sin(整体)}{整体}$，整体趋于 0，才用 $\\frac{\\sin t}t\\to1$。',
});

const SETS = [
  { name: '[0.5,1]', a: 0.5, b: 1, onto: '[1,2]', top: '2', why: '闭 + 有界 = 紧', ends: '有界、能取到最值' },
  { name: '(0,1]', a: 0, b: 1, onto: '', top: '+∞', why: '不闭，不紧', ends: '无界，没有最大值' },
  { name: '[1,2]', a: 1, b: 2, onto: '[0.5,1]', top: '1', why: '闭 + 有界 = 紧', ends: '有界、能取到最值' },
  { name: '(0,+∞)', a: 0, b: 2.2, onto: '', top: '+∞', why: '无界，不紧', ends: '无界，最值不存在' },
];

const ex11e = stepper('集合', namesOf(SETS), {
  fig: (stop) => {
    const { name, a, b, onto, why } = SETS[stop]!;
    const colour = onto ? 'blue' : 'red';
    const g = paper([0, 2.2], [0, 2.6], {
      ticksX: [0, 1, 2],
      ticksY: [1, 2],
      names: ['x', '1/x'],
      title: `区间 ${name}：${why}`,
      foot: [onto ? `像被夹在 ${onto}，闭且有界` : '像没有上界：连续但无界', colour],
    });
    g.rect([a, 0], [b, 2.6], colour, 0.12);
    g.curve((t) => 1 / t, 'hidden', { x: [0.1, 2.2], width: 1.4 });
    g.curve((t) => 1 / t, colour, { x: [Math.max(a, 0.1), b], width: 2.6 });
  },
  cells: (stop) => {
    const { name, onto, top, ends } = SETS[stop]!;
    return [['区间', name, 15], ['f = 1/x 的上确界', top], (onto ? yes : no)('结论', ends)];
  },
  ask: '曲线不换，只换区间。先看两个端点在不在里面，再拖。',
  note:
    '紧集在 $\\mathbf R^n$ 里就是有界闭集。连续映射把紧集映成紧集，所以定义域是非空的紧集，最大值、最小值就一定取得到。映射连续，每个分量也连续，因为 $|f_j(x)-f_j(x_0)|\\leqslant|f(x)-f(x_0)|$。' +
    '少了「闭」或者「有界」，结论就没有保证。没有保证，不等于一定没有：$\\frac1x$ 在 $(0,1]$ 上没有最大值，最小值 1 却取得到。',
});

const along = (degrees: number) => Math.cos((2 * degrees * Math.PI) / 180);
const isOnAxis = (degrees: number) => degrees % 90 === 0;

const ex11f = stepper('走哪条路', [0, 15, 30, 45, 60, 75, 90], {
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
  },
  cells: (degrees) => [
    ['这条路上', printed(along(degrees))],
    ['x 轴上', 1],
    degrees ? no('两个数', '不同') : yes('两个数', '同一条路'),
  ],
  note: '$\\frac{x^2-y^2}{x^2+y^2}$ 在过原点的每条直线上不变；直线从 $x$ 轴转到 $y$ 轴，它从 1 降到 −1。离原点再近，也碰得到 −1 到 1 的每一个数，所以没有极限。',
});

export const pointSetTechniques = { ex11a, ex11b, ex11c, ex11d, ex11e, ex11f };
