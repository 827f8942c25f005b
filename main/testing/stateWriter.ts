/*
 * Saves two kinds of state without end, in the user-data folder and with the hex storage key given
 * as arguments. The loop has no exit, so the process must be killed from outside.
 */
import { join } from 'node:path';
import { SecureStorage } from '../account/secureStorage';
import { writeAtomic } from '../core/atomicFile';
import { installPlatform } from '../platform/platform';
import { createSimulatedDesktop } from '../platform/simulated/desktop';

/** A process that does nothing but save its state, until somebody kills it. */
const [userData = '', storageKey = ''] = process.argv.slice(2);
installPlatform(createSimulatedDesktop({ folders: { userData }, storageKey: Buffer.from(storageKey, 'hex') }));

for (let round = 0; ; round += 1) {
  const letter = String.fromCharCode(97 + (round % 26));
  // One letter fills both values in a round, 'a' to 'z' and then 'a' again, so two letters within
  // one value would betray a torn save.
  await Promise.all([
    writeAtomic(join(userData, 'state.json'), letter.repeat(1_000_000)),
    SecureStorage.getInstance().setToken(letter.repeat(100_000), 'access'),
  ]);
  // Sent once, when both saves of the first round are done, so a reader knows that there is state
  // to find.
  if (round === 0) process.stdout.write('saved');
}
