import { existsSync, readFileSync, renameSync, rmSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import type { TokenType } from '../../shared/channels';
import { log } from '../core/log';
import { platform } from '../platform/platform';

type Tokens = { readonly [Type in TokenType]?: unknown };

function parseTokens(text: string): Tokens {
  try {
    const data: unknown = JSON.parse(text);
    if (typeof data === 'object' && data !== null) return data;
  } catch {
    // The parser's own message quotes the text, and this one gets logged.
  }
  throw new Error('The token file holds no record.');
}

/**
 * Keeps the signed-in account's tokens in a file that only the system's secure storage can read. All calls block, so
 * that the two tokens of one sign-in never overwrite each other.
 */
export class SecureStorage {
  static #instance: SecureStorage | null = null;

  static getInstance(): SecureStorage {
    SecureStorage.#instance ??= new SecureStorage();
    return SecureStorage.#instance;
  }

  readonly storagePath = join(platform().folders.userData, 'tokens.enc');
  /** Tokens that the file couldn't take live as long as the program: without them no window would be signed in. */
  #unsaved: Tokens = {};

  isEncryptionAvailable(): boolean {
    return platform().secureStorage.isAvailable();
  }

  /** True when the file holds the token now. */
  async setToken(token: string, type: TokenType): Promise<boolean> {
    const unsaved = { ...this.#unsaved, [type]: token };
    this.#unsaved = unsaved;
    if (!this.isEncryptionAvailable()) {
      log.error('SecureStorage: Encryption is not available');
      return false;
    }
    try {
      this.#writeData({ ...this.#readData(), ...unsaved });
      this.#unsaved = {};
      return true;
    } catch (error) {
      log.error('SecureStorage: Failed to save token', error);
      return false;
    }
  }

  async getToken(type: TokenType): Promise<string | null> {
    const token = this.#unsaved[type] ?? (this.isEncryptionAvailable() ? this.#readData()[type] : null);
    return typeof token === 'string' && token !== '' ? token : null;
  }

  /** True when no token file is left. */
  async clearTokens(): Promise<boolean> {
    this.#unsaved = {};
    try {
      rmSync(this.storagePath, { force: true });
      return true;
    } catch (error) {
      log.error('SecureStorage: Failed to clear tokens', error);
      return false;
    }
  }

  /** A file that can't be read is never kept. */
  #readData(): Tokens {
    if (!existsSync(this.storagePath)) return {};
    try {
      return parseTokens(platform().secureStorage.decrypt(readFileSync(this.storagePath)));
    } catch (error) {
      log.warn('SecureStorage: Failed to decrypt data, resetting storage', error);
      this.#reset();
      return {};
    }
  }

  #reset(): void {
    try {
      rmSync(this.storagePath, { force: true });
    } catch (error) {
      log.error('SecureStorage: Failed to reset storage', error);
    }
  }

  #writeData(tokens: Tokens): void {
    const temporary = `${this.storagePath}.tmp`;
    // One that a killed process left would keep its mode.
    rmSync(temporary, { force: true });
    writeFileSync(temporary, platform().secureStorage.encrypt(JSON.stringify(tokens)), { mode: 0o600, flush: true });
    renameSync(temporary, this.storagePath);
  }
}
