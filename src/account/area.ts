import './account.css';
import { accountGlobals } from './globals';

export { pages } from './pages';
export const globals = [accountGlobals];
