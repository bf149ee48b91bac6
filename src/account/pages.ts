import { redirect } from '../shell/backstack';
import type { Page } from '../shell/router';
import { renderAiPoints } from './ai/points-page';
import { renderAi } from './ai/settings-page';
import { renderAuth } from './auth-page';
import { renderCodes } from './codes-page';
import { renderFeedback } from './feedback';
import { renderMe } from './me-page';
import { renderMsg } from './notices/page';
import { authIsAdmin } from './session';

const toMe = () => redirect('#/me');

export const pages: readonly Page[] = [
  { name: 'auth', draw: () => renderAuth() },
  { name: 'me', draw: renderMe },
  { name: 'msg', draw: renderMsg },
  { name: 'aipoints', draw: renderAiPoints },
  { name: 'feedback', draw: renderFeedback },
  { name: 'codes', when: authIsAdmin, draw: renderCodes },
  { name: 'codes', draw: toMe },
  { name: 'ai', when: authIsAdmin, draw: renderAi },
  { name: 'ai', draw: toMe },
];
