import './lecture.css';
import './figures/figures.css';
import { live } from '../base/live';
import { lectureGlobals } from './globals';
import { preferences } from './preferences';

export { pages } from './pages';
export const globals = [lectureGlobals, live(preferences)];
