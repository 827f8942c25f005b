/*
 * Holds the Redux thunks for the session and for a world's detail. Those of the session reject
 * through `rejectWithValue` with a text ready to show, so reducers and callers don't meet a raw
 * error. The detail thunk resolves even for a failure, and its envelope's `code` has to be
 * checked. They share one HTTP client, taken when the module loads.
 */
import { createAsyncThunk } from '@reduxjs/toolkit';
import i18next from 'i18next';
import * as v from 'valibot';
import { APIErrorCode, type ApiEnvelope, isSuccess } from '../http/ApiEnvelope';
import { ApiRequestError } from '../http/ApiRequestError';
import { handleApiError } from '../http/clientErrors';
import { httpClientBuilder } from '../http/httpClient';
import type { RequestOptions } from '../http/requestOptions';
import { type CurrentUser, readCurrentUser } from '../session/currentUser';
import type { TokenPair } from '../session/sessionBridge';
import { BAD_GATEWAY, readAnswer } from './contentCalls';
import { getDesktopExchangeError } from './desktopExchangeError';
import { EmojiPackDetail } from './worldCard';

type UserChanges = Partial<Pick<CurrentUser, 'firstName' | 'lastName'>>;

const client = httpClientBuilder.getInstance();

const ACCOUNT_PATH = '/api/v1/auth/me';

export const logoutAsync = createAsyncThunk('auth/swaggerLogout', async (_, { rejectWithValue }) => {
  try {
    // `skipAuthRefresh` asks the client not to renew the session that is just being ended.
    await client.post('/api/v1/auth/logout', {}, { showError: false, skipAuthRefresh: true });
    return null;
  } catch (error) {
    return rejectWithValue(handleApiError(error, '退出登录失败').message);
  }
});

export const fetchUserAsync = createAsyncThunk(
  'auth/swaggerGetCurrentUser',
  async (options: Pick<RequestOptions, 'showError'> | undefined, { rejectWithValue }) => {
    try {
      const { data: envelope } = await client.get<ApiEnvelope>(ACCOUNT_PATH, options);
      // Two things must hold: the envelope says success and its data reads as a user. Either
      // failing gives null and so a rejection.
      const user = envelope.code === APIErrorCode.SUCCESS ? readCurrentUser(envelope.data) : null;
      // `rejectWithValue` returns its result rather than throwing, so the `catch` below doesn't
      // see it. The server's own message goes first, and an empty one gives way to the general
      // text.
      return user ?? rejectWithValue(envelope.message || i18next.t('获取用户信息失败'));
    } catch (error) {
      return rejectWithValue(handleApiError(error, '获取用户信息失败').message);
    }
  },
);

export const updateUserAsync = createAsyncThunk(
  'auth/swaggerUpdateUser',
  async (changes: UserChanges, { rejectWithValue }) => {
    try {
      const { data: envelope } = await client.patch<ApiEnvelope>(ACCOUNT_PATH, changes);
      const user = envelope.code === APIErrorCode.SUCCESS ? readCurrentUser(envelope.data) : null;
      // The user comes from the server's answer, not from the changes sent, so the caller gets
      // what was really stored.
      return user ?? rejectWithValue(i18next.t('更新用户信息失败'));
    } catch (error) {
      return rejectWithValue(handleApiError(error, '更新用户信息失败').message);
    }
  },
);

/** Trades what the browser brought back for the tokens. */
export const exchangeDesktopAuthAsync = createAsyncThunk(
  'auth/swaggerExchangeDesktopAuth',
  async (proof: { readonly code: string; readonly state: string }, { rejectWithValue }) => {
    try {
      const options = { showError: false, skipAuthRefresh: true };
      const response = await client.post<ApiEnvelope<TokenPair | null>>(
        '/api/v1/auth/desktop/exchange',
        proof,
        options,
      );
      // Hands on the whole envelope without looking at its `code`; `data` may be null, so the
      // caller has to check before using the tokens.
      return response.data;
    } catch (error) {
      return rejectWithValue(getDesktopExchangeError(error));
    }
  },
);

export interface WorldDetailArgs {
  readonly id?: number | string | null;
  readonly showError?: boolean;
}

/** Resolves with a failure too: its `code` then says which. */
export const getEmojiPackDetailAsync = createAsyncThunk(
  'emojiPacks/swaggerGetEmojiPackDetail',
  async ({ id, showError = true }: WorldDetailArgs): Promise<ApiEnvelope<EmojiPackDetail | null>> => {
    // Null and undefined become an empty text and are answered with 400 without a request, whereas
    // the number 0 becomes "0" and is sent.
    const idText = String(id ?? '');
    if (!idText) return { code: 400, message: i18next.t('缺少商品ID'), data: null };
    const url = `/api/v1/emoji-packs/${idText}/detail`;
    try {
      const { data: envelope } = await client.get<ApiEnvelope>(url, { showError });
      // The refusal keeps its code and message, but its data is dropped, since it was never
      // checked as a detail.
      if (!isSuccess(envelope)) return { ...envelope, data: null };
      // Null is a permitted answer here. Data of another shape makes `readAnswer` throw, and the
      // `catch` below turns that into an envelope with code 502.
      return { ...envelope, data: readAnswer(url, v.nullable(EmojiPackDetail), envelope.data) };
    } catch (error) {
      // A proxy that finds no server knows nothing of the world either.
      const isMisled = error instanceof ApiRequestError && error.isForeign && error.status === APIErrorCode.NOT_FOUND;
      // So 404 is left for a refusal by the content server itself, and callers may take that code
      // to mean that the world is gone.
      return handleApiError(isMisled ? new ApiRequestError('', BAD_GATEWAY) : error, '获取商品详情失败');
    }
  },
);
