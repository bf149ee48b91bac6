import { C } from '../kit/colours';
import { oneOf, stepper } from '../kit/model';
import { range, rule, scale } from '../kit/plot';
import { inRoom, square, storey } from '../kit/solids';
import { arrow, beside, dot, line, type Point, path, poly, text } from '../kit/svg';

/** Coordinates, distances and angles in space. */

const vector = (from: Point, to: Point, colour: string) => arrow(...from, ...to, colour);
/** The mark of an angle in the upright plane at a depth, from one height to another, in degrees. */
const swing = (x: number, y: number, r: number, from: number, to: number) =>
  path(
    range(0, 20).map((k) => {
      const t = (scale(0, 20, from, to)(k) * Math.PI) / 180;
      return inRoom(x + r * Math.cos(t), y, r * Math.sin(t));
    }),
    C.ochre,
    1.8,
  );

const x9cbas = stepper({
  lab: '档位',
  vals: range(0, 2),
  fmt: oneOf('三个不共面', '分解', '坐标'),
  fig: (stop) => {
    const O: Point = [96, 150];
    const basis: readonly Point[] = stop < 2 ? [[72, 12], [48, -38], [10, -70]] : [[72, 0], [-30, 26], [0, -72]]; // biome-ignore format: vectors
    const sum = (...times: number[]): Point => [
      O[0] + times.reduce((x, k, i) => x + k * basis[i]![0], 0),
      O[1] + times.reduce((y, k, i) => y + k * basis[i]![1], 0),
    ];
    const [p, names] = stop < 2 ? [sum(1.7, 1, 0.8), ['a', 'b', 'c']] : [sum(2, 0.9, 0.9), ['x', 'y', 'z']];
    const steps = stop < 2 ? [sum(1.7), sum(1.7, 1), p] : [sum(2), sum(2, 0.9), p];
    const colours = stop < 2 ? [C.blue, C.red, C.ochre] : [C.blue, C.blue, C.blue];
    return [
      stop === 0 && rule('三个不共面：不在同一张平面里', '共面就撑不起三维，整个空间会退成一个平面'),
      stop === 1 && rule('p = x a + y b + z c', '先 a、b 拼一次，拼出的结果再和 c 拼一次'),
      stop === 2 && rule('换成两两垂直的单位基底', '向量的坐标就出来了：(x, y, z) 三个数'),
      stop > 0 && [path([O, ...steps], C.axis, 1.6, '4 3'), vector(O, p, '#2E8B57'), dot(...p, C.green, 3), text(p[0] + 7, p[1] + 4, stop === 1 ? 'p' : 'p = (x, y, z)', C.green)],
      basis.map(([dx, dy], k) => {
        const tip: Point = [O[0] + dx, O[1] + dy];
        return [vector(O, tip, colours[k]!), beside(...tip, names[k]!, dx < 0 ? 'below-left' : dy < -30 ? 'above-left' : 'below-right', colours[k])];
      }),
    ];
  }, // biome-ignore format: a list
  size: [340, 196],
  caption: '基底＝三个不共面的方向；坐标就是它们的系数',
  cells: (stop) => [
    ['前提', ['不共面：撑起三维', '能唯一分解', '两两垂直且为单位'][stop]!, 12.5],
    ['写法', ['a、b、c 叫一组基底', 'p = x a + y b + z c', 'p = (x, y, z)'][stop]!, 12.5],
  ],
  note: (stop) =>
    [
      'a、b 张开一个平面，c 从这个面里戳出来。三个方向不用垂直，也不用一样长。验法：设 $c=xa+yb$，解不出 x、y，就不共面。<b>零向量不能进基底</b>。',
      '沿 a 走一段，再沿 b，最后沿 c，走到 p 的头。走法只有一种，所以两个式子写的是同一个向量，<b>三对系数就分别相等</b>：解题时列出三个方程，靠的就是它。',
      '三个方向互相垂直、长度都是 1，系数就叫坐标，长度也好算：$|p|=\\sqrt{x^2+y^2+z^2}$。斜着的基底不能这样算，中间还多出 a · b 那些项。',
    ][stop]!,
});

