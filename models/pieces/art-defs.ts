/** The gradients that give materials their light, from the upper left, and the rings around what is in focus. */
type Stop = readonly [offset: number, color: string, opacity?: number];

const stops = (list: readonly Stop[]) =>
  list
    .map(([offset, color, opacity = 1]) => {
      const paint = color.startsWith('--') ? `var(${color})` : color;
      return `<stop offset="${offset}" style="stop-color:${paint};stop-opacity:${opacity}"/>`;
    })
    .join('');

const DIRECTIONS = { down: 'x2="0" y2="1"', right: 'x2="1" y2="0"', up: 'x2="0" y1="1" y2="0"' };

const linear = (id: string, direction: keyof typeof DIRECTIONS, ...list: Stop[]) =>
  `<linearGradient id="bd-g-${id}" ${DIRECTIONS[direction]}>${stops(list)}</linearGradient>`;

const radial = (id: string, [cx, cy, r]: readonly [number, number, number], ...list: Stop[]) =>
  `<radialGradient id="bd-g-${id}" cx="${cx}" cy="${cy}" r="${r}">${stops(list)}</radialGradient>`;

/** A coloured ring and a white gap around a shape, each the shape's own outline made larger. */
function ring(id: string, color: string, outer: string, inner: string): string {
  const flood = (grown: string, paint: string, result: string) =>
    `${grown}<feFlood style="flood-color:var(${paint})"/><feComposite in2="grown" operator="in" result="${result}"/>`;
  const layers = ['ring', 'gap', 'SourceGraphic'].map((layer) => `<feMergeNode in="${layer}"/>`).join('');
  return `<filter id="${id}" x="-0.5" y="-0.5" width="2" height="2">${flood(outer, color, 'ring')}${flood(inner, '--surface', 'gap')}<feMerge>${layers}</feMerge></filter>`;
}

const dilated = (radius: number) =>
  `<feMorphology in="SourceAlpha" operator="dilate" radius="${radius}" result="grown"/>`;

/** A blurred edge made sharp again has round corners. */
const rounded = (blur: number, slope: number, intercept: number) =>
  `<feGaussianBlur in="SourceAlpha" stdDeviation="${blur}"/><feComponentTransfer result="grown"><feFuncA type="linear" slope="${slope}" intercept="${intercept}"/></feComponentTransfer>`;

export const ART_DEFS = [
  linear('case', 'down', [0, '--case-hi'], [1, '--case-lo']),
  linear('dial', 'down', [0, '--surface'], [1, '--dial-lo']),
  linear('metal', 'down', [0, '--metal-hi'], [0.5, '--metal'], [1, '--metal-lo']),
  linear('wax', 'right', [0, '--surface'], [0.6, '--wax'], [1, '--wax-shade']),
  linear('flame', 'up', [0, '--flame-mid'], [1, '--flame-outer']),
  linear('meter', 'down', [0, '--meter-hi'], [1, '--meter-lo']),
  linear('liquid', 'down', [0, '--liquid-hi'], [1, '--liquid-lo']),
  linear('brass', 'right', [0, '--brass-hi'], [0.45, '--brass'], [1, '--brass-lo']),
  linear('iron', 'right', [0, '--iron-hi'], [1, '--iron']),
  linear('tube', 'right', [0, '--metal-lo'], [0.3, '--metal-hi'], [0.7, '--metal'], [1, '--metal-lo']),
  radial('knob-red', [0.35, 0.35, 0.7], [0, '--term-pos-lit'], [1, '--term-pos']),
  radial('knob-black', [0.35, 0.35, 0.7], [0, '--grip-lit'], [1, '--grip']),
  radial('glow', [0.5, 0.55, 0.5], [0, '--flame-mid', 0.45], [1, '--flame-mid', 0]),
  radial('mirror', [0.5, 0.5, 0.5], [0, '--metal-hi'], [1, '--metal-lo']),
  radial(
    'atom',
    [0.36, 0.32, 0.72],
    [0, 'white', 0.85],
    [0.3, 'white', 0.2],
    [0.75, 'white', 0],
    [1, '--ink', 0.28],
  ),
  ring('bd-f-focus', '--observe-line', dilated(9), dilated(4)),
  ring('bd-f-alert', '--alert-line', dilated(9), dilated(4)),
  ring('bd-mic-f-focus-thin', '--observe-line', dilated(6), dilated(2.5)),
  ring('bd-mic-f-focus-round', '--observe-line', rounded(4.5, 40, -1.2), rounded(4.5, 40, -8)),
  ring('bd-rba-f-focus', '--observe-line', rounded(5.5, 80, -3.5), rounded(2.5, 80, -3.5)),
  '<filter id="bd-f-roa-blur" x="-0.6" y="-0.4" width="2.2" height="1.8"><feGaussianBlur stdDeviation="7"/></filter>',
].join('');
