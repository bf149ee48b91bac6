import { rm } from 'node:fs/promises';
import { parseArgs } from 'node:util';
import { buildAll } from './build/all';

const { values, positionals } = parseArgs({
  allowPositionals: true,
  options: { 'test-edition': { type: 'boolean' } },
});
const [out = 'dist'] = positionals;
await rm(out, { recursive: true, force: true });
const started = performance.now();
await buildAll(out, values['test-edition'] ? 'test' : 'private');
console.log(`Built ${out}/ in ${((performance.now() - started) / 1000).toFixed(1)} s`);
