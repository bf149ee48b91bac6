import postcss, { type Declaration } from 'postcss';
import { type Feature, features, isFeature, lacking } from './support';

/**
 * Without these a page looks a little plainer, is drawn a little later or scrolls a little less far. Only browsers that
 * know `text-spacing-trim` squeeze brackets, which it turns off.
 */
const PLAINER = new Set(
  (
    'accent-color text-wrap text-decoration-skip-ink text-underline-offset scrollbar-width overscroll-behavior ' +
    'overflow-anchor scroll-margin scroll-margin-top content-visibility contain-intrinsic-size size break-after text-spacing-trim'
  ).split(' '),
);

/** Known of old in drawings, whatever the table says. */
const KNOWN = /^stroke-line(cap|join):/;

/** Rules that an old browser may leave out, each with what happens then. */
const LEFT_OUT: [selector: RegExp, then: string][] = [
  [/:focus-visible/, 'the browser draws its own ring'],
  [/^html:has\(>\s*body/, 'the page behind a dialog can be scrolled'],
  [/#jvOffBar|#tutorRoot/, 'the offline bar and a toast may lie over each other'],
  [/\.nb:has\(\.tapw\)/, 'a long word runs on'],
  [/:has\(input\[type=range\]\)/, 'the button that leads on stays in sight beside a slider too'],
  [/:has\(\.main:active\)/, 'a pressed row keeps its colour'],
  [/^#p-pubbank:has/, 'open questions of the public bank stand as wide as its lists'],
  [/\.bd-fullscreen/, 'the button for full screen stands beside the hint'],
];

const { css } = features as { css: { properties: Feature; selectors: Feature; types: Feature } };

/** What a built style sheet asks for and the oldest browsers lack, unless it says what they should show instead. */
export function styleFaults(text: string): string[] {
  const faults = new Set<string>();
  const root = postcss.parse(text);
  root.walkRules(({ selectors }) => {
    for (const selector of selectors) {
      // Of `:is(a, b)` the build has written out a copy.
      const asked = selector.replace(/:is\([^()]*\)/g, '');
      if (LEFT_OUT.some(([rule]) => rule.test(asked))) continue;
      for (const [, name] of asked.matchAll(/::?([a-z][a-z-]*)/g)) {
        const missing = lackingAny([css.selectors[name!]]);
        if (missing) faults.add(`${selector}  ${name}: ${missing}`);
      }
    }
  });
  root.walkDecls((declaration) => {
    const { prop, value } = declaration;
    if (prop.startsWith('-') || PLAINER.has(prop) || hasFallback(declaration)) return;
    if (KNOWN.test(`${prop}:${value}`)) return;
    const words = value.split(/[\s,()/]+/);
    const missing = lackingAny([
      css.properties[prop],
      ...words.flatMap((word) => [css.properties[prop]?.[word], css.types[word], css.types.color?.[word]]),
      /\d[dls]v[a-z]+/.test(value) ? css.types.length?.viewport_percentage_units_dynamic : undefined,
    ]);
    if (missing) faults.add(`${prop}: ${value}  ${missing}`);
  });
  return [...faults];
}

const lackingAny = (asked: (Feature | undefined)[]) => asked.filter(isFeature).map(lacking).find(Boolean);

/** The same property stands beside it, under the name or with the value that an old browser knows. */
const hasFallback = (declaration: Declaration) =>
  declaration.parent!.some(
    (other) =>
      other !== declaration &&
      other.type === 'decl' &&
      other.prop.replace(/^-webkit-/, '') === declaration.prop,
  );
