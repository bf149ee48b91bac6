import { testFamily } from '../kit/testing';
import { spaceTheorems } from './space-theorems';

testFamily(spaceTheorems, {
  x9caxi: { 0: ['公理 1', '直线在面内', '证点、线在面内'] },
  x9cpar2: { 1: ['性质 1', '第三个面去截', '两条交线平行'] },
  x9par4: { 1: ['等角定理', '两组平行线的夹角相等', '异面直线所成角可以平移后量'] },
  x9lp: { 2: ['平行', '0 个', '面内找平行线'] },
  x9lpar: { 0: ['判定定理', '由线到面', '面内找一条平行线'] },
  x9ll: { 0: ['相交', '共面', '1 个'], 2: ['异面', '不共面', '0 个'] },
});
