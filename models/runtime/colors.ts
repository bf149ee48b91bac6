/** What a colour means in a figure; each name has a line and a fill in the style sheet. */
const ROLES = [
  'subject',
  'observe',
  'compare',
  'alert',
  'cat-1',
  'cat-2',
  'cat-3',
  'cat-4',
  'cat-5',
  'cat-6',
] as const;
export type Role = (typeof ROLES)[number];

/** The classes that give a stroke, a filled shape, a dot, a label's key and a handle's halo their role's colour. */
export function roleStyles(): string {
  return ROLES.map((role) => {
    const line = `var(--${role}-line)`;
    const fill = `var(--${role}-fill)`;
    return [
      `.bd-${role},.bd-key-${role}{stroke:${line}}`,
      `.bd-fill-${role}{fill:${fill};stroke:${line};stroke-width:var(--stroke-main)}`,
      `.bd-dot-${role}{fill:${line}}`,
      `.bd-halo-${role}{fill:${fill}}`,
    ].join('');
  }).join('');
}

/** The given figure. */
export const BLUE = 'var(--subject-line)';
export const BLUE_PALE = 'var(--subject-fill)';
/** A band or an area behind blue lines. */
export const BLUE_WASH = '#eaf2fc';
/** What moves, what is asked for. */
export const ORANGE = 'var(--observe-line)';
export const ORANGE_PALE = 'var(--observe-fill)';
/** Orange tiles and weights with dark words on them. */
export const AMBER = '#f3a35f';
/** Orange that can be read as text. */
export const ORANGE_TEXT = 'var(--observe-text)';
/** The compared object. */
export const PURPLE = 'var(--compare-line)';
export const PURPLE_PALE = 'var(--compare-fill)';
export const PURPLE_TEXT = 'var(--compare-text)';
/** Out of range, a limit, an error. */
export const RED = 'var(--alert-line)';
export const RED_PALE = 'var(--alert-fill)';
/** Right, convergent, a second quantity beside blue. */
export const GREEN = 'var(--cat-3-line)';
export const GREEN_PALE = 'var(--cat-3-fill)';
export const GREEN_TEXT = 'var(--correct-text)';
/** The area asked for. */
export const YELLOW = '#ffe27a';
/** Tiles of an area, each for one product, and the outline of the whole. */
export const TILES = {
  blue: { fill: '#dce8fa', line: '#2d55b2' },
  green: { fill: '#e3f4ec', line: '#009e73' },
  orange: { fill: '#fdebdd', line: '#e07b2a' },
  grey: { fill: '#f0f1f3', line: '#8a97a8' },
};
export const TILE_FRAME = { line: '#1b3a5c', width: 5 };
/** Grid lines and what stays in the background. */
export const GREY = 'var(--line)';
/** Axes, dimension lines and dashed guides. */
export const GUIDE = 'var(--guide)';
/** Lines of the construction, behind all others. */
export const FAINT = '#a9bdd6';
export const INK = 'var(--text-1)';
export const WHITE = 'var(--surface)';

/** The colours by name, for figures drawn in model units. */
const COLORS = {
  blue: BLUE,
  orange: ORANGE,
  green: GREEN,
  purple: PURPLE,
  red: RED,
  grey: GREY,
  guide: GUIDE,
  faint: FAINT,
  yellow: YELLOW,
  ink: INK,
  white: WHITE,
  none: 'none',
};
export type Color = keyof typeof COLORS | typeof ORANGE_TEXT | typeof PURPLE_TEXT | `var(${string}`;

export const colorOf = (color: Color): string => COLORS[color as keyof typeof COLORS] ?? color;

const AREAS: Partial<Record<Color, string>> = {
  blue: BLUE_PALE,
  orange: ORANGE_PALE,
  green: GREEN_PALE,
  purple: PURPLE_PALE,
  red: RED_PALE,
};

/** The pale fill of a colour. */
export const areaColor = (color: Color): string => AREAS[color] ?? colorOf(color);

const WORDS: Partial<Record<Color, string>> = {
  [ORANGE]: ORANGE_TEXT,
  orange: ORANGE_TEXT,
  [GREEN]: GREEN_TEXT,
  green: GREEN_TEXT,
  [PURPLE]: PURPLE_TEXT,
  purple: PURPLE_TEXT,
  'var(--cat-2-line)': '#8a5f00',
  'var(--cat-4-line)': '#9c4a78',
  'var(--cat-6-line)': '#a84a00',
};

/** The colours of words that tell one part of a figure from the others. */
export const PART_COLORS: readonly string[] = [BLUE, ORANGE_TEXT, GREEN_TEXT, PURPLE_TEXT, RED];

/** The colour as text, dark enough to be read. */
export const wordColor = (color: Color): string => WORDS[color] ?? colorOf(color);
