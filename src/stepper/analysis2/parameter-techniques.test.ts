import { testFamily } from '../kit/testing';
import { parameterTechniques } from './parameter-techniques';

const series = 'F = int_0^y ln(1+t)/t dt';

testFamily(parameterTechniques, {
  ex15a: {
    0: ['0.5', '0.4484', '0.8109', series],
    1: ['1.0', '0.8225', '0.6931', series],
    4: ['5.0', '2.7493', '0.3584', series],
  },
  ex15b: {
    0: ['0.0', '0.0', '1.5458', '1.5708'],
    2: ['1.0', '1.0', '0.6214', '1.5708'],
    4: ['5.0', '5.0', '0.1881', '1.5708'],
  },
  ex15c: {
    0: ['0.0', '0.0', '1.5708', '1.5708'],
    5: ['4.0', '4.0', '0.2450', '1.5708'],
  },
  ex15d: {
    0: ['0.5', '0.5', '1.4043', 'Gamma<br>(1+1/alpha)<br>= 2.00'],
    1: ['1.0', '1.0', '0.9975', 'Gamma<br>(1+1/alpha)<br>= 1'],
    3: ['2.0', '2.0', '0.8862', 'Gamma<br>(1+1/alpha)<br>= 0.89'],
  },
});
