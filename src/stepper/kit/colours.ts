/** The dozen colours that most figures share. A model with a colour of its own writes its code. */
export const C = {
  blue: '#4A90E2', // the main curve or object
  blueInk: '#2C6BB5',
  blueWash: '#DCEBFA',
  red: '#C0504D', // what is compared, what fails
  green: '#2E8B57', // a condition that holds
  gold: '#E0A100', // a limit, a threshold, a mark of construction
  orange: '#E08C2B', // what moves with the slider
  axis: '#9BB2C9',
  guide: '#DCE7F3',
  slate: '#5C7899', // titles and neutral names
  faint: '#A9BDD1', // ticks and captions
} as const;

/** Strokes may be pale, words may not: the same hue, dark enough to read at 8 px on a phone. */
const INK: Record<string, string> = {
  '#4A90E2': '#2C6BB5',
  '#8FB8E0': '#3F6F9F',
  '#C0504D': '#A63D3A',
  '#2E8B57': '#1F6B41',
  '#3C9A5F': '#1F6B41',
  '#2C9C7E': '#1B6B55',
  '#E0A100': '#855C00',
  '#C9A227': '#855C00',
  '#B98A00': '#855C00',
  '#E08C2B': '#99570F',
  '#9BB2C9': '#5B7289',
  '#A9BDD1': '#5B7289',
  '#5C7899': '#4D6784',
};

export const ink = (colour: string): string => INK[colour] ?? colour;
