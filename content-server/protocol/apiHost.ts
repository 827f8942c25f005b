/*
 * Takes an API request from its headers to the sent answer. The body is read first because the
 * signature check needs it; the check's result is stored in the log entry, from which
 * `refuseCaller` reads it later. A planned fault may then answer instead. Otherwise the caller is
 * judged before the user's token, and only then does the endpoint run.
 */
import type { IncomingMessage, ServerResponse } from 'node:http';
import type { Answer, ApiRequest, Endpoint } from './endpoint';
import { sendAnswer } from './envelope';
import { type Faults, playFault } from './faults';
import { type Language, readCountry, readLanguage } from './language';
import { readBody } from './readBody';
import type { TakeRequest } from './requestLimit';
import type { LogEntry } from './requestLog';
import type { FindEndpoint, Match } from './router';
import type { ServerState } from './serverState';
import type { Account, Sessions, TokenLook } from './sessions';
import type { SignatureCheck } from './signature';
import { wordings } from './wordings';

export interface ApiHost {
  readonly state: ServerState;
  readonly findEndpoint: FindEndpoint;
  readonly signatures: SignatureCheck;
  readonly allowUnsigned: boolean;
  readonly sessions: Sessions;
  readonly findAccount: (id: number) => Account | null;
  readonly faults: Faults;
  /** Null: no limit. */
  readonly takeRequest: TakeRequest | null;
}

type Headers = ApiRequest['headers'];

export const apiRoot = '/api/v1';

/** Answers one request below `/api/v1`. */
export async function answerApiRequest(
  host: ApiHost,
  request: IncomingMessage,
  response: ServerResponse,
  entry: LogEntry,
): Promise<void> {
  const headers = request.headers as Headers;
  const language = readLanguage(request.headers);
  // The slice doesn't check the prefix, so callers must pass only paths that begin with `apiRoot`:
  // `/api/v1/today` becomes `/today`.
  const match = host.findEndpoint(entry.method, entry.path.slice(apiRoot.length));
  const body = await readBody(request);
  // Unknown paths and browser pages skip the signature and the request limit alike; an unknown
  // path ends as a 404.
  const isSigned = match !== null && match.endpoint.access !== 'browser';
  if (isSigned) entry.signature = checkSignature(host, entry, headers, body, match.endpoint.isDownload ?? false);

  // Taken after the signature check, so the entry has its result even when the fault answers. A
  // fault that merely delays returns false, and the request goes on as usual.
  const fault = host.faults.take(entry.method, entry.path);
  if (fault && (await playFault(fault, response))) return;

  const refusal = isSigned ? refuseCaller(host, match.endpoint, entry, request.socket.remoteAddress, language) : null;
  const answer = refusal ?? (match ? await askEndpoint(host, match, entry, headers, body, language) : { refuse: 404 });
  sendAnswer(response, answer, language);
}

/** What the caller's program has to answer for, before anybody asks who its user is. */
function refuseCaller(
  host: ApiHost,
  endpoint: Endpoint,
  { signature }: LogEntry,
  clientAddress: string | undefined,
  language: Language,
): Answer | null {
  // Counting comes before the signature is judged, so badly signed calls use up the limit too.
  // Callers without a known address share the empty key.
  const retryAfter = endpoint.isDownload ? 0 : (host.takeRequest?.(clientAddress ?? '') ?? 0);
  if (retryAfter > 0) return { refuse: 429, retryAfter };
  // Before the token: a wrong computer clock must not look like a dead session.
  if (signature === 'valid' || signature === 'unsigned') return null;
  return { refuse: 403, reason: 'invalidSignature', message: wordings.invalidSignature[language] };
}

function askEndpoint(
  { state, sessions, findAccount }: ApiHost,
  { endpoint, params }: Match,
  { method, path, query }: LogEntry,
  headers: Headers,
  body: unknown,
  language: Language,
): Answer | Promise<Answer> {
  const token = readBearer(headers.authorization);
  const look: TokenLook = token ? sessions.look(token) : { status: 'unknown' };
  // Only 'account' endpoints insist on a living token. An expired one still names its account for
  // 'session' endpoints, whereas a 'feed' endpoint gets null and answers as for a stranger.
  if (endpoint.access === 'account' && look.status !== 'living') return refuseToken(look);
  const isKnown = look.status === 'living' || (look.status === 'expired' && endpoint.access === 'session');
  return endpoint.answer({
    method,
    path: path.slice(apiRoot.length),
    params,
    query: new URLSearchParams(query),
    body,
    headers,
    language,
    country: readCountry(headers['x-storefront-country']),
    account: isKnown ? findAccount(look.accountId) : null,
    now: state.now(),
    server: state.addresses(),
  });
}

/**
 * A multipart form counts as an empty object here, so its fields and files aren't part of what is
 * checked.
 */
function checkSignature(host: ApiHost, entry: LogEntry, headers: Headers, body: unknown, mayRepeat: boolean) {
  const result = host.signatures.check(
    {
      method: entry.method,
      path: entry.path,
      query: entry.query,
      authorization: headers.authorization,
      idempotencyKey: headers['x-idempotency-key'],
      body: body instanceof FormData ? {} : body,
    },
    headers,
    mayRepeat,
  );
  // Only a missing signature can be excused; a wrong one keeps its result and leads to 403 even
  // when `allowUnsigned` is set.
  return result === 'missing' && host.allowUnsigned ? 'unsigned' : result;
}

/**
 * The scheme may be in any case, but exactly one space and one unbroken token must follow: `bearer
 * abc` gives `abc`, `Bearer a b` gives null.
 */
export function readBearer(authorization: string | undefined): string | null {
  return authorization?.match(/^Bearer (\S+)$/i)?.[1] ?? null;
}

/**
 * Sets a reason only when another sign-in replaced the session; unknown, expired and otherwise
 * ended tokens get a bare 401.
 */
export function refuseToken(look: TokenLook): Answer {
  const isReplaced = look.status === 'ended' && look.end === 'replaced';
  return { refuse: 401, ...(isReplaced ? { reason: 'sessionReplaced' } : {}) };
}
