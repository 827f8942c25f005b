/*
 * Follows one pointer from its press to its end and passes this on as start, move and end. The ref
 * holds the pointer's id while a gesture runs and null otherwise. Release, lost capture and
 * unmounting all lead to the same end function, which clears the ref before it tells the gesture,
 * so a second cause finds nothing to end.
 */
import { type PointerEvent, useCallback, useEffect, useRef } from 'react';
import { useLatest } from '../../app/motion/useLatest';

type PointerHandler = (event: PointerEvent<HTMLElement>) => void;

export interface HeldPointerHandlers {
  readonly onPointerDown: PointerHandler;
  readonly onPointerMove: PointerHandler;
  readonly onLostPointerCapture: PointerHandler;
}

interface Gesture {
  readonly start: PointerHandler;
  readonly move: PointerHandler;
  readonly end: () => void;
}

/** Tells of a press, the pointer's moves, and one end, however it comes. */
export function useHeldPointer(gesture: Gesture, enabled = true): HeldPointerHandlers {
  const latest = useLatest(gesture);
  const pointer = useRef<number | null>(null);
  const end = useCallback(() => {
    if (pointer.current === null) return;
    pointer.current = null;
    latest.current.end();
  }, [latest]);
  // An element that goes hears nothing of the release.
  useEffect(() => end, [end]);

  return {
    onPointerDown(event) {
      // Checked at the press alone: a gesture under way still gets its moves and its end when
      // enabled turns false.
      if (!enabled || event.button !== 0 || !event.isPrimary) return;
      event.preventDefault();
      // With the capture, moves keep coming when the pointer leaves the element.
      event.currentTarget.setPointerCapture(event.pointerId);
      pointer.current = event.pointerId;
      latest.current.start(event);
    },
    onPointerMove(event) {
      const { pointerId, buttons, currentTarget } = event;
      if (pointerId !== pointer.current) return;
      if (buttons !== 0) return latest.current.move(event);
      // The release went to somebody else.
      currentTarget.releasePointerCapture(pointerId);
      // The lost capture that follows finds no pointer held and tells of no second end.
      end();
    },
    onLostPointerCapture({ pointerId }) {
      if (pointerId === pointer.current) end();
    },
  };
}
