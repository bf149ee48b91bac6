import { renderAuth } from './account/auth-page';
import { authIsAdmin } from './account/session';
import { pointOf } from './catalogue/books';
import { chapterShown, renderChapter } from './catalogue/chapter';
import { renderZt } from './catalogue/normal-table';
import { renderKp } from './catalogue/sample-point';
import { renderHome } from './home/home';
import { renderFind } from './home/search';
import { placeholder } from './shell/placeholder';
import type { Route } from './shell/router';
import { getStage } from './shell/stage';
import { renderSoon } from './teaching/soon';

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
  later('uni', '知识点', { when: isJunior }),
  later('uni', '精讲', { when: atStage('大学', '高中') }),
  leads('uni', '#/chapter'),
  later('agent', '智能体小卷'),
  later('net', '知识网', { when: atStage('大学') }),
  leads('net', '#/chapter'),
  later('graph', '知识血缘图谱', { when: atStage('大学') }),
  leads('graph', '#/chapter'),
  later('draft', '草稿批改', { when: atStage('大学') }),
  leads('draft', '#/chapter'),
  later('teach', '教学'),
  later('paper', '组卷'),
  later('list', '模型库'),
  later('cross', '跨学科'),
  later('detail', '模型'),
  later('axis', '数轴动态模型'),
  later('cancel', '正负抵消模型'),
  page('soon', renderSoon),
  page('auth', () => renderAuth()),
  later('codes', '邀请码', { when: authIsAdmin }),
  leads('codes', '#/me'),
  later('msg', '消息'),
  later('ai', 'AI 设置', { when: authIsAdmin }),
  leads('ai', '#/me'),
  later('quiz', '出题台'),
  later('bank', '我的题库'),
  later('pubbank', '公共题库'),
  later('meth', '解题方法卡'),
  later('me', '我的'),
  later('aipoints', 'AI 点数'),
  later('feedback', '反馈'),
  page('zt', renderZt),
  { section: 'home', draw: renderHome },
];
