import './english.css';
import { englishGlobals } from './globals';

export { pages } from './pages';
export const globals = [englishGlobals];
