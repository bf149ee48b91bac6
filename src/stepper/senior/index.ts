export { angleFormulas } from './angle-formulas';
export { planeVectors } from './plane-vectors';
export { spaceVectors } from './space-vectors';
