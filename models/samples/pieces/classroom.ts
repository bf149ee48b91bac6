import type { Live, PageHandle, View } from '../../runtime/page';
import { drawEquation, drawGarden, setUpEquation, setUpText } from './lesson';
import { drawLight, lightStep, setUpLight } from './light';
import { setUpShadows } from './shadows';
import type { Values } from './state';

const CLASSROOM = 5;

export const classroom: View<Values, 'lamp'> = {
  label: '课堂',
  steps: [
    lightStep,
    [
      '左右拖分界线：夏至和冬至的正午',
      {},
      ['太阳越低，影子越长', '同一根旗杆，冬至正午的影子是一年里最长的。'],
    ],
    ['拖上面的点，冬至慢慢盖上来', {}, ['杆没变，光变斜了', '光越斜，杆挡住的地面越长。']],
    ['两边的原子一样多', {}, ['反应前后，原子的种类和个数不变', '等号上面写反应的条件。']],
    ['点图上的词，读它所在的句子', {}, ['先看图，再读句子', '点一个词，右边就翻到它的句子。']],
  ],
  notes: [
    '拖灯改入射角；点一下灯，可以锁定它，或者换到另一边。',
    '分界线左边是夏至，右边是冬至。',
    '从夏至拖到冬至。',
    '按「讲解」，一步一步看。',
    '按「讲解」，从第一句读起。',
  ],
  draw(state, { area, h }) {
    if (state.step === 0) drawLight(state, area, h.lamp);
    if (state.step === 3) drawEquation(area);
    if (state.step === 4) drawGarden(area);
  },
};

export function setUpClassroom(page: Live<Values>, lamp: PageHandle): () => void {
  const isStep = (step: number) => () => page.state.view === CLASSROOM && page.state.step === step;
  const updates = [
    setUpLight(page, lamp, isStep(0)),
    setUpShadows([isStep(1), isStep(2)]),
    setUpEquation(isStep(3)),
    setUpText(page, isStep(4)),
  ];
  return () => {
    for (const update of updates) update();
  };
}
