export const radians = (degrees: number): number => (degrees * Math.PI) / 180;
export const degrees = (radians: number): number => (radians * 180) / Math.PI;

/** cos 90° is computed as 6·10⁻¹⁷, so zero is tested before the sign. */
export const sign = (v: number): -1 | 0 | 1 => (Math.abs(v) < 1e-9 ? 0 : v > 0 ? 1 : -1);

/** term(from) + … + term(to), summed in this order. */
export function sum(from: number, to: number, term: (k: number) => number): number {
  let total = 0;
  for (let k = from; k <= to; k++) total += term(k);
  return total;
}

/** 1 + 1/2 + … + 1/n, summed in this order; 0 below 1. */
export function harmonic(n: number): number {
  let sum = 0;
  for (let k = 1; k <= n; k++) sum += 1 / k;
  return sum;
}

/** k!; 1 for k below 2. */
export function factorial(k: number): number {
  let product = 1;
  for (let j = 2; j <= k; j++) product *= j;
  return product;
}

/** Rounded as at school, where a half goes up: 0.7225 is computed as 0.7224999… and would go down. */
export const fixed = (n: number, digits: number): string => (n * (1 + 1e-12)).toFixed(digits);

/** A number among words, with at most three decimals. */
export const printed = (n: number): string => signed(String(Number(n.toFixed(3))));

/** Numbers come with a hyphen, readers expect a minus sign, and none before 0; formulas and tags keep theirs. */
export const signed = (words: string): string =>
  words.replace(/\$[^$]*\$|<[^>]*>|-(?:0\.0+(?!\d)|(?=[\d.]))/g, (part) =>
    part === '-' ? '−' : part.replace(/^-/, ''),
  );

/** How far two numbers are apart: what is left of the true difference, not of the two as they are printed. */
export const apart = (a: number, b: number, digits: number): string => fixed(Math.abs(a - b), digits);

/** Three digits: 6, 0.922, 120, 4.03 × 10⁴. */
export function threeDigits(n: number): string {
  if (Number.isInteger(n) && n < 1000) return String(n);
  if (n >= 0.001 && n < 1000) return n.toPrecision(3);
  const [digits, power] = n.toExponential(2).split('e') as [string, string];
  return `${digits} × 10${raised(Number(power))}`;
}

/** An exponent in running text: ², ⁻⁶. */
export const raised = (power: number): string =>
  [...String(power)].map((c) => (c === '-' ? '⁻' : '⁰¹²³⁴⁵⁶⁷⁸⁹'[Number(c)])).join('');

/** An error that isn't 0, and doesn't read as 0 when too few digits are shown. */
export const errorOf = (size: number, digits: number): string =>
  Number(size.toFixed(digits)) ? size.toFixed(digits) : `$&lt;10^{-${digits}}$`;

/** A number behind its sign: "= 1.00" when that is all of it, "≈ 0.58" when it is rounded. */
export function equals(value: number, decimals: number): string {
  const rounded = Number(fixed(value, decimals)) + 0;
  return `${Math.abs(value - rounded) < 1e-9 ? '=' : '≈'} ${rounded.toFixed(decimals)}`;
}

/** The area under f from a to b, by the heights in the middle of n equal cells. */
export function midpointSum(f: (x: number) => number, a: number, b: number, n: number): number {
  const width = (b - a) / n;
  let sum = 0;
  for (let k = 0; k < n; k++) sum += f(a + (k + 0.5) * width) * width;
  return sum;
}

/** The gamma function for s > 0, by the series of Lanczos with g = 7; exact to about 15 digits. */
export function gammaOf(s: number): number {
  if (s < 0.5) return Math.PI / (Math.sin(Math.PI * s) * gammaOf(1 - s));
  const [first, ...rest] = LANCZOS;
  const t = s + 6.5;
  const series = rest.reduce<number>((sum, c, k) => sum + c / (s + k), first);
  return Math.sqrt(2 * Math.PI) * t ** (s - 0.5) * Math.exp(-t) * series;
}
const LANCZOS = [
  0.99999999999980993, 676.5203681218851, -1259.1392167224028, 771.32342877765313, -176.61502916214059,
  12.507343278686905, -0.13857109526572012, 9.9843695780195716e-6, 1.5056327351493116e-7,
] as const;
