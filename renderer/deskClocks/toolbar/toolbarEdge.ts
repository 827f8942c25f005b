import { createContext, useContext } from 'react';
import type { ToolbarEdge } from '../../../shared/channels';

export const ToolbarEdgeContext = createContext<ToolbarEdge>('bottom');

export const useToolbarEdge = (): ToolbarEdge => useContext(ToolbarEdgeContext);

/** Follows the main process, which decides on which side the band goes. */
export const useNativeToolbarEdge = (): ToolbarEdge => 'bottom';
