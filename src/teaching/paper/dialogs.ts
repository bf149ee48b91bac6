import { act } from '../../shell/act';
import { button, sheetHead } from '../../shell/markup';
import { closeOverlay, openSheet } from '../../shell/overlay';
import { lastCopies } from './bank';
import { basketItems } from './state';

const CLEAR = 'paperClearBox';
const HEAD_HELP = 'paperHelpBox';
const PICK_HELP = 'paperSelHelpBox';

export function paperClearAsk(): void {
  const count = basketItems().length;
  if (!count) return;
  const { length: lost } = lastCopies();
  const warning = lost ? `<br>其中 <b>${lost}</b> 道题的那套题已经从题库删掉了，移出后找不回来。` : '';
  openSheet({
    id: CLEAR,
    label: '清空卷篮？',
    markup: `<h2>清空卷篮？</h2><p>将移出卷篮里全部 <b>${count}</b> 道题，总分、编排和预览会一起清空。<br>手动录入的题会保留在「手动录入」列表里，可随时加回；题库里的题也还在。${warning}</p>
      <div class="pair">${button('取消', act('paperClearCancel'), 'ghost')}${button('确认清空', act('paperClearConfirm'), 'warn')}</div>`,
  });
}
export const paperClearCancel = (): void => closeOverlay(CLEAR);

function help(id: string, title: string, close: string, markup: string): void {
  openSheet({
    id,
    label: title,
    markup: `${sheetHead(title, close)}${markup}${button('知道了', close)}`,
  });
}

const terms = (rows: readonly (readonly [name: string, text: string])[]) =>
  `<ul class="terms">${rows.map(([name, text]) => `<li><b>${name}</b>：${text}</li>`).join('')}</ul>`;

const SKETCH = `<div class="sketch" role="img" aria-label="A4 试卷顶部（示意）"><small>A4 试卷顶部（示意）</small>
  <p class="four"><span>① 学校</span><span>② 班级</span><span>③ 姓名</span><span>④ 考号</span></p>
  <p>⑤ 自定义字段（如 科目 / 命题人 / 座位号）接在后面，多了自动换行</p><p class="mid"><b>试卷标题</b></p>
  <p class="mid">⑥ 副标题：满分 · 时间 45 分钟</p><p class="framed">⑦ 卷头说明：副标题下方、题目上方；留空不显示</p><p><b>一、选择题</b></p></div>`;

const FIELDS = [
  ['①–④ 标准字段', '打印版第一行从左到右依次排开；手机预览窄屏会自动折成两行。'],
  ['⑤ 自定义字段', '排在「考号」后面，多了自动换行；点字段右侧 × 可删。'],
  ['⑥ 副标题', '固定在标题正下方居中，自动带满分，时间可改。'],
  ['⑦ 卷头说明', '在副标题下面、正文题目上面的方框里，支持多行；关掉开关或留空就不显示。'],
] as const;

export function paperHelpToggle(open: boolean): void {
  if (!open) {
    closeOverlay(HEAD_HELP);
    return;
  }
  const intro = '<p class="note">在「卷头信息」里点字段开关，下面这些位置会同步显示或隐藏。</p>';
  help(HEAD_HELP, '卷头字段位置说明', act('paperHelpToggle', false), intro + SKETCH + terms(FIELDS));
}

const PICKING = [
  ['三种题源', '「我的题库」抽已有的题；「AI 补题」让 AI 现写几道新题；「手动录入」自己写。'],
  [
    '三种题型颜色',
    '<span class="kind-text" data-type="单选">蓝 选择题</span> · <span class="kind-text" data-type="填空">绿 填空题</span> · <span class="kind-text" data-type="解答">橙 解答题</span>，下面筛选、卷篮、第 ③ 步都用同一套颜色，一眼分得出。',
  ],
  [
    '题型筛选与搜索',
    '只影响下面列表显示什么，不会改动已经加进卷篮的题；搜框按题干 · 知识点 · 题型 · 答案匹配。',
  ],
  [
    '分值在哪改',
    '默认分在第 ① 步定（每题几分），这里显示的就是当前分值；要单题改，到第 ③ 步每题旁边的小框里改。',
  ],
  ['卷篮', '加进去的题随时可以「移出卷篮」；「一键清空」只清卷篮，手动录入过的题保留在下面，随时加回来。'],
  [
    '下一步',
    '挑完点「去编排看题」或底部「下一步：编排」，在那里能看到完整题干 · 选项 · 答案解析，并调顺序、改分值。',
  ],
] as const;

export function paperSelHelp(open: boolean): void {
  if (!open) {
    closeOverlay(PICK_HELP);
    return;
  }
  const intro =
    '<p class="note">这一步只做一件事：把题挑进卷篮。题目正文不在这里看，统一到第 ③ 步「编排」里预览。</p>';
  help(PICK_HELP, '第 ② 步「选题」怎么用', act('paperSelHelp', false), intro + terms(PICKING));
}
