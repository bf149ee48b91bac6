import './teaching.css';
import './demos/demos.css';
import './class-quiz/class-quiz.css';
import './design/design.css';
import './paper/paper.css';
import './paper/sheet.css';
import { live } from '../base/live';
import { quiz } from './class-quiz/draw';
import { state as dots } from './demos/cancel-out';
import { state as axis } from './demos/number-line';
import { library } from './design/state';
import { teachingGlobals } from './globals';
import { folds } from './home';

export { pages } from './pages';
export const globals = [teachingGlobals, live(folds), live(quiz), live(library), live(axis), live(dots)];
