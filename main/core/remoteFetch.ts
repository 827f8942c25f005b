import { setTimeout as pause } from 'node:timers/promises';
import { platform } from '../platform/platform';
import { startIdleLimit } from './idleLimit';
import { log } from './log';
import { failureText, isNetworkFailure } from './networkFailure';
import { nodeHttpGet } from './nodeHttpGet';
import { RefusedDownload } from './refusedDownload';
import { type RemoteResponse, readBody, remoteResponse, requestFollowing, type TransferOptions } from './transfer';
import { untilAborted } from './untilAborted';

const PAUSE_BEFORE_RETRY_MS = 300;
/** Some systems never answer for their proxy settings; the download can do without. */
const REFRESH_PATIENCE_MS = 5000;

/**
 * A GET through the web engine's network stack. When the network fails it refreshes the session and tries again, then
 * takes Node's own client. Any HTTP status is a response.
 */
export async function fetchRemoteWithRecovery(address: string, options: TransferOptions): Promise<RemoteResponse> {
  const { host } = new URL(address);
  const describe = (error: unknown) => ({ host, error: failureText(error) });
  try {
    return await fetchThroughSession(address, options);
  } catch (error) {
    if (!isNetworkFailure(error)) throw error;
    log.warn('[resource] network failed, refreshing the session', describe(error));
  }
  await untilAborted(
    refreshNetworkSession().then(() => pause(PAUSE_BEFORE_RETRY_MS)),
    options.signal,
  );
  try {
    return await fetchThroughSession(address, options);
  } catch (error) {
    if (!isNetworkFailure(error)) throw error;
    log.warn('[resource] retry failed, using the plain transport', describe(error));
  }
  try {
    return await nodeHttpGet(address, options);
  } catch (error) {
    if (error instanceof RefusedDownload) throw error;
    throw new Error(`资源网络请求失败 (${host}): ${failureText(error)}`);
  }
}

async function fetchThroughSession(address: string, options: TransferOptions): Promise<RemoteResponse> {
  const followed = await requestFollowing(address, options, (request) => platform().network.request(request));
  return remoteResponse(followed, async () => (await readBody(followed.response, options)).buffer);
}

let sessionRefresh: Promise<void> | null = null;

/** One refresh serves all who ask while it runs. */
function refreshNetworkSession(): Promise<void> {
  sessionRefresh ??= refreshOnce().finally(() => {
    sessionRefresh = null;
  });
  return sessionRefresh;
}

async function refreshOnce(): Promise<void> {
  const { network } = platform();
  const limit = startIdleLimit(REFRESH_PATIENCE_MS, 'The system gives no answer.');
  try {
    await untilAborted(Promise.allSettled([network.reloadProxySettings(), network.clearHostCache()]), limit.signal);
  } catch (error) {
    log.warn('[resource] refreshing the session took too long', error);
  } finally {
    limit.stop();
  }
}
