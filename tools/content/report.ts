/** Where something stands. */
export interface Place {
  /** Below `content/`; what lies elsewhere begins with `src/` or `models/`. */
  file: string;
  line: number;
}

export interface Fault extends Place {
  text: string;
}

export const isCode = (file: string): boolean => /^(?:src|models)\//.test(file);

export const pathOf = (file: string): string => (isCode(file) ? file : `content/${file}`);

/** As people read it, with a place that editors open. */
export const faultLine = ({ file, line, text }: Fault): string => `${pathOf(file)}:${line}  ${text}`;

export const countOf = (faults: number): string => (faults === 1 ? '1 fault' : `${faults} faults`);

/** Collects what is wrong (faults) and what may be wrong (doubts). */
export class Report {
  readonly faults: Fault[] = [];
  readonly doubts: Fault[] = [];
  readonly #places = new WeakMap<object, Place>();

  fault(place: Place, text: string): void {
    this.faults.push({ file: place.file, line: place.line, text });
  }

  /** Notes where a record was read, so that rules that see only the record can name its line. */
  remember<T extends object>(record: T, place: Place): T {
    this.#places.set(record, place);
    return record;
  }

  /** A fault of a record read earlier. */
  wrong(record: object, text: string): void {
    this.fault(this.placeOf(record), text);
  }

  doubt(record: object, text: string): void {
    this.doubts.push({ ...this.placeOf(record), text });
  }

  placeOf(record: object): Place {
    return this.#places.get(record) ?? { file: 'content', line: 1 };
  }
}
