import { once } from '../base/once';

/** Φ(z) of the standard normal distribution, by its series about 0. */
function phi(z: number): number {
  let term = z;
  let sum = z;
  for (let n = 3; term > 1e-18; n += 2) {
    term *= (z * z) / n;
    sum += term;
  }
  return 0.5 + (sum * Math.exp((-z * z) / 2)) / Math.sqrt(2 * Math.PI);
}

/** Φ in ten-thousandths for z = 0.00 to 3.99, as printed tables have it. */
export const ztRaw = once(() => Array.from({ length: 400 }, (_, i) => Math.round(phi(i / 100) * 10000)));

/** The cell of a z; halves count up. */
export const ztCell = (z: number): number => Math.round(z * 100);

/** Nothing outside the table. */
export function ztVal(z: number): number | undefined {
  const cell = ztRaw()[ztCell(z)];
  return cell === undefined ? undefined : cell / 10000;
}
