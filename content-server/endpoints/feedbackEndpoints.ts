import type { Answer, ApiRequest, Endpoint } from '../protocol/endpoint';
import type { ServerState } from '../protocol/serverState';
import { messages } from './messages';

/** Takes what a person writes from the account page. The answer is a flat record, outside the envelope. */
export function feedbackEndpoints(state: ServerState): readonly Endpoint[] {
  let lastId = 0;
  state.onReset(() => {
    lastId = 0;
  });

  function take({ account, body, language }: ApiRequest): Answer {
    if (!account) return { refuse: 401 };
    const text = body instanceof FormData ? body.get('message') : null;
    if (typeof text !== 'string' || text.trim() === '' || text.length > 1000) {
      return { refuse: 422, message: messages.feedbackLength[language] };
    }
    lastId += 1;
    const hasLog = body instanceof FormData && body.has('logFile');
    return flat({ success: true, feedbackId: lastId, feedbackLogId: hasLog ? lastId : null });
  }

  // An expired token of a living session will do: the application doesn't renew it for this call.
  return [{ method: 'POST', path: '/notifier/feedback', access: 'session', answer: take }];
}

function flat(record: object): Answer {
  return { raw: JSON.stringify(record), type: 'application/json; charset=utf-8' };
}
