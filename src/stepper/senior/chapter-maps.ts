import { type Board, board } from '../kit/board';
import { stepper } from '../kit/model';
import { range } from '../kit/plot';
import type { Point } from '../kit/svg';

interface Chapter {
  title: string;
  /** The results: the first half, or one more, is the trunk and stands above, the others branch off below. */
  names: string;
  /** What leads to what: two places in the list of names, counted from 0. */
  steps: string;
  /** How one of the steps goes. */
  step: string;
}
const CHAPTERS: readonly Chapter[] = [
  {
    title: '代数 第一章 · 集合与函数',
    names: '集合、映射、一一映射、函数、反函数、幂函数、指数、对数',
    steps: '01 12 13 34 35 36 67',
    step: '映射 → 函数：非空数集到数集上的映射，就叫函数。',
  },
  {
    title: '代数 第二章 · 三角函数',
    names: '弧度制、三角定义、同角关系、诱导公式、图象变换、和角公式、解方程',
    steps: '01 12 13 14 15 56',
    step: '三角定义 → 诱导公式：点在单位圆上转半圈，两个坐标都变号，所以 $\\sin(\\pi+\\alpha)=-\\sin\\alpha$。',
  },
  {
    title: '代数 第一章 · 反三角函数',
    names: 'sin 波浪、剪出区间、arcsin、arccos、arctan、反三角求导',
    steps: '01 12 13 14 25 45',
    step: '剪出区间 → arcsin：剪下的一段里每个高度只出现一次，才能由高度找回角。',
  },
  {
    title: '代数 第二章 · 数列',
    names: '数列、通项、等差、等比、求和、归纳法',
    steps: '01 12 13 24 34 54',
    step: '等差 → 求和：倒过来再加一遍，每一对的和都是 $a_1+a_n$，所以 $S_n=\\frac{n(a_1+a_n)}2$。',
  },
  {
    title: '代数 第五章 · 复数',
    names: '数系、复平面、模辐角、四则运算、三角式、欧拉公式、旋转缩放',
    steps: '01 12 13 24 45 46',
    step: '模辐角 → 三角式：$a=\\rho\\cos\\theta$，$b=\\rho\\sin\\theta$，代进 $a+bi$ 就是。',
  },
  {
    title: '代数 第二章 · 计数',
    names: '两原理、排列、组合、组合性质、二项式、杨辉三角',
    steps: '01 02 12 23 24 45',
    step: '排列 → 组合：选出的 m 个能排出 $m!$ 种队，组合只算一种，所以除以 $m!$。',
  },
  {
    title: '解析 第一章 · 直线',
    names: '有向线段、倾斜角斜率、五种方程、平行垂直、点到线距、交点、定比分点',
    steps: '01 12 23 24 25 06',
    step: '斜率 → 方程：直线上别的点到 $(x_0,y_0)$ 的斜率都是 k，写出来就是 $y-y_0=k(x-x_0)$。',
  },
  {
    title: '解析 第二章 · 圆锥曲线',
    names: '曲线与方程、圆、椭圆、双曲线、抛物线、统一定义、切线与弦',
    steps: '01 02 03 04 25 35 45 56',
    step: '三种曲线 → 统一定义：到焦点和到准线的距离之比是 e，$e<1$ 是椭圆，$e=1$ 是抛物线，$e>1$ 是双曲线。',
  },
  {
    title: '解析 第四章 · 参数与极坐标',
    names: '参数方程、消参、摆线类、极坐标、极直互化、常见极坐标式',
    steps: '01 02 34 35 54',
    step: '极坐标式 → 互化：$\\rho=2\\cos\\theta$ 两边乘 ρ，得 $x^2+y^2=2x$，原来是个圆。',
  },
  {
    title: '立体 第一章 · 位置关系',
    names: '平面、两直线、线面、面面、三垂线、距离与角',
    steps: '01 02 13 23 24 35 45',
    step: '线面 → 三垂线：平面里的直线垂直于射影，又垂直于垂线，就垂直于它们所在的平面，也就垂直于斜线。',
  },
  {
    title: '立体 第二章 · 体积',
    names: '柱、锥、台、球、祖暅原理、拟柱体',
    steps: '40 41 12 43 15',
    step: '祖暅原理 → 球：半球和「圆柱挖掉一个圆锥」在同样的高度截面一样大，所以体积相等。',
  },
  {
    title: '立体 第三章 · 多面体',
    names: '多面角、凸多面体、正多面体、欧拉公式',
    steps: '01 12 13 32',
    step: '凸多面体 → 欧拉公式：数一数立方体，8 个顶点、12 条棱、6 个面，$8-12+6=2$；换一个凸多面体，还是 2。',
  },
  {
    title: '概率 第三章 · 随机事件',
    names: '样本空间、等可能、互斥对立、独立、条件概率、期望方差',
    steps: '01 02 13 34 15 35',
    step: '独立 → 条件概率：A、B 独立，知道 A 发生了，B 的概率也不变，$P(B\\mid A)=P(B)$。',
  },
  {
    title: '代数 第四章 · 行列式与方程组',
    names: '行列式定义、性质、降阶、克莱姆、消元、齐次',
    steps: '01 12 23 24 35 45',
    step: '克莱姆 → 齐次：常数项全是 0，分子的行列式就都是 0，所以 $D\\ne0$ 时只有零解。',
  },
  {
    title: '代数 第一章 · 多项式',
    names: '标准形、综合除法、余数定理、因式定理、韦达、重根、共轭根',
    steps: '01 12 23 04 35 06',
    step: '余数定理 → 因式定理：$f(x)$ 除以 $x-a$，余数是 $f(a)$；余数是 0，$x-a$ 就是因式。',
  },
];