const x9cdis2 = stepper({
  lab: '情形',
  vals: range(0, 2),
  fmt: oneOf('点面距', '线面距', '面面距'),
  fig: (stop) => {
    const drop = (x: number, y: number) => {
      const [top, foot] = [inRoom(x, y, 1.1), inRoom(x, y)];
      return [line(...top, ...foot, C.red, 1.8, '4 3'), square(foot, top, inRoom(3, y)), dot(...top, C.red), dot(...foot, C.ochre, 3)];
    }; // biome-ignore format: a list
    const A = inRoom(0.7, 0.8);
    return [
      storey(0, 'α'),
      stop === 0 && [
        rule('点面距 = AP 在法向量上的投影长度', 'd = |AP · n| / |n|，取绝对值，别怕负号'),
        vector(A, inRoom(0.7, 0.8, 0.8), C.axis),
        vector(A, inRoom(2, 0.8, 1.1), C.blue),
        drop(2, 0.8),
        text(A[0] - 7, A[1] + 6, 'A', C.blue, 'end'),
        text(inRoom(0.7, 0.8, 0.8)[0] - 7, inRoom(0.7, 0.8, 0.8)[1] + 8, 'n', C.slate, 'end'),
        text(inRoom(2, 0.8, 1.1)[0] + 8, inRoom(2, 0.8, 1.1)[1] + 4, 'P', C.red),
        text(inRoom(2, 0.8, 0.55)[0] + 7, inRoom(2, 0.8, 0.55)[1] + 4, 'd', C.red),
        text(inRoom(2, 0.8)[0] - 7, inRoom(2, 0.8)[1] + 10, 'P₀', C.ochre, 'end'),
      ],
      stop === 1 && [
        rule('线面平行时，线上任一点到面的距离都一样', '所以“线到面的距离”＝随便挑线上一点算点面距'),
        line(...inRoom(0.4, 1, 1.1), ...inRoom(2.7, 1, 1.1), C.blue, 2),
        drop(1, 1),
        drop(2.1, 1),
      ],
      stop === 2 && [
        rule('面面平行时，一面到另一面的距离处处相等', '仍是取一点做投影：三种距离一个算法'),
        storey(1.1, 'β'),
        drop(1.6, 1),
        text(inRoom(1.6, 1, 0.55)[0] + 7, inRoom(1.6, 1, 0.55)[1], 'd', C.red),
      ],
    ];
  },
  size: [340, 200],
  caption: '三种距离一个算法：把点往平面上投一次影',
  cells: (stop) => [
    ['算谁', ['一点到面', '线上任一点到面', '一面到另一面'][stop]!, 12.5],
    ['公式', ['|AP·n|/|n|', '取线上一点 → 点面距', '取一面上一点 → 点面距'][stop]!, 12.5],
  ],
  note: (stop) =>
    [
      'A 是面上随便一点，换一个 A，投影一样长。面 z = 0 的法向量取 (0, 0, 2)，P 是 (1, 2, 3)，A 取原点：$d=\\frac{|3\\times2|}{2}=3$。<b>忘了除以 |n|，就成了 6</b>。',
      '两条垂线平行又相等。<b>先证线面平行，才谈得上距离</b>：线斜着穿过去，距离就是 0。挑点时挑坐标里 0 多的那个。',
      '在 β 上取一点，算它到 α 的距离，就完了。两条异面直线的距离不在这三种里，不过可以变过来：过其中一条，作一个平行于另一条的面，再算线面距。',
    ][stop]!,
});

