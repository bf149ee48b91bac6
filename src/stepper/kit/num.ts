export const radians = (degrees: number): number => (degrees * Math.PI) / 180;
export const degrees = (radians: number): number => (radians * 180) / Math.PI;

/** cos 90° is computed as 6·10⁻¹⁷, so zero is tested before the sign. */
export const sign = (v: number): -1 | 0 | 1 => (Math.abs(v) < 1e-9 ? 0 : v > 0 ? 1 : -1);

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

/** A number among words: with a true minus sign, and at most three decimals. */
export const printed = (n: number): string => String(Number(n.toFixed(3))).replace('-', '−');
