/*
 * Checks the knowledge net and emits two tables: the place of each point, as chapter, x and y, and
 * the points listed for it under `uses`. It also notes the chapter of each placed point in the
 * library. Books must be read first, as the tags and the full list of points come from them.
 */
import { z } from 'zod';
import type { Area, Library } from '../area';
import { texts } from '../fields';
import type { Report } from '../report';
import { read } from '../yaml';

const place = z
  .string()
  .regex(/^\d+ \d+$/, 'must be x and y, as in 309 183')
  .transform((value) => value.split(' ').map(Number) as [number, number]);

const net = z.strictObject({
  places: z.record(z.string().regex(/^\d+$/), z.record(z.string(), place)),
  uses: z.record(z.string(), texts),
});

/** `net.yaml`: where the points of the two analysis volumes stand on the knowledge net. */
export const knowledgeNet: Area = {
  files: /^net\.yaml$/,
  // Takes the first file only; without it, or if it can't be read, both tables are empty.
  build([file], library, report) {
    const data = file && read(net, file, report);
    const places: Record<string, [chapter: number, x: number, y: number]> = {};
    for (const [chapter, points] of Object.entries(data?.places ?? {})) {
      for (const [id, [x, y]] of Object.entries(points)) {
        const where = file!.placeOf(['places', chapter, id]);
        if (places[id]) report.fault(where, `“${id}” has two places`);
        // A tag like “§3.2 …” gives chapter 3. With no such tag, or no such point, the file's own
        // chapter stands in, so this check stays quiet.
        const tagged = /^§(\d+)/.exec(library.points.get(id)?.point.tag ?? '')?.[1] ?? chapter;
        if (tagged !== chapter) report.fault(where, `the tag of “${id}” puts it in chapter ${tagged}`);
        places[id] = [Number(chapter), x, y];
        library.netChapters.set(id, Number(chapter));
      }
    }
    for (const [id, users] of Object.entries(data?.uses ?? {})) {
      for (const name of [id, ...users]) {
        if (!places[name]) report.fault(file!.placeOf(['uses', id]), `“${name}” has no place on the net`);
      }
    }
    // Skipped without data, or every point of the two books would be reported as missing.
    if (data) everyPointHasPlace(places, library, report);
    return [
      { module: 'net', name: 'NET_PLACES', value: places, type: 'Record<string, [number, number, number]>' },
      { module: 'net', name: 'NET_USES', value: data?.uses ?? {}, type: 'Record<string, string[]>' },
    ];
  },
};

function everyPointHasPlace(places: Record<string, unknown>, library: Library, report: Report): void {
  const points = ['ana', 'ana2'].flatMap((id) => library.book(id)?.points ?? []);
  for (const point of points) {
    if (!places[point.id]) report.wrong(point, `“${point.id}” has no place in net.yaml`);
  }
  // The reverse check: a placed id must belong to one of the two books.
  const ids = new Set(points.map(({ id }) => id));
  for (const id of Object.keys(places)) {
    if (!ids.has(id)) report.fault({ file: 'net.yaml', line: 1 }, `“${id}” is no point of the two volumes`);
  }
}
