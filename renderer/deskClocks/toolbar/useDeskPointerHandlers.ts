/*
 * Bundles the drag handlers with those for double click and context menu. Full screen switches off
 * the drag, the toggle and the menu, while dragDisabled stops the drag alone.
 */
import type { MouseEvent } from 'react';
import { useWindowDrag, type WindowDragHandlers } from './useWindowDrag';

type MouseHandler = (event: MouseEvent<HTMLElement>) => void;

export interface DeskPointerHandlers extends WindowDragHandlers {
  readonly onDoubleClick: MouseHandler;
  readonly onContextMenu: MouseHandler;
}

interface Options {
  readonly isFullscreen: boolean;
  readonly dragDisabled: boolean;
  readonly onOpenMenu: () => void;
  readonly onToggleFullscreen: () => void;
}

/**
 * Called before the full screen check, so that even there the browser shows no menu of its own and
 * no handler further up gets the event.
 */
function keep(event: MouseEvent): void {
  event.preventDefault();
  event.stopPropagation();
}

/** What a clock's face does with the pointer: on the desktop it drags the window. */
export function useDeskPointerHandlers(options: Options): DeskPointerHandlers {
  const { isFullscreen, dragDisabled, onOpenMenu, onToggleFullscreen } = options;
  const drag = useWindowDrag(!isFullscreen && !dragDisabled);
  return {
    ...drag,
    onDoubleClick(event) {
      keep(event);
      if (!isFullscreen) onToggleFullscreen();
    },
    onContextMenu(event) {
      keep(event);
      if (!isFullscreen) onOpenMenu();
    },
  };
}
