import { briefOf } from '../../catalogue/briefs';
import { entriesOf, entryOf } from '../content/entries';
import type { TeachEntry } from '../types';
import { dgScope, pointsIn } from './chapters';
import type { Wish } from './types';

export const dgModelOf = (id: string): TeachEntry | undefined =>
  entryOf('design', id) ?? entriesOf('design')[0];

export const dgSysMsg = (): string =>
  '你是资深数学教研员和教学设计专家，正在帮一位一线数学老师备课。只输出 JSON，不要解释文字，不要代码块标记。' +
  '所有数学式子用 $...$ 包裹。要求：严格套用给定课型模型的环节结构；各环节时间加总与模型标注的课时一致；' +
  '内容必须具体到所给章节/小节的知识点，不要写放到哪节课都成立的套话；语言简洁、可操作。';

const TEMPLATE = {
  title: '课题',
  summary: '一句话设计思路（40 字内）',
  goals: ['教学目标，3 条左右'],
  key: ['教学重点'],
  hard: ['教学难点'],
  steps: [
    {
      h: '环节名',
      min: '5 分钟',
      p: '这一环节教师主要做什么、怎么组织',
      list: ['教师动作 / 学生活动，0~3 条'],
    },
  ],
  // Written into the reply's text, this is a line break.
  board: '板书设计，用 \n 分行',
  homework: ['基础：…', '提升：…', '拓展：…'],
  note: '易错提醒或教学建议一句',
};

const MOST_POINTS = 14;

export function dgAskMsg(wish: Wish): string {
  const scope = dgScope(wish);
  const { book, ch, sec } = scope;
  const { name = '', tag = '', brief = '', sections = [] } = dgModelOf(wish.model) ?? {};
  const frame = sections.flatMap(({ h, p, list }) => {
    const content = list?.length ? list.join('；') : p;
    return content ? [`· ${h}：${content}`] : [];
  });
  const points = pointsIn(scope)
    .slice(0, MOST_POINTS)
    .map((point) => `- ${[point.title, briefOf(point)].filter(Boolean).join('：')}`);
  return [
    `【课型模型】${name}（${tag}）`,
    brief,
    ...frame,
    '',
    '【要备的课】',
    `学段：${wish.stage}；教材：${book?.name ?? ''}${book?.chapter ? `（${book.chapter}）` : ''}`,
    `章节：${ch?.name ?? ''}${sec ? ` › ${sec.name}` : '（整章）'}`,
    ...(points.length ? ['范围里的知识点：', ...points] : []),
    '',
    '【输出 JSON】',
    JSON.stringify(TEMPLATE),
  ].join('\n');
}
