import type { Page } from '../shell/router';
import { placeholder } from '../shell/soon';

export const pages: readonly Page[] = [
  { name: 'teach', draw: placeholder('teach', '教学'), width: 'wide' },
  { name: 'paper', draw: placeholder('paper', '组卷'), width: 'wide', parent: '#/teach' },
  { name: 'list', draw: placeholder('list', '模型库'), width: 'wide' },
  { name: 'cross', draw: placeholder('cross', '跨学科'), width: 'wide' },
  { name: 'detail', draw: placeholder('detail', '模型'), width: 'wide' },
  { name: 'axis', draw: placeholder('axis', '数轴动态模型'), width: 'wide' },
  { name: 'cancel', draw: placeholder('cancel', '正负抵消模型'), width: 'wide' },
];
