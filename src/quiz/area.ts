import './quiz.css';
import './studio/studio.css';
import './bank/bank.css';
import './public/public.css';
import './methods/methods.css';
import { live } from '../base/live';
import { quizGlobals } from './globals';
import { studio } from './state';

export { pages } from './pages';
export const globals = [quizGlobals, live(studio)];
