import { testFamily } from '../kit/testing';
import { volumes } from './volumes';

testFamily(volumes, {
  g4vol: {
    1: ['锥', '$V=\\frac13S_{底}\\cdot h$', '都是「底面积 × 高」的变体'],
  },
  g5prism: {
    3: ['6 边形', '正 6 边形', 'V = S底·h'],
  },
  g5pyr: {
    1: ['h2', 'V = ⅓S底·h', '高是顶点到底面的距离'],
  },
  g5frus: {
    3: ['0.45', '⅓h(S₁+S₂+√S₁S₂)', 'S上=0 为锥，S上=S下 为柱'],
  },
  g5cyl: {
    2: ['圆台', '直角梯形绕直腰', '⅓πh(r₁²+r₁r₂+r₂²)'],
  },
  g5ball: {
    0: ['第1种', '4/3 πR³', '4πR²'],
  },
  g5cap: {
    0: ['d=0.1R', '1.1R', 'πh²(R−h/3)'],
    3: ['d=0.7R', '1.7R', 'πh²(R−h/3)'],
  },
  g5zuy: {
    1: ['中', '每层截面积相等', '体积相等'],
  },
  g5prismoid: {
    0: ['0.40', 'V=h/6(S₁+4S₀+S₂)', '柱、锥、台、球'],
  },
});
