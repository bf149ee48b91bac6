import type { Page } from '../shell/router';
import { renderSoon } from '../shell/soon';
import { renderHome } from './home';
import { findShown, renderFind } from './search';

export const pages: readonly Page[] = [
  { name: 'home', draw: renderHome, width: 'wide', parent: null, plain: true, follows: ['records', 'day'] },
  { name: 'find', needs: () => ['search', 'methods'], draw: renderFind, width: 'wide', shown: findShown },
  { name: 'soon', draw: renderSoon, width: 'wide' },
];
