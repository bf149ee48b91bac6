import { serverMode } from '../../account/session';
import { qzToast } from '../../shell/toast';
import { qzLib } from '../library';
import type { QuestionSet } from '../types';
import { shareSet, sharing } from './share';

/** Uploads from the learner's bank. */

export const uploads = {
  /** All sets are being uploaded, one after another. */
  QZ_PUB_BUSY: false,
};

const setOf = (id: string) => qzLib().find((set) => set.id === id && set.items.length);

/** Uploads one set; one that is up already replaces its file. */
export async function qzUploadPub(id: string, draw: (set: QuestionSet) => void): Promise<void> {
  const set = setOf(id);
  if (!set || !serverMode()) {
    qzToast(serverMode() ? '没找到这套题' : '请先登录后再上传');
    return;
  }
  const uploading = shareSet(set, true);
  draw(set);
  await uploading;
  draw(set);
}

export async function qzUploadAllPub(draw: () => void): Promise<void> {
  if (uploads.QZ_PUB_BUSY) return;
  const ids = qzLib().map(({ id }) => id);
  if (!ids.length || !serverMode()) {
    qzToast(ids.length ? '请先登录后再上传' : '我的题库还是空的');
    return;
  }
  uploads.QZ_PUB_BUSY = true;
  draw();
  let done = 0;
  for (const id of ids) {
    const set = setOf(id);
    if (set && (await sharing.upload(set))) done++;
  }
  uploads.QZ_PUB_BUSY = false;
  const failed = ids.length - done;
  qzToast(`上传完成：成功 ${done} 套${failed ? `，失败 ${failed} 套` : ''}`);
  draw();
}
