import { namesOf, stepper } from '../kit/model';
import { equals, radians } from '../kit/num';
import { type PaperOptions, paper, unitPoint } from '../kit/paper';
import type { Point } from '../kit/svg';

/** From a straight line to its equation and back. */

const axes = (options: PaperOptions) => paper([-0.8, 3], [-0.6, 2], options);

const x9ln = stepper('方向', ['图 → 方程', '方程 → 图'], {
  fig: (back) => {
    const title = back ? '给定方程，画出它的图形' : '给定两点，写它的方程';
    const foot = back
      ? '方程：0.62x − y + 0.5 = 0，或 y = 0.62x + 0.5'
      : '两个红点都满足的一次方程，就是它的方程';
    const g = axes({ title, foot });
    const colour = back ? 'ochre' : 'red';
    g.straight(0.62, 0.5, 'blue', { name: '图形' });
    g.dot([0, 0.5], colour, { name: '(0, 0.5)', toward: -45 });
    g.dot([1.5, 1.43], colour, { name: '(1.5, 1.43)', toward: -45 });
  },
  caption: '一条直线 ⇔ 一个二元一次方程：两个方向都要能翻译',
  cells: (back) => [
    ['输入', back ? '二元一次方程' : '直线（两点/斜率）', 12],
    ['输出', back ? '一条直线' : 'Ax+By+C=0', 12],
  ],
  note: (back) =>
    back
      ? '两个点就定一条线：令 x = 0，得 (0, 0.5)；再随便代一个 x，得第二个点，连起来。常数项是 0 时线过原点，<b>令 x = 0 和令 y = 0 得到同一个点</b>，要另找一个。'
      : '从两个红点算斜率，再代一个点，就得方程。写完把另一个点代回去，两边相等才对。从此「点在不在线上」不用看图，代一代就知道；交点是解方程组，平行是比斜率。',
});

const x9slope = stepper('倾斜角', [30, 90, 135, 180], {
  fmt: (angle) => `θ = ${angle}°`,
  fig: (angle) => {
    const title = `θ = ${angle}°　k = tan θ ${angle === 90 ? '不存在' : equals(Math.tan(radians(angle)), 2)}`;
    const foot = angle === 90 ? 'θ = 90°：直线垂直 x 轴，斜率没有' : 'k 的符号反映倾斜方向';
    const g = paper([-2.4, 2.4], [-0.5, 1.3], { equal: true, title, foot });
    g.line(unitPoint(angle, -3), unitPoint(angle, 3), 'blue', { width: 2.4 });
    g.angle([0, 0], [1, 0], unitPoint(angle), 30, 'ochre', { name: 'θ' });
  },
  caption: (angle) =>
    angle < 90
      ? '斜率就是倾斜角的正切：向右走 1，升高多少'
      : '斜率就是倾斜角的正切：θ 一到 90°，tan 就“跑飞了”',
  cells: (angle) => [
    ['斜率 k', slope(angle)],
    ['倾斜方向', { 30: '右上', 90: '竖直', 135: '左上', 180: '水平' }[angle]!, 12],
  ],
  note: [
    'θ 从 x 轴正方向量起，逆时针。锐角时 k 是正的，越往右越高。从 30° 转到 60°，k 从 0.58 变成 1.73。',
    '向右走了 0，除数是 0，斜率不存在。过点 (3, 1) 设 $y-1=k(x-3)$，就<b>漏掉了 x = 3 这一条</b>，切线题里它常常正是第二个答案。',
    '过了 90°，k 从绝对值很大的负数往上走：135° 时是 −1，越往右越低。由 k = −1 倒推，计算器给 −45°，<b>要加 180°</b>，倾斜角没有负的。',
    '转满半圈，和 0° 是同一条线，k = 0。同一条线只该有一个倾斜角，所以范围定为 0° ≤ θ &lt; 180°，<b>水平线记 0°，不记 180°</b>。',
  ],
});
function slope(angle: number): string {
  return angle === 90 ? '不存在' : (Math.round(100 * Math.tan(radians(angle))) / 100 + 0).toFixed(2);
}

const FORMS = [
  { name: '点斜式', equation: 'y − y₁ = k(x − x₁)', needs: '已知一个点 + 斜率', slope: 0.7, height: 0.3 },
  { name: '斜截式', equation: 'y = kx + b', needs: '已知斜率 + 纵截距', slope: 0.55, height: 0.9 },
  {
    name: '两点式',
    equation: '(y−y₁)/(y₂−y₁) = (x−x₁)/(x₂−x₁)',
    needs: '已知两点',
    slope: 0.62,
    height: 0.2,
  },
  {
    name: '截距式',
    equation: 'x/a + y/b = 1',
    needs: '已知两截距（a,b≠0）',
    slope: -0.95 / 1.7,
    height: 0.95,
  },
];

