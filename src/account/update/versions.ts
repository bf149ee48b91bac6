/** The whole numbers of a version text; what is no number counts as 0. */
const numbers = (version: unknown) =>
  String(version ?? '')
    .replace(/^v/i, '')
    .split('.')
    .map((part) => Number.parseInt(part, 10) || 0);

/** 1 when a is newer, -1 when b is, 0 when they are the same version. */
export function jvCmpVer(a: unknown, b: unknown): -1 | 0 | 1 {
  const [left, right] = [numbers(a), numbers(b)];
  for (let i = 0; i < Math.max(left.length, right.length); i++) {
    const difference = (left[i] ?? 0) - (right[i] ?? 0);
    if (difference) return difference > 0 ? 1 : -1;
  }
  return 0;
}
