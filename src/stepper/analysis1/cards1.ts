import { C } from '../kit/colours';
import { stepper } from '../kit/model';
import { boxAxes, boxX, range, scale } from '../kit/plot';
import { dot, line, path, rect, text } from '../kit/svg';
import { sineMirror } from './sine-mirror';

/** The quick cards of chapter 1: countable sets, inverses, periods, mappings. */

/** The k-th integer of the queue 0, 1, −1, 2, −2, … */
const queued = (k: number) => (k % 2 ? -(k - 1) / 2 : k / 2) || 0;

const ch1a = stepper({
  lab: '第几个',
  vals: range(1, 12),
  i0: 3,
  fmt: (k) => `第${k}个`,
  fig: (k) => {
    const x = boxX(1, 12);
    const y = scale(0, 6, 100, 54);
    return [
      boxAxes('序号', '整数值'),
      line(56, 100, 306, 100, C.blueWash),
      range(1, 12).map((place) => [
        line(
          x(place),
          y(queued(place)),
          x(place),
          100,
          place === k ? C.gold : C.blueWash,
          place === k ? 3 : 1.4,
        ),
        dot(x(place), y(queued(place)), place === k ? C.gold : C.blue, place === k ? 4.2 : 2.6),
      ]),
      text(66, 20, '排队规则：0, 1, -1, 2, -2, 3, -3, ...', C.slate),
      text(34, 190, '每个整数都恰好轮到一次：整数集是可列集', C.blueInk),
    ];
  },
  cells: (k) => [
    [`第 ${k} 个`, queued(k)],
    ['向前看几个', `已排到 ${k - 1} 个`, 13],
    ['结论', '可列', 15],
  ],
  note:
    '能排成一队 $\\{a_1,a_2,\\dots\\}$、个个轮得到的集合，叫可列集。整数两头都没有尽头，正负交替着排，照样一个不漏。' +
    '可列个可列集并在一起，还是可列：第 p 个集合的第 q 个元素记作 (p, q)，按 $p+q$ 从小到大一层层取，同一层再依次取，碰到取过的就跳过，不重也不漏。',
});

const ch1b = stepper({
  lab: 'y',
  vals: [-1, -0.5, 0, 0.5, 1],
  i0: 2,
  fmt: (y) => y.toFixed(1),
  fig: (y0) => sineMirror(Math.asin(y0), '(y, arcsin y)', 'P 与 Q 横纵坐标互换，关于 y = x 镜像相对'),
  cells: (y0) => [
    ['x = arcsin y', Math.asin(y0).toFixed(2)],
    ['sin x', y0.toFixed(2)],
    ['arcsin y', Math.asin(y0).toFixed(2)],
  ],
  note:
    '双射才有反函数。正弦在整个 R 上不是单射：$\\sin 0$ 和 $\\sin\\pi$ 都是 0，倒回去不知道该回哪一个。' +
    '先把定义域剪到 $[-\\frac{\\pi}{2},\\frac{\\pi}{2}]$，才有 arcsin。剪好以后 sin(arcsin y) = y，arcsin(sin x) = x，图上就是 P 和 Q 交换横纵坐标。',
});

const ch1c = stepper({
  lab: '周期 T',
  vals: [1, 0.5, 0.1, 0.01],
  i0: 2,
  fmt: (period) => period.toFixed(2),
  fig: (period) => {
    const x = boxX(-0.2, 1.4);
    return [
      boxAxes('x', 'D(x)'),
      line(56, 70, 306, 70, C.blueWash),
      range(0, 11).map((k) => {
        const a = -0.15 + 0.145 * k;
        const width = x(a + 0.072) - x(a);
        return [
          rect(x(a), 46, width, 24, 'rgba(74,144,226,0.35)'),
          rect(x(a), 70, width, 24, 'rgba(224,161,0,0.28)'),
        ];
      }),
      line(x(0.2), 110, x(0.2 + period), 110, C.red, 2),
      text(x(0.2), 126, `T = ${period}`, C.red),
      text(66, 20, 'D(x)：有理数 1（蓝），无理数 0（橙）', C.slate),
      text(34, 190, '任何正有理数都是周期：整段图平移 T 后完全重合', C.gold),
    ];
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

const ch1d = stepper({
  lab: 'x',
  vals: [0.25, 1, 2, 2.56],
  i0: 1,
  fig: (x0) => {
    const x = boxX(0, 3);
    const y = scale(-1.8, 1.8, 158, 40);
    const root = Math.sqrt(x0);
    return [
      boxAxes('x', 'y'),
      path(
        range(0, 70).map((j) => {
          const t = -1.6 + (3.2 * j) / 70;
          return [x(t * t), y(t)];
        }),
        C.blue,
        1.7,
      ),
      line(x(x0), 34, x(x0), 158, C.red, 1, '4 3'),
      dot(x(x0), y(root), C.red, 4),
      dot(x(x0), y(-root), C.red, 4),
      text(66, 20, 'x = y^2 两支：同一个 x 有两个 y', C.slate),
      text(34, 190, '一个 x 有两个像，像不唯一：这条关系不是映射', C.red),
    ];
  },
  cells: (x0) => [
    ['x', x0],
    ['y = +sqrt x', Math.sqrt(x0).toFixed(3), 15],
    ['y = -sqrt x', (-Math.sqrt(x0)).toFixed(3), 15],
  ],
  note:
    '映射的第一条硬规矩：<b>每个 x 的像只有一个</b>。$y^2=x$ 给出两个，所以不是映射；规定 $y\\ge0$，只留上半支，它就是函数了。' +
    '反过来，几个 x 共用一个 y 没有关系：$y=x^2$ 里 2 和 −2 的像都是 4，它照样是映射。',
});

export const cards1 = { ch1a, ch1b, ch1c, ch1d };
