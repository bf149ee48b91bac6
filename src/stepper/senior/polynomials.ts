import { C } from '../kit/colours';
import { oneOf, stepper } from '../kit/model';
import { printed } from '../kit/num';
import { crossAxes, graph, range, type Scale, scale, title } from '../kit/plot';
import { arrow, beside, dot, line, path, rect, text } from '../kit/svg';

/** The number after a minus sign: a negative one in brackets. */
const subtracted = (n: number) => (n < 0 ? `(${printed(n)})` : printed(n));

/** Cubics by their coefficients, the highest power first. */
const DIVIDENDS = [[1, -3, 2, -1], [1, 2, -5, 6], [1, 0, -3, 2], [2, 1, -4, 3]] as const; // biome-ignore format: a table

const a7syn = stepper({
  lab: '除式 x−a',
  vals: [1, 2, -1, 0.5],
  fmt: (a) => `a=${a}`,
  fig: (a, stop) => {
    const dividend = DIVIDENDS[stop]!;
    const results: number[] = [];
    for (const coefficient of dividend) results.push(coefficient + a * (results.at(-1) ?? 0));
    const x = (column: number) => 92 + 62 * column;
    const [quotient, rest] = [results.slice(0, -1), results.at(-1)!];
    return [
      title(`用 x − ${subtracted(a)} 作综合除法，只需搬系数`),
      text(40, 56, printed(a), C.red, 'middle', 14),
      line(56, 42, 56, 96, C.axis, 1.2),
      line(56, 98, 306, 98, C.axis, 1.2),
      dividend.map((coefficient, j) => text(x(j), 56, printed(coefficient), C.blueInk, 'middle')),
      results
        .slice(1)
        .map((_, j) => [
          arrow(x(j) + 10, 110, x(j + 1) - 12, 90, C.ochre, 1.2, [6, 0.4]),
          text(x(j + 1), 88, printed(a * results[j]!), C.ochre, 'middle'),
        ]),
      results.map((result, j) => text(x(j), 118, printed(result), j === 3 ? C.red : C.slate, 'middle')),
      text(24, 146, `商的系数 ${quotient.map(printed).join('，')}`),
      text(24, 166, `末位就是余数 f(${printed(a)}) = ${printed(rest)}`, C.red),
    ];
  },
  caption: '综合除法：只写系数，逐位“乘 a 相加”，一行下来既得商又得余数',
  cells: (a) => [
    ['余数', `= f(${a})`, 13],
    ['商', '降一次的多项式', 13],
  ],
  note: (_, stop) =>
    [
      '首项照搬，乘 1 写到下一列，相加，再乘再加。金色箭头是「乘 a」，竖着是「相加」。三次除以一次，商是二次：$x^2-2x+0$，余 −1。',
      '前三个数是商 $x^2+4x+3$，末位 12 是余数。只想知道余数，代 x = 2 也行：$8+8-10+6=12$，两种算法互相检查。',
      '除以 x + 1，左边写的是 −1，因为 x + 1 = x − (−1)。<b>缺的项要补 0</b>：$x^3-3x+2$ 没有平方项，第二个系数写 0，漏了整行都错。',
      'a 是分数照样做。除式要是 2x − 1，也用 a = 0.5，只是商要再除以 2：2x − 1 是 x − 0.5 的两倍，除出来就少一半，余数不变。',
    ][stop]!,
});

/** x³ − 2x² − x + 2, whose zeros are −1, 1 and 2. */
const cubic: Scale = (x) => (x + 1) * (x - 1) * (x - 2);

