import { quietly } from '../../base/quietly';
import { paperTitle } from './sheet';

const ROOT = 'paperPrintRoot';
const LEAST = 800;

let pageTitle: string | undefined;
let watch: ReturnType<typeof setInterval> | undefined;

/** Prints a copy of the sheet: everything else on the page is hidden meanwhile. */
export function paperPrint(): void {
  const sheet = document.getElementById('paperSheet');
  if (!sheet) return;
  document.getElementById(ROOT)?.remove();
  const root = document.createElement('div');
  root.id = ROOT;
  root.append(sheet.cloneNode(true));
  root.firstElementChild!.removeAttribute('id');
  document.body.append(root);
  pageTitle ??= document.title;
  // What browsers call the file.
  document.title = `${paperTitle()}_Orvessa`;
  quietly(() => print());
  tidyUp();
}

/** Some systems draw their preview only after the call has returned: the copy stays until the teacher is back. */
function tidyUp(): void {
  const since = performance.now();
  clearInterval(watch);
  watch = setInterval(() => {
    if (performance.now() - since < LEAST || document.hidden || !document.hasFocus()) return;
    clearInterval(watch);
    document.getElementById(ROOT)?.remove();
    document.title = pageTitle!;
    pageTitle = undefined;
  }, 200);
}
