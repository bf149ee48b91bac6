import { expect, test } from 'vitest';
import { boardName, viewAbout } from './board-views';

test.each([
  ['czds:函数及其图象', ['二次函数的最大值与最小值'], 2, '二次函数'],
  ['czds:函数及其图象', ['一次函数的图象和性质'], 0, '一次函数'],
  ['czds:函数及其图象', ['变量与函数'], -1, '函数及其图象'],
  ['czjh:圆', ['切线长定理'], 2, '弦和切线'],
  ['czjh:圆', ['两圆的公切线'], -1, '圆'],
  // The theorem before the section that speaks of it, and 等腰三角形 before 三角形.
  ['czjh:圆', ['圆周角', '圆内接四边形'], 0, '圆周角'],
  ['czjh:三角形', ['等腰三角形的性质'], 4, '等腰三角形'],
  ['czjh:相交线、平行线', ['同旁内角'], 1, '内错角'],
  ['gone:圆', ['圆'], -1, '圆'],
])('%s opens for %j at view %i, as “%s”', (key, names, view, name) => {
  expect(viewAbout(key, names)).toBe(view);
  expect(boardName(key, names)).toBe(name);
});
