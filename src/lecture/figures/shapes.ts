import { board } from '../../stepper/kit/board';
import { paper, sketch, unitPoint } from '../../stepper/kit/paper';
import { range } from '../../stepper/kit/plot';
import type { Point } from '../../stepper/kit/svg';
import { still } from './figure';

export const tri_cos = still(
  '从 $A$ 作高，底边 $a$ 被截下金色的一段 $b\\cos C$。右边那个直角三角形用勾股定理：$c^2=(b\\sin C)^2+(a-b\\cos C)^2$，展开就是 $c^2=a^2+b^2-2ab\\cos C$。',
  () => {
    const [A, B, C, foot]: Point[] = [[1.75, 2.04], [5, 0], [0, 0], [1.75, 0]]; // biome-ignore format: four points
    const g = sketch([0, 5], [-0.7, 2.04]);
    g.fill([A!, foot!, B!], 'blue');
    g.line(A!, foot!, 'gold', { dash: true, name: 'b sin C', toward: 0 });
    g.line(A!, C!, 'blueInk', { name: 'b' });
    g.line(A!, B!, 'red', { width: 2.6, name: 'c' });
    g.line(C!, B!, 'blueInk');
    g.line(C!, foot!, 'gold', { width: 4, name: 'b cos C', toward: -90 });
    g.angle(C!, B!, A!, 22, 'gold');
    g.line([0, -0.7], [5, -0.7], 'guide', { width: 1.2, name: 'a', toward: -90 });
    g.name(A!, 'A', 90);
    g.name(B!, 'B', 0);
    g.name(C!, 'C', 180);
  },
);

export const tri_sin = still(
  '从圆心 $O$ 向 $a$ 作垂线，$a$ 平分，圆心角也平分。圆心角是 $A$ 的两倍，所以金色的两个角一样大：$\\frac a2=R\\sin A$，也就是 $\\frac a{\\sin A}=2R$。',
  () => {
    const [O, foot]: [Point, Point] = [[0, 0], [0, -0.5]]; // biome-ignore format: two points
    const [A, B, C] = [unitPoint(112), unitPoint(210), unitPoint(330)];
    const g = sketch([-1, 1], [-1, 1]);
    g.circle(O, 1, 'guide', { width: 1.4 });
    g.outline([A, B, C], 'blueInk');
    g.line(O, B, 'red', { dash: true, name: 'R', toward: 120 });
    g.line(O, foot, 'gold', { width: 1.6 });
    g.line(B, foot, 'red', { width: 3.4, name: 'a/2', toward: -90 });
    g.angle(O, B, foot, 15, 'gold');
    g.angle(A, B, C, 18, 'gold');
    g.along(A, B, 'c', 150, 'blue');
    g.along(A, C, 'b', 40, 'blue');
    g.dot(O, 'ink', { r: 3, name: 'O' });
    g.name(A, 'A', 112);
    g.name(B, 'B', 210);
    g.name(C, 'C', 330);
  },
);

export const tri = still(
  '在平面上拐着弯走，两段路和直达围成一个三角形，「三角」两个字就从这里来。把绕的路拉直放在下面比：$|\\boldsymbol a+\\boldsymbol b|\\leqslant|\\boldsymbol a|+|\\boldsymbol b|$，两段同方向，或有一段长是 0，才一样长。',
  () => {
    const [start, turn, end]: [Point, Point, Point] = [[0, 0], [5, 3.6], [10, 0]]; // biome-ignore format: three points
    const [first, second] = [Math.hypot(5, 3.6), Math.hypot(5, 3.6)];
    const g = sketch([-1, 14.5], [-3, 3.6]);
    g.arrow(start, turn, 'blue', { name: 'a' });
    g.arrow(turn, end, 'red', { name: 'b' });
    g.arrow(start, end, 'gold', { name: 'a + b', toward: 90 });
    g.line([0, -1.6], [first, -1.6], 'blue', { width: 7 });
    g.line([first, -1.6], [first + second, -1.6], 'red', { width: 7 });
    g.line([0, -3], [10, -3], 'gold', { width: 7 });
    g.name([first + second, -1.6], '|a| + |b|', 0);
    g.name([10, -3], '|a + b|', 0, 'gold');
  },
);

export const diag = still(
  '每一行是一个可列集。横着数，第 1 行就数不完；沿斜线数，每条斜线只有有限个，数完一条换下一条，哪一个都轮得到。圈里是它排到的号。',
  () => {
    const place = (row: number, column: number) => ((row + column) * (row + column + 1)) / 2 + row + 1;
    const g = board(7, 5);
    for (const row of range(0, 3)) {
      g.tile([0, row], `第 ${row + 1} 行`, 'ink', { w: 1.4, bare: true });
      for (const column of range(0, 4)) {
        const colour = (['blue', 'green', 'orange', 'red'] as const)[row + column];
        if (!colour) g.dot([column + 1, row], 'grid');
        else g.disc([column + 1, row], place(row, column), colour);
        if (colour && row) g.link([column + 2, row - 1], [column + 1, row], colour, { plain: true });
      }
      g.tile([6, row], '…', 'ink', { bare: true });
    }
    g.tile([1, 4], '…', 'ink', { bare: true });
  },
);

export { product as rect };

const product = still(
  '横坐标在 $[a,b]$ 里挑，纵坐标在 $[c,d]$ 里挑，各挑各的，挑出的点 $(x,y)$ 铺满整个矩形。端点都能挑，所以四条边也在里面。',
  () => {
    const [[a, x, b], [c, y, d]] = [[1, 3, 4.2], [0.8, 1.9, 2.6]] as const; // biome-ignore format: two sides
    const g = paper([0, 5], [0, 2.8]);
    g.rect([a, c], [b, d], 'blue', 0.2);
    g.outline([[a, c], [b, c], [b, d], [a, d]], 'blue'); // biome-ignore format: four corners
    g.drop([x, y]);
    g.line([a, 0], [b, 0], 'green', { width: 5 });
    g.line([0, c], [0, d], 'red', { width: 5 });
    for (const [at, name] of [[a, 'a'], [x, 'x'], [b, 'b']] as const) g.tick('x', at, name, 'green'); // biome-ignore format: names
    for (const [at, name] of [[c, 'c'], [y, 'y'], [d, 'd']] as const) g.tick('y', at, name, 'red'); // biome-ignore format: names
    g.dot([x, y], 'gold', { r: 5, name: '(x, y)' });
  },
);

export const cmp2 = still(
  '$\\frac1{x^{1.2}}$ 从 1 到 $+\\infty$ 的面积是 5；$\\frac1{x^3}$ 全程压在它下面，面积就不会更大，实际是 $\\frac12$。反过来推不出：小的收敛，大的可以发散。',
  () => {
    const g = paper([1, 8], [0, 1], {
      axes: 'x',
      ticksX: [1, 8],
      legend: { blue: '1/x^{1.2}：面积 5', red: '1/x³：面积 1/2' },
    });
    for (const [power, colour] of [[1.2, 'blue'], [3, 'red']] as const) {
      g.under((x) => x ** -power, [1, 8], colour);
      g.curve((x) => x ** -power, colour);
    } // biome-ignore format: two curves
  },
);
