/**
 * Whether the window can be taken hold of at this point. As in the real runtime, elements count in tree order:
 * `drag` adds its box, `no-drag` cuts it out again, whatever lies on top.
 */
export function isInDragRegion(x: number, y: number): boolean {
  let isInside = false;
  for (const one of document.querySelectorAll('*')) {
    const region = getComputedStyle(one).getPropertyValue('app-region');
    if (region !== 'drag' && region !== 'no-drag') continue;
    const { left, top, right, bottom } = one.getBoundingClientRect();
    if (x >= left && x < right && y >= top && y < bottom) isInside = region === 'drag';
  }
  return isInside;
}
