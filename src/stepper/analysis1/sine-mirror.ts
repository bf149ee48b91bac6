import { C } from '../kit/colours';
import { axis, curve } from '../kit/plot';
import { type Art, dot, line, path, text } from '../kit/svg';

/** The sine on [−π/2, π/2], a point P on it and its mirror image Q in y = x. One unit is as wide as high. */
export function sineMirror(t: number, nameOfQ: string, caption: string): Art {
  const x = (v: number) => 190 + 40 * v;
  const y = (v: number) => 102 - 40 * v;
  const [px, py] = [t, Math.sin(t)];
  return [
    axis(108, 102, 276, 102),
    axis(190, 174, 190, 26),
    text(276, 114, 'x', C.axis, 'middle'),
    text(182, 32, 'y', C.axis, 'end'),
    line(x(-1.7), y(-1.7), x(1.7), y(1.7), C.axis, 1.2, '5 4'),
    path(curve(Math.sin, -Math.PI / 2, Math.PI / 2, 64, x, y), C.blue, 2),
    line(x(px), y(py), x(py), y(px), C.slate, 1, '3 3'),
    dot(x(px), y(py), C.blueInk, 4.2),
    dot(x(py), y(px), C.gold, 4.2),
    text(20, 24, '蓝 sin 曲线', C.blueInk),
    text(20, 40, '灰虚线 y = x', C.slate),
    text(20, 62, '● P (x, sin x)', C.blueInk),
    text(20, 78, `● Q ${nameOfQ}`, C.gold),
    text(170, 190, caption, C.red, 'middle'),
  ];
}
