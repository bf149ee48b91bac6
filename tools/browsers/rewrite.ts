import type { BuildOptions } from 'esbuild';
import postcss, { type AtRule, type ChildNode, type Declaration, type Root } from 'postcss';

/** The oldest browsers in which the app and all whiteboards run. The README names them too. */
export const OLDEST = { chrome: 80, safari: 14 };

/** What esbuild may write, for scripts and style sheets. */
export const SYNTAX = {
  target: Object.entries(OLDEST).map(([browser, version]) => browser + version),
  // They have both, but for faults in rare forms that nobody writes here: `f?.(...list, last)` is one.
  supported: { nesting: false, destructuring: true, 'optional-chain': true },
} satisfies BuildOptions;

/** Selectors that the oldest browsers can't read. One of them in a list costs them the whole rule. */
const NEW_SELECTOR = /:(has|is|where|focus-visible|dir|modal)\b/;

/** True in browsers that put no gap between the children of a flex box, and in no others. */
const WITHOUT_GAP = 'not ((inset: 0) or (appearance: none))';

/** Rewrites a style sheet that esbuild has written so that the oldest browsers show the same. */
export function forOldBrowsers(css: string): string {
  const root = postcss.parse(css);
  root.walkDecls(rewrite);
  root.walkRules((rule) => {
    rule.selector = rule.selector.replace(/:not\([^()]+,[^()]+\)/g, oneByOne);
    const plain = rule.selectors.flatMap(withoutIs);
    if (plain.length > rule.selectors.length) rule.cloneBefore({ selectors: plain });
    const [old, fresh] = [false, true].map((isNew) =>
      rule.selectors.filter((selector) => NEW_SELECTOR.test(selector) === isNew),
    ) as [string[], string[]];
    if (!old.length || !fresh.length) return;
    rule.cloneBefore({ selectors: fresh });
    rule.selectors = old;
  });
  const margins = marginsFor(root);
  if (margins.length) root.append(postcss.atRule({ name: 'supports', params: WITHOUT_GAP, nodes: margins }));
  return root.toString();
}

/** `:not(a, b)` as `:not(a):not(b)`. */
const oneByOne = (choice: string): string => choice.replace(/,\s*/g, '):not(');

/** `a :is(b, c)` as `a b` and `a c`. */
function withoutIs(selector: string): string[] {
  const [whole, choices] = /:is\(([^()]*)\)/.exec(selector) ?? [];
  if (!whole || !choices) return [selector];
  return choices.split(',').flatMap((choice) => withoutIs(selector.replace(whole, choice.trim())));
}

/** The sides of the short forms for which old browsers only know the long ones. */
const SIDES: Record<string, string[]> = {
  inset: ['top', 'right', 'bottom', 'left'],
  'margin-block': ['margin-top', 'margin-bottom'],
  'margin-inline': ['margin-left', 'margin-right'],
  'padding-block': ['padding-top', 'padding-bottom'],
  'padding-inline': ['padding-left', 'padding-right'],
};

/** What an old browser takes in place of a value that it doesn't know. */
const INSTEAD: Record<string, string> = {
  'overflow:clip': 'hidden',
  'overflow-wrap:anywhere': 'break-word',
  'width:100dvh': '100vh',
};

function rewrite(declaration: Declaration): void {
  const { prop, value } = declaration;
  const write = (changes: { prop?: string; value?: string }) => declaration.cloneBefore(changes);
  const instead = INSTEAD[`${prop}:${value}`];
  if (instead) write({ value: instead });
  // In a flex box they know only this name; everywhere else it means the same.
  else if (/^align-/.test(prop) && /^(start|end)$/.test(value)) declaration.value = `flex-${value}`;
  // Safari's own name takes no thickness. It comes last: there a variable in the other would void what stands before.
  else if (prop === 'text-decoration' && value.includes(' '))
    declaration.cloneAfter({ prop: `-webkit-${prop}`, value: value.replace(/ [\d.]+(px|em)$/, '') });
  else if (prop === 'border-block') {
    for (const side of ['top', 'bottom']) write({ prop: `border-${side}` });
    declaration.remove();
  } else if (SIDES[prop]) {
    const [first = '', second = first, third = first, fourth = second] = postcss.list.space(value);
    const values = [first, second, third, fourth];
    for (const [i, side] of SIDES[prop].entries()) write({ prop: side, value: values[i] });
    declaration.remove();
  }
}

/** What decides how the children of a box keep apart. */
const LAYOUT = ['display', 'gap', 'flex-direction', 'flex-wrap'];

/** Margins for the children of each flex box with a gap. */
function marginsFor(root: Root): ChildNode[] {
  const margins: ChildNode[] = [];
  const pushed: ChildNode[] = [];
  const boxes = new Map<string, Record<string, string>>();
  root.walkRules((rule) => {
    const add = (to: ChildNode[], selector: string, sides: Record<string, string>) => {
      const nodes = Object.entries(sides).map(([side, value]) =>
        postcss.decl({ prop: `margin-${side}`, value }),
      );
      const made = postcss.rule({ selector, nodes });
      const around = rule.parent as AtRule;
      to.push(around.type === 'atrule' ? around.clone({ nodes: [made] }) : made);
    };
    const own: Record<string, string> = {};
    rule.each((node) => {
      if (node.type !== 'decl') return;
      if (LAYOUT.includes(node.prop)) own[node.prop] = node.value;
      // What is pushed to the end of its row must stay there.
      if (node.prop === 'margin-left' && node.value === 'auto')
        for (const selector of rule.selectors) add(pushed, `${selector}:not(:first-child)`, { left: 'auto' });
    });
    if (!Object.keys(own).length) return;
    for (const selector of rule.selectors) {
      const before = boxes.get(selector);
      const box = { ...before, ...own };
      boxes.set(selector, box);
      const [row, column = row] = postcss.list.space(box.gap ?? '');
      if (!row || !column || !box.display?.includes('flex')) continue;
      if (box['flex-wrap'] === 'wrap') {
        // Where a narrower window has them in one row.
        if (before) add(margins, `${selector}>:not(:first-child)`, { left: '0' });
        add(margins, `${selector}>:not(:last-child)`, { right: column });
        if (row !== '0') add(margins, `${selector}>*`, { bottom: row });
      } else {
        const isColumn = box['flex-direction'] === 'column';
        const sides = isColumn ? { top: row, ...(before && { left: '0' }) } : { left: column };
        add(margins, `${selector}>:not(:first-child)`, sides);
      }
    }
  });
  return [...margins, ...pushed];
}
