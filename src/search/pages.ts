import type { Page } from '../shell/router';
import { findShown, renderFind } from './page';

export const pages: readonly Page[] = [
  { name: 'find', needs: () => ['search', 'methods'], draw: renderFind, width: 'wide', shown: findShown },
];
