import { decoded } from '../base/text';
import type { Page } from '../shell/router';
import { renderEnList } from './home-page';
import { renderStory } from './story-page';
import { renderReview, renderWords } from './word-pages';

const parent = '#/en';

export const pages: readonly Page[] = [
  {
    name: 'en',
    when: ([kind]) => kind === 's',
    needs: () => ['stories'],
    section: 'story',
    draw: (_, id = '') => renderStory(decoded(id)),
    parent,
  },
  { name: 'en', needs: () => ['stories'], draw: renderEnList, width: 'wide' },
  { name: 'words', draw: renderWords, parent },
  { name: 'review', draw: renderReview, parent },
];
