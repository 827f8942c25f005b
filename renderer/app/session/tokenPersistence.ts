import type { Middleware } from '@reduxjs/toolkit';
import { localLogger } from '../log/localLogger';
import { loginSuccess, logout, refreshTokenFailure, refreshTokenSuccess } from './authSlice';
import { secureStorage } from './secureStorage';
import type { TokenPair } from './sessionBridge';

let lastJob: Promise<void> = Promise.resolve();

/** Settles when the tokens of every action dispatched so far lie where other windows find them. */
export const waitForTokenPersistence = (): Promise<void> => lastJob;

/** One job at a time, in the order of the actions. */
function queue(job: () => Promise<readonly boolean[]>, failureText: string): void {
  lastJob = lastJob.then(async () => {
    const isDone = await job().then(
      (results) => results.every(Boolean),
      () => false,
    );
    if (!isDone) localLogger.warn('auth', failureText);
  });
}

function storeTokens(token: string, refreshToken: string | null | undefined): void {
  queue(
    () =>
      Promise.all([
        // First: a program killed in between must not keep a new access token beside another account's refresh token.
        typeof refreshToken === 'string' ? secureStorage.setToken(refreshToken, 'refresh') : true,
        token ? secureStorage.setToken(token, 'access') : true,
      ]),
    '登录凭证未能写入安全存储，重启后需要重新登录',
  );
}

function persist(action: unknown): void {
  if (loginSuccess.match(action)) {
    const { token, refreshToken }: TokenPair = action.payload;
    // An empty text takes the place of the previous account's refresh token.
    storeTokens(token, refreshToken || '');
  } else if (refreshTokenSuccess.match(action)) {
    const { token, refreshToken }: TokenPair = action.payload;
    storeTokens(token, refreshToken || null);
  } else if (logout.match(action) || refreshTokenFailure.match(action)) {
    queue(async () => [await secureStorage.clearTokens()], 'stored tokens not cleared');
  }
}

/** Queues before the state changes: what subscribers dispatch in answer must be stored after it. */
export const tokenPersistence: Middleware = () => (next) => (action) => {
  persist(action);
  return next(action);
};
