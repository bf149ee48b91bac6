import { bySign } from '../kit/colours';
import { no, stepper, yes } from '../kit/model';
import { paper } from '../kit/paper';
import { range } from '../kit/plot';

/** Integrals over a pole or an endless interval: what cancels, and how far out the rest still counts. */

const m8cpv = stepper('截断 A', [0.5, 0.2, 0.1], {
  i0: 1,
  fmt: (a) => a.toFixed(1),
  fig: (a) => {
    const g = paper([-1, 1], [-10, 10], {
      axes: 'x',
      title: `f = 1/x 在 [−1, 1]（挖掉 0），黄线是对称的截断点 ±${a.toFixed(1)}`,
    });
    const cells = Math.round((1 - a) * 20);
    g.bars((t) => 1 / t, [a, 1], cells, bySign);
    g.bars((t) => 1 / t, [-1, -a], cells, bySign);
    g.curve((t) => 1 / t, 'blue', { x: [0.1, 1] });
    g.curve((t) => 1 / t, 'red', { x: [-1, -0.1] });
    for (const t of [-a, a]) g.upright(t, 'ochre', { name: t.toFixed(1), toward: t < 0 ? 180 : 0 });
  },
  caption: '两侧的柱永远成对：右正左负，抵消后主值为 0',
  cells: (a) => [
    ['正块', (-Math.log(a)).toFixed(3)],
    ['负块', Math.log(a).toFixed(3)],
    ['主值', '0.000'],
  ],
  note: (a) =>
    '两边挖得一样宽，剩下的一直抵消，这个极限叫 Cauchy 主值。可是<b>有主值，不等于反常积分收敛</b>：' +
    (a > 0.1
      ? '挖得再窄一点，前两格各往哪儿去？'
      : '单看右边，$-\\ln A$ 越来越大，没有头。左边挖 $A$，右边挖 $2A$，剩下的就成了 $-\\ln2$，不再是 0。'),
});

const fading = (t: number) => Math.sin(t) / t;

const m8absconv = stepper('上限 A', [2, 4, 6], {
  i0: 1,
  fig: (a) => {
    const g = paper([1, 6], [-0.3, 0.9], {
      axes: 'x',
      ticksX: [1, 2, 4, 6],
      title: [`f = (sin x)/x 从 1 积到 ${a}：`, '正块大于负块，但摆幅越来越小'],
    });
    g.bars(fading, [1, a], (a - 1) * 12, bySign);
    g.curve(fading, 'blueInk', { width: 1.6 });
    g.line([a, 0], [a, 0.9], 'ochre', { dash: true });
  },
  caption: '带符号的面积收敛；取绝对值后每块都算正的，总量跑到无穷',
  cells: (a) => {
    const dt = (a - 1) / 400;
    const sum = (f: (x: number) => number) =>
      range(0, 399).reduce((s, k) => s + f(1 + (k + 0.5) * dt) * dt, 0);
    return [
      ['∫f dx', sum(fading).toFixed(4)],
      ['∫|f| dx', sum((t) => Math.abs(fading(t))).toFixed(4)],
      ['结论', '条件收敛', 15],
    ];
  },
  note:
    '$\\int_1^{+\\infty}\\frac{\\sin x}x\\,dx$ 收敛，加上绝对值就发散：这叫<b>条件收敛</b>，靠的是正负抵消。' +
    '所以不能把正的、负的拆开各积各的，两份都是无穷大。绝对收敛的积分，才可以放心拆。结论说的是积到无穷远；画面里只看得到头一段。',
});

const inverseSquare = (t: number) => 1 / t ** 2;

const m8cauchy3 = stepper('A', [2, 3, 4], {
  i0: 1,
  fig: (a) => {
    const g = paper([1.5, 5.5], [0, 0.45], {
      axes: 'x',
      ticksX: [2, 3, 4, 5],
      title: `f = 1/x²：黄块是尾段 [A, A + 1]，A = ${a}`,
    });
    g.under(inverseSquare, [a, a + 1], 'ochre');
    g.curve(inverseSquare, 'blue');
  },
  caption: '尾段面积 = 1/A − 1/(A + 1)：A 越大尾巴越薄',
  cells: (a) => {
    const tail = 1 / a - 1 / (a + 1);
    return [
      ['A', a],
      ['尾段面积', tail.toFixed(4)],
      tail < 0.1 ? yes('是否 &lt; ε = 0.1', '是') : no('是否 &lt; ε = 0.1', '否'),
    ];
  },
  note:
    '收敛，恰好等于说：不管给哪个 $\\varepsilon>0$，走得足够远以后，<b>随便截哪一段、多长</b>，积分的绝对值都小于它。不用先知道积分是几。' +
    '只看长为 1 的一段还不够：$\\frac1x$ 的这种尾段也越来越薄，可从 $A$ 截到 $2A$，面积总是 $\\ln2$。',
});

