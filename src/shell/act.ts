import { esc } from '../base/text';

/** What handlers may call: each area's `globals.ts` enters its own functions here. */
// biome-ignore lint/suspicious/noEmptyInterface: the areas extend it.
export interface Actions {}

/** An argument that the browser fills in when the handler runs. */
class Live {
  constructor(readonly code: string) {}
}

export const EVENT = new Live('event') as unknown as Event;
export const THIS = new Live('this') as unknown as HTMLInputElement;
export const VALUE = new Live('this.value') as unknown as string;
export const CHECKED = new Live('this.checked') as unknown as boolean;

type Callable<K extends keyof Actions> = Actions[K] extends (...args: infer A) => unknown ? A : never;

/** What opens dialogs again that lay over a page. Nothing else is called that a tab has remembered. */
const OPENERS = ['openModel', 'openTqCast', 'tqReturn', 'dgAgain', 'tutorReturn'] as const;
type Opener = (typeof OPENERS)[number] & keyof Actions;

/** A call to be made later, which can be stored meanwhile: see `callLater`. */
export type Call = readonly [name: string, ...args: unknown[]];
export const call = <K extends Opener>(name: K, ...args: Callable<K>): Call => [name, ...args];
export const isOpener = (value: unknown): boolean =>
  Array.isArray(value) && (OPENERS as readonly unknown[]).includes(value[0]);

/**
 * The text of a handler attribute: `onclick="${act('ptOpen', point.id)}"`.
 * Arguments travel as escaped JSON. Escaping alone would not do: the browser decodes an attribute
 * before it reads the handler, so a quote in a name would end the argument and run what follows.
 */
export function act<K extends keyof Actions>(name: K, ...args: Callable<K>): string {
  const list = (args as unknown[]).map((arg) =>
    arg instanceof Live ? arg.code : esc(JSON.stringify(arg ?? null)),
  );
  // What belongs to a part of the app that is still on its way is called when it has come.
  const isLate = 'callLater' in globalThis && !(String(name).split('.')[0]! in globalThis);
  return isLate
    ? `callLater(${[`'${String(name)}'`, ...list].join(',')})`
    : `${String(name)}(${list.join(',')})`;
}

/** Makes handlers of what changes something: after the change they draw the page that shows it. */
export const drawnBy =
  (draw: () => void) =>
  <A extends unknown[]>(change: (...args: A) => void) =>
  (...args: A): void => {
    change(...args);
    draw();
  };

/** The return key, unless it ends the choice of Chinese characters, which Safari has behind it by then. */
export function isReturn(event: Event): boolean {
  const { key, isComposing, keyCode } = event as KeyboardEvent;
  return key === 'Enter' && !isComposing && keyCode !== 229;
}
