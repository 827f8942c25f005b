import type { PageContents } from '../platform/platform';

/** `blank`: the load failed, or the page's process is gone, and nothing will come by itself. */
export type PageState = 'loading' | 'shown' | 'blank';

/** The web engine's code for a load that another one replaced. */
const ABORTED = -3;

const states = new WeakMap<PageContents, PageState>();

export const pageState = (page: PageContents): PageState => states.get(page) ?? 'loading';

/** Keeps `pageState` true from here on; to be called before the first load. */
export function followPageState(page: PageContents): void {
  let stateBefore: PageState = 'blank';
  states.set(page, 'loading');
  const become = (state: PageState) => void states.set(page, state);
  page.on('navigation-started', () => {
    if (pageState(page) !== 'loading') stateBefore = pageState(page);
    become('loading');
  });
  page.on('load-failed', ({ isMainFrame, code }) => {
    if (isMainFrame && code !== ABORTED) become('blank');
  });
  page.on('load-finished', () => {
    // An engine's own error page finishes, too.
    if (pageState(page) === 'loading') become('shown');
  });
  page.on('load-stopped', () => {
    // Nothing came of it: the guard has refused the address, or it was a download.
    if (pageState(page) === 'loading') become(stateBefore);
  });
  page.on('gone', () => become('blank'));
}

function untilAtRest(page: PageContents): Promise<void> {
  return new Promise((resolve) => {
    for (const end of ['load-finished', 'load-stopped', 'gone', 'destroyed'] as const) page.on(end, () => resolve());
  });
}

/** Fails when the page stays blank. One that reloads itself meanwhile, or is closed, has not failed. */
export async function loadPage(page: PageContents, address: string): Promise<void> {
  if (!states.has(page)) followPageState(page);
  try {
    await page.load(address);
  } catch (error) {
    if (!page.isDestroyed && pageState(page) === 'loading') await untilAtRest(page);
    if (!page.isDestroyed && pageState(page) === 'blank') throw error;
  }
}
