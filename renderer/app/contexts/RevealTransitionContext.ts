import { createContext, useContext } from 'react';

export const RevealTransitionContext = createContext<() => void>(() => {});

/** For a page that bursts open over the stage: tells that it covers it now. Does nothing anywhere else. */
export const useRevealTransitionComplete = (): (() => void) => useContext(RevealTransitionContext);
