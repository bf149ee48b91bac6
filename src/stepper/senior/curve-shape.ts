import { namesOf, stepper } from '../kit/model';
import { paper, type Range, type Sketch } from '../kit/paper';
import { range, type Scale } from '../kit/plot';

/** What the first and the second derivative say about the shape of a curve. */

const SIGNS = { blue: '+', red: '−' };

/** A band over the curve, coloured by the sign of a derivative; each of its zeros leaves a gap. */
function signs(g: Sketch, derivative: Scale, name: string, [low, high]: Range): void {
  const rises = (x: number) => derivative(x) > 0;
  const zeros = range(-139, 139)
    .map((k) => k / 100)
    .filter((x) => derivative(x) === 0 || rises(x - 0.005) !== rises(x + 0.005));
  const ends = [-1.4, ...zeros, 1.4];
  for (const [k, from] of ends.slice(0, -1).entries()) {
    const to = ends[k + 1]!;
    g.rect([from + 0.02, low], [to - 0.02, high], rises((from + to) / 2) ? 'blue' : 'red', 1);
  }
  g.name([-1.4, (low + high) / 2], name, 180, 'blue', 4);
}

const FIRST = [
  { name: '极大', f: (x: number) => 0.7 - 0.5 * x * x, d: (x: number) => -x, verdict: '极大值', colour: 'red' },
  { name: '极小', f: (x: number) => 0.2 + 0.5 * x * x, d: (x: number) => x, verdict: '极小值', colour: 'blue' },
  { name: '非极值', f: (x: number) => 0.7 + 0.4 * x ** 3, d: (x: number) => 1.2 * x * x, verdict: '不是极值', colour: 'grey' },
] as const; // biome-ignore format: a table

const x9bex1 = stepper('情形', namesOf(FIRST), {
  fig: (stop) => {
    const { f, d, verdict, colour } = FIRST[stop]!;
    const g = paper([-1.5, 1.5], [-0.5, 2.4], {
      axes: 'x',
      legend: SIGNS,
      foot: '驻点处 f′ = 0，但还要看 f′ 有没有变号',
    });
    signs(g, d, 'f′', [2.1, 2.4]);
    g.curve(f, 'blue', { x: [-1.4, 1.4] });
    g.dot([0, f(0)], 'gold', { r: 4.4 });
    g.name([0, f(0)], verdict, stop === 1 ? 90 : 270, colour);
  },
  caption: '第一判别法：f′ 由 + 变 − 是极大，由 − 变 + 是极小，不变号什么都不算',
  cells: (stop) => [
    ['f′ 变化', ['+ → −', '− → +', '符号不变'][stop]!, 12],
    ['结论', FIRST[stop]!.verdict],
  ],
  note: [
    '先上坡（f′ 是正的），过了金点就下坡：金点比旁边都高。判断时在驻点两侧各取一个数代进 f′，别跨过另一个驻点或不可导的点，看正负就行，不用求二阶导。',
    '先下坡，后上坡，金点在谷底。极小只跟附近比：<b>别处还可以有更低的点</b>，所以极小值可能比另一处的极大值还大。',
    '$x^3$ 在 0 处导数也是 0，可是两边都在上坡，只是歇了一步。<b>f′ = 0 只是候选</b>，没变号就不是极值。',
  ],
});

