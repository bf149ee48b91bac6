import { CHAPTERS } from '../../generated/catalogue';
import { enterPortal } from '../shell/origin';
import { goTo } from '../shell/router';
import { pointOf } from './books';

/** Where a junior chapter goes on that is taught in senior high now. */
export interface SeniorJump {
  t: string;
  st: string;
  bk: string;
  pid: string;
  why: string;
}

export const CZ_GO: Record<string, SeniorJump> = Object.assign(
  Object.create(null),
  Object.fromEntries(
    Object.values(CHAPTERS).flatMap(({ name, senior }) =>
      senior
        ? [[name, { t: name, st: '高中', bk: pointOf(senior.to)!.bookId, pid: senior.to, why: senior.why }]]
        : [],
    ),
  ),
);

export function czGo(title: string): void {
  const jump = CZ_GO[title];
  if (!jump) return;
  const from = { h: '#/chapter', l: '初中甲种本 · 这一章在高中讲', stage: '初中', book: 'czds' };
  enterPortal(from, jump.st, jump.bk);
  goTo(`#/uni/${jump.pid}`);
}
