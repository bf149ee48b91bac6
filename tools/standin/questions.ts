/** Questions as the AI would write them, one list for each kind that the quiz studio asks for. */

export const choices = [
  {
    q: '若 $a<b$，下面哪个一定成立？',
    opts: ['$-2a<-2b$', '$a^2<b^2$', '$a-3<b-3$', '$\\frac{1}{a}<\\frac{1}{b}$'],
    ans: 2,
    use: '不等式的性质',
    why: '两边减同一个数，大小关系不变。平方和倒数都要看符号：$-3<1$，可是 $9>1$。',
  },
  {
    q: '不等式 $3-2x>7$ 的解集是？',
    opts: ['$x>-2$', '$x<-2$', '$x>2$', '$x<-5$'],
    ans: 1,
    use: '不等式的性质',
    why: '移项得 $-2x>4$，两边除以 $-2$，不等号掉头。',
  },
  {
    q: '满足 $-1\\le x<3$ 的整数有几个？',
    opts: ['5 个', '3 个', '2 个', '4 个'],
    ans: 3,
    use: '数轴',
    why: '$-1,0,1,2$，一共 4 个。3 不小于 3，不算。',
  },
];

const several = [
  {
    q: '关于 $f(x)=x^2-2x$，正确的有？',
    opts: ['图象开口向上', '最小值是 $-1$', '对称轴是 $x=-1$', '当 $x>1$ 时递增'],
    ans: [0, 1, 3],
    use: '二次函数的图象',
    why: '配方得 $(x-1)^2-1$：对称轴是 $x=1$，最小值是 $-1$。',
  },
];

const blanks = [
  { q: '方程 $x^2-5x+6=0$ 的两根之和是 ____。', ans: '$5$', use: '韦达定理', why: '两根是 2 和 3。' },
  { q: '半径是 3 的圆，面积是 ____。', ans: '$9\\pi$', use: '圆的面积公式', why: '$\\pi\\cdot3^2=9\\pi$。' },
];

const worked = [
  {
    q: "已知 $f(x)=x^3-3x$。\n(1) 求 $f'(x)$；\n(2) 求 $f(x)$ 在 $[-2,2]$ 上的最大值和最小值。",
    ans: "(1) $f'(x)=3x^2-3$\n(2) 令 $f'(x)=0$，得 $x=\\pm1$\n$f(-2)=-2$，$f(-1)=2$，$f(1)=-2$，$f(2)=2$\n最大值是 2，最小值是 $-2$",
    use: '导数与最值',
    why: '极值点和端点都要算，再比大小。',
  },
];

/** The reply to a request, whose instructions name the format that they want. */
export function questionsFor(instructions: string): string {
  const items = instructions.includes('[0,2]')
    ? several
    : instructions.includes('"opts"')
      ? choices
      : instructions.includes('____')
        ? blanks
        : worked;
  return JSON.stringify({ items });
}

let papers = 1;

/** A question of each type for an exam paper, other ones each time. */
export function paperFor(): string {
  const n = ++papers;
  const items = [
    {
      type: '单选',
      q: `不等式 $${n}x>${2 * n}$ 的解集是？`,
      opts: ['$x<2$', '$x>2$', `$x>${n + 1}$`, '$x>-2$'],
      ans: 1,
      why: `两边除以 $${n}$，它是正数，不等号方向不变。`,
      kp: '不等式的性质',
    },
    {
      type: '填空',
      q: `方程 $x^2=${n * n}$ 的正根是 ____。`,
      ans: `$${n}$`,
      why: '负根也满足方程，题目只要正根。',
      kp: '开平方',
    },
    {
      type: '解答',
      q: `已知 $f(x)=x^2-${2 * n}x$。\n(1) 求图象的对称轴；\n(2) 求 $f(x)$ 的最小值。`,
      ans: `(1) 配方得 $f(x)=(x-${n})^2-${n * n}$，对称轴是 $x=${n}$\n(2) 最小值是 $-${n * n}$`,
      why: '平方的最小值是 0，别忘了后面减去的数。',
      kp: '二次函数的最值',
    },
  ];
  return JSON.stringify({ items });
}
