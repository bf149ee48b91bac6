import { PACKS } from '../../generated/packs';
import { idle } from '../base/idle';
import { bring, packsIn } from '../base/packs';
import { bookPack, curBook, figurePack } from './books';

/**
 * Brings every pack before somebody asks for it, what the next tap may need first. Ends at the first that fails:
 * whoever needs one of the others asks again.
 */
export async function bringAll(): Promise<void> {
  const { id } = curBook();
  const first = ['formulas', figurePack(id), 'figures/stills', bookPack(id)];
  for (const pack of [...first, ...PACKS, 'figures'].flatMap(packsIn)) {
    await new Promise<void>(idle);
    await bring([pack]);
  }
}
