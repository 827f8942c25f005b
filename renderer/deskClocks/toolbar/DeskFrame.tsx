/*
 * Draws a frame around the clock face and, unless the clock is locked, a handle in each corner. A
 * held handle sends a start message that names its corner, then moves and an end without any data.
 * Without the desktop bridge the handles still show but send nothing.
 */
import type { ResizeHandle } from '../../../shared/channels';
import { useHeldPointer } from './useHeldPointer';
import './DeskFrame.css';

const CORNERS = ['nw', 'ne', 'sw', 'se'] as const satisfies readonly ResizeHandle[];

function Handle({ corner }: { readonly corner: (typeof CORNERS)[number] }) {
  const ipc = globalThis.desktopBridge?.ipc;
  const gesture = useHeldPointer({
    start: () => ipc?.sendMessage('emoji-pack-window-resize-start', corner),
    move: () => ipc?.sendMessage('emoji-pack-window-resize-move'),
    end: () => ipc?.sendMessage('emoji-pack-window-resize-end'),
  });
  return <div className="bq-desk-handle" data-corner={corner} {...gesture} />;
}

interface Props {
  readonly visible: boolean;
  readonly resizable: boolean;
}

/** Around the face, with the corners that resize the window. */
export const DeskFrame = ({ visible, resizable }: Props) => (
  <div className="bq-desk-frame" data-visible={visible}>
    {resizable && CORNERS.map((corner) => <Handle key={corner} corner={corner} />)}
  </div>
);
