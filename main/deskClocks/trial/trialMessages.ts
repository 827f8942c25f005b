/*
 * Carries messages between the trial's page and the main page. Each listener first checks which
 * page is speaking; a message from the wrong one is dropped, and a call from it gets null. What
 * the guest picks in the trial is queued, the main window is opened and told, and its page then
 * fetches the request with a call of its own.
 */
import * as v from 'valibot';
import type { WorldCardRecord } from '../../../shared/channels';
import { membersOf } from '../../../shared/membersOf';
import { log } from '../../core/log';
import { handle, listen, sendTo } from '../../core/messages';
import type { MainWindowAccess } from '../../windows/mainWindowAccess';
import { isMainPage, windowState } from '../../windows/windowState';
import { currentTrial, isTrialSender, openTrial, refitTrial, requestTrialClose, sendToTrial } from '../trialWindow';
import { worldId } from '../worldRecord';
import { queueTrialRequest, takeTrialRequest } from './trialRequests';

/**
 * Loose objects let members that are not named here pass. An id of 0 is refused, while a null
 * poster is fine.
 */
const worldRef = v.looseObject({
  id: worldId,
  title: v.string(),
  media: v.looseObject({ posterUrl: v.nullable(v.string()), trial: v.record(v.string(), v.unknown()) }),
});

/** The rest of the record only passes through, from one page to another. */
const isTrialWorldRef = (value: unknown): value is WorldCardRecord => v.is(worldRef, value);

/** They end the trial. The others are ways to sign in, and the world is kept after that. */
const FAREWELLS = ['signin', 'again', 'dismiss'];
/**
 * Typed as unknown so that includes accepts whatever a page sends.
 */
const ACTIONS: readonly unknown[] = [...FAREWELLS, 'google', 'apple', 'email'];
const isTrialAction = (value: unknown): value is string => ACTIONS.includes(value);

export function registerTrialIpc(openMainWindow: MainWindowAccess): void {
  async function ringMainWindow(): Promise<void> {
    try {
      await openMainWindow();
      const { mainWindow } = windowState;
      // The message carries no request; the page gets it through trial-request-take.
      if (mainWindow) sendTo(mainWindow.page, 'trial-request');
    } catch (error) {
      log.error('[trial] show main window failed', error);
    }
  }

  listen('trial-open', ({ page }, world) => {
    if (isMainPage(page) && isTrialWorldRef(world)) openTrial(world);
  });
  handle('trial-get-data', ({ page }) => (isTrialSender(page) ? currentTrial() : null));
  listen('trial-layout', ({ page }, expanded) => {
    if (!isTrialSender(page) || typeof expanded !== 'boolean') return;
    refitTrial();
    sendToTrial('trial-layout-confirmed', { expanded, cardOnLeft: false });
  });
  listen('trial-close', ({ page }) => {
    if (isTrialSender(page) || isMainPage(page)) requestTrialClose();
  });
  listen('trial-request', ({ page }, action) => {
    const trial = currentTrial();
    if (!trial || !isTrialSender(page) || !isTrialAction(action)) return;
    // Closing clears what this session has waiting, so it must come before the queueing, or the
    // farewell would be lost. The trial is read above because closing also empties currentTrial.
    if (FAREWELLS.includes(action)) requestTrialClose();
    queueTrialRequest(trial.session, { action, world: trial.world });
    void ringMainWindow();
  });
  handle('trial-request-take', ({ page }) => (isMainPage(page) ? takeTrialRequest() : null));
  listen('trial-account', ({ page }, account) => {
    if (!isMainPage(page) || typeof account !== 'object' || account === null) return;
    // Whatever kept holds, the trial gets a plain true or false.
    sendToTrial('trial-account', { kept: Boolean(membersOf(account).kept) });
  });
}
