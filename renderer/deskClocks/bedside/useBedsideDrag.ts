/*
 * Turns pointer events on an element into offsets in the placement store. Pressing records the
 * pointer and the starting offset, moving past a small threshold begins the drag, and releasing
 * commits it. Cancelling, losing the capture, unmounting or a change of canvas puts the starting
 * offset back instead. The drag lives in a ref, so that handlers see it at once; the state only
 * says whether something is being dragged. If the offset in the store is no longer the object this
 * drag left there, somebody else has changed it, and the drag ends without touching it.
 */
import { type PointerEvent, useCallback, useEffect, useRef, useState } from 'react';
import { useLatest } from '../../app/motion/useLatest';
import type { BedsideBackground } from './bedsidePrefs';
import type { PlacementKind, Point } from './canvas';
import { clampOffset, placement } from './placement';

/** A hand that only clicks moves a little too. */
const CLICK_PX = 4;
/** Half the time after which resting controls hide. */
const REVEAL_EVERY_MS = 1500;

/**
 * `start` is in window pixels, while `origin` and `last` are in canvas units.
 */
interface Drag {
  readonly pointerId: number;
  readonly element: HTMLElement;
  readonly start: Point;
  readonly origin: Point;
  /** As this drag has left it; another one comes from somebody else. */
  last: Point;
  moved: boolean;
}

type PointerHandler = (event: PointerEvent<HTMLElement>) => void;

export interface BedsideDrag {
  readonly dragging: boolean;
  readonly handlers: {
    readonly onPointerDown: PointerHandler;
    readonly onPointerMove: PointerHandler;
    readonly onPointerUp: PointerHandler;
    readonly onPointerCancel: PointerHandler;
    readonly onLostPointerCapture: PointerHandler;
  };
}

const asItIs = (offset: Point): Point => offset;

/**
 * Moves the clock or the side card about the canvas. `reveal` keeps the controls in sight meanwhile; `keep` tells which
 * part of an offset can be seen.
 */
export function useBedsideDrag(
  kind: PlacementKind,
  background: BedsideBackground,
  stageScale: number,
  enabled: boolean,
  reveal: () => void,
  keep = asItIs,
): BedsideDrag {
  const drag = useRef<Drag | null>(null);
  const [dragging, setDragging] = useState(false);
  const latestReveal = useLatest(reveal);

  const end = useCallback(
    (isReleased: boolean) => {
      const ended = drag.current;
      if (!ended) return;
      // Cleared before anything else, because putting the offset back and releasing the capture
      // can lead here again; the second call then finds no drag.
      drag.current = null;
      // Identity, not equal coordinates, tells whether the offset is still this drag's own. A mere
      // click stores nothing.
      if (ended.moved && placement.get(kind) === ended.last) {
        if (isReleased) placement.commit(kind);
        else placement.set(kind, ended.origin, background);
      }
      const { element, pointerId } = ended;
      if (element.hasPointerCapture(pointerId)) element.releasePointerCapture(pointerId);
      setDragging(false);
    },
    [kind, background],
  );

  // biome-ignore lint/correctness/useExhaustiveDependencies: another canvas ends the drag too
  useEffect(() => () => end(false), [end, enabled, stageScale]);

  // A hand that holds still sends no move events, so a timer keeps the controls in sight.
  useEffect(() => {
    if (!dragging) return;
    const timer = setInterval(() => latestReveal.current(), REVEAL_EVERY_MS);
    return () => clearInterval(timer);
  }, [dragging, latestReveal]);

  const move: PointerHandler = ({ pointerId, clientX, clientY }) => {
    const held = drag.current;
    // Without a drag the right side is undefined, which no pointer id equals.
    if (pointerId !== held?.pointerId) return;
    if (placement.get(kind) !== held.last) return end(false);
    const x = clientX - held.start.x;
    const y = clientY - held.start.y;
    // A move of 3 by 2 pixels is about 3.6 and still a click; 3 by 4 is 5 and starts the drag.
    // After that, small distances count too, so the thing can be brought back to where it was.
    if (!held.moved && Math.hypot(x, y) <= CLICK_PX) return;
    if (!held.moved) setDragging(true);
    held.moved = true;
    // Measured from the origin, not from the last move, so that clamping does not add up. At a
    // stage scale of 0.5, 50 pixels of the hand are 100 units of the canvas.
    placement.set(kind, keep({ x: held.origin.x + x / stageScale, y: held.origin.y + y / stageScale }), background);
    // Read back, since the store may have clamped the point or kept its old object.
    held.last = placement.get(kind);
    latestReveal.current();
  };
  const isHeld = (event: PointerEvent) => event.pointerId === drag.current?.pointerId;

  return {
    dragging,
    handlers: {
      onPointerDown({ pointerId, button, isPrimary, currentTarget, clientX, clientY }) {
        // A scale of zero would divide by zero in `move`, and a second pointer must not take over
        // a drag.
        if (!enabled || stageScale <= 0 || drag.current || button !== 0 || !isPrimary) return;
        currentTarget.setPointerCapture(pointerId);
        const last = placement.get(kind);
        // `origin` is the part of the offset that can be seen, so the thing follows the hand from
        // the first pixel. `last` must be the store's own object, or the identity check would fail
        // at once.
        drag.current = {
          pointerId,
          element: currentTarget,
          start: { x: clientX, y: clientY },
          origin: keep(clampOffset(kind, last, background)),
          last,
          moved: false,
        };
      },
      onPointerMove: move,
      onPointerUp(event) {
        if (!isHeld(event)) return;
        // Takes in the final position; if this ends the drag, the call below does nothing.
        move(event);
        end(true);
      },
      onPointerCancel: (event) => isHeld(event) && end(false),
      onLostPointerCapture: (event) => isHeld(event) && end(false),
    },
  };
}
