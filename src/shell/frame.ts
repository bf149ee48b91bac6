import { type Page, sectionOf } from './router';
import { hasTab, tabBar } from './tabs';
import { WAITING } from './waiting';

export function buildFrame(body: HTMLElement): void {
  body.innerHTML = `<main id="app"></main>${tabBar()}<p id="said" role="status"></p>`;
  addSections([{ name: WAITING }]);
}

/** A section for each page, of which the router shows one. Several rows may share a section. */
export function addSections(pages: readonly Pick<Page, 'name' | 'section'>[]): void {
  const section = (name: string) =>
    `<section class="page${hasTab(name) ? ' tabbed' : ''}" id="p-${name}" tabindex="-1"></section>`;
  const names = new Set(pages.map(sectionOf));
  document.getElementById('app')!.insertAdjacentHTML('beforeend', [...names].map(section).join(''));
}
