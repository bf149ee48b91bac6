import type { Page } from '../shell/router';
import { renderDetail } from './content/detail-page';
import { renderCross, renderList } from './content/list-page';
import { renderCancel } from './demos/cancel-out';
import { renderAxis } from './demos/number-line';
import { renderTeach } from './home';
import { renderPaper } from './paper/page';

const CONTENT = { needs: () => ['teaching'] };

export const pages: readonly Page[] = [
  { ...CONTENT, name: 'teach', draw: renderTeach, width: 'wide' },
  { name: 'paper', draw: renderPaper, parent: '#/teach' },
  { ...CONTENT, name: 'list', draw: renderList, width: 'wide' },
  { ...CONTENT, name: 'cross', draw: renderCross, width: 'wide' },
  { ...CONTENT, name: 'detail', draw: renderDetail },
  { name: 'axis', draw: renderAxis },
  { name: 'cancel', draw: renderCancel },
];
