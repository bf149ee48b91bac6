import { expect, test } from 'vitest';
import { dgPlain } from './plain-text';
import { dgParse } from './reply';

test('a lesson is read whatever names the model gives its parts, and copied as text', () => {
  const reply = {
    title: '映射',
    idea: '先分配，再起名',
    goals: '会说 $|a|\\ge 0$，会算 $\\frac12$',
    keyPoints: ['唯一', ' '],
    steps: [
      { name: '引入', time: '5 分钟', body: '发学号', tips: ['学生举例', null] },
      null,
      { min: '3 分钟' },
      { h: '练习', acts: '做两道题' },
    ],
    blackboard: '甲\n乙',
    hw: ['第 1 题：$x=1\\quad y=2$'],
  };
  const design = dgParse(`好的：\n\`\`\`json\n${JSON.stringify(reply)}\n\`\`\``);
  expect(dgPlain(design)).toBe(
    '映射\n先分配，再起名\n\n【教学目标】\n1. 会说 |a|≥0，会算 $\\frac12$\n\n【教学重点】唯一\n\n【1】引入 · 5 分钟\n发学号\n· 学生举例\n\n【2】练习\n· 做两道题\n\n【板书设计】\n甲\n乙\n\n【作业】\n· 第 1 题：x=1 y=2',
  );
});

test('a reply without a lesson is refused', () => {
  expect(() => dgParse('{"title":"映射","steps":[{}]}')).toThrow('AI 没按格式给出内容');
  expect(() => dgParse('抱歉')).toThrow('AI 给的格式坏了');
});
