import { SLIDERS } from '../../generated/lists';
import { areHere } from '../base/packs';
import { UNI_POINTS } from '../catalogue/books';
import { words } from '../catalogue/markup';
import { figurePack } from '../catalogue/shelf';
import { act } from '../shell/act';
import { stillComing } from '../shell/awaited';
import { IMP_PACK, impBlock, impSet } from '../stepper/improper';
import { firstStop, MU, muMove, stepperBlock } from '../stepper/registry';
import { isViz, vizBlock, vizMove } from '../stepper/viz';

/** A figure with a slider: its markup, and what draws it once the markup is on the page. */
export interface Model {
  markup: string;
  draw: () => void;
}

const isHere = (key: string) => Boolean(MU[key]) || isViz(key) || (key === 'imp' && areHere([IMP_PACK]));

/** The figures that a page still waits for: first those of its book, then all, if its slider is not among them. */
export function figuresToCome(book: string, key: string | undefined): string[] {
  const own = [figurePack(book), 'figures/stills'];
  if (!areHere(own)) return own;
  return key === undefined || isHere(key) || areHere(['figures']) ? [] : ['figures'];
}

/** Stands in for a slider whose pack is on its way: a page shows its text at once. */
const coming = (): Model => ({ markup: stillComing('正在取图…'), draw: () => {} });

/** The model of the registry under a key; nothing for a key that it lacks. */
export function stepperOf(key: string | undefined, wanted?: number): Model | undefined {
  if (key === undefined) return undefined;
  if (!isHere(key) && !areHere(['figures'])) return coming();
  if (!MU[key]) return undefined;
  const first = firstStop(key, wanted);
  return { markup: stepperBlock(key, first), draw: () => muMove(key, first, true) };
}

/** Any model that a lecture's picture may name. */
export function modelOf(key: string | undefined, wanted?: number): Model | undefined {
  if (key === 'imp' && isHere(key)) return { markup: impBlock(), draw: () => impSet('a', 1) };
  const stepper = stepperOf(key, wanted);
  if (stepper || key === undefined || !isViz(key)) return stepper;
  return { markup: vizBlock(key), draw: () => vizMove(key, 2, true) };
}

const USERS = 3;

/** The first other points that show the same model. */
export function muReuse(type: string | undefined, cur: string): string {
  if (!type) return '';
  const users = UNI_POINTS.filter(({ id }) => id !== cur && SLIDERS[id] === type);
  const links = users
    .slice(0, USERS)
    .map(
      ({ id, title }) =>
        `<button type="button" class="ax" onclick="${act('reuseOpen', id)}">${words(title || id)}</button>`,
    );
  return links.length ? `<p class="note reuse">同一张图还用在：${links.join(' · ')}</p>` : '';
}
