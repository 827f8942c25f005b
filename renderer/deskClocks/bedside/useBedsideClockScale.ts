import { useEffect, useMemo, useSyncExternalStore } from 'react';
import { signedInUserId } from '../../app/session/stageOwner';
import { store } from '../../app/store/store';
import { changeOwnerScales, normalizeScale, storedScale, UNKNOWN_OWNER } from './clockScaleStore';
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

function subscribe(listener: () => void): () => void {
  listeners.add(listener);
  return () => void listeners.delete(listener);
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
  const scale = useSyncExternalStore(subscribe, () => (clockId === null ? 1 : readScale(owner, clockId)));

  useEffect(() => {
    if (!active || userId === null) return;
    void syncScales(userId).then((hasNews) => {
      if (!hasNews) return;
      changeShown(() => {
        for (const key of shown.keys()) if (!drafts.has(key)) shown.delete(key);
      });
    });
  }, [active, userId]);

  return useMemo(() => {
    const key = `${owner}:${clockId}`;
    return {
      scale,
      set(value) {
        if (clockId === null) return;
        drafts.add(key);
        changeShown(() => shown.set(key, normalizeScale(value)));
      },
      commit() {
        if (clockId === null) return;
        drafts.delete(key);
        const value = readScale(owner, clockId);
        changeOwnerScales(owner, ({ scales: { [clockId]: _last, ...scales }, dirty }) => ({
          scales: value === 1 ? scales : { ...scales, [clockId]: value },
          dirty: userId === null ? dirty : [...new Set([...dirty, clockId])],
        }));
        if (userId !== null) sendScale(userId, clockId);
      },
    };
  }, [scale, owner, userId, clockId]);
}
