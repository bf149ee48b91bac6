import './lecture.css';
import './figures/figures.css';
import { live } from '../base/live';
import { figureGlobals } from './figures/globals';
import { lectureGlobals } from './globals';
import { preferences } from './preferences';

export { pages } from './pages';
export const globals = [lectureGlobals, figureGlobals, live(preferences)];
