import * as v from 'valibot';
import { spare } from '../../../shared/records';
import type { TokenPair } from './sessionBridge';

const Tokens = v.object({
  token: v.pipe(v.string(), v.nonEmpty()),
  refreshToken: spare(v.string(), null),
} satisfies Record<keyof TokenPair, v.GenericSchema>);

/** The tokens that a sign-in or a refresh has brought; null for an answer without an access token. */
export function readTokenPair(data: unknown): TokenPair | null {
  const tokens = v.safeParse(Tokens, data);
  return tokens.success ? tokens.output : null;
}
