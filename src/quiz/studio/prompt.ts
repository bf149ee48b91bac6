import { pointOf } from '../../catalogue/books';
import { briefOf } from '../../catalogue/briefs';
import { qzCz, qzUni } from '../question-types';
import { QZS } from '../state';
import { qzSpiceText, qzType } from './choices';
import { formatOf } from './formats';
import { darkPhrase, pickedPoints, qzCzCtx, qzTagPts, type StudioPoint } from './points';

/** What the AI is asked for, from the studio's choices. */

const QZ_BASE =
  '你是数学命题老师，题目、答案和解析都要经得起学生核对。只输出 JSON，不写解释文字，不加代码围栏；每个公式都包在 $...$ 里，例如 $x^2-4x+3=0$、$\\frac{1}{2}$、$\\sqrt{3}$、$0<a<1$，字符串里的每个反斜杠都写成两个；';

const JUNIOR =
  '学生是初中生，课本是初中数学甲种本，范围与人教版一致。只用初中学过的方法和符号，不出现导数、极限、向量、复数、解析几何、排列组合。题干短，数字好算，答案唯一，能直接判对错。';
const ANALYSIS =
  '课程是数学分析：极限、连续、导数、积分、级数。只考数学分析的定义、定理和计算，不考线性代数、概率论、复变函数和微分方程。';
const ALGEBRA =
  '课程是高等代数：一元多项式的次数、整除、带余除法。只考高等代数的定义、定理和计算，不考数学分析和概率论。';
const EITHER = '课程是数学分析和高等代数，只考这两门课的定义、定理和计算。';

function scopeAtUniversity(): string {
  const inAlgebra = QZS.ids.filter((id) => pointOf(id)?.bookId === 'alg').length;
  const course = !inAlgebra ? ANALYSIS : inAlgebra < QZS.ids.length ? EITHER : ALGEBRA;
  return `学生是大学本科生，${course}证明写清量词和依据，计算能一步步验证，答案唯一。`;
}

export function qzSysMsg(): string {
  const type = qzType();
  const scope = qzCz() ? JUNIOR : qzUni() ? scopeAtUniversity() : '';
  return QZ_BASE + scope + formatOf(type) + (type.tag ? `题型：${type.tag}。${type.hint}。` : '');
}

const named = (point: StudioPoint) => {
  const brief = briefOf(point);
  return brief ? `${point.title}（${brief}）` : point.title;
};
export const pickedTitles = (): string => pickedPoints().map(named).join('；');

export function qzAskMsg(): string {
  const spice = qzSpiceText();
  const taste = spice && `口味要求：${spice}。`;
  if (qzCz()) return junior() + taste;
  return qzUni() ? university() + taste : senior() + taste + dark();
}

const count = () => `出 ${QZS.n} 道${qzType().t}。`;
const quoted = (intro: string, lines: readonly string[]) =>
  lines.length ? `${intro}\n${lines.join('\n')}\n` : '';

const JUNIOR_WISHES: Record<string, string> = {
  csingle: '每题四个选项，只有一个正确；干扰项要对准上面列的易错点。',
  cblank: '每题 1~2 个空，用 ____ 标出，答案唯一。',
  ccalc: '每题 6~8 分，写清步骤。',
  cproof: '每题 6~8 分，用“因为…所以…”写。',
  cword: '生活情境，带单位，最后写答句。',
};

const junior = () =>
  quoted('按下面这些课本内容命题，题目必须与它们一致，不要超出这一节：', pickedPoints().map(qzCzCtx)) +
  count() +
  JUNIOR_WISHES[qzType().id];

const UNIVERSITY_WISHES: Record<string, string> = {
  usingle: '每题四个选项，只有一个正确；干扰项要对准定义条件或常见反例。',
  umulti: '每题四个选项，正确项两到三个。',
  ublank: '每题 1~2 个空，用 ____ 标出，答案唯一。',
  ucalc: '每题 6~10 分，写清关键变形与依据。',
  uproof: '每题 8~10 分，按定义或定理一步步证，量词写清。',
  uconc: '先判断成立与否，再给证明或具体反例。',
};

function university(): string {
  const lines = pickedPoints().map(
    (point) =>
      `${point.tag ? `[${point.tag}] ` : ''}${[point.title, briefOf(point)].filter(Boolean).join('：')}`,
  );
  const points = quoted('按下面这些教材内容命题，题目必须落在这些内容里，不要超出：', lines);
  return (points || '知识点从当前这一册里挑。') + count() + UNIVERSITY_WISHES[qzType().id];
}

const SENIOR_WISHES: Record<string, (n: number) => string> = {
  single: (n) => `出 ${n} 道单选题，每题四个选项，只有一个正确。`,
  multi: (n) => `出 ${n} 道多选题，每题四个选项，正确项两到三个。`,
  blank: (n) => `出 ${n} 道填空题。`,
  calc: (n) => `出 ${n} 道解答题，每题分 (1)(2) 两问。`,
};

function senior(): string {
  const titles = pickedTitles();
  const points = titles && `要考的知识点：${titles}。`;
  const type = qzType();
  const wish = SENIOR_WISHES[type.id];
  if (wish) return points + wish(QZS.n);
  const exam = `题型：${type.tag}（${type.hint}）。${SENIOR_WISHES.calc!(QZS.n)}`;
  if (titles) return points + exam;
  const choice = [...new Set(qzTagPts(type).map(({ title }) => title))].slice(0, 18);
  return `${exam}知识点从这些里挑：${choice.join('、')}。`;
}

const dark = () =>
  QZS.dark.length
    ? `还要一起考：${QZS.dark.map(darkPhrase).join('；')}。题干照知识点写，正确项或干扰项必须扣住上面这些结论与暗线。`
    : '';
