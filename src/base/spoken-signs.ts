/** The signs of TeX, and their names in words. */

/** Pairs with blanks between them. Names such as "constructor" find nothing. */
export const pairs = (text: string): ReadonlyMap<string, string> => {
  const words = text.trim().split(/\s+/);
  return new Map(words.flatMap((word, i) => (i % 2 ? [] : [[word, words[i + 1]!] as const])));
};

/** What a command stands for; one that is missing here is read by its name. */
export const SIGNS =
  pairs(`alpha α beta β gamma γ delta δ varepsilon ε epsilon ε zeta ζ eta η theta θ vartheta θ lambda λ
  mu μ nu ν xi ξ pi π rho ρ sigma σ tau τ varphi φ phi φ chi χ psi ψ omega ω Gamma Γ Delta Δ Theta Θ Lambda Λ
  Sigma Σ Phi Φ varPhi Φ Psi Ψ Omega Ω le ≤ leq ≤ leqslant ≤ ge ≥ geq ≥ geqslant ≥ lt < gt > ne ≠ neq ≠ approx ≈
  equiv ≡ sim ~ pm ± mp ∓ times × div ÷ cdot · to → rightarrow ⟶ mapsto ↦ Rightarrow ⇒ implies ⇒ iff ⇔
  Leftrightarrow ⇔ leftrightarrow ↔ infty ∞ in ∈ notin ∉ subset ⊂ subseteq ⊆ supset ⊃ supseteq ⊇ cup ∪ cap ∩
  setminus ∖ varnothing ∅ emptyset ∅ forall ∀ exists ∃ wedge ∧ land ∧ vee ∨ lor ∨ neg ¬ cdots … ldots … dots …
  vdots … partial ∂ nabla ∇ angle ∠ triangle △ odot ⊙ parallel ∥ perp ⊥ square □ prime ' mid ∣ lvert | rvert | lfloor [ rfloor ]
  vert | langle ⟨ rangle ⟩ circ ∘ complement ∁ therefore ∴ because ∵`);

/** What stands between terms. Readers of the screen know plus, equals and brackets; they skip or garble the rest. */
export const BETWEEN =
  pairs(`= = , , ; ; & , － 负 ～ 到 × 乘 · 乘 ÷ 除以 / 除以 ± 正负 ∓ 负正 : 比 ∣ 整除 < 小于 > 大于 ≤ 小于等于
  ≥ 大于等于 ≠ 不等于 ≈ 约等于 ≡ 恒等于 ~ 等价于 → 趋于 ⟶ 到 ↦ 映到 ⇒ 推出 ⇔ 等价于 ↔ 对应 ∈ 属于 ∉ 不属于 ⊂ 包含于 ⊆ 包含于
  ⊃ 包含 ⊇ 包含 ∪ 并 ∩ 交 ∖ 去掉 ∧ 外积 ∨ 或 ∥ 平行于 ⊥ 垂直于 ∽ 相似于 ≌ 全等于 ∘ 复合 ∴ 所以 ∵ 因为`);

export const NAMES = pairs(
  `∞ 无穷 ∫ 积分 ∅ 空集 ∀ 任意 ∃ 存在 ¬ 非 ∂ 偏 ∇ 梯度 ∠ 角 △ 三角形 ⊙ 圆 □ 方框 √ 根号 ° 度 \\deg 次数 \\det 行列式`,
);

/** What takes its scripts as bounds. */
export const BOUNDED = pairs(`\\sum 求和 \\prod 连乘 \\bigcup 求并 \\bigcap 求交 \\int 积分 \\iint 二重积分
  \\iiint 三重积分 \\oint 环路积分 \\lim 极限 \\limsup 上极限 \\varlimsup 上极限 \\liminf 下极限 \\varliminf 下极限
  \\max 最大值 \\min 最小值 \\sup 上确界 \\inf 下确界`);

/** Marks over and under a letter. */
export const MARKS = pairs('\\bar 拔 \\overline 拔 \\hat 帽 \\tilde 波浪 \\underline 下横 \\dot 点');

/** Whose cells stand apart. In other environments "&" only lines signs up. */
export const TABLES = pairs('cases 大括号 array 表 vmatrix 行列式 matrix 矩阵 pmatrix 矩阵 bmatrix 矩阵');

export const POWERS = pairs("2 的平方 3 的立方 ∘ 度 ' 撇 + 正 - 负 * 星");

/** Commands that only shape a formula. */
const IDLE =
  /^\\(?:(?:left|right|middle|[bB]igg?[lmr]?|(?:no)?limits|displaystyle|textstyle|q?quad|hline|boxed|underbrace|rm|math[a-z]+|operatorname|text)\.?|def.*|[^a-zA-Z{}%|\\])$/;

const TOKEN = new RegExp(
  [
    /\\\\(?:\[[^\]]*\])?/, // the end of a row, with the space below it
    /\\(?:text|mathrm|operatorname) *\{[^{}\\_^]*\}/, // a word
    /\\begin\{array\}\{[^{}]*\}|\\(?:begin|end)\{\w+\*?\}/,
    /\\(?:left|right)\.|\\def\\\w+\{[^{}]*\}/,
    /\\[a-zA-Z]+|\\[^a-zA-Z]/,
    /\d+(?:\.\d*)?|[^\s\d]/,
  ]
    .map(({ source }) => source)
    .join('|'),
  'g',
);

const RELATION = /^\\text\{([∽≌])\}$/;

/** Small letters that stand high: sliders name their values in plain text, "qⁿ⁻¹" for "q^{n-1}". */
const HIGH = pairs('⁰ 0 ¹ 1 ² 2 ³ 3 ⁴ 4 ⁵ 5 ⁶ 6 ⁷ 7 ⁸ 8 ⁹ 9 ⁺ + ⁻ - ⁿ n ˣ x ᵏ k ᵐ m ᵗ t');
const HIGH_RUN = new RegExp(`[${[...HIGH.keys()].join('')}]+`, 'g');
const LOW_RUN = /[₀-₎ₐ-ₜᵢⱼ]+(?:\.[₀-₉]+)?/g;

/** A formula cut into signs, numbers, words and commands. */
export const tokensOf = (tex: string): string[] =>
  (
    tex
      .replace(HIGH_RUN, (run) => `^{${[...run].map((letter) => HIGH.get(letter)).join('')}}`)
      .replace(LOW_RUN, (run) => `_{${run.normalize('NFKC')}}`)
      .replace(/[′″]/g, (primes) => (primes === '′' ? "'" : "''"))
      .match(TOKEN) ?? []
  )
    .filter((token) => !IDLE.test(token))
    .map((token) => (token[0] === '\\' && SIGNS.get(token.slice(1))) || (RELATION.exec(token)?.[1] ?? token));

const RAISED = new Map([...HIGH].map(([small, letter]) => [letter, small]));
const POWER = /\^(?:\{[\dnxkmt+-]+\}|[\dnxkmt])/g;

/** A formula that is nothing but signs in a row, as it stands; nothing for any other. */
export function inARow(tex: string): string | undefined {
  const raised = (power: string) => [...power].map((letter) => RAISED.get(letter) ?? '').join('');
  const parts = tex.split(/\\q?quad(?![a-z])/).map((part) => tokensOf(part).join(''));
  const row = parts.join(' ').replace(POWER, raised);
  return /[\\^_]/.test(row) ? undefined : row.replace(/[{}]/g, '').replaceAll('-', '−');
}
