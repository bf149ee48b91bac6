import type { Case } from '../case';

export default [
  { shows: { 'r-sum': '5x', 'r-n1': '3x', 'r-n2': '2x', 'c-main': '3x + 2x = 5x' }, figure: ['= 5x'] },
  { at: [0, 1], shows: { 'r-n2': '1x', 'r-sum': '5x' } },
  { at: [0, 2], drag: { 第一堆: [40, 0], 第二堆: [-3, 0] }, shows: { 'c-main': '换个数也对：7x' } },
  { at: [0, 0], drag: { 第一堆: [6.5, 0], 第二堆: [9, 0] }, shows: { 'r-sum': '12x' }, figure: ['= 12x'] },
  // A finger that trembles within the column loses no tile.
  { at: [0, 0], drag: { 第一堆: [3.1, 0] }, shows: { 'r-n1': '3x' } },
  { at: [1, 0], shows: { 'r-x': '3 个', 'r-y': '2 个' }, figure: ['× 合不了', '= 3x + 2y'] },
  // The two views count on their own.
  { at: [1, 1], drag: { 第一堆: [9, 0] }, shows: { 'r-x': '4 个', 'r-y': '3 个', 'r-n1': '3x' } },
] satisfies Case[];
