/** A bank as a diligent learner fills it: six questions a set, each with its formulas. */
export const questionBank = (sets: number): object[] =>
  Array.from({ length: sets }, (_, s) => ({
    id: `b${s}`,
    at: Date.UTC(2026, 0, 1) - s * 3_600_000,
    type: 'single',
    tn: '单选',
    ids: ['d1-set'],
    n: 6,
    items: Array.from({ length: 6 }, (_, i) => ({
      q: `第 ${s} 套第 ${i + 1} 题：已知 $f(x)=\\frac{x^2+${s}}{x-${i}}$，当 $x>${i}$ 时，$f(x)$ 的最小值是多少？请写出取到最小值时 $x$ 的值。`,
      opts: [`$2\\sqrt{${s + 1}}$`, `$\\frac{${s}}{${i + 2}}$`, `$x=${i + 1}$`, `$-${s + 3}$`],
      ans: i % 4,
      use: '均值不等式',
      why: `把分子拆成 $(x-${i})^2$ 与常数两部分，再用均值不等式。等号在两部分相等时取到。${'先看定义域，再求最值。'.repeat(6)}`,
    })),
    model: 'test',
    ms: 20_000,
  }));
