import { esc, mat } from '../base/text';
import { act } from '../shell/act';

/** What the pages around the lectures share: the agent, the drafts, the two maps. */

/** Plain text with Unicode formulas, which no line break tears at a sign. */
export const plain = (text: string): string =>
  mat(esc(text.replace(/ ([<>≥≤=+−·/×÷]) (?=\S)/g, '\u00a0$1\u00a0')));

/** Back button and title; `links` stand at the right. */
export const pageHeader = (title: string, back: string, links = ''): string =>
  `<header class="hdr"><button type="button" class="back" aria-label="返回" onclick="${act('goHash', back)}">‹</button>
    <h1>${title}</h1>${links && `<span class="pills">${links}</span>`}</header>`;

export const labelled = (label: string, body: string, look = ''): string =>
  `<section class="card ${look}"><p class="lab">${label}</p>${body}</section>`;

export const button = (text: string, call: string, look = ''): string =>
  `<button type="button" class="btn ${look}" onclick="${call}">${text}</button>`;
