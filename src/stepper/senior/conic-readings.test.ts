import { testFamily } from '../kit/testing';
import { conicReadings } from './conic-readings';

testFamily(conicReadings, {
  x9cello: {
    0: ['a、b、c 三角形', 'a² = b² + c²', '长轴 2a、短轴 2b、焦距 2c'],
    2: ['离心率', 'e = c/a ∈ (0,1)', 'e 越大越扁'],
  },
  x9cparb: {
    1: ['通径', '过焦点垂直于轴，长 2p', '判开口大小'],
  },
  x9cshif: {
    0: ['坐标关系', 'x′ = x − h，y′ = y − k', '原点挪到 (h,k)'],
  },
});
