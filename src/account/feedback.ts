import { asMaps, asText } from '../base/shape';
import { readMap, remove, writeJson } from '../base/storage';
import { esc } from '../base/text';
import { act, EVENT, VALUE } from '../shell/act';
import { button, link } from '../shell/markup';
import { paint } from '../shell/paint';
import { failure, meHead, retryCard, signInCard } from './page-parts';
import { fbCompress } from './picture';
import { jvApi, jvNetOff, sameSession } from './server';
import { aiPtsFmt } from './server-dates';
import { authMe, authToken, onSessionEnd } from './session';

const MAX_PICTURES = 3;
/** Three pictures take their time on a slow line. */
const SENDING_MS = 120_000;
const SENT = '已提交，感谢你的反馈！管理员回复后会在下方「我提交过的反馈」里显示，也会发站内消息通知你。';
const listFailed = () =>
  `<p class="note" data-offline>历史记录读取失败 ${link('再读一次', act('fbLoadMine'))}</p>`;

/** The text that was not sent: who leaves the app for a screenshot may find it started anew. */
const UNSENT = 'jv_feedback_v1';
const unsentOf = (owner: string): string => {
  const { owner: writer, text } = readMap(UNSENT);
  return writer === owner ? asText(text) : '';
};

/** What is written but not sent. It survives leaving the page, and belongs to the account that wrote it. */
interface Draft {
  owner: string;
  text: string;
  /** JPEG data addresses. */
  pictures: string[];
  busy: boolean;
  error: string;
  done: string;
  /** The list of earlier feedback, as markup. */
  earlier: string;
}

const blank = (owner: string): Draft => ({
  owner,
  text: unsentOf(owner),
  pictures: [],
  busy: false,
  error: '',
  done: '',
  earlier: '',
});
let current = blank('');
/** What the server said to the old session is no longer true. */
onSessionEnd(() => {
  current.error = '';
});

function draft(): Draft {
  const owner = authMe()?.id ?? '';
  if (current.owner !== owner) current = blank(owner);
  return current;
}

export function renderFeedback(): void {
  draft().earlier = '<p class="note">加载中…</p>';
  draw();
  void fbLoadMine();
}

function draw(): void {
  paint('p-feedback', meHead('意见反馈') + content());
}

function content(): string {
  if (!authToken()) return signInCard('登录后才能提交反馈，这样管理员才能联系到你。');
  const kept = draft().text.trim() ? '写好的文字还在。' : '';
  if (jvNetOff()) return retryCard(`当前已断网，意见反馈需要联网才能提交。连上网络后点刷新。${kept}`);
  const { text, pictures, busy, error, done, earlier } = draft();
  return `<div class="card"><p class="lab">提意见 / 反馈问题</p>
      <textarea id="fbText" rows="5" aria-label="反馈内容" oninput="${act('fbType', VALUE)}"
        placeholder="遇到什么问题、哪个功能不好用、希望增加什么……都可以写在这里（可附截图，最多 3 张）">${esc(text)}</textarea>
      <div class="thumbs">${pictures.map(thumb).join('')}</div>
      <input type="file" id="fbFile" accept="image/*" multiple hidden onchange="${act('fbPick', EVENT)}">
      <div class="add">${button(`＋ 添加图片（${pictures.length}/${MAX_PICTURES}）`, act('fbChoose'), 'ghost')}
        <span class="note">提交后管理员会在管理后台看到你的文字和图片</span></div>
      ${failure(error)}<p class="remark good" role="status">${done}</p>
      <button type="button" class="btn" aria-disabled="${busy}" onclick="${act('fbSubmit')}">${busy ? '提交中…' : '提交反馈'}</button></div>
    <div class="card"><p class="lab">我提交过的反馈</p><div id="fbMine">${earlier}</div></div>
    <p class="hint">你的反馈会直接发给管理员，不会公开展示。</p>`;
}

const thumb = (picture: string, i: number) =>
  `<div class="thumb"><img src="${esc(picture)}" alt="图片 ${i + 1}">
    <button type="button" aria-label="去掉图片 ${i + 1}" onclick="${act('fbRemoveImg', i)}">×</button></div>`;

export function fbType(text: string): void {
  const mine = draft();
  mine.text = text;
  writeJson(UNSENT, { owner: mine.owner, text });
  hush(mine);
}

/** What was said about the feedback holds until it changes. */
function hush(mine: Draft): void {
  if (!mine.error && !mine.done) return;
  Object.assign(mine, { error: '', done: '' });
  draw();
}

