import { authIsAdmin } from '../../account/session';
import { type Asked, askToShare } from '../../account/share-question';
import { Sharing } from '../../account/sharing';
import { timeStamp, timeText } from '../../base/dates';
import { fnv1a } from '../../base/hash';
import { esc, letter } from '../../base/text';
import { qzToast } from '../../shell/toast';
import { pointName } from '../chapter-points';
import { qzLib, qzLibFp } from '../library';
import { typeById } from '../question-types';
import type { Kind, OpenSet, QuestionItem } from '../types';

/** Sharing a set with every learner: the file that goes to the public bank. */

type UploadKind = 'single' | 'blank' | 'calc';

const FOR_KIND: Record<Kind, UploadKind> = {
  single: 'single',
  multi: 'single',
  blank: 'blank',
  calc: 'calc',
};
const NAMES: Record<UploadKind, string> = { single: '单选', blank: '填空', calc: '解答' };
/** What questions from elsewhere call their own kind. */
const OWN_KIND: Record<UploadKind, RegExp> = {
  single: /^(?:single|multi|单选|多选|选择)$/,
  blank: /^(?:blank|填空)$/,
  calc: /^(?:calc|解答|计算|证明|应用)$/,
};

function kindOf({ type }: QuestionItem, ofSet: UploadKind): UploadKind {
  const own = String(type ?? '')
    .trim()
    .toLowerCase();
  return (Object.keys(OWN_KIND) as UploadKind[]).find((kind) => OWN_KIND[kind].test(own)) ?? ofSet;
}

const MOST = 40;
const short = (text: unknown) => [...String(text ?? '').trim()].slice(0, MOST).join('');

/** The last six digits of its hash tell a set's file from others of the same minute. */
export const qzPubHash = (text: string): string => (fnv1a(text) & 0xffffff).toString(16).padStart(6, '0');

/** The answer as the server takes it: an index, letters, or text. */
function qzPubAns({ ans }: Pick<QuestionItem, 'ans'>, kind: UploadKind): number | string {
  if (kind === 'single' && typeof ans === 'number') return ans;
  if (Array.isArray(ans)) return kind === 'single' ? ans.map(letter).join('') : ans.join('；');
  return String(ans ?? '');
}

export function qzPubPayload(set: OpenSet): object {
  const ofSet = FOR_KIND[typeById(set.type)?.k ?? 'calc'];
  const kp = set.ids.flatMap((id) => pointName(id) ?? []).join('、') || set.tn || '公共题库';
  return {
    title: `${set.tn || 'AI出题'} · ${timeText(set.at)}`,
    type: ofSet,
    items: set.items.map((item) => {
      const { q, opts, why, use } = item;
      const kind = kindOf(item, ofSet);
      const explained = [why?.trim(), use && `用到：${use}`].filter(Boolean).join('\n');
      return {
        q: String(q ?? ''),
        ans: qzPubAns(item, kind),
        kp: short(item.kp) || short(kp),
        type: NAMES[kind],
        ...(kind === 'single' && opts?.length && { opts }),
        ...(explained && { why: explained }),
      };
    }),
  };
}

export const sharing = new Sharing<OpenSet>({
  mapKey: 'qj:qz:pubmap:v1',
  askKey: 'qj:qz:upload-asked:v1',
  path: () => (authIsAdmin() ? '/api/admin/bank' : '/api/bank/ai-upload'),
  fingerprint: qzLibFp,
  fileName: (set) => `AI出题-${timeStamp(new Date(set.at))}-${qzPubHash(qzLibFp(set))}.json`,
  payload: qzPubPayload,
});

export const SHARE = '上传到公共题库';

/** Uploads a set and says how it went. `draw` shows that it is under way, and where it stands afterwards. */
export async function shareSet(set: OpenSet, draw: () => void, again = false): Promise<boolean> {
  const uploading = sharing.upload(set, again);
  draw();
  const shared = await uploading;
  draw();
  qzToast(shared ? '已上传到公共题库，其他小伙伴可以看到了' : '上传失败，稍后再试');
  return shared;
}

/** The question that was asked last. */
let asked: Asked | undefined;
export const qzAskUploadDo = (): void => void asked?.upload();
export const qzCloseUploadAsk = (): void => asked?.close();

/** Asked once on a device, after a set was handed in. */
export function qzAskUploadPublic(set: OpenSet, draw: () => void): void {
  if (!set.items.length || !sharing.mayAsk(set)) return;
  const [count, name] = [set.items.length, `「${set.tn}」${set.items.length} 题`];
  // A full device may have refused it.
  const isFiled = qzLib().some((kept) => qzLibFp(kept) === qzLibFp(set));
  asked = askToShare({
    area: 'qz',
    title: '这套题不错，要分享到公共题库吗？',
    text: `<p>觉得这题很好，可以上传到公共题库给其他小伙伴看看。上传后，<b>所有登录用户</b>都能在公共题库里看到并练习。</p>
      <p class="remark">即将分享：<b>${esc(name)}</b> · 共 ${count} 题</p>`,
    more: `<p class="note">以后交卷后，解析下方也能点「上传到公共题库」${isFiled ? '<br>不上传也没关系，题目已经保存在「我的题库」里' : ''}</p>`,
    share: SHARE,
    // After a failure the button below the explanations is there for another try.
    upload: async () => {
      await shareSet(set, draw);
      return true;
    },
  });
}
