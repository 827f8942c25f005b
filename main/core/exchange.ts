import { text } from 'node:stream/consumers';
import { platform, type WebRequest, type WebResponse } from '../platform/platform';
import { startIdleLimit } from './idleLimit';
import { untilAborted } from './untilAborted';

export interface WholeAnswer extends Pick<WebResponse, 'status' | 'headers'> {
  readonly content: string;
}

/** Fails unless the whole answer is there within the time limit, or when the request's own signal aborts. */
export async function exchange(request: WebRequest, patienceMs: number): Promise<WholeAnswer> {
  const limit = startIdleLimit(patienceMs, 'The server took too long.');
  const signal = request.signal ? AbortSignal.any([request.signal, limit.signal]) : limit.signal;
  try {
    const { status, headers, body } = await platform().network.request({ ...request, signal });
    return { status, headers, content: await untilAborted(text(body), signal) };
  } finally {
    limit.stop();
  }
}
