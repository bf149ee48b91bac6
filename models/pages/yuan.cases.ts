import type { Case } from '../case';

/** A point of the circle in a direction. */
const at = (degrees: number) =>
  [3 * Math.cos((degrees * Math.PI) / 180), 3 * Math.sin((degrees * Math.PI) / 180)] as const;

export default [
  { shows: { 'r-ins': '70', 'r-cen': '140', 'r-pos': '内部', 'c-main': '∠ACB = 70°' } },
  { at: [0, 1], shows: { 'r-ins': '70', 'r-cen': '140', 'c-main': '∠AOB = 2∠ACB' } },
  { at: [0, 2], shows: { 'r-ins': '90', 'r-cen': '180', 'c-main': '∠ACB = 90°' } },
  { at: [0, 3], shows: { 'r-ins': '110', 'r-cen': '220', 'r-pos': '内部' } },
  { at: [0, 0], drag: { C: at(20) }, shows: { 'r-ins': '70', 'r-pos': '边上' } },
  { at: [0, 0], drag: { C: at(170) }, shows: { 'r-ins': '70', 'r-pos': '外部' } },
  // On an end of the chord C goes on along the other arc.
  {
    at: [0, 0],
    drag: { C: at(198) },
    shows: {
      'r-ins': '110',
      'c-sub': 'C 到了劣弧上，角成了 110°。在劣弧上随便拖，也不变；回到优弧，又是 70°。',
    },
  },
  { at: [1, 0], shows: { 'r-sum1': '180', 'r-sum2': '180' }, figure: ['108°', '72°'] },
  { at: [1, 1], drag: { B: at(359) }, shows: { 'r-sum1': '180', 'r-sum2': '180' } },
  { at: [2, 0], shows: { 'c-main': 'AM = MB', 'r-am': '2.60', 'r-mb': '2.60' } },
  { at: [2, 0], drag: { M: [0, -3] }, shows: { 'r-d': '3', 'c-main': '相切：只有一个公共点' } },
  { at: [2, 2], shows: { 'c-main': '相离：没有公共点' }, without: ['A', 'B'] },
] satisfies Case[];
