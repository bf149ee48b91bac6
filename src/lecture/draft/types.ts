/** A line that the demonstration reads on the photographed page. */
export interface DraftLine {
  mk: 'ok' | 'bad';
  t: string;
  /** The question put back about a line that needs a second look. */
  ask?: string;
}
