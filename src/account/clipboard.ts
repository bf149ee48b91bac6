import { authToast } from '../shell/toast';

/** Copies a text and says so; older web views only know the copy command. */
export async function authCopyText(text: string): Promise<void> {
  authToast((await viaClipboard(text)) || viaCommand(text) ? '已复制' : '长按手动复制');
}

async function viaClipboard(text: string): Promise<boolean> {
  try {
    await navigator.clipboard.writeText(text);
    return true;
  } catch {
    return false;
  }
}

function viaCommand(text: string): boolean {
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
  }
}
