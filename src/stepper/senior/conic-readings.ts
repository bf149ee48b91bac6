import { stepper } from '../kit/model';
import { paper, type Sketch } from '../kit/paper';
import type { Point } from '../kit/svg';

/** What a figure of a conic is good for: each stop reads something else off it. */

const x9cello = stepper('读哪儿', ['a、b、c 三角形', '顶点与范围', '离心率'], {
  fig: (stop) => {
    const [a, b] = [2, [1.27, 1.04, 0.73][stop]!];
    const c = Math.sqrt(a * a - b * b);
    const title = [
      ['a² = b² + c²：半长轴、半短轴、半焦距', '图上那个直角三角形就是这三条边'],
      ['范围：|x| ≤ a、|y| ≤ b', '四个顶点 + 关于两轴对称 + 关于原点中心对称'],
      ['离心率 e = c / a：越接近 1 越扁', 'e 只看“焦距占长轴多少”，与椭圆多大无关'],
    ][stop]!;
    const foot = stop === 2 && 'e = 0 是圆，e → 1 快压成一条线段';
    const g = paper([-3.2, 3.2], [-1.4, 1.4], { equal: true, title, foot });
    g.ellipse([0, 0], a, b);
    [triangle, box, flatness][stop]!(g, a, b, c);
  },
  size: [340, 212],
  caption: '椭圆：a、b、c 一个三角形，|x|≤a 一个框',
  cells: (stop) => [
    ['关系', ['a² = b² + c²', '|x| ≤ a，|y| ≤ b', 'e = c/a ∈ (0,1)'][stop]!, 13],
    ['看图', ['长轴 2a、短轴 2b、焦距 2c', '四个顶点对称', 'e 越大越扁'][stop]!, 13],
  ],
  note: [
    '短轴端点到两个焦点一样远，加起来是 2a，所以每段正好是 a：斜边是 a，不是 b。$\\frac{x^2}{25}+\\frac{y^2}{9}=1$ 里 $c^2=25-9$，$c=4$。<b>双曲线才是 $c^2=a^2+b^2$</b>。',
    '$\\frac{x^2}{a^2}$ 和 $\\frac{y^2}{b^2}$ 都不是负数，加起来才 1，所以各自不超过 1：曲线出不了这个框。求椭圆上 x 的最大值，不用解方程，就是 a。',
    '两个椭圆的 a 一样长，焦点离中心越远，就越扁。e 是个比值，只管形状：<b>放大十倍，e 不变</b>。',
  ],
});

/** What each stop draws into the ellipse: the triangle of a, b, c, the box around it, or how flat it is. */
function triangle(g: Sketch, a: number, b: number, c: number): void {
  g.line([-a, 0], [a, 0], 'ochre', { width: 1.4 });
  g.line([0, -b], [0, b], 'ochre', { width: 1.4 });
  g.name([-a, 0], '2a', 165, 'ochre');
  g.name([0, -b], '2b', -15, 'ochre');
  g.fill([[0, 0], [c, 0], [0, b]], 'red', 0.12); // biome-ignore format: three corners
  g.line([0, 0], [c, 0], 'red', { name: 'c', toward: -90 });
  g.line([0, 0], [0, b], 'red', { name: 'b', toward: 180 });
  g.line([0, b], [c, 0], 'red', { name: 'a', toward: 45 });
  g.dot([-c, 0], 'red', { name: 'F₁', toward: -90 });
  g.dot([c, 0], 'red', { name: 'F₂', toward: -90 });
}
function box(g: Sketch, a: number, b: number): void {
  g.outline([[-a, -b], [a, -b], [a, b], [-a, b]], 'ochre', { width: 1, dash: true }); // biome-ignore format: four corners
  g.dot([-a, 0], 'red', { name: '(−a,0)', toward: 165 });
  g.dot([a, 0], 'red', { name: '(a,0)', toward: 15 });
  g.dot([0, b], 'red', { name: '(0,b)', toward: 45 });
  g.dot([0, -b], 'red', { name: '(0,−b)', toward: -45 });
}
function flatness(g: Sketch, a: number, _b: number, c: number): void {
  g.ellipse([0, 0], a, 1.27, 'guide', { width: 1.4, dash: true });
  g.line([0, 0], [a, 0], 'ochre');
  g.name([a, 0], 'a', 45, 'ochre');
  g.line([0, 0], [c, 0], 'red', { width: 3.4, name: 'c', toward: -90 });
  g.dot([c, 0], 'red');
  g.center([[0.7, 0.94]], 'e ≈ 0.77');
  g.center([[0.7, 0.35]], `e ≈ ${(c / a).toFixed(2)}`, 'blue');
}

