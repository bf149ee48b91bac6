import { aiAsk } from '../../account/ai/ask';
import { aiClosed } from '../../account/ai/gate';
import { authToast } from '../../shell/toast';
import { dgScope, scopeText } from './chapters';
import { holdDesign } from './library';
import { dgAskMsg, dgModelOf, dgSysMsg } from './prompt';
import { dgParse } from './reply';
import { DG, leaveDesign, type ShownDesign, wishNow } from './state';
import type { Wish } from './types';

/** Asks for a lesson. The one on show stays until the new one is there: both were paid for. */
export async function dgGenerate(draw: () => void): Promise<void> {
  if (DG.run) return;
  // The first book and the first chapter are on show without having been chosen.
  const { book, ch } = dgScope(wishNow());
  const wish = { ...wishNow(), book: book?.id ?? '', ch: ch?.id ?? '' };
  DG.err = aiClosed('design') || (ch ? '' : '这一册没有可选的章');
  if (!DG.err) {
    DG.run = wish;
    draw();
    try {
      show(await write(wish));
    } catch (fault) {
      if (DG.run === wish) DG.err = (fault as Error).message.slice(0, 180);
    }
    if (DG.run !== wish) return;
    DG.run = null;
  }
  draw();
}

async function write(wish: Wish): Promise<ShownDesign> {
  const messages = [
    { role: 'system' as const, content: dgSysMsg() },
    { role: 'user' as const, content: dgAskMsg(wish) },
  ];
  const { text } = await aiAsk('design', { messages, wish });
  const modelName = dgModelOf(wish.model)?.name ?? '';
  return { data: dgParse(text), modelName, scope: scopeText(dgScope(wish)), wish, savedId: '' };
}

/** A lesson whose place was taken meanwhile waits with those that nobody has kept yet. */
function show(design: ShownDesign): void {
  if (DG.run === design.wish) {
    leaveDesign();
    DG.res = design;
  } else {
    DG.left.push(design);
    authToast('教学设计写好了：在「AI 生成教学设计」里点「接着看」');
  }
  holdDesign(design);
}
