import { aiClosed, whyNoSets } from '../../account/ai/gate';
import { esc } from '../../base/text';
import { qzT } from '../../quiz/question-text';
import { act, VALUE } from '../../shell/act';
import { BACKWARD, button, choice, link, ONWARD } from '../../shell/markup';
import { piece } from '../../shell/paint';
import { getStage } from '../../shell/stage';
import { paperAiPanelHtml } from './ai-panel';
import { paperManualCardHtml } from './form';
import { basketButton, begunQuestion, card, paperTypeTag, stepButtons } from './parts';
import {
  basketItems,
  PAPER_CFG,
  PAPER_TYPE_NAME,
  PAPER_TYPES,
  type PaperItem,
  paper,
  paperTotal,
  type Source,
} from './state';

/** Step 2: questions are picked from the bank, asked of the AI or typed. */
export function paperStep2Html(): string {
  const { src } = PAPER_CFG;
  return (
    sources() +
    paperBasketCardHtml() +
    (src === '手动' ? paperManualCardHtml() : paperPoolInnerHtml()) +
    stepButtons(act('paperStep', 1), act('paperStep', 3, true), [
      `${BACKWARD}上一步`,
      `下一步：编排${ONWARD}`,
    ])
  );
}

const SOURCES: Record<Source, { name: string; note: (stage: string) => string }> = {
  题库: {
    name: '我的题库',
    note: (stage) =>
      `从「我的题库」里挑：每个学段（初中 / 高中 / 大学）对应各自的题库，这里只列当前学段（${stage}）的题；在出题台出过的每套题都会自动出现在下面。`,
  },
  AI: {
    name: 'AI 补题',
    note: () =>
      'AI 补题：按卷篮里已选题的知识点出题（可再填关键词缩小范围）；卷篮为空时按当前教材出。一次补 3 道：选择、填空、解答各一道，直接加入卷篮。',
  },
  手动: {
    name: '手动录入',
    note: () => '手动录入适合临时补充或录课本原题；保存后直接进卷篮，也能随时回来编辑。',
  },
};

function sources(): string {
  const { src, filter, kw } = PAPER_CFG;
  const chips = Object.entries(SOURCES).map(([id, { name }]) =>
    choice(name, id === src, act('paperSet', 'src', id as Source)),
  );
  const search = `<div class="search"><input id="ppKw" type="search" aria-label="搜索题目" placeholder="搜索题干 / 知识点 / 题型" value="${esc(kw)}"
    oninput="${act('paperKwInput', VALUE)}">${kw && `<button type="button" class="link" id="ppKwClear" onclick="${act('paperKwClear')}">清除</button>`}</div>`;
  const filters = (['全部', ...PAPER_TYPES] as const).map((type) =>
    choice(type === '全部' ? type : PAPER_TYPE_NAME[type], type === filter, act('paperSet', 'filter', type)),
  );
  const help = `<button type="button" class="help" aria-label="选题怎么用" onclick="${act('paperSelHelp', true)}">?</button>`;
  return card(
    '② 选题 · 题源',
    `<div class="chips">${chips.join('')}</div><p class="note">${SOURCES[src].note(esc(getStage()))}</p>
    ${src === '题库' ? search : ''}${src === '手动' ? '' : `<div class="chips">${filters.join('')}</div>`}`,
    help,
  );
}

function paperBasketCardHtml(): string {
  const count = basketItems().length;
  const isTyping = PAPER_CFG.src === '手动';
  const empty = isTyping
    ? '还没有题：在下面录一道，它就进卷篮。'
    : '还没有题：从下面挑题加入，或点下面「手动加一题」自己写一道（支持真实题干）。';
  const note = count
    ? '卷篮里的题会在第 ③ 步按题型分组、调顺序、改分值。'
    : `${empty}别的设备上排的，留在那台设备上。`;
  const add = isTyping ? '' : button('＋ 手动加一题（录真实题目）', act('paperQuickAdd'), 'ghost dashed');
  const begun = PAPER_CFG.form.open ? '' : begunQuestion();
  return card(
    `卷篮 <small>${count} 题 · ${paperTotal()} 分</small>`,
    `<p class="note">${note}</p>${begun}${add}`,
    count ? link('一键清空', act('paperClearAsk'), 'warn') : '',
  );
}

