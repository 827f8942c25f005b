/*
 * Holds the trial window together with the world it shows. Opening another world while it is there
 * reuses the window under a new session number. It closes in two ways, at once or by asking the
 * page first, and both empty `open` before the window goes, so that its late events and messages
 * no longer count as the trial's.
 */
import type { Events, TrialSession, WorldCardRecord } from '../../shared/channels';
import { windowAddress } from '../core/appPages';
import { log } from '../core/log';
import { sendTo } from '../core/messages';
import { type DesktopWindow, type PageContents, platform } from '../platform/platform';
import { bareWindow } from '../windows/bareWindow';
import { loadPage } from '../windows/pageState';
import { requestWindowClose } from '../windows/windowClose';
import { windowState } from '../windows/windowState';
import { placeTrial, resizeTrial } from './trial/trialLayout';
import { clearTrialRequest, takeTrialRequest } from './trial/trialRequests';

/** A guest's short look at a world on the desktop. There is one at most. */
let open: { readonly window: DesktopWindow; readonly trial: TrialSession } | null = null;
/**
 * Goes up with each opening, so a waiting request can be matched to the trial that made it.
 */
let lastSession = 0;

export const currentTrial = (): TrialSession | null => open?.trial ?? null;

/**
 * With no trial open this compares with undefined, which no page equals.
 */
export const isTrialSender = (page: PageContents): boolean => page === open?.window.page;

export function sendToTrial<Channel extends keyof Events>(
  channel: Channel,
  ...args: Parameters<Events[Channel]>
): void {
  if (open) sendTo(open.window.page, channel, ...args);
}

/** Brings the window back to its size, and to where it can be seen. */
export function refitTrial(): void {
  if (!open) return;
  // The display is looked up from the present bounds, as the window may have moved since it was
  // placed.
  const bounds = open.window.getBounds();
  open.window.setBounds(resizeTrial(bounds, platform().screens.matching(bounds).workArea));
}

function createTrialWindow(): DesktopWindow {
  const { screens, windows } = platform();
  const main = windowState.mainWindow?.getBounds() ?? null;
  const { workArea } = main ? screens.matching(main) : screens.primary();
  const window = windows.create({
    ...bareWindow(placeTrial(main, workArea)),
    minimizable: false,
    maximizable: false,
    fullScreenable: false,
    inTaskbar: false,
  });
  window.setAlwaysOnTop(true, 'floating');
  const end = () => {
    // After requestTrialClose this window is no longer the open one, so its closed event leaves a
    // farewell in the queue alone.
    if (open?.window === window) closeTrial();
  };
  window.on('ready-to-show', () => window.show());
  window.on('closed', end);
  window.page.on('gone', end);
  loadPage(window.page, windowAddress('trial')).catch((error) => {
    log.error('[trial] load failed', error);
    end();
  });
  return window;
}

export function openTrial(world: WorldCardRecord): void {
  // Drops what the replaced trial still wanted. With no trial open the session is undefined and
  // matches no waiting request.
  clearTrialRequest(open?.trial.session);
  lastSession += 1;
  const trial = { world, session: lastSession };
  log.info('[trial] open', { worldId: world.id, session: lastSession });
  if (!open) {
    open = { window: createTrialWindow(), trial };
    return;
  }
  // Set before the sending, so that a page asking by itself gets the same new trial.
  open = { ...open, trial };
  refitTrial();
  sendToTrial('trial-data', trial);
  open.window.show();
}

/** At once, and with it whatever the trial still wanted. */
export function closeTrial(): void {
  takeTrialRequest();
  const window = open?.window;
  open = null;
  // The closed event leads here too, when there may be nothing left to destroy.
  if (window && !window.isDestroyed) window.destroy();
}

/** Lets the page leave first. */
export function requestTrialClose(): void {
  if (!open) return;
  const { window, trial } = open;
  clearTrialRequest(trial.session);
  open = null;
  requestWindowClose(window);
}
