import { idle } from '../base/idle';
import { bring } from '../base/packs';
import { words } from '../catalogue/markup';
import type { FullLecture } from './types';

const warm = new Set<string>();

const textsOf = (value: unknown): string[] => {
  if (typeof value === 'string') return value.includes('$') ? [value] : [];
  return value && typeof value === 'object' ? Object.values(value).flatMap(textsOf) : [];
};

/** The first formula of a run takes ten times as long as later ones. */
export async function warmTypesetter(): Promise<void> {
  await new Promise<void>(idle);
  await bring(['formulas']);
  idle(() => words('$$\\lim_{n\\to\\infty}\\left|\\frac{a_n^2}{\\sqrt b}\\right|\\leqslant\\varepsilon$$'));
}

/** Sets the formulas of the other steps while the reader reads, a text at a time. */
export function warmUp(id: string, lecture: FullLecture): void {
  if (warm.has(id)) return;
  warm.add(id);
  const texts = textsOf(lecture);
  const next = () => {
    const text = texts.shift();
    if (text === undefined) return;
    words(text);
    idle(next);
  };
  idle(next);
}
