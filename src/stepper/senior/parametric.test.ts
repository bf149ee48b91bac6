import { testFamily } from '../kit/testing';
import { parametric } from './parametric';

testFamily(parametric, {
  x8curve: { 0: ['整圆', '满足', '满足'], 1: ['上半圆', '满足', '不满足'] },
  x8ceq: { 3: ['4 验证', '验证', '代回检验'] },
  x8conv: { 1: ['椭圆', 'x=1.75cos t, y=sin t', 'x²/3.06+y²=1'] },
  x8roll: {
    0: ['摆线', '圆沿直线滚', 'x=t−sin t, y=1−cos t'],
    1: ['星形线', '圆沿大圆内滚', 'x=cos³t, y=sin³t'],
  },
  p5param: { 2: ['120°', '120°', '(−44.0, 48.5)'], 3: ['180°', '180°', '(−88.0, 0.0)'] },
});
