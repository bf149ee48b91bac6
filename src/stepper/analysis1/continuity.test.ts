import { testFamily } from '../kit/testing';
import { continuity } from './continuity';

testFamily(continuity, {
  m3elem: {
    0: ['sin x', 'y = sin x', 'R', '连续'],
    2: ['ln x', 'y = ln x', '(0, +∞)', '连续'],
  },
  m3zero: {
    0: ['0.500', '0.500', '0.3494', '[a, c]'],
    1: ['0.250', '0.250', '0.1491', '[a, c]'],
  },
  m3invex: {
    1: ['0.8', '0.80', '0.6400', '0.8000'],
    4: ['1.6', '1.55', '2.4025', '1.5500'],
  },
});
