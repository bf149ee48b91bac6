import { PACKS } from '../../generated/packs';
import { SHELF } from '../../generated/shelf';
import { bringFonts } from '../base/formula-fonts';
import { idle } from '../base/idle';
import { bring, packsIn } from '../base/packs';
import { getStage } from '../shell/stage';
import { bookPack, figurePack, isAtStage, openBook } from './shelf';

/**
 * Brings every pack before somebody asks for it, what the next tap may need first, and the fonts of the formulas. Ends
 * at the first that fails: whoever needs one of the others asks again.
 */
export async function bringAll(): Promise<void> {
  const { id } = openBook();
  const shelf = SHELF.filter(isAtStage(getStage())).map((book) => bookPack(book.id));
  const page = ['study', 'formulas', figurePack(id), 'figures/stills', bookPack(id)];
  const first = ['practice', 'english', 'stories', 'teaching', ...shelf, 'search'];
  await bringEach(page);
  await Promise.all([bringFonts(), bringEach([...first, ...PACKS, 'figures'])]);
}

async function bringEach(packs: readonly string[]): Promise<void> {
  for (const pack of packs.flatMap(packsIn)) {
    await new Promise<void>(idle);
    await bring([pack]);
  }
}
