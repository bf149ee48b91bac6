import type { Page } from '../shell/router';
import { placeholder } from '../shell/soon';

const methods = placeholder('meth', '解题方法卡');

export const pages: readonly Page[] = [
  { name: 'quiz', draw: placeholder('quiz', '出题台') },
  { name: 'bank', draw: placeholder('bank', '我的题库') },
  { name: 'pubbank', draw: placeholder('pubbank', '公共题库') },
  { name: 'meth', when: ([id]) => Boolean(id), draw: methods, parent: '#/meth' },
  { name: 'meth', draw: methods, parent: '#/chapter' },
];
