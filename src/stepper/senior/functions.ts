import { C } from '../kit/colours';
import { stepper } from '../kit/model';
import { crossAxes, curve, type Scale, scale } from '../kit/plot';
import { type Art, beside, dot, line, type Point, path, text } from '../kit/svg';

/** The part of a curve that lies between two heights of the canvas. */
const between = (top: number, bottom: number, points: readonly Point[]) =>
  points.map((point) => (point[1] >= top && point[1] <= bottom ? point : null));

/** A curve y = bˣ: a unit to the right is three units up, for it soon climbs out of any frame. */
function exponential(base: number): Art {
  const [x, y] = [scale(0, 1, 96, 154), scale(0, 1, 140, 121)];
  return [
    crossAxes(96, 140, [40, 300], [34, 176]),
    path(
      between(
        35,
        140,
        curve((t) => base ** t, -0.95, 3.4, 120, x, y),
      ),
      C.blue,
      2,
    ),
    dot(x(0), y(1), C.red),
    beside(x(0), y(1), 1, 'above-left', C.red),
  ];
}

/** A curve y = log x with the exponential curve of the same base, both axes in the same unit: a true mirror. */
function logarithm(base: number): Art {
  const [x, y] = [scale(0, 1, 96, 132), scale(0, 1, 104, 68)];
  const log: Scale = (t) => Math.log(t) / Math.log(base);
  return [
    crossAxes(96, 104, [40, 300], [34, 176]),
    line(x(-1.5), y(-1.5), x(1.9), y(1.9), C.gold, 1.2, '5 4'),
    text(x(1.9) + 5, y(1.9) + 8, 'y = x', C.gold),
    path(
      between(
        35,
        176,
        curve((t) => base ** t, -1.5, 5.4, 200, x, y),
      ),
      C.axis,
      1.6,
      '4 3',
    ),
    path(between(35, 176, curve(log, 0.02, 5.4, 400, x, y)), C.blue, 2),
    text(x(4.3), y(base ** 4) - 8, `y = ${base}^x`, C.axis, 'middle'),
    dot(x(0), y(1), C.axis),
    beside(x(0), y(1), 1, 'below-left', C.axis),
    dot(x(1), y(0), C.red),
    beside(x(1), y(0), 1, 'below-left', C.red),
  ];
}

const isLog = (base: number) => base < 1;

const a6exp = stepper({
  lab: '底数',
  vals: [1.2, 3.4, 0.4, 0.7],
  fig: (base) => [
    isLog(base) ? logarithm(base) : exponential(base),
    text(40, 24, isLog(base) ? `y = log x，底数 ${base}` : `y = ${base}^x`, C.blueInk),
  ],
  caption: (base) =>
    isLog(base)
      ? '对数曲线是它那条指数曲线沿 y=x 折过来的镜像，定义域只有 x>0'
      : '底数大于 1：从左向右一路上扬，过 (0,1)',
  cells: (base) => [
    ['曲线', isLog(base) ? '对数' : '指数'],
    ['单调', base > 1 ? '增' : '减'],
  ],
  note:
    '指数曲线 $y=a^x$ 有两种：$a>1$ 一路升，$0<a<1$ 一路降，都过 (0, 1)。沿直线 $y=x$ 对折，就成了对数曲线 $y=\\log_ax$，只剩 $x>0$ 的一边。' +
    '<b>底数相同的两个幂比大小，先看底数</b>：大于 1，指数大的大；小于 1，指数大的反而小。',
});

export const functions = { a6exp };
