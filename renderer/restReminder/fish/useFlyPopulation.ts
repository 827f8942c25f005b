import { useEffect, useState } from 'react';
import { useLatest } from '../../app/motion/useLatest';
import type { ShownStatus } from '../status/useFlyReminder';
import { FLY_MAX_POPULATION, flyPopulation } from './flyPopulation';

const allSlots = Array.from({ length: FLY_MAX_POPULATION }, (_, index) => index + 1);

export interface FlyPopulation {
  /** Slots with a fish in them, from 1 on. Those above `desired` are on their way out. */
  readonly present: readonly number[];
  readonly desired: number;
  readonly departed: (slot: number) => void;
}

/** Who swims now; tells the main process when the last fish has gone. */
export function useFlyPopulation(status: ShownStatus): FlyPopulation {
  const { visible, away, visibilityVersion = 0 } = status;
  const desired = visible ? flyPopulation(status) : 0;
  const latestDesired = useLatest(desired);
  const [present, setPresent] = useState<readonly number[]>([]);

  useEffect(() => {
    setPresent((shown) => (away ? [] : allSlots.filter((slot) => slot <= desired || shown.includes(slot))));
  }, [desired, away]);

  const isEmpty = desired === 0 && present.length === 0;
  useEffect(() => {
    if (!isEmpty) return;
    // Refused while a newer break is on.
    globalThis.desktopBridge?.ipc.invoke('fly-reminder-exited', visibilityVersion).catch(() => {});
  }, [isEmpty, visibilityVersion]);

  return {
    present,
    desired,
    departed: (slot) => {
      if (slot > latestDesired.current) setPresent((shown) => shown.filter((other) => other !== slot));
    },
  };
}
