import { C } from '../../stepper/kit/colours';
import { axis, curve, range, scale } from '../../stepper/kit/plot';
import { type Art, arc, arrow, dot, line, type Point, path, poly, rect } from '../../stepper/kit/svg';
import { figure, WASH } from './figure';
import { label } from './label';

const middle = { at: 'middle' } as const;

export function tri_cos() {
  const [c, b, a, foot] = [
    [50, 126],
    [290, 126],
    [134, 28],
    [134, 126],
  ] as const;
  return figure(
    180,
    '从 $A$ 作高，底边 $a$ 被截下金色的一段 $b\\cos C$。右边那个直角三角形用勾股定理：$c^2=(b\\sin C)^2+(a-b\\cos C)^2$，展开就是 $c^2=a^2+b^2-2ab\\cos C$。',
    poly([a, foot, b], WASH.blue),
    line(...a, ...foot, C.gold, 1.6, '5 4'),
    line(...c, ...b, C.blueInk, 2.2),
    line(...c, ...foot, C.gold, 4),
    line(...c, ...a, C.blueInk, 2.2),
    line(...b, ...a, C.red, 2.6),
    arc(...c, 22, 0, 49.4, C.gold, 1.8),
    label(c[0] - 7, c[1] + 5, 'C', C.ink, { at: 'end', size: 14 }),
    label(b[0] + 7, b[1] + 5, 'B', C.ink, { size: 14 }),
    label(a[0], a[1] - 8, 'A', C.ink, { at: 'middle', size: 14 }),
    label(84, 72, 'b', C.blueInk, { at: 'end', size: 14 }),
    label(222, 72, 'c', C.red, { size: 14 }),
    label(foot[0] + 6, 96, 'b sin C', C.gold),
    label((c[0] + foot[0]) / 2, 143, 'b cos C', C.gold, middle),
    line(c[0], 158, b[0], 158, C.guide, 1.2),
    [c[0], b[0]].map((x) => line(x, 153, x, 163, C.guide, 1.2)),
    label(170, 163, 'a', C.blueInk, { at: 'middle', size: 14 }),
  );
}

export function tri_sin() {
  const [cx, cy, r] = [170, 92, 72];
  const on = (degrees: number): Point => {
    const t = (degrees * Math.PI) / 180;
    return [cx + r * Math.cos(t), cy - r * Math.sin(t)];
  };
  const [a, b, c] = [on(112), on(210), on(330)];
  const foot = b[1];
  return figure(
    180,
    '从圆心 $O$ 向 $a$ 作垂线，$a$ 平分，圆心角也平分。圆心角是 $A$ 的两倍，所以金色的两个角一样大：$\\frac a2=R\\sin A$，也就是 $\\frac a{\\sin A}=2R$。',
    dot(cx, cy, '#FFFFFF', r, { stroke: C.guide, width: 1.4 }),
    poly([a, b, c], 'none', { stroke: C.blueInk, width: 2.2 }),
    line(cx, cy, ...b, C.red, 2, '6 4'),
    line(cx, cy, cx, foot, C.gold, 1.6),
    line(b[0], foot, cx, foot, C.red, 3.4),
    arc(cx, cy, 15, 210, 270, C.gold, 2.2),
    arc(...a, 18, 241, 301, C.gold, 2.2),
    dot(cx, cy, C.ink, 3),
    label(cx + 7, cy, 'O', C.ink, { size: 14 }),
    label(a[0] - 2, a[1] - 6, 'A', C.ink, { at: 'end', size: 14 }),
    label(b[0] - 7, b[1] + 8, 'B', C.ink, { at: 'end', size: 14 }),
    label(c[0] + 7, c[1] + 8, 'C', C.ink, { size: 14 }),
    label(cx - 33, cy + 10, 'R', C.red, { at: 'end', size: 14 }),
    label((b[0] + cx) / 2, foot + 17, 'a/2', C.red, middle),
    label(b[0] + 6, 66, 'c', C.blueInk, { at: 'end', size: 14 }),
    label(200, 68, 'b', C.blueInk, { size: 14 }),
  );
}

export function tri() {
  const [start, turn, end] = [
    [56, 92],
    [146, 24],
    [246, 92],
  ] as const;
  const length = (p: readonly [number, number], q: readonly [number, number]) =>
    0.86 * Math.hypot(q[0] - p[0], q[1] - p[1]);
  const [first, second, direct] = [length(start, turn), length(turn, end), length(start, end)];
  const vector = { at: 'middle', size: 14, bold: true } as const;
  return figure(
    168,
    '在平面上拐着弯走，两段路和直达围成一个三角形，「三角」两个字就从这里来。把绕的路拉直放在下面比：$|\\boldsymbol a+\\boldsymbol b|\\leqslant|\\boldsymbol a|+|\\boldsymbol b|$，两段同方向时才一样长。',
    arrow(...start, ...turn, C.blue, 2.6),
    arrow(...turn, ...end, C.red, 2.6),
    arrow(...start, ...end, C.gold, 2.6),
    label(92, 50, 'a', C.blueInk, { ...vector, at: 'end' }),
    label(206, 50, 'b', C.red, vector),
    label(151, 86, 'a + b', C.gold, vector),
    line(32, 124, 32 + first, 124, C.blue, 7),
    line(32 + first, 124, 32 + first + second, 124, C.red, 7),
    line(32, 148, 32 + direct, 148, C.gold, 7),
    label(40 + first + second, 128.5, '|a| + |b|', C.ink, { bold: true }),
    label(40 + direct, 152.5, '|a + b|', C.gold, { bold: true }),
  );
}

