import { randomUUID } from 'node:crypto';
import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { isNoSuchFile } from '../core/isNoSuchFile';
import { saveQuietly } from './stateFile';

const ANONYMOUS_ID = /^pc-anon-[0-9a-f-]{36}$/;
const ULID = /^[0-7][0-9A-HJKMNP-TV-Z]{25}$/;

const drawId = () => `pc-anon-${randomUUID()}`;

const anonymousFile = (folder: string) => join(folder, 'analytics-anonymous-id');

export const isValidAnalyticsUserId = (value: unknown): value is number | string =>
  typeof value === 'string' ? ULID.test(value) : Number.isSafeInteger(value) && Number(value) > 0;

export interface InstallIdentity {
  /** The stored id as it is, or ""; null while it can't be read. */
  readonly saved: string | null;
  /** No run of the program has left an id here; one that can't be read counts as left. */
  readonly isFirstLaunch: boolean;
}

export function readInstallIdentity(folder: string): InstallIdentity {
  try {
    return { saved: readFileSync(anonymousFile(folder), 'utf8').trim(), isFirstLaunch: false };
  } catch (error) {
    return isNoSuchFile(error) ? { saved: '', isFirstLaunch: true } : { saved: null, isFirstLaunch: false };
  }
}

function readUserId(file: string): string | null {
  try {
    const text = readFileSync(file, 'utf8').trim();
    const number = Number(text);
    const isNumber = isValidAnalyticsUserId(number) && String(number) === text;
    return isNumber || isValidAnalyticsUserId(text) ? text : null;
  } catch {
    return null;
  }
}

/** Who the events are about: the installation, or its user once somebody has signed in. */
export class AnalyticsIdentity {
  readonly #folder: string;
  readonly userFile: string;
  readonly isFirstLaunch: boolean;
  anonymousId: string;
  userId: string | null;

  constructor(folder: string) {
    const { saved, isFirstLaunch } = readInstallIdentity(folder);
    this.#folder = folder;
    this.userFile = join(folder, 'analytics-user-id');
    this.isFirstLaunch = isFirstLaunch;
    // One that can't be read now counts again from the next start.
    if (saved === null) this.anonymousId = drawId();
    else this.anonymousId = ANONYMOUS_ID.test(saved) ? saved : this.createAnonymousId();
    this.userId = readUserId(this.userFile);
  }

  get distinctId(): string {
    return this.userId ?? this.anonymousId;
  }

  createAnonymousId(): string {
    const id = drawId();
    const file = anonymousFile(this.#folder);
    // The old id must not come back: a full disk still takes an empty file, and the next start then draws an id.
    if (!saveQuietly(file, id)) saveQuietly(file, '');
    return id;
  }

  /** The anonymous id under which the user was known until now; null when that user is set already. */
  identify(userId: string): string | null {
    if (userId === this.userId) return null;
    // What the one user did as a guest is no business of the next.
    if (this.userId !== null) this.anonymousId = this.createAnonymousId();
    this.userId = userId;
    saveQuietly(this.userFile, userId);
    return this.anonymousId;
  }

  reset(): void {
    // Killed in between, the program signs the user out at its next start; an old guest's id would stay theirs for good.
    this.anonymousId = this.createAnonymousId();
    this.userId = null;
    saveQuietly(this.userFile, null);
  }
}
