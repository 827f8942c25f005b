/*
 * Gives tests a stubbed `desktopBridge` for the reminder's pages. After `connectReminder`, a test
 * changes `answers`, inspects `invoke` and sends news with `push`, whose `act` lets React apply
 * the updates before the test goes on.
 */
import { act } from 'react';
import { vi } from 'vitest';
import type { ReminderAnimation, ReminderCatalog } from '../../../shared/channels';
import { statusOf } from './statusOf';

export const animationOf = (key: string, members: Partial<ReminderAnimation> = {}): ReminderAnimation => ({
  key,
  type: key === 'fish' ? 'fish' : 'scene',
  name: `${key}'s name`,
  labels: {},
  coverUrl: '',
  revision: 1,
  params: {},
  ...members,
});

/** The main process as the reminder's pages know it. A call without an answer never ends; an error fails it. */
export function connectReminder(catalog: ReminderCatalog | null = null) {
  const listeners = new Map<string, Set<(value: unknown) => void>>();
  const answers: Record<string, unknown> = {
    'fly-reminder-status': statusOf(),
    'fly-reminder-command': statusOf(),
    'fly-reminder-settings': statusOf(),
    'fly-catalog-read': catalog,
  };
  const invoke = vi.fn(async (channel: string, ..._args: unknown[]) => {
    // An answer may itself be a promise, which a test can settle later.
    const answer = await answers[channel];
    if (answer instanceof Error) throw answer;
    // `null` is a real answer, as for a missing catalog; `undefined` alone keeps the call pending.
    return answer === undefined ? new Promise(() => {}) : answer;
  });
  const on = (channel: string, listener: (value: unknown) => void) => {
    const heard = listeners.get(channel) ?? new Set();
    // `Set.add` returns the set, so a new set is stored or the old one put back, in either case
    // with the listener in it.
    listeners.set(channel, heard.add(listener));
    return () => void heard.delete(listener);
  };
  vi.stubGlobal('desktopBridge', { platform: 'darwin', env: {}, ipc: { invoke, on, sendMessage: () => {} } });
  return {
    answers,
    invoke,
    push: (channel: 'fly-reminder-changed' | 'fly-catalog-changed', value: unknown) =>
      act(async () => {
        for (const listener of listeners.get(channel) ?? []) listener(value);
      }),
    /** How many listen. */
    heard: (channel: string) => listeners.get(channel)?.size ?? 0,
  };
}

/** Lets answers arrive. */
export const settle = () => act(async () => {});
