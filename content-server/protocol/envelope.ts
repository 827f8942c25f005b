/*
 * Turns an `Answer` into an HTTP response. `sendAnswer` picks the form, `sendJson` serialises, and
 * both end in `send`, which adds the origin headers and the length. Preflights go out directly, as
 * they have a header set of their own.
 */
import type { ServerResponse } from 'node:http';
import type { Answer } from './endpoint';
import type { Language } from './language';
import { wordings } from './wordings';

/** On every answer, refusals included: without them a page can't even read why it was refused. */
const originHeaders = { 'Access-Control-Allow-Origin': '*', 'Access-Control-Expose-Headers': 'Retry-After' };

const preflightHeaders = {
  ...originHeaders,
  'Access-Control-Allow-Methods': 'GET, POST, PUT, PATCH, DELETE, OPTIONS',
  'Access-Control-Allow-Headers':
    'authorization, content-type, accept-language, x-custom-lang, x-time-zone, x-storefront-country, x-client-version, x-signature, x-timestamp, x-nonce, x-request-id, x-idempotency-key',
  'Access-Control-Max-Age': '600',
};

/**
 * A status that isn't listed gets no message unless the answer brings its own.
 */
const statusWordings: Readonly<Record<number, keyof typeof wordings>> = {
  401: 'signedOut',
  404: 'notFound',
  429: 'tooManyRequests',
  500: 'notAnswered',
};

export function sendPreflight(response: ServerResponse): void {
  response.writeHead(204, preflightHeaders).end();
}

export function sendAnswer(response: ServerResponse, answer: Answer, language: Language): void {
  if ('raw' in answer) {
    send(response, answer.status ?? 200, answer.raw, { 'Content-Type': answer.type, ...answer.headers });
  } else if ('refuse' in answer) {
    const { refuse: status, errors, reason, retryAfter, headers } = answer;
    const wording = statusWordings[status];
    // The answer's own message comes first, then the wording for the status, but not beside field
    // errors. JSON leaves out whatever stays undefined.
    const message = answer.message ?? (wording && !errors ? wordings[wording][language] : undefined);
    // The header needs whole seconds and is rounded up, so that nobody returns too early: 1.2
    // gives "2", while the body keeps 1.2.
    sendJson(
      response,
      status,
      { status, message, errors, reason, retryAfter },
      { ...(retryAfter === undefined ? {} : { 'Retry-After': String(Math.ceil(retryAfter)) }), ...headers },
    );
  } else {
    // Without the null, JSON would drop an undefined `data` and the envelope would lose its field.
    sendJson(response, 200, { code: 200, message: 'success', data: answer.data ?? null }, answer.headers);
  }
}

export function sendJson(
  response: ServerResponse,
  status: number,
  body: unknown,
  headers?: Readonly<Record<string, string>>,
): void {
  send(response, status, JSON.stringify(body), { 'Content-Type': 'application/json; charset=utf-8', ...headers });
}

export function send(
  response: ServerResponse,
  status: number,
  body: Uint8Array | string,
  headers: Readonly<Record<string, string>>,
): void {
  // A 304 describes the body that the client already has, so it carries neither body nor length.
  if (status === 304 || status === 204) {
    response.writeHead(status, { ...originHeaders, ...headers }).end();
    return;
  }
  const bytes = typeof body === 'string' ? Buffer.from(body) : body;
  // The length counts bytes, not characters: "é" is 2. It stands last so that no given header can
  // replace it, whereas the origin headers can be overridden.
  response.writeHead(status, { ...originHeaders, ...headers, 'Content-Length': bytes.byteLength });
  // HEAD gets the headers that GET would, length included, but no body.
  response.end(response.req.method === 'HEAD' ? undefined : bytes);
}
