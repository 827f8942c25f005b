import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import {
  SIGNATURE_CHECK_VALUES,
  SIGNATURE_KEY,
  SIGNATURE_NONCE,
  SIGNATURE_REQUEST_ID,
  SIGNED_AT,
} from '../../shared/signatureCheckValues';
import { buildMainProcessSignatureHeaders } from './requestSigning';

const settings = vi.hoisted(() => ({ APP_HTTP_SIGNATURE_SECRET: '' }));

vi.mock('./buildSettings', () => ({ buildSettings: settings }));
vi.mock('node:crypto', async (original) => ({
  ...(await original<typeof import('node:crypto')>()),
  randomBytes: () => Buffer.from(SIGNATURE_NONCE, 'hex'),
  randomUUID: () => SIGNATURE_REQUEST_ID,
}));

beforeEach(() => {
  vi.useFakeTimers({ now: SIGNED_AT * 1000 + 999 });
  settings.APP_HTTP_SIGNATURE_SECRET = SIGNATURE_KEY;
});
afterEach(() => vi.useRealTimers());

it.each(SIGNATURE_CHECK_VALUES)('signs $method $target', ({ target, signature, ...request }) => {
  expect(buildMainProcessSignatureHeaders({ ...request, url: `https://content.example${target}` })).toEqual({
    'x-signature': signature,
    'x-timestamp': String(SIGNED_AT),
    'x-nonce': SIGNATURE_NONCE,
    'x-request-id': SIGNATURE_REQUEST_ID,
  });
});

it('signs form data as an empty object, whatever its parts', () => {
  const request = { method: 'POST', url: 'https://content.example/api/v1/notifier/feedback' };
  expect(buildMainProcessSignatureHeaders({ ...request, body: { text: 'hello' }, multipart: true })).toEqual(
    buildMainProcessSignatureHeaders({ ...request, body: {} }),
  );
});

it('signs nothing without a key', () => {
  settings.APP_HTTP_SIGNATURE_SECRET = '';
  expect(buildMainProcessSignatureHeaders({ method: 'GET', url: 'https://content.example/' })).toEqual({});
});
