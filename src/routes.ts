import { renderAiPoints } from './account/ai/points-page';
import { renderAi } from './account/ai/settings-page';
import { renderAuth } from './account/auth-page';
import { renderCodes } from './account/codes-page';
import { renderFeedback } from './account/feedback';
import { renderMe } from './account/me-page';
import { renderMsg } from './account/notices/page';
import { authIsAdmin } from './account/session';
import { bookOf, pointOf } from './catalogue/books';
import { chapterShown, renderChapter } from './catalogue/chapter';
import { renderZt } from './catalogue/normal-table';
import { renderKp } from './catalogue/sample-point';
import { renderHome } from './home/home';
import { renderFind } from './home/search';
import { renderAgent } from './lecture/agent/page';
import { renderDraft } from './lecture/draft/page';
import { openGraph } from './lecture/graph/page';
import { renderCz } from './lecture/junior';
import { renderNet } from './lecture/net/page';
import { renderUni } from './lecture/page';
import { lectureShown } from './lecture/screen';
import { redirect } from './shell/backstack';
import type { Route } from './shell/router';
import { placeholder, renderSoon } from './shell/soon';
import { getStage } from './shell/stage';
import { authToast } from './shell/toast';

const atStage =
  (...stages: string[]) =>
  () =>
    stages.includes(getStage());
const isJunior = ([id = '']: readonly string[]) => Boolean(pointOf(id)?.cz);

/** A page that draws into the section of its own name. */
const page = (name: string, draw: Route['draw'], more: Partial<Route> = {}): Route => ({
  page: name,
  section: name,
  draw,
  ...more,
});
const later = (name: string, title: string, more: Partial<Route> = {}): Route =>
  page(name, placeholder(more.section ?? name, title), more);
const leads = (name: string, redirect: string): Route => ({ page: name, redirect });

/** A page of another stage leads to the chapter page, where the stage is chosen, and a word says so. */
const elsewhere = (name: string, stageOf: (id?: string) => string | undefined = () => '大学'): Route => ({
  page: name,
  draw: (id) => {
    const stage = stageOf(id);
    if (stage) authToast(`这一页在「${stage}」，右上角可以换学段`);
    redirect('#/chapter');
  },
});
const stageOfPoint = (id = '') => {
  const point = pointOf(id);
  return point && (bookOf(point.bookId)?.stage ?? '大学');
};

/** Every address of the app; the first row that fits is taken. */
export const ROUTES: readonly Route[] = [
  page('home', renderHome),
  later('en', '英语短文', { when: ([kind]) => kind === 's', section: 'story' }),
  later('en', '英语学习'),
  later('words', '词库'),
  later('review', '单词复习'),
  page('find', renderFind),
  page('chapter', renderChapter, { shown: chapterShown }),
  page('kp', renderKp),
  page('uni', renderCz, { when: isJunior, shown: lectureShown }),
  page('uni', renderUni, { when: atStage('大学', '高中'), shown: lectureShown }),
  elsewhere('uni', stageOfPoint),
  page('agent', renderAgent),
  page('net', renderNet, { when: atStage('大学') }),
  elsewhere('net'),
  page('graph', openGraph, { when: atStage('大学') }),
  elsewhere('graph'),
  page('draft', renderDraft, { when: atStage('大学') }),
  elsewhere('draft'),
  later('teach', '教学'),
  later('paper', '组卷'),
  later('list', '模型库'),
  later('cross', '跨学科'),
  later('detail', '模型'),
  later('axis', '数轴动态模型'),
  later('cancel', '正负抵消模型'),
  page('soon', renderSoon),
  page('auth', () => renderAuth()),
  page('codes', renderCodes, { when: authIsAdmin }),
  leads('codes', '#/me'),
  page('msg', renderMsg),
  page('ai', renderAi, { when: authIsAdmin }),
  leads('ai', '#/me'),
  later('quiz', '出题台'),
  later('bank', '我的题库'),
  later('pubbank', '公共题库'),
  later('meth', '解题方法卡'),
  page('me', renderMe),
  page('aipoints', renderAiPoints),
  page('feedback', renderFeedback),
  page('zt', renderZt),
  { section: 'home', draw: renderHome },
];
