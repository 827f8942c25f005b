import { type IncomingMessage, request as requestHttp } from 'node:http';
import { type RequestOptions, request as requestHttps } from 'node:https';
import type { WebRequest, WebResponse } from './platform';

/** One request by Node's own client: redirects are answers, and no connection outlives its request. */
export function requestPlainly(
  { address, method = 'GET', headers, body, signal }: WebRequest,
  trust: Pick<RequestOptions, 'rejectUnauthorized'> = {},
): Promise<WebResponse> {
  const url = new URL(address);
  const send = url.protocol === 'https:' ? requestHttps : requestHttp;
  return new Promise((resolve, reject) => {
    const request = send(url, { ...trust, method, headers, signal, agent: false }, (response) => {
      resolve({ status: response.statusCode ?? 0, headers: plainHeaders(response), body: response });
    });
    request.on('error', (error) => reject(signal?.aborted ? signal.reason : error));
    request.end(body);
  });
}

function plainHeaders({ headersDistinct }: IncomingMessage): Record<string, string> {
  return Object.fromEntries(Object.entries(headersDistinct).map(([name, values = []]) => [name, values.join(', ')]));
}
