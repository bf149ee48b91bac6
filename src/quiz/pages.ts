import type { Page } from '../shell/router';
import { placeholder } from '../shell/soon';
import { renderBank } from './bank/page';
import { renderPubBank } from './public/actions';
import { renderQuiz } from './studio/page';
import { studioPacks } from './studio/points';

const methods = placeholder('meth', '解题方法卡');

export const pages: readonly Page[] = [
  { name: 'quiz', needs: studioPacks, draw: renderQuiz },
  { name: 'bank', draw: renderBank },
  { name: 'pubbank', draw: renderPubBank },
  { name: 'meth', when: ([id]) => Boolean(id), draw: methods, parent: '#/meth' },
  { name: 'meth', draw: methods, parent: '#/chapter' },
];
