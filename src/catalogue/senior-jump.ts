import { enterPortal } from '../shell/origin';
import { goTo } from '../shell/router';

/** Where a junior chapter goes on that is taught in senior high now. */
export interface SeniorJump {
  t: string;
  st: string;
  bk: string;
  pid: string;
  why: string;
}

export const CZ_GO: Record<string, SeniorJump> = Object.assign(Object.create(null), {
  常用对数: {
    t: '常用对数',
    st: '高中',
    bk: 'alg1',
    pid: 'd1-log',
    why: '对数在现行教材里属高中“指数函数与对数函数”，甲种本把它放在初中第四册。要点已在上一张卡里，展开推导去高中册看。',
  },
  解三角形: {
    t: '解三角形',
    st: '高中',
    bk: 'spc',
    pid: 'v-sin',
    why: '三角比、正弦定理、余弦定理现行都在高中讲（人教必修·向量册把它们和向量放在一起证）。甲种本初中只到“会用”。',
  },
});

export function czGo(title: string): void {
  const jump = CZ_GO[title];
  if (!jump) return;
  const from = { h: '#/chapter', l: '初中甲种本 · 这一章在高中讲', stage: '初中', book: 'czds' };
  enterPortal(from, jump.st, jump.bk);
  goTo(`#/uni/${jump.pid}`);
}
