import { expect, it } from 'vitest';
import { isVisible, SOLIDS } from './solids';

const turn = { rx: -0.34, ay: 0.62 };

// Corners, edges, faces, and how many edges can be seen from the place where the page opens.
it.each([
  [4, 6, 4, 6],
  [8, 12, 6, 9],
  [6, 12, 8, 9],
  [20, 30, 12, 20],
  [12, 30, 20, 18],
])('a solid with %i corners has %i edges and %i faces', (corners, edges, faces, visible) => {
  const solid = SOLIDS.find((each) => each.faces === faces)!;
  expect(solid.corners).toHaveLength(corners);
  expect(solid.edges).toHaveLength(edges);
  expect(solid.edges.every(({ normals }) => normals.length === 2)).toBe(true);
  expect(solid.edges.filter((edge) => isVisible(edge, turn))).toHaveLength(visible);
});
