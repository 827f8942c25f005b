/*
 * Checks that a world bundle's path depends on its content: equal input gives an equal path, and a
 * change in parameters, code, an imported picture or the poster gives a new one. The sources are
 * small files in a temporary folder, removed at the end.
 */
import { mkdirSync, mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { dirname, join } from 'node:path';
import { afterAll, expect, test } from 'vitest';
import { worlds } from '../data/worlds/index';
import { createServerState } from '../protocol/serverState';
import { offerWorldBundles } from './worldBundles';

const folder = mkdtempSync(join(tmpdir(), 'brisquel-bundles-'));
afterAll(() => rmSync(folder, { recursive: true }));

function write(name: string, text: string): void {
  const file = join(folder, name);
  mkdirSync(dirname(file), { recursive: true });
  writeFileSync(file, text);
}

const [anyWorld] = worlds;
if (!anyWorld) throw new Error('No world');
const world = { ...anyWorld, id: 7, plugin: 'clock', params: { hands: 2 } };

/** As a server finds it that starts now. */
async function pathNow(params: object = world.params): Promise<string> {
  // A new state for each call, so that nothing remembered from an earlier bundle can hide a
  // change.
  const { state } = createServerState(
    { sourceFolder: join(folder, 'server'), filesFolder: join(folder, 'files') },
    Date.now,
  );
  // The copy makes sure that equal values count, not the same object.
  const path = offerWorldBundles(state)({ ...world, params: { ...params } });
  expect((await state.generatedFiles.get(`/${path}`)?.())?.bytes.length).toBeGreaterThan(0);
  return path;
}

test('a bundle keeps its path until something in it changes, wherever that lies', async () => {
  // The plugin only passes on code outside the server folder, so the changes below lie one and two
  // imports away.
  write('server/plugins/clock.ts', "export { default } from '../../application/clock';");
  write('application/clock.ts', "import picture from './owl.svg'; export default { apiVersion: 1, picture };");
  write('application/owl.svg', '<svg/>');
  write('files/worlds/7/poster.webp', 'a poster');
  const first = await pathNow();
  expect(await pathNow()).toBe(first);

  const paths = [first, await pathNow({ hands: 3 })];
  for (const [name, text] of [
    ['application/owl.svg', '<svg><path/></svg>'],
    ['application/clock.ts', 'export default { apiVersion: 1, animation: {} };'],
    ['files/worlds/7/poster.webp', 'a better poster'],
  ] as const) {
    write(name, text);
    paths.push(await pathNow());
  }
  // All five paths must differ: the first, the one with other parameters, and one after each file
  // change.
  expect(new Set(paths).size).toBe(paths.length);
});
