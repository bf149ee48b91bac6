import './home.css';
import { homeGlobals } from './globals';

export { pages } from './pages';
export const globals = [homeGlobals];
