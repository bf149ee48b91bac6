import { settings } from '../base/settings';

/** The whiteboard page of a chapter. */
export interface ChapterModel {
  /** Topic and what the page shows, joined by " · ". */
  n: string;
  /** Where a deployment keeps its own copy; empty for the page that comes with the app. */
  u: string;
  f: string;
}

/** Book and chapter name, caption, page. */
const PAGES = `
ana:集合与映射|映射 · 单射、满射与双射|map
ana:函数极限与连续函数|函数极限 · ε 说了 δ 就得让|flim
ana:微分|微分 · 用切线代替曲线|linap
ana:不定积分|不定积分 · 原函数差一个常数|antider
ana:反常积分|反常积分 · 尾巴到底收不收敛|improper
ana2:多元函数的微分学|方向导数 · 梯度指向最陡的上坡|grad
ana2:含参变量积分|含参积分 · Γ 函数随参数变|gamma
ana2:Euclid 空间上的极限和连续|二重极限 · 路径决定结果|mlim
ana2:重积分|二重积分 · 分割求和|dblint
ana2:曲线积分、曲面积分与场论|线积分 · 沿圆周做的功|lineint
ana2:Fourier 级数|Fourier 级数 · 方波的部分和|fourier
ana2:数项级数|数项级数 · 部分和|series
ana2:函数项级数|幂级数 · 收敛半径|radius
alg:多项式|多项式 · 系数决定实根个数|polyroot
ana:数列极限|数列极限 · ε-N 定义|sn_eps
ana:微分中值定理及其应用|微分中值定理 · 割线平移|mvt
ana:定积分|定积分 · 黎曼和|riemann
czjh:圆|圆周角 · 圆内接四边形|yuan
czjh:相似形|位似 · 平行线分线段成比例|xiang
czds:数的开方|数的开方 · 平方与开方|kaifang
czds:二次根式|二次根式 · 有意义的条件与化简|erci
czds:指数|指数 · 从整数到分数指数|zhishu2
czds:常用对数|常用对数 · 十的指数|lg
czds:解三角形|解三角形 · 直角与仰角|jiesan
czjh:视图|视图 · 三视图|shitu
czds:二元一次方程组|二元一次方程组 · 两条直线的交点|eryuan
czds:整式的乘除|整式乘除 · 面积看展开|zsc
czds:因式分解|因式分解 · 提公因式与完全平方|yinshi
czds:分式|分式 · 分母不为零与约分|fenshi
czds:函数及其图象|一次函数 · 反比例函数|hanshu
czjh:面积、勾股定理|面积 · 勾股定理|mianji
czds:统计初步|平均数 · 方差 · 加权平均|tongji
czds:一元二次方程|一元二次方程 · 判别式与根|fangcheng
czds:有理数|有理数 · 数轴上的加减|youli
czds:整式的加减|整式 · 同类项与合并|zhengshi
czds:一元一次方程|一元一次方程 · 天平与等式性质|tianping
czds:一元一次不等式|一元一次不等式 · 解集与方向|budengshi
czjh:三角形|三角形 · 内角和 180°|triangle
czjh:相交线、平行线|相交线、平行线 · 三线八角|xiangjiao
czjh:基本概念|角 · 余角与补角|jiao
czjh:四边形|四边形 · 平行四边形|sibian
alg1:集合与函数|指数函数与对数函数 · 互为反函数|zhishu
alg1:三角函数|单位圆 · 正弦余弦图象|sanjiao
alg1:两角和与差的三角函数|两角和与差 · 单位圆上的旋转|hecha
alg2:反三角函数和简单三角方程|反三角函数 · 从正弦值到角|fanhan
alg2:数列与数学归纳法|数列 · 等差与等比|shulie
alg2:不等式|不等式 · 均值与数轴|buds
alg2:行列式和线性方程组|行列式 · 面积与交点|hanglie
alg2:复数|复数 · 复平面上的旋转|fushu
alg3:多项式|多项式 · 综合除法与余数定理|duoxiang
alg3:排列、组合与二项式定理|排列组合 · 二项式与杨辉三角|pailie
alg3:概率|概率 · 等可能事件与独立试验|gailv
geo:直线和平面|直线和平面 · 线面角与三垂线|xianmian
geo:多面体和旋转体|多面体和旋转体 · 体积与表面积|duomian
geo:多面角和正多面体|正多面体 · 多面角与欧拉公式|zhengduo
plg:直线|直线 · 斜率与两条直线的位置关系|zhixian
plg:曲线和方程|曲线和方程 · 圆的方程与直线和圆|quxian
plg:坐标变换|坐标变换 · 平移与旋转|zuobiao
plg:极坐标和参数方程|极坐标和参数方程 · 极坐标与参数方程|jizuo
wj:极限|极限 · 数列与函数的趋近|jixian
wj:导数和微分|导数和微分 · 切线与微分|daoshu
wj:导数的应用|导数的应用 · 单调与最值|daoshuyy
wj:不定积分|不定积分 · 原函数与面积|buding
wj:定积分及其应用|定积分及其应用 · 黎曼和与面积|dingji
spc:空间向量与立体几何|空间向量与立体几何 · 数量积与线面角|kongjian
spc:平面向量及其应用|平面向量及其应用 · 向量运算与余弦定理|pingmian
spc:向量代数|向量代数 · 空间坐标与向量积|xiangliang
prob:随机变量及其分布|随机变量及其分布 · 分布列与正态分布|suiji
prob:成对数据的统计分析|成对数据的统计分析 · 散点与回归|chengdui
prob:统计|统计 · 频率分布与数字特征|tongji2`;

export const CZ_MODEL: Record<string, ChapterModel> = Object.assign(
  Object.create(null),
  Object.fromEntries(
    PAGES.trim()
      .split('\n')
      .map((line) => {
        const [key = '', n = '', page] = line.split('|');
        return [key, { n, u: settings.MODEL_URLS[key] ?? '', f: `models/${page}.html` }];
      }),
  ),
);

const UNIVERSITY = /^(dx|ana2?$|alg$)/;
const SENIOR = /^(gz|(alg\d|geo|plg|wj|spc|prob)$)/;

/** The stage of a chapter key, from its book. */
export function modelStageOf(key: string): '初中' | '高中' | '大学' {
  const book = key.split(':')[0]!;
  if (UNIVERSITY.test(book)) return '大学';
  return SENIOR.test(book) ? '高中' : '初中';
}
