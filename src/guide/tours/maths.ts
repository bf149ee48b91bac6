import { SHOWPIECES } from '../../../generated/showpieces';
import { authIsAdmin, serverMode } from '../../account/session';
import { readText, remove, write } from '../../base/storage';
import { app } from '../app';
import { visit } from '../player';
import { bestOf, type Showpieces } from '../showpieces';
import { type GuideModule, type GuideStep, numSteps } from '../types';

export const maths: GuideModule = {
  id: 'jv-math-v1',
  title: '数学学习 · 引导',
  desc: '数学：切年级 → 换教材 → AI 出题 → 知识清单 → 精讲五步（含传送门 / 另一条路）→ 速览卡',
  async steps() {
    // The catalogue comes with the page.
    await visit(CHAPTER);
    const own = app.getStage();
    const { stage, lecture, card } = demonstration(own);
    if (stage !== own) write(OWN_STAGE, own);
    const onStage = (steps: GuideStep[]) => steps.map((step) => ({ ...step, stage }));
    return numSteps([
      STAGE,
      ...onStage([stage === own ? BOOKS : SWITCH, quiz(own), POINTS]),
      ...onStage(lecture ? lectureSteps(lecture, stage === '大学') : []),
      ...onStage(card ? cardSteps(card.id) : []),
      ...(stage === own ? [] : [backTo(own)]),
    ]);
  },
  giveBack() {
    const own = readText(OWN_STAGE);
    if (own) {
      const shown = app.getStage();
      app.setStage(own);
      // Who leaves the tour on a lecture of the other stage may read on.
      app.keepStage(shown);
    }
    remove(OWN_STAGE);
  },
};

/** The learner's own, while the tour shows her another one. */
const OWN_STAGE = 'jv_guide_stage_v1';

const SENIOR = '高中';

/** The learner's own stage, if it has a lecture and a quick card to show; else the senior one. */
export function demonstration(own: string): Showpieces & { stage: string } {
  const found = own === SENIOR || own === '大学' ? scan(own, own) : {};
  if (found.lecture && found.card) return { ...found, stage: own };
  const senior = scan(SENIOR, own);
  return senior.lecture && senior.card ? { ...senior, stage: SENIOR } : { ...found, stage: own };
}

/** Among equals the current book's come first. */
function scan(stage: string, own: string): Showpieces {
  const books = app.uniBooksOf(stage).map(({ id }) => id);
  const current = stage === own ? [app.curBook().id] : [];
  return bestOf([...current, ...books].map((id) => SHOWPIECES[id]));
}

const CHAPTER = '#/chapter';
const STAGE_BUTTON = '#p-chapter .stage-btn';

const STAGE: GuideStep = {
  hash: CHAPTER,
  sel: STAGE_BUTTON,
  title: '这里切换年级',
  text: '进到数学之后，右上角这里切换 **初中 / 高中 / 大学**，下面的教材和知识点都会跟着换。',
};

const SWITCH: GuideStep = {
  hash: CHAPTER,
  sel: '.bk-row',
  title: '先切到高中，看完整精讲',
  text: '初中的知识点是甲种本原文加要点卡；到了 **高中 / 大学** 才有五步精讲和速览卡。这里先切到高中带你走一遍（看完会切回原来的年级）。',
};

const BOOKS: GuideStep = {
  hash: CHAPTER,
  sel: '.bk-row',
  title: '切换教材版本',
  text: '同一个年级往往有好几套教材（人教、北师大、甲种本……），点一下就换，学习进度按知识点记录。',
};

const hasNoAi = () => !serverMode() && app.aiClosed('quiz') !== '';

const quiz = (own: string): GuideStep => ({
  hash: CHAPTER,
  sel: '.qza1',
  title: 'AI 出题',
  text: hasNoAi()
    ? `这台设备没有连 AI，出不了新题；${own === '初中' ? '高中的课本里才有现成的 **追问** 可以练' : '点进去，有课本里现成的 **追问** 可以练'}。`
    : `点这里可以挑知识点让 **AI 出题**；${authIsAdmin() ? '第一次用要先在服务器上填好密钥，填在哪儿写在「我的 → AI 设置」里' : '还没开通的话，请联系管理员'}。`,
});

