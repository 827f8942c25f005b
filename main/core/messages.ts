/*
 * Connects the typed channels to the platform's message hub and puts one check of the sender
 * before every incoming message. What differs is the outcome of a refusal or a failure: a call
 * rejects, a one-way message is dropped, and a synchronous one is answered with `undefined`.
 * Outgoing events need no such check and go straight to the page.
 */
import type { Calls, Events, Messages, SyncCalls } from '../../shared/channels';
import type { MessageSender, PageContents, Unsubscribe } from '../platform/platform';
import { messageHub } from '../platform/platform';
import { captureException } from './crashReports';
import { log } from './log';
import { isTrustedSender } from './trustedSender';

/** Its handler checks the sender itself: the hosted verification page is no page of the application. */
const SELF_CHECKED_CHANNELS: readonly string[] = ['email-verification-web-message'];

/**
 * A listed channel skips the sender check entirely, for subframes too, so an entry there is only
 * right when the handler looks at `sender` itself.
 */
const isAccepted = (channel: string, sender: MessageSender) =>
  SELF_CHECKED_CHANNELS.includes(channel) || isTrustedSender(sender);

/** Arguments come as `unknown`: the contract's types describe honest pages only. */
type Unchecked<Args extends readonly unknown[]> = { [Index in keyof Args]?: unknown };

export function handle<Channel extends keyof Calls>(
  channel: Channel,
  handler: (
    sender: MessageSender,
    ...args: Unchecked<Parameters<Calls[Channel]>>
  ) => ReturnType<Calls[Channel]> | Promise<ReturnType<Calls[Channel]>>,
): Unsubscribe {
  // What is thrown here, or by the handler, goes back to the caller as a rejection, so it is
  // neither logged nor reported at this point. The cast checks nothing: a handler must expect
  // missing arguments and wrong types.
  return messageHub().handle(channel, (sender, ...args) => {
    if (!isAccepted(channel, sender)) throw new Error('不受信任的调用来源');
    return handler(sender, ...(args as Unchecked<Parameters<Calls[Channel]>>));
  });
}

/** Nobody waits for a message's outcome: uncaught, a failure would end the program. */
function attempt<Result>(channel: string, act: () => Result): Result | undefined {
  // Catches only what is thrown during the call itself. A listener that starts asynchronous work
  // has to deal with its rejections on its own.
  try {
    return act();
  } catch (error) {
    log.error('[runtime] message failed', { channel, error });
    captureException(error);
    return undefined;
  }
}

export function listen<Channel extends keyof Messages>(
  channel: Channel,
  listener: (sender: MessageSender, ...args: Unchecked<Parameters<Messages[Channel]>>) => void,
): Unsubscribe {
  return messageHub().listen(channel, (sender, ...args) => {
    if (!isAccepted(channel, sender)) return;
    attempt(channel, () => listener(sender, ...(args as Unchecked<Parameters<Messages[Channel]>>)));
  });
}

export function respond<Channel extends keyof SyncCalls>(
  channel: Channel,
  responder: (
    sender: MessageSender,
    ...args: Unchecked<Parameters<SyncCalls[Channel]>>
  ) => ReturnType<SyncCalls[Channel]>,
): Unsubscribe {
  // Every path answers: the page stands still until then.
  return messageHub().respond(channel, (sender, ...args) =>
    isAccepted(channel, sender)
      ? attempt(channel, () => responder(sender, ...(args as Unchecked<Parameters<SyncCalls[Channel]>>)))
      : undefined,
  );
}

export function sendTo<Channel extends keyof Events>(
  page: PageContents,
  channel: Channel,
  ...args: Parameters<Events[Channel]>
): void {
  // A page may be gone by the time an event is due; the event is then dropped without an error.
  if (!page.isDestroyed) page.send(channel, ...args);
}
