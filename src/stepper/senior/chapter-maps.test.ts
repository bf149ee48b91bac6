import { testFamily } from '../kit/testing';
import { chapterMaps } from './chapter-maps';

testFamily(chapterMaps, {
  x8map: {
    0: ['代数 第一章 · 集合与函数', '集合 · 映射 · 一一映射 · 函数', '反函数 · 幂函数 · 指数 · 对数'],
    1: ['代数 第二章 · 三角函数', '弧度制 · 三角定义 · 同角关系 · 诱导公式', '图象变换 · 和角公式 · 解方程'],
    11: ['立体 第三章 · 多面体', '多面角 · 凸多面体', '正多面体 · 欧拉公式'],
  },
});
