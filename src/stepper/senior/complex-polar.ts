import { C } from '../kit/colours';
import { oneOf, stepper } from '../kit/model';
import { degrees, radians } from '../kit/num';
import { crossAxes, range, title } from '../kit/plot';
import { polar } from '../kit/shapes';
import { type Anchor, arc, arrow, dot, line, type Point, text } from '../kit/svg';

/** Complex numbers by length and angle. */

/** A name at the end of an arrow from the origin, on the side away from it. */
const name = (origin: Point, [x, y]: Point, label: string, colour: string) => {
  const anchor: Anchor = x < origin[0] - 1 ? 'end' : 'start';
  return text(x + (anchor === 'end' ? -7 : 7), y + (y > origin[1] ? 12 : -3), label, colour, anchor);
};

/** A number of each quadrant. */
const Z = [[1.6, 0.8], [-1.2, 1.4], [-1, -0.7], [0.8, -1.5]] as const; // biome-ignore format: a table

const x8modarg = stepper({
  lab: '象限',
  vals: range(0, 3),
  fmt: oneOf('第一象限', '第二象限', '第三象限', '第四象限'),
  fig: (quadrant) => {
    const O: Point = [166, 92];
    const [a, b] = Z[quadrant]!;
    const z: Point = [O[0] + 44 * a, O[1] - 44 * b];
    const angle = degrees(Math.atan2(b, a));
    return [
      crossAxes(...O, [40, 300], [20, 170]),
      text(300, 108, '实轴', C.grey, 'end'),
      text(160, 32, '虚轴', C.grey, 'end'),
      line(...O, ...z, C.blue, 1.8),
      arc(...O, 30, 0, angle, C.ochre, 1.6),
      dot(...z, C.red, 4.4),
      name(O, z, `z = ${a} ${b < 0 ? '−' : '+'} ${Math.abs(b)}i`.replace('-', '−'), C.red),
      text(24, 150, `ρ = ${Math.hypot(a, b).toFixed(2)}`, C.blue),
      text(24, 168, `θ = ${angle.toFixed(0)}°`.replace('-', '−'), C.ochre),
    ];
  },
  caption: '模是长度，辐角是从正实轴转过去的角度；象限不同，θ 的符号不同',
  cells: (quadrant) => {
    const [a, b] = Z[quadrant]!;
    return [
      ['模 ρ', Math.hypot(a, b).toFixed(2)],
      ['辐角 θ', `${degrees(Math.atan2(b, a)).toFixed(0)}°`],
    ];
  },
  note:
    '模用勾股定理：$\\rho=\\sqrt{a^2+b^2}$。辐角从正实轴量起，逆时针为正，主值取在 $(-\\pi,\\pi]$ 里，再转几整圈也还是同一个方向。' +
    '<b>只算 b÷a 分不清对面的象限</b>：−1 − 0.7i 和 1 + 0.7i 的比都是 0.7，计算器都给 35°，前一个其实在 −145°。先看 a、b 的正负定象限。',
});

/** The second factor: its length and its angle. */
const FACTORS = [[1, 40], [1.5, 95], [0.8, 150]] as const; // biome-ignore format: a table

const x8triop = stepper({
  lab: 'z₂',
  vals: range(0, 2),
  i0: 1,
  fmt: (k) => `ρ₂=${FACTORS[k]![0]}, θ₂=${FACTORS[k]![1]}°`,
  fig: (k) => {
    const O: Point = [170, 120];
    const [length, turn] = FACTORS[k]!;
    const end = (r: number, angle: number) => polar(...O, 52 * r, radians(angle));
    const [z1, z2, product] = [end(1.2, 25), end(length, turn), end(1.2 * length, 25 + turn)];
    return [
      crossAxes(...O, [34, 306], [24, 150]),
      arc(...O, 24, 25, 25 + turn, C.ochre, 1.4),
      arrow(...O, ...z1, C.blue, 1.6),
      arrow(...O, ...z2, C.ochre, 1.6),
      arrow(...O, ...product, C.red, 2.1),
      name(O, z1, 'z₁', C.blue),
      name(O, z2, 'z₂', C.ochre),
      name(O, product, 'z₁z₂', C.red),
      text(24, 170, `ρ₁ρ₂ = ${(1.2 * length).toFixed(2)}，θ₁+θ₂ = ${25 + turn}°`, C.blueInk),
    ];
  },
  caption: '乘法的几何动作：先把 z₁ 转 θ₂，再把它拉长 ρ₂ 倍',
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

const x8euler = stepper({
  lab: 'θ',
  vals: [30, 90, 150, 210],
  i0: 1,
  fmt: (angle) => `θ = ${angle}°`,
  fig: (angle) => {
    const O: Point = [170, 106];
    const P = polar(...O, 62, radians(angle));
    return [
      title('e^(iθ) = cos θ + i sin θ'),
      dot(...O, '#FBFCFE', 62, { stroke: C.cross }),
      crossAxes(...O, [60, 300], [34, 176]),
      line(...P, P[0], O[1], C.ochre, 1.4, '3 3'),
      line(...P, O[0], P[1], C.blue, 1.4, '3 3'),
      arc(...O, 24, 0, angle, C.ochre, 1.4),
      line(...O, ...P, C.blue, 1.8),
      dot(...P, C.red, 4.4),
      name(O, P, `e^(i${angle}°)`, C.red),
    ];
  },
  caption: '单位圆上一个点，横坐标 cos θ、纵坐标 sin θ，合起来就是 e^(iθ)',
  cells: (angle) => [
    ['cos θ', Math.cos(radians(angle)).toFixed(2)],
    ['sin θ', Math.sin(radians(angle)).toFixed(2)],
  ],
  note:
    '$e^{i\\theta}$ 的模总是 1，辐角是 θ，所以<b>乘以 $e^{i\\theta}$ 就是转过 θ</b>，不伸不缩。转半圈落到 −1：$e^{i\\pi}+1=0$，五个最常见的数在一个式子里碰了头。' +
    '指数上的角要用弧度，图上的 90° 写进式子是 $e^{i\\pi/2}=i$。',
});

export const complexPolar = { x8modarg, x8triop, x8euler };
