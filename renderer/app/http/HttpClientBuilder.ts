import axios, { AxiosError, type AxiosInstance, type AxiosResponse, type InternalAxiosRequestConfig } from 'axios';
import i18next from 'i18next';
import { clientVersionOf } from '../../../shared/buildSettings';
import { localLogger } from '../log/localLogger';
import { secureStorage } from '../session/secureStorage';
import { getSessionBridge } from '../session/sessionBridge';
import { SESSION_REPLACED, TokenRefreshManager } from '../session/TokenRefreshManager';
import { ToastManager } from '../toast/ToastManager';
import { appVersion } from '../version';
import { type ApiEnvelope, normalizeResponse, retryAfterOf } from './ApiEnvelope';
import { ApiRequestError } from './ApiRequestError';
import { getContentContextHeaders } from './contentContext';
import { responseErrorMessage, statusMessage } from './errorTexts';
import { LogManager } from './LogManager';
import { INVALID_SIGNATURE, isServersOwn, readRefusal } from './refusal';
import type { RequestOptions } from './requestOptions';
import { sendAgain } from './sendAgain';
import { SignatureHeaderBuilder } from './signatureHeaderBuilder';

/** Where a content server on the developer's machine listens; for pages whose build names no other. */
export const LOCAL_CONTENT_SERVER = 'http://127.0.0.1:4010';

const TIMEOUT_MS = 10_000;
const CLIENT_VERSION = clientVersionOf(appVersion);

/** Its 401 is the token's end. */
const isLastTry = ({ skipAuthRefresh, _retry }: RequestOptions): boolean => Boolean(skipAuthRefresh || _retry);

/** The page's way to the content server: stamps and signs every request, words every failure. */
export class HttpClientBuilder {
  readonly #baseURL: string;
  readonly #instance: AxiosInstance;
  readonly #signer = new SignatureHeaderBuilder(localLogger.warn);
  readonly #refresher: TokenRefreshManager;
  #requestCount = 0;

  constructor(baseURL?: string) {
    this.#baseURL = baseURL || LOCAL_CONTENT_SERVER;
    localLogger.info('config', 'content server', {
      resolvedBaseURL: this.#baseURL,
      passedBaseURL: baseURL || '(none)',
      clientVersion: CLIENT_VERSION,
    });
    this.#instance = axios.create({
      baseURL: this.#baseURL,
      timeout: TIMEOUT_MS,
      headers: { 'Content-Type': 'application/json' },
    });
    this.#refresher = new TokenRefreshManager(
      this.#instance,
      () => this.clearToken(),
      (sendLogout, reason) => this.handleUnauthorized(sendLogout, reason),
    );
    this.setupInterceptors();
  }

  getInstance(): AxiosInstance {
    return this.#instance;
  }

  setupInterceptors(): void {
    this.#instance.interceptors.request.use(async (request) => {
      try {
        return await this.#prepare(request);
      } catch (error) {
        // With the request, so that a silent one also fails silently.
        throw error instanceof ApiRequestError ? error : AxiosError.from(error as Error, undefined, request);
      }
    });
    this.#instance.interceptors.response.use(
      (response) => {
        const { startTime } = response.config.metadata ?? {};
        LogManager.logResponse(response, startTime === undefined ? 0 : Date.now() - startTime);
        return normalizeResponse(response);
      },
      (error) => {
        LogManager.logError(error);
        return this.handleError(error);
      },
    );
  }

  async #prepare(request: InternalAxiosRequestConfig): Promise<InternalAxiosRequestConfig> {
    const { getAuth } = getSessionBridge();
    request.metadata = {
      requestId: this.generateRequestId(request),
      sessionEpoch: request.metadata?.sessionEpoch ?? getAuth().sessionEpoch,
      startTime: Date.now(),
      body: request.data,
    };
    const { headers } = request;
    const token = headers.has('Authorization') ? null : await this.getToken();
    if (token) headers.set('Authorization', `Bearer ${token}`);
    headers.set(getContentContextHeaders());
    headers.set('x-client-version', CLIENT_VERSION);
    if ((request.method ?? 'get') === 'get') request.params = { ...request.params, _t: Date.now() };

    const signature = await this.#signer.build(request, this.#baseURL);
    if (request.sessionEpoch !== undefined && request.sessionEpoch !== getAuth().sessionEpoch) {
      throw new ApiRequestError(i18next.t('登录状态已变更'), 401);
    }
    headers.set(signature);
    LogManager.logRequest(request);
    return request;
  }

  /** Answers with the response of the repeated request when new tokens could mend the failure. */
  async handleError(error: unknown): Promise<AxiosResponse<ApiEnvelope>> {
    if (error instanceof ApiRequestError || axios.isCancel(error)) throw error;
    const { config: request, response, code } = error as AxiosError;
    const status = response?.status ?? 500;
    const refusal = readRefusal(response?.data);
    const { errors, reason } = refusal ?? {};
    const isForeign = !isServersOwn(refusal, status);
    // The engine itself repeats a request whose connection breaks, with a signature that counts only once.
    if (reason === INVALID_SIGNATURE && request && !request._isSignedAgain) {
      return sendAgain(this.#instance, request, { _isSignedAgain: true });
    }
    const serverText = responseErrorMessage(response?.data);
    let message = serverText ?? i18next.t('请求失败');
    let isNews = true;

    // A stranger's 401 may be worth a new token, but it ends no session.
    if (status === 401 && refusal && request && !(isForeign && isLastTry(request))) {
      // No message is set for a request of an earlier session: the user knows that it has ended.
      isNews = false;
      const repeated = await this.#refresher.tryRefresh(request, (text) => {
        message = text;
        isNews = true;
      });
      if (repeated) return repeated;
    } else {
      message = serverText ?? statusMessage(status, message, code);
    }

    if (isNews && request?.showError !== false && reason !== SESSION_REPLACED) {
      if (status === 429) ToastManager.error('操作太频繁，请稍后再试');
      else ToastManager.error('请求失败', message);
    }
    const failure = new ApiRequestError(message, status, errors, reason);
    failure.isForeign = isForeign;
    if (status === 429) failure.retryAfter = retryAfterOf(response?.headers);
    throw failure;
  }

  /** Signs this page out, and with `sendLogout` every other window too. */
  handleUnauthorized(sendLogout: boolean, reason?: string): void {
    try {
      getSessionBridge().logout();
      localLogger.info('auth', '已清除本地认证状态');
    } catch (error) {
      localLogger.error('auth', '清除认证状态失败', error);
      this.clearToken();
    }
    if (sendLogout) globalThis.desktopBridge?.ipc.sendMessage('app-logout', reason);
  }

  generateRequestId({ method, url }: RequestOptions): string {
    this.#requestCount += 1;
    return `${method?.toLowerCase()}-${url}-${this.#requestCount}`;
  }

  /** Pages that never read the session into their store send the stored token. */
  async getToken(): Promise<string | null> {
    // While the store is out of reach a request goes out as a guest's.
    return getSessionBridge().getAuth().token || secureStorage.getToken('access').catch(() => null);
  }

  clearToken(): void {
    secureStorage.clearTokens().catch((error) => localLogger.warn('auth', 'stored tokens not cleared', error));
  }
}
