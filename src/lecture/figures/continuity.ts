import { C } from '../../stepper/kit/colours';
import { axis, curve, same, scale } from '../../stepper/kit/plot';
import { type Art, dot, line, path, rect } from '../../stepper/kit/svg';
import { figure, WASH } from './figure';
import { label } from './label';

/** The end of an open interval: a point that is not there. */
const hole = (x: number, y: number) => dot(x, y, '#FFFFFF', 4, { stroke: C.red, width: 1.8 });

export function contpt() {
  const f = (x: number) => 138 - 0.0016 * (x - 50) ** 2;
  const [x0, eps, delta, base] = [192, 26, 46, 150];
  const y0 = f(x0);
  return figure(
    180,
    '先给出金色带子的半宽 $\\varepsilon$，再在 $x_0$ 两边找 $\\delta$：蓝色这一段曲线从头到尾都不出带子。带子再窄，也总找得到 $\\delta$。',
    rect(70, y0 - eps, 250, 2 * eps, WASH.gold),
    rect(x0 - delta, 16, 2 * delta, base - 16, C.blue, { opacity: 0.12 }),
    axis(62, base, 328, base),
    axis(70, base + 8, 70, 10),
    path(curve(f, 76, 308, 60), C.guide, 1.6),
    path(curve(f, x0 - delta, x0 + delta, 30), C.blue, 3.4),
    line(x0, y0, x0, base, C.gold, 1.2, '3 3'),
    line(70, y0, x0, y0, C.gold, 1.2, '3 3'),
    dot(x0, y0, C.gold, 4.5),
    label(64, y0 - eps + 4, 'f(x_0)+ε', C.gold, { at: 'end', size: 12 }),
    label(64, y0 + 4, 'f(x_0)', C.gold, { at: 'end', size: 12 }),
    label(64, y0 + eps + 4, 'f(x_0)−ε', C.gold, { at: 'end', size: 12 }),
    label(x0 - delta, base + 18, 'x_0−δ', C.blueInk, { at: 'middle', size: 12 }),
    label(x0, base + 18, 'x_0', C.blueInk, { at: 'middle', size: 12 }),
    label(x0 + delta, base + 18, 'x_0+δ', C.blueInk, { at: 'middle', size: 12 }),
  );
}

export function maxmin() {
  const base = 152;
  const f = (x: number) => 88 - 46 * Math.sin(((x - 30) / 120) * 1.35 * Math.PI + 0.3);
  const top = 30 + (120 * (Math.PI / 2 - 0.3)) / (1.35 * Math.PI);
  const ends = (a: number, b: number, ya: number, yb: number): Art => [
    axis(a - 16, base, b + 22, base),
    line(a, ya, a, base, C.guide, 1, '3 3'),
    line(b, yb, b, base, C.guide, 1, '3 3'),
    label(a, base + 17, 'a', C.ink, { at: 'middle' }),
    label(b, base + 17, 'b', C.ink, { at: 'middle' }),
  ];
  return figure(
    176,
    '左边连同端点：最高、最低都有一点真的取到，最低的正好在端点 $b$。右边去掉两个端点：离顶只差一点点的点都有，顶上那一点却是空的。',
    ends(30, 150, f(30), f(150)),
    path(curve(f, 30, 150, 60), C.blue, 2.4),
    dot(30, f(30), C.blue, 4),
    dot(top, f(top), C.green, 5),
    dot(150, f(150), C.green, 5),
    label(top, f(top) - 10, '最大', C.green, { at: 'middle' }),
    label(159, f(150) + 4, '最小', C.green),
    ends(214, 302, 124, 46),
    line(214, 124, 302, 46, C.blue, 2.4),
    hole(214, 124),
    hole(302, 46),
    label(302, 34, '取不到', C.red, { at: 'middle' }),
    label(224, 138, '取不到', C.red),
  );
}

