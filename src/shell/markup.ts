/** Pieces that pages of every area are made of. Texts are markup, calls are made by `act`. */

export const icon = (paths: string): string =>
  `<svg viewBox="0 0 24 24" width="22" height="22" fill="none" stroke="currentColor" stroke-width="1.6"
    stroke-linecap="round" stroke-linejoin="round" aria-hidden="true">${paths}</svg>`;
const BACK = icon('<path d="m14.5 5-7 7 7 7"/>');

/** Back button and title; what `more` holds stands at the right. */
export const pageHead = (title: string, back: string, more = ''): string =>
  `<header class="hdr"><h1 tabindex="-1">${title}</h1>
    <button type="button" class="back" aria-label="返回" onclick="${back}">${BACK}</button>${more}</header>`;

/** Where a line breaks at a dot, the dot goes with what follows. */
export const dotted = (line: string) => line.replaceAll(' · ', ' <span class="nb">· </span>');

/** A title and, below it, one line more. */
export const titled = (title: string, line = ''): string =>
  `<span class="txt"><b>${dotted(title)}</b>${line && `<small>${dotted(line)}</small>`}</span>`;

/** The one chevron has three jobs. At the end of a row that leads on: */
export const ARROW = '<i class="chev go"></i>';
/** Beside the words of a button that leads on, or back. They stay together on a line. */
export const ONWARD = '&nbsp;<i class="chev"></i>';
export const BACKWARD = '<i class="chev prev"></i>&nbsp;';
/** Beside what folds. In a heading of `details` and in a menu's button it turns by itself. */
export const foldSign = (open = false): string => `&nbsp;<i class="chev turn${open ? ' open' : ''}"></i>`;
export const foldLabel = (open: boolean): string => `${open ? '收起' : '展开'}${foldSign(open)}`;

export const STAR = '<span class="star">★</span>';

export const button = (text: string, call: string, look = ''): string =>
  `<button type="button" class="btn ${look}" onclick="${call}">${text}</button>`;

/** A small button without a ground, within a line. */
export const link = (text: string, call: string, look = ''): string =>
  `<button type="button" class="link ${look}" onclick="${call}">${text}</button>`;

/** A chip that is chosen or not. */
export const choice = (text: string, on: boolean, call: string): string =>
  `<button type="button" class="chip${on ? ' on' : ''}" aria-pressed="${on}" onclick="${call}">${text}</button>`;

/** One of a few that share a bar: `.seg` holds them. */
export const segment = (text: string, on: boolean, call: string): string =>
  `<button type="button" class="${on ? 'on' : ''}" aria-pressed="${on}" onclick="${call}">${text}</button>`;

/** Figures beside each other, each over its name. */
export const statistics = (figures: readonly (readonly [number, string])[], look = ''): string =>
  `<div class="stat ${look}">${figures.map(([number, name]) => `<p><b>${number}</b>${name}</p>`).join('')}</div>`;

/** A row that leads on. */
export const rowEntry = (title: string, line: string, call: string): string =>
  `<button type="button" class="row" onclick="${call}">${titled(title, line)}${ARROW}</button>`;

/** A card that leads on; `more` stands at its end. */
export const entry = (title: string, line: string, call: string, more = ARROW, look = ''): string =>
  `<button type="button" class="card entry ${look}" onclick="${call}">${titled(title, line)}${more}</button>`;

export const closeButton = (call: string, id = ''): string =>
  `<button type="button" class="close"${id && ` id="${id}"`} aria-label="关闭" onclick="${call}">×</button>`;

/** What a sheet or dialog is called, below a small label, and its cross, which may have an id. */
export const sheetHead = (title: string, close: string, label = '', cross = ''): string =>
  `<div class="sheet-head"><div>${label && `<p class="lab">${label}</p>`}<h2>${title}</h2></div>${closeButton(close, cross)}</div>`;
