import { words } from '../catalogue/markup';
import { button, foldLabel } from '../shell/markup';

/** The blank that sets off a mark such as "坑" from its text. */
export const WIDE = '\u3000';

/** What stands under every wording from a textbook. */
export const RETOLD = '内容转述';

export const lines = (texts: readonly string[], name = ''): string =>
  texts.map((text) => `<p${name && ` class="${name}"`}>${words(text)}</p>`).join('');

/** A text whose paragraphs the content ends with line breaks. */
export const paragraphs = (text: string): string => lines(text.split('<br>'), 'para');

/** The dot takes no room of the line: a formula as wide as the page would leave it alone. */
export const bullet = (text: string): string => `<p class="dot"><span>· </span>${text}</p>`;

/** "关键 3 点" and the points, each after a dot. */
export const keyPoints = (keys: readonly string[]): string =>
  `<div class="keys"><b class="note">关键 ${keys.length} 点</b>${keys.map((key) => bullet(words(key))).join('')}</div>`;

export const pitfall = (text: string | undefined): string =>
  text ? `<p class="remark bad"><b>坑</b>${WIDE}${words(text)}</p>` : '';

export const usage = (text: string | undefined): string =>
  text ? `<p class="remark"><b>用</b>${WIDE}${words(text)}</p>` : '';

/** A card that takes the focus when its page is opened, so that the keyboard goes on from there. */
export const card = (label: string, body: string, look = ''): string =>
  `<section class="card ${look}" tabindex="-1"><p class="lab">${label}</p>${body}</section>`;

/** A small button in a page's head; `more` are attributes. */
export const pill = (text: string, call: string, more = ''): string =>
  `<button type="button" class="chip" ${more} onclick="${call}">${text}</button>`;
export const pills = (...links: string[]): string => `<span class="pills">${links.join('')}</span>`;

interface Fold {
  left: string;
  /** What it holds, shown while it is closed. */
  closed: string;
  open: boolean;
  toggle: string;
}

export const foldHeader = ({ left, closed, open, toggle }: Fold): string =>
  `<button type="button" class="qfold" aria-expanded="${open}" onclick="${toggle}"><b>${left}</b>
    <span>${open ? '' : closed + WIDE}${foldLabel(open)}</span></button>`;

/** The button to the next step. It stays at the lower edge of the screen until its own place comes into view. */
export const forward = (text: string, call: string): string =>
  `<div class="go-on">${button(text, call)}</div>`;
