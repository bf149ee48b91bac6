/** What the sample page remembers: one slider serves most figures. */
export const START = {
  /** How far the slider has come. */
  t: 0.5,
};
export type Values = typeof START;
