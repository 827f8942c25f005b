import type { Calls } from '../../../shared/channels';
import { localLogger } from '../../app/log/localLogger';

type Arguments<Channel extends keyof Calls> = Parameters<Calls[Channel]>;
type Answer<Channel extends keyof Calls> = ReturnType<Calls[Channel]>;

/** Fails, too, where there is no main process. */
export async function askMain<Channel extends keyof Calls>(
  channel: Channel,
  ...args: Arguments<Channel>
): Promise<Answer<Channel>> {
  const ipc = globalThis.desktopBridge?.ipc;
  if (!ipc) throw new Error('There is no main process');
  return ipc.invoke(channel, ...args);
}

/** Never fails: the break goes on whoever hears of it. Undefined is no answer. */
export const tellMain = <Channel extends keyof Calls>(
  channel: Channel,
  ...args: Arguments<Channel>
): Promise<Answer<Channel> | undefined> =>
  askMain(channel, ...args).catch((error) => {
    localLogger.warn('rest-scene', `${channel} failed`, error);
    return undefined;
  });
