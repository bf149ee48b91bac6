import { paper, type Sketch } from '../kit/paper';

/** The sine on [−π/2, π/2], a point P on it and its mirror image Q in y = x. */
export function sineMirror(t: number, nameOfQ: string, caption: string): Sketch {
  const g = paper([-1.6, 1.6], [-1.6, 1.6], {
    equal: true,
    names: ['x', 'y'],
    title: ['蓝 sin 曲线　灰虚线 y = x', 'ink'],
    aside: [
      ['y = arcsin x', 'gold'],
      ['● P (x, sin x)', 'blue'],
      [`● Q ${nameOfQ}`, 'gold'],
    ],
    foot: [caption, 'red'],
  });
  const [p, q] = [[t, Math.sin(t)], [Math.sin(t), t]] as const; // biome-ignore format: two points
  g.straight(1, 0, 'guide', { width: 1.2, dash: true });
  g.curve(Math.sin, 'blue', { x: [-Math.PI / 2, Math.PI / 2] });
  g.trace((v) => [Math.sin(v), v], [-Math.PI / 2, Math.PI / 2], 'gold', { width: 1.2 });
  g.line(p, q, 'ink', { width: 1, dash: true });
  g.dot(p, 'blueInk', { name: 'P', toward: t < 0 ? 135 : -45 });
  g.dot(q, 'gold', { name: 'Q', toward: t < 0 ? -45 : 135 });
  return g;
}
