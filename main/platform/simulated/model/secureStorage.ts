/*
 * Encrypts and decrypts texts with AES-256-GCM under one key held in memory. Both directions first
 * check availability and reject without it. The result carries its own nonce and tag, so
 * decrypting needs nothing but the bytes and the same key.
 */
import { createCipheriv, createDecipheriv, randomBytes } from 'node:crypto';
import type { SecureStorageService } from '../../platform';

const NONCE_LENGTH = 12;
const TAG_LENGTH = 16;

/** Stands for the system's key store; the key lives as long as whoever holds it. */
export class SimulatedSecureStorage implements SecureStorageService {
  readonly #key: Uint8Array;
  readonly #isReady: () => boolean;
  /** False: the system has no key store. */
  isWorking = true;

  constructor(isReady: () => boolean, key: Uint8Array = randomBytes(32)) {
    this.#isReady = isReady;
    this.#key = key;
  }

  async isAvailable(): Promise<boolean> {
    return this.isWorking && this.#isReady();
  }

  async encrypt(text: string): Promise<Uint8Array> {
    await this.#assertAvailable();
    // GCM must not see a nonce twice under one key, so each text gets a new one.
    const nonce = randomBytes(NONCE_LENGTH);
    const cipher = createCipheriv('aes-256-gcm', this.#key, nonce);
    const encrypted = Buffer.concat([cipher.update(text, 'utf8'), cipher.final()]);
    // Layout: 12 bytes of nonce, 16 of tag, then the ciphertext, as long as the UTF-8 text.
    // "hello" gives 33 bytes; decrypt cuts at the same offsets.
    return new Uint8Array(Buffer.concat([nonce, cipher.getAuthTag(), encrypted]));
  }

  async decrypt(bytes: Uint8Array): Promise<string> {
    await this.#assertAvailable();
    const decipher = createDecipheriv('aes-256-gcm', this.#key, bytes.subarray(0, NONCE_LENGTH));
    // The tag has to be set before final(), which throws when the bytes or the key don't match it.
    decipher.setAuthTag(bytes.subarray(NONCE_LENGTH, NONCE_LENGTH + TAG_LENGTH));
    const text = Buffer.concat([decipher.update(bytes.subarray(NONCE_LENGTH + TAG_LENGTH)), decipher.final()]);
    return text.toString('utf8');
  }

  async #assertAvailable(): Promise<void> {
    if (!(await this.isAvailable())) throw new Error('Encryption is not available.');
  }
}
