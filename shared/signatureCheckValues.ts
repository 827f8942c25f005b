/** Requests with the signatures that the content server expects: the tests of both signers run through them. */
export const SIGNATURE_KEY = '0123456789abcdef'.repeat(4);
export const SIGNED_AT = 1_760_000_000;
export const SIGNATURE_NONCE = '00112233445566778899aabbccddeeff';
export const SIGNATURE_REQUEST_ID = '3f2504e0-4f89-41d3-9a0c-0305e82c3301';

const BEARER = 'Bearer test-access-token';

export const SIGNATURE_CHECK_VALUES: readonly {
  method: string;
  target: string;
  authorization?: string;
  body?: unknown;
  signature: string;
}[] = [
  {
    method: 'GET',
    target: '/api/v1/emoji-packs?sort=recommended&limit=36&styles[]=paper&styles[]=clay&page=1&_t=1760000000123',
    signature: 'be80da01224c6d4f8e12ed62895cc142cb23061474b49f487c46291f8e81e738',
  },
  {
    method: 'POST',
    target: '/api/v1/auth/logout',
    authorization: BEARER,
    body: {},
    signature: '7ae8d79a32a8b25ce87f43ced44aad03ad1972b143592d2fa6ca529a4718cd43',
  },
  {
    method: 'POST',
    target: '/api/v1/auth/email/code',
    body: {
      turnstileToken: 'tok-0123456789',
      flowSecret: 's3cret',
      flowId: 'flow_0123456789abcdef',
      email: 'ann@example.com',
    },
    signature: '4d2545135e378d0cd0a0d4bac359f5a7726ff0e7bb38de1823960c117421d465',
  },
  {
    method: 'PUT',
    target: '/api/v1/clock-favorites/501',
    authorization: BEARER,
    signature: '5e4012e4bf9eb2d4b0f575480c92fa33c3452819ac5c987dd8c00f9a7d9ec3ad',
  },
  {
    method: 'PATCH',
    target: '/api/v1/clock-settings/501',
    authorization: BEARER,
    body: { bedside: { scale: null } },
    signature: '66cd9d7e8ae64d1a588a5f6a604ee509a96fc038ab76d94a530ffee99fb9660c',
  },
];
