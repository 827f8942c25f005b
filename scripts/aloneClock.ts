import { mkdirSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { compilePlugin } from '../content-server/compilePlugin';
import type { WorldSeed } from '../content-server/data/world';
import type { Journey } from '../e2e/brisquel';
import { buildClockPage } from '../renderer/codeClock/testing/clockLab';
import { projectRoot } from './project';

/** A page that plays the world's plugin and nothing else: what no clock can undercut. Returns the folder of "alone.html". */
export async function writeAloneClock({ rendererFolder }: Journey, { id, plugin }: WorldSeed): Promise<string> {
  const { document, script } = await buildClockPage('bench.ts');
  const files = {
    'alone.html': document,
    'page.js': script,
    'page.css': '',
    'plugin.js': await compilePlugin(join(projectRoot, 'content-server', 'plugins', `${plugin}.ts`)),
  };
  const folder = join(rendererFolder, `world-${id}`);
  mkdirSync(folder);
  for (const [name, text] of Object.entries(files)) writeFileSync(join(folder, name), text);
  return folder;
}

/** Of that page, beside the application's own, for a clock of this size. */
export function aloneAddress({ id, params }: WorldSeed, edge: number): string {
  const query = new URLSearchParams({ alone: '', paced: '', edge: String(edge), params: JSON.stringify(params) });
  return `world-${id}/alone.html?${query}`;
}
