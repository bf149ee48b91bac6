import { testFamily } from '../kit/testing';
import { lineEquations } from './line-equations';

testFamily(lineEquations, {
  x9ln: { 0: ['图 → 方程', '直线（两点/斜率）', 'Ax+By+C=0'] },
  x9slope: {
    0: ['θ = 30°', '0.58', '右上'],
    1: ['θ = 90°', '不存在', '竖直'],
    2: ['θ = 135°', '−1.00', '左上'],
    3: ['θ = 180°', '0.00', '水平'],
  },
  x9form: { 3: ['截距式', 'x/a + y/b = 1', '已知两截距（a,b≠0）'] },
  x9gen: { 1: ['B = 0', '不存在', '垂直 x 轴的竖线'] },
  x8int: { 1: ['平行', '无解', 'k₁=k₂ 且 b₁≠b₂'] },
});
