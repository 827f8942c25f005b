import type { AxiosInstance, AxiosResponse, InternalAxiosRequestConfig } from 'axios';
import type { ApiEnvelope } from './ApiEnvelope';
import type { RequestOptions } from './requestOptions';

/** Sends a request once more, signed afresh; `changes` are laid over its options. */
export const sendAgain = (
  client: AxiosInstance,
  request: InternalAxiosRequestConfig,
  changes: RequestOptions,
): Promise<AxiosResponse<ApiEnvelope>> =>
  // The client has serialised the body in place.
  client.request({ ...request, data: request.metadata?.body, ...changes });
