import { createContext, useContext, useLayoutEffect, useState } from 'react';
import { flushSync } from 'react-dom';
import type { ToolbarEdge } from '../../../shared/channels';
import { readWindowRoute } from '../../app/navigation/windowRoute';

export const ToolbarEdgeContext = createContext<ToolbarEdge>('bottom');

export const useToolbarEdge = (): ToolbarEdge => useContext(ToolbarEdgeContext);

/** A window that opens with its band above says so in its page's address. */
const firstEdge = (): ToolbarEdge => (readWindowRoute().query.toolbarEdge === 'top' ? 'top' : 'bottom');

/** Follows the main process, which decides on which side the band goes. */
export function useNativeToolbarEdge(): ToolbarEdge {
  const [edge, setEdge] = useState(firstEdge);
  useLayoutEffect(() => {
    const ipc = globalThis.desktopBridge?.ipc;
    if (!ipc) return;
    let frame = 0;
    // At once, or the face would jump for a frame: the window gets its new bounds now.
    const apply = (next: ToolbarEdge) => flushSync(() => setEdge(next));
    const stopListening = ipc.on('emoji-pack-toolbar-edge', (...[next, token]) => {
      cancelAnimationFrame(frame);
      if (next !== 'prepare') apply(next);
      else frame = requestAnimationFrame(() => apply(ipc.commitToolbarEdge(token)));
    });
    ipc.sendMessage('emoji-pack-toolbar-edge');
    return () => {
      cancelAnimationFrame(frame);
      stopListening();
    };
  }, []);
  return edge;
}
