import './catalogue.css';
import { live } from '../base/live';
import { catalogueGlobals } from './globals';
import { pageState } from './page-state';

export { pages } from './pages';
export const globals = [catalogueGlobals, live(pageState)];
