import type { Page } from '../shell/router';
import { renderSoon } from '../shell/soon';
import { renderHome } from './home';

export const pages: readonly Page[] = [
  { name: 'home', draw: renderHome, width: 'wide', parent: null, plain: true, follows: ['records', 'day'] },
  { name: 'soon', draw: renderSoon, width: 'wide' },
];
