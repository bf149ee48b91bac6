import postcss from 'postcss';

/**
 * Leaves out of a style sheet what a page has no use for: rules for classes that its script can't name. It names them
 * whole, or joins "bd-dot-" and "subject" in a template, and "bd-subject" also names the "subject".
 */
export function neededStyles(css: string, script: string): string {
  const words = new Set(script.match(/[\w-]+/g)?.flatMap((word) => [word, word.replace(/^bd-/, '')]));
  const joints = [...new Set(script.match(/[\w-]*\$\{[^{}]*\}[\w-]*/g))].map((joint) =>
    joint.split(/\$\{.*\}/),
  );
  const isNamed = (name: string) =>
    words.has(name) ||
    joints.some(
      ([start = '', end = '']) =>
        name.startsWith(start) &&
        name.endsWith(end) &&
        words.has(name.slice(start.length, name.length - end.length)),
    );
  const root = postcss.parse(css);
  root.walkRules((rule) => {
    const needed = rule.selectors.filter((selector) =>
      (selector.match(/\.[a-z][\w-]*/g) ?? []).every((name) => isNamed(name.slice(1))),
    );
    if (needed.length) rule.selectors = needed;
    else rule.remove();
  });
  // What was rewritten for old browsers has blanks that the rest lacks.
  root.walkDecls((declaration) => {
    declaration.raws.between = ':';
  });
  return root.toString();
}
