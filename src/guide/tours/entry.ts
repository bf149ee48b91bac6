import type { GuideModule } from '../types';

/** Where each area begins, and the tour of it. */
export const AREAS = [
  { re: /^#\/chapter/, mod: 'jv-math-v1' },
  { re: /^#\/en/, mod: 'jv-en-v1' },
  { re: /^#\/teach/, mod: 'jv-teach-v1' },
];

/** Learners and teachers choose their area; its own tour goes on there. */
export const entry: GuideModule = {
  id: 'jv-entry-v1',
  title: '新手引导',
  desc: '进首页先让学生自己点一个大类，点完再进入对应大类的引导',
  steps: [
    {
      hash: '#/home',
      sel: '#home-list',
      free: true,
      title: '先点一个大类，再走它的引导',
      text: `学习板块和老师用的 **教学** 板块分开引导：
· 点上面的 **数学学习** 或 **英语学习**，进入对应学习板块的引导；
· 老师请点底部导航栏的 **教学**，单独走教学板块的引导。
点哪个就从哪个开始，每个板块都只有十来步。`,
      await: AREAS,
    },
  ],
};
