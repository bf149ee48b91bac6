import { createRequire } from 'node:module';
import { OLDEST } from './rewrite';

/** A feature in the table that Mozilla keeps of what browsers can do. */
export interface Feature {
  [part: string]: Feature | undefined;
}

export const features: Feature = createRequire(import.meta.url)('@mdn/browser-compat-data');

interface Statement {
  version_added: string | boolean | null;
  flags?: unknown;
  prefix?: string;
  alternative_name?: string;
}

/** Which of the oldest browsers have no such thing, and since when others do; nothing when all have it. */
export function lacking(feature: Feature): string | undefined {
  const { support } = feature.__compat as unknown as { support: Record<string, Statement | Statement[]> };
  const late = Object.entries(OLDEST).flatMap(([browser, oldest]) => {
    const whole = [support[browser] ?? []]
      .flat()
      .filter((entry) => !entry.flags && !entry.alternative_name && !entry.prefix);
    const since = Math.min(...whole.map(({ version_added }) => numberOf(version_added)));
    return since > oldest
      ? `${browser} ${Number.isFinite(since) ? `has it from ${since} on` : 'never has it'}`
      : [];
  });
  return late.join(', ') || undefined;
}

const numberOf = (version: Statement['version_added']) =>
  typeof version === 'string' && /\d/.test(version) ? Number.parseFloat(version.replace('≤', '')) : Infinity;

export const isFeature = (found: Feature | undefined): found is Feature => Boolean(found?.__compat);
