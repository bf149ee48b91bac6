import { scene } from '../../runtime';
import type { View } from '../../runtime/page';
import { probabilityTree } from '../../runtime/probability-tree';
import { rng } from '../../runtime/random';
import { spinner } from '../../runtime/spinner';
import type { Values } from './state';

/** Where the disc stops after a number of throws: the same after each reset. */
function angleAfter(throws: number): number {
  const random = rng(7);
  let angle = 0;
  for (let i = 0; i <= throws; i++) angle = 360 * random();
  return angle;
}

export const chance: View<Values> = {
  label: '概率',
  steps: [
    ['转盘：指针停在红色的可能性是 3/7', { t: 0 }, ['P(红) = 3/7', '七块一样大，红的有三块。']],
    [
      '三个口袋各摸一个：12 种结果',
      { t: 0 },
      ['没有元音的有 2 种：P = 1/6', '从上到下走一条路，就是一种结果。A、E、I 是元音。'],
    ],
  ],
  notes: '拖橙点再转一次；重置以后，每次停的地方和原来一样。',
  slider: ['t', [0, 1], 0.1, '第几次', [0, 0.5, 1], { format: (t) => String(1 + Math.round(10 * t)) }],
  draw({ t, step }, { area }) {
    if (step) {
      const highlight = (names: readonly string[]) => !/[AEI]/.test(names.join(''));
      const names = ['甲', '乙', '丙'];
      probabilityTree(scene, area.x + 32, area.y + 40, { w: area.w - 64, row: 130, names, highlight });
      return;
    }
    const [x, y] = [area.x + area.w / 2, area.y + area.h / 2];
    spinner(scene, x, y, { radius: 0.42 * area.h, angle: angleAfter(Math.round(10 * t)), highlight: '红' });
  },
};
