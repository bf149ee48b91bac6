import { page } from '../runtime';
import * as angles from './triangle/angles';
import * as congruent from './triangle/congruent';
import * as isosceles from './triangle/isosceles';
import * as sides from './triangle/sides';

export default page({
  title: '三角形 · 内角和 180°',
  init: { ax: 5.6, ay: 6.3, ab: 4, c: 40, top: 4, fold: 0 },
  readings: [
    angles.sumReadings,
    angles.jigsawReadings,
    sides.readings,
    congruent.readings,
    isosceles.readings,
  ],
  handles: { A: angles.A, 'A′': congruent.apex, 顶点: isosceles.top },
  views: [angles.sum, angles.jigsaw, sides.view, congruent.view, isosceles.view],
});
