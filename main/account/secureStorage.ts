import { readFileSync, renameSync, rmSync, statSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { setTimeout as pause } from 'node:timers/promises';
import type { TokenType } from '../../shared/channels';
import { log } from '../core/log';
import { createSerialQueue } from '../core/serialQueue';
import { platform } from '../platform/platform';

type Tokens = { readonly [Type in TokenType]?: unknown };

const SIGNED_OUT: Tokens = { access: '', refresh: '' };

/** When to read: virus scanners and backups keep a file to themselves for a moment. */
const READ_DELAYS_MS = [0, 50, 200];
/** Until a file or a key that stayed out of reach is tried again. */
const RETRY_MS = 30_000;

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
  /** What the disk holds, once that is known: whatever happens to the file later takes no session along. */
  #saved: Tokens | null = null;
  /** What the disk couldn't take, sign-outs too, counts as long as the program lives. */
  #unsaved: Tokens = {};
  /** The same, encrypted already: a quit leaves no time for that. */
  #rest: Uint8Array | null = null;
  #isOutOfReach = false;
  #retry: NodeJS.Timeout | undefined;

  readonly #inTurn = createSerialQueue();

  #greet = () => {};
  /** Resolves with the first session that this run knows of: the stored one, however late it can be read, or a new one. */
  readonly session = new Promise<void>((resolve) => {
    this.#greet = resolve;
  });

  isEncryptionAvailable(): Promise<boolean> {
    return platform().secureStorage.isAvailable();
  }

  /** True when the disk holds the token now. */
  setToken(token: string, type: TokenType): Promise<boolean> {
    return this.#inTurn(() => {
      this.#unsaved = { ...this.#unsaved, [type]: token };
      if (type === 'access' && token !== '') this.#greet();
      return this.#save();
    });
  }

  /** Null when there is none. Fails while nobody can tell: the file or its key is out of reach. */
  getToken(type: TokenType): Promise<string | null> {
    return this.#inTurn(async () => {
      // Whoever kept the file from us may have let go.
      if (Object.keys(this.#unsaved).length > 0 && (await this.isEncryptionAvailable())) await this.#save();
      const token = this.#unsaved[type] ?? (await this.#readPatiently())[type];
      if (typeof token !== 'string' || token === '') return null;
      if (type === 'access') this.#greet();
      return token;
    });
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

  /** Only the first failure waits and is told: many may ask while it lasts. */
  async #readPatiently(): Promise<Tokens> {
    let failure: unknown;
    for (const delayMs of this.#isOutOfReach ? [0] : READ_DELAYS_MS) {
      if (delayMs > 0) await pause(delayMs);
      try {
        const tokens = await this.#read();
        this.#isOutOfReach = false;
        return tokens;
      } catch (error) {
        failure = error;
      }
    }
    if (!this.#isOutOfReach) log.error('SecureStorage: Failed to get token', failure);
    this.#isOutOfReach = true;
    this.#tryLater();
    throw new Error('The stored tokens are out of reach.');
  }

  #tryLater(): void {
    this.#retry ??= setTimeout(() => {
      this.#retry = undefined;
      this.getToken('access').catch(() => {});
    }, RETRY_MS).unref();
  }

  async #save(): Promise<boolean> {
    if (!(await this.isEncryptionAvailable())) {
      log.error('SecureStorage: Encryption is not available');
      return false;
    }
    try {
      // A whole pair needs nothing of a file that may be out of reach.
      const isPair = 'access' in this.#unsaved && 'refresh' in this.#unsaved;
      const tokens = isPair ? this.#unsaved : { ...(await this.#read()), ...this.#unsaved };
      this.#rest = await platform().secureStorage.encrypt(JSON.stringify(tokens));
      this.#writeFile(this.#rest);
      this.#settle(tokens);
      return true;
    } catch (error) {
      log.error('SecureStorage: Failed to save token', error);
      this.#tryLater();
      return false;
    }
  }

  /** The disk holds these, and there is nothing left to save. */
  #settle(tokens: Tokens): void {
    this.#saved = tokens;
    this.#unsaved = {};
    this.#rest = null;
  }

  #remove(): boolean {
    try {
      // The newer file last: without it the older one would count again.
      rmSync(this.storagePath, { force: true });
      rmSync(this.#newerPath, { force: true });
      this.#settle({});
      return true;
    } catch (error) {
      log.error('SecureStorage: Failed to clear tokens', error);
      return false;
    }
  }

  /** Throws while a file can't be read: it may hold a living session. */
  async #read(): Promise<Tokens> {
    if (this.#saved) return this.#saved;
    const newer = await this.#readFile(this.#newerPath);
    if (newer) this.#replaceOlder();
    this.#saved = newer ?? (await this.#readFile(this.storagePath)) ?? {};
    return this.#saved;
  }

  async #readFile(path: string): Promise<Tokens | null> {
    if (!statSync(path, { throwIfNoEntry: false })?.isFile()) return null;
    const { secureStorage } = platform();
    const bytes = readFileSync(path);
    const open = async () => parseTokens(await secureStorage.decrypt(bytes));
    await this.#assertEncryption();
    try {
      return await open();
    } catch {
      // Fails as well while the system keeps its key back, as after a question that somebody has refused.
      await this.#assertEncryption();
      await secureStorage.decrypt(await secureStorage.encrypt('key'));
    }
    try {
      return await open();
    } catch (error) {
      // Really damaged, as by a program killed while it wrote.
      log.warn('SecureStorage: Failed to decrypt data, resetting storage', error);
      this.#reset(path);
      return null;
    }
  }

  async #assertEncryption(): Promise<void> {
    if (!(await this.isEncryptionAvailable())) throw new Error('Encryption is not available.');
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
