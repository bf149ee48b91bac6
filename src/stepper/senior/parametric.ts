import { board } from '../kit/board';
import { C } from '../kit/colours';
import { stepper } from '../kit/model';
import { equals, radians } from '../kit/num';
import { paper, type Sketch, sketch, unitPoint } from '../kit/paper';
import { range } from '../kit/plot';
import type { Point } from '../kit/svg';

/** Curves and their equations: when the two belong together, and when a third letter writes them best. */

const x8curve = stepper('方程', ['整圆', '上半圆', '右半圆'], {
  fig: (stop) => {
    const title = [
      ['x² + y² = 4', '整条圆，一个点都不缺'],
      ['y = √(4−x²)', '只有上半，下半被漏掉'],
      ['x² + y² = 4 (x>0)', '只留右半，左半被删'],
    ][stop]!;
    const g = paper([-4, 4], [-2.1, 2.1], { equal: true, title });
    g.circle([0, 0], 2, 'guide', { width: 1.4, dash: true });
    const start = stop === 2 ? -90 : 0;
    g.trace((angle) => unitPoint(angle, 2), [start, start + (stop ? 180 : 360)], 'blue', { width: 2.6 });
    if (stop === 2)
      g.dots(
        [
          [0, 2],
          [0, -2],
        ],
        'blue',
        { open: true },
      );
    if (stop) g.dot(unitPoint(225, 2), 'red', { name: '不满足', toward: 180 });
  },
  caption: '曲线与方程要双向对上：图上每个点都满足方程（纯粹），方程每个解都在图上（完备）',
  cells: (stop) => [
    ['完备性', '满足', 15],
    ['纯粹性', stop ? '不满足' : '满足', 15, stop ? C.red : undefined],
  ],
  note: [
    '圆上随便一点代进去都等于 4；反过来，方程的每组解，离原点都是 2，都在圆上。两边都对上，才能说「这是圆的方程」。',
    '拿它当整个圆的方程，就错在一边：它的解都在圆上，可红点在圆上，代进去却不成立。<b>开根号只留了正的那个</b>。',
    '加了 x > 0，左半边的点就不满足了。题目里动点有限制（不能和 A、B 共线、只在第一象限），<b>方程后面就要写上范围</b>，图也只画那一段。',
  ],
});

const STEPS = ['设点', '列式', '化简', '验证', '结论'];
const WRITES = ['(x, y) 动点', '|MO| = r', '平方整理', '代回检验', 'x²+y²=r²'];

const x8ceq = stepper('步骤', range(0, 4), {
  fmt: (stop) => `${stop + 1} ${STEPS[stop]}`,
  fig: (stop) => {
    const foot = [`第 ${stop + 1} 步：${STEPS[stop]} —— ${WRITES[stop]}`, 'blue'] as const;
    const steps = board(2, 5, { part: [0, 0.66], foot });
    for (const [k, name] of STEPS.entries())
      steps.row(k, [`${k + 1} ${name}`, WRITES[k]!], () => (k === stop ? 'blue' : undefined));
    const g = sketch([-1.1, 1.1], [-1.1, 1.1], { part: [0.66, 1] });
    if (stop === 4) g.circle([0, 0], 1);
    // Other points that the equation lets in.
    if (stop === 3)
      g.dots(
        range(1, 11).map((k) => unitPoint(50 + 30 * k)),
        'blue',
        { r: 2.4 },
      );
    if (stop) g.line([0, 0], unitPoint(50), 'gold', { name: 'r' });
    g.dot([0, 0], 'guide', { name: 'O', toward: -90 });
    g.dot(unitPoint(50), 'red', { name: 'M', toward: 50 });
  },
  caption: (stop) =>
    stop === 3
      ? '验证最容易漏：化简以后，点可能多了，也可能少了'
      : '每一步只做一件事，第二列是这一步要写的东西',
  cells: (stop) => [
    ['当前步', STEPS[stop]!, 13],
    ['要写的东西', WRITES[stop]!, 13],
  ],
  note: [
    '动的那个点设成 (x, y)，题目里固定的点用别的字母。坐标系由你建时，把对称中心放在原点，后面少算一半。',
    '照着题目的话写，先别化：「到 O 的距离是 r」就写 |MO| = r。这一行写对了，后面都是计算。',
    '$\\sqrt{x^2+y^2}=r$，两边平方。<b>平方会多出解</b>：要是右边是 2x − 3，平方以后，x &lt; 1.5 的点也混进来了。',
    '看两件事：有没有混进来的点，有没有漏掉的点。例：三角形的顶点 C 在动，AB 固定，轨迹里要挖掉让 A、B、C 在一条线上的点。',
    '写出方程，连同范围。问的是「轨迹」，还要说是什么图形：以 O 为圆心、r 为半径的圆；问「轨迹方程」，写方程就够。',
  ],
});

