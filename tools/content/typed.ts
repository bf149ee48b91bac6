import { compact } from '../../src/base/searched';
import { tokensOf } from '../../src/base/spoken-signs';

/** Commands that a keyboard has a sign for. */
const LARGE: Record<string, string> = { sum: '∑', int: '∫', iint: '∬', oint: '∮', sqrt: '√' };
const FUNCTION = /^(?:arc)?(?:sin|cos|tan|cot|sec|csc)$|^(?:ln|lg|log|lim|exp|max|min|det)$/;

const GROUP = String.raw`\s*(\{[^{}]*\}|\\[a-zA-Z]+|[^{}\\])`;
const FRACTION = new RegExp(String.raw`\\[dtc]?frac${GROUP}${GROUP}`, 'g');
const RAISED = /([_^]|\\sqrt)(\{[^{}]*\})/g;

/** Only what holds a sum needs brackets. */
const inLine = (group: string, isRoot = false) =>
  group.replace(/^\{(.*)\}$/, (_, inside) =>
    /[-+]/.test(inside) || (isRoot && inside.length > 1) ? `(${inside})` : inside,
  );

/** A formula on one line, as it is typed on a phone: `\frac{\ln x}x` is lnx/x. */
export function typedLine(tex: string): string {
  let [line, before] = [tex, ''];
  while (line !== before) {
    before = line;
    line = line
      .replace(RAISED, (_, sign, group) => sign + inLine(group, sign === '\\sqrt'))
      .replace(FRACTION, (_, over, under) => `${inLine(over)}/${inLine(under)}`);
  }
  const signs = tokensOf(line).map((token) => {
    const name = token.slice(1);
    return token[0] === '\\' ? (LARGE[name] ?? (FUNCTION.test(name) ? name : '')) : token;
  });
  return compact(signs.join(''));
}
