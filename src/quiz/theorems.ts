import { QZ_THM } from '../../generated/theorems';
import { esc } from '../base/text';
import { putModelAside } from '../catalogue/model-overlay';
import type { Theorem } from '../catalogue/types';
import { statementOf } from '../lecture/statement';
import { act } from '../shell/act';
import { withPacks } from '../shell/awaited';
import { comingFrom, currentHash, lend } from '../shell/backstack';
import { closeButton, ONWARD } from '../shell/markup';
import { goTo } from '../shell/router';
import { modelPacks } from './chapter-points';

const qzThmsOfChapter = (key: string): Theorem[] => QZ_THM.filter(({ k }) => k === key);

/** Opens the list of a chapter's theorems over its whiteboard page, or closes it. */
export function qzThmList(key: string): void {
  const box = document.getElementById('mdlBox');
  const old = document.getElementById('thmPanel');
  if (old || !box) {
    old?.remove();
    return;
  }
  const theorems = qzThmsOfChapter(key);
  const row = ({ n }: Theorem) =>
    `<div class="thm"><button type="button" class="row" onclick="${act('qzThmGo', key, n)}">${esc(n)}</button>
      <button type="button" class="head-link" onclick="${act('qzFromModel', key)}">出题${ONWARD}</button></div>`;
  const body = theorems.length
    ? `<p class="note">共 ${theorems.length} 条 · 点名字看教材原文，点右侧按这一章出题</p>${theorems.map(row).join('')}`
    : '<p class="note">这一章还没登记定理。可以点「按这一章出题」，看题目里用到了哪些。</p>';
  box.insertAdjacentHTML(
    'beforeend',
    `<section id="thmPanel" aria-label="本章定理"><div class="sheet-head"><h2>本章定理</h2>${closeButton(act('qzThmList', key))}</div>${body}</section>`,
  );
}

/** From a theorem's name to the paragraph that states it. */
export function qzThmGo(key: string, name: string): void {
  const theorem = qzThmsOfChapter(key).find(({ n }) => n === name);
  if (theorem) withPacks(modelPacks(key), () => goToTheorem(theorem));
}

async function goToTheorem({ n, re, k, at, st }: Theorem): Promise<void> {
  const statement = statementOf(at, [n, ...re.split('|')]);
  comingFrom({ h: currentHash(), l: '白板', reopen: putModelAside(k) });
  lend(st, k.split(':')[0]);
  statement?.open();
  await goTo(`#/uni/${at}`);
  flash(statement?.element());
}

function flash(paragraph: HTMLElement | undefined): void {
  if (!paragraph) return;
  paragraph.scrollIntoView({ block: 'center' });
  paragraph.classList.add('flash');
  setTimeout(() => paragraph.classList.remove('flash'), 2400);
}
