import type { OAuthPayload } from '../../shared/channels';
import { getProtocolClient } from '../core/buildSettings';
import { log } from '../core/log';
import { sendTo } from '../core/messages';
import { pageState } from '../windows/pageState';
import { sendShellRequest } from '../windows/shellRequests';
import { windowState } from '../windows/windowState';

/** Sign-in servers answer in the query, in the fragment, or in both: then the query holds. */
function payloadOf(link: URL, address: string): OAuthPayload | null {
  const parameters = new Map(link.searchParams);
  for (const [name, value] of new URLSearchParams(link.hash.replace(/^#\??/, ''))) {
    if (!parameters.has(name)) parameters.set(name, value);
  }
  return parameters.size > 0 ? { ...Object.fromEntries(parameters), rawUrl: address } : null;
}

/** Hands a sign-in result to the main window, or keeps it until that window's page can take it. */
export function dispatchOAuthPayload(payload: OAuthPayload): void {
  const { mainWindow } = windowState;
  if (mainWindow && !mainWindow.isDestroyed && pageState(mainWindow.page) === 'shown') {
    sendTo(mainWindow.page, 'oauth-success', payload);
  } else {
    windowState.pendingOAuthPayload = payload;
  }
}

/** Follows a link of the application's own scheme: to the account window, or back from a sign-in in the browser. */
export function handleOAuthCallback(address: string): void {
  const scheme = getProtocolClient();
  if (!scheme || !address.startsWith(`${scheme}://`)) return;
  let link: URL;
  try {
    link = new URL(address);
  } catch (error) {
    // The error itself carries the whole link.
    log.warn('Failed to parse protocol url:', error instanceof Error ? error.name : '');
    return;
  }
  if (link.host === 'account') {
    void sendShellRequest({ kind: 'navigate', target: 'settings' }, false);
    return;
  }
  const payload = payloadOf(link, address);
  if (payload) dispatchOAuthPayload(payload);
}

/** Windows and Linux hand a link over as one of the program's arguments. */
export function dispatchProtocolArguments(args: readonly string[]): void {
  const scheme = getProtocolClient();
  const link = args.find((argument) => URL.canParse(argument) && new URL(argument).protocol === `${scheme}:`);
  if (scheme && link !== undefined) handleOAuthCallback(link);
}
