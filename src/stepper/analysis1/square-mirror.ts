import { paper, type Sketch } from '../kit/paper';

/** x² and its inverse, a point of x² and its mirror image on √x. */
export function squareMirror(t: number): Sketch {
  const g = paper([0, 2.5], [0, 2.5], {
    equal: true,
    aside: [
      ['y = x²（x ≥ 0）', 'blue'],
      ['反函数 y = √x', 'gold'],
      '虚线 y = x',
      ['● (x, x²)', 'blue'],
      ['● (x², x)', 'gold'],
    ],
  });
  g.straight(1, 0, 'guide', { width: 1.2, dash: true });
  g.curve((x) => x * x, 'blue');
  g.curve(Math.sqrt, 'gold');
  g.line([t, t * t], [t * t, t], 'ink', { width: 1, dash: true });
  g.dot([t, t * t], 'blueInk');
  g.dot([t * t, t], 'gold');
  return g;
}
