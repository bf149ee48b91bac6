import { board } from '../kit/board';
import { stepper } from '../kit/model';
import { printed, signed } from '../kit/num';
import { paper } from '../kit/paper';
import { range } from '../kit/plot';

/** The number after a minus sign: a negative one in brackets. */
const subtracted = (n: number) => (n < 0 ? `(${printed(n)})` : printed(n));

/** Cubics by their coefficients, the highest power first. */
const DIVIDENDS = [[1, -3, 2, -1], [1, 2, -5, 6], [1, 0, -3, 2], [2, 1, -4, 3]] as const; // biome-ignore format: a table

const a7syn = stepper('除式 x−a', [1, 2, -1, 0.5], {
  fmt: (a) => `a=${a}`,
  fig: (a, stop) => {
    const results: number[] = [];
    for (const coefficient of DIVIDENDS[stop]!) results.push(coefficient + a * (results.at(-1) ?? 0));
    const g = board(5, 3, {
      title: `用 (x − ${subtracted(a)}) 作综合除法，只需搬系数`,
      foot: [
        `商的系数 ${results.slice(0, -1).map(printed).join('，')}`,
        [`末位就是余数 f(${printed(a)}) = ${signed(results.at(-1)!.toFixed(1))}`, 'red'],
      ],
      gap: 40,
    });
    g.tile([0, 0], printed(a), 'red', { bare: true });
    g.line([0.5, -0.4], [0.5, 1.4], 'guide', { width: 1.2 });
    g.line([0.5, 1.5], [4.4, 1.5], 'guide', { width: 1.2 });
    for (const [k, result] of results.entries()) {
      g.tile([k + 1, 0], printed(DIVIDENDS[stop]![k]!), 'blue', { bare: true });
      g.tile([k + 1, 2], signed(k ? result.toFixed(1) : String(result)), k === 3 ? 'red' : 'ink', {
        bare: true,
      });
      if (k) g.tile([k + 1, 1], signed((a * results[k - 1]!).toFixed(1)), 'ochre', { bare: true });
      if (k) g.link([k, 2], [k + 1, 1], 'ochre', { width: 1.2 });
    }
  },
  caption: '综合除法：只写系数，逐位“乘 a 相加”，一行下来既得商又得余数',
  cells: (a) => [
    ['余数', `= f(${a})`, 13],
    ['商', '降一次的多项式', 13],
  ],
  note: [
    '首项照搬，乘 1 写到下一列，相加，再乘再加。金色箭头是「乘 a」，竖着是「相加」。三次除以一次，商是二次：$x^2-2x+0$，余 −1。',
    '前三个数是商 $x^2+4x+3$，末位 12 是余数。只想知道余数，代 x = 2 也行：$8+8-10+6=12$，两种算法互相检查。',
    '除以 x + 1，左边写的是 −1，因为 x + 1 = x − (−1)。<b>缺的项要补 0</b>：$x^3-3x+2$ 没有平方项，第二个系数写 0，漏了整行都错。',
    'a 是分数照样做。除式要是 2x − 1，也用 a = 0.5，只是商要再除以 2：2x − 1 是 x − 0.5 的两倍，除出来就少一半，余数不变。',
  ],
});

/** x³ − 2x² − x + 2, whose zeros are −1, 1 and 2. */
const cubic = (x: number) => (x + 1) * (x - 1) * (x - 2);

const a7rem = stepper('除式', [1, 2, 3, -1], {
  fmt: (a) => `x−${subtracted(a)}`,
  fig: (a) => {
    const f = cubic(a);
    const g = paper([-1.6, 3.2], [-4, 9], {
      title: 'f(x) = (x − a)·q(x) + f(a)',
      foot: [
        `余数 = f(${printed(a)})，与次数无关`,
        Math.abs(a) === 1
          ? `代 x = ${printed(a)} 试一下，余数为 0 就是因式`
          : `只要算 f(${a}) 一个数，不必真做除法`,
      ],
      aside: [
        ['被除式 f', 'blue'],
        ['x³−2x²−x+2', 'blue'],
        `÷ (x − ${subtracted(a)})`,
        [`余数 f(${printed(a)}) = ${printed(f)}`, 'red'],
        f === 0 ? ['余 0：是因式', 'green'] : '余数不是 0',
      ],
    });
    g.curve(cubic);
    g.line([a, 0], [a, f], 'red', { width: 2.4 });
    g.dot([a, f], 'red');
    g.tick('x', a, printed(a), 'red');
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
      '找因式先试哪些数？系数是整数时，有理根只能是<b>常数项的因数除以首项系数的因数</b>：这里是 ±1、±2，试四次就够。',
    ].join(''),
});

