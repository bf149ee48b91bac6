import { testFamily } from '../kit/testing';
import { conics } from './conics';

testFamily(conics, {
  p5circle: { 3: ['4.6', '(x−a)²+(y−b)²=21.16', '4.6'] },
  p5ellipse: { 1: ['0.60', '0.60', '0.800', '0.800a'] },
  p5hyperbola: { 2: ['1.00', 'y = ±1.00x', '1.414'] },
  p5parabola: { 4: ['2.6', 'y² = 5.2x', '(1.30, 0)', 'x = −1.30'] },
  p6quad: { 0: ['椭圆型', '&lt; 0', '封闭'] },
  p6inv: { 1: ['双曲', 'I₂&lt;0，I₃≠0', 'I₃=0 时为点/两线/空集'] },
});
