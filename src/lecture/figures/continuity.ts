import { C } from '../../stepper/kit/colours';
import { paper, sketch } from '../../stepper/kit/paper';
import { line } from '../../stepper/kit/svg';
import { still } from './figure';

export const contpt = still(
  '先给出金色带子的半宽 $\\varepsilon$，再在 $x_0$ 两边找 $\\delta$：蓝色这一段曲线从头到尾都不出带子。带子再窄，也总找得到 $\\delta$。',
  () => {
    const f = (x: number) => 1 + 0.16 * x * x;
    const [x0, eps, delta] = [2.8, 0.8, 0.75];
    const g = paper([0, 5], [0, 4.4], {
      ticksX: [[x0 - delta, 'x₀−δ'], [x0, 'x₀'], [x0 + delta, 'x₀+δ']],
      ticksY: [[f(x0) - eps, 'f(x₀)−ε'], [f(x0), 'f(x₀)'], [f(x0) + eps, 'f(x₀)+ε']],
    }); // biome-ignore format: names
    g.rect([0, f(x0) - eps], [5, f(x0) + eps], 'gold', 0.2);
    g.rect([x0 - delta, 0], [x0 + delta, 4.4], 'blue', 0.12);
    g.curve(f, 'guide', { width: 1.6 });
    g.curve(f, 'blue', { x: [x0 - delta, x0 + delta], width: 3.4 });
    g.drop([x0, f(x0)], 'xy', 'gold');
    g.dot([x0, f(x0)], 'gold', { r: 4.5 });
  },
);

export const maxmin = still(
  '左边连同端点：最高、最低都有一点真的取到，最低的正好在端点 $b$。右边去掉两个端点：离顶只差一点点的点都有，顶上那一点却是空的。',
  () => {
    const ticksX = [[0, 'a'], [1, 'b']] as const; // biome-ignore format: two ends
    const f = (t: number) => 1.5 + Math.sin(1.35 * Math.PI * t + 0.3);
    const top = (Math.PI / 2 - 0.3) / (1.35 * Math.PI);
    const closed = paper([0, 1], [0, 2.8], { axes: 'x', ticksX, part: [0, 0.54] });
    closed.drop([0, f(0)], 'x');
    closed.drop([1, f(1)], 'x');
    closed.curve(f);
    closed.dot([0, f(0)], 'blue');
    closed.dot([top, f(top)], 'green', { r: 5, name: '最大', toward: 90 });
    closed.dot([1, f(1)], 'green', { r: 5, name: '最小', toward: 90 });

    const open = paper([0, 1], [0, 2.8], { axes: 'x', ticksX, part: [0.54, 1] });
    open.drop([0, 0.7], 'x');
    open.drop([1, 2.3], 'x');
    open.line([0, 0.7], [1, 2.3], 'blue');
    open.dot([0, 0.7], 'red', { open: true, name: '取不到', toward: 60 });
    open.dot([1, 2.3], 'red', { open: true, name: '取不到', toward: 90 });
  },
);

export const zeropoint = still(
  '一头在横轴下方，一头在上方，笔不离纸地连过去，必定穿过横轴。至少穿一次，也可能像这样穿三次：每个交点都能当 $\\xi$。',
  () => {
    const f = (x: number) => 44 * x - 34 * Math.sin(2 * Math.PI * x);
    const g = paper([-1.4, 1.4], [-68, 68], { axes: 'x' });
    g.curve(f, 'blue', { x: [-1, 1] });
    g.drop([-1, f(-1)], 'x');
    g.drop([1, f(1)], 'x');
    g.name([-1, 0], 'a', 90);
    g.name([1, 0], 'b', -90);
    g.dot([-1, f(-1)], 'red', { r: 4.5, name: 'f(a) < 0', toward: 180 });
    g.dot([1, f(1)], 'green', { r: 4.5, name: 'f(b) > 0', toward: 0 });
    // Where 44x = 34 sin 2πx.
    for (const root of [-0.4108, 0, 0.4108]) g.dot([root, 0], 'gold', { r: 5, name: root ? '' : 'ξ' });
  },
);

export const invfun = still(
  '沿 $y=x$ 对折，点 $(a,b)$ 落到 $(b,a)$：自变量和函数值换了座位。原来的图一笔连到底、一路往上，折过来的也一样。',
  () => {
    const [a, b] = [2.6, 2.6 ** 2 / 4];
    const g = paper([0, 4.3], [0, 4.3], { equal: true });
    g.straight(1, 0, 'gold', { width: 1.3, dash: true, name: 'y = x', toward: 0 });
    g.curve((x) => (x * x) / 4, 'blue', { x: [0, 4], name: 'y = f(x)', toward: 0 });
    g.curve((x) => 2 * Math.sqrt(x), 'red', { x: [0, 4], name: 'y = f⁻¹(x)', toward: 180 });
    g.line([a, b], [b, a], 'guide', { width: 1.2, dash: true });
    g.dot([a, b], 'blue', { r: 4.5, name: '(a, b)', toward: -45 });
    g.dot([b, a], 'red', { r: 4.5, name: '(b, a)', toward: 135 });
  },
  200,
);

export const orders = still(
  '右图是左图的角落放大 10 倍。$\\frac x2$ 仍是 $x$ 的一半，两个同阶；$x^2$ 贴到了底，它是高阶的。越靠近 0，贴得越紧：$x\\to0$ 时 $x^2=o(x)$。',
  () => {
    const [whole, corner] = ([1, 0.1] as const).map((width, k) => {
      const foot = `0 到 ${width}`;
      const g = sketch([0, width], [0, width], { part: [0.45 * k, 0.45 * k + 0.45], foot });
      g.outline([[0, 0], [width, 0], [width, width], [0, width]], 'grid'); // biome-ignore format: four corners
      const names = k ? { toward: 0 } : {};
      g.line([0, 0], [width, width], 'blue');
      g.line([0, 0], [width, width / 2], 'green');
      g.curve((x) => x * x, 'red', names);
      return g;
    });
    corner!.name([0.1, 0.1], 'x', 0, 'blue');
    corner!.name([0.1, 0.05], 'x/2', 0, 'green');
    corner!.name([0.1, 0.01], 'x²', 0, 'red');
    whole!.outline([[0, 0], [0.1, 0], [0.1, 0.1], [0, 0.1]], 'gold', { width: 1.8 }); // biome-ignore format: four corners
    for (const y of [0, 0.1])
      whole!.add(line(...whole!.at([0.1, y]), ...corner!.at([0, y]), C.gold, 1.1, '4 3'));
  },
);
