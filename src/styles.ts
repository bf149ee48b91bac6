import 'katex/dist/katex.min.css';
import './shell/tokens.css';
import './shell/shell.css';
import './account/account.css';
import './home/home.css';
import './catalogue/catalogue.css';
import './stepper/stepper.css';
import './lecture/lecture.css';
