import { testFamily } from '../kit/testing';
import { curveShape } from './curve-shape';

testFamily(curveShape, {
  x9bex1: { 0: ['极大', '+ → −', '极大值'], 2: ['非极值', '符号不变', '不是极值'] },
  x9bex2: { 1: ['极大', '&lt; 0', '极大值'] },
  x9bmm: { 0: ['驻点取胜', '端点 + 驻点', '内部'], 2: ['左端点取胜', '端点 + 驻点', '左端 a'] },
  x9bcv: { 0: ['凹向上', '> 0', '递增'] },
  x9bin: { 0: ['是拐点', '左负右正', '拐点'], 1: ['不是拐点', '两侧都非负', '不是拐点'] },
});
