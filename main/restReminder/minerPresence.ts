import type { DesktopWindow, Unsubscribe } from '../platform/platform';

type PresenceListener = (isThere: boolean) => void;

const standing = new Set<DesktopWindow>();
const listeners = new Set<PresenceListener>();

const tell = (isThere: boolean) => {
  for (const listener of listeners) listener(isThere);
};

/** To be called for every window in which the miner may show. */
export function noteMinerWindow(window: DesktopWindow): void {
  standing.add(window);
  if (standing.size === 1) tell(true);
  window.on('closed', () => {
    if (standing.delete(window) && standing.size === 0) tell(false);
  });
}

/** Tells when the first of the miner's windows has come, also if it is there already, and when the last has gone. */
export function followMiner(listener: PresenceListener): Unsubscribe {
  listeners.add(listener);
  if (standing.size > 0) listener(true);
  return () => void listeners.delete(listener);
}
