import { webcrypto } from 'node:crypto';
import { readFile } from 'node:fs/promises';
import { basename } from 'node:path';
import { zipSync } from 'fflate';
import { isNoSuchFile } from '../core/isNoSuchFile';
import { olderFileOf } from '../core/logFile';

export const FEEDBACK_LOG_ALGORITHM = 'AES-GCM-256+RSA-OAEP-SHA256';

/** A ZIP archive of the log that only the holder of the private key can open. */
export interface EncryptedLogAttachment {
  readonly fileName: string;
  /** With the authentication tag at the end. */
  readonly encryptedBytes: ArrayBuffer;
  readonly algorithm: typeof FEEDBACK_LOG_ALGORITHM;
  /** The archive's own key, encrypted; base64. */
  readonly key: string;
  readonly iv: string;
}

const { subtle } = webcrypto;

/** Takes base64 of a DER SubjectPublicKeyInfo, with or without PEM armour. */
function importFeedbackLogPublicKey(text: string): Promise<webcrypto.CryptoKey> {
  const der = Buffer.from(text.replace(/-----[^-]+-----|\s/g, ''), 'base64');
  return subtle.importKey('spki', der, { name: 'RSA-OAEP', hash: 'SHA-256' }, false, ['encrypt']);
}

/** Null when there is none: a log that never grew too long has no older part. */
async function readIfThere(path: string): Promise<Uint8Array | null> {
  try {
    return await readFile(path);
  } catch (error) {
    if (isNoSuchFile(error)) return null;
    throw error;
  }
}

async function zipLog(path: string): Promise<Uint8Array<ArrayBuffer>> {
  const olderPath = olderFileOf(path);
  const log = await readFile(path);
  const older = await readIfThere(olderPath);
  return zipSync({ [basename(path)]: log, ...(older && { [basename(olderPath)]: older }) });
}

export async function createEncryptedLogAttachment(path: string, publicKey: string): Promise<EncryptedLogAttachment> {
  const makersKey = await importFeedbackLogPublicKey(publicKey);
  const archive = await zipLog(path);
  const key = await subtle.generateKey({ name: 'AES-GCM', length: 256 }, true, ['encrypt']);
  const iv = webcrypto.getRandomValues(new Uint8Array(12));
  const encryptedBytes = await subtle.encrypt({ name: 'AES-GCM', iv }, key, archive);
  const encryptedKey = await subtle.encrypt({ name: 'RSA-OAEP' }, makersKey, await subtle.exportKey('raw', key));
  return {
    fileName: `pc-logs-${Date.now()}.zip.enc`,
    encryptedBytes,
    algorithm: FEEDBACK_LOG_ALGORITHM,
    key: Buffer.from(encryptedKey).toString('base64'),
    iv: Buffer.from(iv).toString('base64'),
  };
}
