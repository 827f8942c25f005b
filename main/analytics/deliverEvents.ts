import { isSuccess } from '../core/contentServer';
import { exchange } from '../core/exchange';
import { log } from '../core/log';

const PATIENCE_MS = 5000;
const ATTEMPTS = 2;
const PAUSE_BEFORE_RETRY_MS = 500;

export interface ServiceEvent {
  /** By which the service knows an event that comes twice. */
  readonly uuid: string;
  readonly event: string;
  readonly distinct_id: string;
  /** ISO 8601. */
  readonly timestamp: string;
  readonly properties: Readonly<Record<string, unknown>>;
}

async function post(host: string, body: string): Promise<void> {
  const headers = { 'Content-Type': 'application/json' };
  const request = { address: `${host}/batch/`, method: 'POST', headers, body };
  const { status, content } = await exchange(request, PATIENCE_MS);
  if (!isSuccess(status)) throw new Error(`HTTP ${status}`);
  // A hotel's network answers with its sign-in page, and passes nothing on.
  JSON.parse(content);
}

/** Events that don't arrive at the second attempt are lost. */
export async function deliverEvents(host: string, projectKey: string, events: readonly ServiceEvent[]): Promise<void> {
  const body = JSON.stringify({ api_key: projectKey, batch: events });
  for (let attempt = 1; ; attempt += 1) {
    try {
      return await post(host, body);
    } catch (error) {
      if (attempt === ATTEMPTS) return log.warn('[analytics] event delivery failed', error);
      await new Promise((resolve) => setTimeout(resolve, PAUSE_BEFORE_RETRY_MS));
    }
  }
}
