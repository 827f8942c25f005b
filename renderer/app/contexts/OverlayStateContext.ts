import { createContext, useContext } from 'react';
import type { SignInRequest } from './SignInRequest';

/** Lives as long as the view that opened an overlay: a path and a content language. */
export interface OverlaySource {
  active: boolean;
}

/** The one overlay over the main window's pages. */
export type OverlayState =
  | { readonly source: OverlaySource; readonly kind: 'signIn'; readonly request: SignInRequest }
  | { readonly source: OverlaySource; readonly kind: 'search' };

export const OverlayStateContext = createContext<OverlayState | null>(null);

export const useOverlayState = (): OverlayState | null => useContext(OverlayStateContext);
