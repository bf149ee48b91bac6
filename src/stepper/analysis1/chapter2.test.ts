import { testFamily } from '../kit/testing';
import { chapter2 } from './chapter2';

testFamily(chapter2, {
  limprod: {
    0: ['1', '24.0000', '12.0000', '6.0000'],
    3: ['10', '7.2600', '1.2000', '0.0600'],
  },
  newnum: {
    0: ['1', '1', '5', '前 1 个'],
    1: ['2', '5', '4', '前 2 个'],
  },
});
