/*
 * Turns pointer, wheel, focus, scroll and size events into the look of the row. Handlers note
 * where the pointer or the focus is and ask for a frame; update then measures the resting layout,
 * picks the place and writes custom properties and data attributes for the styles. Pointer and
 * focus exclude each other: whichever comes last clears the other. The items are gathered once, so
 * another set of items needs a new call after the returned clean-up.
 */
import { clamp } from '../../../shared/rectangles';
import { onReducedMotionChange, prefersReducedMotion } from '../../app/motion/reducedMotion';
import { dockMagnification } from './dockMagnification';
import { dockPlace, measureDock, type Pointer } from './dockPlace';

/** Until then the row glides to the pointer; after that it follows exactly. */
const GLIDE_MS = 150;
const ITEM_PROPERTIES = ['--dock-scale', '--dock-x', '--label-left', '--label-right'];
/** Air beside the magnified icon at an edge. */
const AIR = 3;

/** The item that an element belongs to. */
const itemOf = (items: readonly HTMLElement[], target: EventTarget | null): HTMLElement | undefined =>
  target instanceof Node ? items.find((item) => item.contains(target)) : undefined;

/** Lets the icons of a list swell under the pointer, or around the one with the keyboard's focus. */
export function magnifyDock(scroller: HTMLElement, list: HTMLElement): () => void {
  const picker = scroller.parentElement ?? scroller;
  const items = [...list.children].filter((item) => item instanceof HTMLElement);
  const ending = new AbortController();
  const { signal } = ending;
  let active: HTMLElement | undefined;
  let focused: HTMLElement | undefined;
  let pointer: Pointer | null = null;
  // Where the row last swelled, for the time in which it is held.
  let lastX: number | null = null;
  let frame = 0;
  let tracking: ReturnType<typeof setTimeout> | undefined;

  // The first tracked update starts the timer and later ones leave it alone, so a pointer that
  // keeps moving doesn't put off the end of the glide. The handle stays set after it fires, until
  // tracking ends.
  function track(isTracked: boolean): void {
    if (!isTracked) {
      clearTimeout(tracking);
      tracking = undefined;
      list.removeAttribute('data-tracking');
    } else if (tracking === undefined) {
      tracking = setTimeout(() => list.setAttribute('data-tracking', ''), GLIDE_MS);
    }
  }

  function activate(next: HTMLElement | undefined): void {
    if (next === active) return;
    active?.removeAttribute('data-active');
    active = next;
    active?.setAttribute('data-active', '');
  }

  function clear(): void {
    for (const item of items) for (const property of ITEM_PROPERTIES) item.style.removeProperty(property);
  }

  function update(): void {
    frame = 0;
    const layout = measureDock(scroller, items);
    const { centres, width, spacing, offset, visible } = layout;
    // The picker is larger than the scroller, so a pointer over the summary is known but makes
    // nothing swell.
    const inside = pointer && layout.holds(pointer) ? pointer : null;
    const place =
      inside && dockPlace(layout, inside, () => !!itemOf(items, document.elementFromPoint(inside.x, inside.y)));
    // A pointer that comes straight to a stepper finds no active icon, so there is nothing to
    // hold.
    const isHeld = place === 'held' && active !== undefined;
    const focusedX = focused ? (centres[items.indexOf(focused)] ?? null) : null;
    const x = isHeld ? lastX : typeof place === 'number' ? place : focusedX;
    lastX = x;
    const magnified = x !== null && width > 0 && spacing > 0 ? dockMagnification(centres, x, width, spacing) : null;
    const next = isHeld ? active : (focused ?? (magnified ? items[magnified.activeIndex] : undefined));
    track(inside !== null && next !== undefined);
    // Goes on with the first active icon and stays on between icons while the pointer is in the
    // picker; it goes off once the pointer has left and nothing has the focus.
    picker.toggleAttribute(
      'data-raised',
      next !== undefined || (pointer !== null && picker.hasAttribute('data-raised')),
    );
    activate(next);
    if (!next || !magnified || x === null) {
      clear();
      return;
    }
    // Half of the largest icon, 1.8 widths, plus the air: 42.6 pixels for a width of 44.
    const margin = 0.9 * width + AIR;
    // Moves the whole row so that the swollen place stays in view. With a width of 44 and no
    // scrolling, x = 22 is pulled 20.6 pixels to the right; away from the edges the pull is 0.
    const pull = clamp(x, offset + margin, offset + visible - margin) - x;
    // With reduced motion the icon is still marked and its label placed, but nothing grows or
    // moves.
    const isStill = prefersReducedMotion();
    for (const [index, item] of items.entries()) {
      const { scale = 1, shift = 0 } = isStill ? {} : (magnified.icons[index] ?? {});
      const moved = isStill ? 0 : shift + pull;
      item.style.setProperty('--dock-scale', String(scale));
      item.style.setProperty('--dock-x', `${moved}px`);
      if (item !== next) {
        item.style.removeProperty('--label-left');
        item.style.removeProperty('--label-right');
        continue;
      }
      // From the left edge of the visible part, after the move. The two properties give the room
      // on either side: a centre at 60 of 300 visible pixels leaves 57 and 237.
      const centre = (centres[index] ?? 0) + moved - offset;
      item.style.setProperty('--label-left', `${centre - AIR}px`);
      item.style.setProperty('--label-right', `${visible - centre - AIR}px`);
    }
  }

  // All events before the next frame share one update. It sets the handle back to 0 first, so that
  // later events can ask again.
  const request = () => {
    frame ||= requestAnimationFrame(update);
  };

  function point({ clientX, clientY }: MouseEvent): void {
    focused = undefined;
    pointer = { x: clientX, y: clientY };
    request();
  }

  function leave(): void {
    pointer = null;
    request();
  }

  /** Only the keyboard's focus counts: a press with the mouse has the pointer. */
  function focus({ target }: Event): void {
    if (!(target instanceof Element) || !target.matches(':focus-visible')) return;
    const item = itemOf(items, target);
    if (!item) return;
    focused = item;
    pointer = null;
    const { offsetLeft, offsetWidth } = item;
    const centre = offsetLeft + offsetWidth / 2;
    const margin = offsetWidth + AIR;
    // Scrolls no further than needed to show the icon with its margin. A centre at 500 with a
    // margin of 47 in 300 visible pixels takes scrollLeft from 0 to 247.
    scroller.scrollLeft = Math.max(
      centre + margin - scroller.clientWidth,
      Math.min(scroller.scrollLeft, centre - margin),
    );
    // Drawn at once, which makes a frame that was already requested superfluous.
    cancelAnimationFrame(frame);
    update();
  }

  function blur({ relatedTarget }: FocusEvent): void {
    // Focus that moves within the list is left to focusin; clearing here would let the row
    // collapse in between.
    if (relatedTarget instanceof Node && list.contains(relatedTarget)) return;
    focused = undefined;
    request();
  }

  picker.addEventListener('pointermove', point, { signal });
  // The wheel hands the row back to the pointer even if the mouse itself rests.
  picker.addEventListener('wheel', point, { signal, passive: true });
  picker.addEventListener('pointerleave', leave, { signal });
  list.addEventListener('focusin', focus, { signal });
  // After a press with the mouse, a key can make the focus visible without another focusin.
  list.addEventListener('keydown', focus, { signal });
  list.addEventListener('focusout', blur, { signal });
  // Scrolling brings other icons under a pointer whose window coordinates stay the same.
  scroller.addEventListener('scroll', request, { signal, passive: true });
  const size = new ResizeObserver(request);
  size.observe(scroller);
  const stopListening = onReducedMotionChange(request);

  // The sources of events stop first, so that nothing can request a new frame after the last one
  // is cancelled.
  return () => {
    ending.abort();
    size.disconnect();
    stopListening();
    cancelAnimationFrame(frame);
    track(false);
    picker.removeAttribute('data-raised');
    activate(undefined);
    clear();
  };
}
