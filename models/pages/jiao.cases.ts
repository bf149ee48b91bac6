import type { Case } from '../case';

/** B in a direction from O. */
const at = (degrees: number) =>
  [5.2 + 5 * Math.cos((degrees * Math.PI) / 180), 2.2 + 5 * Math.sin((degrees * Math.PI) / 180)] as const;

export default [
  { shows: { 'r-a': '35°', 'r-b-name': '余角', 'r-b': '55°', 'r-sum': '90°' }, figure: ['35°', '55°'] },
  { at: [0, 0], drag: { B: at(3) }, shows: { 'r-a': '8°', 'r-b': '82°', 'r-sum': '90°' } },
  { at: [0, 0], drag: { B: at(300) }, shows: { 'r-a': '82°', 'r-b': '8°' } },
  { at: [1, 0], shows: { 'r-a': '120°', 'r-b-name': '补角', 'r-b': '60°', 'r-sum': '180°' } },
  { at: [1, 1], drag: { B: at(9) }, shows: { 'r-b': '168°', 'c-main': '锐角的补角是钝角' } },
  { at: [1, 1], shows: { 'r-a': '120°', 'c-main': '钝角的补角是锐角' } },
  { at: [1, 1], drag: { B: at(90.3) }, shows: { 'r-b': '90°', 'c-main': '直角的补角还是直角' } },
] satisfies Case[];
