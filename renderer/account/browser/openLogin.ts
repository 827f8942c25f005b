/*
 * Starts a browser sign-in for either provider through one shared function. It draws a fresh
 * state, stores it, puts it in the caller's ref and only then asks the desktop bridge to open the
 * address, so the answer can be matched however soon it comes.
 */
import { LOCAL_CONTENT_SERVER } from '../../app/http/HttpClientBuilder';
import { type OAuthStateRef, saveOAuthState } from './oauthState';

export type BrowserProvider = 'google' | 'apple';

export function createOAuthState(): string {
  const bytes = crypto.getRandomValues(new Uint8Array(16));
  // Padding keeps two digits per byte, so 10 becomes '0a' and 16 bytes always give 32 characters.
  return Array.from(bytes, (byte) => byte.toString(16).padStart(2, '0')).join('');
}

/** Where the sign-in with a provider begins. */
export function getDesktopAuthUrl(provider: BrowserProvider): string {
  const server = globalThis.desktopBridge?.env.API_BASE_URL || LOCAL_CONTENT_SERVER;
  return `${server.replace(/\/+$/, '')}/api/v1/auth/${provider}/desktop/start`;
}

function withState(address: string, state: string): string {
  if (!URL.canParse(address)) return `${address}${address.includes('?') ? '&' : '?'}state=${encodeURIComponent(state)}`;
  const url = new URL(address);
  url.searchParams.set('state', state);
  return url.href;
}

/** Sends the user to the browser with a state of its own; an earlier attempt is void. */
function openLogin(startAddress: string, pending: OAuthStateRef): void {
  const state = createOAuthState();
  saveOAuthState(state);
  pending.current = state;
  globalThis.desktopBridge?.ipc.sendMessage('oauth-open', withState(startAddress, state));
}

export { openLogin as openAppleLogin, openLogin as openGoogleLogin };
