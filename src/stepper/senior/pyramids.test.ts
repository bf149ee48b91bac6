import { testFamily } from '../kit/testing';
import { pyramids } from './pyramids';

testFamily(pyramids, {
  x9cobl: { 2: ['第三步 减半', 'y 方向长度减半', '面积乘 √2/4'] },
  x9cpyr2: { 1: ['斜高 · 高 · 边心距', 'm² = h² + r²', '侧面积、斜高'] },
  x9cfru: { 0: ['还原成锥', '侧棱延长必交于一点', '截得小锥与原锥相似'] },
});
