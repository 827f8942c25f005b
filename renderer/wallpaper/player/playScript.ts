import { createSandbox } from '../../app/sandbox/createSandbox';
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

/** A frame over the whole container in which scripts of backgrounds play, one at a time. */
export function playScript(container: HTMLElement, title: string, { onReady, onFailure }: Listeners): ScriptPlayer {
  let isHostReady = false;
  let waiting: StartRequest | null = null;

  function receive({ type, message }: PluginMessage): void {
    if (type === 'host-ready' && !isHostReady) {
      isHostReady = true;
      if (waiting) sandbox.send(waiting);
    } else if (type === 'ready') onReady();
    else if (type === 'error') onFailure(typeof message === 'string' ? message : '');
  }

  const sandbox = createSandbox<StartRequest>({
    host: FULLSCREEN_DYNAMIC_BACKGROUND_HOST,
    channel: CHANNEL,
    receive,
    onFlood: () => onFailure(''),
  });
  sandbox.frame.title = title;
  container.append(sandbox.frame);
  return {
    start(request) {
      waiting = { type: 'start', ...request };
      if (isHostReady) sandbox.send(waiting);
    },
    close: sandbox.close,
  };
}
