import { C } from '../kit/colours';
import { no, oneOf, stepper, yes } from '../kit/model';
import { boxAxes, boxX, boxY, crossAxes, curve, range, scale } from '../kit/plot';
import { polar } from '../kit/shapes';
import { dot, ellipse, line, path, poly, text } from '../kit/svg';

/** The technique cards on multiple integrals: one worked example each. */

const ex13a = stepper({
  lab: '扫描 y',
  vals: [-0.9, -0.5, 0, 0.5, 1, 1.5, 1.9],
  i0: 2,
  fmt: (y) => y.toFixed(1),
  fig: (at) => {
    const x = boxX(0, 4.4);
    const y = scale(-1.3, 2.3, 158, 40);
    return [
      boxAxes('x', 'y'),
      range(1, 7).map((k) => {
        const t = -1 + (3 * k) / 7;
        return line(x(t ** 2), y(t), x(t + 2), y(t), 'rgba(74,144,226,0.45)');
      }),
      path(
        range(0, 70).map((k) => {
          const t = -1 + (3 * k) / 70;
          return [x(t ** 2), y(t)];
        }),
        C.blue,
        1.7,
      ),
      line(x(0.7), y(-1.3), x(4.2), y(2.2), C.red, 1.5),
      line(56, y(at), 306, y(at), C.gold, 1.8),
      dot(x(at ** 2), y(at), C.gold),
      dot(x(at + 2), y(at), C.red),
      text(24, 20, 'D：y^2 = x 与 y = x-2 围成；黄线是水平扫描线'),
      text(24, 190, 'Y 型一次穿完：y 从 -1 到 2，x 从 y^2 到 y+2', C.blueInk),
    ];
  },
  cells: (y) => [
    ['扫描 y', y.toFixed(1)],
    ['左界 x = y^2', (y ** 2).toFixed(3)],
    ['右界 x = y + 2', (y + 2).toFixed(2)],
  ],
  note:
    '横着扫，$-1\\leqslant y\\leqslant2$，$y^2\\leqslant x\\leqslant y+2$，一段写完。竖着扫，左边一截上下都是抛物线 $y=\\pm\\sqrt x$，右边一截下面换成了直线 $y=x-2$，要分两段。' +
    '<b>哪个方向一段写得完，就用哪个方向。</b>',
});

const ex13b = stepper({
  lab: '扫描方向',
  vals: [0, 1],
  fmt: oneOf('先 x 后 y', '先 y 后 x'),
  fig: (upright) => {
    const x = boxX(0, 1.15);
    const y = boxY(1.15);
    return [
      boxAxes('x', 'y'),
      poly([[x(0), y(0)], [x(1), y(0)], [x(1), y(1)]], 'rgba(74,144,226,0.12)', { stroke: C.blue, width: 1.4 }), // biome-ignore format: the corners in one line
      range(1, 5).map((k) => {
        const t = k / 6;
        return upright ? line(x(t), y(0), x(t), y(t), C.gold, 1.8) : line(x(t), y(t), x(1), y(t), C.red, 1.8);
      }),
      text(x(0.5) - 8, y(0.5) - 6, 'y = x', C.blueInk, 'end'),
      text(x(1) + 5, y(0.5), 'x = 1', C.blueInk),
      upright
        ? text(24, 190, '竖线：先对 y 积，sin x^2 只当常数', C.gold)
        : text(24, 190, '横线：先对 x 积，sin x^2 积不出来', C.red),
    ];
  },
  cells: (upright) =>
    upright
      ? [['先 y 后 x', '里 dy，外 dx', 13], ['内层限', 'y 从 0 到 x', 13], yes('结果', '(1 - cos 1)/2', 13)]
      : [
          ['先 x 后 y', '里 dx，外 dy', 13],
          ['内层限', 'x 从 y 到 1', 13],
          no('能不能积', '写不出原函数', 13),
        ],
  note: (upright) =>
    upright
      ? '换了次序，区域还是那个三角形，值不变：$\\int_0^1dx\\int_0^x\\sin x^2\\,dy=\\int_0^1x\\sin x^2\\,dx=\\frac{1-\\cos1}2\\approx0.2298$。最常见的错是<b>上下限没有重新找</b>，只把 $dx$ 和 $dy$ 对调。'
      : '$\\int_0^1dy\\int_y^1\\sin x^2\\,dx$ 的里层要 $\\sin x^2$ 的原函数，它不是初等函数，这一步就卡住了。别硬算，换次序：<b>把区域重画一遍</b>，让 $y$ 在里层，$x$ 在外层，上下限从图上重新读。',
});

