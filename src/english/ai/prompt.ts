import { enAiPlain } from '../foreign-text';
import { EN_BANDS, EN_LEN } from '../settings';
import { curStories, enAiAll } from '../stories';
import type { Band, Length } from '../types';

/** What the model is asked for. It says what `reply.ts` checks. */

export const EN_AI_SYS = `你是给中国学生出英语短篇阅读练习的命题老师。只输出一个合法的 JSON 对象，不要代码围栏，不要解释。
必须严格遵守：
1. 短文是新写的，完整连贯，只用英语，不带中文翻译；不写真实人物、品牌和时事；内容积极、安全，适合青少年。
2. 正文里只能出现 <b>...</b>，用来标出 6–8 个核心词，不要别的标记。
3. 输出结构：{"title":"英文标题","scene":"中文场景名","level":"难度","paras":["段落"],"gems":[{"s":"正文里的完整句子","pat":"句型","cn":"中文意思","use":"什么时候用、怎么用"}],"words":[{"w":"正文里的词","pos":"n.|v.|adj.|adv.","cn":"中文释义","col":"常用搭配"}],"questions":[{"q":"中文题干","opts":["选项","选项","选项"],"ans":0,"why":"中文解析，引用原句"}],"pos":[{"w":"正文里的词","ans":0,"hint":"中文解析"}]}
4. words：6–8 个，每个 w 原样出现在正文里（不算 <b> 标记）；pos 只能是 n.、v.、adj.、adv.；cn 是准确的中文释义，col 是一个常用搭配；不要专有名词。
5. questions：恰好 3 道细节题，题干和选项用中文；每题恰好 3 个互不相同的选项，只有一个对；ans 是整数 0、1 或 2；答案能在正文的某一句里直接找到，不靠推理、常识或课外知识；why 用中文解释并引用那句英文；三道题的正确选项位置要有变化。
6. pos：恰好 5 道词性题；w 原样出现在正文里，不与 words 重复；ans 取 0=名词、1=动词、2=形容词、3=副词；选词性没有歧义的词；5 道至少覆盖两种词性；hint 用中文从词尾或句中位置说明。
7. gems：2–3 句正文里完整、能换个话题再用的英文句子，优先选句型、过渡句或结尾句，不能太短，不能只是人名；s 除大小写外与正文（去掉 <b> 标记后）一字不差，不改写、不拼接、不编造；pat 是可以替换成分的句型，cn 是中文意思，use 说明适合用在哪里；句子之间不重复、不重叠。
8. 正文词数必须严格落在要求的范围内：先分配每段的词数，写完再数；不够就加一句细节，超了就删修饰语。JSON 字符串里不要换行，JSON 之外不要有任何文字。`;

const EN_AI_BAND_DESC: Record<Band, string> = {
  gen: 'A2 水平，用日常高频词，以 6–14 词的短句为主，最多带一个简单从句。',
  cet4: 'B1 水平，校园、生活或社会话题，用并列句和简单复合句，每句约 10–20 词。',
  cet6: 'B2–C1 水平，用正式的书面词汇和较难的结构（定语从句、非谓语、倒装），但意思清楚，每句约 12–24 词。',
};

const EN_AI_LEN_DESC: Record<Length, string> = {
  short: '正文必须在 60–90 词之间，目标 75–85 词；2–3 段，每段约 25–35 词。',
  mid: '正文必须在 90–125 词之间，目标 105–118 词；3 段，每段约 35–40 词。',
  long: '正文必须在 130–170 词之间，目标 145–162 词；3–4 段，每段约 40–52 词。',
};

const EN_AI_SCENES = '家庭 校园 日常 旅行 动物 自然 科技 健康 志愿活动 文化 运动 友谊 城市生活 环保'.split(
  ' ',
);

/** A model counts every word; the check leaves out those before a comma or a full stop. */
const COUNTED = '紧挨着标点的词不计数，所以要比目标多写五分之一';

export function enAiUserMsg(band: Band, len: Length): string {
  const last = enAiAll()[0]?.scene;
  const scenes = EN_AI_SCENES.filter((scene) => scene !== last);
  const scene = scenes[Math.floor(Math.random() * scenes.length)]!;
  const titles = curStories()
    .slice(0, 10)
    .map(({ title }) => enAiPlain(title, 80))
    .filter(Boolean);
  const lines = [
    `难度：${EN_BANDS[band]}。${EN_AI_BAND_DESC[band]}`,
    `篇幅：${EN_LEN[len]}篇。${EN_AI_LEN_DESC[len]}（只数 paras 里的纯英文单词，缩写和带连字符的词各算一个；${COUNTED}）`,
    `场景：${scene}（scene 字段原样写这个名字）；2–4 段，有开头、发展和结尾。`,
    '数量：核心词 6–8 个；细节题 3 道，每题 3 个选项；词性题 5 道；金句 2–3 句。',
    ...(titles.length ? [`不要和这些标题重复：${titles.join('、')}`] : []),
  ];
  return `请出一篇新的英语短篇阅读练习：\n${lines.map((line) => `- ${line}`).join('\n')}\n只输出完整的 JSON，不要解释。`;
}

export const correction = (rule: string): string =>
  `上一次结果没通过校验：${rule}。请严格重写：每段写到目标词数，写完数一遍全文（${COUNTED}）；不够就加一句细节，超了就删修饰语；题目数量、选项和答案格式都按要求；只输出完整的 JSON。`;
