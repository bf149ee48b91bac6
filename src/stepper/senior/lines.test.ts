import { testFamily } from '../kit/testing';
import { lines } from './lines';

testFamily(lines, {
  p5slope: { 0: ['0°', '0°', '0.000'], 5: ['75°', '75°', '3.732'] },
  p5lines: { 2: ['垂直', '垂直', 'k₁k₂ = −1'] },
  p5dist: { 4: ['P5', '|Ax₀+By₀+C|/√(A²+B²)', '由投影算出'] },
  p5region: { 1: ['下方', 'Ax+By+C &lt; 0', '直线本身（不含等号时画虚线）'] },
  p5seg: { 0: ['1', '1', '中点'], 3: ['4', '4', '靠近 B'] },
  x8ang: { 0: ['θ₂ = 50°', '30°', '30°'], 3: ['θ₂ = 190°', '170°', '10°'] },
});