export function zeropoint() {
  const [a, b, base] = [70, 270, 92];
  const u = scale(a, b, -1, 1);
  const f = (x: number) => base - (44 * u(x) - 34 * Math.sin(2 * Math.PI * u(x)));
  // Where 44u = 34 sin 2πu.
  const root = 0.4108;
  const zeros = [-root, 0, root].map((v) => 170 + 100 * v);
  return figure(
    180,
    '一头在横轴下方，一头在上方，笔不离纸地连过去，必定穿过横轴。至少穿一次，也可能像这样穿三次：每个交点都能当 $\\xi$。',
    axis(20, base, 328, base),
    line(a, f(a), a, base, C.guide, 1, '3 3'),
    line(b, f(b), b, base, C.guide, 1, '3 3'),
    path(curve(f, a, b, 120), C.blue, 2.4),
    dot(a, f(a), C.red, 4.5),
    dot(b, f(b), C.green, 4.5),
    zeros.map((x) => dot(x, base, C.gold, 5)),
    label(a, base - 8, 'a', C.ink, { at: 'middle' }),
    label(b, base + 18, 'b', C.ink, { at: 'middle' }),
    label(a - 8, f(a) + 4, 'f(a)<0', C.red, { at: 'end' }),
    label(b + 8, f(b) + 4, 'f(b)>0', C.green),
    label(zeros[1]! + 9, base - 8, 'ξ', C.gold, { size: 14 }),
  );
}

export function invfun() {
  const [x, y] = [scale(0, 4, 96, 232), scale(0, 4, 160, 24)];
  const square = (v: number) => v ** 2 / 4;
  const root = (v: number) => 2 * Math.sqrt(v);
  const [a, b] = [2.6, square(2.6)];
  return figure(
    186,
    '沿 $y=x$ 对折，点 $(a,b)$ 落到 $(b,a)$：自变量和函数值换了座位。原来的图一笔连到底、只升不降，折过来的也一样。',
    axis(86, y(0), 262, y(0)),
    axis(x(0), 170, x(0), 8),
    line(x(0), y(0), x(4.3), y(4.3), C.gold, 1.3, '5 4'),
    path(curve(square, 0, 4, 60, x, y), C.blue, 2.4),
    // Dense near 0, where the mirrored curve stands upright.
    path(curve(root, 0, 0.2, 20, x, y).concat(curve(root, 0.2, 4, 50, x, y)), C.red, 2.4),
    line(x(a), y(b), x(b), y(a), C.guide, 1.2, '3 3'),
    dot(x(a), y(b), C.blue, 4.5),
    dot(x(b), y(a), C.red, 4.5),
    label(x(a) + 9, y(b) + 9, '(a, b)', C.blueInk),
    label(x(b) - 9, y(a) - 5, '(b, a)', C.red, { at: 'end' }),
    label(x(3.6) + 8, y(3.1), 'y = f(x)', C.blueInk),
    label(x(3) - 6, y(3.46) - 7, 'y = f^{−1}(x)', C.red, { at: 'end' }),
    label(x(4.3) + 5, y(4.3) + 6, 'y = x', C.gold),
  );
}

export function orders() {
  const side = 112;
  const frame = (left: number, width: number): Art => {
    const [x, y] = [scale(0, width, left, left + side), scale(0, width, 134, 134 - side)];
    return [
      rect(left, 134 - side, side, side, '#FFFFFF', { stroke: C.grid }),
      path(curve(same, 0, width, 1, x, y), C.blue, 2.4),
      path(
        curve((t) => t / 2, 0, width, 1, x, y),
        C.green,
        2.4,
      ),
      path(
        curve((t) => t * t, 0, width, 40, x, y),
        C.red,
        2.4,
      ),
    ];
  };
  const right = 178;
  return figure(
    176,
    '右图是左图的角落放大 10 倍。$\\frac x2$ 仍是 $x$ 的一半，两个同阶；$x^2$ 贴到了底，它是高阶的。越靠近 0，贴得越紧：$x\\to0$ 时 $x^2=o(x)$。',
    frame(20, 1),
    frame(right, 0.1),
    rect(20, 122.8, 11.2, 11.2, 'none', { stroke: C.gold, width: 1.8 }),
    line(31.2, 122.8, right, 22, C.gold, 1.1, '4 3'),
    line(31.2, 134, right, 134, C.gold, 1.1, '4 3'),
    label(296, 28, 'x', C.blueInk),
    label(296, 82, 'x/2', C.green),
    label(296, 127, 'x^2', C.red),
    label(20 + side / 2, 154, '0 到 1', C.ink, { at: 'middle' }),
    label(right + side / 2, 154, '0 到 0.1', C.ink, { at: 'middle' }),
  );
}
