import { testFamily } from '../kit/testing';
import { samples } from './samples';

testFamily(samples, {
  stqsamp: {
    0: ['样本量 n = 20 人', '9 人', '11 人', '2.8%'],
    3: ['样本量 n = 50 人', '23 人', '27 人', '7.0%'],
  },
  stqest: { 1: ['中位数', '≈ 6.7', '面积对半分'], 2: ['平均数', '≈ 8.9', '中点×面积'] },
  stqcase: {
    8: ['BMI = 24.0', '24.0', '偏胖', '69.4 kg'],
    9: ['BMI = 25.0', '25.0', '偏胖', '72.3 kg'],
    12: ['BMI = 28.0', '28.0', '肥胖', '80.9 kg'],
  },
});
