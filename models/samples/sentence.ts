/** A headline with two numbers, and a sentence whose numbers gain digits and whose formula changes its form before other words. */
import { num, page } from '../runtime';

const term = (a: number) => {
  const factor = Math.abs(a) === 1 ? '' : num(Math.abs(a));
  return ` ${a < 0 ? '−' : '+'} ${factor}x`;
};

export default page({
  title: '一句话',
  init: { a: 1 },
  views: [
    {
      steps: [
        [
          '拖橙点改 a',
          { a: 1 },
          ({ a }) => [
            `a = ${num(a)}：平方 ${num(a * a)}`,
            `方程 x²${term(a)} + 1 = 0 里，√${num(a * a)} 读作「a 的大小」。`,
          ],
        ],
      ],
      notes: '',
      slider: ['a', [-5, 5], 0.1, '拖橙点改 a', [-5, 0, 5]],
      draw() {},
    },
  ],
});
