import { createHash } from 'node:crypto';
import { readdirSync, readFileSync } from 'node:fs';
import { readFile } from 'node:fs/promises';
import { join } from 'node:path';
import { strToU8, type Zippable, zipSync } from 'fflate';
import { compilePlugin } from '../compilePlugin';
import type { WorldSeed } from '../data/world';
import type { ServerState } from '../protocol/serverState';
import { remember } from './remember';

/** Edge of the square canvas that every world is drawn for. */
const CANVAS = 480;

/** The clock inside the bundle has an id even where the lists keep it back. */
export function clockIdOf(seed: WorldSeed): number {
  return seed.clockId ?? seed.id + 400;
}

/**
 * Offers every world's bundle on the files host, made when it is first asked for, and returns the paths by world id.
 * Clients keep a bundle for ever under its path, so the path changes with anything that goes into it.
 */
export function offerWorldBundles(worlds: readonly WorldSeed[], state: ServerState): ReadonlyMap<number, string> {
  const pluginFolder = join(state.sourceFolder, 'plugins');
  const pluginsMark = markOfFolder(pluginFolder);
  const compiled = new Map<string, () => Promise<string>>();
  const paths = new Map<number, string>();
  for (const world of worlds) {
    const mark = shortHash(JSON.stringify([pluginsMark, world.plugin, world.params, world.type]));
    const path = `bundles/${world.id}-r${world.revision}-${mark}.zip`;
    let source = compiled.get(world.plugin);
    if (!source) {
      source = remember(() => compilePlugin(join(pluginFolder, `${world.plugin}.ts`)));
      compiled.set(world.plugin, source);
    }
    const sourceOfWorld = source;
    const bundle = remember(async () => ({
      bytes: zipWorld(world, await sourceOfWorld(), await posterOf(world, state.filesFolder)),
      type: 'application/zip',
    }));
    state.generatedFiles.set(`/${path}`, bundle);
    paths.set(world.id, path);
  }
  return paths;
}

function zipWorld(world: WorldSeed, source: string, poster: Uint8Array | null): Uint8Array {
  const item = {
    id: clockIdOf(world),
    clockType: world.type,
    codeClock: { fileUrl: 'clock.js', params: world.params },
    coverUrl: poster && 'cover.webp',
    layers: [],
    w: CANVAS,
    h: CANVAS,
  };
  const files: Zippable = { 'emojiGroup.json': strToU8(JSON.stringify([item])), 'clock.js': strToU8(source) };
  if (poster) files['cover.webp'] = [poster, { level: 0 }];
  // A fixed date keeps the bytes the same at every start.
  return zipSync(files, { mtime: new Date(2024, 0, 1) });
}

function posterOf(world: WorldSeed, filesFolder: string): Promise<Uint8Array | null> {
  return readFile(join(filesFolder, 'worlds', String(world.id), 'poster.webp')).catch(() => null);
}

function markOfFolder(folder: string): string {
  const names = readdirSync(folder, { recursive: true, encoding: 'utf8' }).filter((name) =>
    /\.(ts|json|svg)$/.test(name),
  );
  return shortHash(
    names
      .sort()
      .map((name) => name + readFileSync(join(folder, name), 'utf8'))
      .join('\0'),
  );
}

function shortHash(text: string): string {
  return createHash('sha256').update(text).digest('hex').slice(0, 10);
}
