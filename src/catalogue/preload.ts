import { PACKS } from '../../generated/packs';
import { idle } from '../base/idle';
import { bring } from '../base/packs';
import { bookPack, curBook } from './books';

/**
 * Brings every pack before somebody asks for it, what the next tap may need first. Ends at the first that fails:
 * whoever needs one of the others asks again.
 */
export async function bringAll(): Promise<void> {
  for (const pack of ['formulas', 'figures', bookPack(curBook().id), ...PACKS]) {
    await new Promise<void>(idle);
    await bring([pack]);
  }
}
