import { decoded } from '../base/text';
import type { Page } from '../shell/router';
import { renderWords } from './book-page';
import { renderEnList } from './home-page';
import { renderReview } from './review-page';
import { renderStory } from './story-page';

const parent = '#/en';

export const pages: readonly Page[] = [
  {
    name: 'en',
    when: ([kind]) => kind === 's',
    needs: () => ['stories'],
    section: 'story',
    draw: (_, id = '') => renderStory(decoded(id)),
    parent,
    follows: ['records', 'day'],
  },
  { name: 'en', needs: () => ['stories'], draw: renderEnList, width: 'wide', follows: ['records', 'day'] },
  { name: 'words', needs: () => ['stories'], draw: renderWords, parent, follows: ['records', 'day'] },
  { name: 'review', needs: () => ['stories'], draw: renderReview, parent, follows: ['records'] },
];
