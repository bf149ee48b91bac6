import { testFamily } from '../kit/testing';
import { trigGraphs } from './trig-graphs';

testFamily(trigGraphs, {
  a6ang: {
    0: ['30°', '0.524', '0.52 r'],
    3: ['270°', '4.712', '4.71 r'],
  },
  a6wave: {
    1: ['2', '周期减半', 'sin 2x'],
    3: ['4', '振幅减半', '0.5 sin x'],
  },
  a6tan: {
    0: ['ω=1', 'π', 'x ≠ π/2 + kπ'],
    2: ['ω=0.5', '6.28', '0.5x ≠ π/2 + kπ'],
  },
  a6unit: {
    0: ['−α', '−sinα', 'cosα'],
    1: ['π−α', 'sinα', '−cosα'],
  },
  a6rel: {
    1: ['倒数与商', 'sin²+cos²=1', 'tan、sec 的关系'],
  },
  a6solve: {
    1: ['sin x = 0', '0', '2（0 与 π）'],
    2: ['sin x = −0.75', '−0.75', '2'],
  },
});
