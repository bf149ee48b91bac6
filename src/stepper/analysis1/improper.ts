import { IMPA, IMPPS } from '../improper-stops';
import { C } from '../kit/colours';
import { stepper } from '../kit/model';
import { axis, curve } from '../kit/plot';
import { dot, line, path, poly, text } from '../kit/svg';

export function impVal(a: number, p: number): number {
  return p === 1 ? Math.log(a) : (a ** (1 - p) - 1) / (1 - p);
}

/** Figure and read-out at every pair of stops. */
export const imp = stepper({
  lab: 'A',
  vals: IMPPS.flatMap((p) => IMPA.map((a) => ({ p, a }))),
  fmt: ({ p, a }) => `${a}，p = ${p}`,
  fig: ({ p, a }) => {
    const x = (t: number) => 60 + ((t - 1) / 31) * 244;
    const y = (v: number) => 150 - 104 * v;
    const f = (t: number) => t ** -p;
    return [
      poly([[x(1), y(0)], ...curve(f, 1, a, 60, x, y), [x(a), y(0)]], C.shade),
      axis(54, 150, 322, 150),
      axis(60, 156, 60, 36),
      path(curve(f, 1, 32, 80, x, y), C.blue, 2.2),
      line(x(a), 150, x(a), y(f(a)) - 4, C.orange, 1.6),
      dot(x(a), y(f(a)), C.orange),
      text(x(a) + 6, y(f(a)) - 6, 'A', C.orange),
      text(58, 26, `y = 1/x^p，p = ${p}`, C.blueInk),
      text(57, 165, '1', C.faint, 'end'),
      text(x(a), 165, a, C.faint, 'middle'),
    ];
  },
  cells: ({ p, a }) => [
    ['指数 p', p],
    ['上限 A', a],
    ['∫₁ᴬ', impVal(a, p).toFixed(3), 15],
  ],
  note:
    'p = 2：A 从 2 拖到 32，面积只从 0.500 涨到 0.969，怎么拖都过不了 1，这叫收敛。' +
    'p = 1：同样拖到 32，面积到了 3.466，而且 A 每翻一倍就再多 0.693，没有封顶，这叫发散。' +
    '<b>分界线是 p = 1</b>：指数比 1 大才收得住，等于 1 还不够。',
});
