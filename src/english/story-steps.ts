import { esc, letter } from '../base/text';
import { act, EVENT } from '../shell/act';
import { button, link } from '../shell/markup';
import { type Option, optionList, remark } from '../shell/question';
import { wordCount } from './paragraph';
import { en, LAST_STEP } from './progress';
import { paraHtml } from './reading';
import { sentenceWith } from './sentence';
import { bandName, EN_LEN } from './settings';
import type { ClassItem, DetailQuestion, Story } from './types';
import { areDue, getWords } from './words';

/** Steps 1 to 4 of a story; the last has a file of its own. */

export const POS_OPTS = ['名词', '动词', '形容词', '副词'] as const;

const NO_GOLD = '这篇短文暂时没有可用的金色马克笔万能句，已跳过这一环节。';

export function reading(story: Story): string {
  const { len, scene, level, paras, gems, id } = story;
  const open = en.max >= LAST_STEP;
  const line = `${bandName()} · ${EN_LEN[len]}篇（${wordCount(story)} 词）· ${esc(scene)} · ${esc(level)} · 先读一遍，遇到不认识的词先猜`;
  const taken = en.tapAdded ? ` · 本次已加 ${en.tapAdded} 个` : '';
  const note = open
    ? `这篇里还没记的词，点一下就能加入词库${taken}`
    : '走完复盘后，文章里没记的词点一下就能加入词库';
  const gold = gems.length
    ? button('再复盘 · 金色马克笔万能句', act('openGold'))
    : `<p class="note">${NO_GOLD}</p>`;
  const finished = `<section class="card tinted"><h2>这篇已经练习完 · 所有步骤都已解锁</h2>
    ${gold}${button('重做这一篇', act('resetStory', id), 'ghost')}</section>`;
  // For the keyboard the text is one stop, with its words on the arrow keys.
  const keys = `tabindex="0" aria-keyshortcuts="ArrowLeft ArrowRight" onkeydown="${act('stepWord', EVENT)}"`;
  return `<p class="note">${line}</p>
    <article class="card story" lang="en" ${open ? keys : ''}>${paras.map((para) => `<p>${paraHtml(para, open)}</p>`).join('')}</article>
    <p class="hint">${note}</p>${button('读完了，看核心词', act('nextStep'))}${en.done ? finished : ''}`;
}

export function coreWords({ title, words }: Story): string {
  const ticked = words.filter(({ w }) => en.sel[w]).length;
  const all = ticked === words.length;
  const book = new Set(getWords().map(({ w }) => w));
  const rows = words.map(({ w, pos, cn, col }) => {
    const on = Boolean(en.sel[w]);
    const known = book.has(w) ? ' <span class="tag gold">已在词库</span>' : '';
    return `<button type="button" class="row core" aria-pressed="${on}" onclick="${act('toggleSel', w)}">
      <span class="txt"><b><span class="word" lang="en">${esc(w)}</span> <span class="tag">${esc(pos)}</span>${known}</b>
      ${esc(cn)}<small>搭配：${esc(col)}</small></span><span class="tick" aria-hidden="true">${on ? '✓' : ''}</span></button>`;
  });
  const fresh = words.filter(({ w }) => en.sel[w] && !book.has(w)).length;
  const stays = words.some(({ w }) => !en.sel[w] && book.has(w));
  const next = areDue(title) ? ' · 今天先复习一次' : '';
  const taken = en.added ? `<p class="remark good">已收进词库 ${en.added} 个词${next}</p>` : '';
  return `<p class="note">看一遍词性、词义和搭配。<b>不想记的词，点右边勾去掉</b>，剩下的会收进词库，按 1、2、4、7、15 天复习。</p>
    ${taken}<p class="pick-line"><span>已选 ${ticked} / ${words.length} 个词</span>
    ${link(all ? '全部取消' : '全部选中', act('selAll', !all))}</p>
    <div class="card rows">${rows.join('')}</div>
    ${button(`收进词库 ${fresh} 个 · 继续做题`, act('confirmWords'))}
    ${untickedLine(en.added > 0, stays)}`;
}

function untickedLine(isAdded: boolean, stays: boolean): string {
  if (isAdded) return stays ? '<p class="hint">去掉勾的词已经在词库里，照常复习</p>' : '';
  return `<p class="hint">去掉勾的词不会进词库，也不会计入复习计划${stays ? '；已在词库的除外，照常复习' : ''}</p>`;
}

const feedback = (isRight: boolean, answer: string, why: string) =>
  remark(isRight, isRight ? `对了。${esc(why)}` : `正确答案：${answer}。${esc(why)}`);

export function details({ questions }: Story): string {
  const block = ({ q, opts, ans, why }: DetailQuestion, at: number) => {
    const pick = en.a2[at];
    const options = opts.map(
      (text, i): Option => ({
        text: esc(text),
        call: act('pick', at, i),
        picked: i === pick,
        right: en.c2 ? i === ans : undefined,
      }),
    );
    return `<section class="card"><p class="stem" id="en-q-${at}">${at + 1}. ${esc(q)}</p>${optionList(`en-q-${at}`, options)}
      ${en.c2 ? feedback(pick === ans, letter(ans), why) : ''}</section>`;
  };
  return `<p class="note">读完文章再答题，考查时间、人物、地点等细节</p>${questions.map(block).join('')}
    ${en.c2 ? button('下面练词性', act('nextStep')) : button('提交答案', act('submitQ2'))}`;
}

/** The sentence decides the class of a word: "back" is a noun, a verb, an adverb. */
export const shownIn = (paras: readonly string[], word: string): string => {
  const sentence = sentenceWith(paras, word);
  return sentence && `<p class="shown-in" lang="en">${sentence}</p>`;
};

export function wordClasses({ pos, paras }: Story): string {
  const block = ({ w, ans, hint }: ClassItem, at: number) => {
    const pick = en.a3[at];
    const options = POS_OPTS.map(
      (text, i): Option => ({
        text,
        call: act('pospick', at, i),
        picked: i === pick,
        right: en.c3 ? i === ans : undefined,
      }),
    );
    return `<section class="card"><p class="stem" id="en-pos-${at}">${at + 1}. <b lang="en">${esc(w)}</b> 是什么词性？</p>${shownIn(paras, w)}${optionList(`en-pos-${at}`, options, true)}
      ${en.c3 ? feedback(pick === ans, POS_OPTS[ans]!, hint) : ''}</section>`;
  };
  return `<p class="note">判断每个词的词性，先想词尾规律，再看在句子里的位置</p>${pos.map(block).join('')}
    ${en.c3 ? button('看复盘', act('nextStep')) : button('提交答案', act('submitQ3'))}`;
}
