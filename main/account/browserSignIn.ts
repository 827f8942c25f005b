import { buildSettings, getApiBaseUrl } from '../core/buildSettings';
import { log } from '../core/log';
import { listen, sendTo } from '../core/messages';
import { failureText } from '../core/networkFailure';
import { type PageContents, platform } from '../platform/platform';

/** Where a provider's sign-in begins on the content server, and the only host that it may lead to. */
const PROVIDERS = [
  { startPath: '/api/v1/auth/google/desktop/start', host: buildSettings.GOOGLE_SIGN_IN_HOST },
  { startPath: '/api/v1/auth/apple/desktop/start', host: buildSettings.APPLE_SIGN_IN_HOST },
];
const PATIENCE_MS = 5000;

type Stage = 'validate' | 'prefetch' | 'untrusted-redirect' | 'openExternal';

/** The content server answered, but led nowhere. */
class NoRedirect extends Error {
  readonly status: number;

  constructor(status: number) {
    super('授权地址获取失败');
    this.status = status;
  }
}

/** Tells the log what went wrong, without the state and the addresses that could sign somebody in. */
export function logDesktopAuthFailure(stage: Stage, address: string, failure: unknown, status?: number): void {
  const url = URL.canParse(address) ? new URL(address) : null;
  const state = url?.searchParams.get('state');
  const text = failureText(failure)
    .replace(/https?:\/\/\S*/gi, '[URL]')
    .replace(/\?\S*/g, '[query]');
  const message = state
    ? text.replaceAll(state, '[redacted]').replaceAll(encodeURIComponent(state), '[redacted]')
    : text;
  log.warn('[desktop-oauth]', { stage, message, status, start: url ? url.origin + url.pathname : '[invalid URL]' });
}

/** Asks the content server where the address leads, without going there. */
export async function prefetchDesktopRedirect(address: string): Promise<{ status: number; location: string }> {
  const request = new AbortController();
  const timer = setTimeout(() => request.abort(new Error('授权地址获取超时')), PATIENCE_MS);
  try {
    const { status, headers } = await platform().network.request({ address, signal: request.signal });
    if (status < 300 || status > 399 || !headers.location) throw new NoRedirect(status);
    return { status, location: headers.location };
  } finally {
    clearTimeout(timer);
    // Nobody reads the body.
    request.abort();
  }
}

function readStartAddress(address: string): { readonly start: string; readonly host: string } {
  const { href, pathname, origin, searchParams } = new URL(address);
  const provider = PROVIDERS.find(({ startPath }) => startPath === pathname);
  if (!provider || origin !== new URL(getApiBaseUrl()).origin || !searchParams.get('state')) {
    throw new Error('不可信的登录地址');
  }
  return { start: href, host: provider.host };
}

function readTarget(location: string, host: string): string {
  const target = URL.canParse(location) ? new URL(location) : null;
  if (target?.protocol !== 'https:' || target.hostname !== host) throw new Error('授权地址不可信');
  return target.href;
}

/** What the step gives; its failure is logged on the way. */
function logged<Result>(stage: Stage, address: string, step: () => Result, status?: number): Result {
  try {
    return step();
  } catch (error) {
    logDesktopAuthFailure(stage, address, error, status);
    throw error;
  }
}

/** The page for the system browser: the provider's own, or the start address when the server doesn't tell. */
export async function resolveDesktopAuthUrl(address: string): Promise<string> {
  const { start, host } = logged('validate', address, () => readStartAddress(address));
  const redirect = await prefetchDesktopRedirect(start).catch((error) => {
    logDesktopAuthFailure('prefetch', address, error, error instanceof NoRedirect ? error.status : undefined);
    return null;
  });
  if (!redirect) return start;
  return logged('untrusted-redirect', address, () => readTarget(redirect.location, host), redirect.status);
}

async function openSignIn(page: PageContents, address: string): Promise<void> {
  const fail = (message: string) => sendTo(page, 'oauth-error', { message });
  if (address === '') {
    logDesktopAuthFailure('validate', address, 'AUTH_URL 未配置');
    fail('AUTH_URL 未配置');
    return;
  }
  try {
    const target = await resolveDesktopAuthUrl(address);
    await platform()
      .system.openAddress(target)
      .catch((error) => {
        logDesktopAuthFailure('openExternal', address, error);
        throw error;
      });
  } catch {
    fail('打开授权页面失败');
  }
}

/** Opens sign-ins in the system browser. How they end comes back as a link of the application's scheme. */
export function registerDesktopOAuthIpc(): void {
  listen('oauth-open', ({ page }, address) => void openSignIn(page, typeof address === 'string' ? address : ''));
}
