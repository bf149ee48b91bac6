import { CZ_TXT } from '../../generated/junior';
import { QZ_THM } from '../../generated/theorems';
import { own } from '../base/shape';
import { esc } from '../base/text';
import { pointOf } from '../catalogue/books';
import { closeModel } from '../catalogue/model-overlay';
import { modelStageOf } from '../catalogue/models';
import { linkKeys, sourceOf } from '../catalogue/toc';
import type { Theorem } from '../catalogue/types';
import { lectureOf } from '../lecture/records';
import { showPassage } from '../lecture/source-box';
import { act } from '../shell/act';
import { withPacks } from '../shell/awaited';
import { closeButton } from '../shell/markup';
import { origin } from '../shell/origin';
import { redraw } from '../shell/redraw';
import { goTo } from '../shell/router';
import { qzToast } from '../shell/toast';
import { modelPacks, qzPointIdsOfModel } from './chapter-points';

const compact = (text: string) => text.replace(/\s+/g, '');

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
      <button type="button" class="head-link" onclick="${act('qzFromModel', key)}">出题 ›</button></div>`;
  const body = theorems.length
    ? `<p class="note">共 ${theorems.length} 条 · 点名字看教材原文，点右侧按这一章出题</p>${theorems.map(row).join('')}`
    : '<p class="note">这一章还没登记定理。可以点「按这一章出题」，看题目里用到了哪些。</p>';
  box.insertAdjacentHTML(
    'beforeend',
    `<section id="thmPanel" aria-label="本章定理"><div class="sheet-head"><h2>本章定理</h2>${closeButton(act('qzThmList', key))}</div>${body}</section>`,
  );
}

/** What a point quotes from its textbook; a junior section's key points count as well. */
function sourceTexts(id: string, stage: string): string[] {
  if (stage === '初中') {
    const section = own(CZ_TXT, id);
    return section ? [...section.orig, ...section.keys] : [];
  }
  return [
    ...(lectureOf(id)?.defn.src?.text ?? []),
    ...linkKeys(id).flatMap((key) => sourceOf(key)?.text ?? []),
  ];
}

/** The first point of the chapter whose source names the theorem. */
function qzThmWhere(key: string, name: string): string | undefined {
  const stage = modelStageOf(key);
  return qzPointIdsOfModel(key).find((id) =>
    sourceTexts(id, stage).some((text) => compact(text).includes(name)),
  );
}

/** The section named after the theorem, or after one of the words that give it away; else the chapter's first. */
function qzThmSection(key: string, name: string): string | undefined {
  const ids = qzPointIdsOfModel(key);
  const theorem = qzThmsOfChapter(key).find(({ n }) => n === name);
  const words = [name, ...(theorem?.re.split('|') ?? [])];
  const titled = words.map((word) => ids.find((id) => pointOf(id)?.title.includes(word)));
  return titled.find(Boolean) ?? ids[0];
}

/** From a theorem's name to its passage on the lecture page. */
export const qzThmGo = (key: string, name: string): void =>
  withPacks(['figures', ...modelPacks(key)], () => goToTheorem(key, name));

async function goToTheorem(key: string, name: string): Promise<void> {
  const target = qzThmWhere(key, name) ?? qzThmSection(key, name);
  if (!target) {
    qzToast('这一章的白板还没接上教材原文，可点右侧「出题 ›」看本章题');
    return;
  }
  closeModel();
  origin.box = null;
  await goTo(`#/uni/${target}`);
  if (modelStageOf(key) !== '初中') {
    showPassage(target);
    redraw('current');
  }
  qzThmFlash(name);
}

const lecturePage = () => document.querySelector('#p-uni.on');

/** Marks the paragraph that names the theorem. */
function qzThmFlash(name: string): void {
  const page = lecturePage();
  const wanted = compact(name);
  const found = [...(page?.querySelectorAll<HTMLElement>('.otxt') ?? [])].find((paragraph) =>
    compact(paragraph.textContent).includes(wanted),
  );
  if (found) {
    found.scrollIntoView({ block: 'center' });
    found.classList.add('flash');
    setTimeout(() => found.classList.remove('flash'), 2400);
  }
  // A page that is still to be written says so itself.
  else if (!page?.querySelector('.soon')) qzThmMiss(name);
}

function qzThmMiss(name: string): void {
  document.getElementById('thmMiss')?.remove();
  const notice = document.createElement('p');
  notice.id = 'thmMiss';
  notice.className = 'remark gold';
  notice.setAttribute('role', 'status');
  notice.textContent = `本章原文里没有逐字出现「${name}」，已定位到这一节原文，可对照看上下几段。`;
  lecturePage()?.prepend(notice);
  setTimeout(() => notice.remove(), 7000);
}
