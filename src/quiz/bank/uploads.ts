import { serverMode } from '../../account/session';
import { qzToast } from '../../shell/toast';
import { qzLib } from '../library';
import { shareSet, sharing } from '../public/share';
import { drawSet, renderBank } from './page';
import { bank } from './state';

/** Uploads one set and answers whether everybody can see it. Unless `silent`, it says so, and replaces an older file. */
export async function qzUploadPub(id: string, silent?: unknown): Promise<boolean> {
  const find = () => qzLib().find((set) => set.id === id && set.items.length);
  const set = find();
  // It may get a star meanwhile.
  const draw = () => drawSet(find() ?? set!);
  if (set && serverMode()) return silent ? sharing.upload(set) : shareSet(set, draw, true);
  if (!silent) qzToast(serverMode() ? '没找到这套题' : '请先登录后再上传');
  return false;
}

export async function qzUploadAllPub(): Promise<void> {
  if (bank.QZ_PUB_BUSY) return;
  const ids = qzLib().map(({ id }) => id);
  if (!ids.length || !serverMode()) {
    qzToast(ids.length ? '请先登录后再上传' : '我的题库还是空的');
    return;
  }
  bank.QZ_PUB_BUSY = true;
  renderBank();
  let done = 0;
  for (const id of ids) if (await qzUploadPub(id, true)) done++;
  bank.QZ_PUB_BUSY = false;
  const failed = ids.length - done;
  qzToast(`上传完成：成功 ${done} 套${failed ? `，失败 ${failed} 套` : ''}`);
  renderBank();
}
