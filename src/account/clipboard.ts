import { authToast } from '../shell/toast';

/** Copies a text and says so. */
export async function authCopyText(text: string): Promise<void> {
  authToast((await copyText(text)) ? '已复制' : '长按手动复制');
}

/** Answers whether the device took it; older web views only know the copy command. */
export const copyText = async (text: string): Promise<boolean> =>
  (await viaClipboard(text)) || viaCommand(text);

async function viaClipboard(text: string): Promise<boolean> {
  try {
    await navigator.clipboard.writeText(text);
    return true;
  } catch {
    return false;
  }
}

function viaCommand(text: string): boolean {
  const pressed = document.activeElement as HTMLElement | null;
  const area = document.createElement('textarea');
  area.value = text;
  area.style.cssText = 'position:fixed;left:-9999px';
  document.body.append(area);
  area.select();
  try {
    return document.execCommand('copy');
  } catch {
    return false;
  } finally {
    area.remove();
    pressed?.focus();
  }
}