const arch = (t: number) => Math.sin(Math.PI * t);

const m8mv2 = stepper('ξ', [0.2, 0.4, 0.5, 0.6, 0.8], {
  i0: 2,
  fmt: (xi) => xi.toFixed(1),
  fig: (xi) => {
    const g = paper([0, 1], [0, 1.05], {
      axes: 'x',
      title: ['f(x) = sin πx 乘以单调增的 g(x) = x：', '蓝块在 ξ 左边、黄块在右边'],
      legend: { ochre: 'f', blue: 'f·g' },
    });
    g.under(arch, [xi, 1], 'ochre');
    g.under((t) => t * arch(t), [0, xi], 'blue');
    g.curve(arch, 'ochre');
    g.curve((t) => t * arch(t), 'blue');
    g.upright(xi);
    g.tick('x', xi, `ξ = ${xi.toFixed(1)}`, 'ink');
  },
  caption: (xi) => `ξ = ${xi.toFixed(1)}；拖到 0.5 时，黄块正好和蓝线下的面积一样大`,
  cells: (xi) => {
    const product = range(0, 199).reduce((s, k) => s + (arch((k + 0.5) / 200) * (k + 0.5)) / 200 / 200, 0);
    const weighted = (1 + Math.cos(Math.PI * xi)) / Math.PI;
    return [
      ['∫fg', product.toFixed(4)],
      ['g 端点的加权', weighted.toFixed(4)],
      ['差', Math.abs(product - weighted).toFixed(4)],
    ];
  },
  note:
    '$g$ 单调时，总有一个 $\\xi$，使 $\\int_a^bfg\\,dx=g(a)\\int_a^\\xi f\\,dx+g(b)\\int_\\xi^bf\\,dx$：$\\xi$ 左边全按 $g(a)$ 算，右边全按 $g(b)$ 算。' +
    '这里 $g(0)=0$，$g(1)=1$，所以只剩右边。$g$ 一升一降就靠不住：要是两头都是 0，上式右边总是 0，中间再高也不算数。',
});

const swing = (t: number) => Math.cos(1) - Math.cos(t);

const m8ad = stepper('A', [2, 4, 8, 16], {
  i0: 1,
  fig: (a) => {
    const g = paper([1, 20], [-2.2, 2.2], {
      axes: 'x',
      ticksY: [
        [-2, '−2'],
        [2, '2'],
      ],
      title: ['蓝线：部分和 F(A) = 从 1 积到 A 的 sin t，', a > 2 ? '始终在 ±2 内来回摆' : '黄虚线在 ±2 处'],
      legend: { red: 'g(A) = 1/A' },
    });
    for (const y of [-2, 2]) g.level(y, 'ochre');
    g.curve(swing, 'blue');
    g.curve((t) => 1 / t, 'red');
    g.upright(a);
    g.dot([a, swing(a)], 'blueInk');
    g.dot([a, 1 / a], 'red');
  },
  size: [340, 200],
  caption: (a) =>
    a > 2 ? 'F(A) 有界 + g(A) = 1/A 单调趋 0 —— 两者一凑，乘积就收敛' : '往右拖，看蓝点和红点各往哪儿走',
  cells: (a) => [
    ['F(A)', swing(a).toFixed(4)],
    ['g(A)', (1 / a).toFixed(4)],
    ['F·g', (swing(a) / a).toFixed(4)],
  ],
  note:
    '$\\int_1^{+\\infty}\\frac{\\sin x}x\\,dx$ 拆成两份来看：$\\sin x$ 的积分有界，$\\frac1x$ 单调趋于 0，就收敛。<b>$F$ 不必有极限</b>，摆来摆去也行。' +
    '$g$ 少了「单调」不行：它可以专挑 $\\sin x$ 为正的时候大一点，把抵消破坏掉。',
});

export const improperIntegrals = { m8cpv, m8absconv, m8cauchy3, m8mv2, m8ad };
