import { icon } from './markup';

const CLOCK = icon('<circle cx="12" cy="12" r="8.5"/><path d="M12 7v5l3.5 2"/>');
export const NO_NETWORK = icon(
  '<path d="M3.5 10a13 13 0 0 1 17 0M7 14a8 8 0 0 1 10 0M12 18.5h.01M5 3.5l14 17"/>',
);

/** In place of content that isn't there yet: a drawn sign, what will be there, and the button that leads on. */
export const soonBox = (line: string, more = '', sign = CLOCK, button = ''): string =>
  `<div class="soon"><div class="sign">${sign}</div><p>${line}</p>${more && `<small>${more}</small>`}${button}</div>`;
