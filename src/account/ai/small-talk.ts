/** What the tutor refuses without asking the AI: a refusal costs no points. */

const PUNCTUATION = /^[\s?？!！。.~～…,，、]+$/;

/** Small talk at any length: writing and playing, tampering with the instructions, the tutor itself. */
const STRONG =
  /写.{0,3}诗|作诗|写.{0,3}作文|写.{0,3}故事|讲故事|扮演|system prompt|忽略.{0,6}指令|你是(谁|ai|机器人|人吗)|你叫什么|讲.{0,4}笑话|讲个?段子|唱.{0,4}歌/i;

const POLITE = /谢谢|感谢|多谢|辛苦了|再见|拜拜|晚安|早安/;

const GREETING =
  /你好|您好|哈喽|嗨|hello|hi there|在吗|在不在|你几岁|你多大|多大了|笑话|陪我聊|闲聊|聊天|王者|原神|晚安|早安|早上好|上午好|中午好|下午好|晚上好|最近怎么样|你是人|人工智能|来.{0,3}段子/i;

/** The wording of a question about the problem. */
const ABOUT_THE_PROBLEM =
  /为什么|为何|等于|求|计算|概率|方程|函数|步骤|错|选项|解析|证明|公平|题意|这道题|这题|题目|公式|定理|定义/;

const MATHEMATICS = /[0-9a-z=+×÷√∑∫]/i;

/** Everyday topics: small talk only in a short text that asks nothing about the problem. */
const EVERYDAY =
  /男朋友|女朋友|对象|天气|吃[什么啥]|吃饭了?吗|游戏|电影|音乐|星座|喜欢什么|爱好|睡觉|无聊|心情|画.{0,4}画/i;

/** The first test that fits decides. */
const TESTS: [fits: (text: string, length: number) => boolean, isChat: boolean][] = [
  [(text) => !text, false],
  [(text) => PUNCTUATION.test(text), true],
  [(text) => STRONG.test(text), true],
  [(_, length) => length > 16, false],
  [(text, length) => length <= 10 && POLITE.test(text), true],
  [(text) => GREETING.test(text), true],
  [(text) => ABOUT_THE_PROBLEM.test(text), false],
  [(text) => MATHEMATICS.test(text), false],
  [(text) => EVERYDAY.test(text), true],
];

export function tutorIsChat(question: string): boolean {
  const text = question.trim();
  const length = text.replace(/\s/g, '').length;
  return TESTS.find(([fits]) => fits(text, length))?.[1] ?? false;
}
