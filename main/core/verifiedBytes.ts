import { createHash } from 'node:crypto';

/** SHA-256 in lower-case hexadecimal digits. */
export const checksum = (bytes: Uint8Array): string => createHash('sha256').update(bytes).digest('hex');

export interface VerifiedBytes {
  readonly buffer: Uint8Array;
  readonly sha256: string;
}

export function verifyBytes(bytes: Uint8Array, maxBytes: number, expectedSha256?: string): VerifiedBytes {
  if (bytes.byteLength > maxBytes) throw new Error('资源文件过大');
  const sha256 = checksum(bytes);
  if (expectedSha256 !== undefined && expectedSha256.toLowerCase() !== sha256) throw new Error('资源文件校验失败');
  return { buffer: bytes, sha256 };
}
