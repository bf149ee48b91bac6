/** What `index.html` offers to the scripts of its build: `src/opening.ts`. */
export interface Opening {
  /** What the address of each file carries, so that it changes with the content. Empty during development. */
  stamps: Record<string, string>;
  /** Runs the app, once its settings are here. */
  run: (address: string) => void;
  /** Runs a script that the app does without, with its style sheet: in turn, when the first page is on screen. */
  runLater: (address: string, style: string) => void;
  /** Whether the server has another build by now. */
  isOld: () => Promise<boolean>;
}

const { stamps = {}, isOld = () => Promise.resolve(false) } =
  (globalThis as { orvessa?: Partial<Opening> }).orvessa ?? {};

/** A page that stayed open while the app was replaced may ask for files that are gone. */
export { isOld };

/** Why a file may not have come. What a phone or a copied folder holds itself needs no network. */
export const WHY_MISSING =
  globalThis.location?.protocol === 'file:' ? '应用的文件可能不全' : '看看网络是不是断了';

/** The name of a script changes with it; a whiteboard page keeps its own, since others may link to it. */
export const stamped = (file: string, stamp: string): string =>
  file.endsWith('.html') ? `${file}?${stamp}` : file.replace(/\.\w+$/, `.${stamp}$&`);

/** Where this build has a file, by the file's plain name: `books/ana.js`. */
export const addressOf = (file: string): string => {
  const stamp = stamps[file];
  return stamp ? stamped(file, stamp) : file;
};
