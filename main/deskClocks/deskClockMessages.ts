/*
 * Connects the messages of pages with the code that moves, closes and fills clocks. Requests that
 * name a world may touch several clocks and are taken from the main page alone, while a clock's
 * own page is matched to its window and can speak for that one only. Two functions register
 * everything, here or through the modules they call, and differ in the access to the main window
 * that they are given.
 */
import { listen, sendTo } from '../core/messages';
import { registerAccountWindowIpc } from '../windows/accountWindow';
import { isImageWindowFullscreen } from '../windows/clockFullScreen';
import type { MainWindowAccess } from '../windows/mainWindowAccess';
import { registerShellRequestIpc } from '../windows/shellRequests';
import { registerWindowCloseIpc, requestWindowClose } from '../windows/windowClose';
import { imageWindowFor, isMainPage, windowState } from '../windows/windowState';
import { registerPresentationIpc } from './clockPresentationMessages';
import { registerDeskWorldIpc } from './deskWorlds';
import { registerImageWindowDisplayIpc } from './fullScreen/displays';
import { registerImageWindowFullscreenIpc } from './fullScreen/fullScreenMessages';
import { registerClockKeeping } from './keptClocks';
import { registerImageWindowMenuIpc } from './menu/menuMessages';
import { createImageWindow } from './opening/createImageWindow';
import { takeDeskPlacement } from './opening/deskIntro';
import { placementRequestHandler } from './opening/placementRequests';
import { registerClockPanelIpc } from './panel/panelMessages';
import { registerTrialIpc } from './trial/trialMessages';
import { closeWorldWindows, focusWorldWindows } from './worldClocks';
import { registerWorldSwapIpc } from './worldSwap';

function registerWorldClockIpc(): void {
  listen('image-windows-focus', ({ page }, worldId) => {
    // The id comes from a page, so its type is checked as well as its sender. One world can have
    // several clocks.
    if (isMainPage(page) && typeof worldId === 'number') focusWorldWindows(worldId);
  });
  listen('image-windows-close', ({ page }, worldId) => {
    if (isMainPage(page) && typeof worldId === 'number') closeWorldWindows(worldId);
  });
  listen('emoji-pack-close-window', ({ page }) => {
    const window = imageWindowFor(page);
    if (window) requestWindowClose(window);
  });
}

function registerClockDataIpc(): void {
  listen('emoji-pack-get-data', ({ page }) => {
    const window = imageWindowFor(page);
    const record = window && windowState.imageWindows.get(window);
    // Leaving here doesn't use up the placement, so a page that asks again once there is a record
    // can still enter with it.
    if (!record) return;
    // Taken in any case: only the first world of a window enters like that.
    const isPlaced = takeDeskPlacement(window) && !isImageWindowFullscreen(window);
    // 'desk-place' goes along as one more argument. Otherwise the message ends with the record,
    // without an undefined behind it.
    sendTo(page, 'emoji-pack-data', record, ...(isPlaced ? (['desk-place'] as const) : []));
  });
}

/** What clock windows and those around them ask for. */
export function registerWindowIpc(openMainWindow: MainWindowAccess): void {
  registerWindowCloseIpc();
  registerImageWindowFullscreenIpc();
  registerDeskWorldIpc();
  registerWorldClockIpc();
  registerWorldSwapIpc();
  registerTrialIpc(openMainWindow);
  listen('create-image-window', placementRequestHandler(createImageWindow));
  registerClockDataIpc();
  registerAccountWindowIpc();
  registerPresentationIpc();
  registerClockKeeping();
}

/**
 * Of these four, only the shell requests need to bring up the main window, so the function is
 * passed on to them alone.
 */
export function registerDeskClockIpc(showMainWindow: () => Promise<void>): void {
  registerClockPanelIpc();
  registerImageWindowMenuIpc();
  registerImageWindowDisplayIpc();
  registerShellRequestIpc(showMainWindow);
}
