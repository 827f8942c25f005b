import { AxiosHeaders, type AxiosInstance, type AxiosResponse, type InternalAxiosRequestConfig } from 'axios';
import i18next from 'i18next';
import type { TokenType } from '../../../shared/channels';
import { APIErrorCode, type ApiEnvelope, isSuccess } from '../http/ApiEnvelope';
import { ApiRequestError } from '../http/ApiRequestError';
import { INVALID_SIGNATURE } from '../http/refusal';
import { sendAgain } from '../http/sendAgain';
import type { TextKey } from '../languages/resources';
import { localLogger } from '../log/localLogger';
import { ToastManager } from '../toast/ToastManager';
import { readTokenPair } from './readTokenPair';
import { withRefreshLock } from './refreshLock';
import { secureStorage } from './secureStorage';
import { getSessionBridge, type SessionBridge, type TokenPair } from './sessionBridge';

/** The server's reason when the account has signed in on another computer. */
export const SESSION_REPLACED = 'sessionReplaced';

const REFRESH_PATH = '/api/v1/auth/refresh';

/** A proxy wants a password, somebody was too slow, it came too early or too often. */
const PASSING_STATUSES: readonly number[] = [407, 408, 425, 429];

/** True unless the content server itself has judged the token. */
const isPassing = ({ status, reason, isForeign }: ApiRequestError): boolean =>
  isForeign || reason === INVALID_SIGNATURE || status >= 500 || PASSING_STATUSES.includes(status);

type Answer = AxiosResponse<ApiEnvelope>;

interface RenewedToken {
  readonly token: string;
  /** Found in the token store, where another window had put it: it may have expired since. */
  readonly adopted: boolean;
}

interface Waiter {
  readonly resolve: (token: string, adopted: boolean) => void;
  readonly reject: (error: unknown) => void;
}

/** One renewal, for all requests of the page that wait meanwhile. */
interface RefreshCycle {
  readonly session: SessionBridge;
  /** The header that the server has refused. */
  readonly authorization: string;
  readonly refreshToken: string;
  readonly hasSessionChanged: () => boolean;
}

const bearer = (token: string) => `Bearer ${token}`;

const authorizationOf = (request: InternalAxiosRequestConfig) => String(request.headers.get('Authorization') ?? '');

/** As all windows share it; while that can't be read, as this one holds it. */
function currentToken(type: TokenType): Promise<string | null> {
  const { token, refreshToken } = getSessionBridge().getAuth();
  return secureStorage.getToken(type).catch(() => (type === 'access' ? token : refreshToken));
}

const sessionChanged = () => new Error(i18next.t('登录状态已变更'));

/** Turns the 401s of one HTTP client into one token refresh, and ends the session when none can succeed. */
export class TokenRefreshManager {
  isRefreshing = false;
  readonly queue: Waiter[] = [];
  readonly #instance: AxiosInstance;
  readonly #clearToken: () => void;
  readonly #handleUnauthorized: (sendLogout: boolean, reason?: string) => void;
  /** The last token that came from the server itself and not from another window. */
  #refreshedToken: string | null = null;

  constructor(
    instance: AxiosInstance,
    clearToken: () => void,
    handleUnauthorized: (sendLogout: boolean, reason?: string) => void,
  ) {
    this.#instance = instance;
    this.#clearToken = clearToken;
    this.#handleUnauthorized = handleUnauthorized;
  }

  /** Resolves with null when the request can't be repeated and its 401 stands. */
  async tryRefresh(request: InternalAxiosRequestConfig, setMessage: (text: string) => void): Promise<Answer | null> {
    const { getAuth } = getSessionBridge();
    const sentIn = request.metadata?.sessionEpoch;
    const hasSessionMoved = () => sentIn !== undefined && sentIn !== getAuth().sessionEpoch;
    const endSession = (text: TextKey) => {
      setMessage(i18next.t(text));
      // First, so that no other window finds its tokens gone before it hears why.
      this.#handleUnauthorized(true);
      this.#clearToken();
      return null;
    };

    if (request.url === REFRESH_PATH) {
      setMessage(i18next.t('登录已过期，请重新登录'));
      return null;
    }
    const authorization = authorizationOf(request);
    if (!authorization) {
      setMessage(i18next.t('未授权，请重新登录'));
      return null;
    }
    if (hasSessionMoved()) return null;
    if (request.skipAuthRefresh || request._retry) return endSession('未授权，请重新登录');

    const { token } = getAuth();
    if (!this.isRefreshing && token && authorization !== bearer(token)) {
      return this.#sendAgain(request, token, token !== this.#refreshedToken);
    }
    const refreshToken = await currentToken('refresh');
    if (hasSessionMoved()) return null;
    return refreshToken ? this.enqueue(request, refreshToken) : endSession('登录已过期，请重新登录');
  }

