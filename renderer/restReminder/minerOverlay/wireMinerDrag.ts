/*
 * Turns the pointer events of one handle into scene pointers: down, then moves, then up or cancel.
 * The id in held ties them together: a second pointer is ignored until the first has ended.
 * Capture keeps the events coming to the handle when the pointer leaves it. An end from the
 * browser is reported, while cancel and dispose end a drag silently.
 */
import type { ScenePointer } from '../scene/grab';
import { SCENE_HEIGHT, SCENE_WIDTH } from '../scene/RestScene';

export interface MinerDrag {
  readonly isHolding: boolean;
  /** Lets the pointer go without a word. */
  cancel(): void;
  dispose(): void;
}

/** Follows one pointer from the handle on, wherever it goes. */
export function wireMinerDrag(
  handle: HTMLElement,
  canDrag: () => boolean,
  onPointer: (pointer: ScenePointer) => void,
): MinerDrag {
  let held: number | null = null;

  // The window maps onto the whole scene: a pointer halfway across the window has x at SCENE_WIDTH
  // / 2, whatever the window's size.
  const report = (action: ScenePointer['action'], { clientX, clientY }: PointerEvent) =>
    onPointer({
      action,
      x: (clientX / window.innerWidth) * SCENE_WIDTH,
      y: (clientY / window.innerHeight) * SCENE_HEIGHT,
    });

  function cancel(): void {
    if (held === null) return;
    const pointer = held;
    // First, since it is told of the capture that it loses.
    held = null;
    handle.classList.remove('dragging');
    if (handle.hasPointerCapture(pointer)) handle.releasePointerCapture(pointer);
  }

  function onDown(event: PointerEvent): void {
    if (event.button !== 0 || held !== null || !canDrag()) return;
    held = event.pointerId;
    handle.setPointerCapture(held);
    handle.classList.add('dragging');
    report('down', event);
    event.preventDefault();
  }

  function onMove(event: PointerEvent): void {
    if (event.pointerId === held) report('move', event);
  }

  function onEnd(event: PointerEvent): void {
    if (event.pointerId !== held) return;
    // Clears held before the report, so a callback that reads isHolding already finds the drag
    // over.
    cancel();
    report(event.type === 'pointerup' ? 'up' : 'cancel', event);
  }

  const listeners = {
    pointerdown: onDown,
    pointermove: onMove,
    pointerup: onEnd,
    pointercancel: onEnd,
    lostpointercapture: onEnd,
  } as const;
  const types = Object.keys(listeners) as (keyof typeof listeners)[];
  for (const type of types) handle.addEventListener(type, listeners[type]);
  return {
    // A getter, since held changes after this object has been returned.
    get isHolding() {
      return held !== null;
    },
    cancel,
    dispose() {
      cancel();
      for (const type of types) handle.removeEventListener(type, listeners[type]);
    },
  };
}
