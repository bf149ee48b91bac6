import { quietly } from '../base/quietly';
import { boldify, esc } from '../base/text';
import { act, EVENT } from '../shell/act';
import { icon, link } from '../shell/markup';
import { app, currentHash } from './app';
import { closeLayer, drawCard, isInCard, isOnScreen, isWindowOpen, keepFocus, placeOn } from './layer';
import { markSeen } from './seen';
import type { GuideModule, GuideStep } from './types';

/** In the order in which they were registered. */
export const mods: GuideModule[] = [];

interface Tour {
  module: GuideModule;
  steps: readonly GuideStep[];
  at: number;
}

let tour: Tour | null = null;
/** Rises with each step, each redraw and each end: what was under way before then does nothing more. */
let turn = 0;
/** The next step is on its way. */
let moving = false;
/** The page that the tour stands on or is going to. */
let place = '';

export const playing = (): boolean => tour !== null;
const stepNow = (): GuideStep | undefined => tour?.steps[tour.at];

/** Whoever is elsewhere has left the tour, unless its step goes along. */
const hasLeft = (): boolean => currentHash() !== place && !stepNow()?.free;

const pause = (ms: number) => new Promise<void>((goOn) => setTimeout(goOn, ms));

/** After that, the tour goes on without the page: a line that never answers must hold nobody. */
const PATIENCE = 3_000;
/** A page that has just come may still move to the place where it was left. */
const SETTLING = 420;
const ACT_SHOWS = 160;
const SCROLL_SHOWS = 60;

/** The learner's last page before the tour opened one, and the one that it has opened. */
let [own, passing] = ['', ''];

/** The pages of a tour take each other's place: afterwards back leads where it led before. */
export function visit(hash: string): Promise<void> {
  place = hash;
  const here = currentHash();
  if (hash === here) return Promise.race([app.arrived(), pause(PATIENCE)]);
  const isPassing = here === passing;
  if (!isPassing) own = here;
  passing = hash === own ? '' : hash;
  return Promise.race([isPassing ? app.goInstead(hash) : app.goHash(hash), pause(PATIENCE)]);
}

/** Starts a tour, in place of one that plays; false when there is none of this name. */
export function play(id: string): boolean {
  const module = mods.find((each) => each.id === id);
  if (!module) return false;
  stop();
  tour = { module, steps: [], at: 0 };
  place = currentHash();
  void begin(tour, ++turn);
  return true;
}

async function begin(started: Tour, mine: number): Promise<void> {
  // The steps ask the page what there is to show.
  await app.arrived();
  if (mine !== turn) return;
  const { steps } = started.module;
  started.steps = typeof steps === 'function' ? await steps() : steps;
  if (mine === turn && !hasLeft()) await go(0);
}

export function stop(): void {
  if (!tour) return;
  const { tidy, giveBack } = tour.module;
  tour = null;
  passing = '';
  turn++;
  moving = false;
  closeLayer();
  if (tidy) quietly(tidy);
  if (giveBack) quietly(giveBack);
}

/** Skipping counts as seen. */
export function finish(): void {
  if (tour) markSeen(tour.module.id, tour.module.ver);
  stop();
}

async function go(at: number): Promise<void> {
  if (!tour) return;
  tour.at = at;
  const step = stepNow();
  if (!step) {
    finish();
    return;
  }
  const mine = ++turn;
  moving = true;
  const { tidy } = tour.module;
  if (tidy) quietly(tidy);
  await windowsClosed(mine);
  if (mine !== turn) return;
  const { hash = '#/home', stage, act: perform } = step;
  if (stage && stage !== app.getStage()) app.setStage(stage);
  const isThere = hash === currentHash();
  await Promise.all([visit(hash), !isThere && pause(SETTLING)]);
  if (mine !== turn || hasLeft()) return;
  if (perform) {
    quietly(perform);
    await pause(ACT_SHOWS);
    if (mine !== turn) return;
  }
  moving = false;
  await show();
}

const LOOK_EVERY = 90;

/** Windows come first: the tour waits out of sight until none is open. */
async function windowsClosed(mine: number): Promise<void> {
  while (mine === turn && isWindowOpen(stepNow()?.free)) {
    closeLayer();
    await pause(LOOK_EVERY);
  }
}

/** A window has come over a step. What the step had opened is closed, and it begins anew; a free page stays as it is. */
async function makeRoom({ at }: Tour): Promise<void> {
  if (!stepNow()?.free) return go(at);
  const mine = ++turn;
  await windowsClosed(mine);
  if (mine === turn) await show();
}

