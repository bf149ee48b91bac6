import { esc } from '../base/text';
import { act, EVENT, isReturn } from '../shell/act';
import { ARROW, button, link, titled } from '../shell/markup';
import { closeOverlay, deafTillNextPress, openSheet } from '../shell/overlay';
import { paint } from '../shell/paint';
import { ICO_MORE } from './icons';
import { getHidden, getMods, type HomeModule, modList, setHidden, setMods } from './modules';

const MOD_PRESET = ['语文', '物理', '化学', '生物', '历史', '地理', '政治', '编程'];
const LONG_PRESS = 450;

let lpTimer: ReturnType<typeof setTimeout> | undefined;
/** A long press has opened a sheet: the tap that ends it must do nothing at all. */
let lpFired = false;

/** Also while somebody looks at it: an open sheet stays, and what she types there. */
export function drawHome(): void {
  const hidden = getHidden();
  const entries = modList().filter((mod) => !hidden.includes(mod.id));
  const restore = hidden.length
    ? link(`已隐藏 ${hidden.length} 个板块 · 点这里恢复`, act('restoreMods'), 'restore')
    : '';
  paint(
    'p-home',
    `<header class="brand"><h1 tabindex="-1">Orvessa</h1><p>今天也学一点</p></header>
    <div id="home-list">${entries.map(entry).join('')}${addEntry()}${restore}</div>`,
  );
}

export function renderHome(): void {
  drawHome();
  closeModSheet();
}

const face = (ico: string, title: string, sub: string) =>
  `<span class="ico">${ico}</span>${titled(title, sub)}`;

function entry({ id, t, sub, ico, to = '', off }: HomeModule): string {
  return `<button type="button" class="card mod ${off ? 'off' : ''}" id="mod-${esc(id)}" ${off ? 'aria-disabled="true"' : ''}
    onpointerdown="${act('lpStart', EVENT, id)}" onpointerup="${act('lpEnd', EVENT)}"
    onpointerleave="${act('lpEnd', EVENT)}" onpointercancel="${act('lpEnd', EVENT)}"
    oncontextmenu="${act('modMenu', EVENT, id)}" onclick="${act('modClick', to)}"
    >${face(ico, esc(t), esc(sub))}${ARROW}</button>`;
}

const addEntry = () =>
  `<button type="button" class="card mod add" onclick="${act('openAddSheet')}"
    >${face(ICO_MORE, '添加学习大类', '语文、物理、编程…先建板块占位')}${ARROW}</button>`;

const pressed = (event: Event) => event.currentTarget as HTMLElement | null;

export function lpStart(event: Event, id: string): void {
  const target = pressed(event);
  lpFired = false;
  clearTimeout(lpTimer);
  lpTimer = setTimeout(() => {
    lpFired = true;
    target?.classList.add('pressed');
    modSheet(id);
  }, LONG_PRESS);
}

export function lpEnd(event: Event): void {
  clearTimeout(lpTimer);
  pressed(event)?.classList.remove('pressed');
}

/** The menu key, a right click, and the system's own long press, which would otherwise show its menu. */
export function modMenu(event: Event, id: string): void {
  event.preventDefault();
  const byFinger = event instanceof PointerEvent && event.pointerType === 'touch';
  if (!byFinger && !lpFired) modSheet(id);
}

export function modClick(to: string): void {
  if (lpFired) lpFired = false;
  else if (to) location.hash = to;
}

function sheetWrap(title: string, inner: string): void {
  const markup = `<h2>${esc(title)}</h2>${inner}${button('取消', act('closeModSheet'), 'ghost')}`;
  const sheet = openSheet({ id: 'home-sheet', label: title, markup });
  if (lpFired)
    deafTillNextPress(sheet, () => {
      lpFired = false;
    });
}

export const closeModSheet = (): void => closeOverlay('home-sheet');

export function modSheet(id: string): void {
  const mod = modList().find((candidate) => candidate.id === id);
  if (!mod) return;
  const remove = mod.custom ? button('删除这个大类', act('delMod', id), 'warn') : '';
  sheetWrap(
    mod.t,
    `<p class="hint">长按唤出的板块操作</p>
    ${button('从首页隐藏', act('hideMod', id))}${remove}
    <p class="hint">隐藏后可以在首页底部恢复，删除则彻底移除</p>`,
  );
}

export function openAddSheet(): void {
  const chips = MOD_PRESET.map(
    (name) => `<button type="button" class="chip" onclick="${act('pickModName', name)}">${name}</button>`,
  );
  sheetWrap(
    '添加学习大类',
    `<p class="hint">先建板块占位，内容后面再填</p>
    <input id="newModName" maxlength="10" aria-label="大类的名字" placeholder="给这个大类起个名字，比如“语文”"
      onkeydown="${act('modNameKey', EVENT)}">
    <div class="chips">${chips.join('')}</div>
    ${button('添加', act('addMod'))}`,
  );
}

const nameField = () => document.getElementById('newModName') as HTMLInputElement | null;

export function pickModName(name: string): void {
  const field = nameField();
  if (field) field.value = name;
}

export function modNameKey(event: Event): void {
  if (!isReturn(event)) return;
  // The focus leaves with the sheet: what it finds on the page must not take the key for a press.
  event.preventDefault();
  addMod();
}

export function addMod(): void {
  const name = nameField()?.value.trim() ?? '';
  const fault = !name ? '先写个名字' : modList().some((mod) => mod.t === name) ? '已经有这个大类了' : '';
  if (fault) {
    alert(fault);
    return;
  }
  setMods([...getMods(), { id: `m${Date.now()}`, name }]);
  renderHome();
}

export function hideMod(id: string): void {
  const hidden = getHidden();
  if (!hidden.includes(id)) setHidden([...hidden, id]);
  renderHome();
}

export function delMod(id: string): void {
  setMods(getMods().filter((mod) => mod.id !== id));
  setHidden(getHidden().filter((other) => other !== id));
  renderHome();
}

export function restoreMods(): void {
  setHidden([]);
  renderHome();
}
