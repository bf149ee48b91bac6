import { testFamily } from '../kit/testing';
import { polynomials } from './polynomials';

testFamily(polynomials, {
  a7syn: {
    2: ['a=−1', '= f(−1)', '降一次的多项式'],
  },
  a7rem: {
    0: ['x−1', 'f(1)', '看 f(a) 是否为 0'],
    2: ['x−3', 'f(3)', 'f(3)=0 时才成立'],
  },
  a7vieta: {
    0: ['2 根', 'x₁+x₂ = −b/a', 'x₁x₂ = c/a'],
    1: ['3 根', 'x₁+x₂+x₃ = −b/a', 'x₁x₂x₃ = −d/a'],
  },
  a7root: {
    1: ['2 重', '2 重', '相切后返回'],
    2: ['3 重', '3 重', '穿过数轴'],
  },
  a7conj: {
    2: ['±1.0i', 'a±1.0i', '(x−a)²+b²'],
  },
  x9sconj: {
    0: ['图象看根', '无实根 → 一对共轭虚根', '图象与 x 轴不相交'],
  },
});
