/*
 * Gives tests a main process to talk to: connectClock puts a bridge on the global `desktopBridge`,
 * so it has to run before the page's code looks for one. What the page sends or invokes collects
 * in one list, which heard() empties; emit() goes the other way, to the listeners. Entries in
 * `bridge` replace those built here, and a replaced call is not recorded.
 */
import { act } from 'react';
import { vi } from 'vitest';
import type { DesktopBridge } from '../../../shared/bridge';
import type { Calls, Events } from '../../../shared/channels';

type Listener = (...args: unknown[]) => void;
type Answers = { readonly [Channel in keyof Calls]?: Calls[Channel] };

export interface ClockBridge {
  /** What the page has said since the last look, without its log. */
  readonly heard: () => readonly unknown[][];
  readonly emit: <Channel extends keyof Events>(channel: Channel, ...args: Parameters<Events[Channel]>) => void;
}

/** The main process, as the page of a clock window sees it. */
export function connectClock(
  answers: Answers = {},
  bridge: Partial<DesktopBridge['ipc']> = {},
  platform = 'darwin',
): ClockBridge {
  const messages: unknown[][] = [];
  const listeners = new Set<readonly [channel: string, listener: Listener]>();
  const on = (channel: string, listener: Listener) => {
    // A new pair for each call, so that a listener registered twice has two entries and each stop
    // removes its own.
    const entry = [channel, listener] as const;
    listeners.add(entry);
    return () => void listeners.delete(entry);
  };
  const ipc = {
    async invoke(channel: keyof Calls, ...args: unknown[]) {
      messages.push([channel, ...args]);
      // Null for a channel without an answer and for an answer of undefined.
      return (answers[channel] as ((...args: unknown[]) => unknown) | undefined)?.(...args) ?? null;
    },
    sendMessage(channel: string, ...args: unknown[]) {
      if (channel !== 'app-log') messages.push([channel, ...args]);
    },
    on,
    once(channel: string, listener: Listener) {
      const stop = on(channel, (...args) => {
        // Stops first, so that an emit from within the listener can't reach it again.
        stop();
        listener(...args);
      });
    },
    ...bridge,
  };
  vi.stubGlobal('desktopBridge', { platform, env: {}, ipc });
  return {
    heard: () => messages.splice(0),
    emit: (channel, ...args) =>
      act(() => {
        // A copy, since a listener may add others while it runs, and the Set would visit those in
        // the same round.
        for (const [name, listener] of [...listeners]) if (name === channel) listener(...args);
      }),
  };
}

export function sizeWindow(width: number, height: number): void {
  vi.stubGlobal('innerWidth', width);
  vi.stubGlobal('innerHeight', height);
}