/** Content may still come and move the target, so it is looked for as long as the step lasts. */
async function show(): Promise<void> {
  const mine = ++turn;
  let isInView = bringIntoView();
  await pause(SCROLL_SHOWS);
  if (mine !== turn) return;
  if (!isWindowOpen(stepNow()?.free)) drawStep();
  while (tour && mine === turn) {
    if (isWindowOpen(stepNow()?.free)) return makeRoom(tour);
    if (!isInView) isInView = bringIntoView();
    follow();
    await pause(LOOK_EVERY);
  }
}

function target(): Element | null {
  const { sel } = stepNow() ?? {};
  return sel ? document.querySelector(sel) : null;
}

const follow = () => placeOn(target());

const [HEAD, FOOT] = [70, 100];

/** Answers whether the target is there. What is taller than the window is shown from its top. */
function bringIntoView(): boolean {
  const element = target();
  const { top, bottom, height } = element?.getBoundingClientRect() ?? new DOMRect();
  if (!element || !height) return false;
  if (top < HEAD || bottom > innerHeight - FOOT)
    element.scrollIntoView({ block: height > innerHeight - HEAD - FOOT ? 'start' : 'center' });
  return true;
}

/** Each has a name of its own, or the keyboard would stand on the other one after a redraw. */
const button = (text: string, by: number, look = '') =>
  `<button type="button" id="jvGuide${by}" class="btn ${look}" onclick="${act('jvGuide.turn', by, EVENT)}">${text}</button>`;

const FINGER = icon(
  '<path d="M9 13V5.5a1.6 1.6 0 0 1 3.2 0V11l4.6 1c1.4.3 2 1.2 1.8 2.5L17.8 20H11l-4.3-5a1.5 1.5 0 0 1 2.3-2z"/>',
);

function drawStep(): void {
  const { module, steps, at } = tour!;
  const step = steps[at]!;
  const skip = link(step.await ? '跳过引导' : '跳过', act('jvGuide.finish'));
  if (currentHash() !== place) {
    // She looks round elsewhere first: nothing here is lit, and a card in the middle would be in her way.
    const markup = `<div class="foot">${skip}${button('回首页接着看', 0)}</div>`;
    drawCard({ label: module.title, dismiss: null, markup, isAside: true });
    return;
  }
  const isLast = at === steps.length - 1;
  const onward = step.await
    ? `<span class="note">${FINGER} 点页面上高亮的入口继续</span>`
    : `${at ? button('上一步', -1, 'ghost') : ''}${button(isLast ? '完成' : '下一步', 1)}`;
  drawCard({
    label: module.title,
    dismiss: steps.every(({ free }) => free) ? null : finish,
    markup: `<div aria-live="polite"><p class="lab">${esc(module.title)} · ${at + 1} / ${steps.length}</p>
      <h2>${esc(step.title)}</h2><p>${boldify(esc(step.text)).replaceAll('\n', '<br>')}</p></div>
      <div class="foot">${skip}${onward}</div>`,
  });
}

const DOUBLE_TAP = 360;
let pressed = -DOUBLE_TAP;

/** To another step by its card's buttons. The second tap of a hasty finger would skip a step that nobody has seen. */
export function turnBy(by: number, event: Event): void {
  const { detail: taps, timeStamp } = event as UIEvent;
  if (!tour || moving || (taps && timeStamp - pressed < DOUBLE_TAP)) return;
  pressed = timeStamp;
  void go(tour.at + by);
}

/** The page below a card hears no click, unless the step leaves it free. */
function shieldPage(event: Event): void {
  if (!isOnScreen() || stepNow()?.free || isInCard(event.target)) return;
  event.preventDefault();
  event.stopPropagation();
}

/** Tab stays with the card, unless the step leaves the page free. */
function holdFocus(event: KeyboardEvent): void {
  if (event.key === 'Tab' && isOnScreen() && !stepNow()?.free) keepFocus(event);
}

const SIGN_IN = /^#\/auth/;

/**
 * Somebody has gone to another page. A step may wait for that, or go along; every other one is out of place there,
 * and so is a tour that has not begun yet.
 */
function leavePage(): void {
  const [step, hash] = [stepNow(), currentHash()];
  const next = step?.await?.find(({ re }) => re.test(hash));
  if (next) {
    finish();
    play(next.mod);
  } else if (hasLeft() || SIGN_IN.test(hash)) stop();
  else if (step?.free && !moving) void show();
}

export function listen(): void {
  addEventListener('click', shieldPage, true);
  addEventListener('keydown', holdFocus, true);
  addEventListener('hashchange', leavePage);
  addEventListener('scroll', follow, { capture: true, passive: true });
  let width = innerWidth;
  addEventListener('resize', () => {
    // A phone's address bar changes the height whenever the learner scrolls: that must not take her back.
    const isTurned = innerWidth !== width;
    width = innerWidth;
    if (isTurned && tour && !moving) void show();
  });
}
