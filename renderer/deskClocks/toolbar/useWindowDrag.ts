import type { DragEvent } from 'react';
import { type HeldPointerHandlers, useHeldPointer } from './useHeldPointer';

export interface WindowDragHandlers extends HeldPointerHandlers {
  readonly onDragStart: (event: DragEvent<HTMLElement>) => void;
}

/** For the element by which the window is dragged. The main process reads the cursor by itself. */
export function useWindowDrag(enabled: boolean): WindowDragHandlers {
  const ipc = globalThis.desktopBridge?.ipc;
  const gesture = {
    start: () => ipc?.sendMessage('emoji-pack-window-drag-start'),
    move: () => ipc?.sendMessage('emoji-pack-window-drag-move'),
    end: () => ipc?.sendMessage('emoji-pack-window-drag-end'),
  };
  return {
    ...useHeldPointer(gesture, enabled),
    // Pictures stay in their window.
    onDragStart: (event) => event.preventDefault(),
  };
}
