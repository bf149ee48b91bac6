import { beforeAll, expect, test } from 'vitest';
import { useTypesetter } from '../base/formula';
import { enterPack } from '../base/packs';
import * as formulas from '../formulas';
import { comparable, qzHEsc, qzStrip, qzT } from './question-text';

beforeAll(() => {
  enterPack('formulas', formulas);
  useTypesetter((tex, display) => `[${display ? '$' : ''}${tex}]`);
});
const plain = (markup: string) => markup.replace(/<\/?span[^>]*>/g, '');

test.each([
  ['已知 x_1+x_2=3，求 a^2', '已知 [x_1+x_2=3]，求 [a^2]'],
  ['f(x)=2x+1 时 a<b', 'f(x)=2x+1 时 a&lt;b'],
  [`${'x'.repeat(35)}^2`, `${'x'.repeat(35)}^2`],
  ['则 f(2)=____，x_1=____', '则 f(2)=____，[x_1=]____'],
  ['若 a>=1，$b<=2$，x=>y', '若 a\u00a0⩾\u00a01，[b ⩽ 2]，x=&gt;y'],
  ['$f(2)=____$', '[f(2)=\\_\\_\\_\\_]'],
  ['解 $$x^2+1<3$$ 得', '解 [$x^2+1<3] 得'],
  ['**先**看 $a<b$', '<b>先</b>看 [a<b]'],
  ['售价 $5，<img src=x onerror=run()> x^2', '售价 $5，&lt;img src=x onerror=run()&gt; [x^2]'],
  ['一支笔 $5，一本书 $8，共 $x$ 元', '一支笔 $5，一本书 $8，共 [x] 元'],
  ['一支笔 5$，一本书 8$，共 $x$ 元', '一支笔 5$，一本书 8$，共 [x] 元'],
  ['笔 $5，书 $x$ 元；$5 或 $8', '笔 $5，书 [x] 元；$5 或 $8'],
  ['$5x=10$，$1，2，3$，$2\\text{，舍去}$', '[5x=10]，[1，2，3]，[2\\text{，舍去}]'],
  ['得 $x_1+\\frac{1 与 x^2', '得 $x_1+\\frac{1 与 x^2'],
  ['，'.repeat(4000), '，'.repeat(30)],
  [undefined, ''],
])('a question on the screen: %s', (text, markup) => expect(plain(qzT(text))).toBe(markup));

test('a formula that cannot be typeset runs nothing', () => {
  useTypesetter(null);
  expect(qzT('$<img src=x onerror=run()>$')).not.toContain('<img');
});

test('a printed page holds formulas that browsers set by themselves', () => {
  expect(qzHEsc('得 $\\frac{1}{2}$ 与 $$\\frac{1}{3}$$').match(/<mfrac>/g)).toHaveLength(2);
  expect(qzHEsc('第 $ $ 题 a<b')).toBe('第   题 a&lt;b');
  expect(qzHEsc('见 $x+1')).toContain('<math');
  expect(qzHEsc('一支笔 $5，一本书 $8')).toBe('一支笔 $5，一本书 $8');
  expect(qzHEsc('一支笔 5$ 一本书 8$')).toBe('一支笔 5$ 一本书 8$');
  expect(qzHEsc('**先**看')).toBe('<b>先</b>看');
  expect(qzHEsc('$\\href{javascript:run()}{x}$')).not.toContain('href="');
});

test('the AI reads inequalities whole, and no markup', () => {
  expect(qzStrip('当 $0<a<1$ 时<b>递减</b>，<br>当 $a>1$ 时 <span class="fx">递增</span>')).toBe(
    '当 $0<a<1$ 时递减，当 $a>1$ 时 递增',
  );
});

test('an answer counts however it is typed', () => {
  expect(comparable('$\\frac{1}{2}$')).toBe(comparable(' １／２ '));
  expect(comparable('X = −1')).toBe(comparable('x=-1'));
});
