import type { BridgeSettings } from './buildSettings';
import type { Calls, Events, Messages, ToolbarEdge } from './channels';

export interface BridgeMessages {
  /** Rejects with the main process's error text behind the prefix "Error invoking remote method '<channel>': ". */
  invoke<Channel extends keyof Calls>(
    channel: Channel,
    ...args: Parameters<Calls[Channel]>
  ): Promise<ReturnType<Calls[Channel]>>;
  sendMessage<Channel extends keyof Messages>(channel: Channel, ...args: Parameters<Messages[Channel]>): void;
  /** Returns the function that unsubscribes. */
  on<Channel extends keyof Events>(channel: Channel, listener: Events[Channel]): () => void;
  once<Channel extends keyof Events>(channel: Channel, listener: Events[Channel]): void;
  /** The page stands still until the main process has answered. */
  commitToolbarEdge(token: number): ToolbarEdge;
}

export interface DesktopBridge {
  /** "darwin", "win32", or the system's own name. */
  readonly platform: string;
  readonly env: BridgeSettings;
  readonly ipc: BridgeMessages;
}

declare global {
  /** Stands in every application page before its first script; absent in sandboxed frames. */
  var desktopBridge: DesktopBridge | undefined;
}
