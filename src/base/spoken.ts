/** What a command of TeX stands for; one that is missing here is read by its name. */
const SIGNS: Record<string, string> = Object.fromEntries(
  `alpha α beta β gamma γ delta δ Delta Δ varepsilon ε epsilon ε theta θ lambda λ mu μ xi ξ pi π sigma σ
  varphi φ phi φ omega ω le ≤ leq ≤ leqslant ≤ ge ≥ geq ≥ geqslant ≥ ne ≠ neq ≠ approx ≈ equiv ≡ pm ±
  times × div ÷ cdot · to → rightarrow → Rightarrow ⇒ iff ⇔ infty ∞ in ∈ notin ∉ subset ⊂ cup ∪ cap ∩
  forall 任意 exists 存在 cdots … ldots … dots … sqrt √ sum ∑ int ∫ iint ∬ mp ∓ partial ∂ angle ∠ triangle △ parallel ∥
  perp ⊥ prime ′ circ ° mid |`
    .trim()
    .split(/\s+/)
    .flatMap((sign, i, all) => (i % 2 ? [] : [[sign, all[i + 1]!]])),
);

/** Commands that only shape a formula. */
const SILENT =
  /\\(?:(?:begin|end)\{\w+\}|(?:left|right|[bB]igg?[lr]?|limits|text|math\w+|boldsymbol|displaystyle|q?quad)(?![a-zA-Z]))/g;

const part = (text: string) => {
  const inner = text.replace(/^\{|\}$/g, '');
  return /[+\-=±∓]/.test(inner) ? `(${inner})` : inner;
};

/** What a fraction is made of: a sign, or a group that holds groups, as in f^{(n+1)}(x_{0}). */
const GROUP = '(\\{(?:[^{}]|\\{(?:[^{}]|\\{[^{}]*\\})*\\})*\\}|[^\\s{}])';
const FRACTION = new RegExp(`\\\\[dt]?frac\\s*${GROUP}\\s*${GROUP}`, 'g');
const fractions = (tex: string): string =>
  tex.replace(
    FRACTION,
    (_, over: string, under: string) => `${part(fractions(over))}/${part(fractions(under))}`,
  );

/** A formula in words and signs, for those who hear the page. */
export const spoken = (tex: string): string => {
  const signs = tex
    .replace(SILENT, ' ')
    .replace(/\\([a-zA-Z]+)/g, (command, name: string) =>
      /^[dt]?frac$/.test(name) ? command : ` ${SIGNS[name] ?? name} `,
    );
  return fractions(signs)
    .replace(/\\[^{}a-zA-Z]/g, ' ')
    .replace(/\\?[{}]/g, (brace) => brace.slice(1))
    .replace(/[&\s]+/g, ' ')
    .trim();
};
