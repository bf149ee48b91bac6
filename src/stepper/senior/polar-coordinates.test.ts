import { testFamily } from '../kit/testing';
import { polarCoordinates } from './polar-coordinates';

testFamily(polarCoordinates, {
  x8pol: { 2: ['(1.35, 205°)', '1.35', '205°'] },
  x8pc: { 0: ['(0.95, 40°)', '0.73', '0.61'], 1: ['(1.25, 120°)', '−0.63', '1.08'] },
  x8poleq: { 1: ['直线 ρ=a secθ', 'ρ cos θ = 0.9', '不过极点的直线'] },
  p5polar: { 0: ['0.0', '0.0', '26.0', '(26.0, 0.0)'], 6: ['3.6', '3.6', '98.0', '(−87.9, −43.4)'] },
});
