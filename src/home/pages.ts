import type { Page } from '../shell/router';
import { drawHome } from './home';
import { renderSoon } from './soon';

export const pages: readonly Page[] = [
  { name: 'home', draw: drawHome, width: 'wide', parent: null, plain: true, follows: ['records', 'day'] },
  { name: 'soon', draw: renderSoon, width: 'wide' },
];