const x9cparb = stepper('读哪儿', ['定义', '通径', '焦点弦'], {
  fig: (stop) => {
    const title = [
      ['定义：|PF| 恒等于 P 到准线的距离', '两条绿线一样长 —— 这就是它的方程由来'],
      ['过焦点垂直于对称轴的弦叫通径', 'p 定了，开口大小和通径长度一起定'],
      ['过焦点的弦：两端到准线的距离之和', '用“到焦点 = 到准线”直接加，比联立快得多'],
    ][stop]!;
    const g = paper([-1.6, 4], [-1.5, 1.5], { equal: true, axes: 'x', title });
    /** The point of y² = 2x at a height. */
    const at = (y: number): Point => [y ** 2 / 2, y];
    const F: Point = [0.5, 0];
    const chord = [[at(1.25), F], [at(1), at(-1)], [at(1.5), at(-1 / 1.5)]][stop]!;
    g.upright(-0.5, 'ochre', { name: '准线', toward: 180 });
    g.trace(at, [-1.5, 1.5]);
    g.line(chord[0]!, chord[1]!, stop === 1 ? 'red' : 'green', { name: ['', '通径 = 2p', '|AB| = x₁ + x₂ + p'][stop], toward: 0 });
    const ends = stop === 1 ? [] : stop ? chord : [chord[0]!];
    for (const [k, end] of ends.entries()) {
      g.line(end, [-0.5, end[1]], stop ? 'red' : 'green');
      g.dot(end, 'green', { name: stop ? 'AB'[k] : 'P', toward: -60 });
    }
    g.dot(F, 'red', { name: 'F', toward: -45 });
  }, // biome-ignore format: a table of chords
  size: [340, 196],
  caption: '抛物线只有一个参数 p：焦点、准线、通径由它定',
  cells: (stop) => [
    ['要点', ['|PF| = 到准线距离', '过焦点垂直于轴，长 2p', '长 = x₁ + x₂ + p'][stop]!, 13],
    ['用途', ['最快写出方程', '判开口大小', '避免联立'][stop]!, 13],
  ],
  note: [
    '焦点在 $(\\frac p2,0)$，准线是 $x=-\\frac p2$，顶点正在中间。P 的横坐标是 x，它到焦点的距离就是 $x+\\frac p2$，<b>不用开根号</b>。',
    '在 $y^2=2px$ 里代入 $x=\\frac p2$，得 $y=\\pm p$，所以通径长 2p。$y^2=8x$：$2p=8$，焦点在 $(2,0)$，不在 $(4,0)$。',
    '两端到焦点的距离，换成两条红线：$(x_1+\\frac p2)+(x_2+\\frac p2)=x_1+x_2+p$。图上的弦<b>过焦点</b>，才换得成。只知道弦的方向时，还是要联立，不过读出两根的和就够，不用解出交点。',
  ],
});

const x9cshif = stepper('看什么', ['坐标关系', '曲线不动', '两种化简'], {
  fig: (stop) => {
    const title = [
      ['新坐标 = 旧坐标 − 新原点', 'x′ = x − h，y′ = y − k：原点挪了，数的零点也挪'],
      ['曲线不动，只换坐标系，方程就变简单', '新系里没了一次项，中心正好落在新原点上'],
      ['化简两条路：配方找中心，或待定 h、k 消一次项', '两种方法的答案必须一样，可以互相验算'],
    ][stop]!;
    const foot = stop === 2 && ['x² + y² + Dx + Ey + F = 0', '→ 配方 → (x−h)² + (y−k)² = r²'];
    const g = paper([-2, 10], [-0.6, 4.6], { equal: true, title, foot });
    const N: Point = [3, 2];
    g.level(2, 'blue', { dash: false, width: 1.5 });
    g.upright(3, 'blue', { dash: false, width: 1.5 });
    if (stop) g.ellipse(N, stop === 1 ? 2.2 : 2, stop === 1 ? 1.3 : 2, 'ink');
    g.line([0, 0], [0, 2], 'ochre', { dash: true, name: 'k', toward: 180 });
    g.line([0, 2], N, 'ochre', { dash: true, name: 'h', toward: 90 });
    if (!stop) {
      g.line(N, [7, 2], 'red', { width: 2.4, name: 'x′', toward: 90 });
      g.drop([7, 4], 'x', 'red');
      g.dot([7, 4], 'red', { name: 'P' });
      g.tick('x', 7, 'x = h + x′', 'red');
    }
    if (stop === 2) g.name([5, 3.4], 'x′² + y′² = 4', 0);
    g.name([0, 0], 'O', -135);
    g.dot(N, 'ochre', { name: stop ? 'O′' : 'O′ (h, k)', toward: -45 });
  },
  size: [340, 196],
  caption: '移轴＝把零点挪到中心，曲线一点没动',
  cells: (stop) => [
    ['要点', ['x′ = x − h，y′ = y − k', '只换尺子，不动图形', '配方 或 待定 h、k'][stop]!, 13],
    ['效果', ['原点挪到 (h,k)', '方程里一次项消失', '中心落在新原点'][stop]!, 13],
  ],
  note: [
      '图上新原点在 (3, 2)，P 原来是 (7, 4)，从新原点数过去就只剩 (4, 2)：<b>减去新原点，不是加上</b>。要写回旧坐标，才用加。',
      '椭圆还在原地，是量它的尺子挪了。中心在新原点，左右、上下都对称，方程里就留不下一次项。<b>动手查</b>：把每个 x′ 换成 −x′，图形和方程各会怎样？',
      '圆 $x^2+y^2-6x-4y+9=0$ 配方，得 $(x-3)^2+(y-2)^2=4$，新原点取 (3, 2)。另一条路：代入 $x=x\'+h$，$y=y\'+k$，一次项是 $(2h-6)x\'+(2k-4)y\'$，令它们为 0，也得 (3, 2)。',
    ],
}); // biome-ignore format: a list of points

export const conicReadings = { x9cello, x9cparb, x9cshif };