const x9form = stepper('形式', namesOf(FORMS), {
  fig: (stop) => {
    const { name, equation, needs, slope: k, height: b } = FORMS[stop]!;
    const g = axes({ title: [`${name}　${equation}`, `适用：${needs}`] });
    const at = (x: number): Point => [x, k * x + b];
    g.straight(k, b);
    if (stop === 0) g.dot(at(0.9), 'red', { name: 'P(x₁,y₁)', toward: -30 });
    if (stop === 2) {
      g.dot(at(0.4), 'red', { name: 'P₁', toward: -45 });
      g.dot(at(1.6), 'red', { name: 'P₂', toward: -45 });
    }
    if (stop % 2) g.dot([0, b], 'ochre', { name: 'b', toward: 150 });
    if (stop === 3) g.dot([1.7, 0], 'ochre', { name: 'a', toward: -110 });
  },
  caption: '四种形式不过是同一个方程的不同“穿衣方式”，都写成一般式就统一了',
  cells: (stop) => [
    ['方程', FORMS[stop]!.equation.replace(' = (', '<br>= ('), 11],
    ['需要', FORMS[stop]!.needs, 11.5],
  ],
  note: [
    '从 P 出发，横着走 x − x₁，就升高 k 倍那么多。只知道两点时，先算 k，也能用它。<b>竖直的线没有 k，写 x = x₁</b>。',
    'b 是直线在 y 轴上的读数，不是距离，可以是负的：$y=2x-3$ 的截距是 −3。两条线比平行，化成这个样子最快。',
    '左右两边都是「走了全程的几分之几」。x₁ = x₂ 或 y₁ = y₂ 时，有一个分母是 0，用不了。记不牢也不要紧：x₁ ≠ x₂ 时，先求斜率，再用点斜式，结果一样。',
    'a、b 一眼看出它和两条轴围的三角形：面积 $\\frac12|ab|$。<b>过原点的线写不成这样</b>：题目说「两截距相等」，$y=2x$ 这样的线两个截距都是 0，也要算上。',
  ],
});

const x9gen = stepper('情形', ['B ≠ 0', 'B = 0'], {
  fig: (upright) => {
    const title = upright
      ? ['B = 0：y 解不出来，直线垂直 x 轴', 'Ax + C = 0 ⇒ x = −C/A（k 不存在）']
      : ['B ≠ 0：可解出 y，斜率 k = −A/B', 'Ax + By + C = 0 ⇒ y = −(A/B)x − C/B'];
    const g = axes({ title });
    if (upright) g.upright(1.6, 'blue', { width: 2.4, dash: false });
    else g.straight(0.6, 0.5, 'blue', { width: 2.4 });
    g.dot(upright ? [1.6, 0] : [0, 0.5], 'red', { name: upright ? '−C/A' : '−C/B', toward: upright ? 45 : 135 });
  }, // biome-ignore format: a list of lines
  caption: (upright) =>
    upright ? '一般式里 B 是不是零，决定“斜率存在还是不存在”' : 'B 不是 0：解出 y，就读得到斜率',
  cells: (upright) => [
    ['斜率', upright ? '不存在' : 'k = −A/B', 15],
    ['形态', upright ? '垂直 x 轴的竖线' : '斜线或水平线', 12],
  ],
  note: (upright) =>
    upright
      ? '$2x-6=0$ 里没有 y，y 随便取，x 总是 3：一条竖线。带字母时最容易漏：$ax+(a-1)y=2$ 求斜率，<b>先问 a = 1 行不行</b>，那时它是 x = 2。'
      : '$3x+2y-4=0$ 的斜率是 $-\\frac32$，<b>别忘了负号</b>。A = 0 时 k = 0，线是水平的。从原点指到 (A, B) 的箭头，总垂直于这条线，所以平行的线 A、B 可以写得一样。',
});

const x8int = stepper('位置关系', ['相交', '平行', '重合'], {
  fig: (stop) => {
    const title = ['唯一交点', '斜率相同、截距不同 → 无交点', '同一个方程的两份写法 → 处处相交'][stop]!;
    const g = axes({ title: [title, stop === 1 ? 'red' : 'ochre'] });
    if (stop === 2) {
      g.straight(0.45, 0.25, 'blue', { width: 5 });
      g.straight(0.45, 0.25, 'gold', { dash: true });
      return;
    }
    g.straight(0.5, 0.15);
    g.straight(stop ? 0.5 : -0.75, stop ? 1 : 1.65, 'red');
    if (!stop) g.dot([1.2, 0.75], 'ochre', { r: 4.6 });
  },
  caption: '联立两个方程：解的个数决定交点个数，一行消元就能看出来',
  cells: (stop) => [
    ['方程组', ['唯一解', '无解', '无穷多解'][stop]!, 12],
    ['判断依据', ['k₁≠k₂', 'k₁=k₂ 且 b₁≠b₂', '两方程成比例'][stop]!, 12],
  ],
  note: [
    '交点同时在两条线上，坐标就同时满足两个方程，所以求交点就是解方程组。解出一个字母，代回去求另一个，再拿另一条线的方程查一遍。',
    '把 x 前的系数化成一样，相减，x 和 y 一起消掉，剩下「0 = 0.85」这样的话。没有数能让它成立，两条线就没有公共点。<b>消元消出矛盾，不是算错了</b>。',
    '把 x 前的系数化成一样，相减得 0 = 0，什么也没说：第二个方程是第一个乘了个数。这时答案不是「x、y 随便」，而是<b>线上的每一点</b>。以后求直线和圆、椭圆的交点，也这样数：消元得到的二次方程有 0、1 或 2 个实根，就有几个交点。',
  ],
});

export const lineEquations = { x9ln, x9slope, x9form, x9gen, x8int };
