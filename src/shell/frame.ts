import { type Page, sectionOf } from './router';
import { hasTab, tabBar } from './tabs';
import { WAITING } from './waiting';

/** A section for each page, of which the router shows one. Several rows may share a section. */
export function buildFrame(body: HTMLElement, pages: readonly Page[]): void {
  const widths = new Map<string, string>([[WAITING, '']]);
  for (const page of pages) widths.set(sectionOf(page), page.width || widths.get(sectionOf(page)) || '');
  const section = ([name, width]: [string, string]) =>
    `<section class="page${hasTab(name) ? ' tabbed' : ''}" id="p-${name}" data-width="${width}" tabindex="-1"></section>`;
  body.innerHTML = `<main id="app">${[...widths].map(section).join('')}</main>${tabBar()}<p id="said" role="status"></p>`;
}
