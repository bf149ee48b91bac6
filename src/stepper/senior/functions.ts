import { stepper } from '../kit/model';
import { paper, type Range } from '../kit/paper';

const isLog = (base: number) => base < 1;

const a6exp = stepper('底数', [1.2, 3.4, 0.4, 0.7], {
  fig: (base) => {
    const power = (t: number) => base ** t;
    if (!isLog(base)) {
      const g = paper([-1, 3.4], [0, 6], { title: `y = ${base}ˣ` });
      g.curve(power);
      g.dot([0, 1], 'red', { name: '1', toward: 135 });
      return;
    }
    // Both axes in one unit, so that the mirror is a true one.
    const g = paper([-1.6, 5.4], [-1.6, 2.2], { equal: true, title: `y = log_{${base}} x` });
    g.straight(1, 0, 'gold', { width: 1.2, dash: true, name: 'y = x', toward: 0 });
    g.curve(power, 'guide', { width: 1.6, dash: true, name: `y = ${base}ˣ`, toward: 90 });
    g.curve((x) => Math.log(x) / Math.log(base));
    g.dot([0, 1], 'guide', { name: '1', toward: -135 });
    g.dot([1, 0], 'red', { name: '1', toward: -135 });
  },
  caption: (base) =>
    isLog(base)
      ? '对数曲线是它那条指数曲线沿 y=x 折过来的镜像，定义域只有 x>0'
      : `底数大于 1：从左向右一路上扬${base > 2 ? '，过 (0,1)' : ''}`,
  cells: (base) => [
    ['曲线', isLog(base) ? '对数' : '指数'],
    ['单调', base > 1 ? '增' : '减'],
  ],
  note: (base) =>
    isLog(base)
      ? '灰色的虚线是 $y=a^x$，底数比 1 小，一路降。沿直线 $y=x$ 对折，就成了蓝色的 $y=\\log_ax$，只剩 $x>0$ 的一边，也一路降。'
      : `<b>底数相同的两个幂比大小，先看底数</b>：底数比 1 大，指数大的大，$${base}^{0.5}<${base}^{0.7}$。底数比 1 小就反过来，后两站的灰色虚线一路降。`,
});

/** Power functions; a root only has a right half. */
const a6pow = stepper('指数 a', [-1, 0.5, 1, 2, 3], {
  i0: 3,
  fmt: (a) => (a === 0.5 ? '½' : String(a)),
  fig: (a, stop) => {
    const g = paper([-2, 2.7], [-1.6, 3], {
      title: `y = x^{${a === 0.5 ? '½' : a}}`,
      foot: [
        '双曲线两支，x 不能为 0',
        '只取 x≥0，增长越来越慢',
        '一条直线过原点',
        '抛物线，开口向上',
        '立方曲线，左右都上升',
      ][stop]!,
    });
    g.curve((x) => x ** a);
    g.dot([1, 1], 'red', { name: '(1,1)', toward: a < 0 ? 45 : -45 });
  },
  size: [340, 200],
  caption: '幂函数只看两件事：指数 a 的正负决定右边的增减，有没有分母和偶次方根决定定义域',
  cells: (a) => [
    ['定义域', a < 0 ? 'x≠0' : a === 0.5 ? 'x≥0' : '全体实数', 13],
    ['单调性（x>0）', a > 0 ? '增' : '减'],
  ],
  note: [
    '在 x = 0 断开，<b>两支各自下降，连起来说「一直下降」就错了</b>：−1 比 1 小，函数值 −1 也比 1 小。',
    '$x^{\\frac12}$ 是开平方，负数开不了。<b>指数是分数，不一定都这样</b>：$x^{\\frac13}$ 是开立方，左边也有图。',
    '指数是 1，每往右一格，就升一格。基本的幂函数就是滑块上这五个。',
    '左右对称：左边下降，右边上升。−2 比 1 小，平方却是 4，比 1 大。',
    '左边在 x 轴下面，右边在上面，从左到右一直上升。−2 比 1 小，立方也小。',
  ],
});

