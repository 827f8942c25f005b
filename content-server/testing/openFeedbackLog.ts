import { constants, createDecipheriv, privateDecrypt } from 'node:crypto';
import { readFileSync } from 'node:fs';
import { strFromU8, unzipSync } from 'fflate';
import type { EncryptedLog } from '../protocol/serverState';

const tagLength = 16;

/** Fits the public key that development builds carry. */
const privateKey = readFileSync(new URL('feedbackLogKey.pem', import.meta.url), 'utf8');

/** The log's files as its makers read them: name → text. Throws unless it was encrypted for them, and arrived whole. */
export function openFeedbackLog(log: EncryptedLog): Record<string, string> {
  const fromBase64 = (text: string) => Buffer.from(text, 'base64');
  const padding = constants.RSA_PKCS1_OAEP_PADDING;
  const key = privateDecrypt({ key: privateKey, padding, oaepHash: 'sha256' }, fromBase64(log.key));
  const file = fromBase64(log.file);
  const decipher = createDecipheriv('aes-256-gcm', key, fromBase64(log.iv));
  decipher.setAuthTag(file.subarray(-tagLength));
  const archive = Buffer.concat([decipher.update(file.subarray(0, -tagLength)), decipher.final()]);
  return Object.fromEntries(Object.entries(unzipSync(archive)).map(([name, bytes]) => [name, strFromU8(bytes)]));
}
