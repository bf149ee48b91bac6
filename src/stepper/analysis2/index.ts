export { differentiation } from './differentiation';
export { differentiationTechniques } from './differentiation-techniques';
export { differentiationTheorems } from './differentiation-theorems';
export { pointSetTechniques } from './point-set-techniques';
export { pointSetTheorems } from './point-set-theorems';
export { pointSets } from './point-sets';
