export { angleFormulas } from './angle-formulas';
export { functions } from './functions';
export { planeVectors } from './plane-vectors';
export { spaceVectors } from './space-vectors';
export { triangles } from './triangles';
