import { failureOf, isRateLimited } from '../http/clientErrors';
import { wait } from '../motion/wait';

const LAST_ATTEMPT = 2;
const LONGEST_WAIT_MS = 2000;
const FIRST_WAIT_MS = 800;

/** The server's Retry-After in milliseconds: it sends seconds or a date. */
function askedWait(value: unknown): number | undefined {
  const { retryAfter } = failureOf(value);
  if (typeof retryAfter !== 'string' || retryAfter.trim() === '') return undefined;
  const seconds = Number(retryAfter);
  if (!Number.isNaN(seconds)) return seconds >= 0 ? seconds * 1000 : undefined;
  const date = Date.parse(retryAfter);
  return Number.isNaN(date) ? undefined : Math.max(0, date - Date.now());
}

/** Repeats a call that the server has put off, at most twice and only while somebody still wants the answer. */
export async function retryRateLimit<Result>(fn: () => Promise<Result>, alive: () => boolean): Promise<Result> {
  for (let attempt = 0; ; attempt += 1) {
    const [outcome] = await Promise.allSettled([fn()]);
    const value = outcome.status === 'fulfilled' ? outcome.value : outcome.reason;
    if (isRateLimited(value) && attempt < LAST_ATTEMPT && alive()) {
      await wait(Math.min(LONGEST_WAIT_MS, askedWait(value) ?? FIRST_WAIT_MS * 2 ** attempt));
      if (alive()) continue;
    }
    if (outcome.status === 'rejected') throw outcome.reason;
    return outcome.value;
  }
}
