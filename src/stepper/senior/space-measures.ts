import { stepper } from '../kit/model';
import { radians } from '../kit/num';
import type { Spot } from '../kit/paper';
import { type Space, space } from '../kit/space';

/** Coordinates, distances and angles in space. */

/** The room over the plane α. */
function over(title: readonly string[]): Space {
  const g = space([0, 3], [0, 2], [0, 1.2], { title });
  g.plane('α');
  return g;
}

const x9cbas = stepper('档位', ['三个不共面', '分解', '坐标'], {
  fig: (stop) => {
    const title = [
      ['三个不共面：不在同一张平面里', '共面就撑不起三维，整个空间会退成一个平面'],
      ['p = x a + y b + z c', '先 a、b 拼一次，拼出的结果再和 c 拼一次'],
      ['换成两两垂直的单位基底', '向量的坐标就出来了：(x, y, z) 三个数'],
    ][stop]!;
    const g = space([-0.2, 2.2], [-0.6, 0.8], [0, 0.95], { title });
    const [basis, times, names]: [Spot[], number[], string] =
      stop < 2
        ? [[[1, 0, 0], [0.3, 0.8, 0.1], [0.15, 0, 0.9]], [1.7, 1, 0.8], 'abc']
        : [[[0, -1, 0], [1, 0, 0], [0, 0, 1]], [0.6, 1.8, 0.8], 'xyz'];
    /** Where so many of the three steps have led. */
    const after = (steps: number) =>
      [0, 1, 2].map((k) => basis.slice(0, steps).reduce((sum, e, i) => sum + times[i]! * e[k]!, 0)) as unknown as Spot;
    if (stop) {
      g.path([0, 1, 2, 3].map(after), 'guide', { dash: true });
      g.arrow([0, 0], after(3), 'green');
      g.name(after(3), stop === 1 ? 'p' : 'p = (x, y, z)', 0, 'green');
    }
    // The plane of a and b, which c leaves.
    if (stop < 2) g.fill([[0, 0], [1, 0, 0], [1.3, 0.8, 0.1], [0.3, 0.8, 0.1]], 'blue', 0.14);
    for (const [k, e] of basis.entries()) {
      const colour = stop < 2 ? (['blue', 'red', 'ochre'] as const)[k]! : 'blue';
      g.arrow([0, 0], e, colour);
      g.name(e, names[k]!, k === 2 || e[1] < 0 ? 180 : e[1] ? 90 : -90, colour);
    }
  }, // biome-ignore format: lists of vectors
  size: [340, 196],
  caption: '基底＝三个不共面的方向；坐标就是它们的系数',
  cells: (stop) => [
    ['前提', ['不共面：撑起三维', '能唯一分解', '两两垂直且为单位'][stop]!, 12.5],
    ['写法', ['a、b、c 叫一组基底', 'p = x a + y b + z c', 'p = (x, y, z)'][stop]!, 12.5],
  ],
  note: [
    'a、b 张开一个平面，c 从这个面里戳出来。三个方向不用垂直，也不用一样长。a、b 不共线时这样验：设 $c=xa+yb$，解不出 x、y，就不共面。<b>零向量不能进基底</b>。',
    '沿 a 走一段，再沿 b，最后沿 c，走到 p 的头。次序可以换，三段各走多少只有一种，所以两个式子写的是同一个向量，<b>三对系数就分别相等</b>：解题时列出三个方程，靠的就是它。',
    '三个方向互相垂直、长度都是 1，系数就叫坐标，长度也好算：$|p|=\\sqrt{x^2+y^2+z^2}$。斜着的基底也是坐标系，系数照样定住一点，只是长度不能这样算，还多出 a · b 那些项。',
  ],
});

const x9cdis2 = stepper('情形', ['点面距', '线面距', '面面距'], {
  fig: (stop) => {
    const g = over(
      [
        ['点面距 = AP 在法向量上的投影长度', 'd = |AP · n| / |n|，取绝对值，别怕负号'],
        ['线面平行时，线上任一点到面的距离都一样', '所以“线到面的距离”＝随便挑线上一点算点面距'],
        ['面面平行时，一面到另一面的距离处处相等', '仍是取一点做投影：三种距离一个算法'],
      ][stop]!,
    );
    if (stop === 0) {
      g.arrow([0.7, 0.8], [0.7, 0.8, 0.8], 'guide');
      g.arrow([0.7, 0.8], [2, 0.8, 1.1], 'blue');
      g.name([0.7, 0.8], 'A', -135, 'blue');
      g.name([0.7, 0.8, 0.8], 'n', 180);
      g.name([2, 0.8, 1.1], 'P', 0, 'red');
      g.name([2, 0.8], 'P₀', -90, 'ochre');
    }
    if (stop === 1) g.line([0.4, 0.8, 1.1], [2.7, 0.8, 1.1], 'blue');
    if (stop === 2) g.plane('β', 1.1);
    for (const x of stop === 1 ? [1, 2] : [2]) {
      g.line([x, 0.8, 1.1], [x, 0.8], 'red', { dash: true, name: 'd', toward: 0 });
      g.square([x, 0.8], [x, 0.8, 1], [3, 0.8]);
      g.dot([x, 0.8, 1.1], 'red');
      g.dot([x, 0.8], 'ochre', { r: 3 });
    }
  },
  size: [340, 200],
  caption: '三种距离一个算法：把点往平面上投一次影',
  cells: (stop) => [
    ['算谁', ['一点到面', '线上任一点到面', '一面到另一面'][stop]!, 12.5],
    ['公式', ['|AP·n|/|n|', '取线上一点 → 点面距', '取一面上一点 → 点面距'][stop]!, 12.5],
  ],
  note: [
    'A 是面上随便一点，换一个 A，投影一样长。面 z = 0 的法向量取 (0, 0, 2)，P 是 (1, 2, 3)，A 取原点：$d=\\frac{|3\\times2|}{2}=3$。<b>忘了除以 |n|，就成了 6</b>。',
    '两条垂线平行又相等。<b>先证线面平行，才能随便挑一点</b>：线斜着穿过去，各点离面就有远有近。挑点时挑坐标里 0 多的那个。',
    '在 β 上取一点，算它到 α 的距离，就完了。两条异面直线的距离不在这三种里：要找公垂线，或者拿两个方向的叉积当法向量，再做投影。',
  ],
});

