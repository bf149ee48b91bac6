/** A circle on the left that carries its height over to a curve on the right. */
import {
  type Area,
  type Color,
  fitBox,
  fmt,
  GEO_RAD,
  GREEN,
  type Point,
  paper,
  type Sketch,
  sector,
  sketch,
  unitPoint,
} from '../../runtime';
import { drawTurn } from './circle';

interface Wave {
  name: string;
  of: (x: number) => number;
  color: Color;
  /** Its heights at the quarters of a turn. */
  five: readonly number[];
}

export const SINE: Wave = { name: 'sin θ', of: Math.sin, color: 'blue', five: [0, 1, 0, -1, 0] };
export const COSINE: Wave = { name: 'cos θ', of: Math.cos, color: 'green', five: [1, 0, -1, 0, 1] };
const QUARTERS = ['0', 'π/2', 'π', '3π/2', '2π'];

/** The five key points, written out. */
export const pointsOf = ({ five }: Wave) => five.map((y, i) => `(${QUARTERS[i]}, ${fmt(y)})`);

/** Returns the circle, on which P is dragged. */
export function drawWave(area: Area, degrees: number, wave: Wave, keyPoints: boolean): Sketch {
  const isCosine = wave === COSINE;
  const th = degrees * GEO_RAD;
  const [c, s] = unitPoint(degrees);
  const high = Math.min(area.h, 0.55 * area.w);
  const right = { x: area.x + 0.39 * area.w, y: area.y + (area.h - high) / 2, w: 0.61 * area.w, h: high };
  const g = paper(right, [0, 2.14 * Math.PI], [-1.15, 1.5], { step: [Math.PI / 2, 1], labels: 'pi' });

  // One unit is as long in the circle as on the curve's upright axis.
  const r = g.Y(0) - g.Y(1);
  const cx = area.x + 36 + r;
  const circle = sketch(area, fitBox([cx - r, g.Y(1), 2 * r, 2 * r], [-1, -1, 1, 1], { pad: 0 }));
  circle.arrow([-1.1, 0], [1.15, 0], 'guide', { width: 3 });
  circle.arrow([0, -1.1], [0, 1.2], 'guide', { width: 3 });

  const value = wave.of(th);
  const Q: Point = [th, value];
  if (th)
    circle.line([isCosine ? 0 : c, value], [(g.X(th) - cx) / r, value], 'faint', { width: 3, dash: true });
  drawTurn(circle, degrees, 0.3);
  circle.line([c, 0], [c, s], isCosine ? 'faint' : 'blue', { width: isCosine ? 3 : 9 });
  if (isCosine) {
    const from = c >= 0 ? 0 : 180;
    if (Math.abs(c) > 0.06) sector(cx, g.Y(0), r * Math.abs(c), from, from + 90, 'none', GREEN, 3, '8 7');
    circle.line([0, 0], [c, 0], 'green', { width: 9 });
  }

  g.curve(wave.of, wave.color, { x: [0, 2 * Math.PI], opacity: 0.45 });
  if (th) {
    g.curve(wave.of, wave.color, { x: [0, th], width: 7 });
    g.dot(Q, 'orange', { r: 11 });
    if (!keyPoints) g.name(Q, wave.name, value >= 0 ? 90 : -90, wave.color);
  }
  if (keyPoints) {
    pointsOf(wave).forEach((text, i) => {
      const p: Point = [(i * Math.PI) / 2, wave.five[i]];
      g.dot(p, wave.color, { r: 10, open: true });
      g.name(p, text, 90);
    });
  }
  return circle;
}
