import { closeSync, mkdirSync, openSync, renameSync, statSync, writeSync } from 'node:fs';
import { dirname, join, parse } from 'node:path';

/** Two files of this size go along with feedback. */
const LARGEST_FILE = 2 * 1024 * 1024;

/** Where the log goes on lie the lines before: "app.log" has the companion "app.old.log". */
export function olderFileOf(file: string): string {
  const { dir, name, ext } = parse(file);
  return join(dir, `${name}.old${ext}`);
}

/**
 * Appends texts to a file, each at once: the last lines before a crash are the ones that matter. The file stays open,
 * since opening it is what takes time.
 */
export class LogFile {
  readonly #path: string;
  #largest: number;
  #opened: { readonly descriptor: number; readonly inode: number } | null = null;

  constructor(path: string, largest = LARGEST_FILE) {
    this.#path = path;
    this.#largest = largest;
  }

  /** Throws when the text can't be written whole. */
  append(text: string): void {
    const bytes = Buffer.from(text);
    const found = statSync(this.#path, { throwIfNoEntry: false });
    if (found && found.size > 0 && found.size + bytes.length > this.#largest) this.#startAnew(found.size);
    // A user may have deleted the file, and a second launch may have moved it.
    else if (this.#opened && found?.ino !== this.#opened.inode) this.close();

    const { descriptor } = this.#open();
    if (writeSync(descriptor, bytes) < bytes.length) throw new Error('The disk is full.');
  }

  close(): void {
    if (this.#opened) closeSync(this.#opened.descriptor);
    this.#opened = null;
  }

  #open(): { readonly descriptor: number } {
    if (this.#opened) return this.#opened;
    mkdirSync(dirname(this.#path), { recursive: true });
    const descriptor = openSync(this.#path, 'a', 0o600);
    this.#opened = { descriptor, inode: statSync(this.#path).ino };
    return this.#opened;
  }

  #startAnew(size: number): void {
    this.close();
    try {
      renameSync(this.#path, olderFileOf(this.#path));
    } catch {
      // Somebody holds the older file open: go on in this one for a while.
      this.#largest += size;
    }
  }
}
