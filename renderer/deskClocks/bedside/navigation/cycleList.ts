import type { WorldCardRecord } from '../../../../shared/channels';
import { canFullscreen } from '../../../../shared/clockTypes';
import { toWorldCard } from '../../../app/api/worldCard';
import type { DisplayWorld } from '../../worlds/displayWorld';

/** What the window knows of its world, as lists of worlds have it; the swap finds the clock itself. */
export const cardOfShown = ({ transparent, coverImageUrl, ...world }: DisplayWorld): WorldCardRecord =>
  toWorldCard({ ...world, isTransparent: transparent, media: { posterUrl: coverImageUrl } });

/** The worlds that the bedside steps through, each once; the one on show always belongs to them. */
export function cycleList(worlds: readonly WorldCardRecord[], shown: WorldCardRecord): readonly WorldCardRecord[] {
  const byId = new Map<number, WorldCardRecord>();
  for (const world of worlds) {
    if (world.id > 0 && canFullscreen(world.clockType) && !byId.has(world.id)) byId.set(world.id, world);
  }
  const list = [...byId.values()];
  return byId.has(shown.id) ? list : [shown, ...list];
}
