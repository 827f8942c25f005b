import { expect, it } from 'vitest';
import { redactSensitive } from './redaction';

const HIDDEN = '[REDACTED]';

it.each([
  ['headers', { Authorization: 'Bearer abc', 'Set-Cookie': ['a=1'] }, { Authorization: HIDDEN, 'Set-Cookie': HIDDEN }],
  ['tokens in a body text', ' {"data":{"refresh_token":"abc"}}', { data: { refresh_token: HIDDEN } }],
  ['a body text inside a record', { body: '[{"captchaToken":1}]' }, { body: [{ captchaToken: HIDDEN }] }],
  ['a whole record under a secret name', { userPassword: { old: 'a' } }, { userPassword: HIDDEN }],
  ['sign-in codes, not status codes', [{ code: '123456' }, { code: 404 }], [{ code: HIDDEN }, { code: 404 }]],
  ['only whole names of codes and hashes', { authCode: 'a', hashValue: 'b' }, { authCode: 'a', hashValue: 'b' }],
  ['what a value becomes in JSON', { toJSON: () => ({ token: 'abc' }) }, { token: HIDDEN }],
  ['a date', new Date(0), '1970-01-01T00:00:00.000Z'],
  ['a text that is no JSON', ' {token: abc', ' {token: abc'],
])('redacts %s', (_, value, shown) => {
  expect(redactSensitive(value)).toEqual(shown);
});

it('keeps what an error says', () => {
  const error = new TypeError('no such world');
  expect(redactSensitive({ error })).toEqual({
    error: { name: 'TypeError', message: 'no such world', stack: error.stack },
  });
});

it('ends at the depth limit, also in a record that holds itself', () => {
  const inner = { text: 'deep', f: {} };
  expect(redactSensitive({ a: { b: { c: { d: { e: inner, text: 'kept' } } } } })).toEqual({
    a: { b: { c: { d: { e: '[Truncated]', text: 'kept' } } } },
  });
  const ring: Record<string, unknown> = {};
  ring.ring = ring;
  expect(JSON.stringify(redactSensitive(ring))).toContain('[Truncated]');
});
