import type { WorldCardRecord } from '../../../shared/channels';
import { getWorlds } from '../../app/api/endpoints';
import { contentKey } from '../../app/http/contentContext';

const PAGE_SIZE = 100;

interface PixelRead {
  readonly key: string;
  readonly worlds: Promise<readonly WorldCardRecord[]>;
}

/** One for the window. */
let latest: PixelRead | null = null;

async function readAll(): Promise<readonly WorldCardRecord[]> {
  // A catalogue that changes meanwhile may list a world on two pages.
  const pixel = new Map<number, WorldCardRecord>();
  for (let page = 1; ; page += 1) {
    const { data, hasNextPage } = await getWorlds({ page, limit: PAGE_SIZE, sort: 'recommended' });
    for (const world of data) if (world.isPixel && !pixel.has(world.id)) pixel.set(world.id, world);
    if (!hasNextPage || data.length === 0) return [...pixel.values()];
  }
}

/** The server can't ask for pixel worlds alone: the whole catalogue goes by, once for each language and market. */
export function loadPixelWorlds(): Promise<readonly WorldCardRecord[]> {
  const key = contentKey();
  if (latest?.key === key) return latest.worlds;
  const read: PixelRead = { key, worlds: readAll() };
  latest = read;
  read.worlds.catch(() => {
    if (latest === read) latest = null;
  });
  return read.worlds;
}
