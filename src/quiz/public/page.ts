import { aiClosed } from '../../account/ai/gate';
import { tutorReg } from '../../account/ai/tutor';
import { stateCard } from '../../account/page-parts';
import { esc, letter } from '../../base/text';
import { act, VALUE } from '../../shell/act';
import { button, link, ONWARD, pageHead, rowEntry } from '../../shell/markup';
import { piece } from '../../shell/paint';
import { optionList } from '../../shell/question';
import { paintView } from '../../shell/view';
import { runOf } from '../answer-run';
import { qzT } from '../question-text';
import {
  drawnCount,
  isChoice,
  JVPB,
  jvpbFileItems,
  jvpbJudge,
  openItems,
  type PubBankItem,
  RANDOM,
  rightLetters,
} from './bank';
import { begunDraw } from './visit';

export function drawPubBank(): void {
  const { err, file, one, oneDone, checked } = JVPB;
  paintView('p-pubbank', [err, file, one?.id, oneDone || checked].join(' '), one ? practice(one) : browse());
}

const isOpen = () => Boolean(JVPB.file) && !JVPB.err;

const RELOAD = `<button type="button" class="chip" onclick="${act('jvpbLoad')}">刷新</button>`;

function browse(): string {
  const back = isOpen() && !JVPB.isVisited ? act('jvpbBack') : act('jvBack', '#/me');
  return pageHead('公共题库', back, isOpen() ? '' : RELOAD) + content();
}

function content(): string {
  const { err, loaded, items } = JVPB;
  if (err) return `<div data-offline>${stateCard(err, button('重试', act('jvpbLoad'), 'ghost'))}</div>`;
  if (!loaded) return stateCard('正在读取服务器题库…');
  if (!items.length)
    return stateCard(
      '公共题库还是空的。AI 出新题后可以一键上传分享到这里，所有登录用户都能看到并练习；管理员也可以在管理后台「公共题库」里上传题目文件。',
    );
  return isOpen() ? list(openItems()) : overview();
}

const DRAW_NAME = '公共题库随机抽题';

const withoutEnding = (name: string) => name.replace(/\.json$/i, '');

function overview(): string {
  const { items, files } = JVPB;
  const stages = new Map<string, number>();
  for (const { stage } of items) if (stage) stages.set(stage, (stages.get(stage) ?? 0) + 1);
  const begun = begunDraw();
  const byStage = [...stages].map(([stage, count]) => `${esc(stage)} ${count} 题`).join('、');
  return `<div class="hub"><div><p class="note">服务器上共有 ${items.length} 道题 · ${files.length} 个文件。${byStage && `学段：${byStage}`}</p>
    ${button(`随机抽 ${drawnCount()} 题`, act('jvpbDrawRandom'), 'ghost')}</div>
    <div class="card rows">${begun ? rowEntry(DRAW_NAME, `做到一半 · ${begun} 题`, act('jvpbOpen', RANDOM)) : ''}${files.map(fileRow).join('')}</div></div>`;
}

function fileRow({ name }: { name: string }): string {
  const items = jvpbFileItems(name);
  const topics = [...new Set(items.map(({ kp }) => kp).filter((kp) => kp && kp !== '公共题库'))];
  const about = topics.length
    ? ` · 涉及：${topics.slice(0, 6).map(qzT).join('、')}${topics.length > 6 ? ' 等' : ''}`
    : '';
  return rowEntry(esc(withoutEnding(name)), `${items.length} 道题${about}`, act('jvpbOpen', name));
}

function list(items: readonly PubBankItem[]): string {
  const { file, checked } = JVPB;
  const name = file === RANDOM ? DRAW_NAME : esc(withoutEnding(file));
  const run = runOf(JVPB.sel);
  const state = checked ? '已核对答案' : '做完点最下面的「对答案」';
  return `<p class="note" tabindex="-1" data-focus>${name} · ${items.length} 题 · ${state}</p>
    ${items.map((item, i) => piece(`jvpb-${run}-${i}`, `<section class="card">${jvpbHtml(item, i)}</section>`)).join('')}
    ${checked ? score(items) : button('对答案', act('jvpbCheck'))}`;
}

export function scoreText(items: readonly PubBankItem[]): string {
  const judged = items.map(jvpbJudge).filter((right) => right !== undefined);
  return judged.length ? `客观题得分：${judged.filter(Boolean).length} / ${judged.length}` : '已显示参考答案';
}

const score = (items: readonly PubBankItem[]): string =>
  `<section class="card" id="jvpbscore" tabindex="-1"><p><b>${scoreText(items)}</b></p>
    <div class="pair">${button('再做一遍', act('jvpbRetry'), 'ghost')}${button('返回题库列表', act('jvpbBack'), 'ghost')}</div></section>`;

