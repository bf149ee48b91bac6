import { IMPA, IMPPS } from '../improper-stops';
import { stepper } from '../kit/model';
import { paper } from '../kit/paper';

export function impVal(a: number, p: number): number {
  return p === 1 ? Math.log(a) : (a ** (1 - p) - 1) / (1 - p);
}

/** Figure and read-out at every pair of stops. */
export const imp = stepper({
  lab: 'A',
  vals: IMPPS.flatMap((p) => IMPA.map((a) => ({ p, a }))),
  fmt: ({ p, a }) => `${a}，p = ${p}`,
  fig: ({ p, a }) => {
    const f = (t: number) => t ** -p;
    const g = paper([1, 33], [0, 1], { ticksX: [1, a], title: `y = 1/x^p，p = ${p}` });
    g.under(f, [1, a], 'blue');
    g.curve(f, 'blue');
    g.line([a, 0], [a, f(a)], 'orange');
    g.dot([a, f(a)], 'orange', { name: 'A' });
    return g;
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