const shares = [
  [1, '整体（1 份）'],
  [2, '关于一个坐标面（2 份）'],
  [4, '关于两个坐标面（4 份）'],
  [8, '关于三个坐标面（8 份）'],
] as const;
const ball = (4 * Math.PI) / 3;

const ex13c = stepper({
  lab: '份数',
  vals: [0, 1, 2, 3],
  i0: 3,
  fmt: (k) => `${shares[k]![0]} 份`,
  fig: (k) => {
    const [n, name] = shares[k]!;
    const sector = (q: number) =>
      range(0, 28).map((j) => polar(170, 100, 62, (2 * Math.PI * (q + j / 28)) / n));
    return [
      dot(170, 100, C.back, 62, { stroke: '#BFD8F2', width: 1.2 }),
      range(0, n - 1).map((q) =>
        poly(
          n > 1 ? [[170, 100], ...sector(q)] : sector(q),
          q ? 'rgba(224,161,0,0.1)' : 'rgba(224,161,0,0.42)',
          {
            stroke: C.gold,
          },
        ),
      ),
      text(24, 22, '球 x^2+y^2+z^2 <= R^2：对三个坐标面都对称'),
      text(24, 186, `${name}：算一份，再乘 ${n}`, C.gold),
    ];
  },
  cells: (k) => {
    const n = shares[k]![0];
    return [
      ['算几份', `${n} 份`],
      ['一份的体积', (ball / n).toFixed(4)],
      [`总体积 ×${n}`, ball.toFixed(4)],
    ];
  },
  note:
    '被积函数换个号就变号的，对称的两半正好抵消，积分是 0；换个号不变的，算一半再乘 2。<b>区域和被积函数都要对称</b>：$x$ 在整个球上积出 0，在 $x\\geqslant0$ 的半个球上就不是 0。' +
    '只查了函数、没查区域，最容易丢分。',
});

const ex13d = stepper({
  lab: 'h',
  vals: [0.6, 1, 1.5, 2, 3, 4],
  i0: 1,
  fmt: (h) => h.toFixed(1),
  fig: (h) => {
    const x = boxX(0, 2.2);
    const y = boxY(4.4);
    const edge = Math.sqrt(h);
    const bowl = (end: number) => curve((r) => r ** 2, 0, end, 80, x, y);
    return [
      poly([...bowl(edge), [x(0), y(h)]], 'rgba(224,161,0,0.25)'),
      boxAxes('r', 'z'),
      path(bowl(2.09), C.blue, 1.8),
      line(56, y(h), 306, y(h), C.gold, 1.4),
      text(304, y(h) + (h > 2 ? 15 : -5), `z = ${h}`, C.gold, 'end'),
      text(62, 20, 'r^2 <= z <= h（沿轴切开的剖面）'),
      text(24, 190, '柱面：r dr dθ dz　球面：r^2 sin φ dr dφ dθ', C.gold),
    ];
  },
  cells: (h) => [
    ['h', h.toFixed(1)],
    ['体积 πh^2/2', ((Math.PI * h ** 2) / 2).toFixed(4)],
    ['体积元（柱面）', 'r dr dθ dz', 13],
  ],
  note:
    '绕 $z$ 轴转出来的立体，柱面坐标最省：$\\theta$ 转一圈，剩下的就是这个剖面。换成球面坐标，先定从原点出发的射线：$\\varphi$ 从 $z$ 轴量起，$\\theta$ 绕 $z$ 轴转，最后才是 $r$ 走多远。' +
    '常见的错是把 <b>$\\varphi$ 和 $\\theta$ 写反</b>。',
});

