import { membersOf } from '../../shared/membersOf';
import { readTokenPair } from '../app/session/readTokenPair';
import type { TokenPair } from '../app/session/sessionBridge';

/** The server answers with the tokens themselves or with an envelope around them. */
export const getTokens = (reply: unknown): TokenPair | null =>
  readTokenPair(reply) ?? readTokenPair(membersOf(reply).data);
