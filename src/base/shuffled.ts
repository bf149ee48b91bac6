/** The same list in a random order; with a seed, in one that depends on the seed alone. */
export function shuffled<T>(list: readonly T[], seed?: string): T[] {
  const next = seed === undefined ? Math.random : numbers(seed);
  const result = [...list];
  for (let i = result.length - 1; i > 0; i--) {
    const other = Math.floor(next() * (i + 1));
    [result[i], result[other]] = [result[other]!, result[i]!];
  }
  return result;
}

/** Numbers from 0 up to 1 that look random, and come again for the same seed. */
function numbers(seed: string): () => number {
  let state = 0;
  const mix = (value: number) => {
    state = Math.imul(state ^ value, 0x9e3779b1);
    state ^= state >>> 15;
    return (state >>> 0) / 2 ** 32;
  };
  for (const letter of seed) mix(letter.codePointAt(0)!);
  return () => mix(0x2545f491);
}
