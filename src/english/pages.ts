import { decoded } from '../base/text';
import type { Page } from '../shell/router';
import { renderWords } from './book-page';
import { renderEnList } from './home-page';
import { renderReview } from './review-page';
import { leaveGold } from './story-actions';
import { renderStory } from './story-page';

const ENGLISH = { needs: () => ['stories'], plain: true } as const;
const parent = '#/en';

export const pages: readonly Page[] = [
  {
    ...ENGLISH,
    name: 'en',
    when: ([kind]) => kind === 's',
    section: 'story',
    draw: (_, id = '') => renderStory(decoded(id)),
    parent,
    follows: ['records', 'day'],
    closeView: leaveGold,
  },
  {
    ...ENGLISH,
    name: 'en',
    draw: renderEnList,
    width: 'wide',
    follows: ['records', 'day'],
  },
  { ...ENGLISH, name: 'words', draw: renderWords, width: 'wide', parent, follows: ['records', 'day'] },
  { ...ENGLISH, name: 'review', draw: renderReview, parent, follows: ['records'] },
];
