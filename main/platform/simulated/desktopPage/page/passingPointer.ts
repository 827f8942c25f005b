/*
 * Turns reports of the cursor into pointer and mouse events made by script. The element last hit
 * is kept between reports; when it changes, the old one hears `out` and `leave`, the new one
 * `over` and `enter`, and then comes `move`. A null report has no target, so it only ends the stay
 * on the last element.
 */
import type { PointerReport } from '../pageContract';

const ancestors = (element: Element | null): Element[] => {
  const found: Element[] = [];
  for (let next = element; next; next = next.parentElement) found.push(next);
  return found;
};

/** Tells the page of a cursor that moves over its window while clicks pass through. Hover styles don't follow. */
export function createPassingPointer(): (report: PointerReport | null) => void {
  let last: Element | null = null;

  return (report) => {
    const target = report && (document.elementFromPoint(report.client.x, report.client.y) ?? document.documentElement);
    const details = {
      bubbles: true,
      cancelable: true,
      composed: true,
      view: window,
      clientX: report?.client.x ?? -1,
      clientY: report?.client.y ?? -1,
      screenX: report?.screen.x ?? -1,
      screenY: report?.screen.y ?? -1,
      altKey: report?.altKey ?? false,
    };
    const tell = (on: Element, type: string, more: MouseEventInit = {}) => {
      const init = { ...details, ...more };
      on.dispatchEvent(new PointerEvent(`pointer${type}`, { ...init, pointerType: 'mouse', isPrimary: true }));
      on.dispatchEvent(new MouseEvent(`mouse${type}`, init));
    };

    if (target !== last) {
      // Both chains are taken before any event, as handlers may change the tree.
      const [left, entered] = [ancestors(last), ancestors(target)];
      if (last) tell(last, 'out', { relatedTarget: target });
      // Shared ancestors are skipped: between two items of one list, the list itself hears no
      // `leave` or `enter`.
      for (const one of left) if (!entered.includes(one)) tell(one, 'leave', { relatedTarget: target, bubbles: false });
      if (target) tell(target, 'over', { relatedTarget: last });
      // Entering goes from the outermost element inwards, leaving the other way.
      for (const one of entered.reverse()) {
        if (!left.includes(one)) tell(one, 'enter', { relatedTarget: last, bubbles: false });
      }
      last = target;
    }
    if (target) tell(target, 'move');
  };
}
