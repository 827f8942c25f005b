import type { AccountCalls, AccountEvents, AccountMessages } from './channels/account';
import type { AnalyticsCalls, AnalyticsMessages } from './channels/analytics';
import type { CoreCalls, CoreEvents, CoreMessages } from './channels/core';
import type { DeskClockCalls, DeskClockEvents, DeskClockMessages, DeskClockSyncCalls } from './channels/deskClocks';
import type { OnboardingCalls } from './channels/onboarding';
import type { PlacementEvents, PlacementMessages } from './channels/placement';
import type { RestReminderCalls, RestReminderEvents, RestReminderMessages } from './channels/restReminder';
import type { SupportCalls, SupportEvents, SupportMessages } from './channels/support';
import type { WallpaperCalls, WallpaperEvents, WallpaperMessages } from './channels/wallpaper';

export type * from './channels/account';
export type * from './channels/analytics';
export type * from './channels/core';
export type * from './channels/deskClocks';
export type * from './channels/onboarding';
export type * from './channels/placement';
export type * from './channels/restReminder';
export type * from './channels/support';
export type * from './channels/wallpaper';
export type * from './channels/worlds';

/*
 * Every message between the pages and the main process. The types describe honest senders only: a handler still checks
 * what arrives.
 */

/** A page asks, the main process answers once. */
export interface Calls
  extends CoreCalls,
    AccountCalls,
    DeskClockCalls,
    WallpaperCalls,
    RestReminderCalls,
    OnboardingCalls,
    AnalyticsCalls,
    SupportCalls {}

/** A page tells the main process; no answer. */
export interface Messages
  extends CoreMessages,
    AccountMessages,
    DeskClockMessages,
    PlacementMessages,
    WallpaperMessages,
    RestReminderMessages,
    AnalyticsMessages,
    SupportMessages {}

/** The main process tells a page. */
export interface Events
  extends CoreEvents,
    AccountEvents,
    DeskClockEvents,
    PlacementEvents,
    WallpaperEvents,
    RestReminderEvents,
    SupportEvents {}

/** The page stands still until the answer is there. */
export interface SyncCalls extends DeskClockSyncCalls {}

/** The record makes the compiler ask for every channel of the map and refuse any other. */
function channelNames<Channels>(names: Record<keyof Channels, true>): readonly (keyof Channels)[] {
  return Object.freeze(Object.keys(names) as (keyof Channels)[]);
}

export const CALL_CHANNELS = channelNames<Calls>({
  'app-log-path': true,
  'app-log-export': true,
  'app-log-open': true,
  'get-app-env': true,
  'secure-set-token': true,
  'secure-get-token': true,
  'secure-clear-tokens': true,
  'app-settings-get': true,
  'app-settings-set': true,
  'stage-hints-used': true,
  'bundle-cache-read': true,
  'bundle-cache-save': true,
  'bundle-download': true,
  'resource-download': true,
  'open-external-url': true,
  'shell-request-take': true,
  'email-verification-start': true,
  'email-verification-preview': true,
  'email-verification-cancel': true,
  'email-verification-web-message': true,
  'image-windows-list': true,
  'emoji-pack-get-top': true,
  'emoji-pack-context-menu': true,
  'emoji-pack-plan-panel': true,
  'emoji-pack-expand-for-panel': true,
  'emoji-pack-restore-bounds': true,
  'emoji-pack-display-info': true,
  'trial-get-data': true,
  'trial-request-take': true,
  'desktop-wallpaper-get-status': true,
  'desktop-wallpaper-get-displays': true,
  'desktop-wallpaper-apply': true,
  'desktop-wallpaper-stop': true,
  'desktop-wallpaper-get-settings': true,
  'desktop-wallpaper-set-settings': true,
  'desktop-wallpaper-get-render-data': true,
  'desktop-wallpaper-get-paused': true,
  'desktop-wallpaper-get-held': true,
  'dynamic-background-cache-load': true,
  'dynamic-background-thumbnail-load': true,
  'fly-reminder-status': true,
  'fly-reminder-command': true,
  'fly-reminder-settings': true,
  'fly-reminder-exited': true,
  'fly-catalog-read': true,
  'fly-fish-file': true,
  'fly-scene-preview-source': true,
  'fly-miner-state': true,
  'fly-miner-input': true,
  'fly-miner-command': true,
  'fly-miner-source': true,
  'fly-miner-fallback': true,
  'fly-miner-pilot': true,
  onboarding: true,
  'analytics-experiment': true,
  'feedback-send': true,
  'app-update-get-state': true,
  'app-update-check': true,
  'app-update-install': true,
});

export const MESSAGE_CHANNELS = channelNames<Messages>({
  'app-log': true,
  'app-language-changed': true,
  'stage-hints-dismiss': true,
  'emoji-pack-open-in-app': true,
  'emoji-pack-enter-fullscreen': true,
  'window-close-ready': true,
  'oauth-open': true,
  'app-logout': true,
  'create-image-window': true,
  'create-my-page-window': true,
  'image-windows-focus': true,
  'image-windows-close': true,
  'emoji-pack-get-data': true,
  'emoji-pack-replace-product': true,
  'emoji-pack-commit-product': true,
  'emoji-pack-close-window': true,
  'emoji-pack-presentable': true,
  'desk-place-show-state': true,
  'emoji-pack-window-drag-start': true,
  'emoji-pack-window-drag-move': true,
  'emoji-pack-window-drag-end': true,
  'emoji-pack-window-resize-start': true,
  'emoji-pack-window-resize-move': true,
  'emoji-pack-window-resize-end': true,
  'emoji-pack-window-set-size': true,
  'emoji-pack-toolbar-edge': true,
  'emoji-pack-update-interactive-rects': true,
  'emoji-pack-set-ignore-mouse-events': true,
  'desk-clock-preferences': true,
  'emoji-pack-set-top': true,
  'emoji-pack-unset-top': true,
  'emoji-pack-toggle-top': true,
  'emoji-pack-set-resizable': true,
  'emoji-pack-toggle-fullscreen': true,
  'emoji-pack-get-fullscreen-state': true,
  'emoji-pack-set-fullscreen-popup-open': true,
  'emoji-pack-set-layout-editing': true,
  'emoji-pack-display-menu': true,
  'emoji-pack-next-display': true,
  'desk-place-hint': true,
  'trial-open': true,
  'trial-close': true,
  'trial-request': true,
  'trial-account': true,
  'trial-layout': true,
  'desk-place-ready': true,
  'desk-place-event': true,
  'desktop-wallpaper-player-failed': true,
  'fly-miner-areas': true,
  'analytics-capture': true,
  'analytics-identify': true,
  'analytics-clear-user': true,
  'analytics-set-user-properties': true,
  'analytics-sync-ui-variant': true,
  'analytics-change-ui-variant': true,
  'app-update-put-off': true,
});

export const SYNC_CHANNELS = channelNames<SyncCalls>({
  'emoji-pack-commit-toolbar-edge': true,
});
