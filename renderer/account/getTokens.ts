import { membersOf } from '../../shared/membersOf';
import type { TokenPair } from '../app/session/sessionBridge';

/** The server answers with the tokens themselves or with an envelope around them. Null without an access token. */
export function getTokens(reply: unknown): TokenPair | null {
  const outer = membersOf(reply);
  const inner = membersOf(outer.data);
  const read = (name: 'token' | 'refreshToken') =>
    [outer[name], inner[name]].find((value): value is string => typeof value === 'string' && value !== '');
  const token = read('token');
  return token ? { token, refreshToken: read('refreshToken') } : null;
}
