import { C } from '../kit/colours';
import { legend, range, scale } from '../kit/plot';
import { type Art, dot, line, path, text } from '../kit/svg';

/** x² and its inverse on a picture where one unit is as wide as high. */
export const mirror = { x: scale(0, 1, 44, 98), y: scale(0, 1, 168, 114) };

/** A point of x², its mirror image on √x, and under them what `between` draws. */
export function squareMirror(t: number, between?: Art): Art {
  const { x, y } = mirror;
  const samples = range(0, 40).map((j) => 0.0395 * j);
  return [
    line(38, 168, 186, 168, C.axis, 1.2),
    line(44, 174, 44, 26, C.axis, 1.2),
    line(x(0), y(0), x(2.5), y(2.5), C.axis, 1.2, '5 4'),
    path(
      samples.map((v) => [x(v), y(v * v)]),
      C.blue,
      2.2,
    ),
    path(
      samples.map((v) => [x(v * v), y(v)]),
      C.gold,
      2.2,
    ),
    line(x(t), y(t * t), x(t * t), y(t), C.slate, 1, '3 3'),
    between,
    dot(x(t), y(t * t), C.blueInk),
    dot(x(t * t), y(t), C.gold),
    legend(206, 48, [
      [C.blue, 'y = x²（x ≥ 0）'],
      [C.gold, '反函数 y = √x'],
      [C.axis, '虚线 y = x'],
    ]),
    dot(211, 116, C.blueInk),
    text(219, 120, '(x, x²)', C.blueInk),
    dot(211, 132, C.gold),
    text(219, 136, '(x², x)', C.gold),
  ];
}