export function fbChoose(): void {
  document.getElementById('fbFile')?.click();
}

export async function fbPick(event: Event): Promise<void> {
  const input = event.target as HTMLInputElement;
  const files = [...(input.files ?? [])];
  // Emptied, so that the same file can be picked again.
  input.value = '';
  if (!files.length) return;
  const mine = draft();
  const free = MAX_PICTURES - mine.pictures.length;
  Object.assign(mine, { error: free > 0 ? '' : '最多上传 3 张图片', done: '' });
  if (free > 0) {
    const taken = await Promise.all(files.slice(0, free).map((file) => add(mine, file)));
    if (taken.includes(false) && !mine.pictures.length) mine.error = '图片读取失败，请换一张试试';
  }
  draw();
}

async function add({ pictures }: Draft, file: File): Promise<boolean> {
  const picture = await fbCompress(file);
  if (!picture || pictures.length >= MAX_PICTURES) return false;
  pictures.push(picture);
  return true;
}

export function fbRemoveImg(index: number): void {
  const mine = draft();
  mine.pictures.splice(index, 1);
  mine.error = '';
  draw();
}

export async function fbSubmit(): Promise<void> {
  const mine = draft();
  if (mine.busy) return;
  const { text, pictures } = mine;
  const sent = [...pictures];
  mine.done = '';
  mine.error = !text.trim() && !sent.length ? '请先写点内容或添加图片' : '';
  // Without a network the page itself says so, and for as long as it is true.
  if (mine.error || jvNetOff()) {
    draw();
    return;
  }
  mine.busy = true;
  draw();
  try {
    const body = { body: text.trim(), imgs: sent };
    const reply = await (await jvApi('/api/feedback', { method: 'POST', body, ms: SENDING_MS })).json();
    if (!reply.ok) throw new Error(reply.msg || '提交失败');
    forget(mine, text, sent);
    mine.done = SENT;
  } catch (fault) {
    mine.error = (fault instanceof SyntaxError ? '' : (fault as Error).message) || '提交失败，请稍后再试';
  }
  mine.busy = false;
  draw();
  if (mine.done) void fbLoadMine();
}

/** What was added while the feedback was on its way stays for the next one. */
function forget(mine: Draft, text: string, sent: readonly string[]): void {
  for (const picture of sent) {
    const index = mine.pictures.indexOf(picture);
    if (index >= 0) mine.pictures.splice(index, 1);
  }
  if (mine.text !== text) return;
  mine.text = '';
  if (unsentOf(mine.owner)) remove(UNSENT);
  const field = document.getElementById('fbText') as HTMLTextAreaElement | null;
  if (field && mine === current) field.value = '';
}

interface Earlier {
  body?: unknown;
  ts?: unknown;
  imgs?: unknown;
  seen?: boolean;
  reply?: unknown;
  reply_at?: unknown;
}

export async function fbLoadMine(): Promise<void> {
  const token = authToken();
  if (!document.getElementById('fbMine') || !token || jvNetOff()) return;
  const mine = draft();
  mine.earlier = await readEarlier().catch(listFailed);
  const holder = document.getElementById('fbMine');
  if (holder && sameSession(token)) paint(holder, mine.earlier);
}

async function readEarlier(): Promise<string> {
  const { ok, items } = await (await jvApi('/api/feedback/mine')).json();
  if (!ok) return listFailed();
  return (asMaps(items) as Earlier[]).map(entry).join('') || '<p class="note">还没有提交过反馈。</p>';
}

function entry({ body, ts, imgs, seen, reply, reply_at }: Earlier): string {
  const pictures = Number(imgs) > 0 ? `${Number(imgs)} 张图片` : '';
  const facts = [aiPtsFmt(ts), pictures].filter(Boolean).join(' · ');
  const [status, kind] = reply ? ['已回复', 'good'] : seen ? ['已查看', 'seen'] : ['待查看', 'mut'];
  const answer = reply
    ? `<div class="remark letter"><b>管理员回复：</b>${esc(reply)}<small class="mut">${aiPtsFmt(reply_at || ts)}</small></div>`
    : '';
  return `<article class="sent"><div class="row"><span class="txt"><span class="letter">${esc(body || '（仅图片）')}</span>
    <small>${facts}</small></span><span class="end ${kind}">${status}</span></div>${answer}</article>`;
}
