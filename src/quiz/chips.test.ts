import { expect, test } from 'vitest';
import { useDevice } from '../base/device.fixture';
import { act } from '../shell/act';
import { passageChips, qzModelChips, qzThmChips } from './chips';

function at(stage: string, book = ''): void {
  const device = useDevice();
  device.set('jv_stage', stage);
  device.set('jv_uni_book', book);
}

/** What the chips say, and where each leads. */
const ways = (markup: string) =>
  [...markup.matchAll(/onclick="\w+\(&quot;(.*?)&quot;(?:,\[.*?\])?\)">(.*?)&nbsp;/g)].map(
    ([, to, name]) => `${name} → ${to}`,
  );

test.each([
  ['初中', '方差', ['平均数与方差 → czds:统计初步']],
  [
    '初中',
    '由勾股关系和韦达定理',
    ['勾股定理 → czjh:面积、勾股定理', '一元二次方程求根公式 → czds:一元二次方程'],
  ],
  [
    '初中',
    '勾股定理；多边形内角和',
    ['勾股定理 → czjh:面积、勾股定理', '三角形内角和 → czjh:三角形', '多边形内角和 → czjh:四边形'],
  ],
  ['高中', '方差公式', ['方差 → prob:随机变量及其分布']],
  ['高中', '由方差和期望的关系', ['分布列与期望 → prob:随机变量及其分布']],
  ['高中', '夹逼准则与数列极限', ['数列的极限 → wj:极限']],
  ['高中', '一个没有名字的结论', ['集合与函数 → alg1:集合与函数']],
  ['高中', ' ', []],
  ['大学', '由闭区间套定理', [expect.stringMatching(/^闭区间套定理 → #\/uni\//)]],
  // Models write names of people in Chinese characters, the books in Latin letters.
  ['大学', '拉格朗日中值定理；泰勒公式', ['Lagrange 中值定理 → #/uni/u-lagr', 'Taylor 公式 → #/uni/u-peano']],
  // "a+b" stands in the title of another section, and 等式的性质 inside 不等式的性质.
  ['初中', '平方差公式 $(a+b)(a-b)=a^2-b^2$', ['平方差公式 → #/uni/ds6-7']],
  ['初中', '不等式的性质', ['不等式的性质 → czds:一元一次不等式']],
  ['高中', '二次函数的图象', ['集合与函数 → alg1:集合与函数']],
])('at %s, what a question uses leads on: %s', (stage, use, expected) => {
  at(stage, stage === '大学' ? 'ana' : '');
  expect(ways(qzThmChips(use, ['d1-set']))).toEqual(expected);
});

test('a whiteboard opens at what the question said, not at what stands first in the same row', () => {
  at('初中', 'czjh');
  expect(qzThmChips('−3 的绝对值', [])).toContain(act('openModelAt', 'czds:有理数', ['绝对值']));
});

test('a question that names no theorem leads to its section on the whiteboard', () => {
  at('初中', 'czjh');
  const section = act('openModelAt', 'czjh:三角形', ['全等三角形']);
  expect(qzThmChips('对应边相等', ['c3-05'])).toContain(section);
});

test('a passage leads to its chapter and to what it names', () => {
  at('高中', 'geo');
  expect(ways(passageChips(['先画图。', '定理：两条平行线确定一个平面。'], 'g1-tri'))).toEqual([
    '三垂线 → geo:直线和平面',
  ]);
  expect(ways(passageChips(['由余弦定理得 $c^2=a^2+b^2$。']))).toEqual(['余弦定理 → spc:平面向量及其应用']);
  // A name inside a longer one is another thing.
  expect(passageChips(['用公式法与因式分解法都行。'])).toBe('');
  expect(passageChips([`余弦定理${'的故事'.repeat(70)}`])).toBe('');
  at('初中');
  expect(ways(passageChips(['勾股定理说的是三边。'], 'ds1-1'))[0]).toMatch(/ → czds:有理数$/);
  // A section that names no theorem has the way as well, at the view that its title asks for.
  expect(passageChips(['能够完全重合的图形叫全等形。'], 'c3-05')).toContain(
    act('openModelAt', 'czjh:三角形', ['全等三角形']),
  );
  at('大学', 'ana');
  expect(passageChips(['由余弦定理得'])).toBe('');
  const rolle = ['定理：由 Rolle 定理推出 Lagrange 中值定理。'];
  expect(ways(passageChips(rolle, 'u-lagr'))).toEqual(['Rolle 定理 → #/uni/u-rolle']);
});

test('a set is headed by the pages of its chapters', () => {
  at('高中');
  expect(ways(qzModelChips(['d1-set', 'd1-odd']))).toHaveLength(1);
  expect(qzModelChips(['d1-set', 'v-sin', 'g1-tri', 'e3-abs'])).toMatch(/相关章图/);
  expect(ways(qzModelChips(['d1-set', 'v-sin', 'g1-tri', 'e3-abs']))).toHaveLength(3);
  expect(qzModelChips(['gone'])).toBe('');
});
