/*
 * Starts a content server in this process, times signed requests to each listed path and prints
 * the median and the 95 % mark. A median at or over its limit marks the process as failed but lets
 * the remaining cases run, while a status other than 200 ends the run with an error. Client and
 * server are closed either way.
 */
import { randomBytes } from 'node:crypto';
import { runContentServer } from './main';
import { createSignedClient } from './testing/signedClient';

const rounds = 300;

/** What the lists may take over loopback, in milliseconds. */
const cases = [
  { name: '36 worlds', path: '/emoji-packs', query: { limit: 36, sort: 'recommended' }, limitMs: 5 },
  { name: '100 worlds', path: '/emoji-packs', query: { limit: 100, sort: 'recommended' }, limitMs: 10 },
  { name: 'today', path: '/today', query: { date: '2026-03-02' }, limitMs: 10 },
  { name: 'series', path: '/series', query: {}, limitMs: 5 },
] as const;

/** Asks a server of its own the way a page does, signed and with a warm connection, and prints what it took. */
export async function benchServer(): Promise<void> {
  // Server and client must share this secret.
  const secret = randomBytes(32).toString('hex');
  const server = await runContentServer({ projectFolder: process.cwd(), signatureSecret: secret });
  const client = createSignedClient({ apiUrl: server.apiUrl, secret });
  try {
    for (const { name, path, query, limitMs } of cases) {
      const times: number[] = [];
      let kilobytes = 0;
      // The thirty rounds below zero warm things up: their status is checked, but their times
      // aren't kept.
      for (let round = -30; round < rounds; round += 1) {
        const started = performance.now();
        const { status, bytes } = await client.get(path, { query });
        const took = performance.now() - started;
        if (status !== 200) throw new Error(`${path} answered ${status}`);
        kilobytes = bytes.length / 1024;
        if (round >= 0) times.push(took);
      }
      times.sort((a, b) => a - b);
      // Of 300 sorted times these are numbers 150 and 285, counted from zero.
      const [median = 0, slow = 0] = [times[Math.floor(rounds / 2)], times[Math.floor(rounds * 0.95)]];
      const verdict = median < limitMs ? 'ok' : `over ${limitMs} ms`;
      console.log(
        `${name.padEnd(12)} median ${median.toFixed(2)} ms, 95 % under ${slow.toFixed(2)} ms, ${kilobytes.toFixed(0)} KB  ${verdict}`,
      );
      // Setting exitCode instead of exiting lets the loop and the finally block finish.
      if (median >= limitMs) process.exitCode = 1;
    }
  } finally {
    client.close();
    await server.close();
  }
}