const ex13e = stepper({
  lab: 'a',
  vals: [1, 1.5, 2, 2.5, 3],
  i0: 2,
  fmt: (a) => a.toFixed(1),
  fig: (a) => [
    crossAxes(102, 98, [8, 196], [52, 144]),
    crossAxes(268, 98, [222, 314], [52, 144]),
    ellipse(102, 98, 29 * a, 29, 'rgba(74,144,226,0.14)', { stroke: C.blue, width: 1.6 }),
    dot(268, 98, 'rgba(224,161,0,0.16)', 29, { stroke: C.gold, width: 1.6 }),
    text(102, 160, `a = ${a}`, C.blueInk, 'middle'),
    text(268, 160, 'u^2+v^2<=1', C.gold, 'middle'),
    text(24, 26, '椭圆 x^2/a^2+y^2<=1  --x=au, y=v-->  单位圆'),
    text(24, 186, '|J| = a：面积被放大了 a 倍，别忘了乘', C.blueInk),
  ],
  cells: (a) => [
    ['a', a.toFixed(1)],
    ['|J| = a', a.toFixed(1)],
    ['椭圆面积 πa', (Math.PI * a).toFixed(4)],
  ],
  note:
    '$x=au$，$y=v$：右边的单位圆横着拉 $a$ 倍，就是左边的椭圆，所以 $dx\\,dy=a\\,du\\,dv$。<b>漏乘 $|J|$</b> 是头一个错；面积不会是负的，所以取绝对值。' +
    '反过来用 $x,y$ 表示 $u,v$ 更方便时，先算那个行列式，再取倒数。',
});

const truncated = (rho: number) => 2 * Math.PI * (1 - 1 / rho);

const ex13f = stepper({
  lab: 'rho',
  vals: [1.5, 2, 3, 4, 6, 9],
  i0: 2,
  fmt: (rho) => rho.toFixed(1),
  fig: (rho) => {
    const x = boxX(0.8, 9.2);
    const y = boxY(7.2);
    const limit = y(2 * Math.PI);
    return [
      boxAxes('rho', 'I'),
      path(curve(truncated, 1.2, 9, 90, x, y), C.blue, 1.9),
      line(56, limit, 306, limit, C.gold, 1, '5 4'),
      text(306, limit - 5, '2 pi = 6.283', C.gold, 'end'),
      line(x(rho), 56, x(rho), 158, C.red, 1, '3 3'),
      dot(x(rho), y(truncated(rho)), C.red, 4),
      text(62, 20, '在圆环 1 <= r <= rho 上算，再令 rho -> inf'),
      text(24, 190, 'p = 1.5 > 1：截断值一路上爬，但有上限', C.blueInk),
    ];
  },
  cells: (rho) => [
    ['截断半径 rho', rho.toFixed(1)],
    ['积分值 I(rho)', truncated(rho).toFixed(4)],
    ['极限 2 pi', (2 * Math.PI).toFixed(4)],
  ],
  note:
    '先在圆环 $1\\leqslant r\\leqslant\\rho$ 上用极坐标算，再让 $\\rho\\to+\\infty$。一般地，$\\iint_{r\\geqslant a}\\frac{dx\\,dy}{(x^2+y^2)^p}=\\frac{2\\pi a^{2-2p}}{2p-2}$，只有 $p>1$ 才有限。' +
    '<b>极限存在，才叫收敛</b>。坏点在区域里面时，把它连同周围一小块一起挖掉，再让洞缩小。',
});

export const integralTechniques = { ex13a, ex13b, ex13c, ex13d, ex13e, ex13f };