const a7rem = stepper({
  lab: '除式',
  vals: [1, 2, 3, -1],
  fmt: (a) => `x−${subtracted(a)}`,
  fig: (a) => {
    const [x, y] = [scale(0, 1, 86, 118), scale(0, 1, 134, 124)];
    const f = cubic(a);
    return [
      title('f(x) = (x − a)·q(x) + f(a)'),
      crossAxes(86, 134, [30, 200], [40, 172]),
      path(graph(cubic, -1.6, 3.2, x, y, 36, 172), C.blue, 2),
      line(x(a), 134, x(a), y(f), C.red, 2.4),
      dot(x(a), y(f), C.red),
      text(x(a) + 6, 150, printed(a), C.red),
      text(204, 66, 'f = x³−2x²−x+2', C.blueInk),
      text(204, 90, `÷ (x − ${subtracted(a)})`),
      text(204, 114, `余数 f(${printed(a)}) = ${printed(f)}`, C.red),
      text(204, 138, f === 0 ? '余 0：是因式' : '余数不是 0', f === 0 ? C.green : C.slate),
    ];
  },
  caption: '余数定理：除以 (x−a) 的余数就是 f(a)；余数为 0 时 (x−a) 是因式（因式定理）',
  cells: (a) => [
    ['余数', `f(${a})`],
    ['是因式?', Math.abs(a) === 1 ? '看 f(a) 是否为 0' : `f(${a})=0 时才成立`, 13],
  ],
  note: (a) =>
    [
      '在 f(x) = (x − a)q(x) + r 里代 x = a，前一半变成 0，剩下的就是余数：曲线在 a 处有多高，余数就是多少。',
      a === 3
        ? '这里高 8，所以除以 x − 3 余 8。'
        : `这里曲线正好碰到横轴，余 0，${a < 0 ? 'x + 1' : `x − ${a}`} 就是因式。`,
      '找因式先试哪些数？首项系数是 1，<b>整数根只能是常数项 2 的因数</b>：±1、±2，试四次就够。',
    ].join(''),
});

const ROOTS = [[0.6, 2.4], [0.4, 1.6, 2.6], [0.5, 1.5, 2.5], [1, 2]] as const; // biome-ignore format: a table

const a7vieta = stepper({
  lab: '根数',
  vals: range(0, 3),
  i0: 1,
  fmt: (k) => `${ROOTS[k]!.length} 根`,
  fig: (k) => {
    const roots: readonly number[] = ROOTS[k]!;
    const three = roots.length === 3;
    const [x, y] = [scale(0, 1, 70, 146), scale(0, 1, 112, 80)];
    const f: Scale = (t) => roots.reduce((product, root) => product * (t - root), 1);
    const [sum, product] = [roots.reduce((a, b) => a + b), roots.reduce((a, b) => a * b)];
    const pairs = three ? roots[0]! * roots[1]! + roots[1]! * roots[2]! + roots[2]! * roots[0]! : 0;
    return [
      title(three ? 'x₁+x₂+x₃ = −b/a，积 = −d/a' : 'x₁+x₂ = −b/a，x₁x₂ = c/a'),
      three && text(24, 42, 'x₁x₂+x₂x₃+x₃x₁ = c/a', C.blueInk),
      line(34, 112, 310, 112, C.cross, 1.4),
      path(graph(f, -0.4, 3.1, x, y, 50, 142), C.blue, 2),
      roots.map((root, j) => [
        dot(x(root), 112, C.red),
        text(
          x(root) + ((roots.length - j) % 2 ? 6 : -6),
          128,
          printed(root),
          C.red,
          (roots.length - j) % 2 ? 'start' : 'end',
        ),
      ]),
      text(
        24,
        166,
        three
          ? `x³ − ${printed(sum)}x² + ${printed(pairs)}x − ${printed(product)}`
          : `x² − ${printed(sum)}x + ${printed(product)}：和 ${printed(sum)}，积 ${printed(product)}`,
      ),
    ];
  },
  caption: '韦达定理：根的和、积与系数的对应关系 —— 符号交替，次数越高项越多',
  cells: (k) =>
    ROOTS[k]!.length === 3
      ? [
          ['和应用', 'x₁+x₂+x₃ = −b/a', 13],
          ['积', 'x₁x₂x₃ = −d/a', 13],
        ]
      : [
          ['和应用', 'x₁+x₂ = −b/a', 13],
          ['积', 'x₁x₂ = c/a', 13],
        ],
  note: (k) =>
    [
      '把 $(x-x_1)(x-x_2)$ 乘开，得 $x^2-(x_1+x_2)x+x_1x_2$，和前面带着负号。求 $x_1^2+x_2^2$ 不用解方程：$(x_1+x_2)^2-2x_1x_2=9-2.88=6.12$。',
      '每个根都带一个负号进来：取一个是负，取两个乘起来是正，取三个又是负，所以后三个系数的符号是 −、+、−。和是 4.6，$x^2$ 的系数就是 −4.6。',
      '三个根隔得一样远，中间的就是平均数：和 4.5 除以 3，得 1.5。知道「三个根成等差」，先用和求出中间一个，再拆出一个因式。',
      '$x^2-3x+2$：两数和是 3，积是 2，就是 1 和 2。<b>用之前先看有没有实根</b>：$x^2-3x+5$ 的和也是 3，判别式却是 −11，没有实根。',
    ][k]!,
});

