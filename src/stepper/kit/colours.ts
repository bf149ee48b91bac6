/** All colours of the figures, each with its job. `g` and the diagrams take them by name. */
export const C = {
  blue: '#4A90E2', // the main curve or object
  blueInk: '#2C6BB5',
  blueWash: '#DCEBFA',
  red: '#C0504D', // what is compared, what fails
  green: '#2E8B57', // a condition that holds, a second quantity
  purple: '#7A5EA8', // a third one
  gold: '#E0A100', // a limit, a threshold, a mark of construction
  orange: '#E08C2B', // what moves with the slider
  guide: '#9BB2C9', // axes, dashed guides
  cross: '#C6D4E2', // axes through a point in the middle
  grid: '#DCE7F3',
  tick: '#C9D9E9', // a stroke of the scale
  shade: '#CFE4F8', // an area under a curve
  face: '#EDF4FB', // a plane, the front of a solid
  back: '#F7FBFE', // a second plane, the top of a solid
  hidden: '#B8CEE4', // an edge behind, the outline of a second plane
  ochre: '#C9A227', // what a construction leads to: a sum, a projection, the foot of a perpendicular
  ink: '#5C7899', // titles and neutral names
  grey: '#8A9BB0', // remarks inside a figure
  faint: '#A9BDD1', // the scale's numbers and captions
  ground: '#F8FBFF', // what a figure stands on
  white: '#FFFFFF',
  none: 'none',
} as const;
export type Colour = keyof typeof C;

/** For bars that stand on the axis or hang from it. */
export const bySign = (height: number): Colour => (height > 0 ? 'blue' : 'red');

/** Strokes may be pale, words may not: the same hue, dark enough to read at 8 px on a phone. */
const INK: Record<string, string> = {
  [C.blue]: C.blueInk,
  [C.red]: '#A63D3A',
  [C.green]: '#1F6B41',
  [C.gold]: '#855C00',
  [C.ochre]: '#855C00',
  [C.orange]: '#99570F',
  [C.guide]: '#5B7289',
  [C.faint]: '#5B7289',
  [C.grey]: '#5B7289',
  [C.ink]: '#4D6784',
};

export const ink = (colour: string): string => INK[colour] ?? colour;