const ROOTS = [[0.6, 2.4], [0.4, 1.6, 2.6], [0.5, 1.5, 2.5], [1, 2]] as const; // biome-ignore format: a table

const a7vieta = stepper('根数', range(0, 3), {
  i0: 1,
  fmt: (k) => `${ROOTS[k]!.length} 根`,
  fig: (k) => {
    const roots: readonly number[] = ROOTS[k]!;
    const [a, b, c] = roots as readonly [number, number, number?];
    const [sum, product] = [roots.reduce((x, y) => x + y), roots.reduce((x, y) => x * y)];
    const g = paper([-0.4, 3.1], [-1, 2], {
      axes: 'x',
      title: c ? ['x₁+x₂+x₃ = −b/a，积 = −d/a', 'x₁x₂+x₂x₃+x₃x₁ = c/a'] : 'x₁+x₂ = −b/a，x₁x₂ = c/a',
      foot: c
        ? `x³ − ${printed(sum)}x² + ${printed(a * b + b * c + c * a)}x − ${printed(product)}`
        : `x² − ${printed(sum)}x + ${printed(product)}：和 ${printed(sum)}，积 ${printed(product)}`,
    });
    g.curve((t) => roots.reduce((value, root) => value * (t - root), 1));
    for (const [j, root] of roots.entries()) {
      g.dot([root, 0], 'red', { name: `x${'₁₂₃'[j]}`, toward: 90 });
      g.tick('x', root, printed(root), 'red');
    }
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
  note: [
    '把 $(x-x_1)(x-x_2)$ 乘开，得 $x^2-(x_1+x_2)x+x_1x_2$，和前面带着负号。求 $x_1^2+x_2^2$ 不用解方程：$(x_1+x_2)^2-2x_1x_2=9-2.88=6.12$。',
    '$(x-x_1)(x-x_2)(x-x_3)$ 里，每个根都带一个负号。乘开时取几个根，就带几个负号。',
    '乘开时取一个根是负，取两个是正，取三个又是负；根都是正数，后三个系数的符号就是 −、+、−。三个根隔得一样远，中间的就是平均数：和 4.5 除以 3，得 1.5。',
    '$x^2-3x+2$：两数和是 3，积是 2，就是 1 和 2。<b>写得出和与积，不等于有实根</b>：$x^2-3x+5$ 的和是 3，积是 5，判别式却是 −11，没有实根。',
  ],
});

const a7root = stepper('重数', [1, 2, 3, 4], {
  i0: 1,
  fmt: (m) => `${m} 重`,
  fig: (m) => {
    const g = paper([-1.8, 1.8], [-1.1, 1.4], {
      axes: 'x',
      title: `因式 (x−a)^${m}：${m % 2 ? '奇重数 → 穿过数轴' : '偶重数 → 只相切不穿过'}`,
      foot: '重数的奇偶，决定图象在这一点是否改变符号',
    });
    g.curve((t) => t ** m);
    g.dot([0, 0], 'red', { name: 'a', toward: -45 });
    g.center([[-1.5, 0.25]], m % 2 ? '−' : '+', m % 2 ? 'red' : 'blue');
    g.center([[1.5, 0.25]], '+', 'blue');
  },
  caption: '重数的奇偶看得见：奇重穿过去，偶重弹回来 —— 重数更大，只是“贴得更久”',
  cells: (m) => [
    ['重数', `${m} 重`],
    ['图象', m % 2 ? '穿过数轴' : '相切后返回', 13],
  ],
  note: (m) =>
    [
      '一重根：曲线斜着穿过去，图上这条左边负、右边正。看图只数得出穿了几次，<b>数不出重数</b>：三重根也是穿过去。',
      '平方不会是负的，曲线碰一下就回头。$(x-1)^2(x-3)>0$ 的解只有 $x>3$：过 1 的时候符号没变。',
      '和一重根一样穿过去，可是先贴着数轴走一段，在 a 点和数轴相切。负数的三次方还是负的，所以左边负、右边正。',
      '和二重根一样弹回来，贴得更久、两边更陡。因式的指数有几，根就算几个：$(x-1)^4$ 是四次，四个根都是 1。',
    ][m - 1]!,
});

const a7conj = stepper('虚部', [0.4, 0.7, 1, 1.3], {
  fmt: (b) => `±${b.toFixed(1)}i`,
  fig: (b) => {
    const g = paper([-2, 4.4], [-1.4, 1.4], {
      equal: true,
      names: ['实轴', '虚轴'],
      title: '实系数方程的虚根一定成对出现：共轭且对称于实轴',
      foot: '(x−(a+bi))(x−(a−bi)) = (x−a)² + b² 是实二次式',
    });
    g.line([2, b], [2, -b], 'ochre', { width: 1.4, dash: true });
    for (const [end, name] of [[b, 'a+bi'], [-b, 'a−bi']] as const) {
      g.line([0, 0], [2, end], 'guide', { width: 1.2 });
      g.dot([2, end], 'red', { name, toward: 0 });
    }
    g.dot([2, 0], 'ochre', { r: 3 });
  }, // biome-ignore format: both ends
  caption: '虚根不孤单：实系数多项式里，一个虚根出现，它的共轭必然也出现，乘积合成实二次因式',
  cells: (b) => [
    ['根', `a±${b.toFixed(1)}i`, 13],
    ['合成', '(x−a)²+b²', 13],
  ],
  note:
    '把整个方程取共轭：系数是实数，不变；x 换成了它的共轭。所以 a + bi 是根，a − bi 也是。已知 3 + 2i 是根，马上有 3 − 2i，合成 $(x-3)^2+4=x^2-6x+13$，除以它就降两次。所以实系数多项式总能拆成实的一次式和二次式。' +
    '<b>系数里有 i，就不一定成对</b>：x − i = 0 只有一个根 i。',
});

const x9sconj = stepper('看哪步', ['图象看根', '合成实二次', '降次流程'], {
  fig: (stop) => {
    if (stop === 0) {
      const g = paper([0, 6], [0, 5], {
        ticksX: [[3, 'a']],
        title: ['y = (x−a)² + b² 永远在 x 轴上方 ⇒ 没有实根', '但方程仍有根：a ± bi 一对共轭虚根'],
      });
      g.curve((t) => (t - 3) ** 2 + 1.5);
      g.line([3, 0], [3, 1.5], 'ochre', { dash: true, name: 'b²', toward: 0 });
      g.dot([3, 1.5], 'red', { name: '顶点 (a, b²)', toward: 90 });
      return;
    }
    if (stop === 1) {
      const g = board(2, 2, {
        title: '一对共轭因式相乘：i 全被消掉，结果全是实数',
        foot: ['(x−a−bi)(x−a+bi) = (x−a)² + b²', 'blue'],
        gap: 40,
      });
      g.row(0, ['(x − a − bi)', '(x − a + bi)'], () => 'blue');
      g.center([[0.5, 0]], '×');
      g.tile([0.5, 1], '(x−a)² + b² = x² − 2ax + a² + b²', 'ochre', { w: 2 });
      return;
    }
    const g = board(3, 1, {
      title: ['共轭配对 → 合成实二次 → 做除法降次', '商式仍是实系数，于是可以对商式重复同一套推理'],
      foot: '一直降到没有虚根为止 —— 虚根总是成对出现',
      gap: 30,
    });
    g.row(0, ['f(x)\n实系数', '÷ 实二次\n(x−a)²+b²', 'q(x)\n仍实系数'], (k) => (k === 1 ? 'ochre' : 'blue'));
    for (const k of [1, 2]) g.link([k - 1, 0], [k, 0]);
  },
  caption: '共轭虚根成对：实数系数下，虚根不会单独出现',
  cells: (stop) => [
    ['结论', ['无实根 → 一对共轭虚根', '(x−a)²+b² 全是实数', '商式仍实系数，可重复'][stop]!, 13],
    ['原因', ['图象与 x 轴不相交', 'i 项相乘抵消', '实系数多项式除法'][stop]!, 13],
  ],
  note: [
    '横轴上一个根也没有，可是二次方程在复数里总有两个根。$x^2$ 的系数是 1 时，顶点的两个坐标，各说出根的一半。',
    '就是平方差公式：$(x-a)^2-(bi)^2$，$i^2=-1$ 把减变成加。所以 $b^2$ 开方，才是虚部：$x^2-6x+13=(x-3)^2+4$，抛物线的顶点是 (3, 4)，根是 $3\\pm2i$，<b>不是 $3\\pm4i$</b>。',
    '$x^4-1$ 有根 i，就有 −i，先除以 $x^2+1$，商 $x^2-1$ 的根是 ±1。每次降两次，所以实系数的奇数次方程，最后至少剩下一个实根。',
  ],
});

export const polynomials = { a7syn, a7rem, a7vieta, a7root, a7conj, x9sconj };
