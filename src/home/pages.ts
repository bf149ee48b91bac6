import type { Page } from '../shell/router';
import { renderHome } from './home';
import { renderSoon } from './soon';

export const pages: readonly Page[] = [
  { name: 'home', draw: renderHome, width: 'wide', parent: null, plain: true, follows: ['records', 'day'] },
  { name: 'soon', draw: renderSoon, width: 'wide' },
];
