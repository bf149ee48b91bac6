/** What the sample page remembers. */
export const START = {
  /** How far the slider has come; it serves most figures. */
  t: 0.5,
  /** How far the box is open, how it is cut and turned. */
  open: 0,
  cut: ['前左', '前右', '后左', '后右', '上前', '上左', '上右'],
  yaw: -0.8,
  /** The angle at which light falls in, and the one at which the class drew it going out. */
  light: 40,
  drawn: null as { angle: number; side: number; onPoint: boolean; done: boolean } | null,
  /** Whether the mirror's light is locked. */
  locked: false,
  /** The part of the spring balance that was pressed. */
  part: '',
  /** The sentence that is read. */
  sentence: '',
};
export type Values = typeof START;
