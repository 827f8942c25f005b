import type { FlyReminderStatus } from '../../../shared/channels';
import { windowAddress } from '../../core/appPages';
import { log } from '../../core/log';
import { type DesktopWindow, type PageContents, platform } from '../../platform/platform';
import { createSheet } from '../../windows/createSheet';
import { loadPage } from '../../windows/pageState';
import { showAlone } from '../../windows/showAlone';
import { liftAboveAll } from '../liftAboveAll';
import { watchPulse } from '../watchPulse';

export interface FlyOverlay {
  readonly isShown: boolean;
  update(status: FlyReminderStatus): void;
  /** The displays have changed. */
  resize(): void;
  destroy(): void;
  /** The page's last fish has left; false for any other page, and for an earlier break's report. */
  finishExit(page: PageContents, version: unknown): boolean;
}

interface FishWindow {
  readonly window: DesktopWindow;
  isReady: boolean;
  stopWatching: () => void;
}

function createFishWindow(): DesktopWindow {
  const window = createSheet(platform().screens.primary().bounds, { kind: 'overlay' });
  window.setClickThrough(true);
  liftAboveAll(window);
  return window;
}

/** The fish's window over the primary display. `onFailure` takes the key of a text. */
export function createFlyOverlay(onFailure: (message: string) => void): FlyOverlay {
  let current: FishWindow | null = null;
  let status: FlyReminderStatus | null = null;

  function destroy(): void {
    const gone = current;
    current = null;
    gone?.stopWatching();
    if (gone && !gone.window.isDestroyed) gone.window.destroy();
  }

  /** Between two breaks the window waits out of sight. */
  function putAway(): void {
    if (status?.phase === 'stopped') destroy();
    current?.stopWatching();
    if (current?.window.isShown) current.window.hide();
  }

  function show(): void {
    if (!status?.visible || !current?.isReady || current.window.isVisible) return;
    const { window, stopWatching } = current;
    showAlone(window);
    stopWatching();
    // Fish that stand still over somebody's work go; the next look at the break brings new ones.
    current.stopWatching = watchPulse(window.page, () => {
      log.warn('[rest-reminder] fish page hangs');
      destroy();
    });
  }

  function open(): void {
    const fish: FishWindow = { window: createFishWindow(), isReady: false, stopWatching: () => {} };
    const { window } = fish;
    const whileCurrent = (act: () => void) => () => {
      if (current === fish) act();
    };
    const fail = whileCurrent(() => {
      destroy();
      // One that waits out of sight is missed by nobody: the next break has a new one.
      if (status?.visible) onFailure('小鱼显示失败，请停止后重新开始。');
    });
    current = fish;
    window.on(
      'ready-to-show',
      whileCurrent(() => {
        fish.isReady = true;
        show();
      }),
    );
    window.on('closed', whileCurrent(destroy));
    window.page.on('gone', fail);
    loadPage(window.page, windowAddress('reminder')).catch(fail);
  }

  return {
    get isShown() {
      return current?.window.isVisible ?? false;
    },
    update(next) {
      status = next;
      if (next.visible) {
        if (!current) open();
        show();
      } else if (next.away || !current?.window.isVisible) putAway();
    },
    resize() {
      current?.window.setBounds(platform().screens.primary().bounds);
    },
    destroy,
    finishExit(page, version) {
      if (!current || current.window.page !== page) return false;
      if (!status || status.visible || status.visibilityVersion !== version) return false;
      putAway();
      return true;
    },
  };
}
