/*
 * Works out which scheme to claim and, for a developer's start, with which command, then leaves
 * the claim to the platform.
 */
import { resolve } from 'node:path';
import { getProtocolClient } from './core/buildSettings';
import { log } from './core/log';
import { platform } from './platform/platform';

/** Makes the system hand links of the application's scheme to this program. */
export function registerUrlScheme(): void {
  const { application, identity } = platform();
  const scheme = getProtocolClient();
  if (!scheme) return;
  if (identity.system === 'darwin' && !identity.isPackaged && !identity.isDevelopmentRuntime) return;
  // Argument 0 is the runtime itself. The script after it is made absolute below, because a link
  // may start it from another working directory.
  const script = identity.arguments[1];
  const command =
    identity.isDevelopmentRuntime && script !== undefined
      ? { executable: identity.executable, arguments: [resolve(script)] }
      : undefined;
  if (!application.handleScheme(scheme, command)) log.warn('[app] the system refused the link scheme', { scheme });
}
