import { resolve } from 'node:path';
import { getProtocolClient } from './core/buildSettings';
import { platform } from './platform/platform';

/** Makes the system hand links of the application's scheme to this program. */
export function registerUrlScheme(): void {
  const { application, identity } = platform();
  const scheme = getProtocolClient();
  if (!scheme) return;
  if (identity.system === 'darwin' && !identity.isPackaged && !identity.isDevelopmentRuntime) return;
  const script = identity.arguments[1];
  if (identity.isDevelopmentRuntime && script !== undefined) {
    application.handleScheme(scheme, { executable: identity.executable, arguments: [resolve(script)] });
  } else {
    application.handleScheme(scheme);
  }
}
