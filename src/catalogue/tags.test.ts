import { expect, test } from 'vitest';
import { headingChapter, isUnder, modelChapter, quizChapter } from './tags';

const readers = {
  heading: headingChapter,
  quiz: quizChapter,
  model: modelChapter,
};

test.each`
  tag                                 | heading | quiz    | model
  ${'1.10 · 反函数'}                  | ${1}    | ${1}    | ${1}
  ${'6.4.3 · 人教 A 版必修二 §6.4.3'} | ${6}    | ${6}    | ${6}
  ${'§12.1–12.2 · 例题招法'}          | ${null} | ${12}   | ${12}
  ${'§2 · 映射'}                      | ${null} | ${2}    | ${2}
  ${'*1.7 · 不等式表示的区域'}        | ${null} | ${null} | ${1}
  ${'复习参考题 1 · 拓广探索'}        | ${null} | ${null} | ${null}
  ${'核心定理'}                       | ${null} | ${null} | ${null}
`('each reader takes from “$tag” what it may', ({ tag, ...expected }) => {
  const found = Object.fromEntries(Object.entries(readers).map(([name, read]) => [name, read(tag)]));
  expect(found).toEqual(expected);
});

test('a section does not take the tags of a longer number', () => {
  expect(['§1.1 · 直线', '§1.10 · 角', '§1.1.2 · 点'].map((tag) => isUnder(tag, '§1.1'))).toEqual([
    true,
    false,
    true,
  ]);
});
