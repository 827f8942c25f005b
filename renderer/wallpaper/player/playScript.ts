/*
 * Runs a background's script in a sandboxed frame and passes its reports on. A request waits until
 * the host in the frame is ready; later ones go to the same frame at once. Each start sets a time
 * limit, which a mount or an error clears. If the limit passes or messages flood in, the frame is
 * closed, and the next start opens another.
 */
import { createSandbox, type Sandbox } from '../../app/sandbox/createSandbox';
import type { PluginMessage } from '../../app/sandbox/pluginDoor';
import { FULLSCREEN_DYNAMIC_BACKGROUND_HOST } from '../host/backgroundDocument';
import { CHANNEL, type StartRequest } from '../host/protocol';

export interface ScriptPlayer {
  /** Also in place of what plays already. */
  start(request: Omit<StartRequest, 'type'>): void;
  close(): void;
}

interface Listeners {
  readonly onReady: () => void;
  readonly onFailure: (message: string) => void;
}

/** A script that loops forever says nothing at all. */
const MOUNT_LIMIT_MS = 15_000;

/** Plays scripts of backgrounds over the whole container, one at a time. */
export function playScript(container: HTMLElement, title: string, { onReady, onFailure }: Listeners): ScriptPlayer {
  /** Null: none yet, or the last one was beyond help. */
  let sandbox: Sandbox<StartRequest> | null = null;
  let isHostReady = false;
  let wanted: StartRequest | null = null;
  let timer = 0;

  function close(): void {
    window.clearTimeout(timer);
    sandbox?.close();
    sandbox = null;
  }

  function giveUp(): void {
    close();
    onFailure('');
  }

  function send(): void {
    // Of two starts before the host is ready only the later is sent, as there is room for one
    // request.
    if (!isHostReady || !wanted) return;
    sandbox?.send(wanted);
    wanted = null;
  }

  function receive({ type, message }: PluginMessage): void {
    if (type === 'mounted' || type === 'error') window.clearTimeout(timer);
    if (type === 'host-ready' && !isHostReady) {
      isHostReady = true;
      send();
    } else if (type === 'ready') onReady();
    else if (type === 'error') onFailure(typeof message === 'string' ? message : '');
  }

  function open(): Sandbox<StartRequest> {
    // Readiness belongs to a single frame. If it stayed true from the last one, the request would
    // be sent before the new host is ready for it.
    isHostReady = false;
    const host = FULLSCREEN_DYNAMIC_BACKGROUND_HOST;
    const opened = createSandbox<StartRequest>({ host, channel: CHANNEL, receive, onFlood: giveUp });
    opened.frame.title = title;
    container.append(opened.frame);
    return opened;
  }

  return {
    start(request) {
      window.clearTimeout(timer);
      timer = window.setTimeout(giveUp, MOUNT_LIMIT_MS);
      wanted = { type: 'start', ...request };
      sandbox ??= open();
      send();
    },
    close,
  };
}
