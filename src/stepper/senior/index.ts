export { angleFormulas } from './angle-formulas';
export { complexPlane } from './complex-plane';
export { functions } from './functions';
export { planeVectors } from './plane-vectors';
export { sets } from './sets';
export { spaceVectors } from './space-vectors';
export { triangles } from './triangles';
export { trigGraphs } from './trig-graphs';
