import { testFamily } from '../kit/testing';
import { angleFormulas } from './angle-formulas';

testFamily(angleFormulas, {
  a7basic: {
    1: ['0.90', '0.783 / 0.622', '1.26'],
    3: ['1.90', '0.946 / −0.323', '−2.93'],
  },
  a7ind: {
    0: ['α', 'sinα', 'cosα'],
    2: ['π+α', '−sinα', '−cosα'],
    3: ['2π−α', '−sinα', 'cosα'],
  },
  a7sum: {
    0: ['0.50', '0.498', 'cosαcosβ−sinαsinβ'],
    3: ['1.10', '−0.079', 'cosαcosβ−sinαsinβ'],
  },
  a7dbl: {
    1: ['0.50', '0.841', '0.540'],
    3: ['0.75', '0.997', '0.071'],
  },
  a7half: {
    1: ['0.80', '±0.921', '由 α/2 所在象限定'],
    3: ['1.40', '±0.765', '由 α/2 所在象限定'],
  },
});
