import { type BuildSettings, clientVersionOf } from '../../shared/buildSettings';

declare const __BRISQUEL_SETTINGS__: BuildSettings;
declare const __BRISQUEL_VERSION__: string;

export const buildSettings: BuildSettings = Object.freeze(__BRISQUEL_SETTINGS__);

export const getProtocolClient = (): string => buildSettings.PROTOCOL_CLIENT;

/** Without trailing slashes: callers append a path that begins with one. */
export const getApiBaseUrl = (): string => buildSettings.API_BASE_URL.replace(/\/+$/, '');

export const getClientVersion = (): string => clientVersionOf(__BRISQUEL_VERSION__);

export const getBuildNumber = (): string => buildSettings.APP_BUILD_NUMBER;

/** Developer aids: the View menu's developer entries, "Inspect Element", the environment on the console. */
export const isDebugEnvironment = (): boolean => buildSettings.BUILD_MODE === 'development' || buildSettings.DEBUG_PROD;

/** Builds for testers: crash tests in the context menu, and pages may open the log file. */
export const isTestReleaseChannel = (): boolean => buildSettings.APP_RELEASE_CHANNEL === 'test';

const UNSET = '(unset)';
const MASK = '***';

export interface ConfigSnapshot {
  readonly BUILD_MODE: BuildSettings['BUILD_MODE'];
  readonly apiBaseUrl: string;
  readonly rawApiBaseUrl: string;
  readonly authUrl: string;
  readonly filesPublicUrl: string;
  readonly protocolClient: string;
  readonly clientVersion: string;
  readonly buildNumber: string;
  readonly cloudflareTurnstileSiteKey: string;
  readonly appHttpSignatureSecret: string;
  readonly feedbackLogPublicKey: '(set)' | '(unset)';
}

/** For the log: tells of a key only whether it is there. */
export function getConfigSnapshot(): ConfigSnapshot {
  return {
    BUILD_MODE: buildSettings.BUILD_MODE,
    apiBaseUrl: getApiBaseUrl(),
    rawApiBaseUrl: buildSettings.API_BASE_URL,
    authUrl: buildSettings.AUTH_URL,
    filesPublicUrl: buildSettings.FILES_PUBLIC_URL,
    protocolClient: getProtocolClient(),
    clientVersion: getClientVersion(),
    buildNumber: getBuildNumber() || UNSET,
    cloudflareTurnstileSiteKey: buildSettings.CLOUDFLARE_TURNSTILE_SITE_KEY ? MASK : UNSET,
    appHttpSignatureSecret: buildSettings.APP_HTTP_SIGNATURE_SECRET ? MASK : UNSET,
    feedbackLogPublicKey: buildSettings.FEEDBACK_LOG_PUBLIC_KEY ? '(set)' : UNSET,
  };
}

const ENVIRONMENT_SETTINGS = [
  'BUILD_MODE',
  'DEBUG_PROD',
  'API_BASE_URL',
  'FILES_PUBLIC_URL',
  'AUTH_URL',
  'VERIFICATION_URL',
  'PROTOCOL_CLIENT',
  'APP_HTTP_SIGNATURE_SECRET',
  'FEEDBACK_LOG_PUBLIC_KEY',
  'CLOUDFLARE_TURNSTILE_SITE_KEY',
  'ANALYTICS_PROJECT_KEY',
  'ANALYTICS_HOST',
  'ANALYTICS_ENABLE_DEV',
] as const;

const SECRET_NAME = /secret|token|password|credential|private|key/i;

function shownValue(name: string, value: string | boolean | undefined): string | boolean {
  if (value === undefined || value === '') return UNSET;
  return SECRET_NAME.test(name) ? MASK : value;
}

/** The process's environment under the build settings, for a developer's console. */
export function getEnvironmentSnapshot(): Record<string, string | boolean> {
  const settings = ENVIRONMENT_SETTINGS.map((name) => [name, buildSettings[name]] as const);
  return Object.fromEntries(
    Object.entries<string | boolean | undefined>({ ...process.env, ...Object.fromEntries(settings) })
      .sort(([one], [other]) => one.localeCompare(other))
      .map(([name, value]) => [name, shownValue(name, value)]),
  );
}
