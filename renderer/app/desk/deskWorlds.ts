import { useSyncExternalStore } from 'react';
import { localLogger } from '../log/localLogger';

let deskIds: ReadonlySet<number> = new Set();
const listeners = new Set<() => void>();
let stopFeed = () => {};

function apply(list: unknown): void {
  if (!Array.isArray(list)) return;
  const ids = new Set(list.filter((id): id is number => typeof id === 'number'));
  if (ids.size === deskIds.size && [...ids].every((id) => deskIds.has(id))) return;
  deskIds = ids;
  for (const listener of listeners) listener();
}

/** Listens before it asks: what was announced meanwhile is newer than the answer. */
function startFeed(): () => void {
  const ipc = globalThis.desktopBridge?.ipc;
  if (!ipc) return () => {};
  let news = 0;
  const ask = async () => {
    news += 1;
    const asked = news;
    try {
      const list = await ipc.invoke('image-windows-list');
      if (news === asked) apply(list);
    } catch (error) {
      localLogger.warn('interaction', 'list clock windows failed', error);
    }
  };
  const stopListening = ipc.on('image-windows-changed', (list) => {
    news += 1;
    apply(list);
  });
  window.addEventListener('focus', ask);
  void ask();
  return () => {
    news += 1;
    stopListening();
    window.removeEventListener('focus', ask);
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
