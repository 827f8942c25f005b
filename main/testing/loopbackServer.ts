/*
 * Starts an HTTP server for tests that only this machine can reach.
 */
import { createServer, type RequestListener } from 'node:http';
import type { AddressInfo } from 'node:net';

export interface LoopbackServer {
  /** Without a slash at its end. */
  readonly address: string;
  readonly host: string;
  readonly close: () => Promise<void>;
}

export async function startLoopbackServer(answer: RequestListener): Promise<LoopbackServer> {
  const server = createServer(answer);
  // Port 0 lets the system pick a free one, so servers can run side by side; it is known only
  // after listening.
  await new Promise<void>((resolve) => server.listen(0, '127.0.0.1', resolve));
  const host = `127.0.0.1:${(server.address() as AddressInfo).port}`;
  return {
    address: `http://${host}`,
    host,
    close: () =>
      new Promise((resolve) => {
        server.close(() => resolve());
        // Closing alone would wait for connections that are still open.
        server.closeAllConnections();
      }),
  };
}
