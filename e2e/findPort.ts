import { once } from 'node:events';
import { createServer } from 'node:net';

/** Below those that the system gives to whoever asks for any. */
const [FIRST, LAST] = [20_000, 32_000];

/** A port that stays free while an application ends and starts again: no test that asks for any port gets it meanwhile. */
export async function findPort(): Promise<number> {
  const port = FIRST + Math.floor((LAST - FIRST) * Math.random());
  const server = createServer();
  try {
    await once(server.listen(port, '127.0.0.1'), 'listening');
  } catch {
    return findPort();
  }
  await once(server.close(), 'close');
  return port;
}
