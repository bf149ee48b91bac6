import { mkdtemp, rm } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import type { TestProject } from 'vitest/node';
import { buildAll } from '../../tools/build/all';
import { serve } from '../../tools/serve';

declare module 'vitest' {
  interface ProvidedContext {
    /** The folder of the built app, and where it is served. */
    dist: string;
    url: string;
  }
}

/** Browser tests run on what ships: the build named by ORVESSA_DIST, or a fresh one. */
export default async function setup(project: TestProject): Promise<() => Promise<void>> {
  const given = process.env.ORVESSA_DIST;
  const dist = given ?? (await mkdtemp(join(tmpdir(), 'orvessa-')));
  if (!given) await buildAll(dist);
  const { url, close } = await serve(dist);
  project.provide('dist', dist);
  project.provide('url', url);
  return async () => {
    await close();
    if (!given) await rm(dist, { recursive: true, force: true });
  };
}
