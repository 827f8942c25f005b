import { createHash } from 'node:crypto';
import { existsSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { strToU8, type Zippable, zipSync } from 'fflate';
import { compilePlugin } from '../compilePlugin';
import type { WorldSeed } from '../data/world';
import type { ServerState } from '../protocol/serverState';
import { sourcesOf } from '../sourcesOf';
import { remember } from './remember';

/** Edge of the square canvas that every world is drawn for. */
const CANVAS = 480;

/** The clock inside the bundle has an id even where the lists keep it back. */
export function clockIdOf(seed: WorldSeed): number {
  return seed.clockId ?? seed.id + 400;
}

/**
 * Tells where a world's bundle lies on the files host, which makes it when it is asked for. Clients keep a bundle for
 * ever under its path, so the path comes from everything that goes into it, wherever that lies.
 */
export function offerWorldBundles({
  sourceFolder,
  filesFolder,
  generatedFiles,
}: ServerState): (world: WorldSeed) => string {
  const plugins = new Map<string, { readonly mark: string; readonly compiled: () => Promise<string> }>();
  const paths = new Map<number, string>();

  function pluginOf({ plugin }: WorldSeed) {
    const file = join(sourceFolder, 'plugins', `${plugin}.ts`);
    const known = plugins.get(plugin) ?? {
      mark: markOf(...sourcesOf(file).values()),
      compiled: remember(() => compilePlugin(file)),
    };
    plugins.set(plugin, known);
    return known;
  }

  function offer(world: WorldSeed): string {
    const { mark, compiled } = pluginOf(world);
    const poster = posterOf(world, filesFolder);
    const path = `bundles/${world.id}-${markOf(mark, JSON.stringify(itemOf(world, poster)), poster ?? '')}.zip`;
    const bundle = remember(async () => ({
      bytes: zipWorld(world, await compiled(), poster),
      type: 'application/zip',
    }));
    generatedFiles.set(`/${path}`, bundle);
    return path;
  }

  return (world) => {
    const path = paths.get(world.id) ?? offer(world);
    paths.set(world.id, path);
    return path;
  };
}

function markOf(...parts: readonly (string | Uint8Array)[]): string {
  const hash = createHash('sha256');
  for (const part of parts) hash.update(part).update('\0');
  return hash.digest('hex').slice(0, 16);
}

/** The world's clock as the bundle lists it. */
function itemOf(world: WorldSeed, poster: Uint8Array | null) {
  return {
    id: clockIdOf(world),
    clockType: world.type,
    codeClock: { fileUrl: 'clock.js', params: world.params },
    coverUrl: poster && 'cover.webp',
    layers: [],
    w: CANVAS,
    h: CANVAS,
  };
}

function zipWorld(world: WorldSeed, source: string, poster: Uint8Array | null): Uint8Array {
  const files: Zippable = {
    'emojiGroup.json': strToU8(JSON.stringify([itemOf(world, poster)])),
    'clock.js': strToU8(source),
  };
  if (poster) files['cover.webp'] = [poster, { level: 0 }];
  // A fixed date keeps the bytes the same at every start.
  return zipSync(files, { mtime: new Date(2024, 0, 1) });
}

function posterOf(world: WorldSeed, filesFolder: string): Uint8Array | null {
  const file = join(filesFolder, 'worlds', String(world.id), 'poster.webp');
  return existsSync(file) ? readFileSync(file) : null;
}
