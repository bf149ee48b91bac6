import { authIsAdmin, serverMode } from '../../account/session';
import { app } from '../app';
import { visit } from '../player';
import { type GuideModule, type GuideStep, numSteps } from '../types';

export const teaching: GuideModule = {
  id: 'jv-teach-v1',
  title: '教学板块 · 引导',
  desc: '教学：范围 → 教学设计 → 课型详情 → AI 生成 → 我的教学设计 → 投屏白板 → 课堂小测 → 投屏讲题 → 跨学科',
  async steps() {
    // What they call comes with the page.
    await visit(HOME);
    return numSteps([...designs(), ...classroom(), ...(quizOfBook().length ? [CAST] : []), ...OTHERS]);
  },
  tidy() {
    app.tqCastClose();
    app.closeTeachQuizBox();
    app.dgClose();
  },
};

/** A scope that was chosen for another book would give none. */
const quizOfBook = () => app.teachQuizDraw('all').pool;

const hasNoAi = () => !serverMode() && app.aiClosed('design') !== '';

function aiNote(): string {
  if (authIsAdmin()) return '要先在服务器上填好密钥，填在哪儿写在「我的 → AI 设置」里';
  return hasNoAi() ? '这台设备没有连 AI，生成不了' : 'AI 还没开通的话，请联系管理员';
}

const HOME = '#/teach';
const LIST = '#/list/design';
const TYPE = 'kegainian';
const DETAIL = `#/detail/design/${TYPE}`;

function openModels(): void {
  if (!app.TEACH_M_OPEN) app.teachModelToggle();
}
function openQuiz(): void {
  if (!app.TEACH_Q_OPEN) app.teachQuizToggle();
}

const designs = (): GuideStep[] => [
  {
    hash: HOME,
    sel: '#p-teach .card.tinted',
    title: '教学页：先把范围定下来',
    text: '底部「教学」是给老师用的另一半。**当前范围**这里先把学段点好（初中 / 高中 / 大学），下面的知识点模型和课堂小测都跟着这个学段走；这里换了学段或教材，「学习」那边也跟着换，不影响你备课的资料。',
  },
  {
    hash: HOME,
    sel: `#p-teach [onclick*="${LIST}"]`,
    title: '教学设计模型：照着填就能上课',
    text: '按课型整理的备课模板：**5E、BOPPPS、任务驱动**等，共 13 个课型，每个都写了环节、时间分配和教师动作。点进去看看。',
  },
  {
    hash: DETAIL,
    sel: '#p-detail .card',
    title: '课型详情：结构 + 要点 + 常见坑',
    text: '点开一个课型，里面是它的环节结构、关键要点和常见坑。卡片下面的 **☆ 收藏** 会把常用的课型钉到教学页「我的收藏」，**复制文字** 可以整份拷走。',
  },
  {
    hash: DETAIL,
    sel: '#p-detail [onclick^="openDesignGen"]',
    title: '每个课型都能让 AI 按这一讲生成一份',
    text: '详情页这个按钮：不用自己挑课型，直接选学段、教材、章 / 小节，AI 就按当前课型的环节结构写一份完整教案。点它弹出的就是下面这个大弹窗。',
  },
  {
    hash: LIST,
    sel: '#p-list .card.tinted',
    title: '列表顶上的「✦ AI 生成教学设计」',
    text: '教学设计模型列表最上面就是这个入口。点「开始」会弹出大弹窗，**不跳页**；弹窗里点空白处、右上角 × 都能关掉。',
  },
  {
    hash: LIST,
    act: () => app.openDesignGen(),
    sel: '#dgCard',
    title: '弹窗里选范围 → 点生成',
    text: `① 课型模型（下面一句写着这个课型适合什么课）→ ② 学段 → ③ 教材 → ④ 章 → ⑤ 小节（不选就是整章）。点底部 **✦ 生成教学设计**，等 20~60 秒出结果（${aiNote()}）。`,
  },
  {
    hash: LIST,
    act: () => {
      if (app.dgLib().length && !app.DG_LIB_OPEN) app.dgLibToggle();
    },
    sel: '#dgLibCard',
    title: '生成结果：复制 / ☆ 收藏 / 换个范围 / 重新生成',
    text: '生成完的页面底部有四个按钮：**复制全文** 整份拷走；**☆ 收藏** 把这一份按课型存进这张 **★ 我的教学设计** 卡片；**换个范围** 重新挑章节；**重新生成** 同一范围再出一版。\n收藏过的都在这张卡片里按课型分组，点一条打开看全文，右侧「删除」可以清掉；还没收藏时它会先占个位置提醒你。',
  },
];

const classroom = (): GuideStep[] => [
  {
    hash: HOME,
    act: openModels,
    sel: '#p-teach [onclick^="teachModelToggle"]',
    title: '知识点模型：一章一个白板',
    text: '这里按学段列出所有可拖动的白板，一张一章。**点开就是全屏模型，可以直接投屏给学生**，真实参数随手拖；右上角 × 关掉就回来。同一份也挂在对应章节的目录里，学生端看到的是同一个。',
  },
  {
    hash: HOME,
    act: openQuiz,
    sel: '#p-teach [onclick^="teachQuizToggle"]',
    title: '课堂小测：当堂三五题',
    text: `课堂小测在这里：展开后点「抽一套小测」，按范围从「我的题库」随机抽 **3~5 题**${hasNoAi() ? '' : '；存量不够时，下面的初中 / 高中 / 大学按钮直接跳到出题台出一套'}。`,
  },
  {
    hash: HOME,
    act: () => {
      openQuiz();
      app.openTeachQuizBox();
    },
    sel: '#tqBox > div',
    title: '小测弹窗：先选范围，再随机抽题',
    text: `最上面的下拉就是抽题范围：**整册 → 某一组 → 某个知识点**，越往下越窄。题目只从这个范围的存量题里随机抽，每题点「看答案」展开答案和解析；「换一批」重新抽。${hasNoAi() ? '' : '这个范围还没题时，会提示先去出题台出一套。'}`,
  },
];

const CAST: GuideStep = {
  hash: HOME,
  act: () => {
    openQuiz();
    app.openTqCast(quizOfBook());
  },
  sel: '#tqCast > div:nth-child(2)',
  title: '投屏讲题：全屏大字版',
  text: '弹窗底部「投屏讲题」一按就进这个全屏大字版：一屏一题，投影到教室后排也看得清。**← →** 翻题，**空格** 显示 / 收起答案，底部也有「上一题 / 看答案 / 下一题」，右上角「退出投屏」或 **Esc** 退出。',
};

const OTHERS: GuideStep[] = [
  {
    hash: HOME,
    sel: '#p-teach [onclick*="#/cross"]',
    title: '跨学科设计',
    text: '主题式跨学科案例（数学 × 物理 / 地理 / 体育…），给了驱动问题、任务链和评价表，可以照格式换成自己学校的情境。',
  },
  {
    hash: '#/home',
    sel: '.tabbar',
    title: '底部三个入口',
    text: '底部就是这三个入口：**学习**放教材、精讲和英语，**教学**放备课模板、投屏白板和课堂小测，**我的**里是账号、进度和清空学习记录。教学板块的引导到这里就完了。',
  },
];
