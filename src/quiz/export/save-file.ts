/** The app shell's plug-in that puts a file into a folder of the phone. */
interface OrvSave {
  save(name: string, mime: string, base64: string): unknown;
}

export type Saved = { ok: true; native: boolean; where: string } | { ok: false; err: string };

const DOWNLOADS =
  '交给了浏览器下载 —— 在浏览器的「下载」里（电脑一般在 用户文件夹\\Downloads，手机在 文件管理→Download）';

const PIECE = 0x8000;

/** Base64 of a text; empty when it holds half a character. */
export function qzB64(text: string): string {
  if (/[\uD800-\uDFFF]/u.test(text)) return '';
  const bytes = new TextEncoder().encode(text);
  let binary = '';
  // In pieces, since a whole bank has more bytes than a call takes arguments.
  for (let at = 0; at < bytes.length; at += PIECE)
    binary += String.fromCharCode(...bytes.subarray(at, at + PIECE));
  return btoa(binary);
}

/** Saves a file through the app shell, or hands it to the browser. */
export function qzSaveFile(name: string, mime: string, text: string): Saved {
  return viaPlugin(name, mime, text) ?? viaBrowser(name, mime, text);
}

function viaPlugin(name: string, mime: string, text: string): Saved | null {
  const { OrvSave } = globalThis as { OrvSave?: OrvSave };
  if (typeof OrvSave?.save !== 'function') return null;
  const content = qzB64(text);
  if (!content) return { ok: false, err: '内容编码失败' };
  try {
    const answer = String(OrvSave.save(name, mime, content) ?? '');
    if (answer.startsWith('ERR')) return { ok: false, err: answer.slice(4) };
    return answer ? { ok: true, native: true, where: answer } : null;
  } catch {
    return null;
  }
}

function viaBrowser(name: string, mime: string, text: string): Saved {
  try {
    const link = document.createElement('a');
    link.href = URL.createObjectURL(new Blob([text], { type: mime }));
    link.download = name;
    link.hidden = true;
    document.body.append(link);
    link.click();
    setTimeout(() => {
      URL.revokeObjectURL(link.href);
      link.remove();
    }, 2000);
    return { ok: true, native: false, where: DOWNLOADS };
  } catch (fault) {
    return { ok: false, err: String((fault as Error)?.message ?? fault) };
  }
}
