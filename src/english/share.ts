import { type Asked, askToShare } from '../account/share-question';
import { Sharing } from '../account/sharing';
import { timeStamp } from '../base/dates';
import { fnv1a } from '../base/hash';
import { esc } from '../base/text';
import { act } from '../shell/act';
import { currentHash } from '../shell/backstack';
import { redraw } from '../shell/redraw';
import { qzToast } from '../shell/toast';
import { enAiPlain } from './foreign-text';
import { library } from './library';
import { storyHash } from './on-show';
import { readParagraph } from './paragraph';
import { en, LAST_STEP } from './progress';
import { curBand, curLen } from './settings';
import { storyOf } from './stories';
import type { Story } from './types';

/** Sharing an own AI story with every learner. */

export const enPubFp = ({ band, len, title, paras }: Story): string =>
  [band, len, title, paras[0]?.slice(0, 80)].map((part) => part ?? '').join('#');

export const enPubHash = (text: string): string => fnv1a(text).toString(16).padStart(8, '0').slice(0, 6);

export const enUploadPayload = (story: Story): object => ({
  ai: true,
  band: story.band || curBand(),
  len: story.len || curLen(),
  title: story.title ?? '',
  scene: story.scene ?? '',
  level: story.level ?? '',
  paras: story.paras.map((para) => enAiPlain(readParagraph(para).text, 1200)).filter(Boolean),
  gems: story.gems
    .filter(({ s, pat, cn, use }) => s && pat && cn && use)
    .map(({ s, pat, cn, use }) => ({
      s: enAiPlain(s, 320),
      pat: enAiPlain(pat, 80),
      cn: enAiPlain(cn, 120),
      use: enAiPlain(use, 200),
    })),
  words: story.words.map(({ w, pos, cn, col }) => ({ w, pos, cn, col })),
  questions: story.questions.map(({ q, opts, ans, why }) => ({ q, opts, ans, why })),
  pos: story.pos.map(({ w, ans, hint }) => ({ w, ans, hint })),
});

const sharing = new Sharing<Story>({
  mapKey: 'qj:en:pubmap:v1',
  askKey: 'jv_en_upload_asked_v1',
  path: () => '/api/enbank/ai-upload',
  fingerprint: enPubFp,
  fileName: (story) => `AI英语-${timeStamp()}-${enPubHash(enPubFp(story))}.json`,
  payload: enUploadPayload,
});

const CAPTIONS = {
  open: '上传到英语公共库',
  'under way': '上传中…',
  shared: '已上传到英语公共库 ✓',
};

export function shareButton(story: Story): string {
  const state = sharing.state(story);
  const look = state === 'shared' ? 'btn ghost' : 'btn';
  return `<button type="button" class="${look}" ${state === 'open' ? '' : 'disabled'}
    onclick="${act('enUploadPubCur')}">${CAPTIONS[state]}</button>`;
}

/** The uploaded story may have been left by the time that the answer comes. */
function refresh({ id }: Story): void {
  if (currentHash() === storyHash(id)) redraw('current');
}

/** Answers whether every learner can read it now. */
export async function enUploadStoryPub(story: Story): Promise<boolean> {
  const shared = await sharing.upload(story);
  // The list is fetched anew when it is shown again: a story of it may be open now.
  if (shared) library.stale = true;
  return shared;
}

async function upload(story: Story): Promise<boolean> {
  const uploading = enUploadStoryPub(story);
  refresh(story);
  const shared = await uploading;
  qzToast(shared ? '已上传到英语公共库' : '上传失败，稍后再试');
  refresh(story);
  return shared;
}

/** Shares the open story. */
export async function enUploadPubCur(): Promise<void> {
  const story = storyOf(en.id);
  if (story) await upload(story);
}

const ASK_AFTER = 650;

/** Asks once on a device, after the first own AI story that was worked through. */
export function enMaybeAskUpload(story: Story): void {
  if (!story.ai || story.pub || !sharing.mayAsk(story)) return;
  setTimeout(() => {
    if (currentHash() === storyHash(story.id) && en.id === story.id && en.step === LAST_STEP)
      enAskUploadPublic(story);
  }, ASK_AFTER);
}

/** The question that was asked last. */
let asked: Asked | undefined;
export const enAskUploadDo = (): void => void asked?.upload();
export const enCloseUploadAsk = (): void => asked?.close();

function enAskUploadPublic(story: Story): void {
  asked = askToShare({
    area: 'en',
    title: '这篇短文不错，要分享到英语公共库吗？',
    text: `<p>觉得这篇「${esc(story.title)}」写得不错，可以上传到英语公共库，让其他登录用户也能在「英语学习 → 英语公共库」里读和练。</p>
    <p class="note">以后也可以在复盘页点「上传到英语公共库」再分享。</p>`,
    share: CAPTIONS.open,
    upload: () => upload(story),
  });
}
