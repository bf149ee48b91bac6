import { no, stepper, yes } from '../kit/model';
import { degrees } from '../kit/num';
import { paper, sketch, unitPoint } from '../kit/paper';
import { range } from '../kit/plot';

/** The quick cards on point sets, limits and continuity: one statement each. */

const ball11 = stepper('ε', [0.3, 0.6, 0.9, 1.1, 1.5], {
  i0: 2,
  fmt: (eps) => eps.toFixed(1),
  fig: (eps) => {
    const g = sketch([-2.4, 2.4], [-1.5, 1.5], {
      legend: { blue: '集合 S 的边界' },
      foot: '红色虚线圆就是 p 的 ε 邻域 O(p, ε)',
    });
    g.circle([0, 0], 1, 'blue', { fill: 'face', width: 1.6 });
    g.circle([0, 0], eps, 'red', { dash: true });
    g.line([0, 0], [eps, 0], 'red', { width: 1.2 });
    g.name([Math.max(eps, 1), 0], `ε = ${eps.toFixed(1)}`, 0, 'red');
    g.dot([0, 0], 'blue', { name: 'p', toward: 180 });
  },
  cells: (eps) => [
    ['ε', eps.toFixed(1)],
    eps < 1 ? yes('邻域整个在 S 内吗', '是') : no('邻域整个在 S 内吗', '不是'),
    yes('p 是内点吗', '是'),
  ],
  ask: '红虚线围住的，是 $p$ 的一个邻域。换几个 $\\varepsilon$，后两格分开读。',
  note: '内点的定义就一句话：存在某个 ε，使整个 ε 邻域都还待在集合里。ε 越小越好办；一旦红圈顶出边界，这个 ε 就不行 —— 但换个小一点的仍然可以，所以 p 还是内点。',
});

const spiral = (k: number) => unitPoint(degrees(k), 1 / k);

const seq11 = stepper('k', [3, 5, 8, 12, 18, 26], {
  i0: 3,
  fig: (n) => {
    const g = sketch([-0.8, 0.9], [-0.25, 0.9], {
      title: '中心蓝点 = 极限点 p，红圈是第 k 项',
      foot: `第 1 … ${n} 个点，半径 1/k 一路缩向 p`,
    });
    g.line([0, 0], spiral(n), 'red', { width: 1.2, dash: true });
    g.dots(range(1, n - 1).map(spiral), 'hidden', { r: 2.6 });
    g.dot([0, 0], 'blue', { name: 'p', toward: -90 });
    g.dot(spiral(n), 'red', { open: true, name: `第 ${n} 个`, toward: 0 });
  },
  cells: (n) => [
    ['已取到第几个点', n],
    ['最后一点到 p 的距离', (1 / n).toFixed(3)],
    yes('k 增大时，距离', '趋于 0'),
  ],
  ask: '往右拖，点越取越多。中间一格是最后一点到 $p$ 的距离。',
  note: '点列收敛不是“点都堆在一起”，而是任意给定一个 ε，从某一项起所有点都掉进 p 的 ε 邻域。半径 1/k 就是这条命令的具体执行。',
});

const swinging = (k: number) => (k % 2 ? -1 : 1) / k;

const cch11 = stepper('N', [4, 6, 10, 16, 24, 36], {
  i0: 2,
  fig: (n) => {
    const g = paper([0, 41], [-1.1, 0.7], {
      title: 'x(k) = (−1)ᵏ / k 的点列',
      foot: `灰带 = 宽度 0.4 的口袋　第 N = ${n} 项之后全部装进去`,
    });
    g.rect([n + 0.5, -0.2], [41, 0.2], 'grey', 0.22);
    for (const k of range(1, 40)) g.dot([k, swinging(k)], k > n ? 'blue' : 'hidden', { r: 2.4 });
  },
  cells: (n) => [
    ['N', n],
    // The fifth term stands on the rim, so only the fourth is outside.
    ['第 N 项起还在袋外的', n > 4 ? 0 : 1],
    yes('N 够大时', '全部进袋'),
  ],
  note: '口袋不管多窄，只要放得下所有“后面的点”，Cauchy 列就成立 —— 不需要先知道团中心在哪。Cauchy 列一定有极限，这条性质叫完备性，是有理数没有、实数才有的。',
});

const towards = (m: number) => m / (1 + m * m);

const dbl11 = stepper('m', [0.3, 0.55, 0.8, 1.05, 1.4], {
  i0: 2,
  fmt: (m) => m.toFixed(2),
  fig: (m) => {
    const g = paper([0, 3.2], [0, 0.6], {
      ticksX: [0, 1, 2, 3],
      ticksY: [0.5],
      title: '沿 y = mx 走进去，得到的极限 m/(1 + m²)',
      foot: `斜率 m = ${m.toFixed(2)}　红虚线 = 这条路上的极限`,
    });
    g.curve(towards, 'blue');
    g.drop([m, towards(m)], 'x');
    g.level(towards(m), 'red');
    g.dot([m, towards(m)], 'orange');
  },
  cells: (m) => [
    ['这条路的极限', towards(m).toFixed(3)],
    ['沿 x 轴（m=0）', '0.000'],
    ['沿 y 轴', '0.000'],
  ],
  ask: '橙点的高度，是沿 $y=mx$ 走到原点得到的数。左右拖，看它的高低。',
  note: 'xy/(x² + y²) 沿每一条直线 y = mx 都有极限，可这个数随路变：两条坐标轴上是 0，沿 y = x 是 0.5。二重极限要求“任意方式都同一个数”，所以它不存在。累次极限只走两条特定的路，看不出来。哪怕每条直线上都是同一个数，也还有弯的路没有走。',
});

const rising = (x: number) => x ** 3 - 0.42;

const mvi11 = stepper('x', [0.15, 0.35, 0.55, 0.75, 0.92], {
  i0: 2,
  fmt: (x) => x.toFixed(2),
  fig: (t) => {
    const g = paper([0, 1], [-0.5, 0.65], {
      ticksX: [1],
      title: 'f(x) = x³ − 0.42，红虚线是零线',
      foot: `f(0) = −0.42，f(1) = 0.58　当前 x = ${t.toFixed(2)}`,
    });
    g.level(0, 'red');
    g.curve(rising, 'blue');
    g.drop([t, rising(t)], 'x');
    g.dot([0.42 ** (1 / 3), 0], 'red', { name: '零点', toward: 120 });
    g.dot([t, rising(t)], 'green');
  },
  cells: (t) => [
    ['当前 x', t.toFixed(2)],
    rising(t) < 0 ? no('f(x) 的符号', '负') : yes('f(x) 的符号', '正'),
    ['零点位置', '0.749'],
  ],
  note: '两端一负一正，曲线又是连着的，中途就非穿过零线不可 —— 这就是介值定理。它保证“解存在”，但不管解在哪、有几个；找解还得靠二分或牛顿。',
});

export const pointSetTheorems = { ball11, seq11, cch11, dbl11, mvi11 };
