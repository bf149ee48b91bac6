import type { Case } from '../case';

export default [
  {
    shows: {
      hint: '点下面的按钮换对应',
      'r-m': '单射',
      'c-law': '不满射：b₅ 是空心点，没有任何 A 里的点指向它。',
    },
    figure: ['a₄', 'b₅'],
    without: ['a₅'],
  },
  {
    choose: 1,
    shows: {
      hint: '2 / 3反过来 A 5 个点、B 4 个点：B 全满，但 a₁ a₂ 撞在 b₁',
      'c-main': '满射，不单射',
      'c-sub': '不单射：a₁ 和 a₂ 都指向同一个 b₁，撞车了，所以不是单射。',
    },
    figure: ['a₅'],
    without: ['b₅'],
  },
  { at: [0, 2], shows: { 'r-m': '双射', 'c-main': '既单又满（双射）' }, without: ['a₅', 'b₅'] },
  // The sentence follows the button.
  {
    choose: 0,
    shows: { hint: '1 / 3A 4 个点、B 5 个点：不撞车，但 b₅ 空着', 'c-main': '单射，不满射' },
  },
] satisfies Case[];
