import { fitMath } from '../../base/formula';
import { act } from '../../shell/act';
import { pageHead } from '../../shell/markup';
import { stepBar } from '../../shell/question';
import { paintView } from '../../shell/view';
import { paperStep3Html } from './arrange';
import { paperBankSync } from './bank';
import { paperStep1Html } from './blueprint';
import { paperStep2Html } from './pick';
import { listenForPrint } from './print';
import { paperStep4Html } from './sheet';
import { PAPER_CFG } from './state';
import { followStage, isReadOnly, paperInitOnce, paperSave } from './store';

const STEPS = [
  { name: '1 定卷', draw: paperStep1Html },
  { name: '2 选题', draw: paperStep2Html },
  { name: '3 编排', draw: paperStep3Html },
  { name: '4 导出', draw: paperStep4Html },
];

const NEWER =
  '<p class="remark bad" role="alert">这份试卷是用更新的版本排的。先更新应用再改：现在改的不会保存。</p>';

/** The composer. A change of step begins at the top; every other redraw leaves the page where it is. */
export function renderPaper(): void {
  paperInitOnce();
  listenForPrint();
  followStage();
  paperBankSync();
  const step = PAPER_CFG.step - 1;
  const bar = stepBar(
    STEPS.map(({ name }, i) => (i < step ? `✓ ${name}` : name)),
    step,
    (i) => act('paperStep', i + 1),
  );
  paintView(
    'p-paper',
    String(step),
    `${pageHead('组卷', act('backTo', '#/teach'))}
    <p class="note">四步成卷：① 定卷 → ② 选题 → ③ 编排 → ④ 导出（A4 标准版式，可打印 / 存 PDF）。试卷存在这台设备上。</p>${isReadOnly() ? NEWER : ''}${bar}${STEPS[step]!.draw()}`,
  );
  const { ocr } = PAPER_CFG.form;
  const picture = document.getElementById('ppOcrImg') as HTMLImageElement | null;
  if (ocr && picture && picture.src !== ocr.src) picture.src = ocr.src;
  fitMath(document.getElementById('p-paper'));
  paperSave();
}
