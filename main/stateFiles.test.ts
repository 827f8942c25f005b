/*
 * Kills a real process in the middle of its saves and checks that the next start finds complete
 * files. The writer is bundled once; each run then gets its own user folder and key, is killed
 * after its delay, and has its state and token read back here through a simulated platform.
 */
import { spawn } from 'node:child_process';
import { randomBytes } from 'node:crypto';
import { once } from 'node:events';
import { mkdtempSync, readFileSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { fileURLToPath } from 'node:url';
import { build } from 'esbuild';
import { afterAll, beforeAll, expect, it } from 'vitest';
import { SecureStorage } from './account/secureStorage';
import { installPlatform } from './platform/platform';
import { createSimulatedDesktop } from './platform/simulated/desktop';

const KILLS = 12;
/** Every save waits for the disk, which may be busy with others' work. */
const PATIENCE_MS = 180_000;

let folder: string;
let writer: string;
beforeAll(async () => {
  folder = mkdtempSync(join(tmpdir(), 'brisquel-killed-'));
  writer = join(folder, 'writer.mjs');
  // Plain Node runs the writer, so its TypeScript and imports are first bundled into one module.
  await build({
    entryPoints: [fileURLToPath(new URL('testing/stateWriter.ts', import.meta.url))],
    outfile: writer,
    bundle: true,
    format: 'esm',
    platform: 'node',
  });
});
afterAll(() => rmSync(folder, { recursive: true, force: true }));

/** What lies in the user-data folder of a program that was killed some time after its first save. */
async function stateAfterKill(
  milliseconds: number,
): Promise<{ readonly state: string; readonly token: string | null }> {
  const userData = mkdtempSync(join(folder, 'user-'));
  // Writer and reader need the same key, or the saved token couldn't be read back here.
  const storageKey = randomBytes(32);
  const child = spawn(process.execPath, [writer, userData, storageKey.toString('hex')], {
    stdio: ['ignore', 'pipe', 'ignore'],
  });
  // The first output marks the first save; killed before it, the program might leave no file to
  // check.
  await once(child.stdout, 'data');
  await new Promise((resolve) => setTimeout(resolve, milliseconds));
  // This signal can't be caught, so the writer gets no chance to finish or clean up.
  child.kill('SIGKILL');
  await once(child, 'exit');
  // Runs overlap and share the installed platform, so no await may come between installing it and
  // asking for the token.
  installPlatform(createSimulatedDesktop({ folders: { userData }, storageKey }));
  const token = new SecureStorage().getToken('access');
  return { state: readFileSync(join(userData, 'state.json'), 'utf8'), token: await token };
}

/** One letter all the way is one save; two letters are a file between two of them. */
const isWhole = (text: string | null, length: number) =>
  text?.length === length && text === text.charAt(0).repeat(length);

it('a program killed while it saves finds a whole state at its next start', { timeout: PATIENCE_MS }, async () => {
  // Delays of 0, 2, 4 and so on up to 22 ms, taken from the end.
  const delays = Array.from({ length: KILLS }, (_, index) => index * 2);
  const oneByOne = async (): Promise<void> => {
    for (let delay = delays.pop(); delay !== undefined; delay = delays.pop()) {
      const { state, token } = await stateAfterKill(delay);
      // A missing token is not whole either, so null fails here too.
      expect([isWhole(state, 1_000_000), isWhole(token, 100_000)], `killed after ${delay} ms`).toEqual([true, true]);
    }
  };
  // Four runs at a time share the delays; taking one is synchronous, so none is used twice.
  await Promise.all(Array.from({ length: 4 }, oneByOne));
});
