import { closeOverlay } from '../shell/overlay';
import { openModal } from './modal';
import { onSessionEnd } from './session';

interface ShareQuestion {
  title: string;
  /** What sharing means, as markup. */
  text: string;
  /** What the button says that shares. */
  share: string;
  /** Answers whether the question is settled; else it stays, for another try. */
  upload: () => Promise<boolean>;
}

/** Asks whether to share something with everybody. Only its two buttons close it. */
export function askToShare({ title, text, share, upload }: ShareQuestion): void {
  const { part, close } = openModal(
    'share',
    title,
    `<h2>${title}</h2>${text}
    <button type="button" class="btn" data-part="yes">${share}</button>
    <button type="button" class="btn ghost" data-part="no">暂不上传</button>`,
  );
  const yes = part('yes') as HTMLButtonElement;
  const show = (isUnderWay: boolean) => {
    yes.disabled = isUnderWay;
    yes.textContent = isUnderWay ? '上传中…' : share;
  };
  yes.onclick = async () => {
    show(true);
    if (await upload()) close();
    else show(false);
  };
  part('no').onclick = close;
}

/** Nobody is signed in who could share it: over the sign-in page the question would only refuse. */
onSessionEnd(() => closeOverlay('modal-share'));
