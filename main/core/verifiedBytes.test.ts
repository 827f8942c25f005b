import { expect, it } from 'vitest';
import { checksum, verifyBytes } from './verifiedBytes';

const BYTES = new TextEncoder().encode('abc');
const DIGEST = 'ba7816bf8f01cfea414140de5dae2223b00361a396177a9cb410ff61f20015ad';

it('accepts what is no larger than allowed and has the expected digest', () => {
  const verified = { buffer: BYTES, sha256: DIGEST };
  expect(verifyBytes(BYTES, 3)).toEqual(verified);
  expect(verifyBytes(BYTES, 3, DIGEST.toUpperCase())).toEqual(verified);
  expect(() => verifyBytes(BYTES, 2, DIGEST)).toThrow('资源文件过大');
  for (const other of [checksum(new Uint8Array()), '']) {
    expect(() => verifyBytes(BYTES, 3, other)).toThrow('资源文件校验失败');
  }
});
