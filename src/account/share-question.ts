import { closeOverlay } from '../shell/overlay';
import { openModal } from './modal';
import { onSessionEnd } from './session';

interface ShareQuestion {
  /** The area that asks: the ids of the window and of its first button begin with it. */
  area: 'qz' | 'en';
  title: string;
  /** What sharing means, as markup; `more` stands below the buttons. */
  text: string;
  more?: string;
  /** What the button says that shares. */
  share: string;
  /** Answers whether the question is settled; else it stays, for another try. */
  upload: () => Promise<boolean>;
}

/** What its two buttons do. */
export interface Asked {
  upload: () => Promise<void>;
  close: () => void;
}

/** Asks whether to share something with everybody. Only its two buttons close it. */
export function askToShare({ area, title, text, more = '', share, upload }: ShareQuestion): Asked {
  const { part, close } = openModal(
    'share',
    title,
    `<h2>${title}</h2>${text}
    <div class="pair"><button type="button" class="btn" id="${area}AskYes" data-part="yes">${share}</button>
    <button type="button" class="btn ghost" data-part="no">暂不上传</button></div>${more}`,
    `${area}UploadAsk`,
  );
  const yes = part('yes') as HTMLButtonElement;
  const show = (isUnderWay: boolean) => {
    yes.disabled = isUnderWay;
    yes.textContent = isUnderWay ? '上传中…' : share;
  };
  const shareIt = async () => {
    if (!yes.isConnected || yes.disabled) return;
    show(true);
    if (await upload()) close();
    else show(false);
  };
  yes.onclick = shareIt;
  part('no').onclick = close;
  return { upload: shareIt, close };
}

/** Nobody is signed in who could share it: over the sign-in page the question would only refuse. */
onSessionEnd(() => {
  for (const area of ['qz', 'en']) closeOverlay(`${area}UploadAsk`);
});
