import type { StepperModel } from '../kit/model';

/** The antiderivatives to know by heart. */
const TABLE = [
  { name: 'k（常数）', f: 'k', F: 'kx+C', tip: '常数提到积分号外面，剩下的 1 积出来是 x。$\\int5\\,dx=5x+C$。' },
  { name: 'x^a（a≠−1）', f: 'x^a', F: '\\dfrac{x^{a+1}}{a+1}+C', tip: '指数加 1，再除以新的指数。$\\sqrt x$ 写成 $x^{\\frac12}$ 也照办；a = −1 时分母成了 0，要用下一条。' },
  { name: '1/x', f: '\\dfrac1x', F: '\\ln|x|+C', tip: '绝对值是为 x &lt; 0 准备的：那里 $\\ln x$ 没有意义，$\\ln(-x)$ 的导数也是 $\\frac1x$。' },
  { name: 'eˣ', f: 'e^x', F: 'e^x+C', tip: '求导还是它自己，倒着走也一样。$e^{2x}$ 不行，前面要补 $\\frac12$。' },
  { name: 'aˣ', f: 'a^x', F: '\\dfrac{a^x}{\\ln a}+C', tip: '求导多出一个 $\\ln a$，所以倒回去要<b>除以</b> $\\ln a$，不是乘；a > 0，a ≠ 1。' },
  { name: 'sin x', f: '\\sin x', F: '-\\cos x+C', tip: '$\\cos x$ 的导数是 $-\\sin x$，所以这里要带负号。' },
  { name: 'cos x', f: '\\cos x', F: '\\sin x+C', tip: '$\\sin x$ 的导数就是 $\\cos x$，没有负号。' },
  { name: '1/(1+x²)', f: '\\dfrac1{1+x^2}', F: '\\arctan x+C', tip: '分母是 $1-x^2$ 就不归这一条管。' },
  { name: '1/√(1−x²)', f: '\\dfrac1{\\sqrt{1-x^2}}', F: '\\arcsin x+C', tip: '只在 $|x|<1$ 时有意义。' },
  { name: 'sec²x', f: '\\sec^2x', F: '\\tan x+C', tip: '也写成 $\\dfrac1{\\cos^2x}$，两种样子是同一条。' },
] as const; // biome-ignore format: a table

const wjtab: StepperModel<string> = {
  lab: '被积函数',
  vals: TABLE.map(({ name }) => name),
  i0: 2,
  fmt: (name) => name,
  fig: (chosen) => {
    const rows = TABLE.map(
      ({ f, F }, i) =>
        `<div${i === chosen ? ' class="on"' : ''}><span>$${f}$</span>→<span>$${F}$</span></div>`,
    );
    return `<div class="figwrap fig-rows"><div>被积函数 → 一个原函数（再加任意常数 C）</div>${rows.join('')}</div>`;
  },
  out: (chosen) => {
    const { f, F, tip } = TABLE[chosen]!;
    return (
      `<div class="note" style="margin-top:10px"><b>第 ${chosen + 1} 条</b>：$${F}$ 求导得 $${f}$。${tip}</div>` +
      '<div class="note" style="margin-top:10px">表里没有的，先化成表里的样子：$\\cos(2+3x)$ 把 2 + 3x 当成一个整体，前面补 $\\frac13$。算定积分不写 C，直接算 $F(b)-F(a)$，C 反正会减掉。</div>'
    );
  },
};

export const integralTable = { wjtab };
