import { whyNoSets } from '../account/ai/gate';
import { esc, mat } from '../base/text';
import { curBook, setBook, uniBooksOf } from '../catalogue/books';
import { isModelOpen } from '../catalogue/model-overlay';
import { CZ_MODEL, modelStageOf } from '../catalogue/models';
import type { UniBook } from '../catalogue/types';
import { act, drawnBy } from '../shell/act';
import { ARROW, button, segment, titled } from '../shell/markup';
import { menu } from '../shell/menu';
import { paint } from '../shell/paint';
import { getStage, STAGES, setStage } from '../shell/stage';
import { castToGoOn } from './class-quiz/cast';
import { toAskInClass } from './class-quiz/draw';
import { crossOf, entriesOf } from './content/entries';
import { tchFavCard } from './content/favourites';
import { ICO_CROSS, ICO_DESIGN, ICO_MODEL, ICO_PAPER, ICO_QUIZ } from './icons';
import { foldHead, rowWith, sideButton } from './markup';
import { hasUse, isDragged } from './whiteboard-use';

/** Which folds are open; they stay so while other pages are visited. */
export const folds = { TEACH_M_OPEN: false, TEACH_Q_OPEN: false };

export function renderTeach(): void {
  // Behind a whiteboard that comes back lies the list that it was opened from.
  if (isModelOpen()) folds.TEACH_M_OPEN = true;
  const lead = (sign: string, title: string, line: string, hash: string) =>
    `<button type="button" class="card entry" onclick="${act('goHash', hash)}"><span class="ico">${sign}</span>${titled(title, line)}${ARROW}</button>`;
  const designs = `${entriesOf('design').length} 个 · 课型 + 5E、BOPPPS、任务驱动…`;
  const shared = `${crossOf('初中').length} 个初中 · ${crossOf('高中').length} 个高中 · 主题式`;
  paint(
    'p-teach',
    `<header class="hdr"><h1 tabindex="-1">教学</h1></header>${scope()}${castToGoOn()}
    ${lead(ICO_DESIGN, '教学设计模型', designs, '#/list/design')}
    ${lead(ICO_PAPER, '组卷', '题库 / AI 补题 / 手动录入 · 排版预览 · 导出 PDF', '#/paper')}
    ${models()}${quiz()}${lead(ICO_CROSS, '跨学科设计', shared, '#/cross')}${tchFavCard()}`,
  );
}

function scope(): string {
  const stages = STAGES.map((stage) => segment(stage, stage === getStage(), act('teachStage', stage)));
  const lineOf = ({ name, chapter }: UniBook) =>
    mat(esc([name.replace(/^(?:初中|高中|大学)/, ''), chapter].filter(Boolean).join(' · ')));
  const current = curBook();
  const books = uniBooksOf(getStage()).map((book) => ({
    text: lineOf(book),
    call: act('teachBook', book.id),
    on: book.id === current.id,
  }));
  return `<section class="card tinted"><p class="lab">当前范围</p><div class="seg">${stages.join('')}</div>
    ${menu({ toggle: 'toggleBookMenu', look: 'book', label: lineOf(current), entries: books })}
    <p class="note">教学设计按通用课型整理，换册不影响；知识点模型和课堂小测跟着这里的学段走。</p></section>`;
}

/** What a whiteboard page is about, by its book. */
function fieldOf(key: string): string {
  const book = key.split(':')[0]!;
  if (/^ana2?$/.test(book)) return '数学分析';
  if (book === 'alg') return '高等代数';
  return book === 'geo' || book.indexOf('jh') > 0 ? '几何' : '代数';
}

/**
 * A card that folds. On wide windows an open one takes the whole row, and a closed one before it goes below: the
 * button that was pressed stays under the finger.
 */
const foldCard = (isOpen: boolean, head: string, body: () => string, isNextOpen = false) =>
  isOpen
    ? `<section class="card open">${head}${body()}</section>`
    : `<section class="card${isNextOpen ? ' below' : ''}">${head}</section>`;

function models(): string {
  const stage = getStage();
  const keys = Object.keys(CZ_MODEL).filter((key) => modelStageOf(key) === stage);
  const line = keys.length ? `${keys.length} 个 · 一章一个白板 · 可拖动投屏` : '这一学段还没做 · 先看初中的';
  const isOpen = folds.TEACH_M_OPEN;
  const head = foldHead('知识点模型', line, isOpen, act('teachModelToggle'), ICO_MODEL);
  const row = (key: string) => {
    const name = esc(CZ_MODEL[key]!.n);
    const use = hasUse(key) ? sideButton('用法', act('openMdlUse', key), `${name}：用法`) : '';
    const way = isDragged(key) ? ' · 可拖动' : '';
    return rowWith(mat(name), `${fieldOf(key)}${way} · 投屏用`, act('openModel', key), use);
  };
  // Few senior books have a list of their chapters.
  const also = stage === '高中' ? '有章目录的书，目录里也挂着同一份' : '同一份也挂在对应章节的章目录里';
  const body = () =>
    keys.length
      ? `<p class="note">点开就是可拖动的模型，投屏给学生看；${also}。</p><div class="twin models">${keys.map(row).join('')}</div>`
      : `<p class="note">${esc(stage)}的模型还在一点点补，先按学段把已有白板分开摆，免得点错。</p>`;
  return foldCard(isOpen, head, body, folds.TEACH_Q_OPEN);
}

function quiz(): string {
  const isOpen = folds.TEACH_Q_OPEN;
  const line = '按册 / 章节 / 知识点抽 3~5 题 · 大字投屏';
  const stages = STAGES.map((stage) => button(stage, act('teachQuizGo', stage), 'ghost'));
  const closed = whyNoSets();
  const more = closed
    ? `<p class="note">${closed}。${toAskInClass()}</p>`
    : `<p class="lab">没有存量题？去出题台出一套：</p><div class="pair three">${stages.join('')}</div>
      <p class="note">选哪个年级，出题台就按哪个年级的题库出；返回会回到这一页。</p>`;
  return foldCard(
    isOpen,
    foldHead('课堂小测', line, isOpen, act('teachQuizToggle'), ICO_QUIZ),
    () => `<div class="twin"><div>${button('抽一套小测', act('openTeachQuizBox'))}
      <p class="note">直接从「我的题库」里这一册出过的题中随机抽 3~5 道，点开看答案，不联网。</p></div>
      <div>${more}</div></div>`,
  );
}

const drawn = drawnBy(renderTeach);

export const homeActions = {
  teachStage: drawn(setStage),
  teachBook: drawn(setBook),
  teachModelToggle: drawn(() => {
    folds.TEACH_M_OPEN = !folds.TEACH_M_OPEN;
  }),
  teachQuizToggle: drawn(() => {
    folds.TEACH_Q_OPEN = !folds.TEACH_Q_OPEN;
  }),
};