const x9bex2 = stepper('情形', ['极小', '极大'], {
  fig: (stop) => {
    const f: Scale = (x) => (stop ? 1.6 - 0.45 * x * x : 0.7 + 0.45 * x * x);
    const g = paper([-1.5, 1.5], [0, 1.9], {
      axes: 'x',
      title: stop ? 'f″ < 0：开口朝下，驻点是最顶处' : 'f″ > 0：开口朝上，驻点是最低处',
      foot: '二阶导的符号直接说出“凹向哪边”',
    });
    g.curve(f, 'blue', { x: [-1.4, 1.4] });
    g.tangent([0, f(0)], 0, 'gold', { reach: 40, width: 1.6, dash: true });
    g.dot([0, f(0)], 'red');
  },
  caption: '第二判别法：驻点上 f″ > 0 取极小，f″ < 0 取极大，f″ = 0 判不出来',
  cells: (stop) => [
    ['f″', stop ? '&lt; 0' : '> 0'],
    ['判定', stop ? '极大值' : '极小值'],
  ],
  note: (stop) =>
    stop
      ? "切线是平的，曲线往下弯，金线在它上面，所以是极大。碰到 $f''=0$ 就判不出来了：$x^4$ 和 $x^3$ 在 0 处二阶导都是 0，<b>一个是极小，一个不是极值</b>。这时退回去看 f′ 变不变号。"
      : "$f(x)=x^3-3x$ 的驻点是 1 和 −1，$f''(x)=6x$。代进去：$f''(1)=6>0$，极小；$f''(-1)=-6<0$，极大。一处代一个数就判完。<b>前提是 f′ = 0</b>，别的点上 f″ 再正也不是极值。",
});

const CLOSED = [
  { f: (x: number) => 0.95 - 0.5 * x * x, candidates: [-1.1, 0, 1.1], says: '内部驻点取胜', where: '内部' },
  { f: (x: number) => 0.55 * x + 0.8, candidates: [-1.1, 1.1], says: '右端点取胜（单调增）', where: '右端 b' },
  { f: (x: number) => 0.9 - 0.5 * x, candidates: [-1.1, 1.1], says: '左端点取胜（单调减）', where: '左端 a' },
]; // biome-ignore format: a table

const x9bmm = stepper('情形', ['驻点取胜', '右端点取胜', '左端点取胜'], {
  fig: (stop) => {
    const { f, candidates, says } = CLOSED[stop]!;
    const heights = candidates.map(f);
    const g = paper([-1.6, 1.6], [0, 1.7], {
      axes: 'x',
      title: says,
      ticksX: [[-1.1, 'a'], [1.1, 'b']],
      foot: '候选点：端点、驻点、不可导的点 —— 全算一遍再比',
    }); // biome-ignore format: two ends
    for (const end of [-1.1, 1.1]) g.drop([end, f(end)], 'x');
    g.curve(f, 'blue', { x: [-1.1, 1.1] });
    for (const x of candidates) {
      const toward = x ? 90 - 90 * Math.sign(x) : 90;
      if (f(x) > Math.max(...heights) - 1e-9) g.dot([x, f(x)], 'red', { name: '最大', toward });
      else if (f(x) < Math.min(...heights) + 1e-9) g.dot([x, f(x)], 'blue', { name: '最小', toward });
    }
  },
  caption: '闭区间求最值：不画图也要把端点和驻点都代进去',
  cells: (stop) => [
    ['比较对象', '端点 + 驻点', 12],
    ['最大值位置', CLOSED[stop]!.where, 12],
  ],
  note: [
    '三个候选点算三个函数值，最大的在中间的驻点，最小的在两头，两个端点并列。<b>只求驻点、不算端点，最小值就丢了</b>。不用先判断哪个是极大、哪个是极小，比大小就够。这里的曲线没有尖角；有的话，尖角处的值也要算。',
    '一路上坡，里面一个驻点也没有，最大最小都在两头。区间改成不带端点的 (a, b)，这两个最值就都没有了：要多靠近有多靠近，就是取不到。',
    '一路下坡，最大的在左端。$f(x)=x^3-3x$ 在 [−1, 1] 上就是这样：左端得 2，右端得 −2。换到 [0, 3]，它先下后上：0 得 0，驻点 1 得 −2，3 得 18，最大的到了右端。−1 也让 f′ = 0，<b>可它不在这个区间里，不能算</b>。',
  ],
});