/** The server knows one kind of choice question. */
const badge = (item: PubBankItem) =>
  `<span class="tag">${isChoice(item) && rightLetters(item).length > 1 ? '多选' : esc(item.type)}</span>`;

/** A question of a list. */
function jvpbHtml(item: PubBankItem, index: number): string {
  const { q, kp, why } = item;
  const { checked } = JVPB;
  return `<div class="qz-head"><p><b>${index + 1}.</b> ${badge(item)} <span class="mut">${qzT(kp)}</span></p>
    ${link(`开始做${ONWARD}`, act('jvpbStart', index))}</div>
    <p class="stem lines" id="jvpb-stem-${index}">${qzT(q)}</p>${answerField(item, checked, index)}${checked ? verdict(item) : ''}
    ${checked && why ? `<p class="note lines">解析：${qzT(why)}</p>` : ''}`;
}

function answerField(item: PubBankItem, isOver: boolean, index = 0): string {
  const answer = JVPB.sel[item.id] ?? '';
  if (isChoice(item)) {
    const options = item.opts.map((text, i) => ({
      text: qzT(text),
      call: act('jvpbPick', item.id, letter(i)),
      picked: answer.includes(letter(i)),
      right: isOver ? rightLetters(item).includes(letter(i)) : undefined,
    }));
    return optionList(`jvpb-stem-${index}`, options);
  }
  const more = `oninput="${act('jvpbInput', item.id, VALUE)}" ${isOver ? 'readonly' : ''}`;
  return item.type === '填空'
    ? `<input class="qz-in" value="${esc(answer)}" placeholder="填你的答案" aria-label="你的答案" autocomplete="off" ${more}>`
    : `<textarea class="qz-in" rows="${JVPB.one ? 6 : 3}" placeholder="在这里写解答过程（选填）" aria-label="你的解答" ${more}>${esc(answer)}</textarea>`;
}

function verdict(item: PubBankItem): string {
  // Who has only looked it up was not wrong.
  const isRight = JVPB.sel[item.id] ? jvpbJudge(item) : undefined;
  const answer = qzT(isChoice(item) ? rightLetters(item) : item.ans);
  const [look, text] =
    isRight === undefined
      ? ['', `参考答案：${answer}`]
      : isRight
        ? ['good', '✓ 答对了']
        : ['bad', `✗ 没答对 · 正确答案：${answer}`];
  return `<p class="remark lines ${look}" tabindex="-1" data-focus>${text}</p>`;
}

function practice(item: PubBankItem): string {
  return `${pageHead('单题练习', act('jvpbOneBack'))}
    <p class="note">公共题库${JVPB.oneDone ? '' : ' · 先自己作答，再点最下面的「展示解析」'}</p>
    ${piece(`jvpbone-${runOf(JVPB.sel)}`, `<section class="card">${jvpbOneHtml(item)}</section>`)}
    ${
      JVPB.oneDone
        ? `<div class="pair">${button('再做一遍', act('jvpbOneRetry'), 'ghost')}${button('返回题库', act('jvpbOneBack'), 'ghost')}</div>`
        : button('展示解析', act('jvpbOneReveal'))
    }`;
}

function jvpbOneHtml(item: PubBankItem): string {
  const { q, kp, why, type } = item;
  const explained = why
    ? `<div class="remark lines"><b>解析</b><br>${qzT(why)}</div>`
    : '<p class="note">这道题没有附解析。</p>';
  const hint =
    type === '解答' ? '<p class="note">可以先在框里写下思路，再点下方「展示解析」对照参考答案。</p>' : '';
  return `<p>${badge(item)} <span class="mut">${qzT(kp)}</span></p><p class="stem lines" id="jvpb-stem-0">${qzT(q)}</p>
    ${answerField(item, JVPB.oneDone)}${JVPB.oneDone ? verdict(item) + explained : hint}${tutorLink(item)}`;
}

function tutorLink(item: PubBankItem): string {
  if (aiClosed('tutor')) return '';
  const { id, kp, q, opts, ans, why } = item;
  const mine = isChoice(item) ? opts.findIndex((_, i) => JVPB.sel[id] === letter(i)) : -1;
  const key = tutorReg(`pb1-${id}`, { title: kp, q, opts, ans, why, ...(mine >= 0 && { mine }) });
  return `<button type="button" class="tut-link" onclick="${act('tutorOpenKey', key)}">✦ 问一问 AI：这题怎么想${ONWARD}</button>`;
}
