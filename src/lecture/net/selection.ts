import { esc } from '../../base/text';
import { lecturePacks } from '../../catalogue/books';
import { words } from '../../catalogue/markup';
import { masteryLine, uniRec } from '../../catalogue/progress';
import { act } from '../../shell/act';
import { withPacks } from '../../shell/awaited';
import { button, closeButton } from '../../shell/markup';
import { setFrom } from '../../shell/origin';
import { closeOverlay, deafTillNextPress, openSheet } from '../../shell/overlay';
import { reveal } from '../../shell/reveal';
import { recordOf } from '../records';
import { comesBefore, type NetNode, netMap, printedPlace, uniTitleOf } from './data';
import { netLabels } from './labels';
import { neighbours, net, stage } from './state';
import { bring } from './view';

/** Lights up the selected node with its links and neighbours, and lets the others fade. */
export function netDim(): void {
  const map = document.getElementById('netG');
  if (!map) return;
  const { netSel } = net;
  const near = new Set(netSel < 0 ? [] : [netSel, ...neighbours(netSel)]);
  for (const link of map.querySelectorAll<SVGElement>('.nl')) {
    const on = netSel >= 0 && [link.dataset.a, link.dataset.b].includes(String(netSel));
    link.classList.toggle('on', on);
    link.classList.toggle('dim', netSel >= 0 && !on);
  }
  for (const [index, node] of map.querySelectorAll('.nn').entries()) {
    node.classList.toggle('sel', index === netSel);
    node.classList.toggle('fade', netSel >= 0 && !near.has(index));
  }
  netLabels();
  showPlace(netMap().nodes[netSel]);
}

function showPlace(node: NetNode | undefined): void {
  const chip = document.getElementById('netCtx');
  if (!chip) return;
  chip.hidden = !node;
  if (!node) {
    chip.replaceChildren();
    return;
  }
  const { chapter, section } = printedPlace(node.id);
  chip.innerHTML = `<b>${esc(chapter)}</b>${section && `<span>${esc(section)}</span>`}`;
}

/** Where a selected node stands on the stage: above its sheet. */
const HIGH = 0.34;
/** The tap that opens a sheet must not close it. */
const DEAF = 360;

export function netOpen(index: number): void {
  const node = netMap().nodes[index];
  if (!node) return;
  net.netSel = index;
  netDim();
  withPacks(lecturePacks(node.id), () => {
    if (net.netSel !== index) return;
    const box = openSheet({
      id: 'netSheet',
      label: node.t,
      markup: about(node, index),
      deaf: DEAF,
      dismiss: netClose,
    });
    deafTillNextPress(box);
    if (covers(box.firstElementChild!, index)) bring(node.x, node.y, 0, HIGH);
  });
}

/** Whether a sheet hides the node that it tells of. */
function covers(sheet: Element, index: number): boolean {
  const mark = document.querySelectorAll('#netG .nn')[index]?.getBoundingClientRect();
  const { top, right } = sheet.getBoundingClientRect();
  return mark !== undefined && mark.bottom > top && mark.left < right;
}

function about(node: NetNode, index: number): string {
  const { id, t, deep } = node;
  const progress = uniRec(id);
  const place = Object.values(printedPlace(id)).filter(Boolean).join(' · ');
  const kind = deep ? '<b class="tag gold">✦ 精讲</b>' : '<b class="tag">速览</b>';
  const state = progress.done
    ? `已学 · <span class="nb">${masteryLine(progress)}</span>`
    : '还没学 · 点开就是这一节';
  return `${closeButton(act('netClose'))}
    <p class="net-place">${kind} ${esc(place)}</p><h2>${esc(t)}</h2><p class="note">${state}</p>${needs(node)}${users(index)}
    <div class="pair">${button('只看关系', act('netRelOnly'), 'ghost')}${button(`打开${deep ? '精讲' : '速览'}`, act('netEnter', id))}</div>`;
}

/** Portals lead both ways, back to what a point needs and on to what grows out of it. */
function needs(node: NetNode): string {
  const record = recordOf(node.id);
  const gate = record && !record.cz ? (record.gate ?? []) : [];
  const rows = gate
    .filter(({ id, onward }) => !onward && comesBefore(id, node.id))
    .map(
      (link) =>
        `<p><b>${words(uniTitleOf(link.id)) || esc(link.id)}</b><small class="note">${words(link.why ?? '')}</small></p>`,
    );
  return rows.length ? `<div class="net-rel"><h3>这一节靠什么</h3>${rows.join('')}</div>` : '';
}

const NAMED = 3;

function users(index: number): string {
  const titles = netMap()
    .links.filter(({ a, k }) => k === 'g' && a === index)
    .map(({ b }) => netMap().nodes[b]!.t);
  const more = titles.length > NAMED ? ` 等 ${titles.length} 处` : '';
  return titles.length
    ? `<div class="net-rel"><h3>谁还接着用它</h3><p><b>${esc(titles.slice(0, NAMED).join('、') + more)}</b></p></div>`
    : '';
}

export function netClose(): void {
  net.netSel = -1;
  netDim();
  closeOverlay('netSheet');
}

/** The sheet goes, the highlight stays. */
export function netRelOnly(): void {
  closeOverlay('netSheet');
}

export function netOnlyNode(index: number): void {
  const node = netMap().nodes[index];
  if (!node || !stage()) return;
  bring(node.x, node.y, 1.5, HIGH);
  netOpen(index);
}

export function netEnter(id: string): void {
  setFrom('知识网');
  location.hash = `#/uni/${id}`;
}

export function netJumpCh(n: number): void {
  const chapter = netMap().chapters[n - 1];
  if (!chapter || !stage()) return;
  bring(chapter.x, chapter.y, 1.25, 0.42);
  reveal(document.querySelector(`#netChips [data-ch="${n}"]`), { inline: 'center' });
}
