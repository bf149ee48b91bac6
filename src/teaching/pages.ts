import type { Page } from '../shell/router';
import { renderDetail } from './content/detail-page';
import { renderCross, renderList } from './content/list-page';
import { renderCancel } from './demos/cancel-out';
import { renderAxis } from './demos/number-line';
import { renderTeach } from './home';
import { renderPaper } from './paper/page';

const CONTENT = { needs: () => ['teaching'], parent: '#/teach' };

export const pages: readonly Page[] = [
  { ...CONTENT, name: 'teach', draw: renderTeach, width: 'wide', parent: '#/home' },
  { name: 'paper', draw: renderPaper, parent: '#/teach' },
  { ...CONTENT, name: 'list', draw: renderList, width: 'wide' },
  { ...CONTENT, name: 'cross', draw: renderCross, width: 'wide' },
  { ...CONTENT, name: 'detail', draw: renderDetail },
  { name: 'axis', draw: renderAxis, parent: '#/detail/model/axis' },
  { name: 'cancel', draw: renderCancel, parent: '#/detail/model/cancel' },
];
