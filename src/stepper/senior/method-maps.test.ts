import { testFamily } from '../kit/testing';
import { methodMaps } from './method-maps';

testFamily(methodMaps, {
  x9dmap: {
    0: ['看角', '角：和差、倍半、还是凑？', '凑角 α=(α+β)−β'],
    3: ['看形', '形：要不要化积或合并？', '和差化积、辅助角'],
  },
  x9pmap: {
    1: ['余', '余数定理、因式定理', 'r = f(a)；r=0 ⇒ 有因式'],
  },
});