const x8conv = stepper('曲线', ['圆', '椭圆', '直线'], {
  fig: (stop) => {
    const title = [
      ['x = cos t, y = sin t', 'x² + y² = 1'],
      ['x = 1.75cos t, y = sin t', 'x²/1.75² + y² = 1'],
      ['x = t, y = 0.62t − 0.3', '0.62x − y − 0.3 = 0'],
    ][stop]!;
    const g = paper([-2.2, 2.2], [-1.05, 1.05], { equal: true, title });
    const at = (t: number): Point =>
      stop === 2 ? [t, 0.62 * t - 0.3] : [(stop ? 1.75 : 1) * Math.cos(t), Math.sin(t)];
    g.trace(at, stop === 2 ? [-1.2, 2] : [0, 2 * Math.PI]);
    g.dots((stop === 2 ? [0, 0.5, 1.5] : [0, 0.5, 1.5, 2]).map(at), 'red', { r: 3 });
    g.dot(at(1), 'red', { r: 3, name: 't = 1', toward: stop === 2 ? 120 : 30 });
  },
  caption: '参数方程是“先写坐标、后有方程”；消掉 t 就回到普通方程，形状不变，范围要带上',
  cells: (stop) => [
    ['参数式', ['x=cos t, y=sin t', 'x=1.75cos t, y=sin t', 'x=t, y=0.62t−0.3'][stop]!, 11.5],
    ['普通式', ['x²+y²=1', 'x²/3.06+y²=1', '0.62x−y−0.3=0'][stop]!, 11.5],
  ],
  note: [
    'cos²t + sin²t = 1，把 x、y 代进去，t 就没了。红点是 t = 0、0.5、1……时的位置，隔的时间一样长。',
    '先变成 $\\frac x{1.75}=\\cos t$，再平方相加；格子里的 3.06，是 1.75² 取了两位小数。红点隔的时间一样长，隔的路却有长有短：参数方程不光说路在哪，还说<b>什么时候走到哪</b>。求 x + y 的最大值，代进去只剩一个字母：$1.75\\cos t+\\sin t\\le\\sqrt{1.75^2+1}$。',
    '把 t = x 代进第二个式子就行。换成 $x=t^2,\\ y=0.62t^2-0.3$，消掉 t 得到同样的方程，可是 x 不会是负的，<b>只剩半条线</b>：消元时，把范围带上。',
  ],
});

/** What a point on the rim of a wheel draws. */
function cycloid(): Sketch {
  const title = ['x = t − sin t,  y = 1 − cos t', '红点是圆周上那一点，一路滚出来'];
  const g = paper([-0.4, 6.7], [0, 2.05], { equal: true, axes: 'x', title });
  const at = (t: number): Point => [t - Math.sin(t), 1 - Math.cos(t)];
  const turns = [Math.PI / 2, Math.PI, 4.4];
  for (const t of turns) {
    g.circle([t, 1], 1, 'gold', { width: 1.4, dash: true });
    g.line([t, 1], at(t), 'gold', { width: 1.4 });
    g.dot([t, 1], 'blue', { r: 2.6 });
  }
  g.trace(at, [0, 2 * Math.PI], 'blue', { width: 2.2 });
  g.dots(turns.map(at), 'red', { r: 4.4 });
  return g;
}

/** What the end of a thread draws that is wound off a reel. */
function involute(): Sketch {
  const title = ['x = cos t + t sin t,  y = sin t − t cos t', '拉直的金线，和圆只碰在一点'];
  const g = paper([-3.4, 3.4], [-1.05, 3.2], { equal: true, axes: 'x', title });
  const at = (t: number): Point => [Math.cos(t) + t * Math.sin(t), Math.sin(t) - t * Math.cos(t)];
  const touch = unitPoint(115);
  const end = at(radians(115));
  g.circle([0, 0], 1, 'guide', { width: 1.4 });
  g.trace((angle) => unitPoint(angle), [0, 115], 'ochre', { width: 3 });
  g.trace(at, [0, 3.6], 'blue', { width: 2.2 });
  g.line([0, 0], touch, 'guide', { width: 1.2, dash: true });
  g.line(touch, end, 'gold', { width: 2.4 });
  g.square(touch, [0, 0], end);
  g.dot(end, 'red', { r: 4.4 });
  return g;
}

