/** At most `k` entries, evenly spread in their order: the first and the last are always among them. */
export function evenPick<T>(list: readonly T[], k: number): T[] {
  if (list.length <= k) return [...list];
  return Array.from({ length: k }, (_, i) => list[Math.round((i * (list.length - 1)) / (k - 1))]!);
}
