/*
 * Turns messages from the pages into calls of the analytics functions. Any page may capture
 * events, but the other messages here count only from the main page or, for a change of home, from
 * the page of `myPageWindow`. What fails a check is dropped without an answer.
 */
import { isUIVariant } from '../../shared/uiVariant';
import { MAIN_PROCESS_EVENTS } from '../../shared/usageEvents';
import { listen } from '../core/messages';
import { isMainPage, windowState } from '../windows/windowState';
import { sanitizeAnalyticsEvent } from './allowList';
import {
  captureAnalytics,
  identifyAnalyticsUser,
  recordEvent,
  resetAnalyticsUser,
  setAnalyticsUserProperties,
  syncAnalyticsVariant,
} from './analytics';
import { registerExperimentIpc } from './experimentMessages';

/** What the pages tell. Called once, before any window exists. */
export function registerAnalyticsIpc(): void {
  listen('analytics-capture', (_sender, event, properties) => {
    // Sanitized here, not in `captureAnalytics`, because the checked name is needed to refuse
    // events that belong to the main process. `recordEvent` then takes the result without a second
    // pass.
    const sanitized = sanitizeAnalyticsEvent(event, properties);
    if (sanitized && !MAIN_PROCESS_EVENTS.some((own) => own === sanitized.event)) recordEvent(sanitized);
  });
  listen('analytics-sync-ui-variant', ({ page }, variant) => {
    if (isMainPage(page) && isUIVariant(variant)) syncAnalyticsVariant(variant);
  });
  listen('analytics-change-ui-variant', ({ page }, from, to, source) => {
    if (page !== windowState.myPageWindow?.page || !isUIVariant(from) || !isUIVariant(to) || from === to) return;
    if (source !== 'account' && source !== 'debug') return;
    // Before the capture, so that a change from 'control' to 'b' is recorded with 'b' as
    // `ui_variant`.
    syncAnalyticsVariant(to);
    captureAnalytics('pc_theme_changed', { from, to, source });
  });
  listen('analytics-identify', ({ page }, userId) => {
    if (isMainPage(page)) identifyAnalyticsUser(userId);
  });
  listen('analytics-clear-user', ({ page }) => {
    if (isMainPage(page)) resetAnalyticsUser(false);
  });
  listen('analytics-set-user-properties', ({ page }, properties) => {
    if (isMainPage(page)) setAnalyticsUserProperties(properties);
  });
  registerExperimentIpc();
}
