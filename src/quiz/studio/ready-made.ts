import { METH } from '../../../generated/methods';
import { esc } from '../../base/text';
import { bookOf, curBook, pointOf, uniBooksOf } from '../../catalogue/books';
import { briefOf } from '../../catalogue/briefs';
import { isQuick, words } from '../../catalogue/markup';
import { uniRec } from '../../catalogue/progress';
import { act } from '../../shell/act';
import { awaited } from '../../shell/awaited';
import { button, rowEntry } from '../../shell/markup';
import { getStage } from '../../shell/stage';
import { chapterGroups } from '../chapter-groups';
import { inBooks, qzCz, qzUni } from '../question-types';
import { pickedPoints, type StudioPoint } from './points';

const MOST = 5;
/** Quick cards ask nothing. */
const hasQuestions = ({ id }: Pick<StudioPoint, 'id'>) => pointOf(id)?.tutor === true && !isQuick(id);

const methods = () => (qzUni() ? '' : button('看解题方法卡', act('goHash', '#/meth'), 'ghost'));

/** Where no AI can be asked, the questions that the lectures bring are one tap away. */
export function readyMade(): string {
  if (qzCz())
    return `<section class="card"><p>${inBooks()}</p>${button('去课本看', act('goHash', '#/chapter'))}</section>`;
  const picked = pickedPoints();
  if (!picked.length) return next();
  const own = picked.filter(hasQuestions);
  if (own.length) return lectures(own);
  const chapter = chapterOf(picked);
  const others = chapter.filter(hasQuestions).slice(0, MOST);
  return others.length
    ? lectures(others, `选中的${picked.length > 1 ? '几条' : '这条'}只有速览卡，同一章里有题的是：`)
    : cards(picked, chapter, '这一章');
}

function lectures(points: readonly StudioPoint[], whose = ''): string {
  const rows = points.map(({ id, title }, i) =>
    button(`做「${words(title)}」的追问`, act('qzLecture', id), i ? 'ghost' : ''),
  );
  return `<section class="card"><p>${inBooks()}${whose}</p>
    ${rows.join('') || button('去课本选一节', act('goHash', '#/chapter'))}${methods()}</section>`;
}

/** Nothing is picked: what follows the last lecture learned in the book, or in the next one that has something left. */
function next(): string {
  const here = curBook();
  if (!here.points.some(hasQuestions))
    return cards(here.points.slice(0, MOST), here.points, `《${esc(here.name)}》`);
  for (const { name, points } of [here, ...uniBooksOf(getStage())]) {
    const asking = points.filter(hasQuestions);
    const isDone = asking.map(({ id }) => uniRec(id).done === true);
    const following = isDone.lastIndexOf(true) + 1;
    const open = [...asking.slice(following), ...asking.slice(0, following)].filter(
      ({ id }) => !uniRec(id).done,
    );
    if (open.length) return lectures(open.slice(0, MOST), `《${esc(name)}》里接下来还没学完的：`);
  }
  return lectures([]);
}

/** All points of the chapters that the picked ones stand in. */
const chapterOf = (picked: readonly StudioPoint[]) =>
  [...new Set(picked.flatMap(({ id }) => bookOf(pointOf(id)?.bookId ?? '') ?? []))]
    .flatMap(chapterGroups)
    .flatMap(({ points }) => (points.some(({ id }) => picked.some((one) => one.id === id)) ? points : []));

/** A chapter or book without any question: the methods that build on it, each with a worked example, and its quick cards. */
function cards(picked: readonly StudioPoint[], chapter: readonly StudioPoint[], place: string): string {
  const ids = new Set(chapter.map(({ id }) => id));
  const solving = () => {
    const rows = Object.entries(METH)
      .filter(([, { rel = [] }]) => rel.some((id) => ids.has(id)))
      .map(([id, { n, sub }]) => rowEntry(words(n), words(sub), act('goHash', `#/meth/${id}`)));
    return rows.length ? `<p class="lab">用得上的方法卡，每张带一道例题</p>${rows.join('')}` : '';
  };
  const quick = picked.map(({ id, title }) =>
    rowEntry(words(title), words(briefOf({ id })), act('qzLecture', id)),
  );
  return `<section class="card"><p>${place}只有速览卡，没有现成的题。</p>
    ${qzUni() ? '' : awaited(['methods'], 'current', solving)}<p class="lab">速览卡</p>${quick.join('')}${methods()}</section>`;
}
