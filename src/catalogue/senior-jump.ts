import { CHAPTERS } from '../../generated/catalogue';
import { lend } from '../shell/backstack';
import { setFrom } from '../shell/origin';
import { goTo } from '../shell/router';
import { pointOf } from './books';

/** Where a junior chapter goes on that is taught in senior high now. */
export interface SeniorJump {
  t: string;
  st: string;
  bk: string;
  pid: string;
  /** The first section that is taught later; the whole chapter when absent. */
  from?: string | undefined;
  /** What has moved, in words. */
  moved: string;
  why: string;
}

export const CZ_GO: Record<string, SeniorJump> = Object.assign(
  Object.create(null),
  Object.fromEntries(
    Object.values(CHAPTERS).flatMap(({ name, senior }) => {
      if (!senior) return [];
      const { to, from, why } = senior;
      const moved = from ? `${from} 起在高中讲` : '这一章在高中讲';
      return [[name, { t: name, st: '高中', bk: pointOf(to)!.bookId, pid: to, from, moved, why }]];
    }),
  ),
);

export function czGo(title: string): void {
  const jump = CZ_GO[title];
  if (!jump) return;
  setFrom(`初中甲种本 · ${jump.moved}`);
  lend(jump.st, jump.bk);
  goTo(`#/uni/${jump.pid}`);
}
