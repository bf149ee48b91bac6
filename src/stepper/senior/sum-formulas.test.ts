import { testFamily } from '../kit/testing';
import { sumFormulas } from './sum-formulas';

testFamily(sumFormulas, {
  x9dsum: {
    0: ['25° + 35°', '0.500', '0.866'],
    1: ['40° + 50°', '0.000', '1.000'],
    2: ['15° + 30°', '0.707', '0.707'],
  },
  x9jh: {
    2: ['辅助角', 'a sinx + b cosx = R sin(x+φ)', 'R=√(a²+b²)，tanφ=b/a'],
  },
  x9treq: {
    2: ['截范围', 'x≈40.9°+k·180°，取 0&lt;x&lt;60°', '先解全部、再按范围截'],
  },
});
