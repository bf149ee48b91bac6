import { onCanvas } from '../../stepper/kit/canvas';

/** A fixed picture for an idea that words explain badly. */
export interface LectureFigure {
  /** The caption: markup with TeX. */
  cap: string;
  /** One complete SVG element, 340 units wide. */
  svg: string;
}

/** A still figure: its caption, and what draws it, by the words that sliders use. */
export const still =
  (cap: string, draw: () => void, height = 180) =>
  (): LectureFigure => ({
    cap,
    svg: `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 340 ${height}" aria-hidden="true">${onCanvas([340, height], draw)}</svg>`,
  });
