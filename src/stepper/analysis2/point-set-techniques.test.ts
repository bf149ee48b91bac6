import { testFamily } from '../kit/testing';
import { pointSetTechniques } from './point-set-techniques';

testFamily(pointSetTechniques, {
  // The open ball of radius 1 stays inside the ring, though its rim touches the inner circle.
  ex11a: { 4: ['1.0', '1.00', '3.00', '够用'], 5: ['1.2', '0.80', '3.20', '太大'] },
  ex11b: { 0: ['0.04', '0.04', '0.08', '是'], 3: ['0.3', '0.30', '0.60', '否，ρ 再小一点'] },
  ex11c: { 1: ['1.0x', '1', '0.5000', '都为 0'], 4: ['5.0x', '5', '0.1923', '都为 0'] },
  ex11d: { 5: ['0.01', '0.01', '0.6981', '0.0050'] },
  ex11e: {
    0: ['[0.5,1]', '[0.5,1]', '2', '有界、能取到最值'],
    3: ['(0,+∞)', '(0,+∞)', '+∞', '无界，没有最大值'],
  },
  ex11f: {
    0: ['x 轴', '1', '1', '同一条路'],
    2: ['30° 的直线', '0.5', '1', '不同'],
    3: ['45° 的直线', '0', '1', '不同'],
    6: ['y 轴', '−1', '1', '不同'],
  },
});
