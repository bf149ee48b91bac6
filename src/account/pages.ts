import { redirect } from '../shell/backstack';
import type { Page } from '../shell/router';
import { renderAiPoints } from './ai/points-page';
import { renderAi } from './ai/settings-page';
import { leaveAuth, renderAuth } from './auth-page';
import { renderCodes } from './codes-page';
import { renderFeedback } from './feedback';
import { renderMe } from './me-page';
import { renderMsg } from './notices/page';
import { authAuthed, authIsAdmin } from './session';

const PERSONAL = { personal: true } as const;
const toMe = () => redirect('#/me');

export const pages: readonly Page[] = [
  {
    name: 'auth',
    draw: () => renderAuth(),
    left: leaveAuth,
    plain: true,
    // Without an account, home would lead here again.
    get parent() {
      return authAuthed() ? '#/home' : null;
    },
  },
  {
    ...PERSONAL,
    name: 'me',
    draw: renderMe,
    width: 'wide',
    plain: true,
    follows: ['records', 'day', 'points'],
  },
  { ...PERSONAL, name: 'msg', draw: renderMsg, width: 'wide' },
  { ...PERSONAL, name: 'aipoints', draw: renderAiPoints, width: 'wide' },
  { ...PERSONAL, name: 'feedback', draw: renderFeedback },
  { ...PERSONAL, name: 'codes', when: authIsAdmin, draw: renderCodes, width: 'wide' },
  { name: 'codes', draw: toMe },
  { ...PERSONAL, name: 'ai', when: authIsAdmin, draw: renderAi },
  { name: 'ai', draw: toMe },
];
