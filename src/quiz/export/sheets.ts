import { copyText } from '../../account/clipboard';
import { esc } from '../../base/text';
import { act } from '../../shell/act';
import { button } from '../../shell/markup';
import { closeOverlay, openSheet } from '../../shell/overlay';
import { qzToast } from '../../shell/toast';
import type { OpenSet } from '../types';
import { qzHtml } from './print-page';
import { qzSaveFile, type Saved } from './save-file';

/** The sheets that ask how to print, and say where a file went. */

interface ExportFile {
  kind: 'txt' | 'html';
  name: string;
  text: string;
}

const MIME = { txt: 'text/plain;charset=utf-8', html: 'text/html;charset=utf-8' };
const SHEET = 'qzexp';

export const exported = {
  QZ_LAST: null as ExportFile | null,
  QZ_PEND: null as { sets: readonly OpenSet[]; base: string } | null,
};

const sheet = (title: string, markup: string) =>
  openSheet({ id: SHEET, label: title, markup: `<h2>${title}</h2>${markup}` });

export const qzExpClose = (): void => closeOverlay(SHEET);

export async function qzCopy(text: string): Promise<void> {
  if (text) qzToast((await copyText(text)) ? '已复制，去粘到别处' : '这台设备不让复制，用「导出」吧');
}

export function qzPrintAsk(sets: readonly OpenSet[], base: string): void {
  if (!sets.length) return;
  exported.QZ_PEND = { sets, base };
  const count = sets.reduce((sum, { items }) => sum + items.length, 0);
  sheet(
    '导出打印版',
    `<p>共 ${sets.length} 套 · ${count} 题。要带答案，还是只要题目？</p>
    ${button('带答案和解析', act('qzPrintGo', false))}${button('只要题目（不带答案）', act('qzPrintGo', true), 'ghost')}
    ${button('取消', act('qzExpClose'), 'ghost')}`,
  );
}

export function qzPrintGo(noAns: boolean): void {
  if (!exported.QZ_PEND) return;
  const { sets, base } = exported.QZ_PEND;
  saveExport({ kind: 'html', name: `${base}${noAns ? '-无答案' : ''}.html`, text: qzHtml(sets, noAns) });
}

/** Saves a file and tells the learner where it is, or how to get at its content all the same. */
export function saveExport(file: ExportFile): Saved {
  const saved = qzSaveFile(file.name, MIME[file.kind], file.text);
  exported.QZ_LAST = file;
  const ways =
    file.kind === 'html'
      ? button('在新标签打开（再打印/另存）', act('qzExpOpen')) +
        button('直接调出打印 / 存 PDF', act('qzExpPrint'), 'ghost')
      : button('复制全文', act('qzExpCopy')) + button('在新标签打开', act('qzExpOpen'), 'ghost');
  const again =
    saved.ok && saved.native ? '' : button(saved.ok ? '再存一次' : '重试保存', act('qzExpAgain'), 'ghost');
  sheet(
    saved.ok ? '导出好了' : '文件没能自动存下来',
    `<p>${report(file, saved)}</p>${ways}${again}${button('关闭', act('qzExpClose'), 'ghost')}`,
  );
  return saved;
}

function report({ name }: ExportFile, saved: Saved): string {
  if (!saved.ok) {
    const reason = saved.err && `（${esc(saved.err.slice(0, 60))}）`;
    return `这台设备拦了自动保存${reason}，用下面的办法也能拿到内容：`;
  }
  const help = '<br>没看到的话：电脑上可在浏览器按 <b>Ctrl+J</b> 打开下载记录；也可以点下面按钮换个方式取。';
  return `文件：<b>${esc(name)}</b><br>位置：${esc(saved.where)}${saved.native ? '' : help}`;
}

export function qzExpAgain(): void {
  if (exported.QZ_LAST) saveExport(exported.QZ_LAST);
}

export function qzExpCopy(): void {
  if (exported.QZ_LAST) void qzCopy(exported.QZ_LAST.text);
}

export function qzExpOpen(): void {
  if (!exported.QZ_LAST) return;
  const { kind, text } = exported.QZ_LAST;
  try {
    const tab = window.open(URL.createObjectURL(new Blob([text], { type: MIME[kind] })), '_blank');
    // Asked for in the call itself, a tab without an opener looks like one that was blocked.
    if (tab) tab.opener = null;
    else qzToast(`新标签被拦了，${kind === 'html' ? '试试「直接调出打印」或复制' : '用复制试试'}`);
  } catch {
    qzToast('打不开新标签，用复制试试');
  }
}

const PRINT_TIME = 120_000;

export function qzExpPrint(): void {
  if (!exported.QZ_LAST) return;
  const refused = () => qzToast('这台设备不让直接打印，用「在新标签打开」');
  try {
    const frame = document.createElement('iframe');
    frame.title = '打印';
    frame.setAttribute('sandbox', 'allow-same-origin allow-modals');
    frame.style.cssText = 'position:fixed;left:-9999px;width:800px;height:1100px;border:0';
    frame.srcdoc = exported.QZ_LAST.text;
    frame.onload = () => {
      setTimeout(() => frame.remove(), PRINT_TIME);
      try {
        frame.contentWindow!.focus();
        frame.contentWindow!.print();
      } catch {
        refused();
      }
    };
    document.body.append(frame);
  } catch {
    refused();
  }
}
