import type { WorldCardRecord } from '../../../shared/channels';
import { getWorlds } from '../../app/api/endpoints';
import type { IsCurrent } from '../../app/contexts/ActionSource';
import { contentKey } from '../../app/http/contentContext';
import { mayGoOn } from '../lists/mayGoOn';

const PAGE_SIZE = 100;

interface PixelRead {
  readonly key: string;
  readonly askers: IsCurrent[];
  readonly worlds: Promise<readonly WorldCardRecord[]>;
}

/** One for the window. */
let latest: PixelRead | null = null;

async function readAll(isWanted: IsCurrent): Promise<readonly WorldCardRecord[]> {
  // A catalogue that changes meanwhile may list a world on two pages.
  const worlds = new Map<number, WorldCardRecord>();
  const pages: (readonly number[])[] = [];
  for (let page = 1; ; page += 1) {
    const { data, hasNextPage } = await getWorlds({ page, limit: PAGE_SIZE, sort: 'recommended' });
    if (!isWanted()) throw new Error('Nobody waits for the pixel worlds any more');
    for (const world of data) if (!worlds.has(world.id)) worlds.set(world.id, world);
    pages.push(data.map(({ id }) => id));
    if (!hasNextPage || !mayGoOn(pages)) return [...worlds.values()].filter(({ isPixel }) => isPixel);
  }
}

/**
 * The server can't ask for pixel worlds alone: the whole catalogue goes by, once for each language and market, and only
 * for as long as one of those who have asked still waits.
 */
export function loadPixelWorlds(isCurrent: IsCurrent = () => true): Promise<readonly WorldCardRecord[]> {
  const key = contentKey();
  if (latest?.key === key) {
    latest.askers.push(isCurrent);
    return latest.worlds;
  }
  const askers = [isCurrent];
  const isWanted = () => contentKey() === key && askers.some((isWaiting) => isWaiting());
  const read: PixelRead = { key, askers, worlds: readAll(isWanted) };
  latest = read;
  read.worlds.catch(() => {
    if (latest === read) latest = null;
  });
  return read.worlds;
}
