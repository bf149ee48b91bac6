/** Runs inside a whiteboard page: presses, drags and types at random, and tells what went wrong. */
import type { Case } from '../models/case';

interface Running {
  state: Record<string, unknown>;
  choose(index: number): void;
  drag(name: string, x: number, y?: number): void;
}
declare const whiteboard: { default: Running };

export async function walk({ seed, noticed }: { seed: number; noticed: number }): Promise<string[]> {
  const faults = new Set<string>();
  const stage = document.querySelector<HTMLElement>('.bd-stage')!;
  const side = document.querySelector<HTMLElement>('.cz-side')!;
  const note = document.querySelector<HTMLElement>('#note')!;
  const titleBar = document.querySelector<HTMLElement>('.bd-titlebar')!;
  const hint = document.querySelector<HTMLElement>('#hint')!;
  const next = document.querySelector<HTMLButtonElement>('#next')!;
  const views = document.querySelectorAll<HTMLElement>('#view button');
  const { state } = whiteboard.default;

  let random = seed;
  const chance = () => {
    random = (random * 48271) % 2147483647;
    return random / 2147483647;
  };
  const where = () => `view ${state.view}, step ${state.step}`;
  const fault = (text: string) => faults.add(`${where()}: ${text}`);

  const beyond = (inner: DOMRect, outer: DOMRect) =>
    inner.left <= outer.left - noticed ||
    inner.top <= outer.top - noticed ||
    inner.right >= outer.right + noticed ||
    inner.bottom >= outer.bottom + noticed;

  /** The letters of a text, without the room above and below them. */
  const letters = ({ x, y, width, height }: DOMRect) =>
    new DOMRect(x, y + 0.22 * height, width, 0.56 * height);
  const covers = (upper: DOMRect, text: DOMRect) => {
    const width = Math.min(upper.right, text.right) - Math.max(upper.left, text.left);
    const height = Math.min(upper.bottom, text.bottom) - Math.max(upper.top, text.top);
    return Math.min(width, height) > 0 && width * height > 0.3 * text.width * text.height;
  };

  const look = () => {
    const wrong = /NaN|undefined|Infinity|\[object/.exec(document.body.innerHTML);
    if (wrong) fault(`"${wrong[0]}" on the page`);
    for (const value of document.querySelectorAll(
      '.bd-readings:not([hidden]) .bd-reading:not([hidden]) .bd-reading-value',
    )) {
      if (!value.textContent?.trim()) fault(`reading ${value.id} is empty`);
    }
    if (!document.querySelector('#c-main')?.textContent) fault('no conclusion');

    const room = stage.getBoundingClientRect();
    const above: DOMRect[] = [];
    /** A ring may stand around a word. */
    const rings = new Set<DOMRect>();
    for (const dot of document.querySelectorAll('.bd-handle')) {
      const box = dot.querySelector('.bd-handle-halo, .bd-handle-ring')!.getBoundingClientRect();
      const middle = new DOMRect(box.x + box.width / 2, box.y + box.height / 2);
      if (box.width && beyond(middle, room)) fault('a handle leaves the stage');
      above.push(box);
      if (dot.querySelector('.bd-handle-ring')) rings.add(box);
    }
    for (const text of [...document.querySelectorAll('#scene text')].reverse()) {
      const box = text.getBoundingClientRect();
      if (box.width && beyond(box, room)) fault(`"${text.textContent}" leaves the stage`);
      const around = (other: DOMRect) => rings.has(other) && !beyond(letters(box), other);
      if (above.some((other) => covers(other, letters(box)) && !around(other)))
        fault(`"${text.textContent}" is covered`);
      above.push(letters(box));
    }
    const noteWords = document.createRange();
    noteWords.selectNodeContents(note);
    const [sideBox, noteBox] = [side.getBoundingClientRect(), noteWords.getBoundingClientRect()];
    if (beyond(sideBox, room)) fault('the conclusion is too long for the stage');
    if (beyond(noteBox, room)) fault('the note is too long for the stage');
    if (Math.min(noteBox.right - sideBox.left, sideBox.bottom - noteBox.top) >= noticed)
      fault('note and conclusion overlap');
    for (const part of side.querySelectorAll('.cz-part > p')) {
      if (part.scrollWidth >= part.clientWidth + noticed) fault(`a formula is too wide in ${part.id}`);
    }
  };

  /** Where the words beside the figure stand. */
  const places = () =>
    ['.bd-readings:not([hidden]) .bd-reading-name', '.cz-part > p'].flatMap((words) =>
      [...document.querySelectorAll(words)].map((element) => {
        const { left, top, height } = element.getBoundingClientRect();
        return { id: element.id, left, top, shown: height > 0 };
      }),
    );

  /** The numbers of the axes that are to be seen, and those that are hidden though nothing lies over them. */
  const numbers = () => {
    const all = [...document.querySelectorAll<SVGElement>('#scene .bd-tick')];
    const named = (some: SVGElement[]) =>
      some.map(
        (number) => `${number.textContent} at ${number.getAttribute('x')}, ${number.getAttribute('y')}`,
      );
    // A turned figure's sides hide what they run through.
    const drawn = ['text:not(.bd-tick)', 'circle', '.bd-main'].map((each) => `#scene ${each}`);
    const above = [...document.querySelectorAll(`${drawn}, .bd-handle`)].map((each) =>
      each.getBoundingClientRect(),
    );
    const isFree = (number: SVGElement) => {
      number.style.display = '';
      const { left, top, right, bottom } = number.getBoundingClientRect();
      number.style.display = 'none';
      const near = 10;
      return above.every(
        (box) =>
          box.left > right + near ||
          left > box.right + near ||
          box.top > bottom + near ||
          top > box.bottom + near,
      );
    };
    const hidden = all.filter(({ style }) => style.display === 'none');
    return {
      shown: named(all.filter((each) => !hidden.includes(each))),
      missing: named(hidden.filter(isFree)),
    };
  };

  const send = (target: Element, type: string, x: number, y: number) =>
    target.dispatchEvent(
      new PointerEvent(type, {
        bubbles: true,
        cancelable: true,
        clientX: x,
        clientY: y,
        pointerId: 1,
        isPrimary: true,
      }),
    );
  /** The words follow a drag after a moment; here, as soon as they are asked for. */
  const late: (() => void)[] = [];
  const { setTimeout } = window;
  const comeAtOnce = (ask: () => void) => {
    window.setTimeout = ((run: () => void) => late.push(run)) as typeof window.setTimeout;
    ask();
    window.setTimeout = setTimeout;
    for (const words of late.splice(0)) words();
  };
  /** Each drawing stands beside the one before it for a moment. */
  const drawings = new MutationObserver(() => {});
  drawings.observe(document.querySelector('#figure')!, { childList: true });

  /** Returns whether the page's state followed. */
  const drag = (target: Element, x: number, y: number, moves: number) => {
    const before = JSON.stringify(state);
    let followed = false;
    const known = new Set<string>();
    // The press may make room for what the drag brings.
    send(target, 'pointerdown', x, y);
    const still = places();
    for (const number of numbers().shown) known.add(number);
    for (let i = 0; i < moves; i++) {
      // First towards two opposite corners, so that no drag ends where it began.
      const [right, down] = i < 2 ? [i, i] : [chance(), chance()];
      const values = JSON.stringify(state);
      drawings.takeRecords();
      comeAtOnce(() => send(target, 'pointermove', right * innerWidth, down * innerHeight));
      const redrawn = drawings.takeRecords().length > 0;
      if (redrawn && JSON.stringify(state) === values) fault('drawn again without a change');
      look();
      places().forEach(({ id, left, top, shown }, k) => {
        const before = still[k];
        if (!shown || !before?.shown) return;
        if (Math.hypot(left - before.left, top - before.top) >= noticed) fault(`${id} moves during a drag`);
      });
      const { shown, missing } = numbers();
      for (const number of missing) if (known.has(number)) fault(`${number} vanishes during a drag`);
      for (const number of shown) known.add(number);
      followed ||= JSON.stringify(state) !== before;
    }
    send(target, 'pointerup', x, y);
    return followed;
  };
  const press = (target: Element, key: string) =>
    target.dispatchEvent(new KeyboardEvent('keydown', { key, bubbles: true, cancelable: true }));

  /** The title bar makes room once the drawing is done. */
  const lookAtTitleBar = async () => {
    await new Promise((done) => setTimeout(done));
    if (titleBar.scrollWidth >= titleBar.clientWidth + noticed) fault('the title bar is too full');
    if (hint.scrollHeight >= hint.clientHeight + noticed || hint.scrollWidth > hint.clientWidth + 24)
      fault('the sentence in the title bar is cut');
  };

  /** Every handle must answer to the pointer and to the arrow keys. */
  const tryHandle = (handle: Element) => {
    const hit = handle.querySelector('.bd-handle-hit')!;
    const box = hit.getBoundingClientRect();
    const followed = drag(hit, box.x + box.width / 2, box.y + box.height / 2, 4);
    if (!followed) fault(`dragging "${handle.ariaLabel}" changes nothing`);
    const dragged = JSON.stringify(state);
    let answers = false;
    for (const key of ['ArrowUp', 'ArrowLeft', 'ArrowDown', 'ArrowRight']) {
      press(handle, key);
      answers ||= JSON.stringify(state) !== dragged;
    }
    look();
    if (!answers) fault(`arrow keys leave "${handle.ariaLabel}" where it is`);
  };

  for (let view = 0; view < Math.max(1, views.length); view++) {
    views[view]?.click();
    for (;;) {
      look();
      for (const handle of document.querySelectorAll<SVGGElement>('#figure .bd-handle')) {
        if (handle.style.display !== 'none') tryHandle(handle);
      }
      for (let i = 0; i < 2; i++) {
        const box = stage.getBoundingClientRect();
        const [x, y] = [box.x + chance() * box.width, box.y + chance() * box.height];
        const target = document.elementFromPoint(x, y) ?? stage;
        drag(target, x, y, 2);
        target.dispatchEvent(new MouseEvent('click', { bubbles: true, clientX: x, clientY: y }));
      }
      look();
      await lookAtTitleBar();
      if (next.disabled) break;
      press(document.body, 'PageDown');
    }
  }
  document.querySelector<HTMLElement>('#reset')!.click();
  look();
  return [...faults];
}

/** Brings the page to each case in turn and returns what it then shows. */
export function play(cases: Case[]): Case[] {
  const text = (element: Element | null) => element?.textContent ?? 'no such element';
  return cases.map((each) => {
    const { at, drag, choose, shows, figure, without } = each;
    if (at) {
      document.querySelector<HTMLElement>('#reset')!.click();
      if (at[0]) document.querySelectorAll<HTMLElement>('#view button')[at[0]].click();
      for (let step = 0; step < at[1]; step++) document.querySelector<HTMLElement>('#next')!.click();
    }
    for (const [name, place] of Object.entries(drag ?? {})) {
      if (typeof place === 'number') whiteboard.default.drag(name, place);
      else whiteboard.default.drag(name, place[0], place[1]);
    }
    if (choose !== undefined) whiteboard.default.choose(choose);
    const labels = [...document.querySelectorAll<SVGElement>('#scene text')]
      .filter((label) => label.style.display !== 'none')
      .map(text);
    return {
      ...each,
      ...(shows && {
        shows: Object.fromEntries(Object.keys(shows).map((id) => [id, text(document.getElementById(id))])),
      }),
      ...(figure && { figure: figure.filter((label) => labels.includes(label)) }),
      ...(without && { without: without.filter((label) => !labels.includes(label)) }),
    };
  });
}