const a7root = stepper({
  lab: '重数',
  vals: [1, 2, 3, 4],
  i0: 1,
  fmt: (m) => `${m} 重`,
  fig: (m) => {
    const [x, y] = [scale(0, 1, 160, 226), scale(0, 1, 100, 52)];
    return [
      title(`因式 (x−a)^${m}：${m % 2 ? '奇重数 → 穿过数轴' : '偶重数 → 只相切不穿过'}`),
      line(34, 100, 306, 100, C.axis, 1.4),
      path(
        graph((t) => t ** m, -1.6, 1.6, x, y, 36, 148),
        C.blue,
        2,
      ),
      dot(160, 100, C.red),
      beside(160, 100, 'a', 'below-right', C.red),
      text(70, 88, m % 2 ? '−' : '+', m % 2 ? C.red : C.blue, 'middle', 16),
      text(280, 88, '+', C.blue, 'middle', 16),
      text(24, 170, '重数的奇偶，决定图象在这一点是否改变符号'),
    ];
  },
  caption: '根的重数看得见：奇重穿过去，偶重弹回来 —— 与重数为 1 相比只是“贴得更久”',
  cells: (m) => [
    ['重数', `${m} 重`],
    ['图象', m % 2 ? '穿过数轴' : '相切后返回', 13],
  ],
  note: (m) =>
    [
      '一重根：曲线斜着穿过去，左边负，右边正。看图只数得出穿了几次，<b>数不出重数</b>：三重根也是穿过去。',
      '平方不会是负的，曲线碰一下就回头。$(x-1)^2(x-3)>0$ 的解只有 $x>3$：过 1 的时候符号没变。',
      '也穿过去，可是先贴着数轴走一段，在 a 点和数轴相切。负数的三次方还是负的，所以左边负、右边正。',
      '和二重根一样弹回来，贴得更久、两边更陡。因式的指数有几，根就算几个：$(x-1)^4$ 是四次，四个根都是 1。',
    ][m - 1]!,
});

const a7conj = stepper({
  lab: '虚部',
  vals: [0.4, 0.7, 1, 1.3],
  fmt: (b) => `±${b.toFixed(1)}i`,
  fig: (b) => {
    const [x, up, down] = [206, 98 - 38 * b, 98 + 38 * b];
    return [
      title('实系数方程的复根一定成对出现'),
      crossAxes(130, 98, [34, 306], [38, 156]),
      text(306, 114, '实轴', C.grey, 'end'),
      text(124, 48, '虚轴', C.grey, 'end'),
      line(x, up, x, down, C.ochre, 1.4, '4 3'),
      line(130, 98, x, up, C.axis, 1.2),
      line(130, 98, x, down, C.axis, 1.2),
      dot(x, 98, C.ochre, 3),
      dot(x, up, C.red),
      dot(x, down, C.red),
      text(x + 8, up + 2, 'a+bi', C.red),
      text(x + 8, down + 8, 'a−bi', C.red),
      text(24, 172, '(x−(a+bi))(x−(a−bi)) = (x−a)² + b²'),
    ];
  },
  caption: '虚根不孤单：实系数多项式里，一个复根出现，它的共轭必然也出现，乘积合成实二次因式',
  cells: (b) => [
    ['根', `a±${b.toFixed(1)}i`, 13],
    ['合成', '(x−a)²+b²', 13],
  ],
  note:
    '把整个方程取共轭：系数是实数，不变；x 换成了它的共轭。所以 a + bi 是根，a − bi 也是。已知 1 + 2i 是根，马上有 1 − 2i，乘起来是 $(x-1)^2+4=x^2-2x+5$，拿它去除就降两次。' +
    '<b>系数里有 i 就不成对了</b>：x − i = 0 只有一个根 i。',
});

