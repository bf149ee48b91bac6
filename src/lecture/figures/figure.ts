import { type Art, join } from '../../stepper/kit/svg';

/** A fixed picture for an idea that words explain badly. */
export interface LectureFigure {
  /** The caption: markup with TeX. */
  cap: string;
  /** One complete SVG element, 340 units wide. */
  svg: string;
}

export const figure = (height: number, cap: string, ...art: Art[]): LectureFigure => ({
  cap,
  svg: `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 340 ${height}" aria-hidden="true">${join(art)}</svg>`,
});

/** Grounds for areas; lines and labels take the kit's colours. */
export const WASH = { blue: '#DCEBFA', gold: '#FFF1C9', red: '#F8DEDC', green: '#D5EEDF' } as const;
