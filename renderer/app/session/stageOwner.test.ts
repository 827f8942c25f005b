/*
 * Checks whose local state a token opens, with the claims encoded as unpadded base64url, as in a
 * JWT. Each row runs signed in and signed out; a signed-out session is the guest's, whatever its
 * token holds.
 */
import { expect, it } from 'vitest';
import { stageOwner } from './stageOwner';

const tokenOf = (claims: string) => `head.${Buffer.from(claims).toString('base64url')}.tail`;

// An id of 0 is a real owner, while an empty id or unreadable claims give null.
it.each([
  ['a number', tokenOf('{"id":0}'), 'user:0'],
  ['a text', tokenOf('{"name":"Søren 🐟>>>","id":"01HX"}'), 'user:01HX'],
  ['an empty text', tokenOf('{"id":""}'), null],
  ['nothing', tokenOf('null'), null],
  ['no JSON', tokenOf('id'), null],
  ['no claims', 'token', null],
])('names the owner of local state by a token with %s', (_name, token, owner) => {
  expect(stageOwner({ isAuthenticated: true, token })).toBe(owner);
  expect(stageOwner({ isAuthenticated: false, token })).toBe('guest');
});
