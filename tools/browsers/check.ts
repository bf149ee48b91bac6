import { readdir, readFile } from 'node:fs/promises';
import { scriptFaults } from './script';
import { styleFaults } from './style';

/**
 * `npx tsx tools/browsers/check.ts [folder]`: what the code and the style sheets of a finished build ask for and the
 * oldest browsers lack. Syntax is no question here: esbuild writes what they read.
 */
const [folder = 'dist'] = process.argv.slice(2);
const faults = new Set(scriptFaults());
for (const name of await readdir(folder, { recursive: true })) {
  if (!/\.(css|html)$/.test(name)) continue;
  const text = await readFile(`${folder}/${name}`, 'utf8');
  const styles = name.endsWith('.css')
    ? [text]
    : [...text.matchAll(/<style>(.*?)<\/style>/gs)].map(([, css]) => css!);
  for (const fault of styles.flatMap(styleFaults)) faults.add(fault);
}
for (const fault of faults) console.log(fault);
console.log(
  faults.size
    ? `${faults.size} things that the oldest browsers lack`
    : 'Nothing that the oldest browsers lack.',
);
process.exitCode = faults.size ? 1 : 0;
