import type { Page } from '../shell/router';
import { chapterShown, renderChapter } from './chapter';
import { renderZt } from './normal-table';
import { renderKp } from './sample-point';

export const pages: readonly Page[] = [
  {
    name: 'chapter',
    draw: renderChapter,
    shown: chapterShown,
    width: 'wide',
    keepsPlace: true,
    plain: true,
    follows: ['records'],
  },
  { name: 'kp', draw: renderKp },
  { name: 'zt', draw: renderZt, parent: '#/chapter' },
];
