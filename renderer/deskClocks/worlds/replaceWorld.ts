import type { ImageWindowRecord, WorldCardRecord } from '../../../shared/channels';
import { putShelfClock } from '../../app/api/endpoints';
import { worldPosterOf } from '../../app/api/worldCard';
import { localLogger } from '../../app/log/localLogger';
import { resolveClockId } from '../../catalogue/resolveClockId';
import { freshenKeptWorld } from './keptWorld';

/** On its way into this window by somebody's wish. */
let wanted: WorldCardRecord | null = null;

/** Brings another world into this window. It is kept on the shelf once it has appeared. */
export function replaceWorld(world: WorldCardRecord): void {
  wanted = world;
  const { id, title, nameEn, worldNo, primaryColor, isTransparent, ownDigits, clockId } = world;
  globalThis.desktopBridge?.ipc.sendMessage('emoji-pack-replace-product', {
    id,
    title,
    coverImageUrl: worldPosterOf(world),
    nameEn,
    worldNo,
    primaryColor,
    isTransparent,
    ownDigits,
    clockId,
  });
}

/** Back to what the window showed before a world that could not appear. */
export function restoreWorld(record: ImageWindowRecord): void {
  wanted = null;
  freshenKeptWorld(record.id);
  const plain = { worldNo: null, primaryColor: null, isTransparent: false, ownDigits: null };
  globalThis.desktopBridge?.ipc.sendMessage('emoji-pack-replace-product', { ...plain, ...record });
}

/** Keeps the world that has appeared, if somebody wanted it here. */
export async function keepReplacedWorld(worldId: number): Promise<void> {
  if (wanted?.id !== worldId) return;
  const world = wanted;
  wanted = null;
  try {
    const clockId = await resolveClockId(world);
    if (clockId === null) throw new Error('World has no clock');
    await putShelfClock(clockId);
  } catch (error) {
    localLogger.warn('clock', 'keep swapped world failed', { error });
  }
}
