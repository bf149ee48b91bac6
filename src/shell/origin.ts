import { backTo, comingFrom, currentHash, jvBack, origin } from './backstack';

/** The step shown last, by point, for as long as the app runs; then the furthest of an unfinished lecture counts. */
export const UNI_STEP: Record<string, number> = Object.create(null);

export function setFrom(label: string, hash?: string): void {
  comingFrom({ h: hash || currentHash(), l: label || '' });
}

const opener = (label: string) => (id: string) => {
  setFrom(label);
  location.hash = `#/uni/${id}`;
};

export const ptOpen = opener('知识点列表');
export const reuseOpen = opener('共用模型');
export const srcOpen = opener('另一条出处');
export const exOpen = (id: string, key: string): void => opener(key.replace(':', ' '))(id);
export const axOpen = (id: string, number: string): void => opener(`例 ${number}`)(id);

/** From a method card; a question of its opens at the step that asks it. */
export function methGoUni(id: string, step?: number): void {
  if (step !== undefined) UNI_STEP[id] = step;
  location.hash = `#/uni/${id}`;
}

/** The lecture page's way back: to where it was opened, else to the page before. */
export function uniBack(): void {
  const from = origin();
  if (from) backTo(from.h);
  else jvBack('#/chapter');
}
