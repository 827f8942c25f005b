import type { DesktopBridge } from '../shared/bridge';
import type { Messages, SyncCalls } from '../shared/channels';
import { createCallbackBuffer } from './callbackBuffer';
import type { BridgeConnector } from './platform/bridgeConnector';

declare const __BRISQUEL_PAGE_SETTINGS__: DesktopBridge['env'];

/** Held until the page subscribes: a sign-in result may arrive right after the page has loaded. */
const BUFFERED_CHANNELS: readonly string[] = ['oauth-success'];

type Listener = (...args: unknown[]) => void;

export function createDesktopBridge(connector: BridgeConnector, env: DesktopBridge['env']): DesktopBridge {
  const buffer = createCallbackBuffer();
  for (const channel of BUFFERED_CHANNELS) connector.on(channel, (args) => buffer.receive(channel, args));

  const on = (channel: string, listener: Listener): (() => void) =>
    BUFFERED_CHANNELS.includes(channel)
      ? buffer.subscribe(channel, listener)
      : connector.on(channel, (args) => listener(...args));

  const ipc = {
    invoke: (channel: string, ...args: unknown[]) => connector.invoke(channel, args),
    sendMessage: (channel: keyof Messages, ...args: unknown[]) => connector.send(channel, args),
    on,
    once(channel: string, listener: Listener): void {
      const unsubscribe = on(channel, (...args) => {
        unsubscribe();
        listener(...args);
      });
    },
    commitToolbarEdge: (token: number) =>
      connector.sendSync('emoji-pack-commit-toolbar-edge' satisfies keyof SyncCalls, [token]),
  };
  return { platform: connector.platform, env, ipc } as DesktopBridge;
}

const connector = globalThis.bridgeConnector;
if (connector) connector.expose('desktopBridge', createDesktopBridge(connector, __BRISQUEL_PAGE_SETTINGS__));
