import { fnv1a } from '../../../../src/base/hash';

/**
 * Where the right option of each question stands: as often first as second and third, and never three
 * times alike in a story. Only the story's id decides, because learners' stored answers are places.
 */
export function rightPlaces(id: string, questions: number): number[] {
  const places: number[] = [];
  for (let rest = fnv1a(id); places.length < questions; rest = Math.floor(rest / 3)) {
    const place = rest % 3;
    if (places.filter((taken) => taken === place).length < 2) places.push(place);
  }
  return places;
}

/** Authors write the right option first. */
export const placeOption = ([right, ...wrong]: readonly string[], place: number): string[] => [
  ...wrong.slice(0, place),
  right!,
  ...wrong.slice(place),
];
