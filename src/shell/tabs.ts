import { act } from './act';
import { icon } from './markup';

const TABS: readonly (readonly [page: string, label: string, icon: string])[] = [
  ['home', '学习', '<path d="M6 4h12v16H7.5A1.5 1.5 0 0 1 6 18.5zM6 17.5h12M9.5 4v13.5"/>'],
  [
    'teach',
    '教学',
    '<rect x="4" y="5" width="16" height="6" rx="1.5"/><rect x="4" y="14" width="16" height="6" rx="1.5"/>',
  ],
  ['me', '我的', '<circle cx="12" cy="8" r="3.6"/><path d="M5 20c.6-4 3.4-6 7-6s6.4 2 7 6"/>'],
];

export const hasTab = (section: string): boolean => TABS.some(([page]) => page === section);

export const tabBar = (): string =>
  `<nav id="tabbar" class="tabbar" aria-label="主导航">${TABS.map(
    ([page, label, paths]) =>
      `<button type="button" data-tab="${page}" onclick="${act('goHash', `#/${page}`)}">${icon(paths)}<span>${label}</span></button>`,
  ).join('')}</nav>`;

/** The tab bar belongs to the pages that it leads to. */
export function showTab(section: string): void {
  document.getElementById('tabbar')?.classList.toggle('hide', !hasTab(section));
  for (const tab of document.querySelectorAll<HTMLElement>('#tabbar [data-tab]')) {
    const current = tab.dataset.tab === section;
    tab.classList.toggle('on', current);
    if (current) tab.setAttribute('aria-current', 'page');
    else tab.removeAttribute('aria-current');
  }
}
