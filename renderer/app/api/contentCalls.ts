import type { Method } from 'axios';
import { type ApiEnvelope, isSuccess } from '../http/ApiEnvelope';
import { ApiRequestError } from '../http/ApiRequestError';
import { httpClientBuilder } from '../http/httpClient';
import type { RequestOptions } from '../http/requestOptions';
import { getSessionBridge } from '../session/sessionBridge';

async function send<Data>(options: RequestOptions): Promise<Data> {
  const { data: envelope } = await httpClientBuilder
    .getInstance()
    .request<ApiEnvelope<Data>>({ ...options, showError: options.showError ?? false });
  if (isSuccess(envelope)) return envelope.data;
  throw new ApiRequestError(envelope.message || 'Request failed', envelope.code);
}

/** Reads what a guest may see too. */
export function feedGet<Data>(url: string, options?: RequestOptions): Promise<Data> {
  return send({ ...options, method: 'get', url });
}

/** For the signed-in account only; refused when the session changes before the request has left. */
export async function feedSend<Data>(method: Method, url: string, options?: RequestOptions): Promise<Data> {
  const { token, sessionEpoch } = getSessionBridge().getAuth();
  if (!token) throw new ApiRequestError('Unauthorized', 401);
  return send({ ...options, method, url, sessionEpoch });
}

/** `feedSend` for reading. */
export const accountGet = <Data>(url: string, options?: RequestOptions): Promise<Data> => feedSend('get', url, options);
