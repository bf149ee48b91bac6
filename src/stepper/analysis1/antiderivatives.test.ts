import { testFamily } from '../kit/testing';
import { antiderivatives } from './antiderivatives';

testFamily(antiderivatives, {
  m5intlin: { 0: ['1', '0.5000', '0.3333', '1.3333'], 2: ['3', '0.5000', '0.3333', '2.0000'] },
  m5pf1: { 1: ['2', '2', '100.0', '2'] },
  m5pf2: { 0: ['0.5', '0.5', '−1.00', '4.000'], 3: ['2.0', '2.0', '−7.00', '0.571'] },
});
