import { probabilityTree } from '../../pieces/probability-tree';
import { rng } from '../../pieces/random';
import { spinner } from '../../pieces/spinner';
import { scene } from '../../runtime';
import type { View } from '../../runtime/page';
import type { Values } from './state';

const BAGS = ['AB', 'CDE', 'HI'].map((names) => [...names]);

/** How the nth try ends: the same after each reset. */
function tryOf(t: number) {
  const random = rng(7);
  const tries = Array.from({ length: 1 + Math.round(10 * t) }, () => ({
    angle: 360 * random(),
    drawn: BAGS.map((bag) => bag[Math.floor(random() * bag.length)]).join(''),
  }));
  return tries[tries.length - 1];
}

export const chance: View<Values> = {
  label: '概率',
  steps: [
    ['转盘：指针停在红色的可能性是 3/7', { t: 0 }, ['P(红) = 3/7', '七块一样大，红的有三块。']],
    [
      '三个口袋各摸一个：12 种结果',
      { t: 0 },
      ({ t }) => [
        `摸到 ${tryOf(t).drawn}：12 种里的 1 种`,
        '从上到下走一条路，就是一种结果。每种结果的可能性都是 1/12。',
      ],
    ],
  ],
  notes: '拖橙点再来一次；重置以后，每次的结果和原来一样。',
  slider: ['t', [0, 1], 0.1, '第几次', [0, 0.5, 1], { format: (t) => String(1 + Math.round(10 * t)) }],
  draw({ t, step }, { area }) {
    const { angle, drawn } = tryOf(t);
    if (step) {
      const frame = { w: area.w - 64, row: 130, names: ['甲', '乙', '丙'] };
      probabilityTree(scene, area.x + 32, area.y + 40, { ...frame, levels: BAGS, highlight: [drawn] });
      return;
    }
    const [x, y] = [area.x + area.w / 2, area.y + area.h / 2];
    spinner(scene, x, y, { radius: 0.42 * area.h, angle, highlight: '红' });
  },
};
