import { act } from './act';
import { icon } from './markup';

/** The page sections in document order; exactly one is visible. */
export const SECTIONS = [
  'home',
  'en',
  'story',
  'words',
  'review',
  'find',
  'chapter',
  'kp',
  'uni',
  'agent',
  'graph',
  'net',
  'draft',
  'teach',
  'paper',
  'list',
  'cross',
  'detail',
  'axis',
  'cancel',
  'soon',
  'zt',
  'quiz',
  'meth',
  'bank',
  'pubbank',
  'auth',
  'codes',
  'msg',
  'ai',
  'me',
  'aipoints',
  'feedback',
] as const;

const TABS = [
  ['home', '学习', '<path d="M6 4h12v16H7.5A1.5 1.5 0 0 1 6 18.5zM6 17.5h12M9.5 4v13.5"/>'],
  [
    'teach',
    '教学',
    '<rect x="4" y="5" width="16" height="6" rx="1.5"/><rect x="4" y="14" width="16" height="6" rx="1.5"/>',
  ],
  ['me', '我的', '<circle cx="12" cy="8" r="3.6"/><path d="M5 20c.6-4 3.4-6 7-6s6.4 2 7 6"/>'],
] as const;

const HOME = `<header class="brand"><h1>Orvessa</h1><p>今天也学一点</p></header>
  <div id="home-list"></div>`;

const section = (name: string) =>
  `<section class="page${name === 'home' ? ' on' : ''}" id="p-${name}" tabindex="-1">${name === 'home' ? HOME : ''}</section>`;

const tab = ([name, label, paths]: (typeof TABS)[number]) =>
  `<button type="button" data-tab="${name}" class="${name === 'home' ? 'on' : ''}"
    onclick="${act('goHash', `#/${name}`)}">${icon(paths)}<span>${label}</span></button>`;

export function buildFrame(body: HTMLElement): void {
  body.innerHTML = `<main id="app">${SECTIONS.map(section).join('')}</main>
    <nav id="tabbar" class="tabbar" aria-label="主导航">${TABS.map(tab).join('')}</nav>`;
}
