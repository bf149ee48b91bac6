import { testFamily } from '../kit/testing';
import { complexPlane } from './complex-plane';

testFamily(complexPlane, {
  moves: {
    0: ['加 −3 + i', '没有转', '一样大'],
    2: ['乘 1 + i', '45°', '√2 倍'],
  },
  a6complex: {
    0: ['数系扩张', '嵌套的数集', '引入 i，负数才能开方'],
    2: ['模与辐角', '长度 ρ 与角 θ', 'ρ=√(a²+b²)'],
  },
  a6pol: {
    0: ['乘 i', '逆时针转 90°', 'z→iz'],
    3: ['加法', '拉平行四边形', '实虚分别加'],
  },
});
