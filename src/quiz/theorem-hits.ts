import { QZ_THM } from '../../generated/theorems';
import { curBook } from '../catalogue/books';
import { CZ_MODEL } from '../catalogue/models';
import type { Theorem, UniBook } from '../catalogue/types';
import { getStage } from '../shell/stage';

/** Which pages explain the theorems that a text names. */

/** A page to look something up on: the whiteboard page of a chapter, or a lecture. */
export interface Hit {
  n: string;
  /** What one wants to see there, the closest first. */
  about?: string[];
  /** The key of the whiteboard page. */
  k?: string;
  /** The address of the lecture. */
  u?: string;
}

const NAMES = QZ_THM.map(({ n }) => n);

/** Whether a text names something, and not only as a part of a longer name. */
function isNamed(text: string, name: string, names: readonly string[]): boolean {
  if (!text.includes(name)) return false;
  const longer = names.filter((other) => other !== name && other.includes(name));
  return longer.reduce((left, other) => left.replaceAll(other, '\n'), text).includes(name);
}

/**
 * The books write the people after whom a theorem is named in Latin letters, models mostly in Chinese
 * characters, and some theorems have a second name.
 */
const OTHER_NAMES = Object.entries({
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
  AbelDirichlet判别法: 'Abel判别法',
  Dirichlet判别法: 'Abel判别法',
  M判别法: 'Weierstrass判别法',
  收敛准则: '收敛原理',
  夹逼准则: '夹逼性',
  夹逼定理: '夹逼性',
});

/** A name as it is compared: without blanks, dashes and dollar signs. */
export const spelt = (text: string): string =>
  OTHER_NAMES.reduce((left, [name, other]) => left.replaceAll(name, other), text.replace(/[\s$’'–—-]/g, ''));

const SHORTEST = 3;

const BEFORE = '(?:^|[^一-龥A-Za-z]|[由用按和与及的])';
const AFTER = '(?:$|[^一-龥]|[的和与]|定理|公式|性质|定义|法则|判定)';

/** A short name such as 三角形 is mostly a part of another one, unless it stands by itself. */
const standsAlone = (text: string, name: string): boolean =>
  !/^[一-龥]{3}$/.test(name) || new RegExp(BEFORE + name + AFTER).test(text);

interface Titled {
  id: string;
  /** What its title names, and how that is compared. */
  names: { n: string; as: string }[];
}

/** "A、B与C（又一说）" names A, B and C; "带余项的 Taylor 公式" also names the Taylor 公式. */
const namesIn = (title: string): string[] =>
  title
    .replace(/（.*?）/g, '')
    .split(/[·、，,/]/)
    .flatMap((piece) => {
      const halves = piece.split('与');
      return halves.every((half) => spelt(half).length >= SHORTEST) ? halves : [piece];
    })
    .flatMap((piece) => [piece.trim(), ...(/的 ([A-Z].*)/.exec(piece)?.slice(1) ?? [])]);

const titled = new Map<string, Titled[]>();

function titlesIn({ id, points }: UniBook): Titled[] {
  let known = titled.get(id);
  if (!known) {
    known = points
      .filter(({ ex, tutor }) => tutor && !ex)
      .map(({ id, title }) => ({
        id,
        names: namesIn(title)
          .map((n) => ({ n, as: spelt(n) }))
          .filter(({ as }) => as.length >= SHORTEST),
      }));
    titled.set(id, known);
  }
  return known;
}

/** Lectures of the current book whose title stands in the text. */
export function qzUniHits(text: string): Hit[] {
  const wanted = spelt(text);
  const lectures = titlesIn(curBook());
  const all = lectures.flatMap(({ names }) => names.map(({ as }) => as));
  const hits = new Map<string, Hit>();
  for (const { id, names } of lectures) {
    const name = names.find(({ as }) => isNamed(wanted, as, all) && standsAlone(wanted, as));
    if (name && !hits.has(name.as)) hits.set(name.as, { n: name.n, u: `#/uni/${id}` });
  }
  return [...hits.values()].slice(0, 3);
}

/** What else a theorem is called, those first that bear the name themselves. */
export const otherNames = (name: string): string[] => {
  const theorems = QZ_THM.map(({ n, re }) => [n, ...re.split('|')]).filter((words) => words.includes(name));
  const named = theorems.sort(([a], [b]) => Number(b === name) - Number(a === name));
  return [...new Set([spelt(name), ...named.flat()])].filter((other) => other !== name);
};

/** The first theorem of each chapter that fits, in the order of the table, and what a text calls it. */
function theorems(text: string, fits: (theorem: Theorem) => boolean, most: number): Hit[] {
  const stage = getStage();
  const hits = new Map<string, Hit>();
  for (const theorem of QZ_THM) {
    const { n, re, k, st } = theorem;
    if (st !== stage || !CZ_MODEL[k] || hits.has(k) || !fits(theorem)) continue;
    const word = re.split('|').find((word) => text.includes(word)) ?? n;
    // 勾股 is short for 勾股定理; 韦达定理 only stands in the same row as 求根公式.
    hits.set(k, { n: n.includes(word) ? n : word, k, about: [word] });
  }
  return [...hits.values()].slice(0, most);
}

/** By name only: for the paragraphs of textbooks. */
export const qzThmHitsStrict = (text: string): Hit[] => theorems(text, ({ n }) => isNamed(text, n, NAMES), 2);

/** By name, or by a word that gives the theorem away: for what a question says that it uses. */
export const qzThmHits = (text: string): Hit[] =>
  theorems(
    text,
    ({ n, re }) => isNamed(text, n, NAMES) || re.split('|').some((word) => word !== n && text.includes(word)),
    3,
  );
