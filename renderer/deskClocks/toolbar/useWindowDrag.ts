import type { DragEvent, PointerEvent } from 'react';

type PointerHandler = (event: PointerEvent<HTMLElement>) => void;

export interface WindowDragHandlers {
  readonly onDragStart?: (event: DragEvent<HTMLElement>) => void;
  readonly onPointerDown?: PointerHandler;
  readonly onPointerMove?: PointerHandler;
  readonly onPointerUp?: PointerHandler;
  readonly onPointerCancel?: PointerHandler;
}

/** For the element by which the window is dragged. */
export const useWindowDrag = (_enabled: boolean): WindowDragHandlers => ({});
