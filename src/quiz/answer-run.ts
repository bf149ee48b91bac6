const runs = new WeakMap<object, number>();
let last = 0;

/**
 * A number for as long as the same answers are being given. Questions carry it in their ids: a redraw keeps
 * what was typed, and the fields of a new try must not inherit it.
 */
export function runOf(answers: object): number {
  if (!runs.has(answers)) runs.set(answers, ++last);
  return runs.get(answers)!;
}
