import type { IncomingHttpHeaders } from 'node:http';
import type { SignatureResult } from './signature';

/** notChecked: preflights, pages for a browser and paths that don't exist. unsigned: let through as such. */
export type SignatureNote = SignatureResult | 'notChecked' | 'unsigned';

export interface LoggedRequest {
  readonly at: number;
  readonly method: string;
  readonly path: string;
  readonly query: string;
  readonly headers: Readonly<Record<string, string>>;
  readonly signature: SignatureNote;
  /** 0 while there is no answer. */
  readonly status: number;
}

export interface LogEntry {
  readonly at: number;
  readonly method: string;
  readonly path: string;
  readonly query: string;
  readonly headers: IncomingHttpHeaders;
  signature: SignatureNote;
  status: number;
}

export interface RequestLog {
  readonly add: (entry: LogEntry) => LogEntry;
  /** Oldest first, bearer tokens cut to eight characters. */
  readonly read: () => readonly LoggedRequest[];
  readonly clear: () => void;
}

const maxEntries = 4000;

export function createRequestLog(): RequestLog {
  let entries: LogEntry[] = [];
  return {
    add(entry) {
      // Cut in half now and then: shifting the list at every request would cost more than the answer.
      if (entries.length >= maxEntries) entries = entries.slice(maxEntries / 2);
      entries.push(entry);
      return entry;
    },
    read: () => entries.map((entry) => ({ ...entry, headers: writeHeaders(entry.headers) })),
    clear: () => {
      entries = [];
    },
  };
}

function writeHeaders(headers: IncomingHttpHeaders): Record<string, string> {
  const written: Record<string, string> = {};
  for (const [name, value] of Object.entries(headers)) {
    if (value === undefined) continue;
    const text = typeof value === 'string' ? value : value.join(', ');
    written[name] = name === 'authorization' ? text.replace(/^(\S+ )?(.{0,8}).*$/s, '$1$2') : text;
  }
  return written;
}
