import type { EventEmitter } from 'node:events';
import type { AppUpdater } from 'electron-updater';

interface UpdateRequest extends EventEmitter {
  abort(): void;
}

/** Sends all requests of the update client, whose types leave it out. */
interface RequestSender {
  addTimeOutHandler(request: UpdateRequest, fail: (error: Error) => void, patienceMs: number): void;
}

/**
 * Ends the requests on which nothing arrives any more. The client would do so by itself, but waits for an event that
 * this runtime's requests don't have; and while one request hangs, it sends no other.
 */
export function limitUpdateRequests(client: AppUpdater): void {
  const { httpExecutor } = client as unknown as { readonly httpExecutor: RequestSender };
  httpExecutor.addTimeOutHandler = (request, fail, patienceMs) => {
    const timer = setTimeout(() => {
      fail(new Error('The update server has fallen silent'));
      request.abort();
    }, patienceMs);
    const stop = () => clearTimeout(timer);
    // After a redirect the client goes on with a request of its own.
    for (const end of ['redirect', 'abort', 'error']) request.on(end, stop);
    request.on('response', (response: EventEmitter) => {
      response.on('data', () => timer.refresh());
      response.on('close', stop);
    });
  };
}
