import type { Page } from '../shell/router';
import { placeholder } from '../shell/soon';

export const pages: readonly Page[] = [
  {
    name: 'en',
    when: ([kind]) => kind === 's',
    needs: () => ['stories'],
    section: 'story',
    draw: placeholder('story', '英语短文'),
    parent: '#/en',
  },
  { name: 'en', needs: () => ['stories'], draw: placeholder('en', '英语学习') },
  { name: 'words', draw: placeholder('words', '词库'), parent: '#/en' },
  { name: 'review', draw: placeholder('review', '单词复习'), parent: '#/en' },
];
