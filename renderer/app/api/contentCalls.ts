import type { Method } from 'axios';
import type { GenericSchema, InferOutput } from 'valibot';
import { readRecord } from '../../../shared/records';
import { type ApiEnvelope, isSuccess } from '../http/ApiEnvelope';
import { ApiRequestError } from '../http/ApiRequestError';
import { httpClientBuilder } from '../http/httpClient';
import type { RequestOptions } from '../http/requestOptions';
import { localLogger } from '../log/localLogger';
import { getSessionBridge } from '../session/sessionBridge';

/** What a proxy in between answers when it couldn't make sense of the server. */
export const BAD_GATEWAY = 502;

async function send(options: RequestOptions): Promise<unknown> {
  const { data: envelope } = await httpClientBuilder
    .getInstance()
    .request<ApiEnvelope>({ ...options, showError: options.showError ?? false });
  // What is read gets checked by its record; of a change, nothing but the envelope says that it was made.
  if (envelope.isBare && options.method !== 'get') throw new ApiRequestError('', BAD_GATEWAY);
  if (isSuccess(envelope)) return envelope.data;
  throw new ApiRequestError(envelope.message || 'Request failed', envelope.code);
}

/** An answer as the record that it should be; one that isn't is a failed request like any other. */
export function readAnswer<Schema extends GenericSchema>(
  url: string,
  schema: Schema,
  answer: unknown,
): InferOutput<Schema> {
  try {
    return readRecord(schema, answer, (faults) => localLogger.warn('content', 'items left out', { url, faults }));
  } catch (error) {
    localLogger.warn('content', 'answer not understood', { url, error });
    // Without a text: whoever tells the user has one.
    throw new ApiRequestError('', BAD_GATEWAY);
  }
}

/** Reads what a guest may see too. */
export async function feedGet<Schema extends GenericSchema>(
  url: string,
  schema: Schema,
  options?: RequestOptions,
): Promise<InferOutput<Schema>> {
  return readAnswer(url, schema, await send({ ...options, method: 'get', url }));
}

/** For the signed-in account only; refused when the session changes before the request has left. */
export async function feedSend(method: Method, url: string, options?: RequestOptions): Promise<unknown> {
  const { token, sessionEpoch } = getSessionBridge().getAuth();
  if (!token) throw new ApiRequestError('Unauthorized', 401);
  return send({ ...options, method, url, sessionEpoch });
}

/** Reads what belongs to the signed-in account. */
export async function accountGet<Schema extends GenericSchema>(
  url: string,
  schema: Schema,
  options?: RequestOptions,
): Promise<InferOutput<Schema>> {
  return readAnswer(url, schema, await feedSend('get', url, options));
}
