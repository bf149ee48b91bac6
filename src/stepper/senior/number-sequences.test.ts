import { testFamily } from '../kit/testing';
import { numberSequences } from './number-sequences';

testFamily(numberSequences, {
  a6seq: {
    1: ['等差', '$a_n=2n+1$', 'd=2'],
    3: ['平方', '$a_n=n^2$', '—'],
  },
  a6ind: {
    0: ['完整链条', 'n=1 成立', 'k→k+1 成立'],
    2: ['单块', 'n=1 成立', '缺（链断）'],
  },
  x9sseq: {
    2: ['看通项', '竖线高 = aₙ 的值', '通项就是函数式'],
  },
  x9sari: {
    1: ['d < 0', 'aₙ=10−(n−1)×1.4', '点下降、在一线上'],
  },
  x9sgeo: {
    2: ['q = −0.72', 'aₙ=6×(−0.72)ⁿ⁻¹', '上下交替跳动'],
  },
  sums: {
    0: ['首尾配对', '等差', '倒过来再放一排'],
    2: ['裂项相消', '每项是两数之差', '首尾相接'],
  },
});
