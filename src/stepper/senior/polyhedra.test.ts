import { testFamily } from '../kit/testing';
import { polyhedra } from './polyhedra';

testFamily(polyhedra, {
  g4poly2: {
    0: ['3 条', '&lt; 360°（凸多面角）', '大于第三个面角'],
    1: ['4 条', '&lt; 360°（同样）', '小于其余面角的和'],
  },
  g4eu: {
    0: ['四面体', '4 / 6 / 4', '2'],
    2: ['八面体', '6 / 12 / 8', '2'],
  },
  x9plat: { 3: ['正二十面体', '12', '30'], 4: ['正十二面体', '20', '30'] },
  x9eu: { 1: ['正方体', '2', '恒等于 2'] },
});
