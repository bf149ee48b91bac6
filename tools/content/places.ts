import { splitItem } from '../../src/catalogue/index-item';
import type { Library } from './area';

interface Place {
  ch: number;
  sec?: number;
  extra?: 1;
}

/** "§2.1 · 实数连续性", "*1.7 · 不等式表示的区域"; nothing for a tag that begins with words, such as "核心定理". */
function placeInTag(tag: string): Place | undefined {
  const found = /^[§*]*\s*(\d+)(?:\.(\d+))?/.exec(tag);
  if (!found) return undefined;
  const [, chapter, section] = found;
  return {
    ch: Number(chapter),
    ...(section ? { sec: Number(section) } : {}),
    ...(tag.startsWith('*') ? { extra: 1 as const } : {}),
  };
}

/** Where the printed indexes name each point. */
function placesInIndex({ toc, links }: Library): Map<string, Place> {
  const places = new Map<string, Place>();
  for (const chapters of Object.values(toc)) {
    chapters.forEach(({ no, secs }, index) => {
      const ch = Number(/\d+/.exec(no)?.[0] ?? index + 1);
      for (const { sec, items } of secs) {
        for (const item of items) {
          const point = links[splitItem(item).key];
          if (point && !places.has(point)) places.set(point, { ch, sec: Number(sec) });
        }
      }
    });
  }
  return places;
}

/**
 * Writes into each point where it stands in its book. A tag that names a section alone, "§2 · 映射", or none, leaves
 * it to the printed index, then to the knowledge net.
 */
export function placePoints(library: Library): void {
  const printed = placesInIndex(library);
  for (const { point } of library.points.values()) {
    const own = placeInTag(point.tag);
    const net = library.netChapters.get(point.id);
    const place = own?.sec === undefined ? (printed.get(point.id) ?? own ?? (net ? { ch: net } : {})) : own;
    Object.assign(point, place);
  }
}
