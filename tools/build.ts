import { parseArgs } from 'node:util';
import { buildAll } from './build/all';

const { values, positionals } = parseArgs({
  allowPositionals: true,
  options: { 'test-edition': { type: 'boolean' } },
});
const [out = 'dist'] = positionals;
const started = performance.now();
try {
  await buildAll(out, values['test-edition'] ? 'test' : 'private', true);
  console.log(`Built ${out}/ in ${((performance.now() - started) / 1000).toFixed(1)} s`);
} catch (fault) {
  console.error(`${(fault as Error).message}\n${out}/ stays as it was.`);
  process.exitCode = 1;
}
