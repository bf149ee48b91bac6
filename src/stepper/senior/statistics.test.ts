import { testFamily } from '../kit/testing';
import { statistics } from './statistics';

testFamily(statistics, {
  pcorr: { 0: ['第 1 幅', '0.00', '不相关', '几乎看不出'], 5: ['第 6 幅', '−0.80', '负相关', '强'] },
  preg: { 2: ['1.0', '1.0', '0.093', '0.084（b≈1.023）'] },
  pchi: { 1: ['22', '0.67', '3.841', '证据不足'], 2: ['25', '4.17', '3.841', '拒绝“无关”'] },
});
