import { testFamily } from '../kit/testing';
import { binomial } from './binomial';

testFamily(binomial, {
  a6pascal: {
    1: ['(a+b)³', '4', '2³ = 8'],
    3: ['(a+b)⁵', '6', '2⁵ = 32'],
  },
  x9bcprop: {
    0: ['对称性', 'C(n,k) = C(n,n−k)', '取 k 个＝留下 n−k 个'],
    1: ['递推（杨辉）', 'C(n+1,k) = C(n,k)+C(n,k−1)', '指定某个元素：取或不取'],
  },
  x9sbin: {
    0: ['括号里挑', '4 个括号里挑 r 个出 b', '1, 4, 6, 4, 1'],
  },
  x9sbprop: {
    2: ['③④ 求和', '和 = 2ⁿ，奇偶各 2ⁿ⁻¹', '1+5+10+10+5+1 = 32'],
  },
});
