import { fitMath } from './formula';
import { idle } from './idle';

const faces = () => [...(document.fonts ?? [])];

/** Its faces come anew with it: one that has failed is never asked for again. */
function renewStyles(): Promise<void> {
  const old = document.querySelector<HTMLLinkElement>('link[rel="stylesheet"]')!;
  const styles = old.cloneNode() as HTMLLinkElement;
  return new Promise((done, fail) => {
    styles.onload = () => {
      old.remove();
      done();
    };
    styles.onerror = () => {
      styles.remove();
      fail(new Error('The style sheet has not come.'));
    };
    old.after(styles);
  });
}

/**
 * Formulas are set in fonts that a browser fetches for the first letter it draws, and by then the network may be gone:
 * in another font f′(x) reads as f(x). Fails with the first that can't be had.
 */
export async function bringFonts(): Promise<void> {
  const hasFailed = faces().some(({ status }) => status === 'error');
  if (hasFailed) await renewStyles();
  await new Promise<void>(idle);
  for (const face of faces()) await face.load();
  if (hasFailed) fitMath();
}