const POINTS: GuideStep = {
  hash: CHAPTER,
  sel: '.ch-card',
  title: '知识清单',
  text: '这一块是 **知识清单**，点一个知识点就打开它的讲解：**精讲**分五步走完，**速览**一屏看完。两种后面都带你走一遍。',
};

const lectureSteps = (
  { id, gate, ext }: NonNullable<Showpieces['lecture']>,
  isUniversity: boolean,
): GuideStep[] =>
  [
    {
      sel: '#p-uni .steps',
      title: '精讲：五步走完一个知识点',
      text: '这是精讲流程条：**诊断 → 直观 → 定义 → 例子 → 追问**。点任意一步可以直接跳过去；顺着走时，每一步做完再点底部按钮进入下一步。',
    },
    {
      sel: '#p-uni .card',
      title: '每一步都是「先做 → 再讲」',
      text: '每一步先给一道小题或一张图，选完、看完立刻有反馈和对错原因，再点按钮往下走。诊断只是摸底，选错不要紧、不会记成错点。\n屏幕可以上下滑动，看完再点下一步。',
    },
    {
      act: () => app.uniJump(2),
      sel: '.tiers',
      title: '定义分三档，看不懂就退一档',
      text: '**L1 直觉**：白话加比喻，先把意思拿住；**L2 严密**：课本原文定义、逐句翻译、定理卡和教材出处；**L3 实战**：考试里容易踩的坑。读不顺就点回 L1。',
    },
    gate && {
      act: () => app.uniJump(2),
      sel: '.gate-box',
      title: '传送门：同一个概念在别处长成了什么',
      text: '定义这一步最下面挂着 **传送门**：同一个概念在别的书、别的学段里怎么接着长（比如初中 → 高中 → 大学），点一条就跨书跳过去，返回还会回到原来那一页。',
    },
    ext && {
      act: () => app.uniJump(3),
      sel: '#p-uni .card > details',
      title: '另一条路：换条道走，更省事',
      text: '例子这一步底下有**「另一条路」**，默认收起，点开是同一道题的另一种解法或现成结论（标了「结论 / 定理」），还写着条件、省掉了哪几步；里面「看它怎么套到这道题」再展开就是具体套用过程。',
    },
    {
      act: () => app.uniJump(4),
      sel: '#p-uni .card',
      title: '追问与完成',
      text: `最后一步是**追问 + 小测**，全部选完点「完成这一节」，系统会记下掌握度（1–5）${isUniversity ? '和错点标签，以后智能体组卷会优先抽错点的题' : ''}。`,
    },
  ].flatMap((step) => (step ? { ...step, hash: `#/uni/${id}` } : []));

const cardSteps = (id: string): GuideStep[] =>
  [
    {
      sel: '#p-uni .card',
      title: '速览：一屏看完',
      text: '这是**速览卡**：不用走五步，一张卡看完。最上面是这一招叫什么、什么时候用，下面一句话讲清核心。',
    },
    {
      sel: '#muFig',
      title: '模型：拖动看变化',
      text: '配了模型的知识点会多这一块：拖动滑块，图跟着变，旁边数值告诉你规律；没配模型的知识点就没有这一块。',
    },
    {
      sel: '.qfold',
      title: '要点 · 坑 · 出处',
      text: '点开这一行会展开：**关键要点、最容易错的「坑」、顺口话**；下面的「看教材原文」可以对照着看。',
    },
  ].map((step) => ({ ...step, hash: `#/uni/${id}` }));

const backTo = (stage: string): GuideStep => ({
  hash: CHAPTER,
  stage,
  sel: STAGE_BUTTON,
  title: '切回原来的年级',
  text: `刚才为了看完整精讲临时切到了高中，现在切回 **${stage}**；之后随时可以在右上角自己换。`,
});
