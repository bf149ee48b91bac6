import type { QuestionType } from '../question-types';
import type { Kind } from '../types';

/** What the model must send back. The templates put the key before the explanation, so the sentences ask it to check. */

const CHOICE = (ans: string) =>
  `{"items":[{"q":"题干","opts":["选项A","选项B","选项C","选项D"],"ans":${ans},"why":"解析"}]}`;
const WORKED = (q: string, ans: string, use: string) =>
  `{"items":[{"q":"${q}","ans":"${ans}","use":"${use}","why":"解析"}]}`;

const format = (template: string, ...wishes: string[]) => `格式：${template}要求：${wishes.join('；')}。`;

const CHOICE_USE = '每题再加一个字段 use，写用到的定理或公式的名字，最多三个';
const NO_ALL = '不要出现“以上都对”这样的选项';
const ANSWER_STEPS = 'ans 分步写，一步一行，行与行之间用 \\n 隔开';
const KEY_AND_SLIP = 'why 两到四句，讲关键一步和最常见的错误';

const QZ_FMT: Record<Kind, string> = {
  single: format(
    CHOICE('0'),
    '单选题，恰好四个选项，只有一个正确',
    '先把题完整解一遍，再写 ans：它是正确选项的序号，从 0 数起，第一个选项是 0，最后一个是 3',
    'why 两到四句，先讲关键一步，再讲错误选项踩了什么坑，最后一句写成：所以选「正确选项的原文」',
    '写完核对：ans 指的选项必须就是这句话里的选项，不一致就改 ans',
    NO_ALL,
    CHOICE_USE,
  ),
  multi: format(
    CHOICE('[0,2]'),
    '多选题，恰好四个选项，两个或三个正确',
    '先逐个判断四个选项，再写 ans：它是正确选项序号的数组，从 0 数起，从小到大',
    'why 两到四句，逐个说明选项对在哪、错在哪，最后一句写成：正确的是「选项原文」「选项原文」',
    '写完核对：ans 必须和这句话一致，不一致就改 ans',
    NO_ALL,
    CHOICE_USE,
  ),
  blank: format(
    WORKED('题干', '标准答案', '用到的结论'),
    '填空题，题干里有一个或两个空，用 ____ 标出',
    'ans 是标准答案，两个空的答案用“；”隔开，答案唯一，能直接核对',
    '不要选项',
    'use 最多三条用到的结论、定理或公式，每条一句',
    'why 两到四句',
  ),
  calc: format(
    WORKED('题干（含(1)(2)两问）', '参考答案', '用到的结论'),
    '一个题干带 (1)(2) 两问，按高考解答题的格式，共 12 分左右，第一问容易，第二问综合',
    `${ANSWER_STEPS}，每一步写明用了哪个结论或定理，最后写出结论`,
    'use 最多三条真正用到的结论，并注明用在第几问',
    'why 讲考什么、关键一步、坑在哪',
    '不要选项',
  ),
};

/** Types that need another reply than their kind. */
const OWN: Record<string, string> = {
  ccalc: format(
    WORKED('题干', '参考答案', '用到的公式或法则'),
    '初中难度的计算题，每题 6 到 8 分，数字能口算，或一两步笔算就出来',
    `${ANSWER_STEPS}，最后一行是结果`,
    'use 最多三条用到的公式或法则，每条一句',
    KEY_AND_SLIP,
  ),
  cproof: format(
    WORKED('题干（已知…，求证…）', '证明过程', '用到的定理'),
    '初中难度的证明题，每题 6 到 8 分',
    '题干写全已知和求证',
    `${ANSWER_STEPS}，每步写成“因为…所以…”，最后落到求证的结论`,
    'use 最多三条真正用到的定理或性质',
    'why 讲关键一步和最常见的错误',
  ),
  cword: format(
    WORKED('题干', '解答', '用到的公式或关系'),
    '应用题，情境是生活里真会遇到的，数字好算',
    `${ANSWER_STEPS}，每步列式并说明算的是什么，最后写带单位的答句`,
    'use 最多三条用到的公式或数量关系',
    'why 讲关键一步和最常见的错误',
  ),
  ucalc: format(
    WORKED('题干', '解答', '用到的定理/公式'),
    '大学本科课程难度的计算题（如极限、导数、积分、多项式的除法），每题 6 到 10 分',
    `${ANSWER_STEPS}，写明每个关键变形和它的依据（夹逼、洛必达法则等），最后一行是结果`,
    'use 最多三条用到的定理或公式，每条一句',
    'why 两到四句，讲关键一步、为什么能这样用、最常见的错误',
  ),
  uproof: format(
    WORKED('题干（已知…，证明…）', '证明过程', '用到的定义/定理'),
    '大学本科课程难度的证明题，每题 8 到 10 分',
    '题干写全所有条件和要证的结论',
    `${ANSWER_STEPS}，凡是用 ε-N、ε-δ 或一致连续的地方，把量词的先后写清楚`,
    'use 写真正用到的定义或定理',
    'why 讲关键一步和量词上的坑',
  ),
  uconc: format(
    WORKED('题干（判断下列命题是否成立，并说明理由）', '判断＋理由/反例', '用到的定义/定理'),
    '概念辨析题，每题 5 到 8 分',
    'ans 先写“成立”或“不成立”，再给证明，或者写出一个具体的函数或数列作反例',
    'use 写判断的依据',
    'why 讲最容易在哪里判断错',
  ),
};

export const formatOf = ({ id, k }: QuestionType): string => OWN[id] ?? QZ_FMT[k];
