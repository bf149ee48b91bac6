import { fitMath } from '../../base/formula';
import { once } from '../../base/once';
import { quietly } from '../../base/quietly';
import { parseHash } from '../../shell/router';
import { paperSheetHtml, paperTitle } from './sheet';
import { basketItems } from './state';

const ROOT = 'paperPrintRoot';
const PRINTING = 'printing-paper';
/** How long (ms) the copy stays at least: after the call to print, and while the browser prints. */
const LEAST = 800;
const PRINTS = 10_000;

let pageTitle: string | undefined;
let watch: ReturnType<typeof setInterval> | undefined;

/** Lays out the sheet as it is on paper: everything else on the page is hidden while that prints. */
function layOut(): void {
  document.getElementById(ROOT)?.remove();
  const root = document.createElement('div');
  root.id = ROOT;
  root.innerHTML = paperSheetHtml();
  root.firstElementChild!.removeAttribute('id');
  document.body.append(root);
  fitMath(root);
  document.documentElement.classList.add(PRINTING);
  pageTitle ??= document.title;
  // What browsers call the file.
  document.title = `${paperTitle()}_Orvessa`;
  tidyUp();
}

/** Some systems draw their preview only after the call has returned: the copy stays until the teacher is back. */
function tidyUp(least = LEAST): void {
  const since = performance.now();
  clearInterval(watch);
  watch = setInterval(() => {
    if (performance.now() - since < least || document.hidden || !document.hasFocus()) return;
    clearInterval(watch);
    document.getElementById(ROOT)?.remove();
    document.documentElement.classList.remove(PRINTING);
    document.title = pageTitle!;
    pageTitle = undefined;
  }, 200);
}

export function paperPrint(): void {
  layOut();
  quietly(() => print());
}

/** The browser's own way to print brings the same sheet: nobody wants the composer on paper. */
export const listenForPrint = once(() => {
  const isLaidOut = () => document.getElementById(ROOT) !== null;
  addEventListener('beforeprint', () => {
    const isOpen = parseHash(location.hash).page === 'paper';
    if (isOpen && basketItems().length && !isLaidOut()) layOut();
    if (isLaidOut()) tidyUp(PRINTS);
  });
  addEventListener('afterprint', () => {
    if (isLaidOut()) tidyUp();
  });
});