const x9sconj = stepper({
  lab: '看哪步',
  vals: range(0, 2),
  fmt: oneOf('图象看根', '合成实二次', '降次流程'),
  fig: (stop) => {
    const box = (x: number, y: number, w: number, h: number, gold = false) =>
      rect(x, y, w, h, gold ? '#FBF7E8' : C.face, { stroke: gold ? C.ochre : C.axis, round: 5 });
    if (stop === 0) {
      const [x, y] = [scale(0, 1, 48, 92), scale(0, 1, 154, 132)];
      return [
        text(24, 22, 'y = (x−a)² + b² 永远在 x 轴上方 ⇒ 没有实根', C.blueInk),
        text(24, 40, '但方程仍有根：a ± bi 一对共轭虚根'),
        crossAxes(48, 154, [34, 306], [54, 166]),
        path(
          graph((t) => (t - 3) ** 2 + 1.5, 1, 5, x, y, 56, 154),
          C.blue,
          2,
        ),
        line(x(3), 154, x(3), y(1.5), C.ochre, 2, '4 3'),
        dot(x(3), y(1.5), C.red),
        text(x(3) + 8, 142, 'b²', C.ochre),
        text(x(3), 170, 'a', C.ochre, 'middle'),
        text(x(3), 94, '顶点 (a, b²)', C.red, 'middle'),
      ];
    }
    if (stop === 1)
      return [
        title('一对共轭因式相乘：i 全被消掉'),
        box(24, 50, 108, 32),
        text(78, 70, 'x − a − bi', C.blueInk, 'middle'),
        text(146, 70, '×', C.slate, 'middle'),
        box(160, 50, 108, 32),
        text(214, 70, 'x − a + bi', C.blueInk, 'middle'),
        text(24, 110, '= (x−a)² − (bi)²，而 i² = −1'),
        box(24, 124, 244, 34, true),
        text(146, 145, '(x−a)² + b² = x² − 2ax + a² + b²', C.ochre, 'middle'),
      ];
    return [
      title('共轭配对 → 合成实二次 → 做除法降次'),
      box(24, 56, 82, 46),
      text(65, 76, 'f(x)', C.blueInk, 'middle'),
      text(65, 93, '实系数', C.slate, 'middle'),
      arrow(106, 79, 126, 79, C.axis, 1.6),
      box(128, 56, 92, 46, true),
      text(174, 76, '÷ 实二次', C.ochre, 'middle'),
      text(174, 93, '(x−a)²+b²', C.ochre, 'middle'),
      arrow(220, 79, 240, 79, C.axis, 1.6),
      box(242, 56, 74, 46),
      text(279, 76, 'q(x)', C.blueInk, 'middle'),
      text(279, 93, '仍实系数', C.slate, 'middle'),
      text(24, 134, '对商式重复同一套推理'),
      text(24, 154, '一直降到没有虚根为止'),
    ];
  },
  caption: '共轭虚根成对：实数系数下，虚根不会单独出现',
  cells: (stop) => [
    ['结论', ['无实根 → 一对共轭虚根', '(x−a)²+b² 全是实数', '商式仍实系数，可重复'][stop]!, 13],
    ['原因', ['图象与 x 轴不相交', 'i 项相乘抵消', '实系数多项式除法'][stop]!, 13],
  ],
  note: (stop) =>
    [
      '顶点离横轴的高度是 $b^2$，开方就是虚部。$x^2-6x+13=(x-3)^2+4$，顶点 (3, 4)，根是 $3\\pm2i$，<b>不是 $3\\pm4i$</b>。',
      '就是平方差公式：$(x-a)^2-(bi)^2$，$i^2=-1$ 把减变成加。知道根是 $2\\pm i$，两个数的和 4、积 5，直接写 $x^2-4x+5$。',
      '$x^4-1$ 有根 i，就有 −i，先除以 $x^2+1$，商 $x^2-1$ 的根是 ±1。每次降两次，所以奇数次的方程最后总会剩下一个实根。',
    ][stop]!,
});

export const polynomials = { a7syn, a7rem, a7vieta, a7root, a7conj, x9sconj };