const rows = (chapter: Chapter) => {
  const names = chapter.names.split('、');
  const half = Math.ceil(names.length / 2);
  return [names.slice(0, half), names.slice(half)] as const;
};

/** From one tile to another; over or under those that stand between them in a row. */
function step(g: Board, [x, y]: Point, [toX, toY]: Point): void {
  const look = { width: 1.2 };
  const [out, end] = y === toY ? [y ? 1 : -1, y] : [toY - y, toY];
  if (y !== toY) g.arrow([x, y + 0.26 * out], [toX, toY - 0.26 * out], 'guide', look);
  else if (Math.abs(toX - x) === 1) g.link([x, y], [toX, toY], 'guide', look);
  else {
    const [from, to] = [x + 0.1 * Math.sign(toX - x), toX - 0.1 * Math.sign(toX - x)];
    const [edge, round] = [end + 0.26 * out, end + (0.3 + 0.05 * Math.abs(toX - x)) * out];
    g.path([[from, edge], [from, round], [to, round]], 'guide', look);
    g.arrow([to, round], [to, edge], 'guide', look);
  }
} // biome-ignore format: points

/** The skeleton of a chapter: its results, and which of them leads to which. */
const x8map = stepper('章', range(0, CHAPTERS.length - 1), {
  fmt: (k) => CHAPTERS[k]!.title,
  fig: (k) => {
    const [trunk, branches] = rows(CHAPTERS[k]!);
    const g = board(trunk.length, 2, { title: CHAPTERS[k]!.title, gap: 22 });
    const place = (at: string): Point =>
      Number(at) < trunk.length ? [Number(at), 0] : [Number(at) - trunk.length, 1];
    g.row(0, trunk, () => 'blue');
    g.row(1, branches);
    for (const [from, to] of CHAPTERS[k]!.steps.split(' ')) step(g, place(from!), place(to!));
  },
  caption: '上一排是主干，下一排是枝；箭头表示“由谁推出来”',
  cells: (k) => {
    const [trunk, branches] = rows(CHAPTERS[k]!);
    return [
      ['主干', trunk.join(' · '), 12],
      ['枝', branches.join(' · '), 12],
    ];
  },
  note: (k) =>
    `这不是目录，箭头从出处指向结论。别从头背定义：先走上面一排，每到一格问一句，它是怎么来的？答不上，就回那一节；再补下面的枝。滑一格，换一章。<b>${CHAPTERS[k]!.step.replace('：', '</b>：')}`,
});

export const chapterMaps = { x8map };
