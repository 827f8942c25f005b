/*
 * Takes a posted form with a message and an optional log, and appends both to the feedback list of
 * the server state, which a reset empties. A refused message leaves the list untouched.
 */
import type { Answer, ApiRequest, Endpoint } from '../protocol/endpoint';
import type { EncryptedLog, ServerState } from '../protocol/serverState';
import { messages } from './messages';

const maxLength = 1000;

/** Takes what a person writes from the account page. The answer is a flat record, outside the envelope. */
export function feedbackEndpoints({ feedback, onReset }: ServerState): readonly Endpoint[] {
  onReset(() => {
    // Emptied in place, because the server state holds this same array; a new one would leave the
    // old entries there.
    feedback.length = 0;
  });

  async function take({ account, body, language }: ApiRequest): Promise<Answer> {
    if (!account) return { refuse: 401 };
    // Any other body counts as an empty form, so it ends in the 422 below instead of an exception.
    const form = body instanceof FormData ? body : new FormData();
    const message = textOf(form, 'message');
    // Only the blank test trims: 1000 characters pass and 1001 are refused, spaces included.
    if (message.trim() === '' || message.length > maxLength) {
      return { refuse: 422, message: messages.feedbackLength[language] };
    }
    const log = await readLog(form);
    const id = feedback.push({ accountId: account.id, message, source: textOf(form, 'source'), log });
    // push returns the new length, so the first entry gets id 1. The log shares that id, or is
    // null where none came.
    return flat({ success: true, feedbackId: id, feedbackLogId: log && id });
  }

  return [{ method: 'POST', path: '/notifier/feedback', access: 'account', answer: take }];
}

function textOf(form: FormData, name: string): string {
  const value = form.get(name);
  return typeof value === 'string' ? value : '';
}

async function readLog(form: FormData): Promise<EncryptedLog | null> {
  const file = form.get('logFile');
  if (!(file instanceof Blob)) return null;
  return {
    algorithm: textOf(form, 'logEncryptionAlgorithm'),
    key: textOf(form, 'logEncryptionKey'),
    iv: textOf(form, 'logEncryptionIv'),
    fileName: textOf(form, 'logFileName'),
    file: Buffer.from(await file.arrayBuffer()).toString('base64'),
  };
}

function flat(record: object): Answer {
  return { raw: JSON.stringify(record), type: 'application/json; charset=utf-8' };
}
