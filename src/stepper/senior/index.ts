export { planeVectors } from './plane-vectors';
export { spaceVectors } from './space-vectors';
