/** The knowledge net: one fixed map of all points of the two analysis volumes, and the links between them. */

import { CH_TOC } from '../../../generated/catalogue';
import { NET_PLACES, NET_USES } from '../../../generated/net';
import { once } from '../../base/once';
import { bookOf, pointOf } from '../../catalogue/books';
import { uniGet } from '../../catalogue/progress';

export interface NetChapter {
  n: number;
  no: string;
  name: string;
  /** Centre and radius of the circle that holds the chapter's nodes. */
  x: number;
  y: number;
  r: number;
  bk: string;
  cnt: number;
}

export interface NetNode {
  id: string;
  t: string;
  x: number;
  y: number;
  ch: number;
  /** 1: a full lecture, drawn as a gold star. 0: a quick card, drawn as a dot. */
  deep: 0 | 1;
  /** Section, such as "3.1"; "0" for a point outside the numbered sections. */
  sec: string;
}

interface NetLink {
  a: number;
  b: number;
  /** s: next in the section. h: lecture to a card of its section. p: next section. c: next chapter.
   * g: b, in another chapter, goes on using a. */
  k: 's' | 'h' | 'p' | 'c' | 'g';
}

/** The whole map. */
interface NetMap {
  nodes: NetNode[];
  /** The number of a node by the id of its point. */
  index: ReadonlyMap<string, number>;
  /** In order: chapter n stands at n - 1. */
  chapters: NetChapter[];
  links: NetLink[];
  height: number;
  /** The height of the dashed line between the two volumes. */
  split: number;
}

const VOLUMES = ['ana', 'ana2'];

export const NET_W = 460;

export const netMap = once((): NetMap => {
  const nodes = VOLUMES.flatMap((book) =>
    (bookOf(book)?.points ?? []).map(({ id, title, tag, hide }): NetNode => {
      const [ch, x, y] = NET_PLACES[id]!;
      return { id, t: title, x, y, ch, deep: hide ? 0 : 1, sec: /^§([\d.]+)/.exec(tag)?.[1] ?? '0' };
    }),
  );
  const index = new Map(nodes.map(({ id }, at) => [id, at]));
  const chapters = chaptersOf(nodes);
  const last = chapters.at(-1)!;
  return {
    nodes,
    index,
    chapters,
    links: linksOf(nodes, index, chapters),
    height: Math.round(last.y + last.r + 40),
    split: splitOf(chapters),
  };
});

/** Outline of the gold star, about the node. */
export const NET_STAR = 'M0,-7.6L1.35,-1.35L7.6,0L1.35,1.35L0,7.6L-1.35,1.35L-7.6,0L-1.35,-1.35Z';

/** Chapter and section of the printed index, from its first page on. A node may stand beside its chapter's circle. */
export function printedPlace(id: string): { chapter: string; section: string } {
  const { ch = 0, sec } = pointOf(id)!;
  const { no, name, secs } = VOLUMES.flatMap((book) => CH_TOC[book] ?? [])[ch - 1]!;
  const section = secs.find((candidate) => candidate.sec === String(sec));
  return { chapter: `${no} ${name}`, section: section ? `§${ch}.${sec} ${section.name}`.trim() : '' };
}

/** Both volumes count their chapters through; what comes from another book was learned before them. */
const readingOrder = (id: string): number => {
  const { bookId, ch = 0, sec = 0 } = pointOf(id)!;
  return VOLUMES.includes(bookId) ? 100 * ch + sec : 0;
};

/** Whether a point stands in an earlier section than another. */
export const comesBefore = (id: string, other: string): boolean => readingOrder(id) < readingOrder(other);

export const netRec = (id: string): unknown => uniGet()[id] ?? null;
export const uniTitleOf = (id: string): string => pointOf(id)?.title ?? '';

/** Chapters wind down the map, left and right in turn, each as large as its nodes need. */
function chaptersOf(nodes: NetNode[]): NetChapter[] {
  let y = 70;
  let above = 0;
  return VOLUMES.flatMap((bk) => (CH_TOC[bk] ?? []).map(({ name }) => ({ bk, name }))).map(
    ({ bk, name }, index) => {
      const n = index + 1;
      const cnt = nodes.filter(({ ch }) => ch === n).length;
      const r = Math.max(26, 9.6 * Math.sqrt(cnt));
      y += index ? 0.6 * (above + r) + 34 : r;
      above = r;
      return {
        n,
        no: `第 ${n} 章`,
        name,
        x: NET_W / 2 + (n % 2 ? -104 : 104),
        y: tenth(y),
        r: tenth(r),
        bk,
        cnt,
      };
    },
  );
}

function splitOf(chapters: NetChapter[]): number {
  const start = chapters.findIndex(({ bk }) => bk === VOLUMES[1]);
  return tenth((chapters[start - 1]!.y + chapters[start]!.y) / 2);
}

function tenth(value: number): number {
  return Math.round(value * 10) / 10;
}

function linksOf(nodes: NetNode[], index: NetMap['index'], chapters: NetChapter[]): NetLink[] {
  const threads = new Map<string, number[]>();
  for (const [index, { sec }] of nodes.entries()) threads.set(sec, [...(threads.get(sec) ?? []), index]);
  const loose = threads.get('0') ?? [];
  const byNumber = new Intl.Collator('en', { numeric: true }).compare;
  const sections = [...threads].filter(([sec]) => sec !== '0').sort(([a], [b]) => byNumber(a, b));
  const chapterOf = (thread: number[]) => nodes[thread[0]!]!.ch;
  const inChapters = chapters.map(({ n }) =>
    sections.map(([, thread]) => thread).filter((thread) => chapterOf(thread) === n),
  );

  const made: NetLink[] = [];
  const link = (k: NetLink['k'], a: number | undefined, b: number | undefined) => {
    if (a !== undefined && b !== undefined) made.push({ a, b, k });
  };
  const chain = (k: NetLink['k'], list: number[][]) => {
    for (const [index, thread] of list.slice(1).entries()) link(k, list[index]!.at(-1), thread[0]);
  };

  for (const thread of threads.values()) {
    chain(
      's',
      thread.map((node) => [node]),
    );
    const hub = thread.find((node) => nodes[node]!.deep);
    for (const node of thread) if (!nodes[node]!.deep) link('h', hub, node);
  }
  for (const chapter of inChapters) chain('p', chapter);
  for (const ch of new Set(loose.map((node) => nodes[node]!.ch))) {
    link('p', loose.at(-1), inChapters[ch - 1]?.[0]?.[0]);
  }
  chain(
    'c',
    inChapters.map((chapter) => chapter.flat()),
  );
  for (const [id, users] of Object.entries(NET_USES)) {
    for (const user of users) link('g', index.get(id), index.get(user));
  }
  return made;
}
