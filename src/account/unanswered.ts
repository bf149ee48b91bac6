import { fnv1a } from '../base/hash';
import { asList } from '../base/shape';
import { readMap, writeJson } from '../base/storage';

/**
 * Sign-ups without an answer: the account may be there all the same, and its invite code spent. So the IDs that were
 * asked for stay on the device, by what stands for the code.
 */
const UNANSWERED = 'jv_signup_v1';

export const unanswered = (code: string): string[] => asList(readMap(UNANSWERED)[fnv1a(code)]).map(String);

export function noteUnanswered(code: string, ids: readonly string[]): void {
  const { [fnv1a(code)]: _, ...others } = readMap(UNANSWERED);
  writeJson(UNANSWERED, ids.length ? { ...others, [fnv1a(code)]: ids } : others);
}