/** A point on the rim of a wheel that rolls inside a ring four times as large. */
function astroid(): Sketch {
  const aside = ['四个尖角，四段内凹', ['x^(2/3) + y^(2/3) = 1', 'ochre']] as const;
  const g = sketch([-1, 1], [-1, 1], { title: 'x = cos³t,  y = sin³t', aside });
  const at = (t: number): Point => [Math.cos(t) ** 3, Math.sin(t) ** 3];
  const centre = unitPoint(50, 0.75);
  g.circle([0, 0], 1, 'guide', { width: 1.4 });
  g.circle(centre, 0.25, 'gold', { width: 1.4, dash: true });
  g.line(centre, at(radians(50)), 'gold', { width: 1.4 });
  g.trace(at, [0, 2 * Math.PI], 'blue', { width: 2.2 });
  g.dot(at(radians(50)), 'red', { r: 4.4 });
  return g;
}

const x8roll = stepper('曲线', ['摆线', '星形线', '渐开线'], {
  fig: (stop) => [cycloid, astroid, involute][stop]!(),
  caption: [
    '摆线：圆沿直线滚一周，圆周上定点的轨迹',
    '星形线：大圆内滚一圈留下的“四角线”',
    '渐开线：绕在圆上的线，拉紧了拆下来，线头的轨迹',
  ],
  cells: (stop) => [
    ['怎么生成', ['圆沿直线滚', '圆沿大圆内滚', '从圆上拆线'][stop]!, 12],
    ['方程', ['x=t−sin t, y=1−cos t', 'x=cos³t, y=sin³t', 'x=cos t+t sin t, y=sin t−t cos t'][stop]!, 11.5],
  ],
  note: [
    '半径是 1，圆转过 t，圆心就前进 t：滚过的弧长等于走过的路，<b>所以 t 必须是弧度</b>。滚一圈，拱宽 2π、高 2。想消掉 t，写成 y = f(x)，写不出来；用 t，两个式子就说清了。',
    '小圆的半径是大圆的四分之一，滚一圈，红点正好碰大圆四次，就有四个尖。$\\cos^2t+\\sin^2t=1$，所以 $x^{\\frac23}+y^{\\frac23}=1$。负数也能开三次方，<b>四个象限都在</b>。',
    '金线是拆下来拉直的一段，它总和圆相切，和切点的半径成直角。拆开的角是 t，先走到切点，再顺着金线走到线头，两段的坐标相加就是方程。<b>t 也是弧度</b>。',
  ],
});

const p5param = stepper('t', range(0, 5), {
  i0: 1,
  fmt: (sixth) => `${60 * sixth}°`,
  fig: (sixth) => {
    const N = unitPoint(60 * sixth, 88);
    const M: Point = [N[0], (N[1] * 56) / 88];
    const title = `x ${equals(M[0], 1)}，y ${equals(M[1], 1)}`;
    const g = paper([-125, 125], [-90, 90], { equal: true, title, aside: [['金线转了 t', 'gold']] });
    g.circle([0, 0], 88, 'guide', { width: 1.2, dash: true });
    g.ellipse([0, 0], 88, 56);
    g.line([0, 0], N, 'gold', { width: 1.8, dash: true });
    g.drop(N, 'x', 'red');
    g.dot(N, 'gold', { r: 3 });
    g.dot(M, 'blue', { r: 4.4, name: 'M', toward: [20, -60, 240, 160, 120, 60][sixth]! });
  },
  caption: '参数方程：一个参数 t 同时管住横纵坐标；t 一走，点就沿曲线跑',
  cells: (sixth) => {
    const t = radians(60 * sixth);
    return [
      ['参数 t', `${60 * sixth}°`],
      ['坐标', `(${(88 * Math.cos(t)).toFixed(1)}, ${(56 * Math.sin(t)).toFixed(1)})`, 15],
    ];
  },
  note:
    '$x=a\\cos t,\\ y=b\\sin t$，这里 a = 88，b = 56。t 是外面大圆上那条金线转过的角，<b>不是 OM 转过的角</b>：t = 60° 时，OM 只转了约 48°。' +
    '求椭圆上 x + y 最大是多少，代进去只剩 t 一个字母，最大值是 $\\sqrt{a^2+b^2}$。消去 t，剩下椭圆的方程，点走到哪里就看不出了。',
});

export const parametric = { x8curve, x8ceq, x8conv, x8roll, p5param };
