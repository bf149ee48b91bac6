/**
 * Pages for things that stand in order between two pages: those that are known stay, the others are spread
 * evenly between them.
 */
export function spreadPages(known: readonly (number | undefined)[], from: number, to: number): number[] {
  const anchors = known.flatMap((page, at) => (page === undefined ? [] : [[at, page] as const]));
  if (known[0] === undefined) anchors.unshift([0, from]);
  anchors.push([known.length, to + 1]);
  return known.map((_, index) => {
    const next = anchors.findIndex(([at]) => at > index);
    const [start, first] = anchors[next - 1]!;
    const [end, last] = anchors[next]!;
    return Math.floor(first + ((index - start) * (last - first)) / (end - start));
  });
}
