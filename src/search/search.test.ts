import { afterEach, beforeAll, expect, test, vi } from 'vitest';
import { useDevice } from '../base/device.fixture';
import { enterPack } from '../base/packs';
import { ranked } from '../base/searched';
import { methodRows } from '../quiz/methods/search';
import { find } from './find';

const search = (query: string, stage = '初中') => {
  useDevice().set('jv_stage', stage);
  return find(query).hits;
};
const firstThree = (query: string, stage?: string) =>
  search(query, stage)
    .slice(0, 3)
    .map(({ t }) => t)
    .join('\n');

beforeAll(async () => {
  vi.stubGlobal('enterPack', enterPack);
  await import(String('../../generated/packs/search.js'));
  await import(String('../../generated/packs/methods.js'));
});
afterEach(() => useDevice());

test.each([
  ['16.1.1', '例 16.1.1', true],
  [' 16—1-1 ', '例 16.1.1', true],
  ['例16.1.1', '例 16.1.1', true],
  ['例 16.1.1', '例 16.1.1', true],
  ['定理 2.2.4', '定理 2.2.4', undefined],
  ['例 2.2.3', '例 2.2.3 没有单独讲，这是同一节的', undefined],
])('“%s” finds the item of the printed index', (query, said, exam) => {
  expect(search(query)[0]).toMatchObject({ s: said, ...(exam && { exam }) });
});

test.each(['7.3.1', '9.1.1'])('“%s” finds a page once, though several items lead there', (query) => {
  const found = search(query).map(({ id }) => id);
  expect(found).toEqual([...new Set(found)]);
});

test.each(['16 .1.1', '99.9.9'])('“%s” names no item', (query) => {
  expect(search(query)[0]?.s ?? '').not.toMatch(/^(例|定理)/);
});

const WANTED: Record<string, Record<string, string>> = {
  初中: {
    解方程: '一元一次方程和它的解法',
    负负得正: '有理数的乘法',
    内措角: '内错角',
    最值: '二次函数的最大值与最小值',
    有理数的分类: '正数和负数',
    绝对值的几何意义: '绝对值',
    圆的定义: '圆',
    '两直线平行，内错角相等': '平行线的性质',
    旗杆的高: '相似三角形的判定',
    移项: '一元一次方程和它的解法',
    怎么解一元二次方程: '配方法',
    怎么算方差: '方差',
    方差怎么算呢: '方差',
    为什么负负得正: '有理数的乘法',
    '0为什么不能做除数': '有理数的除法',
    什么是圆: '圆',
    有理数是什么: '正数和负数',
    韦达定理: '根与系数的关系',
    排列组合: '排列、组合',
    古典概型: '等可能事件',
    泰勒公式: 'Taylor 公式',
    '离心率 椭圆': '椭圆',
    中垂线: '垂直平分线',
    三角函数图像: '余弦函数的图象',
    ＨＬ: '直角三角形全等的判定',
    牛顿莱布尼茨: 'Newton-Leibniz 公式',
    斜二测: '直观图的画法',
    黄金比例: '公式法',
    坡度问题: '解三角形',
    平行四边形的判定定理: '平行四边形的判定',
    全等三角形判定: '边角边公理',
    等差数列前n项和: '等差数列',
    椭圆标准方程: '椭圆及其标准方程',
    '1.10有理数的乘法': '有理数的乘法',
    "f'(x)": '导数',
    'f′(x)': '导数',
    'y=kx+b': '一次函数',
    'y=2x+1': '一次函数',
    整式的乘法: '单项式与多项式相乘',
    二次函数老是算错: '二次函数',
    全等三角形老师没讲懂: '全等三角形',
    '平行线 作业第三题': '平行线',
    估算法: '估算法',
    勾股定理知识点总结: '勾股定理',
    圆的练习题: '圆',
    举反例: '举反例',
  },
  高中: {
    函数: '函数',
    椭圆: '椭圆及其标准方程',
    椭圆的定义: '椭圆及其标准方程',
    数列的定义: '数列',
    最值: '闭区间上的最值',
    椭圆老是算错: '椭圆',
    椭圆作业: '椭圆',
    正玄定理: '正弦定理',
    余玄定理: '余弦定理',
    二次涵数: '二次函数',
    圆: '圆的标准方程',
    S_n: '数列',
    导数是什么: '导数的定义',
    '什么是导数？': '导数的定义',
    请问椭圆是什么意思: '椭圆及其标准方程',
    椭圆的定义是什么: '椭圆及其标准方程',
    如何求数列通项: '数列',
    为什么要学导数: '导数的定义',
    等差数列求和公式是什么: '等差数列',
    一元二次方程根的判别式: '根的判别式',
    反比例函数图像性质: '反比例函数',
    顺水逆水: '一次方程组的应用',
    过点求切线: '导数的几何意义',
    两圆位置关系: '圆和圆的位置关系',
    等差数例: '等差数列',
    勾股定力: '勾股定理',
    二面脚: '二面角',
    'E(X)': '离散型随机变量的均值与方差',
    'R²': '一元线性回归模型及其应用',
    'an=a1+(n-1)d': '等差数列',
    'a(n+1)=2an+3': '数列与数学归纳法小结',
    'sin^2x+cos^2x=1': '同角三角函数的基本关系式',
    'y=a^x': '指数函数',
    'P(A)': '随机事件的概率',
    'a+b>=2sqrt(ab)': '不等式的证明',
    'lnx≤x-1': '切线放缩',
    'e^x>=x+1': '切线放缩',
    'eˣ ≥ x + 1': '切线放缩',
    直线过定点: '定点与定值',
    恒过定点: '定点与定值',
    三棱锥外接球: '内切球外接球棱切球',
    求值域: '换元求值域',
    对钩函数: '对勾函数',
    双勾: '对勾函数',
    伯努利试验: '二项分布与超几何分布',
    涂色: '加法原理和乘法原理',
    求二面角: '二面角',
    构造法: '取倒数构造',
    椭圆切线: '圆锥曲线的切线和法线',
    等差求和: '等差数列',
    待定系数: '求一次函数的解析式',
    '教学设计 数列': '数列',
    卡方: '列联表与独立性检验',
    互斥和独立的区别: '相互独立事件',
    sinx求导: '三角函数的导数',
    '|x−1|<2': '含有绝对值的不等式',
  },
  大学: {
    'Taylor Lagrange': '带 Lagrange 余项的 Taylor 公式',
    'Cauchy Schwarz': '柯西不等式',
    Holder: 'Fourier 级数的收敛',
    Gibbs: 'Fourier 级数的收敛',
    反演公式: 'Fourier 变换',
    'lim(x→0)sinx/x': 'L’Hospital 法则',
    夹挤定理: '夹逼性',
    '1^∞': 'L’Hospital 法则',
    欧拉常数: '单调有界定理',
    'Abel-D': 'Abel-Dirichlet 判别法',
    Ro: 'Rolle 定理',
    拉格郎日: 'Lagrange 中值定理',
    雅克比: 'Jacobi 行列式',
    迪利克雷: 'Abel-Dirichlet 判别法',
    高等代数: '高等代数',
    数学分析: '数学分析',
  },
};

