import 'katex/dist/katex.min.css';
import './tokens.css';
import './shell.css';
import { shellGlobals } from './globals';

export const globals = [shellGlobals];