const x9cang3 = stepper('哪类角', ['线线角', '线面角', '二面角'], {
  fig: (stop) => {
    const title = [
      ['线线角：把两条异面直线平移到同一点', 'cos θ = |a · b| / (|a||b|)，θ ∈ (0°, 90°]'],
      ['线面角：斜线与它在面上的射影所成的角', 'sin θ = |a · n| / (|a||n|)，θ ∈ [0°, 90°]', '—— 这里是 sin'],
      ['二面角：两个半平面夹出的角，θ ∈ [0°, 180°]', '法向量夹角等于它，或与它互补：看图判锐钝'],
    ][stop]!;
    if (stop === 2) {
      const g = space([0, 3], [0, 2], [0, 1.2], { title });
      const up = (reach: number, y: number): Spot => [0.9 + reach * Math.cos(1), y, reach * Math.sin(1)];
      g.face([[0.9, 0], [2.9, 0], [2.9, 2], [0.9, 2]], 'guide');
      g.face([up(0, 0), up(1.4, 0), up(1.4, 2), up(0, 2)]);
      g.line([0.9, 0], [0.9, 2], 'red', { width: 2.6 });
      for (const end of [[2.2, 1] as const, up(1.2, 1)]) g.line([0.9, 1], end, 'ochre');
      g.angle([0.9, 1], [2, 1], up(1, 1), 22, 'ochre', { name: 'θ' });
      g.name([0.9, 0], '棱 l', 180, 'red');
      return;
    }
    const g = over(title);
    if (stop === 0) {
      const t = radians(45);
      const b = (reach: number, z: number): Spot => [0.6 + reach * Math.cos(t), 0.3 + reach * Math.sin(t), z];
      g.arrow([0.6, 0.3], [2.8, 0.3], 'blue');
      g.line(b(0, 1), b(1.9, 1), 'red');
      g.line(b(0, 0), b(1.9, 0), 'red', { dash: true });
      g.arrow(b(0.9, 0.9), b(0.9, 0.12), 'guide', { width: 1.4 });
      g.angle([0.6, 0.3], [2, 0.3], b(1, 0), 34, 'ochre', { name: 'θ' });
      g.name([2.8, 0.3], 'a', 0, 'blue');
      g.name(b(1.9, 1), 'b', 0, 'red');
      g.name(b(1.9, 0), '平移后的 b', 0, 'red');
      return;
    }
    const [O, foot, tip]: Spot[] = [[0.8, 0.9], [2.2, 0.9], [2.2, 0.9, 1.1]];
    g.line(O!, foot!, 'blue', { dash: true, name: '射影', toward: -90 });
    g.line(tip!, foot!, 'ochre', { dash: true, width: 1.4 });
    g.square(foot!, tip!, O!);
    g.arrow(O!, tip!, 'red');
    g.arrow(O!, [0.8, 0.9, 0.9], 'guide');
    g.angle(O!, foot!, tip!, 26, 'ochre', { name: 'θ' });
    g.name(tip!, 'a', 0, 'red');
    g.name([0.8, 0.9, 0.9], 'n', 180);
  }, // biome-ignore format: corners
  size: [340, 196],
  caption: '线线看 cos、线面看 sin、面面看补角',
  cells: (stop) => [
    ['用哪个', ['cos θ（取绝对值）', 'sin θ（取绝对值）', '看补角、判锐钝'][stop]!, 12.5],
    ['范围', ['(0°,90°]', '[0°,90°]', '[0°,180°]'][stop]!, 12.5],
  ],
  note: [
    '平移到哪一点，角都一样大。两个方向向量夹 120° 时，直线的角是 60°：向量分头尾，直线不分，所以套绝对值。',
    '算出来的是 a 和 n 夹的锐角，它和 θ 加起来是 90°，所以 <b>cos 换成 sin</b>。a 和 n 夹 30°，线面角是 60°，不是 30°。',
    '在棱上取一点，两个面里各作一条垂直于棱的线，两条金线的角就是 θ。法向量的夹角可能等于 θ，也可能和它互补，<b>看图上是锐是钝，再定正负</b>。',
  ],
});

export const spaceMeasures = { x9cbas, x9cdis2, x9cang3 };