const x9bcv = stepper('凹凸', ['凹向上', '凹向下'], {
  fig: (down) => {
    const f: Scale = (x) => (down ? 1.8 - 0.8 * x * x : 0.3 + 0.8 * x * x);
    const g = paper([-1.6, 1.6], [0, 2.1], {
      axes: 'x',
      title: down ? '切线斜率从左到右越来越小' : '切线斜率从左到右越来越大',
      foot: down ? 'f″ < 0，叫凹向下（上凸）' : 'f″ > 0，叫凹向上（下凸）',
    });
    g.curve(f, 'blue', { x: [-1.4, 1.4] });
    for (const x of [-1, 0, 1]) {
      g.tangent([x, f(x)], (down ? -1.6 : 1.6) * x, 'gold', { width: 1.8 });
      g.dot([x, f(x)], 'gold', { r: 3 });
    }
  },
  caption: '凹凸不是“高不高”，是“斜率在变大还是在变小”',
  cells: (down) => [
    ['f″', down ? '&lt; 0' : '> 0'],
    ['斜率', down ? '递减' : '递增', 12],
  ],
  note: (down) =>
    down
      ? '左边切线往上翘，中间平，右边往下栽：斜率一直在减。三条切线都在曲线上方。$\\ln x$ 处处这样弯，所以它不会高过 x = 1 处的切线：$\\ln x\\le x-1$。'
      : '左边切线往下栽，中间平，右边往上翘：斜率一直在增，切线都托在曲线下面。<b>凹凸和升降是两回事</b>：左半边在下降，右半边在上升，弯的方向却一样，画图时两样都要查。',
});

const x9bin = stepper('情形', ['是拐点', '不是拐点'], {
  fig: (stop) => {
    const f: Scale = (x) => (stop ? 0.2 + 0.4 * x ** 4 : 0.85 + 0.3 * x ** 3);
    const g = paper([-1.5, 1.5], [0, 2.4], { axes: 'x', legend: SIGNS });
    signs(g, (x) => (stop ? 2 * x * x : 1.2 * x), 'f″', [2.1, 2.4]);
    g.curve(f, 'blue', { x: [-1.4, 1.4] });
    if (stop) g.dot([0, f(0)], 'grey', { name: '不是拐点（f″ 不变号）', toward: 90 });
    else g.dot([0, f(0)], 'red', { name: '拐点（f″ 变号）', toward: -45 });
  },
  caption: '拐点的唯一判据：f″ 在该点两侧符号相反',
  cells: (stop) => [
    ['f″ 符号', stop ? '两侧都非负' : '左负右正', 12],
    ['结论', stop ? '不是拐点' : '拐点'],
  ],
  note: (stop) =>
    stop
      ? "$x^4$ 在 0 处 $f''=12x^2=0$，两边却都是正的，曲线一直朝上弯，没有换方向。<b>f″ = 0 只是候选</b>，就像 f′ = 0 只是极值的候选。"
      : '色条从红变蓝：左边往下弯，右边往上弯，在红点处换了方向。拐点写成坐标，要代回 f 算纵坐标，<b>不是代进 f″</b>。',
});

const BENDS = [
  { f: (x: number) => 0.45 * x * x + 0.4, slope: (x: number) => 0.9 * x },
  { f: (x: number) => 1.6 - 0.45 * x * x, slope: (x: number) => -0.9 * x },
  { f: (x: number) => 1 + 0.6 * x - 0.12 * x ** 3, slope: (x: number) => 0.6 - 0.36 * x * x },
]; // biome-ignore format: a table

const x8sec = stepper('形状', ['凸', '凹', '拐点'], {
  fig: (stop) => {
    const { f, slope } = BENDS[stop]!;
    const g = paper([-1.6, 1.6], [0, 1.9], { axes: 'x' });
    g.curve(f, 'blue', { x: [-1.4, 1.4] });
    for (const x of [-1.2, 0, 1.2]) {
      g.tangent([x, f(x)], slope(x), 'gold', { reach: 34, width: 2 });
      const inflection = stop === 2 && !x;
      g.dot([x, f(x)], inflection ? 'blue' : 'red', { name: inflection && '拐点', toward: -45 });
    }
  },
  caption: ['凸：切线斜率一路变大', '凹：切线斜率一路变小', '拐点：斜率先增后减，二阶导变号'],
  cells: (stop) => [
    ['f″', ['> 0', '&lt; 0', '变号'][stop]!],
    ['斜率', ['递增', '递减', '先增后减'][stop]!, 13],
  ],
  note: [
    '这里的「凸」是朝下鼓出去，像碗，有的书叫「凹向上」。<b>叫法各书不同，f″ > 0 不会变</b>。在曲线上任取两点连起来，线段都在曲线上方。',
    '像拱桥，切线都盖在上面。两点连成的线段在曲线下方。$\\sqrt x$ 也这样弯，所以 $\\sqrt{\\frac{a+b}2}\\ge\\frac{\\sqrt a+\\sqrt b}2$。',
    '蓝点左边 f″ 是正的，右边是负的；反过来，先负后正，也是拐点。这一点的斜率是 0.6，不是 0：<b>拐点和驻点是两回事</b>，一个看 f″，一个看 f′。',
  ],
});

