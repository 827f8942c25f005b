/**
 * Holds the localStorage key of the OAuth state and removes its entry; an absent entry is no
 * error.
 */
export const OAUTH_STATE_KEY = 'brisquel.desktop-oauth-state';

export const clearOAuthState = (): void => localStorage.removeItem(OAUTH_STATE_KEY);
