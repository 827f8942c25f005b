import { setTimeout as pause } from 'node:timers/promises';
import type { Answer } from '../protocol/endpoint';

/** Begins the token of a bot check whose user chose how the request for a code shall end. */
export const endingPrefix = 'let-it-end-';

const refusals: ReadonlyMap<string, Answer> = new Map([
  ['expired', { refuse: 422, errors: { flow: 'invalidOrExpired' } }],
  ['tooOften', { refuse: 429, retryAfter: 30 }],
  ['lost', { refuse: 500 }],
]);
/** Longer than the application waits for an answer. */
const lateMs = 11_000;

/** The chosen refusal. null: the code goes out, perhaps late. */
export async function playEnding(turnstileToken: string): Promise<Answer | null> {
  if (!turnstileToken.startsWith(endingPrefix)) return null;
  const ending = turnstileToken.slice(endingPrefix.length);
  if (ending === 'late') await pause(lateMs);
  return refusals.get(ending) ?? null;
}
