/*
 * Plays the main process around `FlyOverlayPage`, so that a script can drive the page through
 * `window.overlay`. Calls from the page find their handler in `answers`, while `change` and
 * `offer` push values to the listener registered for a channel. Nothing is rendered until `open`
 * is called, so answers and status can be set before that.
 */
import { createElement } from 'react';
import { createRoot } from 'react-dom/client';
import type { DesktopBridge } from '../../../shared/bridge';
import type { FlyReminderStatus, ReminderCatalog } from '../../../shared/channels';
import { FlyOverlayPage } from '../FlyOverlayPage';
import { loadFishBodies } from '../fish/loadFishBodies';
import { statusOf } from './statusOf';

/** The main process as the fish know it; its answers can be changed. */
const listeners = new Map<string, (value: never) => void>();
let status = statusOf({ phase: 'rest', restId: 1, remainingMs: 60_000, phaseDurationMs: 60_000, visibilityVersion: 1 });
const exits: number[] = [];
/**
 * `push` returns the new length, so reporting an exit notes the version and answers true.
 */
const answers: Record<string, (argument: never) => unknown> = {
  'fly-reminder-status': () => status,
  'fly-catalog-read': () => null,
  'fly-reminder-exited': (version: number) => exits.push(version) > 0,
};

const offered = {
  loadFishBodies,
  status: () => status,
  answers,
  /** Versions that the page has reported as gone. */
  exits,
  change(members: Partial<FlyReminderStatus>) {
    status = { ...status, ...members };
    // Without a listener nothing is pushed, but a later `fly-reminder-status` call still gets the
    // new status.
    listeners.get('fly-reminder-changed')?.(status as never);
  },
  offer: (catalog: ReminderCatalog) => listeners.get('fly-catalog-changed')?.(catalog as never),
  open: () => createRoot(document.getElementById('root') as HTMLElement).render(createElement(FlyOverlayPage)),
};
export type OverlayLab = typeof offered;

const ipc = {
  invoke: async (channel: string, argument: never) => answers[channel]?.(argument),
  on(channel: string, listener: (value: never) => void) {
    listeners.set(channel, listener);
    return () => listeners.delete(channel);
  },
};
Object.assign(window, { overlay: offered, desktopBridge: { ipc } as unknown as DesktopBridge });
