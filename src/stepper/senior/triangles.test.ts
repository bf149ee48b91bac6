import { testFamily } from '../kit/testing';
import { triangles } from './triangles';

testFamily(triangles, {
  tsine: {
    0: ['30°', '5.00', '0.500', '10.00'],
    3: ['120°', '8.66', '0.866', '10.00'],
  },
});
