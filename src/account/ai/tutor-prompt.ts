import { plainText } from '../../base/formula';
import { letter } from '../../base/text';

/** A question that a page hands to the tutor. */
export interface TutorContext {
  /** The knowledge point's title. */
  title?: string;
  q: string;
  opts?: readonly string[];
  /** An option's index, or the answer as text. */
  ans?: number | string;
  mine?: number | string;
  why?: string;
}

export const TUTOR_LV = [
  {
    label: '提示',
    asks: ' 当前是「提示」层：只指出考点和第一步该往哪想，不要说正确选项，也不要给最终答案。',
  },
  {
    label: '步骤',
    asks: ' 当前是「步骤」层：给 2–3 个关键步骤，最后一步留白让学生自己算，不要写出最终答案。',
  },
  {
    label: '完整解析',
    asks: ' 当前是「完整解析」层：给完整解法，点明正确选项，并指出最容易错的地方。',
  },
] as const;

export const tutorSys = (level: number): string =>
  '你是「Orvessa」APP 的解题答疑助手，只回答当前这一道题。' +
  '严格禁止任何闲聊、寒暄、角色扮演和与本题无关的话题（天气、生活、娱乐、情感、游戏、其他学科、写诗写段子等）：' +
  '遇到这类请求，只用一句「我只负责这道题～有不会的步骤直接问我」婉拒，绝不顺着对方聊，然后把话题拉回本题。' +
  '用中文，总长不超过 140 字；数学式子用 $...$ 包裹（例：$x^2+1$）；不要输出代码块、不要列点超过三行。' +
  (TUTOR_LV[level - 1] ?? TUTOR_LV[2]).asks;

/** The first option has index 0, which is a pick like any other. */
const named = (answer: number | string | undefined) =>
  typeof answer === 'number' ? letter(answer) : plainText(answer);

export function tutorUserText(context: TutorContext, followUp = ''): string {
  const { title, q, opts = [], ans, mine, why } = context;
  const options = opts.map((text, i) => `${letter(i)}. ${plainText(text)}`).join('\u3000');
  const sections = [
    ['【知识点】', plainText(title)],
    ['【题目】', plainText(q)],
    ['【选项】', options],
    ['【学生选了】', named(mine)],
    ['【参考答案】', named(ans)],
    ['【内置解析（参考用，别照抄）】', plainText(why).slice(0, 200)],
    ['【学生追问】', plainText(followUp)],
  ];
  return sections
    .filter(([mark, text]) => text || mark === '【题目】')
    .map(([mark, text]) => mark! + text)
    .join('\n');
}
