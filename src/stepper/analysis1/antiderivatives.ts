import { barChart } from '../kit/charts';
import { stepper } from '../kit/model';
import { paper } from '../kit/paper';

/** Integrals of sums, and the fractions that a quotient of polynomials falls into. */

const [OF_F, OF_G] = [0.5, 1 / 3];

const m5intlin = stepper('k₂', [1, 2, 3], {
  i0: 1,
  fig: (k2) =>
    barChart([OF_F, 2 * OF_F, k2 * OF_G, 2 * OF_F + k2 * OF_G], {
      labels: ['∫f', 'k₁∫f', 'k₂∫g', 'sum'],
      colour: (_, k) => (['blue', 'blue', 'ochre', 'green'] as const)[k]!,
      format: (v) => v.toFixed(2),
      top: 2.3,
      title: `k₁ = 2 固定，k₂ = ${k2}：组合柱 = 两块加权柱之和`,
    }),
  caption: '拖 k₂：绿柱跟着长高，∫f 与 ∫g 各自不变',
  cells: (k2) => [
    ['∫f', OF_F.toFixed(4)],
    ['∫g', OF_G.toFixed(4)],
    [`∫(2f + ${k2 > 1 ? k2 : ''}g)`, (2 * OF_F + k2 * OF_G).toFixed(4)],
  ],
  note:
    '柱子量的是 $f(x)=x$、$g(x)=x^2$ 在 $[0,1]$ 上的积分，所以有高低可比。不定积分也照样拆：$\\int(k_1f+k_2g)\\,dx=k_1\\int f\\,dx+k_2\\int g\\,dx$。' +
    '两边各是一族函数，只差常数的都在里面；写成一个函数等于另一个函数，就漏了 $C$。$k_1$、$k_2$ 都是 0 时，左边还剩 $C$，右边却成了 0，所以要除开。',
});

const m5pf1 = stepper('k', [1, 2, 3], {
  i0: 1,
  fig: (k) => {
    const g = paper([0, 2], [0, 6], {
      axes: 'x',
      title: `y = 1/|x − α|^k，k = ${k}：重数越高，越靠近根越陡`,
    });
    g.upright(1, 'red');
    g.tick('x', 1, `x = α（${k} 重实根）`, 'red');
    g.curve((t) => 1 / Math.abs(t - 1) ** k, 'blue');
  },
  caption: '部分分式就要按重数一层层拆：λ₁/(x − α) + … + λₖ/(x − α)ᵏ',
  cells: (k) => [
    ['重数 k', k],
    ['峰高（x 取 α+0.1）', (1 / 0.1 ** k).toFixed(1)],
    ['要拆几项', k],
  ],
  note:
    '分母里有 $(x-\\alpha)^k$，就要写 $\\frac{\\lambda_1}{x-\\alpha}+\\frac{\\lambda_2}{(x-\\alpha)^2}+\\cdots+\\frac{\\lambda_k}{(x-\\alpha)^k}$，一共 $k$ 项。' +
    '少写一项，系数往往就解不出来。比如 $k=2$：$\\frac x{(x-1)^2}=\\frac1{x-1}+\\frac1{(x-1)^2}$，两项缺一不可。',
});

const m5pf2 = stepper('c', [0.5, 1, 1.5, 2], {
  i0: 1,
  fmt: (c) => c.toFixed(1),
  fig: (c) => {
    const g = paper([-2, 2], [0, 4.2], {
      axes: 'x',
      ticksX: [-2, [-0.5, '−1/2'], 2],
      title: [
        `f = 1/(x² + x + c)，c = ${c.toFixed(1)}${c > 0.5 ? '：' : ''}`,
        c > 0.5 ? '实根不存在，只有一对共轭复根' : '虚线在 x = −1/2，分母在那里最小',
      ],
    });
    g.upright(-0.5);
    g.curve((t) => 1 / (t ** 2 + t + c), 'blue');
  },
  caption: '曲线是一座钟，c 越大钟越矮越宽 —— 复根离实轴越远',
  cells: (c) => [
    ['c', c.toFixed(1)],
    ['判别式 1-4c', (1 - 4 * c).toFixed(2)],
    ['峰值', (1 / (c - 0.25)).toFixed(3)],
  ],
  ask: '分母的最小值是 $c-\\frac14$。往右拖，看曲线还连不连着，中间一格是正是负。',
  note:
    '判别式是负的，$x^2+x+c$ 在实数里就不能再拆，只好整个留着，上面最多配到一次：$\\frac{\\mu x+\\nu}{x^2+x+c}$。' +
    '它的 $l$ 次方在分母里，就从 1 次方写到 $l$ 次方，每一项上面都最多到一次。',
});

export const antiderivatives = { m5intlin, m5pf1, m5pf2 };
