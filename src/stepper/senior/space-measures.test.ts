import { testFamily } from '../kit/testing';
import { spaceMeasures } from './space-measures';

testFamily(spaceMeasures, {
  x9cbas: { 1: ['分解', '能唯一分解', 'p = x a + y b + z c'] },
  x9cdis2: { 2: ['面面距', '一面到另一面', '取一面上一点 → 点面距'] },
  x9cang3: { 1: ['线面角', 'sin θ（取绝对值）', '[0°,90°]'] },
});
