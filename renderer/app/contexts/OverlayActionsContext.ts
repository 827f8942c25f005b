/*
 * Hands components the actions that open and close the overlay. Without a provider the defaults
 * apply: the two openers log a warning under their own name, and close does nothing.
 */
import { createContext, useContext } from 'react';
import { localLogger } from '../log/localLogger';
import type { SignInRequest } from './SignInRequest';

export interface OverlayActions {
  readonly openSignIn: (request?: SignInRequest) => void;
  readonly openSearch: () => void;
  readonly close: () => void;
}

const outside = (name: string) => () => localLogger.warn('interaction', `overlay ${name} used outside MainShell`);

export const OverlayActionsContext = createContext<OverlayActions>({
  openSignIn: outside('openSignIn'),
  openSearch: outside('openSearch'),
  close: () => {},
});

export const useOverlayActions = (): OverlayActions => useContext(OverlayActionsContext);
