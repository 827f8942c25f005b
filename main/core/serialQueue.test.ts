/*
 * Checks that the queue holds back a quick operation until a slow one has failed, and still runs
 * it.
 */
import { expect, it } from 'vitest';
import { createSerialQueue } from './serialQueue';

it('runs one after the other, and a failure is for its own caller alone', async () => {
  const inTurn = createSerialQueue();
  const steps: string[] = [];
  const slow = inTurn(async () => {
    steps.push('begins');
    await new Promise((resolve) => setTimeout(resolve, 5));
    steps.push('ends');
    throw new Error('slow');
  });
  const quick = inTurn(async () => steps.push('quick'));
  await expect(slow).rejects.toThrow('slow');
  // The 3 is what push returns: the length after the third step.
  expect([await quick, steps]).toEqual([3, ['begins', 'ends', 'quick']]);
});
