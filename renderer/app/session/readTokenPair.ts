import * as v from 'valibot';
import { spare } from '../../../shared/records';
import type { TokenPair } from './sessionBridge';

const Tokens = spare(
  v.object({ token: v.pipe(v.string(), v.nonEmpty()), refreshToken: spare(v.string(), null) }),
  null,
);

/** The tokens that a sign-in or a refresh has brought; null for an answer without an access token. */
export const readTokenPair = (data: unknown): TokenPair | null => v.parse(Tokens, data);
