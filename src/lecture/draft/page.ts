import { DRAFT_LINES } from '../../../generated/drafts';
import { own } from '../../base/shape';
import { type CataloguePoint, pointOf, UNI_POINTS } from '../../catalogue/books';
import { act } from '../../shell/act';
import { button, icon, pageHead } from '../../shell/markup';
import { paint } from '../../shell/paint';
import { card } from '../markup';
import { plain } from '../plain-text';
import type { DraftLine } from './types';

const CAMERA = icon('<path d="M4 8h3.5l1.5-2.5h6L16.5 8H20v11H4z"/><circle cx="12" cy="13.2" r="3.3"/>');

/** How grading a photographed draft will work, played through with sample lines: nothing is recognised. */
let draft: { kp: string | null; has: boolean; scan: boolean } = { kp: null, has: false, scan: false };

const linesOf = (id: string): DraftLine[] => own(DRAFT_LINES, id) ?? DRAFT_LINES['u-seq']!;

export function renderDraft(id = ''): void {
  const point = pointOf(id) ?? UNI_POINTS[0]!;
  if (point.id !== draft.kp) draft = { kp: point.id, has: false, scan: false };
  paint(
    'p-draft',
    `${pageHead('草稿批改', act('goHash', `#/uni/${point.id}`))}<p class="kp-sub">${plain(point.title)} · 结构演示（未接模型）</p>
    ${upload()}${draft.scan ? reading(point) : draft.has ? next() : ''}`,
  );
}

function upload(): string {
  const label = '1 · 上传草稿';
  if (!draft.has)
    return card(
      label,
      `<div class="dr-zone"><span class="dr-sign">${CAMERA}</span><b>把纸上的推导拍下来</b>
        <small class="note">这一步在真 App 里才调相机与相册；这里是结构演示，点一下就当“已经选了图”</small>
        <div class="pair">${button('拍照', act('dPic'))}${button('从相册选', act('dPic'), 'ghost')}</div></div>`,
    );
  return card(
    label,
    `<div class="dr-zone dr-paper"><b>草稿图 · 示例占位</b>
      <div class="pair">${button('重拍', act('dPic'), 'ghost')}${button('删除', act('dClear'), 'warn')}</div></div>
    ${draft.scan ? '' : button('开始识别手写', act('dScan'))}`,
  );
}

const next = () =>
  card(
    '下一步',
    `<p>点了「开始识别手写」之后，会出现三行示例识别结果：有的打 ✓，有的打 ⚠ 并给一句反问。<br
      >真实识别与批改要等 App 接上模型，现在这层结构已经能走完。</p>`,
    'tinted',
  );

function reading({ id }: CataloguePoint): string {
  const lines = linesOf(id);
  const open = lines.filter(({ mk }) => mk === 'bad').length;
  return (
    card(
      '2 · 识别手写 · 拆成步骤',
      `<div class="dr-bar" role="progressbar" aria-valuenow="100" aria-label="识别"></div>
      <p class="note">识别完成 · 3 行 · 示例识别结果，未接模型</p><ol class="dr-lines">${lines.map(line).join('')}</ol>`,
    ) +
    card(
      '3 · 批改结论',
      `<p><b>${open} 处需要回头看一眼</b></p>
      <p class="note">已经是 ${open} 处重点 — 但没有直接打红叉，只给了反问。真接上模型后，这里会先问、你答了再判断。</p>
      <p class="remark good">AI 批改尚未接入，这一版是结构演示：识别与反问都是写死的示例文案</p>
      ${button('重新识别', act('dAgain'), 'ghost')}${button('回这一节', act('goHash', `#/uni/${id}`))}`,
    )
  );
}

const line = ({ mk, t, ask }: DraftLine) =>
  `<li class="${mk}"><i role="img" aria-label="${mk === 'ok' ? '没有问题' : '回头看一眼'}">${mk === 'ok' ? '✓' : '⚠'}</i>
    <div>${plain(t)}${ask ? `<p>反问：${plain(ask)}</p>` : ''}</div></li>`;

const step = (change: Partial<typeof draft>) => () => {
  Object.assign(draft, change);
  renderDraft(draft.kp ?? '');
};
export const dPic = step({ has: true, scan: false });
export const dClear = step({ has: false, scan: false });
export const dScan = step({ scan: true });
export const dAgain = step({ scan: false });
