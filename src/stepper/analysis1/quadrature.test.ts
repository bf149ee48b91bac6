import { testFamily } from '../kit/testing';
import { quadrature } from './quadrature';

testFamily(quadrature, {
  m8cotes: { 0: ['1', '2', '0.42074', '0.03896'], 1: ['2', '3', '0.45986', '0.00016'] },
  // The trapezoid misses x² by 1/6, Simpson's rule x⁴ by 1/120.
  m8algprec: {
    0: ['1', '1', 'x²', '0.1667'],
    1: ['3', '3', 'x⁴', '0.0083'],
    2: ['5', '5', 'x⁶', '0.0004'],
  },
  m8gauss: { 0: ['2', '2', '3', '0.5774'], 2: ['4', '4', '7', '0.8611'] },
});
