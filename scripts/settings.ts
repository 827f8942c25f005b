/*
 * Makes the settings that are built into the application, for development or for a release.
 * Development takes them from the local content server's addresses and a secret drawn for the run.
 * A release takes them from the environment and throws a `PlainFailure` when they can't be used,
 * which the script runner prints as a bare message without a stack. Both return a whole
 * `BuildSettings`, so a setting added to that type has to be given a value in each.
 */
import { randomBytes } from 'node:crypto';
import type { BuildSettings } from '../shared/buildSettings';
import { feedbackLogKey } from './feedbackLogKey';
import { PlainFailure } from './plainFailure';

/** The addresses that the local content server answers at. */
export interface ServerAddresses {
  readonly apiUrl: string;
  /**
   * Stands for both the public files and the object storage in development.
   */
  readonly filesUrl: string;
  readonly verificationUrl: string;
  readonly websiteUrl: string;
}

/** A request-signing key for one run of application and server. */
export const drawSecret = (): string => randomBytes(32).toString('hex');

/**
 * The secret is a parameter because the content server must be given the same one.
 */
export function developmentSettings(servers: ServerAddresses, signatureSecret: string): BuildSettings {
  return {
    BUILD_MODE: 'development',
    DEBUG_PROD: false,
    API_BASE_URL: servers.apiUrl,
    FILES_PUBLIC_URL: servers.filesUrl,
    OBJECT_STORAGE_URL: servers.filesUrl,
    VERIFICATION_URL: servers.verificationUrl,
    WEBSITE_URL: servers.websiteUrl,
    AUTH_URL: '',
    // The local content server plays the providers itself.
    GOOGLE_SIGN_IN_HOST: 'google.example',
    APPLE_SIGN_IN_HOST: 'apple.example',
    PROTOCOL_CLIENT: 'brisquel',
    APP_HTTP_SIGNATURE_SECRET: signatureSecret,
    FEEDBACK_LOG_PUBLIC_KEY: feedbackLogKey,
    CLOUDFLARE_TURNSTILE_SITE_KEY: '',
    ANALYTICS_PROJECT_KEY: '',
    ANALYTICS_HOST: '',
    ANALYTICS_ENABLE_DEV: 'false',
    CRASH_REPORTING_ENDPOINT: '',
    CRASH_REPORTING_ENABLED: false,
    APP_BUILD_NUMBER: '0000000000',
    APP_RELEASE_CHANNEL: 'development',
  };
}

/**
 * `new URL` throws on text that isn't an address, so `canParse` goes first: `example.org` gives
 * false. The protocol is compared in lower case, which `URL` has already made of it.
 */
export const isHttps = (address: string): boolean => URL.canParse(address) && new URL(address).protocol === 'https:';

/** The settings of a release build come from the environment; it is refused while one of them is missing. */
export function releaseSettings(environment: NodeJS.ProcessEnv): BuildSettings {
  // `required` notes a missing or empty name and carries on with an empty string, so that one
  // failure can name them all. Those empty strings never leave this function, because a list with
  // anything in it throws below.
  const missing: string[] = [];
  const required = (name: string): string => {
    const value = environment[name] ?? '';
    if (!value) missing.push(name);
    return value;
  };
  // There is no switch of its own for crash reports: giving an endpoint turns them on.
  const crashReports = environment.CRASH_REPORTING_ENDPOINT ?? '';
  const settings: BuildSettings = {
    BUILD_MODE: 'production',
    DEBUG_PROD: environment.DEBUG_PROD === 'true',
    API_BASE_URL: required('API_BASE_URL'),
    FILES_PUBLIC_URL: required('FILES_PUBLIC_URL'),
    OBJECT_STORAGE_URL: required('OBJECT_STORAGE_URL'),
    VERIFICATION_URL: required('VERIFICATION_URL'),
    WEBSITE_URL: required('WEBSITE_URL'),
    AUTH_URL: '',
    GOOGLE_SIGN_IN_HOST: 'accounts.google.com',
    APPLE_SIGN_IN_HOST: 'appleid.apple.com',
    PROTOCOL_CLIENT: 'brisquel',
    APP_HTTP_SIGNATURE_SECRET: required('APP_HTTP_SIGNATURE_SECRET'),
    FEEDBACK_LOG_PUBLIC_KEY: environment.FEEDBACK_LOG_PUBLIC_KEY ?? '',
    CLOUDFLARE_TURNSTILE_SITE_KEY: required('CLOUDFLARE_TURNSTILE_SITE_KEY'),
    ANALYTICS_PROJECT_KEY: environment.ANALYTICS_PROJECT_KEY ?? '',
    ANALYTICS_HOST: environment.ANALYTICS_HOST ?? '',
    ANALYTICS_ENABLE_DEV: 'false',
    CRASH_REPORTING_ENDPOINT: crashReports,
    CRASH_REPORTING_ENABLED: crashReports !== '',
    APP_BUILD_NUMBER: required('APP_BUILD_NUMBER'),
    APP_RELEASE_CHANNEL: environment.APP_RELEASE_CHANNEL ?? 'production',
  };
  // Has to follow the whole object above, since building it is what fills the list. Without two of
  // them the message ends in, say, `API_BASE_URL, WEBSITE_URL`.
  if (missing.length > 0) throw new PlainFailure(`A release build needs these settings: ${missing.join(', ')}`);
  const { ANALYTICS_HOST } = settings;
  // The program would record nothing, and say so in its log alone.
  if (ANALYTICS_HOST.trim() && !isHttps(ANALYTICS_HOST))
    throw new PlainFailure('ANALYTICS_HOST must be an https address.');
  return settings;
}
