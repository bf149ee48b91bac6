/**
 * Pages for `count` things that stand in order between two pages: those that are known stay, the others are
 * spread evenly between them.
 */
export function spreadPages(count: number, from: number, to: number, known: Map<number, number>): number[] {
  const anchors = [...known].sort(([a], [b]) => a - b);
  if (!known.has(0)) anchors.unshift([0, from]);
  anchors.push([count, to + 1]);
  return Array.from({ length: count }, (_, index) => {
    const next = anchors.findIndex(([at]) => at > index);
    const [start, first] = anchors[next - 1]!;
    const [end, last] = anchors[next]!;
    return Math.floor(first + ((index - start) * (last - first)) / (end - start));
  });
}
