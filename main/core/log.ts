import { join } from 'node:path';
import { redactSensitive } from '../../shared/redaction';
import { platform } from '../platform/platform';
import { LogFile, olderFileOf } from './logFile';

type Level = 'error' | 'warn' | 'info';

/** A few long lines would push everything else out of the file. */
const LONGEST_LINE = 16_384;

export const logFile = (): string => join(platform().folders.userData, 'logs', 'brisquel.log');

/** Exists once the log has outgrown its first file. */
export const olderLogFile = (): string => olderFileOf(logFile());

let output: { readonly path: string; readonly file: LogFile } | null = null;
let lostLines = 0;

function outputFile(): LogFile {
  const path = logFile();
  if (output?.path !== path) {
    output?.file.close();
    output = { path, file: new LogFile(path) };
  }
  return output.file;
}

function asJson(value: unknown): string {
  try {
    return JSON.stringify(redactSensitive(value)) ?? String(value);
  } catch (error) {
    return `(not shown: ${error})`;
  }
}

/** One entry, one line: a line break in a page's message must not look like an entry of its own. */
function lineOf(level: Level, message: string, value: unknown): string {
  const time = new Date(platform().clock.now()).toISOString();
  const text = message.replace(/\p{Cc}/gu, (character) => JSON.stringify(character).slice(1, -1));
  const line = `${time} ${level} ${text}${value === undefined ? '' : ` ${asJson(value)}`}`;
  return line.length > LONGEST_LINE ? `${line.slice(0, LONGEST_LINE)}… (${line.length} characters)` : line;
}

function write(level: Level, message: string, value?: unknown): void {
  const line = lineOf(level, message, value);
  console[level](line);
  // The first line after a gap starts on a line of its own: the one before may have been cut.
  const gap = lostLines > 0 ? `\n${lineOf('warn', '[app] log lines lost', { count: lostLines })}\n` : '';
  try {
    outputFile().append(`${gap}${line}\n`);
    lostLines = 0;
  } catch {
    lostLines += 1;
  }
}

/** The application's log, in its file and on the console. A message begins with its scope: "[window] startup failed". */
export const log = {
  error: (message: string, value?: unknown) => write('error', message, value),
  warn: (message: string, value?: unknown) => write('warn', message, value),
  info: (message: string, value?: unknown) => write('info', message, value),
  /** Kept out of the file and the console. */
  debug: (_message: string, _value?: unknown) => {},
};
