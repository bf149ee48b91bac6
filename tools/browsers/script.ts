import { relative } from 'node:path';
import { type Node, SyntaxKind } from 'typescript/ast';
import { API } from 'typescript/sync';
import { type Feature, features, isFeature, lacking } from './support';

/** What `src/base/stand-ins.ts` brings where a browser lacks it. */
const LENT =
  'at replaceAll hasOwn structuredClone replaceChildren ariaLabel ariaPressed ariaChecked ariaDisabled';

/** Used only where the browser has it, or without harm where not. */
const ASKED_FIRST =
  'requestIdleCallback fullscreenElement fullscreenEnabled requestFullscreen exitFullscreen inert';

const ALLOWED = new Set(`${LENT} ${ASKED_FIRST}`.split(' '));

/** Members of the language and the document that the app's code names, and the oldest browsers lack. */
export function scriptFaults(): string[] {
  const api = new API({ cwd: process.cwd() });
  const [project] = api.createSnapshot({ openProjects: ['tsconfig.json'] }).getProjects();
  const { program, checker } = project!;
  const faults = new Set<string>();
  for (const path of program.getSourceFileNames()) {
    const name = relative(process.cwd(), path);
    if (!/^(src|models)\b/.test(name) || name.includes('.test.')) continue;
    const file = program.getSourceFile(path)!;
    const named: Node[] = [];
    const visit = (node: Node): void => {
      if (node.kind === SyntaxKind.Identifier) named.push(node);
      node.forEachChild(visit);
    };
    visit(file);
    const place = (at: number) => `${name}:${file.text.slice(0, at).split('\n').length}`;
    checker.getSymbolAtLocation(named).forEach((symbol, i) => {
      if (!symbol || ALLOWED.has(symbol.name)) return;
      if (!symbol.declarations.some(({ path }) => /\/lib\.[\w.]+\.d\.ts$/.test(path))) return;
      const missing = missingOf(symbol.getParent()?.name, symbol.name);
      if (missing) faults.add(`${place(named[i]!.end)}  ${symbol.name}: ${missing}`);
    });
    for (const { index } of file.text.matchAll(/\(\?<[=!]/g))
      faults.add(`${place(index)}  a lookbehind in a regular expression: safari has it from 16.4 on`);
  }
  api.close();
  return [...faults];
}

const { api, javascript } = features as { api: Feature; javascript: Feature };
const builtins = javascript.builtins!;

/** Interfaces that only hold what others have of them are not in the table: then any owner will do. */
function missingOf(owner = '', name: string): string | undefined {
  // The table asks of these whether they are names of their own; style sheets are checked by themselves.
  if (/^(Iterator|CSSStyleProperties)$/.test(owner)) return undefined;
  const plain = owner.replace(/Constructor$|^Readonly/g, '');
  const listed = /^(Big)?(Int|Uint|Float)\d+(Clamped)?Array$/.test(plain) ? 'TypedArray' : plain;
  const owners = plain ? [api[plain], builtins[listed], builtins.Intl?.[plain]] : [api, builtins, api.Window];
  const of = (owner: Feature | undefined) => [owner?.[name], owner?.[`${name}_static`]].filter(isFeature);
  const own = owners.flatMap(of);
  const found = own.length ? own : plain ? Object.values(api).flatMap(of) : [];
  const missing = found.map(lacking);
  return missing.every(Boolean) ? missing[0] : undefined;
}
