import './stepper.css';
import { stepperGlobals } from './globals';

export const globals = [stepperGlobals];
