import { PACKS } from '../../generated/packs';
import { SHELF } from '../../generated/shelf';
import { idle } from '../base/idle';
import { bring, packsIn } from '../base/packs';
import { getStage } from '../shell/stage';
import { bookPack, figurePack, isAtStage, openBook } from './shelf';

/**
 * Brings every pack before somebody asks for it, what the next tap may need first. Ends at the first that fails:
 * whoever needs one of the others asks again.
 */
export async function bringAll(): Promise<void> {
  const { id } = openBook();
  const shelf = SHELF.filter(isAtStage(getStage())).map((book) => bookPack(book.id));
  const page = ['study', 'formulas', figurePack(id), 'figures/stills', bookPack(id)];
  const first = [...page, 'practice', 'english', 'stories', ...shelf, 'search'];
  for (const pack of [...first, ...PACKS, 'figures'].flatMap(packsIn)) {
    await new Promise<void>(idle);
    await bring([pack]);
  }
}
