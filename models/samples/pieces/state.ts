/** What the sample page remembers. */
export const START = {
  /** How far the slider has come; it serves most figures. */
  t: 0.5,
  /** How far the box is open, how it is cut and turned. */
  open: 0,
  cut: ['前左', '前右', '后左', '后右', '上前', '上左', '上右'],
  yaw: -0.8,
};
export type Values = typeof START;
