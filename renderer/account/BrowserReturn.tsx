import { useRef } from 'react';
import { useAppDispatch } from '../app/store/hooks';
import { useOAuthListener } from './browser/useOAuthListener';

const setIsLoading = () => {};

/** Finishes a sign-in whose dialog went away while the user was in the browser. */
export function BrowserReturn() {
  const dispatch = useAppDispatch();
  useOAuthListener({ dispatch, oauthStateRef: useRef(null), setIsLoading });
  return null;
}
