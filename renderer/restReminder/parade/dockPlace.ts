export interface Pointer {
  /** Pixels of the window. */
  readonly x: number;
  readonly y: number;
}

export type DockLayout = ReturnType<typeof measureDock>;

/** Where the row is and how its icons lie; lengths in the page's own pixels, places within the scrolled row. */
export function measureDock(scroller: HTMLElement, items: readonly HTMLElement[]) {
  const zoom = scroller.currentCSSZoom ?? 1;
  const { left, right, top, bottom } = scroller.getBoundingClientRect();
  const band = items[0]?.getBoundingClientRect() ?? { top, bottom: top };
  const width = items[0]?.offsetWidth ?? 0;
  const centres = items.map((item) => item.offsetLeft + width / 2);
  const [first = 0, second = first + width] = centres;
  return {
    width,
    centres,
    spacing: second - first,
    offset: scroller.scrollLeft,
    visible: scroller.clientWidth,
    /** Of the resting icons, and of the steppers below them; pixels of the window. */
    iconsTop: band.top,
    iconsBottom: band.top + width * zoom,
    itemsBottom: band.bottom,
    holds: ({ x, y }: Pointer) => x >= left && x < right && y >= top && y < bottom,
    within: (x: number) => (x - left) / zoom + scroller.scrollLeft,
  };
}

/**
 * Where the row swells for a pointer inside it: null for nowhere, "held" for where it did, since on the way from an
 * icon to its stepper nothing may move.
 */
export function dockPlace(layout: DockLayout, { x, y }: Pointer, isOnIcon: () => boolean): number | 'held' | null {
  const { iconsTop, iconsBottom, itemsBottom, within } = layout;
  if (y >= itemsBottom) return null;
  if (y >= iconsBottom) return 'held';
  // A magnified icon reaches above the others.
  return y >= iconsTop || isOnIcon() ? within(x) : null;
}
