import { qzFromModel } from './chapter-points';
import { jvpbDrawRandom } from './public-bank';
import { QZS, qzHome, studio } from './state';

export const quizGlobals = {
  QZS,
  qzHome,
  qzFromModel,
  jvpbDrawRandom,
  get QZ_FROM() {
    return studio.QZ_FROM;
  },
  get QZ_BACK() {
    return studio.QZ_BACK;
  },
};
