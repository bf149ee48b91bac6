import { app } from '../app';
import { visit } from '../player';
import { type GuideModule, type GuideStep, numSteps } from '../types';

export const english: GuideModule = {
  id: 'jv-en-v1',
  title: '英语学习 · 引导',
  desc: '英语：英语页 → 读故事 → 故事五步 → 单词积累',
  async steps() {
    // The stories come with the page.
    await visit('#/en');
    const [story] = app.tierStories();
    return numSteps([
      {
        hash: '#/en',
        sel: '#p-en .hdr',
        title: '英语学习页：先选难度和篇幅',
        text: '顶部左边选**词汇难度**（词库按难度分开存），右边选**篇幅**（短 / 中 / 长篇）。中间三个数字是：词库里的词数、今天该复习的词、已经记牢（到了第 6 轮）的词；标题旁的「?」有学习方法说明。',
      },
      {
        hash: '#/en',
        sel: '#p-en .shelf .row',
        title: '英语从读故事开始',
        text: '不是按单词表背单词，而是把词放回短故事里认：先通读，看核心词时把要记的收进词库，再做细节题、词性判断和复盘。**点一篇故事**进去。',
      },
      ...(story ? [stepsOf(story.id)] : []),
      {
        hash: '#/words',
        sel: '#p-words .stat, #p-words .soon',
        title: '我的单词积累',
        text: '收进词库的词都在这里。每行下面的 **6 个小格**是 6 轮复习，按艾宾浩斯曲线安排到期的词；蓝色越多说明记得越牢。英语页顶部的「今天该复习了」或这里的按钮就是开始复习。',
      },
    ]);
  },
};

const stepsOf = (id: string): GuideStep => ({
  hash: `#/en/s/${encodeURIComponent(id)}`,
  sel: '#p-story .steps',
  title: '一篇故事走五步',
  text: '故事也是五步：**阅读 → 核心词 → 细节题 → 词性 → 复盘**。按顺序走；复盘之后，文章里没记的词点一下就能收进词库，复盘里还会用金色马克笔划出好用的万能句。',
});
