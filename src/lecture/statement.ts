import { CZ_TXT } from '../../generated/junior';
import { own } from '../base/shape';
import { sourceOf } from '../catalogue/toc';
import { QUICK_SRC } from './folds';
import { sourcesOf } from './quick-card';
import { recordOf } from './records';
import { passageOf, showPassage } from './source-box';

/** A part of a point's page that holds statements: its paragraphs, in order, and what brings them on screen. */
interface Passage {
  texts: readonly string[];
  /** The same paragraphs on the page. */
  selector: string;
  open: () => void;
}

const QUOTED = '#p-uni .otxt';

function passagesOf(id: string): Passage[] {
  const section = own(CZ_TXT, id);
  if (section) return [{ texts: section.orig, selector: QUOTED, open: () => {} }];
  const record = recordOf(id);
  if (!record || record.cz) return [];
  if (record.quick)
    return sourcesOf(id, record).map((key) => ({
      texts: sourceOf(key)!.text,
      selector: QUOTED,
      open: () => {
        QUICK_SRC[id] = key;
      },
    }));
  const { formal, src = {} } = record.defn;
  const open = () => showPassage(id);
  return [
    { texts: formal.split('<br>'), selector: '#p-uni .formal .para', open },
    { texts: passageOf(id, src).text ?? [], selector: QUOTED, open },
  ];
}

interface Statement {
  text: string;
  open: () => void;
  element: () => HTMLElement | undefined;
}

const compact = (text: string) => text.replace(/[$\s]/g, '');
/** What a paragraph is about stands in bold. */
const isAbout = (text: string, name: string): boolean =>
  [...text.matchAll(/<b>(.*?)<\/b>/g)].some(([, bold = '']) => compact(bold).includes(compact(name)));

/** The paragraph on a point's page that states something, by the first of its names that the page has. */
export function statementOf(id: string, names: readonly string[]): Statement | undefined {
  for (const name of names) {
    for (const { texts, selector, open } of passagesOf(id)) {
      const index = texts.findIndex((text) => isAbout(text, name));
      if (index < 0) continue;
      const element = () => document.querySelectorAll<HTMLElement>(selector)[index];
      return { text: texts[index]!, open, element };
    }
  }
  return undefined;
}
