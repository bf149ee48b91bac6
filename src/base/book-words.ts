import { once } from './once';

/**
 * The books write the people after whom a theorem is named in Latin letters, models mostly in Chinese
 * characters, and some theorems have a second name.
 */
const BOOK_WORDS: Record<string, string> = {
  拉格朗日: 'Lagrange',
  柯西: 'Cauchy',
  泰勒: 'Taylor',
  洛必达: 'LHospital',
  罗尔: 'Rolle',
  费马: 'Fermat',
  傅立叶: 'Fourier',
  牛顿: 'Newton',
  莱布尼茨: 'Leibniz',
  莱布尼兹: 'Leibniz',
  波尔查诺: 'Bolzano',
  魏尔斯特拉斯: 'Weierstrass',
  维尔斯特拉斯: 'Weierstrass',
  海涅: 'Heine',
  归结原则: 'Heine定理',
  施托尔茨: 'Stolz',
  琴生: 'Jensen',
  詹森: 'Jensen',
  达布: 'Darboux',
  高斯: 'Gauss',
  格林: 'Green',
  斯托克斯: 'Stokes',
  傅里叶: 'Fourier',
  雅可比: 'Jacobi',
  拉比: 'Raabe',
  拉贝: 'Raabe',
  迪尼: 'Dini',
  斯特林: 'Stirling',
  贝塞尔: 'Bessel',
  帕塞瓦尔: 'Parseval',
  阿贝尔: 'Abel',
  狄利克雷: 'Dirichlet',
  吉布斯: 'Gibbs',
  若尔当: 'Jordan',
  利普希茨: 'Lipschitz',
  李普希茨: 'Lipschitz',
  施瓦茨: 'Schwarz',
  M判别法: 'Weierstrass判别法',
  收敛准则: '收敛原理',
  夹逼准则: '夹逼性',
  夹逼定理: '夹逼性',
};

/** Those people, as compact texts name them. */
export const PEOPLE = Object.values(BOOK_WORDS)
  .filter((name) => /^[a-z]+$/i.test(name))
  .join('|')
  .toLowerCase();

const names = once(() => new RegExp(Object.keys(BOOK_WORDS).join('|')));

/** A text with these names as the books write them. Few texts have any. */
export const inBookWords = (text: string): string =>
  names().test(text)
    ? Object.entries(BOOK_WORDS).reduce((left, [name, other]) => left.replaceAll(name, other), text)
    : text;

/** The other way round: what a compact title is called in Chinese. */
export const inChinese = (title: string): string =>
  Object.entries(BOOK_WORDS).reduce(
    (left, [name, other]) => left.replaceAll(other.toLowerCase(), name),
    title,
  );
