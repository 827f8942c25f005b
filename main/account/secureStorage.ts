import { readFileSync, renameSync, rmSync, statSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { setTimeout as pause } from 'node:timers/promises';
import type { TokenType } from '../../shared/channels';
import { log } from '../core/log';
import { platform } from '../platform/platform';

type Tokens = { readonly [Type in TokenType]?: unknown };

const SIGNED_OUT: Tokens = { access: '', refresh: '' };

/** When to read: virus scanners and backups keep a file to themselves for a moment. */
const READ_DELAYS_MS = [0, 50, 200];

function parseTokens(text: string): Tokens {
  try {
    const data: unknown = JSON.parse(text);
    if (typeof data === 'object' && data !== null && !Array.isArray(data)) return data;
  } catch {
    // The parser's own message quotes the text, and this one gets logged.
  }
  throw new Error('The token file holds no record.');
}

/**
 * Keeps the signed-in account's tokens in a file that only the system's secure storage can read. Calls wait for each
 * other, so that the two tokens of one sign-in never overwrite each other.
 */
export class SecureStorage {
  static #instance: SecureStorage | null = null;

  static getInstance(): SecureStorage {
    SecureStorage.#instance ??= new SecureStorage();
    return SecureStorage.#instance;
  }

  readonly storagePath = join(platform().folders.userData, 'tokens.enc');
  /** Holds the newest record for as long as somebody else's grip on the file above keeps it from its place. */
  readonly #newerPath = `${this.storagePath}.tmp`;
  /** What the disk couldn't take, sign-outs too, counts as long as the program lives. */
  #unsaved: Tokens = {};
  /** The same, encrypted already: a quit leaves no time for that. */
  #rest: Uint8Array | null = null;

  #lastTurn: Promise<unknown> = Promise.resolve();

  isEncryptionAvailable(): Promise<boolean> {
    return platform().secureStorage.isAvailable();
  }

  /** True when the disk holds the token now. */
  setToken(token: string, type: TokenType): Promise<boolean> {
    return this.#inTurn(() => {
      this.#unsaved = { ...this.#unsaved, [type]: token };
      return this.#save();
    });
  }

  getToken(type: TokenType): Promise<string | null> {
    return this.#inTurn(() => this.#readPatiently(type));
  }

  /** True when the next start will find no tokens. */
  clearTokens(): Promise<boolean> {
    return this.#inTurn(() => {
      this.#unsaved = SIGNED_OUT;
      this.#rest = null;
      return this.#remove() || this.#save();
    });
  }

  /** The last chance of what the disk hasn't taken yet. */
  saveRest(): void {
    if (this.#unsaved === SIGNED_OUT && this.#remove()) return;
    try {
      if (this.#rest) this.#writeFile(this.#rest);
    } catch (error) {
      log.error('SecureStorage: Failed to save tokens at the end', error);
    }
  }

  #inTurn<Result>(act: () => Result | Promise<Result>): Promise<Result> {
    const turn = this.#lastTurn.then(act);
    // Its own caller hears of its failure.
    this.#lastTurn = turn.catch(() => {});
    return turn;
  }

  async #readPatiently(type: TokenType): Promise<string | null> {
    let failure: unknown;
    for (const delayMs of READ_DELAYS_MS) {
      if (delayMs > 0) await pause(delayMs);
      try {
        return await this.#read(type);
      } catch (error) {
        failure = error;
      }
    }
    log.error('SecureStorage: Failed to get token', failure);
    return null;
  }

  async #read(type: TokenType): Promise<string | null> {
    const isAvailable = await this.isEncryptionAvailable();
    // Whoever kept the file from us may have let go.
    if (isAvailable && Object.keys(this.#unsaved).length > 0) await this.#save();
    const token = this.#unsaved[type] ?? (isAvailable ? (await this.#readData())[type] : null);
    return typeof token === 'string' && token !== '' ? token : null;
  }

  async #save(): Promise<boolean> {
    if (!(await this.isEncryptionAvailable())) {
      log.error('SecureStorage: Encryption is not available');
      return false;
    }
    try {
      // A whole pair needs nothing of a file that may be out of reach.
      const isPair = 'access' in this.#unsaved && 'refresh' in this.#unsaved;
      const tokens = isPair ? this.#unsaved : { ...(await this.#readData()), ...this.#unsaved };
      this.#rest = await platform().secureStorage.encrypt(JSON.stringify(tokens));
      this.#writeFile(this.#rest);
      this.#forgetUnsaved();
      return true;
    } catch (error) {
      log.error('SecureStorage: Failed to save token', error);
      return false;
    }
  }

  #forgetUnsaved(): void {
    this.#unsaved = {};
    this.#rest = null;
  }

  #remove(): boolean {
    try {
      // The newer file last: without it the older one would count again.
      rmSync(this.storagePath, { force: true });
      rmSync(this.#newerPath, { force: true });
      this.#forgetUnsaved();
      return true;
    } catch (error) {
      log.error('SecureStorage: Failed to clear tokens', error);
      return false;
    }
  }

  /** Throws while a file can't be read: it may hold a living session. */
  async #readData(): Promise<Tokens> {
    const newer = await this.#readFile(this.#newerPath);
    if (newer) this.#replaceOlder();
    return newer ?? (await this.#readFile(this.storagePath)) ?? {};
  }

  /** A damaged file is never kept: a program killed while it writes leaves one, too. */
  async #readFile(path: string): Promise<Tokens | null> {
    if (!statSync(path, { throwIfNoEntry: false })?.isFile()) return null;
    const bytes = readFileSync(path);
    try {
      return parseTokens(await platform().secureStorage.decrypt(bytes));
    } catch (error) {
      log.warn('SecureStorage: Failed to decrypt data, resetting storage', error);
      this.#reset(path);
      return null;
    }
  }

  #reset(path: string): void {
    try {
      rmSync(path, { force: true });
    } catch (error) {
      log.error('SecureStorage: Failed to reset storage', error);
    }
  }

  #writeFile(bytes: Uint8Array): void {
    // One that a killed process left would keep its mode.
    rmSync(this.#newerPath, { force: true });
    writeFileSync(this.#newerPath, bytes, { mode: 0o600, flush: true });
    this.#replaceOlder();
  }

  #replaceOlder(): void {
    try {
      renameSync(this.#newerPath, this.storagePath);
    } catch (error) {
      log.warn('SecureStorage: Token file not replaced yet', error);
    }
  }
}
