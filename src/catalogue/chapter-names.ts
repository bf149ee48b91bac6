import { readTag } from './tags';
import { tocOf } from './toc';

type Names = Record<string, Record<number, string>>;

/**
 * Chapters of the senior books that have no printed index. Book and name together are the key of the
 * chapter's whiteboard page, so a name must match it to the character.
 */
const HS_CH_NAME: Names = {
  spc: { 1: '空间向量与立体几何', 6: '平面向量及其应用', 8: '向量代数' },
  prob: { 7: '随机变量及其分布', 8: '成对数据的统计分析', 9: '统计' },
  alg1: { 1: '集合与函数', 2: '三角函数', 3: '两角和与差的三角函数' },
  alg2: {
    1: '反三角函数和简单三角方程',
    2: '数列与数学归纳法',
    3: '不等式',
    4: '行列式和线性方程组',
    5: '复数',
  },
  alg3: { 1: '多项式', 2: '排列、组合与二项式定理', 3: '概率' },
  geo: { 1: '直线和平面', 2: '多面体和旋转体', 3: '多面角和正多面体' },
  plg: { 1: '直线', 2: '曲线和方程', 3: '坐标变换', 4: '极坐标和参数方程' },
};

/** Where the headings of the knowledge list call a chapter otherwise, on purpose. */
const HEADINGS: Names = {
  wj: { 1: '极限', 2: '导数和微分', 3: '导数的应用', 4: '不定积分', 5: '定积分及其应用' },
  spc: { 8: '向量代数与空间解析几何' },
  prob: { 10: '概率' },
  alg1: { 3: '三角恒等式' },
  alg3: { 1: '一元多项式和高次方程', 2: '排列组合与二项式定理' },
  plg: { 2: '圆锥曲线', 4: '参数方程、极坐标' },
};

export const ptsCnNameOf = (book: { id: string }, n: number): string =>
  HEADINGS[book.id]?.[n] ?? HS_CH_NAME[book.id]?.[n] ?? '';

/** The name of chapter n: from the printed index, which may begin with a later chapter, or the table above. */
export function uniChName(book: { id: string }, n: number, fallback = ''): string {
  const toc = tocOf(book.id);
  const first = Number(/\d+/.exec(toc[0]?.no ?? '')?.[0] ?? 1);
  const printed = toc[n - 1]?.name || toc[n - first]?.name;
  return printed || HS_CH_NAME[book.id]?.[n] || fallback;
}

/** What a chapter-level tag such as "§2 · 映射" offers as its chapter's name. */
export function nameInTag(tag: string): string {
  const place = readTag(tag);
  return place && place.section === undefined ? place.label : '';
}
