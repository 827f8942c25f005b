import { brotliDecompressSync, gunzipSync, inflateSync } from 'node:zlib';

/** One delivery of usage events or one crash report. */
export interface Delivery {
  readonly at: number;
  readonly path: string;
  /** Unpacked, and parsed when it is JSON. */
  readonly body: unknown;
}

/** Takes in what the application would send to its analytics and crash-reporting services. */
export interface Collector {
  readonly add: (path: string, bytes: Buffer, encoding: string | undefined) => void;
  /** Oldest first. */
  readonly read: () => readonly Delivery[];
  readonly clear: () => void;
}

const maxDeliveries = 1000;

const unpackers: Readonly<Record<string, (bytes: Buffer) => Buffer>> = {
  br: brotliDecompressSync,
  deflate: inflateSync,
  gzip: gunzipSync,
};

export function createCollector(now: () => number): Collector {
  const deliveries: Delivery[] = [];
  return {
    add(path, bytes, encoding) {
      deliveries.push({ at: now(), path, body: parse(unpack(bytes, encoding)) });
      if (deliveries.length > maxDeliveries) deliveries.shift();
    },
    read: () => [...deliveries],
    clear: () => {
      deliveries.length = 0;
    },
  };
}

function unpack(bytes: Buffer, encoding: string | undefined): string {
  // Some clients pack their events without saying so in the header.
  const isGzip = bytes[0] === 0x1f && bytes[1] === 0x8b;
  const unpacker = unpackers[isGzip ? 'gzip' : (encoding ?? '')];
  try {
    return (unpacker ? unpacker(bytes) : bytes).toString();
  } catch {
    return bytes.toString('base64');
  }
}

function parse(text: string): unknown {
  try {
    return JSON.parse(text);
  } catch {
    return text;
  }
}
