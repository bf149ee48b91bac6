import { SECTIONS } from '../../generated/sample';
import { mat } from '../base/text';
import { act } from '../shell/act';
import { redirect } from '../shell/backstack';
import { ARROW, pageHead, titled } from '../shell/markup';
import { paint } from '../shell/paint';
import { isDone, toggleDone } from './progress';
import type { SamplePoint, SampleSection } from './types';

/** The demonstration models that a point can name. */
const MODELS = [
  { id: 'axis', line: '数轴动态模型 · 1.2 数轴 · 可操作' },
  { id: 'cancel', line: '正负抵消模型 · 1.4 加减 · 可操作' },
];

function findPoint(id: string): { section: SampleSection; point: SamplePoint } | undefined {
  for (const section of SECTIONS) {
    const point = section.points.find((candidate) => candidate.id === id);
    if (point) return { section, point };
  }
  return undefined;
}

/** One point of the sample chapter on rational numbers. */
export function renderKp(id = ''): void {
  const found = findPoint(id);
  if (!found) {
    redirect('#/chapter');
    return;
  }
  const { section, point } = found;
  const model = MODELS.find(({ id }) => id === point.model);
  const learned = isDone(id);
  paint(
    'p-kp',
    mat(`${pageHead(section.name, act('backTo', '#/chapter'))}
    <div class="kp-title"><h2>${point.title}</h2><p class="note">沪科版七上 · 第 1 章 有理数</p></div>
    <div class="card"><p class="lab">概念</p><p>${point.concept}</p></div>
    <div class="card tinted"><p class="lab">典型例题</p><p>${point.example}</p></div>
    <div class="card"><p class="lab">易错点</p><ul>${point.errors.map((text) => `<li>${text}</li>`).join('')}</ul></div>
    ${
      model
        ? `<button type="button" class="card entry" onclick="${act('goHash', `#/detail/model/${model.id}`)}">${titled('看可视化模型', model.line)}${ARROW}</button>`
        : ''
    }
    <button type="button" class="btn${learned ? '' : ' ghost'}" onclick="${act('kpToggle', id)}">${learned ? '已学 · 点击取消' : '标记为已学'}</button>`),
  );
}

export function kpToggle(id: string): void {
  toggleDone(id);
  renderKp(id);
}
