import { createContext } from 'react';

/**
 * Given by a clock window, which keeps its clock out of sight until it hears true. Without it a clock shows by itself
 * that it is loading.
 */
export const CodeReadyContext = createContext<((isReady: boolean) => void) | null>(null);
