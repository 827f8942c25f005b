import type { AxiosError, AxiosResponse, InternalAxiosRequestConfig } from 'axios';
import { redactSensitive } from '../../../shared/redaction';
import type { RequestOptions } from './requestOptions';

export const LogLevel = { NONE: 0, ERROR: 1, WARN: 2, INFO: 3, DEBUG: 4 } as const;
export type LogLevel = (typeof LogLevel)[keyof typeof LogLevel];

function print(
  mark: string,
  request: RequestOptions | undefined,
  outcome: string,
  label: string,
  detail: object,
): void {
  const method = request?.method?.toUpperCase() ?? 'UNKNOWN';
  console.group(`${mark} [${new Date().toISOString()}] ${method} ${request?.url ?? 'unknown'}${outcome}`);
  console.log(label, detail);
  console.groupEnd();
}

/** The developer's view of the traffic; release builds print nothing. */
export const LogManager = {
  enabled(options: RequestOptions | undefined, level: LogLevel): boolean {
    return (
      globalThis.desktopBridge?.env.BUILD_MODE === 'development' &&
      options?.showLog !== false &&
      (options?.logLevel ?? LogLevel.INFO) >= level
    );
  },

  logRequest(request: InternalAxiosRequestConfig): void {
    if (!LogManager.enabled(request, LogLevel.INFO)) return;
    const { method, url, baseURL, params, data, headers, timeout, metadata } = request;
    print('🚀', request, '', '📋 请求详情:', {
      method,
      url,
      baseURL,
      params: redactSensitive(params),
      data: redactSensitive(data),
      headers: redactSensitive(headers),
      timeout,
      requestId: metadata?.requestId,
    });
  },

  logResponse(response: AxiosResponse, durationMs: number): void {
    const { config, status, statusText, headers, data } = response;
    if (!LogManager.enabled(config, LogLevel.INFO)) return;
    print(status >= 200 && status < 300 ? '✅' : '❌', config, ` - ${status}`, '📊 响应详情:', {
      status,
      statusText,
      duration: `${durationMs}ms`,
      headers: redactSensitive(headers),
      data: redactSensitive(data),
      requestId: config.metadata?.requestId,
    });
  },

  logError(error: Partial<AxiosError>): void {
    const { config, response, message } = error;
    if (!LogManager.enabled(config, LogLevel.ERROR)) return;
    print('❌', config, ` - ${response?.status ?? 'NETWORK_ERROR'}`, '💥 错误详情:', {
      message,
      status: response?.status,
      statusText: response?.statusText,
      responseData: redactSensitive(response?.data),
      headers: redactSensitive(response?.headers),
      requestId: config?.metadata?.requestId,
    });
  },
};
