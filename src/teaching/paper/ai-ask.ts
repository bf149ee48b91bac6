import { once } from '../../base/once';
import { curBook, UNI_POINTS } from '../../catalogue/books';
import { pointName } from '../../quiz/chapter-points';
import { getStage } from '../../shell/stage';
import { basketItems } from './state';

/** What the AI is asked for when it fills up a paper. */

interface Scope {
  /** The knowledge points of the questions picked so far. */
  kps: string[];
  kw: string;
  book: string;
}

const NO_POINT = ['', '手动录入', 'AI 补题'];

const titles = once(() => new Set(UNI_POINTS.flatMap(({ id, title }) => [title, pointName(id)])));

export function paperAiScope(typed: string): Scope {
  // A label may name several points, and a single title may hold the mark that stands between them.
  const names = basketItems().flatMap(({ kp }) => {
    const label = kp.trim();
    if (NO_POINT.includes(label)) return [];
    return titles().has(label) ? [label] : label.split('、').map((name) => name.trim());
  });
  return { kps: [...new Set(names.filter(Boolean))], kw: typed.trim(), book: curBook().name };
}

const SCOPES: Record<string, string> = {
  初中: '命题对象是初中生，教材是甲种本（与人教版同纲）。只用初中已学的方法和符号，不出现导数、极限、向量、复数、解析几何、排列组合这类高中内容；题干要短，数据要好算；答案必须唯一、能直接判定对错。',
  大学: '命题对象是大学本科生，课程是数学分析（极限、连续、导数、积分、级数）。只考分析里的定义、定理与计算，不出现线性代数、概率论、复变、微分方程的内容；答案必须唯一。',
};
const SENIOR =
  '命题对象是高中生，按现行高中教材的知识范围命题，不超出高中大纲，不使用大学课程里的记号与定理。';

const FORMAT = {
  items: [
    {
      type: '单选',
      q: '题干',
      opts: ['选项A', '选项B', '选项C', '选项D'],
      ans: 0,
      why: '解析',
      kp: '知识点',
    },
    { type: '填空', q: '题干（要填的地方用 ____ 标出）', ans: '标准答案', why: '解析', kp: '知识点' },
    {
      type: '解答',
      q: '题干（含(1)(2)两问）',
      ans: '参考答案，分步写，步骤之间用换行符 \n 分隔',
      why: '解析',
      kp: '知识点',
    },
  ],
};

export const paperAiSysMsg = (): string =>
  '你是数学命题老师。只输出 JSON，不要解释文字，不要代码块标记。所有数学式子一律用 $...$ 包裹，例如 $x_A$、$|x_B-x_A|$、$\\sqrt{2}$、$C_5^3$；' +
  (SCOPES[getStage()] ?? SENIOR) +
  `输出格式：${JSON.stringify(FORMAT)}` +
  '要求：单选恰好四个选项且只有一个正确，ans 写正确项下标 0~3，不要写「以上都对」；填空 1~2 个空，答案唯一，多空用「；」隔开，不要出现选项；解答分 (1)(2) 两问，第一问较易、第二问综合，ans 分步写清依据；why 写两到四句，点出关键一步和易错处；kp 写本题对应的知识点名称。';

const NAMED = 10;

export function paperAiAskMsg({ kps, kw, book }: Scope): string {
  const range = kps.length
    ? `知识点范围（按卷篮里已选的题）：${kps.slice(0, NAMED).join('；')}。每道题都必须落在这个范围里，不要超纲、不要跑到别的知识点。`
    : `知识点范围：当前教材${book && `《${book}》`}，从这本教材里挑知识点，不要超纲。`;
  return `学段：${getStage()}。${range}${kw && `再限定：${kw}。`}请出 3 道题：1 道单选、1 道填空、1 道解答，三道的知识点不要重复。`;
}

export const cacheKeyOf = ({ kps, kw, book }: Scope): string =>
  `paper:${getStage()}|${kps.length ? [...kps].sort().join('、') : `book:${book}`}|${kw}`;
