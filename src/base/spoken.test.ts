import { expect, test } from 'vitest';
import { spoken, spokenText } from './spoken';

/** What sounds alike when it is read badly stands together. */
test.each([
  ['a_{n+1}=2a_n+1', 'a 下标 (n+1)=2 a n+1'],
  ['8^{x-1}', '8 的 x 减 1 次方'],
  ['8·0.62ⁿ⁻¹', '8 乘 0.62 的 n 减 1 次方'],
  ['-3^2', '负的 3 的平方'],
  ['0^\\circ\\sim180^\\circ', '0 度到 180 度'],
  ['(-3)^2', '(负 3) 整体的平方'],
  ['\\sqrt{x+1}', '根号 (x+1)'],
  ['\\sqrt x+1', '根号 x+1'],
  ['\\sqrt{a^2}', '根号 (a 的平方)'],
  ['3\\sqrt[3]{x}', '3 三次根号 x'],
  ['\\frac12x', '2 分之 1 x'],
  ['\\frac1{2x}', '(2 x) 分之 1'],
  ['\\frac{1}{\\frac{a}{b}+1}', '(b 分之 a+1) 分之 1'],
  ['y=|x|-1', 'y=x 的绝对值减 1'],
  ['y=|x-1|', 'y=(x 减 1) 整体的绝对值'],
  ['-|-3|', '负的负 3 的绝对值'],
  ['||a|-|b||', '(a 的绝对值减 b 的绝对值) 整体的绝对值'],
  ['\\ln|x|', 'ln(x 的绝对值)'],
  ['|\\ln x|', 'ln x 的绝对值'],
  ['[0,1)', '左闭右开区间 [0, 1)'],
  ['(0,1)', '(0, 1)'],
  ['f_x(x,y)', 'f 下标 x(x, y)'],
  ["f''(x)", 'f 两撇 (x)'],
  ['f^{(n)}(x)', 'f 的 n 阶导数 (x)'],
  ['f^{-1}(x)', 'f 的反函数 (x)'],
  ['(f^{-1})^{-1}', '(f 的反函数) 整体的反函数'],
  ['(uv)^{(n)}', '(u v) 整体的 n 阶导数'],
  ['C_k^{(n)}', 'C k 上标 n'],
  ['\\{(1,2)\\}', '集合 {数对 (1, 2)}'],
  ['\\{1,\\{2\\}\\}', '集合 {1, 集合 {2}}'],
  ['\\{a_n\\}', '{a n}'],
  ['|\\vec a\\cdot\\vec b|', '(向量 a 点乘向量 b) 整体的绝对值'],
  ['|\\cos\\langle a,b\\rangle|', 'cos a, b 的夹角的绝对值'],
  ['\\langle x,y\\rangle', 'x, y 的内积'],
  ['\\sin^2x+\\sin x^2', 'sin 平方 x+sin x 的平方'],
])('what sounds alike is told apart: %s', (tex, words) => {
  expect(spoken(tex)).toBe(words);
});

test.each([
  ['a<b\\leqslant c', 'a 小于 b 小于等于 c'],
  ['-\\infty<x\\pm1<+\\infty', '负无穷小于 x 正负 1 小于正无穷'],
  ['\\angle ABC=90^\\circ', '角 ABC=90 度'],
  ['|\\overrightarrow{AB}|=|CD|=2', '向量 AB 的模=CD 的长=2'],
  [
    '\\boldsymbol a\\times\\boldsymbol b\\ne\\boldsymbol a\\cdot\\boldsymbol b',
    '向量 a 叉乘向量 b 不等于向量 a 点乘向量 b',
  ],
  ['\\{x\\mid x>5\\}', '{x 满足 x 大于 5}'],
  ['P(B\\mid A)', 'P(B 已知 A)'],
  ['f:A\\to B', 'f: A 到 B'],
  ['x\\to0,\\ \\beta\\rightarrow-\\beta', 'x 趋于 0, β 到负 β'],
  ['1:2', '1 比 2'],
  ['C_n^2=\\dbinom n2', '从 n 取 2 的组合数=从 n 取 2 的组合数'],
  ['BC_1^2=P_1P_3^2', 'BC1 的平方=P1P3 的平方'],
  ['A\\cap\\complement_UB', 'A 交 U 中 B 的补集'],
  ['\\log_28=3', 'log 以 2 为底 8=3'],
  ['\\lim\\limits_{n\\to\\infty}\\dfrac{2n+1}{n}', 'n 趋于无穷时的极限 n 分之 (2 n+1)'],
  ['\\sum_{k=1}^nk!', '从 k=1 到 n 求和 k 的阶乘'],
  ['\\iint_Df\\,dx\\,dy', '在 D 上二重积分 f d x d y'],
  ['F(x)\\Big|_a^b', 'F(x) 从 a 到 b 代入'],
  ['\\frac{\\partial f}{\\partial x}', '偏 f 比偏 x'],
  ['\\overset{\\frown}{AB}=90°', '弧 AB=90 度'],
  ['0.\\dot3+\\underline{\\quad}=x²', '0.3 循环+填空=x 的平方'],
  ['\\begin{aligned}a&=b\\\\&-c\\end{aligned}', 'a=b；减 c'],
  ['\\begin{vmatrix}1&2\\\\-3&4\\end{vmatrix}', '行列式 (1, 2；负 3, 4)'],
])('%s', (tex, words) => {
  expect(spoken(tex)).toBe(words);
});

test.each([
  ['aₙ=6×(−0.72)ⁿ⁻¹', 'a n=6 乘 (负 0.72) 整体的 n 减 1 次方'],
  ['f(x₁) → f(x₂)', 'f(x1) 到 f(x2)'],
  ['1.87，−2.67', '1.87 ，负 2.67'],
  ['x − 1', 'x 减 1'],
  ['log₀.₄ x', 'log 以 0.4 为底 x'],
  ['∁U A = ∁_UA', 'U 中 A 的补集=U 中 A 的补集'],
  ['0 / −3 / −6', '0, 负 3, 负 6'],
  ['两原理 · 排列', '两原理, 排列'],
  ['公差/公比', '公差, 公比'],
  ['射影\u00a0/\u00a0斜线', '射影除以斜线'],
  ['a·b = b/a', 'a 乘 b=b 除以 a'],
  ['+ − + / − + −', '正负正, 负正负'],
  ['R sinx = −cos2α', 'R sin x=负 cos 2 α'],
  ['Riemann 和 92.5 kg', 'Riemann 和 92.5 kg'],
])('a text that is no TeX: %s', (text, words) => {
  expect(spokenText(text)).toBe(words);
});

test('a stranger’s nonsense is read at once, too', () => {
  for (const nonsense of ['(', '|a', '{', '_{', '^', '\\frac', '[0,', '\\text{', '\\begin{cases}'])
    expect(spoken(nonsense.repeat(400))).toBeTypeOf('string');
  expect(spoken('\\constructor^{constructor}')).toContain('constructor');
}, 1000);
