/*
 * Checks what the settings module derives from the constants of a build, and how much its
 * snapshots reveal. The module reads those constants once, while it is being imported. `loadWith`
 * therefore stubs them first and imports afterwards, and the module registry is reset before each
 * test.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import type { BuildSettings } from '../../shared/buildSettings';

declare const __BRISQUEL_SETTINGS__: BuildSettings;

const SIGNING_KEY = 'cafe'.repeat(16);

function loadWith(settings: Partial<BuildSettings>, version = '1.3.1') {
  // The spread makes a new object, so the module freezes this copy and not the settings of the
  // test run.
  vi.stubGlobal('__BRISQUEL_SETTINGS__', { ...__BRISQUEL_SETTINGS__, ...settings });
  vi.stubGlobal('__BRISQUEL_VERSION__', version);
  return import('./buildSettings');
}

beforeEach(() => void vi.resetModules());
// `loadWith` builds on whatever global is there; without this, one test's settings would carry
// over into the next.
afterEach(() => {
  vi.unstubAllGlobals();
  vi.unstubAllEnvs();
});

it('appends paths to a base address without trailing slashes', async () => {
  const { getApiBaseUrl, getConfigSnapshot } = await loadWith({ API_BASE_URL: 'https://content.example//' });
  expect(getApiBaseUrl()).toBe('https://content.example');
  expect(getConfigSnapshot().rawApiBaseUrl).toBe('https://content.example//');
});

it.each([
  ['1.3.1', 'PC_BRISQUEL_1.3.1'],
  ['', 'PC_BRISQUEL_1.0.0'],
])('client version of %s', async (version, text) => {
  expect((await loadWith({}, version)).getClientVersion()).toBe(text);
});

it('tells of keys only whether they are there', async () => {
  const { getConfigSnapshot } = await loadWith({
    APP_HTTP_SIGNATURE_SECRET: SIGNING_KEY,
    CLOUDFLARE_TURNSTILE_SITE_KEY: '',
    FEEDBACK_LOG_PUBLIC_KEY: 'MIIBojAN',
    APP_BUILD_NUMBER: '',
  });
  expect(getConfigSnapshot()).toMatchObject({
    appHttpSignatureSecret: '***',
    cloudflareTurnstileSiteKey: '(unset)',
    feedbackLogPublicKey: '(set)',
    buildNumber: '(unset)',
  });
  // The match above looks only at the members it names; this searches the whole snapshot for
  // pieces of both keys.
  expect(JSON.stringify(getConfigSnapshot())).not.toMatch(/cafe|MII/);
});

it('shows the environment under the build settings, without secrets', async () => {
  vi.stubEnv('PROTOCOL_CLIENT', 'other');
  // Masked because its name contains "key": the pattern takes any part of a name, in either case,
  // and rather hides too much.
  vi.stubEnv('MONKEY', 'banana');
  vi.stubEnv('EMPTY_TOKEN', '');
  const { getEnvironmentSnapshot } = await loadWith({ APP_HTTP_SIGNATURE_SECRET: SIGNING_KEY, DEBUG_PROD: false });
  const snapshot = getEnvironmentSnapshot();
  // The build setting wins over the variable of the same name. False is shown as it is, since only
  // undefined and empty text count as unset.
  expect(snapshot).toMatchObject({
    PROTOCOL_CLIENT: 'brisquel',
    MONKEY: '***',
    EMPTY_TOKEN: '(unset)',
    APP_HTTP_SIGNATURE_SECRET: '***',
    DEBUG_PROD: false,
  });
  // Sorting happens after merging, so settings and variables stand in one alphabetical list.
  expect(Object.keys(snapshot).indexOf('API_BASE_URL')).toBeLessThan(Object.keys(snapshot).indexOf('MONKEY'));
});

// What a row leaves out comes from the test run's own settings, so the first two rows rely on
// `DEBUG_PROD` being off there, and the last two on a channel other than "test".
it.each([
  ['a release', { BUILD_MODE: 'production', APP_RELEASE_CHANNEL: 'production' }, false, false],
  ['a release for testers', { BUILD_MODE: 'production', APP_RELEASE_CHANNEL: 'test' }, false, true],
  ['a release to debug', { BUILD_MODE: 'production', DEBUG_PROD: true }, true, false],
  ['a development build', { BUILD_MODE: 'development' }, true, false],
] as const)('developer aids of %s', async (_, settings, debug, test) => {
  const { isDebugEnvironment, isTestReleaseChannel } = await loadWith(settings);
  expect([isDebugEnvironment(), isTestReleaseChannel()]).toEqual([debug, test]);
});
