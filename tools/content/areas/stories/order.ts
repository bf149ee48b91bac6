import { z } from 'zod';
import type { Band, Length } from '../../../../src/english/types';
import { text } from '../../fields';
import type { Report } from '../../report';
import { read, type YamlFile } from '../../yaml';

/** A story's place in the app's lists. */
export interface Entry {
  id: string;
  band: Band;
  len: Length;
  level: string;
}

const levels = z.record(z.string(), text);
const lengths = z.strictObject({ short: levels, mid: levels, long: levels });
const bands = z.strictObject({ gen: lengths, cet4: lengths, cet6: lengths });

/** `english/order.yaml`: the stories as the app lists them, by band and length, each with its level. */
export function readOrder(file: YamlFile, report: Report): Entry[] {
  const found = read(bands, file, report);
  if (!found) return [];
  return (Object.keys(found) as Band[]).flatMap((band) =>
    (Object.keys(found[band]) as Length[]).flatMap((len) =>
      Object.entries(found[band][len]).map(([id, level]) => ({ id, band, len, level })),
    ),
  );
}
