import { boardName } from '../catalogue/board-views';
import { pointOf } from '../catalogue/books';
import { words } from '../catalogue/markup';
import { act } from '../shell/act';
import { ONWARD } from '../shell/markup';
import { qzModelOfPoint, qzModelsOf } from './chapter-points';
import { qzStrip } from './question-text';
import { qzUni } from './question-types';
import { type Hit, qzThmHits, qzThmHitsStrict, qzUniHits } from './theorem-hits';

/** Small ways from a question or a textbook passage to the page that explains it. */

function chips(label: string, hits: readonly Hit[], look = ''): string {
  if (!hits.length) return '';
  const open = ({ k, u, about }: Hit) => {
    if (!k) return act('goHash', u!);
    return about ? act('openModelAt', k, about) : act('openModel', k);
  };
  const chip = (hit: Hit) =>
    `<button type="button" class="chip ${look}" ${hit.says ? `title="${hit.says}"` : ''} onclick="${open(hit)}">${words(hit.n)}${ONWARD}</button>`;
  return `<div class="chips ways">${label && `<span class="lab">${label}</span>`}${hits.map(chip).join('')}</div>`;
}

/** The whiteboard pages of several points, each open at what it shows of them. */
const boards = (ids: readonly string[]): Hit[] =>
  qzModelsOf(ids).map((k) => {
    const about = ids.flatMap((id) => (qzModelOfPoint(id) === k ? pointOf(id)!.title : []));
    return { n: boardName(k, about), k, about };
  });

/** Above a set: the whiteboard pages of its chapters, or at university its lectures. */
export function qzModelChips(ids: readonly string[]): string {
  const lectures = qzUni() ? ids.flatMap((id) => pointOf(id) ?? []) : [];
  if (lectures.length) {
    const hits = lectures.map(({ id, title }): Hit => ({ n: title.slice(0, 12), u: `#/uni/${id}` }));
    return chips('本题模型', hits.slice(0, 3));
  }
  return ofChapters(boards(ids), 3);
}

const ofChapters = (hits: readonly Hit[], most: number, look = ''): string =>
  chips(hits.length > 1 ? '相关章图' : '本章图', hits.slice(0, most), look);

/** Under a graded question: what explains the theorems that it used, else the pages of its chapters. */
export function qzThmChips(use: string | undefined, ids: readonly string[]): string {
  if (!use?.trim()) return '';
  const lectures = qzUniHits(use);
  const hits = lectures.length ? lectures : qzThmHits(use);
  if (hits.length) return chips('看图', hits, 'gold');
  return chips('本章图', boards(ids).slice(0, 2));
}

const STATES_SOMETHING = /^(?:定理|推论|引理|公式|性质|法则)/;
/** Longer paragraphs tell a story in which names only occur. */
const LONGEST = 200;

/**
 * Below a textbook passage: what explains the first paragraph that states or names a theorem. Where none does, there is
 * still the whiteboard of its chapter.
 */
export function passageChips(paragraphs: readonly string[], point = ''): string {
  for (const paragraph of paragraphs) {
    const text = qzStrip(paragraph).replace(/\s+|\\[a-zA-Z]+|[${}]/g, '');
    if (!text || text.length > LONGEST) continue;
    const named = qzThmHitsStrict(text);
    if (!named.length && !STATES_SOMETHING.test(text)) continue;
    const hits = qzUni() ? otherLectures(text, point) : withChapter(named, point);
    if (hits.length)
      return qzModelOfPoint(point) ? ofChapters(hits, 2, 'gold') : chips('', hits.slice(0, 2), 'gold');
  }
  return ofChapters(withChapter([], point), 2, 'gold');
}

/** A way to the page that one is on leads nowhere. */
const otherLectures = (text: string, point: string): Hit[] =>
  qzUniHits(text).filter(({ u }) => u !== `#/uni/${point}`);

function withChapter(named: readonly Hit[], point: string): Hit[] {
  const own = boards([point]);
  const section = pointOf(point)?.title ?? '';
  const others = named.filter(({ k }) => k !== own[0]?.k);
  const theorems = others.map((hit) => ({
    ...hit,
    about: [...(hit.about ?? []), section],
    says: '看这条定理的白板',
  }));
  return [...own.map((hit) => ({ ...hit, says: '看这一章的白板' })), ...theorems];
}
