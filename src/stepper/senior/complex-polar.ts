import { stepper } from '../kit/model';
import { degrees, equals, printed, radians } from '../kit/num';
import { paper, unitCircle, unitPoint } from '../kit/paper';
import { range } from '../kit/plot';

/** Complex numbers by length and angle. */

/** A number of each quadrant. */
const Z = [[1.6, 0.8], [-1.2, 1.4], [-1, -0.7], [0.8, -1.5]] as const; // biome-ignore format: a table

const x8modarg = stepper('象限', ['第一象限', '第二象限', '第三象限', '第四象限'], {
  fig: (quadrant) => {
    const z = Z[quadrant]!;
    const angle = degrees(Math.atan2(z[1], z[0]));
    const written = `z = ${printed(z[0])} ${z[1] < 0 ? '−' : '+'} ${Math.abs(z[1])}i`;
    const g = paper([-3.6, 3.6], [-1.6, 1.6], {
      names: ['实轴', '虚轴'],
      equal: true,
      legend: { blue: `ρ ${equals(Math.hypot(...z), 2)}`, ochre: `θ ≈ ${printed(Math.round(angle))}°` },
    });
    if (angle > 0) g.angle([0, 0], [1, 0], z, 22, 'ochre');
    else g.angle([0, 0], z, [1, 0], 22, 'ochre');
    g.line([0, 0], z, 'blue');
    g.dot(z, 'red', { r: 4.4, name: written, toward: angle });
  },
  caption: '模是长度，辐角是从正实轴转过去的角度；点在实轴上方，θ 取正，在下方取负',
  cells: (quadrant) => {
    const [a, b] = Z[quadrant]!;
    return [
      ['模 ρ', Math.hypot(a, b).toFixed(2)],
      ['辐角 θ', `${degrees(Math.atan2(b, a)).toFixed(0)}°`],
    ];
  },
  note: [
    '模用勾股定理：$\\rho=\\sqrt{a^2+b^2}$。辐角从正实轴量起，逆时针为正，顺时针为负。',
    '计算器只看虚部和实部的比，分不清这一点和它对面的那一点。<b>先看 a、b 的正负定象限</b>，再算角。',
    '这里的辐角取在 −180° 和 180° 之间，所以从正实轴往下转，角是负的。',
    '−62° 加一整圈是 298°，还是同一个方向：一个复数的辐角有许多个，图上写的是 −180° 和 180° 之间的那一个。',
  ],
});

/** The second factor: its length and its angle. */
const FACTORS = [[1, 40], [1.5, 95], [0.8, 150]] as const; // biome-ignore format: a table

const x8triop = stepper('z₂', range(0, 2), {
  i0: 1,
  fmt: (k) => `ρ₂=${FACTORS[k]![0]}, θ₂=${FACTORS[k]![1]}°`,
  fig: (k) => {
    const [length, turn] = FACTORS[k]!;
    const title = `ρ₁ρ₂ ${equals(1.2 * length, 2)}　θ₁+θ₂ = ${25 + turn}°`;
    const g = paper([-1.5, 1.7], [-0.1, 1.7], { equal: true, title });
    const [z1, z2, product] = [unitPoint(25, 1.2), unitPoint(turn, length), unitPoint(25 + turn, 1.2 * length)];
    // The turn of z₂ from the axis is the one from z₁ to the product.
    g.angle([0, 0], [1, 0], z2, 22, 'ochre');
    g.angle([0, 0], z1, product, 46, 'ochre', { name: 'θ₂' });
    for (const [z, name, colour] of [[z1, 'z₁', 'blue'], [z2, 'z₂', 'ochre'], [product, 'z₁z₂', 'red']] as const) {
      g.arrow([0, 0], z, colour);
      g.name(z, name, degrees(Math.atan2(z[1], z[0])), colour);
    }
  }, // biome-ignore format: lists
  size: [340, 200],
  caption: '乘法的几何动作：先把 z₁ 转 θ₂，再把它的长度乘 ρ₂',
  cells: (k) => [
    ['乘积的模', (1.2 * FACTORS[k]![0]).toFixed(2)],
    ['乘积的辐角', `${25 + FACTORS[k]![1]}°`],
  ],
  note: (k) =>
    `<b>模相乘，辐角相加</b>：$\\rho_1(\\cos\\theta_1+i\\sin\\theta_1)\\cdot\\rho_2(\\cos\\theta_2+i\\sin\\theta_2)=\\rho_1\\rho_2[\\cos(\\theta_1+\\theta_2)+i\\sin(\\theta_1+\\theta_2)]$。${
      [
        '$z_2$ 的模是 1，所以只转不伸缩。',
        '乘积比 $z_1$ 长一半，因为 $z_2$ 的模是 1.5。',
        '$z_2$ 的模比 1 小，乘积反而短了。',
      ][k]
    }除法倒过来：模相除，辐角相减。`,
});

const x8euler = stepper('θ', [30, 90, 150, 210], {
  i0: 1,
  fmt: (angle) => `θ = ${angle}°`,
  fig: (angle) => {
    const g = unitCircle({
      title: 'e^(iθ) = cos θ + i sin θ',
      foot: `cos ${equals(Math.cos(radians(angle)), 2)}　sin ${equals(Math.sin(radians(angle)), 2)}`,
    });
    const P = unitPoint(angle);
    g.drop(P, 'x', 'ochre');
    g.drop(P, 'y', 'blue');
    g.angle([0, 0], [1, 0], P, 22, 'ochre', { name: 'θ' });
    g.line([0, 0], P, 'blue');
    g.dot(P, 'red', { r: 4.4, name: `e^(i${angle}°)`, toward: angle });
  },
  caption: '单位圆上一个点，横坐标 cos θ、纵坐标 sin θ，合起来就是 e^(iθ)',
  cells: (angle) => [
    ['cos θ', Math.cos(radians(angle)).toFixed(2)],
    ['sin θ', Math.sin(radians(angle)).toFixed(2)],
  ],
  note:
    '$e^{i\\theta}$ 的模总是 1，辐角是 θ，所以<b>乘以 $e^{i\\theta}$ 就是转过 θ</b>，不伸不缩。转半圈落到 −1：$e^{i\\pi}+1=0$，0、1、i、π、e 在一个式子里碰了头。' +
    '指数上的角要用弧度，90° 写进式子是 $e^{i\\pi/2}=i$。',
});

export const complexPolar = { x8modarg, x8triop, x8euler };
