import { type Page, sectionOf } from './router';
import { hasTab, tabBar } from './tabs';
import { WAITING } from './waiting';

export function buildFrame(body: HTMLElement): void {
  body.innerHTML = `<main id="app"></main>${tabBar()}<p id="said" role="status"></p>`;
  addSections([{ name: WAITING }]);
}

/** A section for each page, of which the router shows one. Several rows may share a section. */
export function addSections(pages: readonly Pick<Page, 'name' | 'section' | 'width'>[]): void {
  const widths = new Map<string, string>();
  for (const page of pages) widths.set(sectionOf(page), page.width || widths.get(sectionOf(page)) || '');
  const section = ([name, width]: [string, string]) =>
    `<section class="page${hasTab(name) ? ' tabbed' : ''}" id="p-${name}" data-width="${width}" tabindex="-1"></section>`;
  document.getElementById('app')!.insertAdjacentHTML('beforeend', [...widths].map(section).join(''));
}
