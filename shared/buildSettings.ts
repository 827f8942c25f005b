/** Everything that depends on the deployment: fixed when the application is built, compiled into it. */
export interface BuildSettings {
  readonly BUILD_MODE: 'production' | 'development';
  /** Turns the developer aids on in a release build. */
  readonly DEBUG_PROD: boolean;
  readonly API_BASE_URL: string;
  readonly FILES_PUBLIC_URL: string;
  readonly OBJECT_STORAGE_URL: string;
  readonly VERIFICATION_URL: string;
  /** Home page and legal pages. */
  readonly WEBSITE_URL: string;
  readonly AUTH_URL: string;
  /** The only hosts that a sign-in in the browser may lead to. */
  readonly GOOGLE_SIGN_IN_HOST: string;
  readonly APPLE_SIGN_IN_HOST: string;
  readonly PROTOCOL_CLIENT: string;
  /** 64 hexadecimal digits, used as text. */
  readonly APP_HTTP_SIGNATURE_SECRET: string;
  /** Base64 of a DER SubjectPublicKeyInfo, PEM armour allowed. Empty: feedback goes without logs. */
  readonly FEEDBACK_LOG_PUBLIC_KEY: string;
  readonly CLOUDFLARE_TURNSTILE_SITE_KEY: string;
  readonly ANALYTICS_PROJECT_KEY: string;
  readonly ANALYTICS_HOST: string;
  readonly ANALYTICS_ENABLE_DEV: 'true' | 'false';
  readonly CRASH_REPORTING_ENDPOINT: string;
  readonly CRASH_REPORTING_ENABLED: boolean;
  readonly APP_BUILD_NUMBER: string;
  readonly APP_RELEASE_CHANNEL: string;
}

const BRIDGE_SETTINGS = [
  'CRASH_REPORTING_ENABLED',
  'CLOUDFLARE_TURNSTILE_SITE_KEY',
  'API_BASE_URL',
  'AUTH_URL',
  'VERIFICATION_URL',
  'WEBSITE_URL',
  'PROTOCOL_CLIENT',
  'FILES_PUBLIC_URL',
  'APP_HTTP_SIGNATURE_SECRET',
  'BUILD_MODE',
  'DEBUG_PROD',
  'APP_BUILD_NUMBER',
  'APP_RELEASE_CHANNEL',
] as const;

export type BridgeSettings = Pick<BuildSettings, (typeof BRIDGE_SETTINGS)[number]>;

/** The settings that pages may see. */
export function bridgeSettings(settings: BuildSettings): BridgeSettings {
  return Object.fromEntries(BRIDGE_SETTINGS.map((name) => [name, settings[name]])) as unknown as BridgeSettings;
}

/** The `x-client-version` that both processes send to the content server. */
export function clientVersionOf(version: string | undefined): string {
  return `PC_BRISQUEL_${version || '1.0.0'}`;
}
