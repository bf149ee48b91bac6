import { rm } from 'node:fs/promises';
import { buildAll } from './build/all';

const out = process.argv[2] ?? 'dist';
await rm(out, { recursive: true, force: true });
const started = performance.now();
await buildAll(out);
console.log(`Built ${out}/ in ${((performance.now() - started) / 1000).toFixed(1)} s`);
