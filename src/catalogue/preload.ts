import { PACKS } from '../../generated/packs';
import { idle } from '../base/idle';
import { bring, packsIn } from '../base/packs';
import { bookPack, figurePack, openBook } from './shelf';

/**
 * Brings every pack before somebody asks for it, what the next tap may need first. Ends at the first that fails:
 * whoever needs one of the others asks again.
 */
export async function bringAll(): Promise<void> {
  const { id } = openBook();
  const first = ['study', 'formulas', figurePack(id), 'figures/stills', bookPack(id), 'practice', 'english'];
  for (const pack of [...first, ...PACKS, 'figures'].flatMap(packsIn)) {
    await new Promise<void>(idle);
    await bring([pack]);
  }
}
