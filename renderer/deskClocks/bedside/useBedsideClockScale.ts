/*
 * Gives a component the size of one clock for the account that is signed in, with a setter that
 * shows at once and a commit that stores. Sizes on show live in a map shared by the whole page,
 * keyed by account and clock, and are filled from storage when first read. When storage changes,
 * or a sync brings news, the entries are dropped and read again, except for drafts that somebody
 * is still changing. A commit turns a draft into a stored value and, with an account, sends it on.
 */
import { useEffect, useMemo, useSyncExternalStore } from 'react';
import { signedInUserId } from '../../app/session/stageOwner';
import { onSharedTextChange } from '../../app/sharedText';
import { store } from '../../app/store/store';
import { CLOCK_SCALE_KEY, changeOwnerScales, normalizeScale, storedScale, UNKNOWN_OWNER } from './clockScaleStore';
import { sendScale, syncScales } from './clockScaleSync';

export interface BedsideClockScale {
  readonly scale: number;
  /** Shown at once, stored with `commit`. */
  readonly set: (scale: number) => void;
  readonly commit: () => void;
}

/** The scales that this page shows, by account and clock. */
const shown = new Map<string, number>();
/** Those of them that somebody is changing. */
const drafts = new Set<string>();
const listeners = new Set<() => void>();

const changeShown = (change: () => void): void => {
  change();
  for (const listener of listeners) listener();
};

/** What is stored may have become something else. */
const readAgain = (): void =>
  changeShown(() => {
    // Dropping is enough, as the next readScale fetches the stored value. Deleting from a Map
    // while walking its keys is allowed.
    for (const key of shown.keys()) if (!drafts.has(key)) shown.delete(key);
  });

let stopListening = () => {};

function subscribe(listener: () => void): () => void {
  // Nobody listened to storage until now, so what the map holds may be out of date.
  if (listeners.size === 0) {
    readAgain();
    stopListening = onSharedTextChange(CLOCK_SCALE_KEY, readAgain);
  }
  listeners.add(listener);
  return () => {
    listeners.delete(listener);
    if (listeners.size === 0) stopListening();
  };
}

function readScale(owner: string, clockId: number): number {
  const key = `${owner}:${clockId}`;
  const scale = shown.get(key) ?? storedScale(owner, clockId);
  shown.set(key, scale);
  return scale;
}

const readUserId = (): string | null => signedInUserId(store.getState().auth);

/** How large the user wants this clock at the bedside. `active`: it stands there. */
export function useBedsideClockScale(clockId: number | null, active: boolean): BedsideClockScale {
  const userId = useSyncExternalStore(store.subscribe, readUserId);
  const owner = userId ?? UNKNOWN_OWNER;
  // Without a clock the scale is 1, and `set` and `commit` do nothing.
  const scale = useSyncExternalStore(subscribe, () => (clockId === null ? 1 : readScale(owner, clockId)));

  useEffect(() => {
    if (!active || userId === null) return;
    void syncScales(userId).then((hasNews) => hasNews && readAgain());
  }, [active, userId]);

  return useMemo(() => {
    const key = `${owner}:${clockId}`;
    return {
      scale,
      set(value) {
        // Compared after normalizing, so a value that comes to the same size starts no draft.
        const next = normalizeScale(value);
        if (clockId === null || next === readScale(owner, clockId)) return;
        drafts.add(key);
        changeShown(() => shown.set(key, next));
      },
      commit() {
        // Whoever has changed nothing must not overwrite what the account has.
        if (clockId === null || !drafts.delete(key)) return;
        const value = readScale(owner, clockId);
        // A scale of 1 is the default and is stored by leaving the clock out: { 7: 1.2 } committed
        // at 1 becomes {}. The id is marked dirty once, and only for an account.
        changeOwnerScales(owner, ({ scales: { [clockId]: _last, ...scales }, dirty }) => ({
          scales: value === 1 ? scales : { ...scales, [clockId]: value },
          dirty: userId === null ? dirty : [...new Set([...dirty, clockId])],
        }));
        // Sent after the local store has been changed.
        if (userId !== null) sendScale(userId, clockId);
      },
    };
  }, [scale, owner, userId, clockId]);
}
