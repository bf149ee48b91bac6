import { serverMode } from '../account/session';
import { esc } from '../base/text';
import { act } from '../shell/act';
import { ARROW, button, entry } from '../shell/markup';
import { en, rightIn } from './progress';
import { goldMark } from './reading';
import { bandName, EN_LEN } from './settings';
import { shareButton } from './share';
import { POS_OPTS, shownIn } from './story-steps';
import type { Story } from './types';
import { areDue, dueWords } from './words';

/** What tells a word's class, with an example or two for each. */
const EN_RULES = [
  '<b>-ly 多是副词</b>，修饰动词：walk slowly。friendly、lovely 例外，是形容词。',
  '<b>-ed 说人的感受，-ing 说事物的性质</b>：I am bored，因为 the film is boring。',
  '<b>看位置</b>：名词前是形容词（a quiet room），动词后常是副词（speak quietly），turn、fall、look 后面是形容词（turn red），a、the 后面迟早有名词。',
  '<b>别按中文逐字译</b>：“我很兴奋”是 I am excited，不是 exciting；“生他的气”是 be angry with him。',
  '<b>一个词根，几种词性</b>：care（名词、动词）、careful（形容词）、carefully（副词）。',
];

/** The last step: the score, what went wrong, and ways on. */
export function review(story: Story): string {
  const { questions, pos, gems, id, paras } = story;
  const missed = [
    ...questions.flatMap(({ q, opts, ans, why }, i) => {
      const pick = en.a2[i];
      if (pick === ans) return [];
      const said = `你选的是「${esc(opts[pick!] ?? '没选')}」，应为「${esc(opts[ans])}」。${esc(why)}`;
      return `<p class="miss"><b>${esc(q)}</b><br>${said}</p>`;
    }),
    ...pos.flatMap(({ w, ans, hint }, i) => {
      const pick = en.a3[i];
      if (pick === ans) return [];
      const said = `：你判断为「${POS_OPTS[pick!] ?? '没选'}」，应为「${POS_OPTS[ans]}」。${esc(hint)}`;
      return `<div class="miss"><b lang="en">${esc(w)}</b>${said}${shownIn(paras, w)}</div>`;
    }),
  ];
  const total = questions.length + pos.length;
  const right = rightIn(questions, en.a2) + rightIn(pos, en.a3);
  const due = dueWords().length;
  const missedCard = missed.length
    ? `<p class="lab">错题回看</p>${missed.join('')}`
    : '<p>全对。直接看下面的规律，把这次的判断方式固定下来。</p>';
  const taken = `<section class="card"><h2>这次进了词库的词</h2>
    <p class="note">${en.added} 个，${areDue(story.title) ? '今天先复习一次，之后' : ''}按 1、2、4、7、15 天回来复习</p></section>`;
  return `<section class="card result"><p class="score"><b class="score-n">${right} / ${total}</b>细节题 + 词性题共 ${total} 题</p></section>
    ${gems.length ? goldEntry(gems.length) : '<p class="hint">这篇短文暂时没有可用的金色马克笔万能句，已跳过「再复盘」这一环节。</p>'}
    ${story.ai && !story.pub && serverMode() ? shareCard(story) : ''}
    <section class="card">${missedCard}</section>
    <section class="card"><p class="lab">归纳规律 · 记住这几条</p>
      <ul class="tips">${EN_RULES.map((rule) => `<li>${rule}</li>`).join('')}</ul></section>
    ${en.added ? taken : ''}
    ${due ? button(`先复习今天这一轮（${due} 个词）`, act('startReview')) : ''}
    ${button('再学一篇', act('goHash', '#/en'), due ? 'ghost' : '')}
    ${button('换一篇（短 / 中 / 长轮换）', act('pickNext'), 'ghost')}
    ${button('重做本篇', act('resetStory', id), 'ghost')}`;
}

const goldEntry = (count: number) =>
  entry(
    '再复盘 · 回去看原文里的万能句',
    `金色马克笔划出 ${count} 句好用的万能句 · 换个题目也能套`,
    act('openGold'),
    ARROW,
    'gold-entry',
  );

const shareCard = (story: Story) =>
  `<section class="card"><p class="lab">分享这篇短文</p>
    <p class="note">觉得这篇 AI 短文不错，可以上传到英语公共库，让其他登录用户也能在「英语学习 → 英语公共库」里读和练。</p>
    <p class="note">短文只存在这台设备上；上传以后，你在别的设备上也能从公共库读到。</p>
    ${shareButton(story)}</section>`;

/** The text again, with its sentences worth using elsewhere under the gold marker. */
export function goldView({ title, len, paras, gems }: Story): string {
  const sentences = gems.map(({ s }) => s);
  const list = gems.map(
    ({ s, pat, cn, use }, i) => `<li><p lang="en"><b>${i + 1}. ${esc(s)}</b></p>
      <p class="note">句型：${esc(pat)}</p><p>${esc(cn)}</p><p class="note">怎么用：${esc(use)}</p></li>`,
  );
  return `<h2 lang="en">${esc(title)}</h2>
    <p class="note">${bandName()} · ${EN_LEN[len]}篇 · 金色马克笔划出 ${gems.length} 句万能句</p>
    <p class="hint"><mark class="gmark">金色马克笔</mark> ＝ 好用的万能句：回原文看它怎么用，换个题目也能套</p>
    <article class="card story" lang="en">${paras.map((para) => `<p>${goldMark(para, sentences)}</p>`).join('')}</article>
    <section class="card"><p class="lab">万能句积累 · ${gems.length} 句</p><ul class="gems">${list.join('')}</ul></section>
    ${button('看完了，返回', act('backFromGold'))}`;
}
