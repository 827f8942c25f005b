import type { ChildProcess } from 'node:child_process';
import { appendFileSync, mkdirSync, readFileSync, writeFileSync } from 'node:fs';
import { dirname, resolve } from 'node:path';
import { projectRoot } from './project';

/** Keeps what a program says on its console, and shows it where that is wanted. */
export class ConsoleFile {
  /** Relative to the project. */
  readonly name: string;
  readonly #path: string;
  readonly #isShown: boolean;

  constructor(name: string, { isShown }: { readonly isShown: boolean }) {
    this.name = name;
    this.#path = resolve(projectRoot, name);
    this.#isShown = isShown;
    mkdirSync(dirname(this.#path), { recursive: true });
    writeFileSync(this.#path, '');
  }

  /** The child's output must come by pipes. */
  record({ stdout, stderr }: ChildProcess): void {
    for (const [source, target] of [[stdout, process.stdout] as const, [stderr, process.stderr] as const]) {
      source?.on('data', (text: Buffer) => {
        appendFileSync(this.#path, text);
        if (this.#isShown) target.write(text);
      });
    }
  }

  read(): string {
    return readFileSync(this.#path, 'utf8');
  }
}
