import { aiClosed, isWithoutAi } from '../../account/ai/gate';
import { failure } from '../../account/page-parts';
import { authIsAdmin } from '../../account/session';
import { esc } from '../../base/text';
import { uniBooksOf } from '../../catalogue/books';
import { qzT } from '../../quiz/question-text';
import { act, VALUE } from '../../shell/act';
import { stillComing } from '../../shell/awaited';
import { button, link, STAR, segment, sheetHead } from '../../shell/markup';
import { STAGES } from '../../shell/stage';
import { entriesOf } from '../content/entries';
import { plain, selectField } from '../markup';
import { plainTeX } from '../plain-tex';
import { dgScope, scopeText } from './chapters';
import { dgModelOf } from './prompt';
import { DG, wishNow } from './state';

/** What the dialog shows: the choice of a lesson, the wait for it, and the lesson. */

const dgHead = (title: string) => sheetHead(title, act('dgClose'), '教学设计 · AI 生成', 'dgX');
const CHOOSE = dgHead('选课型，选章 / 小节，生成一份教学设计');
const error = () => DG.err && failure(DG.err);

export function selectionView(isComing: boolean): string {
  const types = entriesOf('design').map(({ id, name, tag }) => ({ value: id, text: `${name} · ${tag}` }));
  const stages = STAGES.map((stage) => segment(stage, stage === DG.stage, act('dgSetStage', stage)));
  const closed = isWithoutAi('design') && aiClosed('design');
  const rest = isComing
    ? stillComing('正在读取章节…', act('dgSetStage', DG.stage))
    : scopeFields() +
      error() +
      (closed ? `<p class="remark">${closed}</p>` : button('✦ 生成教学设计', act('dgGenerate')));
  const { length } = DG.left;
  const left = length
    ? `<p class="remark gold">${length > 1 ? `有 ${length} 份` : '上一份'}写好了，还没有收藏。${link('接着看', act('dgReturn'))}</p>`
    : '';
  return `${CHOOSE}${left}<p class="lab">① 课型模型</p>${selectField('课型模型', types, DG.model, act('dgSetModel', VALUE))}
    <p class="note">${plain(dgModelOf(DG.model)?.brief ?? '')}</p>
    <p class="lab">② 学段</p><div class="seg">${stages.join('')}</div>${rest}
    ${closed ? '' : `<p class="note">AI 会按上面课型的环节结构，结合所选章 / 小节的知识点写一份可以直接照着上的教学设计${authIsAdmin() ? '（需先在我的 → AI 设置里配好模型）' : ''}。</p>`}`;
}

function scopeFields(): string {
  const { book, list, ch } = dgScope(wishNow());
  const books = uniBooksOf(DG.stage).map(({ id, name, chapter }) => ({
    value: id,
    text: name + (chapter && ` · ${chapter}`),
  }));
  const names = (entries: readonly { id: string; name: string }[]) =>
    entries.map(({ id, name }) => ({ value: id, text: plainTeX(name) }));
  const sections = [{ value: '', text: '整章 · 不指定小节' }, ...names(ch?.secs ?? [])];
  return `<p class="lab">③ 教材</p>${selectField('教材', books, book?.id ?? '', act('dgSetBook', VALUE))}<p class="lab">④ 章</p>
    ${
      ch
        ? `${selectField('章', names(list), ch.id, act('dgSetCh', VALUE))}<p class="lab">⑤ 小节（可选）</p>${selectField('小节', sections, DG.sec, act('dgSetSec', VALUE))}`
        : '<p class="note">这一册还没有可选的章</p>'
    }`;
}

export const waitingView = (): string =>
  `${CHOOSE}<div class="soon" role="status"><p>正在按「${plain(dgModelOf(DG.run!.model)?.name ?? '')}」生成教学设计…</p>
    <small>AI 正在读章节内容和课型结构，大约 20~60 秒，别关窗口</small></div>`;

const card = (label: string, body: string, look = '') =>
  body && `<section class="card ${look}"><h3>${label}</h3>${body}</section>`;
const bullets = (texts: readonly string[]) =>
  texts.length ? `<ul>${texts.map((text) => `<li>${qzT(text)}</li>`).join('')}</ul>` : '';
const paragraph = (text: string) => text && `<p>${qzT(text)}</p>`;
const joined = (name: string, texts: readonly string[]) =>
  texts.length ? `<p><b>${name}</b> ${texts.map(qzT).join('；')}</p>` : '';

export function resultView(): string {
  const { data, modelName, scope, wish, savedId } = DG.res!;
  const { title, summary, goals, key, hard, steps, board, homework, note } = data;
  const stages = steps.map(({ h, min, p, list }, i) =>
    card(`${i + 1} · ${qzT(h || '环节')}${min && ` · ${qzT(min)}`}`, paragraph(p) + bullets(list) || ' '),
  );
  return `${dgHead('生成结果 · 可复制全文 / 换个范围重来')}${error()}
    <p class="note">${esc([modelName, scope].filter(Boolean).join(' · '))}</p>
    <section class="card tinted"><h2>${qzT(title || scopeText(dgScope(wish), false))}</h2>${paragraph(summary)}</section>
    ${card('教学目标', bullets(goals))}${card('重点 · 难点', joined('重点', key) + joined('难点', hard))}${stages.join('')}
    ${card('板书设计', board && `<p class="board">${esc(board)}</p>`)}${card('作业', bullets(homework))}${card('提醒', paragraph(note), 'tinted')}
    <div class="pair">${button('复制全文', act('dgCopy'), 'ghost')}${button(savedId ? `${STAR} 已收藏` : '☆ 收藏', act('dgSaveToggle'), savedId ? 'ghost kept' : 'ghost')}
      ${button('换个范围', act('dgBack'), 'ghost')}${button('重新生成', act('dgGenerate'))}</div>`;
}
