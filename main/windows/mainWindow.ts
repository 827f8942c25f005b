import { bridgeScriptPath, resolveHtmlPath } from '../core/appPages';
import { assetPath } from '../core/assets';
import { getDesktopIconPath } from '../core/desktopIcon';
import { log } from '../core/log';
import { sendTo } from '../core/messages';
import { type DesktopWindow, platform } from '../platform/platform';
import { ApplicationMenuBuilder } from './applicationMenu';
import { keepShape } from './keepShape';
import { keepMainWindowPlace, mainWindowPlace } from './mainWindowPlace';
import { followPageState, loadPage, pageState } from './pageState';
import { reviveAfterCrash } from './reviveAfterCrash';
import { followNativeTheme, mainWindowChrome } from './windowChrome';
import { windowState } from './windowState';

const ASPECT_RATIO = 13 / 8;

/** Creates the main window and loads its page; where a window stands whose page is blank, that one loads again. */
export async function provideMainWindow(): Promise<void> {
  const { mainWindow } = windowState;
  const window = mainWindow && !mainWindow.isDestroyed ? mainWindow : createMainWindow();
  await loadPage(window.page, resolveHtmlPath('index.html'));
}

function createMainWindow(): DesktopWindow {
  const { identity, windows } = platform();
  log.info('[app] creating main window', {
    version: identity.version,
    platform: identity.system,
    arch: identity.architecture,
    isPackaged: identity.isPackaged,
  });
  const window = windows.create({
    ...mainWindowPlace(),
    ...mainWindowChrome(),
    show: false,
    title: '',
    icon: getDesktopIconPath(assetPath),
    bridgeScript: bridgeScriptPath(),
  });
  windowState.mainWindow = window;
  keepShape(window, ASPECT_RATIO);
  keepMainWindowPlace(window);
  followPageState(window.page);
  window.page.on('load-finished', () => flushPendingPayloads(window));
  // Only the first time: a page that comes again brings no window out of the dock.
  const stopWaiting = window.on('ready-to-show', () => {
    stopWaiting();
    window.show();
  });
  reviveAfterCrash(window);
  followNativeTheme(window);
  window.on('closed', () => {
    if (windowState.mainWindow === window) windowState.mainWindow = null;
  });
  new ApplicationMenuBuilder(window).buildMenu();
  return window;
}

/** Delivers the sign-in result that came while the window had no page to take it. */
function flushPendingPayloads(window: DesktopWindow): void {
  const payload = windowState.pendingOAuthPayload;
  if (!payload || pageState(window.page) !== 'shown') return;
  windowState.pendingOAuthPayload = null;
  sendTo(window.page, 'oauth-success', payload);
}