test.each(
  Object.entries(WANTED).flatMap(([stage, wanted]) =>
    Object.entries(wanted).map(([query, title]) => [stage, query, title] as const),
  ),
)('at %s, “%s” shows “%s” among the first three', (stage, query, title) => {
  expect(firstThree(query, stage)).toContain(title);
});

test.each([
  ['糖水不等式', '高中'],
  ['今天天气', '高中'],
  ['的', '初中'],
  ['s=vt', '初中'],
  ['艾森斯坦', '初中'],
  ['奔驰定理', '初中'],
  ['托勒密定理', '初中'],
])('“%s” finds nothing rather than anything', (query, stage) => {
  expect(search(query, stage)).toEqual([]);
});

test('neither case nor blanks matter, and titles come before texts', () => {
  expect(search('cau chy')).toEqual(search('Cauchy'));
  const inTitle = search('勾股').map(({ t }) => t.includes('勾股'));
  expect(inTitle.slice(0, 3)).toEqual([true, true, false]);
});

test.each([
  ['初中', '方程'],
  ['高中', '数列'],
  ['大学', '连续'],
])('at %s “%s” finds first what opens there', (stage, query) => {
  const stages = search(query, stage).map((hit) => hit.stage);
  expect(stages.slice(0, 6)).toEqual(Array(6).fill(stage));
});

test('whatever holds the typed words is an answer, also where better ones are many', () => {
  const { hits, holds } = find('旗杆');
  expect([holds, hits.every(({ k }) => k.includes('旗杆'))]).toEqual([true, true]);
  expect(find('闭区间上单调，就可积').holds).toBe(true);
  expect(find('勾股定力').holds).toBe(false);
  expect(find('离心率 椭圆').holds).toBe(true);
  expect(find('换底公式').holds).toBe(true);
});

test.each([
  ['错位相减法', '错位相减'],
  ['数列求和', '裂项相消'],
  ['外接球', '内切球外接球棱切球'],
  ['外接球问题', '内切球外接球棱切球'],
  ['放缩法', '放缩法'],
  ['韦达定理', '设而不求'],
  ['基本不等式', '均值不等式'],
  ['数列求和问题', '裂项相消'],
  ['双勾函数', '对勾函数'],
  ['基本不等式求最值', '均值不等式'],
])('the method cards find “%s” as pupils type it', (query, name) => {
  const found = ranked(query, methodRows()).map(({ entry }) => entry.card.n);
  expect(found.slice(0, 3)).toContain(name);
});

test('the method cards are found by their level', () => {
  const found = ranked('进阶', methodRows()).map(({ entry }) => entry.id);
  const wanted = methodRows().filter(({ card }) => card.lv === '进阶');
  expect(found.sort()).toEqual(wanted.map(({ id }) => id).sort());
});