  /** Waits for the running cycle or starts one, then repeats the request. */
  enqueue(request: InternalAxiosRequestConfig, refreshToken: string): Promise<Answer> {
    const answer = new Promise<Answer>((resolve, reject) => {
      this.queue.push({ resolve: (token, adopted) => resolve(this.#sendAgain(request, token, adopted)), reject });
    });
    if (!this.isRefreshing) void this.#runCycle(authorizationOf(request), refreshToken);
    return answer;
  }

  /** A request that fails again ends the session, unless its token was adopted and may itself have expired. */
  #sendAgain(request: InternalAxiosRequestConfig, token: string, adopted: boolean): Promise<Answer> {
    return sendAgain(this.#instance, request, {
      headers: new AxiosHeaders(request.headers).set('Authorization', bearer(token)),
      skipAuthRefresh: false,
      _retry: !adopted,
    });
  }

  async #runCycle(authorization: string, refreshToken: string): Promise<void> {
    this.isRefreshing = true;
    const session = getSessionBridge();
    const { sessionEpoch } = session.getAuth();
    const hasSessionChanged = () => session.getAuth().sessionEpoch !== sessionEpoch;
    const cycle: RefreshCycle = { session, authorization, refreshToken, hasSessionChanged };
    try {
      // A failure is dealt with under the lock too: the next window must find the outcome, not repeat the call.
      const { token, adopted } = await withRefreshLock(() =>
        this.#renew(cycle).catch((error) => this.#recover(cycle, error)),
      );
      this.isRefreshing = false;
      this.process(null, token, adopted);
    } catch (error) {
      this.isRefreshing = false;
      this.process(error, null);
    }
  }

  async #renew(cycle: RefreshCycle): Promise<RenewedToken> {
    const { session, authorization, refreshToken, hasSessionChanged } = cycle;
    if (hasSessionChanged()) throw sessionChanged();
    const stored = await currentToken('access');
    if (hasSessionChanged()) throw sessionChanged();
    if (stored && authorization !== bearer(stored)) return this.#adopt(cycle);
    // Another window has ended the session while this one waited, and is about to say so.
    if (!stored && !(await currentToken('refresh'))) throw sessionChanged();

    const tokens = await this.refreshAccessToken(refreshToken);
    if (hasSessionChanged()) throw sessionChanged();
    await session.refreshSucceeded(tokens);
    if (hasSessionChanged()) throw sessionChanged();
    this.#refreshedToken = tokens.token;
    return { token: tokens.token, adopted: false };
  }

  async #adopt({ session, hasSessionChanged }: RefreshCycle): Promise<RenewedToken> {
    const token = await secureStorage.getToken('access');
    const refreshToken = await secureStorage.getToken('refresh');
    if (!token || hasSessionChanged()) throw sessionChanged();
    session.adoptStoredTokens({ token, refreshToken });
    localLogger.info('auth', '采用其他窗口的凭证');
    return { token, adopted: true };
  }

  /** Only the server's refusal of the newest refresh token ends the session; after anything else the tokens stay. */
  async #recover(cycle: RefreshCycle, error: unknown): Promise<RenewedToken> {
    const { session, refreshToken, hasSessionChanged } = cycle;
    const refusal = error instanceof ApiRequestError ? error : undefined;
    let stored: string | null = null;
    let isTransient = refusal !== undefined && isPassing(refusal);
    try {
      stored = await secureStorage.getToken('refresh');
    } catch {
      isTransient = true;
    }
    // With nothing stored any more, another window has ended the session and tells this one.
    const isFinal = refusal !== undefined && !isTransient && stored === refreshToken;
    const { status, reason } = refusal ?? {};
    localLogger.info('auth', '刷新失败', { status, reason, recoverable: !isFinal });

    if (hasSessionChanged()) throw error;
    if (stored && stored !== refreshToken && !isTransient) {
      return this.#adopt(cycle).catch(() => {
        throw error;
      });
    }
    if (isFinal) await this.#endSession(session, refusal);
    throw error;
  }

  async #endSession(session: SessionBridge, { message, reason }: ApiRequestError): Promise<void> {
    const tokensCleared = session.refreshFailed(message || i18next.t('刷新 Token 失败'));
    localLogger.info('auth', '会话结束', { reason });
    if (reason !== SESSION_REPLACED) ToastManager.error('请求失败', '登录已过期，请重新登录');
    this.#handleUnauthorized(true, reason);
    this.#clearToken();
    await tokensCleared;
  }

  async refreshAccessToken(refreshToken: string): Promise<TokenPair> {
    const { data: envelope } = await this.#instance.post<ApiEnvelope>(
      REFRESH_PATH,
      {},
      { headers: { Authorization: bearer(refreshToken) }, showError: false, skipAuthRefresh: true, _retry: true },
    );
    if (!isSuccess(envelope)) {
      throw new ApiRequestError(envelope.message || i18next.t('刷新 Token 失败'), envelope.code);
    }
    const tokens = envelope.code === APIErrorCode.SUCCESS ? readTokenPair(envelope.data) : null;
    // No refusal, but an answer that went wrong on its way: the session may well be alive.
    if (!tokens) throw new ApiRequestError(i18next.t('刷新 Token 失败'), 502);
    return tokens;
  }

  process(error: unknown, token: string | null, adopted = false): void {
    for (const waiter of this.queue.splice(0)) {
      if (error) waiter.reject(error);
      else if (token) waiter.resolve(token, adopted);
      else waiter.reject(new Error(i18next.t('刷新 Token 失败')));
    }
  }
}
