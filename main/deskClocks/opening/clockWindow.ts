import type { ImageWindowRecord } from '../../../shared/channels';
import type { Area } from '../../../shared/rectangles';
import type { WindowQuery } from '../../../shared/windowRoutes';
import { trackClockWindowOpened } from '../../analytics/clockUsage';
import { windowAddress } from '../../core/appPages';
import { log } from '../../core/log';
import { type DesktopWindow, platform } from '../../platform/platform';
import { bareWindow } from '../../windows/bareWindow';
import { loadPage } from '../../windows/pageState';
import { reviveAfterCrash } from '../../windows/reviveAfterCrash';
import { addClock } from '../changeClock';
import { type ClockLayout, toolbarEdgeOf } from '../clockLayout';
import type { KeptClock } from '../deskClock';
import { attachImageWindowFullscreen } from '../fullScreen/fullScreen';
import { followSystemMoves } from '../gestures/systemMoves';
import { keepForNextStart } from '../keptClocks';
import { attachImageMousePolicy } from '../mousePolicy';

export const createClockWindow = (bounds: Area): DesktopWindow =>
  platform().windows.create({
    ...bareWindow(bounds),
    menuBarHidden: true,
    inTaskbar: false,
    takesFirstPress: true,
    // The empty band above its face may lie behind the menu bar.
    ...(platform().identity.system === 'darwin' && { titleBar: 'buttons-on-hover', mayExceedScreen: true }),
  });

/** Creates the window of a clock, hidden, and has it opened. Where that fails, nothing of it stays. */
export async function openClockWindow(
  clock: KeptClock,
  { bounds, edge }: ClockLayout,
  open: (window: DesktopWindow) => Promise<void>,
): Promise<void> {
  const window = createClockWindow(bounds);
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
  // It may have been the machine's fault, short of memory for a while.
  reviveAfterCrash(window, () => keepForNextStart(window));
  trackClockWindowOpened(window, id);
  return true;
}
