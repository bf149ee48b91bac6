import { areaTo, IMPA, IMPPS } from '../improper-stops';
import { stepper } from '../kit/model';
import { paper } from '../kit/paper';

/** Figure and read-out at every pair of stops. */
const CASES = IMPPS.flatMap((p) => IMPA.map((a) => ({ p, a })));
export const imp = stepper('A', CASES, {
  fmt: ({ p, a }) => `${a}，p = ${p}`,
  fig: ({ p, a }) => {
    const f = (t: number) => t ** -p;
    const g = paper([1, 33], [0, 1], { ticksX: [a, 1], title: `y = 1/x^p，p = ${p}` });
    g.under(f, [1, a], 'blue');
    g.curve(f, 'blue');
    g.line([a, 0], [a, f(a)], 'orange');
    g.dot([a, f(a)], 'orange', { name: 'A' });
  },
  cells: ({ p, a }) => [
    ['指数 p', p],
    ['上限 A', a],
    ['∫₁ᴬ', areaTo(a, p).toFixed(3), 15],
  ],
  note: ({ p, a }) =>
    (a < 32
      ? '$A$ 每翻一倍，看第三格多出来多少。'
      : p > 1
        ? '面积是 $1-\\frac1A$，每次多出来的越来越少，$A$ 一直推下去，它趋于 1。'
        : `$A$ 每翻一倍，${p < 1 ? '多出来的比上一次还多，更' : '面积就再多 0.693，'}没有封顶。`) +
    '面积趋于一个数，叫<b>收敛</b>；没有封顶，叫<b>发散</b>。' +
    (a < 32 ? '' : '分界线是 $p=1$：指数比 1 大，才收得住。'),
});
