import { board } from '../kit/board';
import { namesOf, no, stepper, yes } from '../kit/model';
import { type Sketch, sketch, unitPoint } from '../kit/paper';
import { range } from '../kit/plot';
import type { Point } from '../kit/svg';

/** The sets are two circles of radius 1; either centre sees half of their common chord under 53°. */
const [A, B, CHORD]: [Point, Point, number] = [[-0.6, 0], [0.6, 0], 53.13]; // biome-ignore format: one line
const side = ([x, y]: Point, from: number, to: number): Point[] =>
  range(0, 40).map((k) => {
    const [dx, dy] = unitPoint(from + ((to - from) * k) / 40);
    return [x + dx, y + dy];
  });
const inA = side(A, -CHORD, CHORD);
const inB = side(B, 180 - CHORD, 180 + CHORD);
const outerA = side(A, CHORD, 360 - CHORD);
const outerB = side(B, CHORD - 180, 180 - CHORD);
const both = [...inA, ...inB];
const either = [...outerA, ...outerB];
const onlyA = [...outerA, ...[...inB].reverse()];

const circles = (g: Sketch) => {
  g.circle(A, 1, 'blue', { width: 1.4 });
  g.circle(B, 1, 'blue', { width: 1.4 });
};

/** Two sets, and what an operation takes of them. */
const a6set = stepper('运算', ['交集', '并集', '差集', '子集'], {
  fig: (stop) => {
    const g = sketch([-1.6, 1.6], [-1, 1], {
      foot: [
        '阴影 = A∩B（同时属于两者）',
        '阴影 = A∪B（属于任何一方）',
        '阴影 = A∩∁B（在 A 里但不在 B 里）',
        'A ⊂ B：小圈整个装进大圈',
      ][stop]!,
    });
    if (stop === 3) {
      g.circle([0, 0], 1, 'blue', { width: 1.4 });
      g.circle([-0.25, -0.15], 0.55, 'blue', { width: 1.4, fill: 'shade' });
      g.center([[-0.25, -0.15]], 'A', 'blue');
      g.center([[0.6, 0.35]], 'B', 'blue');
      return;
    }
    g.fill([both, either, onlyA][stop]!, 'blue', 0.3);
    circles(g);
    g.center([[-1.1, 0.35]], 'A', 'blue');
    g.center([[1.1, 0.35]], 'B', 'blue');
  },
  caption: ['交集', '并集', '差集（补集）', '子集'],
  cells: (stop) => [
    ['符号', ['A∩B', 'A∪B', 'A∩∁B', 'A⊂B'][stop]!],
    ['读法', ['既在 A 又在 B', '在 A 或在 B', '在 A 但不在 B', 'A 的元素全在 B 里'][stop]!, 13],
  ],
  note: [
    '在 A 里，也在 B 里，才涂上。{1, 2, 3} 和 {3, 5} 的交集是 {3}。',
    '「或」在数学里包括<b>两个都占</b>：重叠的那块也在 A∪B 里。',
    '从 A 里挖掉 B。<b>换个次序就是另一块</b>：从 B 里挖掉 A，留下的是右边的月牙。',
    '要一个个元素去查，不是比谁的元素多：{1, 5} 只有两个元素，也不是 {1, 2, 3} 的子集，因为 5 不在里面。',
  ],
});

/** Which image each preimage is sent to, counted from 0. */
const ARROWS = [
  [[0, 0], [1, 0], [2, 1], [3, 2]], // biome-ignore format: a table
  [[0, 0], [0, 1], [1, 1], [2, 3], [3, 2]], // biome-ignore format: a table
  [[0, 0], [1, 1], [2, 2], [3, 2]], // biome-ignore format: a table
] as const;

const a6map = stepper('对应', ['映射', '一对多', '不满射'], {
  fig: (stop) => {
    const g = board(3, 5, {
      foot: stop && [['一个原像射出两支 → 不是映射', 'B 里有元素没被射到 → 不是满射'][stop - 1]!, 'red'],
    });
    g.center([[0, 0]], '原像 A', 'blue');
    g.center([[2, 0]], '集合 B', 'blue');
    for (const k of range(1, 4)) {
      g.dot([0, k], 'blue');
      g.dot([2, k], 'red');
    }
    for (const [from, to] of ARROWS[stop]!) g.link([0, from + 1], [2, to + 1], 'ochre');
  },
  size: [340, 186],
  caption: ['映射：可以多对一', '一对多：不是映射', '满射：B 的每个元素都有原像'],
  cells: (stop) => [
    stop === 1 ? no('是否映射', '不是', 17) : yes('是否映射', '是', 17),
    stop === 1 ? yes('是否满射', '是', 17) : no('是否满射', '不是', 17),
  ],
  note: [
    '每个蓝点都射一支箭，而且只射一支。两支箭射中同一个像，没有关系。两边都是数集，映射就叫函数。',
    '射了两支，就说不清它的像是哪一个，<b>B 全被射中也补不回来</b>。',
    '映射只管 A 这边。B 那边另有说法：个个被射中，叫满射；没有两支箭撞在一起，叫单射；两样都做到，就是一一对应，箭头才能倒着走。',
  ],
});

