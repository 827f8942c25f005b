import type { PageHost, PointerReport } from '../pageContract';
import { isInDragRegion } from './dragRegion';

/** Clicks and moves in the page: the desktop follows the cursor, and drag regions take hold of the window. */
export function watchPointer(host: PageHost): void {
  const nativeX = Object.getOwnPropertyDescriptor(MouseEvent.prototype, 'screenX');
  const nativeY = Object.getOwnPropertyDescriptor(MouseEvent.prototype, 'screenY');
  const screenOf = (event: MouseEvent) => ({ x: nativeX?.get?.call(event) ?? 0, y: nativeY?.get?.call(event) ?? 0 });
  const onDesktop = (axis: 'x' | 'y') => ({
    configurable: true,
    get(this: MouseEvent) {
      return Math.round(host.toDesktop(screenOf(this))[axis]);
    },
  });
  Object.defineProperties(MouseEvent.prototype, { screenX: onDesktop('x'), screenY: onDesktop('y') });

  const reportOf = (event: PointerEvent): PointerReport => ({
    screen: screenOf(event),
    client: { x: event.clientX, y: event.clientY },
    altKey: event.altKey,
    isHeld: event.buttons !== 0,
  });
  /** Whether the system took the last press, and with it all that follows from it, for a drag. */
  let isTaken = false;

  const withhold = (event: Event) => {
    event.preventDefault();
    event.stopImmediatePropagation();
  };
  const press = (event: PointerEvent) => {
    if (!event.isTrusted) return;
    host.pressed(reportOf(event));
    isTaken = event.button === 0 && isInDragRegion(event.clientX, event.clientY);
    if (!isTaken) return;
    withhold(event);
    host.startDrag(screenOf(event));
  };
  const move = (event: PointerEvent) => {
    if (!event.isTrusted) return;
    host.pointerMoved(reportOf(event));
    if (isTaken && event.buttons !== 0) withhold(event);
  };
  const release = (event: PointerEvent) => {
    if (!event.isTrusted) return;
    host.pointerReleased();
    if (isTaken) withhold(event);
  };
  addEventListener('pointerdown', press, true);
  addEventListener('pointermove', move, true);
  addEventListener('pointerup', release, true);
  addEventListener('pointercancel', release, true);
  for (const type of ['mousedown', 'mouseup', 'mousemove', 'click', 'dblclick'] as const) {
    addEventListener(
      type,
      (event) => {
        // A click without a count comes from a key.
        const isOfPress = type === 'mousemove' ? event.buttons !== 0 : event.detail !== 0;
        if (!isTaken || !isOfPress || !event.isTrusted) return;
        withhold(event);
        if (type === 'dblclick') host.fillDesktop();
      },
      true,
    );
  }
}
