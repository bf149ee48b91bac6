import './quiz.css';
import { live } from '../base/live';
import { quizGlobals } from './globals';
import { studio } from './state';

export { pages } from './pages';
export const globals = [quizGlobals, live(studio)];
