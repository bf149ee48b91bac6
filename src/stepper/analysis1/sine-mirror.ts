import { C } from '../kit/colours';
import { axis, curve } from '../kit/plot';
import { type Art, dot, line, path, text } from '../kit/svg';

/** The sine on [−π/2, π/2], a point P on it and its mirror image Q in y = x. One unit is as wide as high. */
export function sineMirror(t: number, nameOfQ: string, caption: string): Art {
  const x = (v: number) => 190 + 46 * v;
  const y = (v: number) => 102 - 46 * v;
  const [px, py] = [t, Math.sin(t)];
  return [
    axis(108, 102, 280, 102),
    axis(190, 178, 190, 22),
    text(278, 117, 'x', C.axis, 'middle'),
    text(182, 30, 'y', C.axis, 'end'),
    line(x(-1.6), y(-1.6), x(1.6), y(1.6), C.axis, 1.2, '5 4'),
    path(curve(Math.sin, -Math.PI / 2, Math.PI / 2, 64, x, y), C.blue, 2),
    line(x(px), y(py), x(py), y(px), C.slate, 1, '3 3'),
    dot(x(px), y(py), C.blueInk, 3.4),
    dot(x(py), y(px), C.gold, 3.4),
    text(20, 24, '蓝 sin 曲线', C.blueInk),
    text(20, 40, '灰虚线 y = x', C.slate),
    dot(24, 58, C.blueInk, 3.4),
    text(32, 62, 'P (x, sin x)', C.blueInk),
    dot(24, 74, C.gold, 3.4),
    text(32, 78, `Q ${nameOfQ}`, C.gold),
    text(170, 190, caption, C.red, 'middle'),
  ];
}
