import { esc, mat } from '../base/text';
import { act } from '../shell/act';

/** What the pages around the lectures share: the agent, the drafts, the two maps. */

/** Chinese and its punctuation; what stands between is a formula or a foreign word. */
const FOREIGN =
  /([^\s\u2014-\u2027\u2e80-\uffef](?:[^\u2014-\u2027\u2e80-\uffef]*[^\s\u2014-\u2027\u2e80-\uffef])?)/;
const LONGEST = 26;

/** Plain text with Unicode formulas. No line break tears a formula that fits on a line. */
export const plain = (text: string): string =>
  text
    .split(FOREIGN)
    .map((part, i) => {
      const markup = mat(esc(part));
      return i % 2 && /[ /]/.test(part) && part.length <= LONGEST
        ? `<span class="nb">${markup}</span>`
        : markup;
    })
    .join('');

/** Back button and title; `links` stand at the right. */
export const pageHeader = (title: string, back: string, links = ''): string =>
  `<header class="hdr"><button type="button" class="back" aria-label="返回" onclick="${act('goHash', back)}">‹</button>
    <h1>${title}</h1>${links && `<span class="pills">${links}</span>`}</header>`;

export const labelled = (label: string, body: string, look = ''): string =>
  `<section class="card ${look}"><p class="lab">${label}</p>${body}</section>`;

export const button = (text: string, call: string, look = ''): string =>
  `<button type="button" class="btn ${look}" onclick="${call}">${text}</button>`;
