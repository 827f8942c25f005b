/*
 * Keeps one set of the ids of worlds with a clock on the desktop, shared by the components that
 * use the hook. The first subscriber starts the feed from the main process, and the last to leave
 * stops it.
 */
import { useSyncExternalStore } from 'react';
import { followMain } from '../followMain';
import { localLogger } from '../log/localLogger';

let deskIds: ReadonlySet<number> = new Set();
const listeners = new Set<() => void>();
let stopFeed = () => {};

function apply(list: unknown): void {
  if (!Array.isArray(list)) return;
  const ids = new Set(list.filter((id): id is number => typeof id === 'number'));
  // The same ids in another order keep the old set: [2, 1] after [1, 2] tells nobody.
  if (ids.size === deskIds.size && [...ids].every((id) => deskIds.has(id))) return;
  // Replaced and not mutated, as useSyncExternalStore notices only a new identity.
  deskIds = ids;
  for (const listener of listeners) listener();
}

/** Asks again whenever somebody comes back to this window. */
function startFeed(): () => void {
  const follow = () =>
    followMain(
      'image-windows-changed',
      (ipc) => ipc.invoke('image-windows-list'),
      apply,
      (error) => localLogger.warn('interaction', 'list clock windows failed', error),
    );
  let stopFollowing = follow();
  const followAnew = () => {
    // Ends the former following first, or each focus would add one more.
    stopFollowing();
    stopFollowing = follow();
  };
  window.addEventListener('focus', followAnew);
  return () => {
    stopFollowing();
    window.removeEventListener('focus', followAnew);
  };
}

function subscribe(listener: () => void): () => void {
  if (listeners.size === 0) stopFeed = startFeed();
  listeners.add(listener);
  return () => {
    listeners.delete(listener);
    if (listeners.size === 0) stopFeed();
  };
}

/** The worlds that have a clock on the desktop. */
export const useDeskWorldIds = (): { readonly deskIds: ReadonlySet<number> } => ({
  deskIds: useSyncExternalStore(subscribe, () => deskIds),
});
