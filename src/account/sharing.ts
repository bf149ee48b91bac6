import { asMap, asText } from '../base/shape';
import { readMap, readText, write, writeJson } from '../base/storage';
import { jvApi } from './server';
import { serverMode } from './session';

/** One kind of thing that learners share with everybody. */
interface ShareKind<T> {
  /** Under this key the device keeps what went up: fingerprint to file name. */
  mapKey: string;
  /** Under this key it notes that the learner has been asked whether to share. */
  askKey: string;
  path: () => string;
  /** Equal for two things that count as the same. */
  fingerprint: (thing: T) => string;
  fileName: (thing: T) => string;
  payload: (thing: T) => object;
}

/** Each thing goes up once from a device. */
export class Sharing<T> {
  readonly #underWay = new Set<string>();

  constructor(private readonly kind: ShareKind<T>) {}

  state(thing: T): 'open' | 'under way' | 'shared' {
    const key = this.kind.fingerprint(thing);
    if (Object.hasOwn(readMap(this.kind.mapKey), key)) return 'shared';
    return this.#underWay.has(key) ? 'under way' : 'open';
  }

  /**
   * True when everybody can see it now. Whatever goes wrong, nothing is noted and it can be tried again.
   * `again` replaces what went up before.
   */
  async upload(thing: T, again = false): Promise<boolean> {
    if (!serverMode()) return false;
    if (this.state(thing) === 'shared' && !again) return true;
    const { mapKey, fingerprint, path, fileName, payload } = this.kind;
    const key = fingerprint(thing);
    const name = asText(readMap(mapKey)[key]) || fileName(thing);
    this.#underWay.add(key);
    try {
      const response = await jvApi(path(), { method: 'POST', body: { name, content: payload(thing) } });
      const { ok } = asMap(await response.json());
      if (!response.ok || ok !== true) return false;
      writeJson(mapKey, { ...readMap(mapKey), [key]: name });
      return true;
    } catch {
      return false;
    } finally {
      this.#underWay.delete(key);
    }
  }

  wasAsked(): boolean {
    return Boolean(readText(this.kind.askKey));
  }

  /** Whether to ask the learner now. It happens once on a device, so the question counts as asked. */
  mayAsk(thing: T): boolean {
    const { askKey } = this.kind;
    if (!serverMode() || this.state(thing) === 'shared' || this.wasAsked()) return false;
    write(askKey, '1');
    return true;
  }
}
