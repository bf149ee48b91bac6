import { fitMath } from '../base/formula';
import type { Page } from '../shell/router';
import { toSets } from './bank/actions';
import { renderBank } from './bank/page';
import { bank } from './bank/state';
import { renderMeth } from './methods/card-page';
import { renderMethList } from './methods/list-page';
import { leaveBankView, renderPubBank } from './public/actions';
import { leaveList } from './public/visit';
import { renderQuiz } from './studio/page';
import { studioPacks } from './studio/points';

/** Formulas in lines of their own may be wider than a phone. */
const shown = () => fitMath();
/** Whoever comes back another day taps "delete" for the first time again. */
const disarm = () => {
  bank.QZ_DEL = '';
};
const METHODS = { name: 'meth', needs: () => ['methods'], shown };

export const pages: readonly Page[] = [
  { name: 'quiz', needs: studioPacks, draw: renderQuiz, shown, follows: ['points'] },
  { name: 'bank', draw: renderBank, width: 'wide', left: disarm, follows: ['records'], closeView: toSets },
  { name: 'pubbank', draw: renderPubBank, width: 'wide', shown, left: leaveList, closeView: leaveBankView },
  { ...METHODS, when: ([id]) => Boolean(id), draw: renderMeth, parent: '#/meth' },
  { ...METHODS, draw: renderMethList, width: 'wide', parent: '#/chapter' },
];
