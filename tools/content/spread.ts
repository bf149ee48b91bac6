import type { PrintedPage } from '../../src/catalogue/types';

/**
 * Pages for things that stand in order between two pages: those that are known stay, the others are spread
 * evenly between them and say so: "约 p85".
 */
export function spreadPages(known: readonly (number | undefined)[], from: number, to: number): PrintedPage[] {
  const anchors = known.flatMap((page, at) => (page === undefined ? [] : [[at, page] as const]));
  if (known[0] === undefined) anchors.unshift([0, from]);
  anchors.push([known.length, to + 1]);
  return known.map((page, index) => {
    if (page !== undefined) return page;
    const next = anchors.findIndex(([at]) => at > index);
    const [start, first] = anchors[next - 1]!;
    const [end, last] = anchors[next]!;
    return `约 p${Math.floor(first + ((index - start) * (last - first)) / (end - start))}`;
  });
}
