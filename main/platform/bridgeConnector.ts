/** What a host gives to the bridge script before it runs: raw messages, and a way to show the page one record. */
export interface BridgeConnector {
  readonly platform: string;
  /** Rejects with "Error invoking remote method '<channel>': Error: <message>". */
  invoke(channel: string, args: readonly unknown[]): Promise<unknown>;
  send(channel: string, args: readonly unknown[]): void;
  sendSync(channel: string, args: readonly unknown[]): unknown;
  on(channel: string, listener: (args: unknown[]) => void): () => void;
  /** Makes the value visible to the page's own scripts, which run apart from the bridge where the host can. */
  expose(name: string, value: unknown): void;
}

declare global {
  var bridgeConnector: BridgeConnector | undefined;
}
