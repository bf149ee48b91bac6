import { QZ_THM } from '../../generated/theorems';
import { esc } from '../base/text';
import { splitItem } from '../catalogue/index-item';
import { words } from '../catalogue/markup';
import { closeTheorems } from '../catalogue/model-overlay';
import { linkOf, sourceOf, tocOf } from '../catalogue/toc';
import type { Theorem } from '../catalogue/types';
import { SRC_ALSO } from '../lecture/folds';
import { showPassage } from '../lecture/source-box';
import { statementOf } from '../lecture/statement';
import { act } from '../shell/act';
import { withPacks } from '../shell/awaited';
import { comingFrom, currentHash, lend } from '../shell/backstack';
import { ONWARD, sheetHead } from '../shell/markup';
import { goTo } from '../shell/router';
import { focusOn } from '../shell/view';
import { modelPacks, pointName, qzPointIdsOfModel } from './chapter-points';

const named = (key: string) => QZ_THM.filter(({ k }) => k === key);

export function qzThmsOfChapter(key: string): Theorem[] {
  const theorems = named(key);
  return theorems.length ? theorems : printedTheorems(key);
}

/** The theorems that the printed index of a university chapter lists; without an index, the points called so. */
function printedTheorems(key: string): Theorem[] {
  const [book = '', name] = key.split(':');
  const theorem = (n: string, at: string): Theorem => ({ n, re: n, k: key, at, st: '大学' });
  const chapter = tocOf(book).find((candidate) => candidate.name === name);
  if (!chapter)
    return qzPointIdsOfModel(key)
      .filter((id) => pointName(id)!.endsWith('定理'))
      .map((id) => theorem(pointName(id)!, id));
  return chapter.secs
    .flatMap(({ items }) => items.map(splitItem))
    .flatMap(({ key: item, kind, number }) =>
      kind === '定理' && linkOf(item) ? theorem(`定理 ${number}`, linkOf(item)!) : [],
    );
}

/** The name that the book gives a numbered theorem, or what the point about it is called. */
export function nameOf({ n, at }: Theorem): string {
  const source = sourceOf(itemOf(n));
  if (!source) return esc(n);
  const printed = /^<b>[^<]*?（(.*?)）<\/b>/.exec(source.text[0]!)?.[1];
  return `<span>${n.replace('定理 ', '')}　${words(printed ?? pointName(at)!)}</span>`;
}

/** "定理 2.4.5" as the printed index has it. */
const itemOf = (name: string) => name.replace(' ', ':');

/** Opens the list of a chapter's theorems over its whiteboard page, or closes it. */
export function qzThmList(key: string): void {
  withPacks(named(key).length ? [] : modelPacks(key), () => listTheorems(key));
}

function listTheorems(key: string): void {
  const box = document.getElementById('mdlBox');
  if (closeTheorems() || !box) return;
  const theorems = qzThmsOfChapter(key);
  const row = (theorem: Theorem) =>
    `<div class="thm"><button type="button" class="row" onclick="${act('qzThmGo', key, theorem.n)}">${nameOf(theorem)}</button>
      <button type="button" class="head-link" onclick="${act('qzFromModel', key)}">出题${ONWARD}</button></div>`;
  const body = `<p class="note">共 ${theorems.length} 条 · 点名字看教材原文，点右侧按这一章出题</p>${theorems.map(row).join('')}`;
  box.insertAdjacentHTML(
    'beforeend',
    `<section id="thmPanel" role="dialog" tabindex="-1" aria-label="本章定理">${sheetHead('本章定理', act('qzThmList', key))}${body}</section>`,
  );
  // The keys of a presenter remote stay with the board.
  if (!document.activeElement?.matches('iframe')) focusOn('#thmPanel');
}

/** From a theorem's name to the paragraph that states it. */
export function qzThmGo(key: string, name: string): void {
  const theorem = qzThmsOfChapter(key).find(({ n }) => n === name);
  if (theorem) withPacks(modelPacks(key), () => goToTheorem(theorem));
}

/** A lecture quotes what it is about, and this theorem too when somebody asks for it. */
export function statementFor({ n, re, at }: Theorem): ReturnType<typeof statementOf> {
  const names = [n, ...re.split('|')];
  const quoted = statementOf(at, names);
  if (quoted || !sourceOf(itemOf(n))) return quoted;
  SRC_ALSO[at] = itemOf(n);
  return statementOf(at, names);
}

async function goToTheorem(theorem: Theorem): Promise<void> {
  const { k, at, st } = theorem;
  const statement = statementFor(theorem);
  comingFrom({ h: currentHash(), l: '白板' });
  lend(st, k.split(':')[0]);
  if (statement) statement.open();
  else showPassage(at);
  await goTo(`#/uni/${at}`);
  qzThmFlash(statement?.element());
}

function qzThmFlash(paragraph: HTMLElement | undefined): void {
  if (!paragraph) return;
  paragraph.scrollIntoView({ block: 'center' });
  paragraph.classList.add('flash');
  setTimeout(() => paragraph.classList.remove('flash'), 2400);
}
