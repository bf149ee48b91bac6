/** A flagpole's shadow at noon, in summer and in winter, in one place. */

import { compare } from '../../pieces/compare';
import { fit, geoAt, geoDir, type Point, svgEl } from '../../runtime';
import { geoDot, geoLine } from '../../runtime/lines';

const POLE = 3;

/** The sun stands at a height in degrees: the lower, the longer the shadow. */
const drawNoon = (sun: number) => (group: SVGGElement, layer: SVGSVGElement) => {
  const L = fit(layer, [-2, -1, 8, 6], { area: { w: 0.58 } });
  const at = (x: number, y: number): Point => [L.X(x), L.Y(y)];
  const end = at(POLE / Math.tan((sun * Math.PI) / 180), 0);
  const [foot, top] = [at(0, 0), at(0, POLE)];
  geoLine(group, at(-2, 0), at(8, 0), 'bd-aux bd-guide');
  geoLine(group, foot, end, 'bd-main bd-observe nm-focus');
  geoLine(group, foot, top, 'bd-main bd-subject nm-focus');
  const light = geoDir(end, top);
  geoLine(group, geoAt(top, 190, light), end, 'bd-aux bd-observe bd-dash');
  geoDot(group, geoAt(top, 190, light), 'bd-dot-observe', 36);
  const text = { x: (foot[0] + end[0]) / 2, y: foot[1] + 48, 'text-anchor': 'middle' };
  svgEl(group, 'text', text, 'bd-label', '影子');
};

/** First with a divider, then with the second state fading in. */
export function setUpShadows(isShown: (() => boolean)[]): () => void {
  const stage = document.querySelector<HTMLElement>('.bd-stage')!;
  const labels = ['夏至', '冬至'] as const;
  const noons = [
    compare(stage, drawNoon(73), drawNoon(27), { labels, value: 0.25 }),
    compare(stage, drawNoon(73), drawNoon(27), { labels, mode: 'fade' }),
  ];
  return () => {
    noons.forEach((noon, i) => {
      noon.show(isShown[i]());
      if (isShown[i]()) noon.draw();
    });
  };
}