const x9cang3 = stepper({
  lab: '哪类角',
  vals: range(0, 2),
  fmt: oneOf('线线角', '线面角', '二面角'),
  fig: (stop) => {
    if (stop === 0) {
      const O: Point = [92, 170];
      return [
        rule('线线角：把两条异面直线平移到同一点', 'cos θ = |a · b| / (|a||b|)，θ ∈ (0°, 90°]'),
        vector(O, [268, 164], C.blue),
        line(92, 108, 220, 56, C.red, 2),
        line(...O, 220, 118, C.red, 2, '5 3'),
        arrow(150, 88, 150, 138, C.axis, 1.4),
        path([[146, 168.2], [145, 159], [140, 150.5]], C.ochre, 1.8),
        text(152, 162, 'θ', C.ochre),
        text(274, 168, 'a', C.blue),
        text(226, 60, 'b', C.red),
        text(226, 122, '平移后的 b', C.red),
      ];
    } // biome-ignore format: a list of points
    if (stop === 1) {
      const [O, foot, tip] = [inRoom(0.8, 1), inRoom(2.2, 1), inRoom(2.2, 1, 1.1)];
      return [
        rule('线面角：斜线与它在面上的射影所成的角', 'sin θ = |a · n| / (|a||n|)，这里是 sin'),
        storey(0, 'α'),
        line(...O, ...foot, C.blue, 2, '5 3'),
        line(...tip, ...foot, C.ochre, 1.4, '4 3'),
        square(foot, tip, O),
        vector(O, tip, C.red),
        vector(O, inRoom(0.8, 1, 0.9), C.axis),
        swing(0.8, 1, 0.5, 0, 38.2),
        text(inRoom(1.4, 1, 0.1)[0], inRoom(1.4, 1, 0.1)[1], 'θ', C.ochre),
        text(tip[0] + 6, tip[1] + 4, 'a', C.red),
        text(inRoom(0.8, 1, 0.9)[0] - 7, inRoom(0.8, 1, 0.9)[1] + 8, 'n', C.slate, 'end'),
        text(inRoom(1.6, 1)[0], inRoom(1.6, 1)[1] + 16, '射影', C.blue, 'middle'),
      ];
    }
    const up = (r: number, y: number): Point => inRoom(0.9 + r * Math.cos(1), y, r * Math.sin(1));
    return [
      rule('二面角：两个半平面夹出的角，θ ∈ [0°, 180°]', '法向量夹角与它互补：cos θ = −cos⟨n₁, n₂⟩'),
      poly([inRoom(0.9, 0), inRoom(2.9, 0), inRoom(2.9, 2), inRoom(0.9, 2)], C.face, { stroke: C.axis, width: 1.3 }),
      poly([up(0, 0), up(1.5, 0), up(1.5, 2), up(0, 2)], C.blueWash, { stroke: C.blue, width: 1.3, opacity: 0.8 }),
      line(...inRoom(0.9, 0), ...inRoom(0.9, 2), C.red, 2.6),
      line(...inRoom(0.9, 1), ...inRoom(2.2, 1), C.ochre, 1.8),
      line(...inRoom(0.9, 1), ...up(1.2, 1), C.ochre, 1.8),
      swing(0.9, 1, 0.42, 0, 57.3),
      text(inRoom(1.42, 1, 0.14)[0], inRoom(1.42, 1, 0.14)[1], 'θ', C.ochre),
      text(inRoom(0.9, 0)[0] - 8, inRoom(0.9, 0)[1] + 4, '棱 l', C.red, 'end'),
    ]; // biome-ignore format: a list of points
  },
  size: [340, 196],
  caption: '线线看 cos、线面看 sin、面面看补角',
  cells: (stop) => [
    ['用哪个', ['cos θ（取绝对值）', 'sin θ（取绝对值）', '看补角、判锐钝'][stop]!, 12.5],
    ['范围', ['(0°,90°]', '[0°,90°]', '[0°,180°]'][stop]!, 12.5],
  ],
  note: (stop) =>
    [
      '平移到哪一点，角都一样大。两个方向向量夹 120° 时，直线的角是 60°：向量分头尾，直线不分，所以套绝对值。',
      '算出来的是 a 和 n 的夹角，它和 θ 加起来是 90°，所以 <b>cos 换成 sin</b>。a 和 n 夹 30°，线面角是 60°，不是 30°。',
      '在棱上取一点，两个面里各作一条垂直于棱的线，两条金线的角就是 θ。法向量的夹角可能等于 θ，也可能和它互补，<b>看图上是锐是钝，再定正负</b>。',
    ][stop]!,
});

export const spaceMeasures = { x9cbas, x9cdis2, x9cang3 };
