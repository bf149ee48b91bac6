import { stepper } from '../kit/model';
import { printed } from '../kit/num';
import { paper } from '../kit/paper';
import { range } from '../kit/plot';
import { sineMirror } from './sine-mirror';

/** The quick cards of chapter 1: countable sets, inverses, periods, mappings. */

/** The k-th integer of the queue 0, 1, −1, 2, −2, … */
const queued = (k: number) => (k % 2 ? -(k - 1) / 2 : k / 2) || 0;

const ch1a = stepper('第几个', range(1, 12), {
  i0: 3,
  fmt: (k) => `第${k}个`,
  fig: (k) => {
    const g = paper([0, 12.5], [-6, 6], {
      names: ['序号', '整数值'],
      title: ['排队规则：0, 1, −1, 2, −2, 3, −3, …', 'ink'],
      foot: ['每个整数都恰好轮到一次：整数集是可列集', 'blue'],
    });
    for (const place of range(1, 12)) {
      const [value, colour] = [queued(place), place === k ? 'orange' : 'blue'] as const;
      g.line([place, value], [place, 0], place === k ? 'orange' : 'hidden', { width: place === k ? 3 : 1.4 });
      g.dot([place, value], colour, {
        name: place <= k && printed(value),
        toward: value < 0 ? -90 : 90,
      });
    }
  },
  cells: (k) => [
    [`第 ${k} 个`, queued(k)],
    ['向前看几个', `已排到 ${k - 1} 个`, 13],
    ['结论', '可列', 15],
  ],
  note:
    '能排成一队 $\\{a_1,a_2,\\dots\\}$、个个轮得到的无限集，叫可列集。整数两头都没有尽头，正负交替着排，照样一个不漏。' +
    '可列个可列集并在一起，还是可列：第 p 个集合的第 q 个元素记作 (p, q)，按 $p+q$ 从小到大一层层取，同一层再依次取，碰到取过的就跳过，不重也不漏。',
});

const ch1b = stepper('y', [-1, -0.5, 0, 0.5, 1], {
  i0: 2,
  fmt: (y) => y.toFixed(1),
  fig: (y0) => sineMirror(Math.asin(y0), '(y, arcsin y)', 'P 与 Q 横纵坐标互换，关于 y = x 镜像相对'),
  cells: (y0) => [
    ['x = arcsin y', Math.asin(y0).toFixed(2)],
    ['sin x', y0.toFixed(2)],
    ['arcsin y', Math.asin(y0).toFixed(2)],
  ],
  note:
    '双射才有反函数。正弦在整个 R 上会撞值：$\\sin 0$ 和 $\\sin\\pi$ 都是 0，倒回去不知道该回哪一个。' +
    '先把定义域剪到 $[-\\frac{\\pi}{2},\\frac{\\pi}{2}]$，才有 arcsin。剪好以后 sin(arcsin y) = y，arcsin(sin x) = x，图上就是 P 和 Q 交换横纵坐标。',
});

const ch1c = stepper('周期 T', [1, 0.5, 0.1, 0.01], {
  i0: 2,
  fmt: (period) => period.toFixed(2),
  fig: (period) => {
    const g = paper([0, 1.4], [0, 1.2], {
      ticksY: [0, 1],
      names: ['x', 'D(x)'],
      title: ['D(x)：有理数 1（蓝），无理数 0（橙）', 'ink'],
      foot: ['任何正有理数都是周期：整段图平移 T 后完全重合', 'gold'],
    });
    for (const [x, y, colour] of [
      [0.2, 1, 'blue'],
      [Math.SQRT1_2 / 2, 0, 'orange'],
    ] as const) {
      g.dots(
        range(0, 70).map((k) => [k / 50, y]),
        colour,
        { r: 1.1 },
      );
      g.line([x, y], [x + period, y], 'red', { width: 3, name: `T = ${period}`, toward: y ? -90 : 90 });
      g.dots(
        [
          [x, y],
          [x + period, y],
        ],
        colour,
      );
    }
  },
  cells: (period) => [
    ['周期 T', period.toFixed(2)],
    ['是周期？', '是', 15],
    ['最小周期', '不存在', 15],
  ],
  note:
    '有理数加上一个有理数还是有理数，无理数加上一个有理数还是无理数，所以平移 $T=\\frac1n$ 以后，每一点的值都没变。' +
    'n 取得再大，$\\frac1n$ 仍是周期，而正有理数里没有最小的那个。<b>周期函数不一定有最小周期。</b>',
});

const ch1d = stepper('x', [0.25, 1, 2, 2.56], {
  i0: 1,
  fig: (x0) => {
    const g = paper([0, 3], [-1.8, 1.8], {
      names: ['x', 'y'],
      title: ['x = y² 两支：同一个 x 有两个 y', 'ink'],
      foot: ['一个 x 有两个像，像不唯一：这条关系不是映射', 'red'],
    });
    const root = Math.sqrt(x0);
    g.trace((y) => [y * y, y], [-1.73, 1.73]);
    g.upright(x0, 'red');
    g.dots(
      [
        [x0, root],
        [x0, -root],
      ],
      'red',
    );
  },
  cells: (x0) => [
    ['x', x0],
    ['y = +√x', Math.sqrt(x0).toFixed(3), 15],
    ['y = −√x', (-Math.sqrt(x0)).toFixed(3), 15],
  ],
  note:
    '映射的第一条硬规矩：<b>每个 x 的像只有一个</b>。$y^2=x$ 给出两个，所以不是映射；规定 $y\\ge0$，只留上半支，它就是函数了。' +
    '反过来，几个 x 共用一个 y 没有关系：$y=x^2$ 里 2 和 −2 的像都是 4，它照样是映射。',
});

export const cards1 = { ch1a, ch1b, ch1c, ch1d };
