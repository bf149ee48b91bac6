import { aiAsk, type ChatMessage } from '../../account/ai/ask';
import { aicfg } from '../../account/ai/config';
import { aiClosed } from '../../account/ai/gate';
import { authIsAdmin, serverMode } from '../../account/session';
import { STORAGE_FULL } from '../../base/storage';
import { listIsOnShow, refreshList } from '../on-show';
import { curBand, curLen } from '../settings';
import { enAiAdd } from '../stories';
import { openIn } from '../story-actions';
import type { Band, Length, Story } from '../types';
import { correction, EN_AI_SYS, enAiUserMsg } from './prompt';
import { enAiParse } from './reply';

const ATTEMPTS = 3;

/** The AI is writing a story, and why it has written none. */
export const writing = { enAiBusy: false, enAiErr: '' };

/** Another account has come, and waits for nothing. */
export function forgetWriting(): void {
  Object.assign(writing, { enAiBusy: false, enAiErr: '' });
}

export async function enAiGen(): Promise<void> {
  if (writing.enAiBusy) return;
  writing.enAiErr = aiClosed('en');
  if (!writing.enAiErr) {
    writing.enAiBusy = true;
    refreshList();
    try {
      const story = await write(curBand(), curLen());
      if (!enAiAdd(story)) writing.enAiErr = STORAGE_FULL;
      // Whoever has gone on to something else finds it first in the list.
      if (listIsOnShow()) openIn(story);
    } catch (fault) {
      writing.enAiErr = (fault as Error).message.slice(0, 160);
    }
    writing.enAiBusy = false;
  }
  refreshList();
}

/** A reply that breaks a rule goes back with that rule; a failed request ends the attempts. */
async function write(band: Band, len: Length): Promise<Story> {
  const request: ChatMessage[] = [
    { role: 'system', content: EN_AI_SYS },
    { role: 'user', content: enAiUserMsg(band, len) },
  ];
  let broken = '';
  for (let attempt = 0; attempt < ATTEMPTS; attempt++) {
    const again: ChatMessage[] = broken
      ? [
          { role: 'assistant', content: '{"ok":false}' },
          { role: 'user', content: correction(broken) },
        ]
      : [];
    const { text } = await aiAsk('en', { messages: [...request, ...again] });
    try {
      return enAiParse(text, band, len);
    } catch (fault) {
      broken = (fault as Error).message;
    }
  }
  throw new Error(`AI 生成的内容不合格：${broken}。${cost()}${WAY_OUT}`);
}

/** Stories that broke a rule were written all the same. */
function cost(): string {
  if (!serverMode()) return aicfg().key.trim() ? `写了 ${ATTEMPTS} 次，都算在你的密钥上；` : '';
  return authIsAdmin() ? '' : `写了 ${ATTEMPTS} 次，都扣了点数；`;
}
const WAY_OUT = '换个难度或篇幅再试，现成的故事随时能读';
