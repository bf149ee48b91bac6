import { addressOf } from '../base/build';
import { asMap } from '../base/shape';
import { readText, write } from '../base/storage';
import { esc } from '../base/text';
import { act, call } from '../shell/act';
import { closeOverlay, openOverlay } from '../shell/overlay';
import { focusOn } from '../shell/view';
import { viewAbout, viewsOf } from './board-views';
import { watchFrame } from './frame-watch';
import { type ChapterModel, CZ_MODEL } from './models';

const TURNED = 'jv_mdl_rot';
const HINT_MS = 4000;
const THEOREMS = '本章定理';

const isLocal = () => location.protocol === 'file:' || ['localhost', '127.0.0.1'].includes(location.hostname);
const isElsewhere = ({ u }: ChapterModel) => Boolean(u) && !isLocal();
const frameAddress = (model: ChapterModel) => (isElsewhere(model) ? model.u : addressOf(model.f));
const isWide = () => matchMedia('(orientation: landscape)').matches;
/** Held in the hand, it can be turned; a board on the wall can't. */
const isPhone = () => Math.min(innerWidth, innerHeight) < 600;
/** On an upright phone the page lies on its side, unless she has set it up; a tablet has room for it as it is held. */
const isTurned = () => !isWide() && (readText(TURNED) ?? String(Number(isPhone()))) !== '0';

const button = (sign: string, label: string, call: string) =>
  `<button type="button" title="${label}" aria-label="${label}" onclick="${call}">${sign}</button>`;

/** What the page in the frame has told of itself last: its view, its step, its values. */
let told = '';
/** What it was opened for, as long as the view of that is on show. */
let wanted: { names: readonly string[]; view?: unknown } = { names: [] };
/** What its view is about; nothing at the first one. */
let about: readonly string[] = [];
/** The closest first. */
export const modelAbout = (): (readonly string[])[] => [wanted.names, about];

function listenTo(frame: HTMLIFrameElement, key: string): void {
  addEventListener('message', function listen({ source, data }) {
    if (!frame.isConnected) removeEventListener('message', listen);
    else if (source !== frame.contentWindow) return;
    else if (data?.escape) closeTopmost();
    else if (typeof data?.visit === 'string') {
      told = data.visit;
      const { view } = asMap(JSON.parse(told));
      wanted.view ??= view;
      if (wanted.view !== view) wanted.names = [];
      about = view ? (viewsOf(key)[Number(view)] ?? []) : [];
    }
  });
}

export const isModelOpen = (): boolean => document.getElementById('mdlBox') !== null;

/** A chapter's whiteboard page over the whole window, in a frame that may run scripts and nothing else. */
export function openModel(key: string, left = ''): void {
  const model = CZ_MODEL[key];
  if (!model || isModelOpen()) return;
  const box = openOverlay({
    id: 'mdlBox',
    className: isTurned() ? 'turned' : '',
    label: model.n,
    dismiss: closeTopmost,
    again: () => call('openModel', key, told),
    markup: `<div class="mdl"><iframe title="${model.n}" name="${esc(left)}" sandbox="allow-scripts" allow="fullscreen" src="${esc(frameAddress(model))}"></iframe></div>
      <p class="mdl-wait" role="status">正在打开白板…</p>
      <button type="button" class="mdl-close" aria-label="关闭模型" onclick="${act('closeModel')}">✕</button>
      <div class="mdl-bar">
        ${button('⇄', '转 90°', act('turnModel'))}${document.fullscreenEnabled ? button('<i class="corners">⛶</i>', '全屏投屏', act('castModel')) : ''}
        ${button('✎', '按这一章出题', act('qzFromModel', key))}${button('≡', THEOREMS, act('qzThmList', key))}</div>
      <p class="mdl-hint">${isWide() || !isPhone() ? '' : '把手机横过来看 · '}可双指放大</p>`,
  });
  told = left;
  about = [];
  wanted = { names: [] };
  listenTo(box.querySelector('iframe')!, key);
  watchFrame(box.querySelector('iframe')!, box.querySelector('.mdl-wait')!, isElsewhere(model));
  // The keys of a presenter remote still reach the page after a tap on one of the buttons around it.
  box.addEventListener('mousedown', (event) => event.preventDefault());
  const hint = box.querySelector('.mdl-hint')!;
  setTimeout(() => hint.classList.add('gone'), HINT_MS);
  setTimeout(() => hint.remove(), HINT_MS + 600);
}

/** The same, at the view that shows the first of the things named. */
export function openModelAt(key: string, names: readonly string[]): void {
  const about = names.filter(Boolean);
  const view = viewAbout(key, about);
  openModel(key, view > 0 ? JSON.stringify({ view, step: 0 }) : '');
  wanted = { names: about };
}

/** Who turns the phone wants the page to fill it. */
globalThis.matchMedia?.('(orientation: landscape)').addEventListener?.('change', () => {
  document.getElementById('mdlBox')?.classList.toggle('turned', isTurned());
});

export const closeModel = (): void => closeOverlay('mdlBox');

/** Answers whether the chapter's theorems lay over the page. */
export function closeTheorems(): boolean {
  const theorems = document.getElementById('thmPanel');
  if (theorems?.contains(document.activeElement)) focusOn(`.mdl-bar [title="${THEOREMS}"]`);
  theorems?.remove();
  return theorems !== null;
}

/** What the back key and escape do. */
function closeTopmost(): void {
  if (!closeTheorems()) closeModel();
}

export function turnModel(): void {
  const turned = document.getElementById('mdlBox')?.classList.toggle('turned');
  write(TURNED, turned ? '1' : '0');
}

/** Enters or leaves full screen; a platform that refuses changes nothing. */
export async function castModel(): Promise<void> {
  try {
    if (document.fullscreenElement) await document.exitFullscreen();
    else await document.getElementById('mdlBox')?.requestFullscreen();
  } catch {
    // The page goes on in the window.
  }
}
