/*
 * Joins a page to the main process by packed messages. Calls go out through `invoke`, which
 * numbers each one and parks its promise until `settle` brings the answer with the same number.
 * Events come in through `receive`, which hands them to what `on` has registered. All of these
 * work on the maps of one `createConnector` call.
 */
import type { BridgeConnector } from '../../../bridgeConnector';
import { decodeClone, encodeClone } from '../../wire/cloneCodec';
import type { FromPage, Packed } from '../../wire/protocol';

export interface ConnectorEnds {
  readonly connector: BridgeConnector;
  receive(channel: string, args: Packed): void;
  settle(call: number, value: Packed | undefined, failure: string | undefined): void;
}

/** The page's end of all messages. Values are packed here, so that they arrive as objects of the page's own world. */
export function createConnector(
  system: string,
  tell: (message: FromPage) => void,
  ask: (channel: string, args: Packed) => Packed,
): ConnectorEnds {
  const listeners = new Map<string, Set<(args: unknown[]) => void>>();
  const pending = new Map<number, { resolve: (value: unknown) => void; reject: (error: Error) => void }>();
  let calls = 0;
  return {
    connector: {
      platform: system,
      invoke(channel, args) {
        return new Promise((resolve, reject) => {
          // Packing comes first: if it throws, the promise is rejected and no call stays pending.
          const packed = encodeClone(args);
          calls += 1;
          // Entered before `tell`, so that even an answer given during that call finds it.
          pending.set(calls, { resolve, reject });
          tell({ kind: 'call', call: calls, channel, args: packed });
        });
      },
      send: (channel, args) => tell({ kind: 'post', channel, args: encodeClone(args) }),
      sendSync: (channel, args) => decodeClone(ask(channel, encodeClone(args))),
      on(channel, listener) {
        const known = listeners.get(channel) ?? new Set();
        // A wrapper of its own lets one function listen twice.
        const entry = (args: unknown[]) => listener(args);
        listeners.set(channel, known.add(entry));
        return () => known.delete(entry);
      },
      expose: (name, value) => Object.defineProperty(globalThis, name, { value, enumerable: true }),
    },
    receive(channel, args) {
      // The copy keeps the loop steady while listeners come or go.
      for (const listener of [...(listeners.get(channel) ?? [])]) listener(decodeClone(args) as unknown[]);
    },
    settle(call, value, failure) {
      const waiting = pending.get(call);
      pending.delete(call);
      // An empty failure text still rejects, as only undefined means success.
      if (failure !== undefined) waiting?.reject(new Error(failure));
      else waiting?.resolve(value && decodeClone(value));
    },
  };
}
