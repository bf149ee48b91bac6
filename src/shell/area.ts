import 'katex/dist/katex.min.css';
import './tokens.css';
import './shell.css';
import './question.css';
import './menu.css';
import { shellGlobals } from './globals';

export const globals = [shellGlobals];
