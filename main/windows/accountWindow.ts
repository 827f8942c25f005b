import { bridgeScriptPath, windowAddress } from '../core/appPages';
import { assetPath } from '../core/assets';
import { getDesktopIconPath } from '../core/desktopIcon';
import { log } from '../core/log';
import { listen } from '../core/messages';
import { nativeT, onNativeLanguageChanged } from '../core/nativeLanguage';
import { type DesktopWindow, platform } from '../platform/platform';
import { fittedSize, keepFitting } from './fitToDisplay';
import { followPageState, loadPage, pageState } from './pageState';
import { accountWindowChrome, followNativeTheme } from './windowChrome';
import { windowState } from './windowState';

const SIZE = { width: 1120, height: 760, minWidth: 960, minHeight: 680, hasFixedShape: false };

function comeForward(window: DesktopWindow): void {
  if (window.isMinimized) window.restore();
  window.show();
  window.focus();
}

function createAccountWindow(): DesktopWindow {
  const window = platform().windows.create({
    ...fittedSize(SIZE, platform().screens.primary().workArea),
    ...accountWindowChrome(),
    center: true,
    show: false,
    shadow: true,
    title: nativeT('My Page'),
    icon: getDesktopIconPath(assetPath),
    bridgeScript: bridgeScriptPath(),
  });
  windowState.myPageWindow = window;
  followPageState(window.page);
  followNativeTheme(window, accountWindowChrome);
  keepFitting(window, SIZE);
  const stopTitle = onNativeLanguageChanged(() => window.setTitle(nativeT('My Page')));
  window.on('closed', () => {
    stopTitle();
    if (windowState.myPageWindow === window) windowState.myPageWindow = null;
  });
  window.on('ready-to-show', () => window.show());
  return window;
}

/** There is one at most. One whose page has failed makes way for another. */
async function openAccountWindow(): Promise<void> {
  const open = windowState.myPageWindow;
  if (open && !open.isDestroyed) {
    if (pageState(open.page) === 'shown') return comeForward(open);
    // Still on its way, it shows itself.
    if (pageState(open.page) === 'loading') return;
    open.destroy();
  }
  const window = createAccountWindow();
  try {
    await loadPage(window.page, windowAddress('account'));
  } catch (error) {
    window.destroy();
    throw error;
  }
}

export function registerAccountWindowIpc(): void {
  listen('create-my-page-window', () => {
    openAccountWindow().catch((error) => log.error('[window] create my page window failed', error));
  });
}
