/*
 * Checks when `retryRateLimit` calls again and which outcome it hands back. The clock is fake and
 * starts at `NOW` for each test, so the recorded times are exact sums of the waits.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { ApiRequestError } from '../http/ApiRequestError';
import { retryRateLimit } from './retryRateLimit';

/**
 * One second before the date in the table below; the two have to change together.
 */
const NOW = Date.parse('2026-03-05T12:00:00Z');

beforeEach(() => void vi.useFakeTimers({ now: NOW }));
afterEach(() => void vi.useRealTimers());

const limited = (retryAfter?: string) => Object.assign(new ApiRequestError('later', 429), { retryAfter });

/** Milliseconds after the start at which the call was made. */
async function callTimes(answer: () => Promise<unknown>, isAlive: () => boolean = () => true) {
  const times: number[] = [];
  const call = () => {
    times.push(Date.now() - NOW);
    return answer();
  };
  // The rejection is turned into a value before the timers run, so it is never unhandled and both
  // endings can be compared.
  const outcome = retryRateLimit(call, isAlive).catch((error) => error);
  await vi.runAllTimersAsync();
  return { times, outcome: await outcome };
}

// Without a usable number the waits are 800 and 1600, hence 2400 for the third call. Ten seconds
// are cut to 2000 each time. The date is reached after the first wait, so the second is 0.
it.each([
  [undefined, [0, 800, 2400]],
  ['soon', [0, 800, 2400]],
  ['0.5', [0, 500, 1000]],
  ['10', [0, 2000, 4000]],
  ['0', [0, 0, 0]],
  ['Thu, 05 Mar 2026 12:00:01 GMT', [0, 1000, 1000]],
])('asked to wait for %s it calls at %o', async (retryAfter, expected) => {
  const { times, outcome } = await callTimes(() => Promise.reject(limited(retryAfter)));
  expect(times).toEqual(expected);
  expect(outcome).toMatchObject({ status: 429 });
});

it('takes an answer that says 429 like an error', async () => {
  const answers = [{ code: 429, retryAfter: '1' }, { code: 200 }];
  const { times, outcome } = await callTimes(async () => answers.shift());
  expect([times, outcome]).toEqual([[0, 1000], { code: 200 }]);
});

it('ends with the last outcome once nobody waits for it', async () => {
  // Still wanted at 0, so the wait of 800 begins; when it ends, 500 has passed and no second call
  // is made.
  const { times, outcome } = await callTimes(
    () => Promise.reject(limited()),
    () => Date.now() - NOW < 500,
  );
  expect([times, outcome]).toEqual([[0], expect.objectContaining({ status: 429 })]);
});

it('leaves other failures alone', async () => {
  const { times, outcome } = await callTimes(() => Promise.reject(new ApiRequestError('broken', 500)));
  expect([times, outcome]).toEqual([[0], expect.objectContaining({ status: 500 })]);
});
