import { build } from 'esbuild';
import { expect, test } from 'vitest';

test('a fresh clone builds: the tools start without what they are about to generate', async () => {
  const generated: string[] = [];
  await build({
    entryPoints: ['tools/build.ts', 'tools/content/check.ts'],
    bundle: true,
    write: false,
    outdir: 'unused',
    platform: 'node',
    format: 'esm',
    packages: 'external',
    plugins: [
      {
        name: 'generated',
        setup: ({ onResolve }) =>
          onResolve({ filter: /\/generated\// }, ({ path, importer, kind }) => {
            if (kind === 'import-statement') generated.push(`${importer} imports ${path}`);
            return { path, external: true };
          }),
      },
    ],
  });
  expect(generated).toEqual([]);
});
