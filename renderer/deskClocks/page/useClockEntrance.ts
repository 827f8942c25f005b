import { createContext, useEffect, useState } from 'react';
import { isFirstPictureShown } from '../firstPicture';
import { listenForCanvasMeasurement } from '../placing/canvasMeasurement';

/** A window of which the main process says nothing shows itself. */
const LONGEST_WAIT_MS = 1800;

/** What has become of the flight that brings the window's first world. */
export type Placement = 'waiting' | 'settled' | 'cancelled';

export interface ClockEntrance {
  /** How the stage has come into view; "taken over": its picture was there before. */
  readonly entrance: 'hidden' | 'default' | 'taken over' | 'desk-place';
  readonly placement: Placement;
  /** The clock takes over from a flying picture, and at once. */
  readonly deskLanding: boolean;
}

export const DeskLandingContext = createContext(false);

export function useClockEntrance(deskPlace: boolean, closing: boolean): ClockEntrance {
  const [entrance, setEntrance] = useState<ClockEntrance['entrance']>(() =>
    isFirstPictureShown() ? 'taken over' : 'hidden',
  );
  const [outcome, setOutcome] = useState<Placement>('waiting');

  useEffect(() => {
    const ipc = globalThis.desktopBridge?.ipc;
    const stopListening = ipc?.on('emoji-pack-show', (mode, result) => {
      setEntrance(mode === 'desk-place' ? mode : 'default');
      if (result === 'settled' || result === 'cancelled') setOutcome(result);
    });
    if (deskPlace) {
      const stopMeasuring = listenForCanvasMeasurement();
      // It may have been shown before this page listened.
      ipc?.sendMessage('desk-place-show-state');
      return () => {
        stopListening?.();
        stopMeasuring();
      };
    }
    const timer = setTimeout(() => setEntrance((last) => (last === 'hidden' ? 'default' : last)), LONGEST_WAIT_MS);
    return () => {
      stopListening?.();
      clearTimeout(timer);
    };
  }, [deskPlace]);

  const isPlaced = !deskPlace && entrance !== 'hidden';
  return {
    entrance,
    placement: closing ? 'cancelled' : isPlaced ? 'settled' : outcome,
    deskLanding: deskPlace && entrance !== 'default',
  };
}
