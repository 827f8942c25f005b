import type { ServerResponse } from 'node:http';
import { send, sendJson } from './envelope';

/** How the next answers to matching requests go wrong, or just differ. */
export interface Fault {
  /** Any method when left out. */
  readonly method?: string;
  /** Beginning of the whole path, for example "/api/v1/today" or, on the files host, "/worlds/101/". */
  readonly path: string;
  /** How many answers; 1 when left out. */
  readonly times?: number;
  /** With neither `status` nor `body` the usual answer follows, after `delayMs`. */
  readonly status?: number;
  readonly headers?: Readonly<Record<string, string>>;
  /** A text is sent as it is, anything else as JSON. */
  readonly body?: unknown;
  readonly delayMs?: number;
  /** Breaks the connection instead of answering. */
  readonly drop?: boolean;
}

export interface Faults {
  readonly add: (fault: Fault) => void;
  /** The fault for this request; each call uses up one of its times. */
  readonly take: (method: string, path: string) => Fault | null;
  readonly clear: () => void;
}

export function createFaults(): Faults {
  const waiting: { fault: Fault; left: number }[] = [];
  return {
    add: (fault) => waiting.push({ fault, left: fault.times ?? 1 }),
    take(method, path) {
      const index = waiting.findIndex(
        ({ fault }) => (fault.method ?? method).toUpperCase() === method && path.startsWith(fault.path),
      );
      const entry = waiting[index];
      if (!entry) return null;
      entry.left -= 1;
      if (entry.left <= 0) waiting.splice(index, 1);
      return entry.fault;
    },
    clear: () => {
      waiting.length = 0;
    },
  };
}

/** Resolves with true when the request is dealt with, false when the usual answer shall follow. */
export async function playFault(fault: Fault, response: ServerResponse): Promise<boolean> {
  const { delayMs = 0, drop, status, headers = {}, body } = fault;
  if (delayMs > 0) await waitUnlessClosed(delayMs, response);
  if (drop) {
    response.socket?.destroy();
    return true;
  }
  if (status === undefined && body === undefined) return false;
  if (typeof body === 'string') send(response, status ?? 200, body, { 'Content-Type': 'text/plain', ...headers });
  else sendJson(response, status ?? 200, body ?? { status }, headers);
  return true;
}

function waitUnlessClosed(delayMs: number, response: ServerResponse): Promise<void> {
  return new Promise((resolve) => {
    const finish = () => {
      clearTimeout(timer);
      response.off('close', finish);
      resolve();
    };
    const timer = setTimeout(finish, delayMs);
    response.on('close', finish);
  });
}