interface Pair {
  f: (x: number) => number;
  /** The part that has an inverse. */
  part: Range;
  x: Range;
  y: Range;
  names: readonly [string, string];
}
const PAIRS: readonly Pair[] = [
  { f: (t) => 2 ** t, part: [-3, 2], x: [-3, 6], y: [-1.1, 3], names: ['2ˣ', 'log₂x'] },
  { f: Math.sin, part: [-Math.PI / 2, Math.PI / 2], x: [-3.5, 3.5], y: [-1.6, 1.6], names: ['sin x', 'arcsin x'] },
  { f: Math.tan, part: [-1.35, 1.35], x: [-4.4, 4.4], y: [-2, 2], names: ['tan x', 'arctan x'] },
]; // biome-ignore format: a table

/** A function and its inverse, mirrored in y = x. */
const a6inv = stepper('类型', ['指数/对数', 'arcsin', 'atan'], {
  fig: (stop) => {
    const { f, part, x, y, names } = PAIRS[stop]!;
    const g = paper(x, y, {
      equal: true,
      legend: { blue: `原函数 ${names[0]}`, red: `反函数 ${names[1]}` },
    });
    g.straight(1, 0, 'ochre', { width: 1.2, dash: true, name: 'y = x', toward: 0 });
    if (stop === 2) for (const wall of [-Math.PI / 2, Math.PI / 2]) g.upright(wall, 'blue', { width: 1 });
    g.curve(f, 'blue', { x: part });
    g.trace((t) => [f(t), t], part, 'red');
  },
  caption: '反函数不是另起一条曲线：把原函数的图象沿 y = x 翻过来，得到的就是它',
  cells: () => [
    ['对称轴', 'y = x'],
    ['定义域↔值域', '互换', 15],
  ],
  note: [
    '求反函数：把 x 和 y 对调，再解出 y。图上就是沿 y=x 翻过来，点 (a, b) 落到 (b, a)，所以定义域和值域也换了座位。',
    '正弦一高一低来回走，同一个值出现许多次，整条翻过来就不是函数了；<b>先剪下只升不降的一段</b>，从 $-\\frac\\pi2$ 到 $\\frac\\pi2$，才有 arcsin。',
    '正切每隔 π 重来一遍，也要<b>先剪下一段</b>，从 $-\\frac\\pi2$ 到 $\\frac\\pi2$，两头不取，才有 arctan。',
  ],
});

/** A curve with one of its points and the partner that symmetry gives it. */
const a6par = stepper('对称', ['偶', '奇'], {
  fig: (odd) => {
    const f = (x: number) => (odd ? 0.32 * x ** 3 : x ** 2 / 2 - 1);
    const t = odd ? 1.5 : 1.8;
    const g = paper([-2.4, 2.4], [-1.8, 1.8], {
      title: odd ? '奇函数：关于原点中心对称，f(−x)=−f(x)' : '偶函数：关于 y 轴左右对称，f(−x)=f(x)',
    });
    g.line([-t, f(-t)], [t, f(t)], 'ochre', { width: 1.4, dash: true });
    g.curve(f, 'blue', { x: [-t - 0.3, t + 0.3] });
    if (odd) g.dot([0, 0], 'ochre', { name: 'O', toward: -45 });
    g.dot([t, f(t)], 'red', { name: 'f(x)', toward: -45 });
    g.dot([-t, f(-t)], 'red', { name: 'f(−x)', toward: odd ? 135 : -135 });
  },
  caption: '奇偶性只看对称：偶函数折一半就重合，奇函数转 180° 就重合',
  cells: (odd) => [
    ['对称中心/轴', odd ? '原点' : 'y 轴'],
    ['代数判据', odd ? 'f(−x)=−f(x)' : 'f(−x)=f(x)', 13],
  ],
  note: (odd) =>
    '把 x 换成 −x，算出来和原来一样，是偶函数；只差一个负号，是奇函数；两样都不是的，像 $x^2+x$，就没有奇偶性。' +
    `<b>先看定义域</b>：$x^${odd ? 3 : 2}$ 只取 $-1\\le x\\le2$，2 在里面，−2 不在，没有东西和它比，就不是${odd ? '奇' : '偶'}函数。`,
});