interface Operation {
  name: string;
  rule: string;
  line: string;
  reading: string;
  /** Numbers 1 to 7 that the result holds: 1, 2 lie in A alone, 3, 4 in both, 5, 6 in B alone, 7 in neither. */
  result: string;
  sign: string;
  seen: string;
}
const OPERATIONS: readonly Operation[] = [
  { name: '并 A∪B', rule: '并集：或 —— 两个条件有一个成立就进', line: 'A ∪ B：两个圈里的全要，重叠部分只算一次', reading: '或（有一个成立）', result: '1 2 3 4 5 6', sign: 'A∪B', seen: '两个圈合起来' },
  { name: '交 A∩B', rule: '交集：且 —— 两个条件都要成立', line: 'A ∩ B：只留左右两弧围出的那一片', reading: '且（都成立）', result: '3 4', sign: 'A∩B', seen: '只留重叠' },
  { name: '补 ∁U A', rule: '补集：全集中把 A 剪掉，B 与它无关', line: '∁_U A：只看“不属于 A”的那一片', reading: '不属于 A', result: '5 6 7', sign: '∁_UA', seen: '圈外那一片' },
  { name: '差 A∖B', rule: '差集 A ∖ B：在 A 里但不在 B 里', line: 'A ∖ B 与 B ∖ A 是两片，别写混', reading: '在 A 不在 B', result: '1 2', sign: 'A∖B', seen: 'A 圈减掉重叠' },
]; // biome-ignore format: a table

/** The four operations on two sets of numbers, in a universal set of seven. */
const x9csub = stepper('哪个动作', namesOf(OPERATIONS), {
  i0: 1,
  fig: (stop) => {
    const { rule, line, sign, result } = OPERATIONS[stop]!;
    const g = sketch([-2.6, 2.6], [-1.2, 1.2], {
      title: rule,
      foot: [line, [`${sign} = {${result.replaceAll(' ', ', ')}}`, 'red']],
    });
    const all: Point[] = [[-2.6, -1.2], [2.6, -1.2], [2.6, 1.2], [-2.6, 1.2]]; // biome-ignore format: four corners
    g.fill([either, both, all, onlyA][stop]!, 'shade', 1);
    g.outline(all, 'guide', { width: 1 });
    if (stop === 2) g.circle(A, 1, 'blue', { fill: 'back' });
    circles(g);
    g.center([[-2.4, 0.95]], 'U');
    stop === 2 ? g.center([[-0.9, 0]], '剪掉 A', 'red') : g.center([[-1.65, 0.7]], 'A', 'blue');
    g.center([[1.65, 0.7]], 'B', 'blue');
    const places = [[-1.1, 0.3], [-1.1, -0.3], [0, 0.3], [0, -0.3], [1.1, 0.3], [1.1, -0.3], [2.2, -0.8]] as const; // biome-ignore format: a list
    for (const [k, p] of places.entries())
      g.center([p], k + 1, result.includes(String(k + 1)) ? 'red' : 'grey');
  },
  size: [340, 196],
  caption: '并、交、补、差：先对上图案，再算区间',
  cells: (stop) => [
    ['读作', OPERATIONS[stop]!.reading, 13],
    ['图上', OPERATIONS[stop]!.seen, 13],
  ],
  note: [
    '3 和 4 两边都有，合起来只写一次，所以 4 个加 4 个只得 6 个。区间也一样：$[1,3]\\cup(2,5)=[1,5)$，端点有一边取，就取。',
    '两个条件都要过。算区间先画在同一条数轴上，重叠的才留：$[1,3]\\cap(2,5)=(2,3]$。方括号那头取，圆括号那头不取；端点<b>有一边不取，就不取</b>。',
    'B 在 A 外面的 5、6 也属于 $\\complement_UA$：补集只问「在不在 A」。区间取补，<b>端点跟着反过来</b>：$[1,3]$ 在实数里的补集是 $x<1$ 或 $x>3$，1 和 3 都不取。',
    '从 A 里拿走重叠的 3、4。换过来，B∖A = {5, 6}，是另一片，不能写混。差集也能写成 $A\\cap\\complement_UB$：在 A 里，又在 B 外。',
  ],
});

export const sets = { a6set, a6map, x9csub };
