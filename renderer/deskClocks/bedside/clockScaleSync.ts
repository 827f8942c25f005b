import { getClockScales, patchClockScale } from '../../app/api/endpoints';
import { localLogger } from '../../app/log/localLogger';
import { signedInUserId } from '../../app/session/stageOwner';
import { store } from '../../app/store/store';
import { changeOwnerScales, mergeScales, ownerEntry, readScaleStore, storedScale } from './clockScaleStore';

const SEND_AFTER_MS = 1000;

const synced = new Set<string>();
const waiting = new Map<string, ReturnType<typeof setTimeout>>();

const isSignedIn = (owner: string): boolean => signedInUserId(store.getState().auth) === owner;

const report = (error: unknown): void => localLogger.warn('clock', 'bedside scale sync failed', { error });

async function push(owner: string, clockId: number): Promise<void> {
  const scale = storedScale(owner, clockId);
  try {
    await patchClockScale(clockId, scale === 1 ? null : scale);
  } catch (error) {
    report(error);
    return;
  }
  changeOwnerScales(owner, (last) => {
    const isConfirmed = (last.scales[clockId] ?? 1) === scale;
    return isConfirmed ? { ...last, dirty: last.dirty.filter((id) => id !== clockId) } : last;
  });
}

/** Tells the server of a new scale once nobody has changed it for a while. */
export function sendScale(owner: string, clockId: number): void {
  const key = `${owner}:${clockId}`;
  clearTimeout(waiting.get(key));
  const send = () => {
    waiting.delete(key);
    if (isSignedIn(owner)) void push(owner, clockId);
  };
  waiting.set(key, setTimeout(send, SEND_AFTER_MS));
}

/** Brings this computer and the server in line, once for each account; tells whether the server has answered. */
export async function syncScales(owner: string): Promise<boolean> {
  if (synced.has(owner)) return false;
  synced.add(owner);
  for (const clockId of ownerEntry(readScaleStore(), owner).dirty) {
    if (!isSignedIn(owner)) return false;
    await push(owner, clockId);
  }
  if (!isSignedIn(owner)) return false;
  const { scales: before } = ownerEntry(readScaleStore(), owner);
  try {
    const serverScales = await getClockScales();
    if (!isSignedIn(owner)) return false;
    changeOwnerScales(owner, (last) => {
      // Here or in another window, since the server was asked: its answer may be older.
      const changed = Object.keys({ ...before, ...last.scales }).filter((id) => before[id] !== last.scales[id]);
      return mergeScales(last, serverScales, changed.map(Number));
    });
    return true;
  } catch (error) {
    report(error);
    return false;
  }
}
