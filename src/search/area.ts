import './search.css';
import { searchGlobals } from './globals';

export { pages } from './pages';
export const globals = [searchGlobals];
