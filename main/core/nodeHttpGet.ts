import { requestPlainly } from '../platform/plainRequest';
import { startIdleLimit } from './idleLimit';
import { type RemoteResponse, readBody, remoteResponse, requestFollowing, type TransferOptions } from './transfer';

/** A GET by Node's own client, for when the web engine's network stack fails. The body is there when it answers. */
export async function nodeHttpGet(address: string, options: TransferOptions): Promise<RemoteResponse> {
  const { protocol } = new URL(address);
  if (protocol !== 'http:' && protocol !== 'https:') throw new Error(`不支持的下载协议: ${protocol}`);

  const idle = startIdleLimit(options.idleMs, '资源下载请求超时');
  const watched: TransferOptions = {
    ...options,
    signal: AbortSignal.any([options.signal, idle.signal]),
    onProgress: () => {
      options.onProgress();
      idle.moved();
    },
  };
  try {
    const followed = await requestFollowing(address, watched, requestPlainly);
    const { buffer } = await readBody(followed.response, watched);
    return remoteResponse(followed, async () => buffer);
  } finally {
    idle.stop();
  }
}
