/*
 * Carries messages from pages to the application over named channels. `invoke` calls the channel's
 * one handler and answers with a promise, `ask` calls its one responder and answers at once, and
 * `post` calls all its listeners without an answer. What crosses over is copied with
 * `structuredClone`, so the receiver's changes don't reach the sender's objects, and a value that
 * can't be cloned, such as a function, makes the call fail.
 */
import type { MessageHub, MessageSender, Unsubscribe } from '../../platform';
import { surface } from './eventHub';

type Receiver = (sender: MessageSender, ...args: unknown[]) => unknown;

const messageOf = (error: unknown): string => (error instanceof Error ? error.message : String(error));

export class SimulatedMessages implements MessageHub {
  readonly #handlers = new Map<string, Receiver>();
  readonly #listeners = new Map<string, Receiver[]>();
  readonly #responders = new Map<string, Receiver>();

  handle(channel: string, handler: Receiver): Unsubscribe {
    return register(this.#handlers, channel, handler);
  }

  respond(channel: string, responder: Receiver): Unsubscribe {
    return register(this.#responders, channel, responder);
  }

  listen(channel: string, listener: Receiver): Unsubscribe {
    // A wrapper for each registration, so removing one leaves another of the same function in
    // place.
    const entry: Receiver = (...args) => listener(...args);
    this.#listeners.set(channel, [...(this.#listeners.get(channel) ?? []), entry]);
    return () => {
      const left = (this.#listeners.get(channel) ?? []).filter((other) => other !== entry);
      this.#listeners.set(channel, left);
    };
  }

  /** Channels that answer now. */
  channels(): readonly string[] {
    return [...this.#handlers.keys(), ...this.#responders.keys(), ...this.#listeners.keys()];
  }

  /** A page's call. Arguments and answer are copied, as between two processes. */
  async invoke(sender: MessageSender, channel: string, args: readonly unknown[]): Promise<unknown> {
    // Copied outside the `try`, so arguments that can't be cloned reject with the cloning error
    // itself and not with the wrapped one.
    const copies = structuredClone([...args]);
    try {
      const handler = this.#handlers.get(channel);
      if (!handler) throw new Error(`No handler registered for '${channel}'`);
      // The `await` inside the `try` matters: without it a rejected handler would miss the `catch`
      // below.
      return structuredClone(await handler(sender, ...copies));
    } catch (error) {
      // Only the message survives. A handler on `save` that throws `new Error('full')` gives
      // "Error invoking remote method 'save': Error: full".
      throw new Error(`Error invoking remote method '${channel}': Error: ${messageOf(error)}`);
    }
  }

  post(sender: MessageSender, channel: string, args: readonly unknown[]): void {
    const copies = structuredClone([...args]);
    for (const listener of this.#listeners.get(channel) ?? []) {
      try {
        listener(sender, ...copies);
      } catch (error) {
        surface(error);
      }
    }
  }

  ask(sender: MessageSender, channel: string, args: readonly unknown[]): unknown {
    // Without a responder the answer is undefined. Errors reach the caller as they were thrown.
    return structuredClone(this.#responders.get(channel)?.(sender, ...structuredClone([...args])));
  }
}

function register(receivers: Map<string, Receiver>, channel: string, receiver: Receiver): Unsubscribe {
  if (receivers.has(channel)) throw new Error(`Attempted to register a second handler for '${channel}'`);
  receivers.set(channel, receiver);
  return () => {
    // A late unsubscribe mustn't remove a different receiver that has taken the channel since.
    if (receivers.get(channel) === receiver) receivers.delete(channel);
  };
}
