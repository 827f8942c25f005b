import type { StagePicks } from '../../app/api/endpoints';
import type { WorldItem } from '../../app/api/worldCard';
import type { Random } from '../../app/seeded';
import { shuffle } from '../twist/shuffle';
import { FLOAT_SLOTS, STAGE_CONSTANTS } from './stageConstants';

export interface FloatSwap {
  readonly slot: number;
  readonly world: WorldItem;
}

/** Worlds with the same key look alike. */
export const seriesKeyOf = ({ id, seriesId, primarySeriesId }: WorldItem): number | string =>
  seriesId ?? primarySeriesId ?? `world:${id}`;

export function floatCountOf({ floatCount = 0 }: Pick<StagePicks, 'floatCount'>): number {
  return Math.min(floatCount > 0 ? floatCount : STAGE_CONSTANTS.floatCountDefault, FLOAT_SLOTS.length);
}

/** Up to so many worlds, of as many series as there are. */
export function pickFloats(candidates: readonly WorldItem[], count: number, random?: Random): WorldItem[] {
  const shuffled = shuffle(candidates, random);
  const series = new Set<number | string>();
  const firstOfSeries = shuffled.filter((world) => {
    const key = seriesKeyOf(world);
    const isFirst = !series.has(key);
    series.add(key);
    return isFirst;
  });
  return [...new Set([...firstOfSeries, ...shuffled])].slice(0, count);
}

/** Another world for one of the floats, of a series that none of the others has where that can be. */
export function pickFloatSwap(
  floats: readonly WorldItem[],
  candidates: readonly WorldItem[],
  excluded: ReadonlySet<number>,
  random: Random = Math.random,
): FloatSwap | null {
  if (floats.length === 0) return null;
  const shown = new Set(floats.map(({ id }) => id));
  const pool = shuffle(candidates, random).filter(({ id }) => !shown.has(id) && !excluded.has(id));
  const [first] = pool;
  if (!first) return null;
  const slot = Math.floor(random() * floats.length);
  const series = new Set(floats.filter((_, index) => index !== slot).map(seriesKeyOf));
  return { slot, world: pool.find((world) => !series.has(seriesKeyOf(world))) ?? first };
}