const x9bexp = stepper('底数', ['a = 2', 'a = 0.5'], {
  fig: (falls) => {
    const a = falls ? 0.5 : 2;
    const g = paper([-2.6, 2.6], [0, 4.6], {
      title: `y = ${a}ˣ`,
      foot: `${falls ? '底数小于 1：一路下滑' : '底数大于 1：一路上扬'}，过 (0,1)`,
    });
    const side = falls ? -1 : 1;
    g.level(0, 'ochre');
    g.curve((x) => a ** x);
    for (const x of [side, 2 * side])
      g.dot([x, a ** x], 'blue', { name: String(a ** x), toward: 90 - 90 * side });
    g.dot([0, 1], 'red', { name: '(0,1)', toward: 90 + 45 * side });
    g.name([-1.6 * side, 0], '越来越贴近 x 轴', -90, 'ochre');
  },
  caption: '指数函数的“两条命”，全看底数比 1 大还是小',
  cells: (falls) => [
    ['单调性', falls ? '递减' : '递增'],
    ['值域', '(0, +∞)'],
  ],
  note: (falls) =>
    falls
      ? '往右一格，高度减半。$0.5^x=2^{-x}$，和 $2^x$ 左右对称。解 $0.5^x>0.5^3$，去掉底数时<b>不等号要反过来</b>：$x<3$。'
      : '往右一格，高度乘 2；往左一格，除以 2，再小也不到 0。所以 $2^x=-1$ 没有解，$2^x=0$ 也没有。',
});

const x9blog = stepper('看点', ['与指数互为镜像', '定义域限制'], {
  fig: (domain) => {
    const g = paper([-2.4, 5.4], [-2, 2.2], {
      equal: true,
      title: domain ? '定义域只剩 x > 0' : '两条曲线关于 y = x 对称',
      foot: domain && 'x → 0⁺ 时一路往下，y 轴是渐近线',
    });
    if (domain) {
      g.fill([[-2.4, -2], [0, -2], [0, 2.2], [-2.4, 2.2]], 'red', 0.1); // biome-ignore format: four corners
      g.center([[-1.2, 1.5]], 'x ≤ 0', 'red');
      g.center([[-1.2, 0.8]], '没有图', 'red');
      g.curve(Math.log);
      g.dot([1, 0], 'red', { name: '(1, 0)', toward: -45 });
      return;
    }
    g.straight(1, 0, 'ochre', { width: 1.2, dash: true, name: 'y = x', toward: 0 });
    g.curve(Math.exp, 'red', { name: 'y = eˣ' });
    g.curve(Math.log, 'blue', { name: 'y = ln x', toward: -90 });
    g.dot([0, 1], 'red');
    g.dot([1, 0], 'blue');
  },
  caption: '对数是指数沿 y = x 折过来，所以定义域天然只有正数',
  cells: () => [
    ['定义域', 'x &gt; 0'],
    ['过点', '(1, 0)'],
  ],
  note: (domain) =>
    domain
      ? '$e^y$ 总是正的，所以没有哪个 y 能让它等于 0 或 −1，ln 0 和 ln(−1) 就不存在；y 自己可以是任何实数。解 $\\ln(x-1)+\\ln(x+1)=\\ln3$，去掉对数得 x = ±2，<b>先写下 $x>1$</b>，−2 就混不进来。'
      : '(0, 1) 折过去是 (1, 0)：$e^0=1$，所以 $\\ln1=0$。指数问「乘几次得多少」，对数倒过来问「得这么多，要乘几次」。',
});

export const functions = { a6exp, a6pow, a6inv, a6par, x9bexp, x9blog };
