import { testFamily } from '../kit/testing';
import { quadrature } from './quadrature';

testFamily(quadrature, {
  m8cotes: { 0: ['1', '2', '0.42074', '0.03896'], 1: ['2', '3', '0.45986', '0.00016'] },
  // The trapezoid misses x² by 1/6, Simpson's rule x⁴ by 1/120.
  m8algprec: {
    0: ['1', '1', 'x²', '1.7e−1'],
    1: ['3', '3', 'x⁴', '8.3e−3'],
    2: ['5', '5', 'x⁶', '3.7e−4'],
  },
  m8gauss: { 0: ['2', '2', '3', '0.5774'], 2: ['4', '4', '7', '0.8611'] },
});