const SKETCHES = [
  { f: (x: number) => 0.4 * x ** 3 - 0.6 * x, d: (x: number) => 1.2 * x * x - 0.6, dd: (x: number) => 2.4 * x, y: [-0.4, 0.4] },
  { f: (x: number) => 1 - Math.exp(-x - 1.5), d: (x: number) => Math.exp(-x - 1.5), dd: (x: number) => -Math.exp(-x - 1.5), y: [0, 1] },
  { f: (x: number) => 0.25 * x ** 3 + 0.4 * x, d: (x: number) => 0.75 * x * x + 0.4, dd: (x: number) => 1.5 * x, y: [-1.25, 1.25] },
] as const; // biome-ignore format: a table

const x8plot = stepper('样例', ['有极值有拐点', '单调无拐点', '无驻点有拐点'], {
  fig: (stop) => {
    const { f, d, dd, y } = SKETCHES[stop]!;
    /** A height above the curve, as a share of the curve's own. */
    const above = (share: number) => y[1] + share * (y[1] - y[0]);
    const g = paper([-1.5, 1.5], [y[0], above(0.6)], { axes: '', legend: SIGNS });
    signs(g, d, 'f′', [above(0.48), above(0.6)]);
    signs(g, dd, 'f″', [above(0.26), above(0.38)]);
    if (stop === 1) g.level(1, 'gold', { name: 'y = 1', toward: 270 });
    g.curve(f, 'blue', { x: [-1.4, 1.4] });
    for (const x of stop ? [] : [-Math.SQRT1_2, Math.SQRT1_2]) {
      g.line([x, above(0.48)], [x, f(x)], 'gold', { dash: true, width: 1.4 });
      g.dot([x, f(x)], 'red');
    }
    if (stop !== 1) {
      g.line([0, above(0.26)], [0, f(0)], 'gold', { dash: true, width: 1.4 });
      g.dot([0, f(0)], 'gold');
    }
  },
  caption: [
    'f′ 由 + 到 −：一个极大；f″ 变号：一个拐点',
    'f′ 恒 +，f″ 恒 −：一路升、一路往上凸',
    'f′ 恒 +（无驻点），f″ 在某点变号：只有拐点',
  ],
  cells: (stop) => [
    ['f′ 的符号', ['+ → − → +', '恒 +', '恒 +'][stop]!, 13],
    ['f″ 的符号', ['变号一次', '恒 −', '变号一次'][stop]!, 13],
  ],
  note: [
    '先解 f′ = 0，分好段，画出两根色条，再画曲线：蓝段往上走，红段往下走，交界处是两个极值点。第二根管弯的方向。描点连线会漏掉峰和谷，<b>色条不会</b>。最后补上两头：x 很大时往哪儿去。',
    '一直在升，却越升越慢，永远到不了 1：y = 1 是它的水平渐近线。<b>「一直增」不等于「增到无穷大」</b>，两头的趋势要另外算：$\\ln x$ 也越升越慢，却要多高有多高。',
    'f′ 处处是正的，也就没有峰和谷，中间却换了弯的方向。方程 f(x) = 0 最多一个根，因为一路上升只能穿过 x 轴一次。',
  ],
});

export const curveShape = { x9bex1, x9bex2, x9bmm, x9bcv, x9bin, x8sec, x8plot };