export function diag() {
  const at = (i: number, j: number): Point => [88 + 46 * (j - 1), 30 + 38 * (i - 1)];
  const place = (i: number, j: number) => ((i + j - 2) * (i + j - 1)) / 2 + i;
  const colours = [C.blue, C.green, C.orange, C.red];
  return figure(
    176,
    '每一行是一个可列集。横着数，第 1 行就数不完；沿斜线数，每条斜线只有有限个，数完一条换下一条，哪一个都轮得到。圈里是它排到的号。',
    colours.map((colour, s) => path([at(1, s + 1), at(s + 1, 1)], colour, 2)),
    range(1, 4).map((i) => [
      label(14, at(i, 1)[1] + 4.5, `第 ${i} 行`, C.ink),
      range(1, 5).map((j) => {
        const [x, y] = at(i, j);
        const colour = colours[i + j - 2];
        if (!colour) return dot(x, y, C.grid, 5);
        return [
          dot(x, y, '#FFFFFF', 12, { stroke: colour, width: 1.8 }),
          label(x, y + 4.8, String(place(i, j)), colour, middle),
        ];
      }),
      label(at(i, 5)[0] + 22, at(i, 1)[1] + 2, '…', C.ink),
    ]),
    label(at(4, 1)[0], 170, '…', C.ink, middle),
  );
}

export { product as rect };

function product() {
  const [a, b, c, d, base, left] = [126, 262, 112, 44, 142, 84];
  const [x, y] = [212, 72];
  return figure(
    176,
    '横坐标在 $[a,b]$ 里挑，纵坐标在 $[c,d]$ 里挑，各挑各的，挑出的点 $(x,y)$ 铺满整个矩形。端点都能挑，所以四条边也在里面。',
    rect(a, d, b - a, c - d, WASH.blue, { stroke: C.blue, width: 2 }),
    axis(60, base, 320, base),
    axis(left, 160, left, 12),
    line(x, y, x, base, C.guide, 1.2, '3 3'),
    line(left, y, x, y, C.guide, 1.2, '3 3'),
    line(a, base, b, base, C.green, 5),
    line(left, c, left, d, C.red, 5),
    dot(x, y, C.gold, 5),
    label(x + 8, y - 7, '(x, y)', C.gold),
    [
      [a, 'a'],
      [x, 'x'],
      [b, 'b'],
    ].map(([at, name]) => label(at as number, base + 18, name as string, C.green, middle)),
    [
      [c, 'c'],
      [y, 'y'],
      [d, 'd'],
    ].map(([at, name]) => label(left - 10, (at as number) + 4.5, name as string, C.red, { at: 'end' })),
  );
}

export function cmp2() {
  const [x, y] = [scale(1, 8, 40, 306), scale(0, 1, 146, 26)];
  const area = (power: number, fill: string): Art =>
    poly([[x(1), y(0)], ...curve((t) => t ** -power, 1, 8, 80, x, y), [x(8), y(0)]], fill);
  const row = (at: number, colour: string, name: string): Art => [
    rect(142, at - 11, 14, 14, colour, { round: 3 }),
    label(164, at, name, C.ink),
  ];
  return figure(
    176,
    '$\\frac1{x^{1.2}}$ 从 1 到 $+\\infty$ 的面积是 5；$\\frac1{x^3}$ 全程压在它下面，面积就不会更大，实际是 $\\frac12$。反过来推不出：小的收敛，大的可以发散。',
    area(1.2, WASH.blue),
    area(3, '#F0B9B6'),
    axis(26, y(0), 330, y(0)),
    path(
      curve((t) => t ** -1.2, 1, 8, 80, x, y),
      C.blue,
      2.4,
    ),
    path(
      curve((t) => t ** -3, 1, 8, 80, x, y),
      C.red,
      2.4,
    ),
    line(x(1), y(0), x(1), y(1), C.guide, 1.2),
    row(48, C.blue, '1/x^{1.2}　面积 5'),
    row(74, C.red, '1/x^3　面积 1/2'),
    label(x(1), y(0) + 17, '1', C.ink, middle),
    label(x(8), y(0) + 17, '8', C.ink, middle),
  );
}
