import { getStage } from '../shell/stage';
import type { Kind } from './types';

export interface QuestionType {
  id: string;
  k: Kind;
  /** Its name. */
  t: string;
  /** What a learner reads under the types. */
  d: string;
  /** The exam's name for it, and what its two parts ask. */
  tag?: string;
  hint?: string;
  /** Words in the titles of the points that the AI may choose from when none is picked. */
  kw?: string[];
}

const EXAM = '按高考大题格式，出 (1)(2) 两问共 12 分左右的解答题；交卷后看参考答案自己判。';
const exam = (id: string, t: string, tag: string, hint: string, kw: string): QuestionType => ({
  id,
  k: 'calc',
  t,
  d: EXAM,
  tag,
  hint,
  kw: kw.split(' '),
});

/** Senior high. */
export const QZ_TYPES: readonly QuestionType[] = [
  { id: 'single', k: 'single', t: '单选', d: '四选一，交卷自动判分。' },
  { id: 'multi', k: 'multi', t: '多选', d: '四个选项，正确项两到三个，全选对才算对。' },
  { id: 'blank', k: 'blank', t: '填空', d: '在框里填答案，交卷后对参考答案，自己判对错。' },
  { id: 'calc', k: 'calc', t: '解答题', d: '写过程，交卷后看参考答案，自己判对错。' },
  exam(
    'deriv',
    '导数大题',
    '函数与导数解答题',
    '第一问求切线或讨论单调性，第二问考极值最值、参数范围或不等式证明',
    '导数 切线 单调 极值 最值 凸向 拐点 不等式',
  ),
  exam(
    'solid',
    '立体几何大题',
    '立体几何解答题',
    '第一问证明平行或垂直，第二问用空间向量求线面角、二面角或距离',
    '空间向量 二面角 线面角 直线、平面的向量表示 点到平面 基底',
  ),
  exam(
    'conic',
    '解析几何大题',
    '解析几何解答题',
    '第一问求曲线方程，第二问直线与圆锥曲线、弦长、面积、定点定值',
    '椭圆 双曲线 抛物线 圆锥曲线 直线方程 圆的 曲线和方程',
  ),
  exam(
    'seq',
    '数列大题',
    '数列解答题',
    '第一问求通项，第二问求和（裂项、错位相减）或证明',
    '数列 等差 等比 数学归纳',
  ),
  exam(
    'trig',
    '三角函数大题',
    '三角函数与解三角形解答题',
    '第一问化成 sin(ωx+φ) 求周期、单调或最值，第二问解三角形或恒等变换',
    '三角 正弦 余弦 正切 弧度 诱导 已知三角函数值',
  ),
  exam(
    'prob',
    '概率统计大题',
    '概率统计解答题',
    '第一问求分布列或概率，第二问求期望、方差，或回归、列联表',
    '概率 随机 分布 均值 方差 二项 正态 相关 回归 列联 抽样 统计 排列 组合',
  ),
];

/** Junior high. */
const QZ_CZ_TYPES: readonly QuestionType[] = [
  { id: 'csingle', k: 'single', t: '单选', d: '四选一，交卷自动判分。题干短，一题只考一个点。' },
  { id: 'cblank', k: 'blank', t: '填空', d: '填数值或式子，交卷后对答案，自己判对错。' },
  { id: 'ccalc', k: 'calc', t: '计算题', d: '算出结果并写关键步骤，每题 6~8 分；交卷后看参考答案。' },
  { id: 'cproof', k: 'calc', t: '证明题', d: '按“因为…所以…”写，每题 6~8 分。' },
  { id: 'cword', k: 'calc', t: '应用题', d: '生活情境，列式计算，带单位。' },
];

/** University. */
const QZ_UN_TYPES: readonly QuestionType[] = [
  { id: 'usingle', k: 'single', t: '单选', d: '四选一，交卷自动判分；考定义、条件、反例。' },
  { id: 'umulti', k: 'multi', t: '多选', d: '四个选项里两三个正确；多考“哪些成立 / 哪些是条件”。' },
  { id: 'ublank', k: 'blank', t: '填空', d: '填数值、式子或结论，交卷后对答案。' },
  { id: 'ucalc', k: 'calc', t: '计算题', d: '算极限、导数、积分，每题 6~10 分。' },
  { id: 'uproof', k: 'calc', t: '证明题', d: '按定义或定理证，每题 8~10 分。' },
  { id: 'uconc', k: 'calc', t: '概念辨析', d: '先判断对错，再给理由或反例。' },
];

const BY_STAGE = { 初中: QZ_CZ_TYPES, 高中: QZ_TYPES, 大学: QZ_UN_TYPES } as const;
type Stage = keyof typeof BY_STAGE;

export const qzCz = (): boolean => getStage() === '初中';

/** What the books have to practise with where no AI writes sets: only lectures bring questions. */
export const inBooks = (): string =>
  qzCz() ? '每一节的要点和易错点在课本里。' : '每篇精讲的最后一步「追问」有现成的题，答完就有解析。';
export const qzUni = (): boolean => getStage() === '大学';

/** The types of the current stage. */
export const qzTypes = (): readonly QuestionType[] => BY_STAGE[getStage() as Stage] ?? QZ_TYPES;

/** A type of any stage, and the stage that it belongs to; nothing for an unknown id. */
export function typeById(id: string): (QuestionType & { stage: Stage }) | undefined {
  for (const stage of Object.keys(BY_STAGE) as Stage[]) {
    const type = BY_STAGE[stage].find((type) => type.id === id);
    if (type) return { ...type, stage };
  }
  return undefined;
}

export const qzTypeName = (id: string): string => typeById(id)?.t ?? '单选';

interface QuizSpice {
  id: string;
  t: string;
  /** What the AI is told. */
  p: string;
}

/** What can be asked of a set besides its points. */
export const QZ_SPICE: readonly QuizSpice[] = [
  { id: 'scene', t: '生活情境', p: '题干尽量包成生活里真实会遇到的场景' },
  { id: 'hard', t: '难度加一档', p: '整体难度上一个台阶，比课本例题多绕一步' },
  { id: 'trap', t: '专挖坑', p: '每个错误选项都对准一个真实易错点，答案唯一' },
  { id: 'calc', t: '只考计算', p: '不问概念，直接考算，数字好算但有一步容易漏' },
  { id: 'book', t: '课本风格', p: '像课本课后习题的语言和长度' },
];
