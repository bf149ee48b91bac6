/** A story as the AI writes it. It counts 90 words, which makes it a short one and one of middle length. */
export const story = {
  title: 'The Seat by the Window',
  scene: '城市生活',
  level: 'A2',
  paras: [
    'Every morning Chen takes the same bus, and every morning an old woman has the <b>seat</b> by the window. She never looks outside. She <b>holds</b> a blue bag and smiles at it.',
    'One <b>rainy</b> day the bag is open, and Chen sees a small <b>plant</b> inside. “It needs more light than my kitchen has,” the woman says <b>quietly</b>. “So I take it to the park.”',
    'The next morning she is not there. Chen waits for three days, and he begins to <b>worry</b>. On Friday she comes back with two bags. “My plant has a <b>young</b> one now,” she says, and puts it on his knees. “It wants to see the park, too.”',
  ],
  words: [
    { w: 'seat', pos: 'n.', cn: '座位', col: 'take a seat 坐下' },
    { w: 'plant', pos: 'n.', cn: '植物', col: 'water the plant 给植物浇水' },
    { w: 'holds', pos: 'v.', cn: '拿着；抱着', col: 'hold a bag 拿着包' },
    { w: 'worry', pos: 'v.', cn: '担心', col: 'worry about sb. 为某人担心' },
    { w: 'rainy', pos: 'adj.', cn: '下雨的', col: 'a rainy day 雨天' },
    { w: 'young', pos: 'adj.', cn: '幼小的', col: 'a young tree 小树' },
    { w: 'quietly', pos: 'adv.', cn: '轻声地', col: 'speak quietly 轻声说话' },
  ],
  questions: [
    {
      q: '老太太的包里装着什么？',
      opts: ['一把伞', '一株植物', '午饭'],
      ans: 1,
      why: '原文说 Chen sees a small plant inside。',
    },
    {
      q: '她为什么带着它坐车？',
      opts: ['家里的厨房光不够', '要送给邻居', '公园里有比赛'],
      ans: 0,
      why: 'It needs more light than my kitchen has：它要的光，厨房里没有。',
    },
    {
      q: '她是星期几回来的？',
      opts: ['星期一', '星期三', '星期五'],
      ans: 2,
      why: 'On Friday she comes back with two bags。',
    },
  ],
  pos: [
    { w: 'smiles', ans: 1, hint: '和 holds 用 and 连着，都是她做的动作。' },
    { w: 'blue', ans: 2, hint: '在名词 bag 前面，说包的颜色。' },
    { w: 'kitchen', ans: 0, hint: '前面有 my，是一个地方。' },
    { w: 'waits', ans: 1, hint: '跟在人名 Chen 后面，说他做什么。' },
    { w: 'knees', ans: 0, hint: '前面有 his，复数加 -s。' },
  ],
  gems: [
    {
      s: 'It needs more light than my kitchen has',
      pat: 'It needs more … than … has',
      cn: '它需要的光，比我厨房里的多。',
      use: '说条件不够：时间、空间、钱都能套。',
    },
    {
      s: 'Chen waits for three days, and he begins to worry.',
      pat: '… waits for …, and … begins to …',
      cn: '陈等了三天，开始担心了。',
      use: '写等人、等消息，心情一点点变化。',
    },
  ],
};
