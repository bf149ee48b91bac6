import { testFamily } from '../kit/testing';
import { functions } from './functions';

testFamily(functions, {
  a6exp: {
    0: ['1.2', '指数', '增'],
    3: ['0.7', '对数', '减'],
  },
  a6pow: {
    0: ['-1', 'x≠0', '减'],
    1: ['½', 'x≥0', '增'],
    3: ['2', '全体实数', '增'],
  },
  a6inv: {
    0: ['指数/对数', 'y = x', '互换'],
  },
  a6par: {
    0: ['偶', 'y 轴', 'f(−x)=f(x)'],
    1: ['奇', '原点', 'f(−x)=−f(x)'],
  },
});
