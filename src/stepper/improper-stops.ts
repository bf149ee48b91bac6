/** The stops of the slider for ∫ 1/x^p from 1 to A, which has two handles. */
export const IMPPS = [2, 1, 0.5] as const;
export const IMPA = [2, 4, 8, 16, 32] as const;

/** ∫ 1/x^p from 1 to A. */
export const areaTo = (a: number, p: number): number =>
  p === 1 ? Math.log(a) : (a ** (1 - p) - 1) / (1 - p);
