import { readJson, writeJson } from '../../base/storage';

const POS_KEY = 'jv_gm_pos_v1';
const SIZE = 42;
const EDGE = 4;
/** At rest it stands a little further in. */
const REST = 8;

const clamp = (value: number, least: number, most: number) => Math.max(least, Math.min(value, most));

/** Keeps the button in the window, which may have been turned since. */
export function place(button: HTMLElement, x: number, y: number): void {
  button.style.left = `${clamp(x, EDGE, innerWidth - SIZE - EDGE)}px`;
  button.style.top = `${clamp(y, EDGE, innerHeight - SIZE - EDGE)}px`;
}

/** Where it was left, if it was ever moved. */
export function putBack(button: HTMLElement): void {
  const { x, y } = (readJson(POS_KEY) ?? {}) as Record<string, unknown>;
  if (typeof x === 'number') place(button, x, Number(y) || 0);
}

/** To the nearer side, where it stays. */
export function snap(button: HTMLElement): void {
  const { left, top } = button.getBoundingClientRect();
  const x = left + SIZE / 2 < innerWidth / 2 ? REST : innerWidth - SIZE - REST;
  const y = clamp(top, REST, innerHeight - SIZE - REST);
  place(button, x, y);
  writeJson(POS_KEY, { x, y });
}
