import type { ImageWindowRecord } from '../../../shared/channels';
import type { Area } from '../../../shared/rectangles';
import type { WindowQuery } from '../../../shared/windowRoutes';
import { trackClockWindowOpened } from '../../analytics/clockUsage';
import { windowAddress } from '../../core/appPages';
import { log } from '../../core/log';
import { type DesktopWindow, platform } from '../../platform/platform';
import { bareWindow } from '../../windows/bareWindow';
import { loadPage } from '../../windows/pageState';
import { addClock } from '../changeClock';
import { type ClockLayout, toolbarEdgeOf } from '../clockLayout';
import type { KeptClock } from '../deskClock';
import { attachImageWindowFullscreen } from '../fullScreen/fullScreen';
import { followSystemMoves } from '../gestures/systemMoves';
import { keepForNextStart } from '../keptClocks';
import { attachImageMousePolicy } from '../mousePolicy';

/** A page that dies twice within this time would do so again and again. */
const CALM_MS = 60_000;

const createWindow = (bounds: Area): DesktopWindow =>
  platform().windows.create({
    ...bareWindow(bounds),
    menuBarHidden: true,
    inTaskbar: false,
    takesFirstPress: true,
    ...(platform().identity.system === 'darwin' && { titleBar: 'buttons-on-hover' }),
  });

/** Creates the window of a clock, hidden, and has it opened. Where that fails, nothing of it stays. */
export async function openClockWindow(
  clock: KeptClock,
  { bounds, edge }: ClockLayout,
  open: (window: DesktopWindow) => Promise<void>,
): Promise<void> {
  const window = createWindow(bounds);
  try {
    addClock(window, clock, edge);
    attachImageWindowFullscreen(window);
    attachImageMousePolicy(window);
    followSystemMoves(window);
    window.page.on('load-failed', ({ code, description, address }) =>
      log.error('页面加载失败:', `${code} ${description} ${address}`),
    );
    await open(window);
  } catch (error) {
    if (!window.isDestroyed) window.destroy();
    throw error;
  }
}

/** Without its page a clock is an invisible window that takes clicks. */
function reviveAfterCrash(window: DesktopWindow): void {
  let lastCrash = Number.NEGATIVE_INFINITY;
  window.page.on('gone', () => {
    const now = platform().clock.monotonic();
    const isHopeless = now - lastCrash < CALM_MS;
    lastCrash = now;
    // The engine can't load a page while it tells of its end.
    setImmediate(() => {
      if (window.isDestroyed) return;
      if (!isHopeless) {
        window.page.reload();
        return;
      }
      // It may have been the machine's fault, short of memory for a while.
      keepForNextStart(window);
      window.destroy();
    });
  });
}

/** False when the window was closed meanwhile, which is no failure. */
export async function loadClockPage(
  window: DesktopWindow,
  { id, coverImageUrl }: ImageWindowRecord,
  query: WindowQuery,
): Promise<boolean> {
  // A flight brings its own picture.
  const cover = !query.deskPlace && coverImageUrl;
  const address = windowAddress('clock', {
    ...query,
    ...(toolbarEdgeOf(window) === 'top' && { toolbarEdge: 'top' }),
    ...(cover && { cover }),
  });
  await loadPage(window.page, address);
  if (window.isDestroyed) return false;
  reviveAfterCrash(window);
  trackClockWindowOpened(window, id);
  return true;
}
