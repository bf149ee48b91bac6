import { beforeAll, expect, test } from 'vitest';
import { useTypesetter } from './formula';
import { setFormula } from './katex';
import { typedFormulas } from './typed-formulas';

beforeAll(() => useTypesetter(setFormula));

test.each([
  ['S_△ADE=8，V_P-ABC=6，V_圆锥=3', ['S_{△ADE}=8', 'V_{P-ABC}=6', 'V_{\\text{圆锥}}=3']],
  [
    'V_三棱柱ABC-A_1B_1C_1，V_三棱锥D_1-ACD=1/6',
    ['V_{\\text{三棱柱}ABC-A_1B_1C_1}', 'V_{\\text{三棱锥}D_1-ACD}=1/6'],
  ],
  ['S_甲^2>S_乙^2', ['S_{\\text{甲}}^2>S_{\\text{乙}}^2']],
  ['S_{阴影}，k_AB=2，k_圆的面积比', ['S_{\\text{阴影}}', 'k_{AB}=2']],
  ['f(x)_max=3，a_2n=4n，x_1y_2', ['f(x)_{\\max }=3', 'a_{2n}=4n', 'x_1y_2']],
  ['lim_{n→∞}，a^2sinA，5cm^3，30^°', ['\\lim _{n→∞}', 'a^2\\sin A', '5\\mathrm{cm}^3', '30^{\\circ}']],
  ['2^0.5，1.01^2.5，10^-3，a_(n+1)', ['2^{0.5}', '1.01^{2.5}', '10^{-3}', 'a_{(n+1)}']],
  ['10^−3，e^−x，2^|x|=4', ['10^{−3}', 'e^{−x}', '2^{|x|}=4']],
  ['1.2×10^____，x_1=__', ['1.2×10^{\\_\\_\\_\\_}', 'x_1=']],
  ['(a-b)^2n，x^2y', ['(a-b)^{2n}', 'x^2y']],
  ['e^x^2，2^2^3，f′(x)=3x^2', ['e^{x^2}', '2^{2^3}', "f'(x)=3x^2"]],
  ['zheng_ls@school.cn，http://a.cn/x_1，a_b.pdf', []],
  ['x_1_2，x^2^，{a_n', []],
])('typed: %s', (text, formulas) => expect([...typedFormulas(text)].map(({ tex }) => tex)).toEqual(formulas));
