import { esc } from '../../base/text';
import { words } from '../../catalogue/markup';
import { act } from '../../shell/act';
import { foldSign, titled } from '../../shell/markup';
import { qzT } from '../question-text';
import { qzCz, qzUni } from '../question-types';
import { QZS } from '../state';
import { qzDarkCount } from './choices';
import { qzBooks, qzConclOf, qzExtItems, type StudioPoint } from './points';

/** The point list of the current stage; one entry at a time is unfolded. */
export const qzPickHtml = (): string =>
  qzBooks()
    .map(({ id, name, pts }) => {
      const isOpen = QZS.book === id;
      const picked = pts.filter((point) => QZS.ids.includes(point.id)).length;
      const line = `${pts.length} 个知识点${picked ? ` · 已选 ${picked}` : ''}`;
      return `<button type="button" class="row" aria-expanded="${isOpen}" onclick="${act('qzBookOpen', id)}"
        >${titled(esc(name), line)}${foldSign(isOpen)}</button>
        ${isOpen ? qzSub('知识点', pts) : ''}`;
    })
    .join('');

function qzSub(label: string, points: readonly StudioPoint[]): string {
  if (!points.length) return '';
  const chips = points.map((point) => qzChipHtml(point, QZS.ids.includes(point.id)) + panel(point));
  return `<p class="lab">${label} · ${points.length} 个</p><div class="chips qz-points">${chips.join('')}</div>`;
}

const hasLines = (id: string) => Boolean(qzConclOf(id) || qzExtItems(id).length);

function qzChipHtml({ id, label, title }: StudioPoint, picked: boolean): string {
  const chip = `<button type="button" class="chip${picked ? ' on' : ''}" aria-pressed="${picked}"
    onclick="${act('qzToggle', id)}">${words(label ?? title)}</button>`;
  if (qzCz() || qzUni() || !hasLines(id)) return chip;
  const [open, count] = [QZS.exp.includes(id), qzDarkCount(id)];
  const name = `结论${count ? ` ${count}` : ''}`;
  return `<span class="qz-pair${open || count ? ' lit' : ''}">${chip}<button type="button" class="chip"
    aria-label="${name}：${esc(title)}" aria-expanded="${open}" onclick="${act('qzExp', id)}">${name}</button></span>`;
}

function panel({ id, title }: StudioPoint): string {
  if (!QZS.exp.includes(id) || !hasLines(id)) return '';
  const lines = [
    qzLine(`${id}#c`, '结论', qzConclOf(id)),
    ...qzExtItems(id).map(({ name }, i) => qzLine(`${id}#${i}`, '暗线', name)),
  ];
  return `<div class="qz-lines"><p class="note">${words(title)} 的结论与暗线 · 点哪条就加进这套题</p>${lines.join('')}</div>`;
}

function qzLine(key: string, tag: string, body: string): string {
  if (!body) return '';
  const picked = QZS.dark.includes(key);
  return `<button type="button" class="opt${picked ? ' picked' : ''}" aria-pressed="${picked}"
    onclick="${act('qzDarkLine', key)}"><span><span class="tag">${tag}</span> ${qzT(body)}</span></button>`;
}
