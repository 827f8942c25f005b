import type { PageContents } from '../platform/platform';
import { platform } from '../platform/platform';
import { isAppPageUrl } from './appPages';
import { log } from './log';

/** Inline documents and the first-run story; clocks can't take their frame to an address that would learn of them. */
const FRAME_SCHEMES = /^(about|blob|bq-onboarding):/;

const shortened = (address: string) => String(address).slice(0, 200);

/** The address in canonical form; throws for anything but http and https. */
export function assertExternalHttpUrl(address: string): string {
  const url = new URL(address);
  if (url.protocol !== 'http:' && url.protocol !== 'https:') throw new Error('外部链接无效');
  return url.href;
}

export async function openExternalHttpUrl(address: string): Promise<void> {
  try {
    await platform().system.openAddress(assertExternalHttpUrl(address));
  } catch (error) {
    log.warn('[security] blocked external url', {
      url: shortened(address),
      error: error instanceof Error ? error.message : String(error),
    });
  }
}

function guard(page: PageContents): void {
  // The verification view has a storage of its own and guards itself.
  if (!page.usesSharedStorage) return;
  page.on('will-navigate', (event, address) => {
    if (isAppPageUrl(address)) return;
    event.preventDefault();
    log.warn('[security] blocked navigation', { url: shortened(address) });
  });
  page.on('will-navigate-frame', (event, address) => {
    if (!FRAME_SCHEMES.test(address)) event.preventDefault();
  });
  page.on('will-embed-view', (event) => event.preventDefault());
  page.on('new-window-refused', (address) => void openExternalHttpUrl(address));
}

export function installWebContentsGuard(): void {
  platform().application.on('page-created', guard);
}