const searched = new WeakMap<PaperItem, string>();
/** All that the search looks at, in small letters. */
function textOf(item: PaperItem): string {
  let text = searched.get(item);
  if (text === undefined) {
    const { type, q, kp, ans, why, opts = [] } = item;
    text = [type, PAPER_TYPE_NAME[type], q, kp, ans, why, ...opts].join(' ').toLowerCase();
    searched.set(item, text);
  }
  return text;
}

/** The field for it stands above the bank alone. */
const searchWord = () => (PAPER_CFG.src === '题库' ? PAPER_CFG.kw.trim() : '');

function listed(): PaperItem[] {
  const { src, filter } = PAPER_CFG;
  const word = searchWord().toLowerCase();
  return paper.PAPER_POOL.filter(
    (item) =>
      (src === 'AI' ? item.ai : item.bank) &&
      (filter === '全部' || item.type === filter) &&
      (!word || textOf(item).includes(word)),
  );
}

/** A thousand rows: a tap draws only the block that it changes. */
const BLOCK = 25;

function paperPoolInnerHtml(): string {
  const [isAi, stage, items] = [PAPER_CFG.src === 'AI', esc(getStage()), listed()];
  const isSearch = searchWord() !== '';
  const name = isSearch ? '搜索结果' : isAi ? 'AI 补的题' : `我的题库 · ${stage}`;
  const picked = new Set(paper.PAPER_BASKET);
  const blocks = Array.from({ length: Math.ceil(items.length / BLOCK) }, (_, i) => {
    const rows = items.slice(i * BLOCK, (i + 1) * BLOCK).map((item) => row(item, picked.has(item.id)));
    return piece(`pp-rows-${i}`, `<div class="pool">${rows.join('')}</div>`);
  });
  return `<section class="card" id="ppPoolInner">${isAi ? paperAiPanelHtml() : ''}<h3>${name}（${items.length}）</h3>
    ${blocks.join('') || nothing(isSearch, isAi, stage)}
    <p class="note">这里只挑题，题干正文到第 ③ 步「编排」里统一看。${link(`去编排看题${ONWARD}`, act('paperStep', 3))}</p></section>`;
}

function nothing(isSearch: boolean, isAi: boolean, stage: string): string {
  if (isSearch) return '<p class="note">没搜到匹配的题，换个关键词试试。</p>';
  if (paper.PAPER_POOL.some(({ ai, bank }) => (isAi ? ai : bank)))
    return '<p class="note">这个筛选下暂时没有题。</p>';
  // Without the button, the box above says why.
  if (isAi)
    return `<p class="note">还没有 AI 补的题${aiClosed('paper') ? '。' : '：点上面「AI 补 3 题」，会按卷篮里已选题的知识点出选择、填空、解答各一道。'}</p>`;
  const closed = whyNoSets();
  if (closed)
    return `<p class="note">当前学段（${stage}）的题库里还没有题；${closed}，题目在「手动录入」里自己加。</p>`;
  return `<p class="note">当前学段（${stage}）的题库里还没有题：到「数学 → AI 出题台」出一套题，回到这里会自动出现；每个学段对应各自的题库。</p>
    ${button(`去出题台出一套${ONWARD}`, act('paperGoQuiz'))}`;
}

const drawRow = ({ id, type, kp, marks }: PaperItem, isPicked: boolean) =>
  `<div class="row">${paperTypeTag(type)}<span class="kp">${qzT(kp)}</span><span class="nb">${marks} 分</span>${basketButton(id, isPicked)}</div>`;

/** Of a thousand rows a tap changes one: the others stay as they were written. */
const rows = new WeakMap<PaperItem, { marks: number; isPicked: boolean; markup: string }>();
function row(item: PaperItem, isPicked: boolean): string {
  const { marks } = item;
  const last = rows.get(item);
  if (last?.marks === marks && last.isPicked === isPicked) return last.markup;
  const markup = drawRow(item, isPicked);
  rows.set(item, { marks, isPicked, markup });
  return markup;
}
