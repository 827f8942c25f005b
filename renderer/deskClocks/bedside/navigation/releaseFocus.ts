import type { MouseEvent } from 'react';

/** After a click with the mouse the keys go on as before; whoever came by keyboard stays where they are. */
export function releaseFocus({ detail, target }: MouseEvent): void {
  const button = target instanceof Element && target.closest('button');
  if (detail > 0 && button && button.ariaHasPopup !== 'dialog') button.blur();
}
