/*
 * Has a separate native program set or restore the macOS lock screen. Each command starts the
 * program anew, collects what it prints until it ends, and turns its JSON answer and exit code
 * into success or an error. An apply that ran out of time is followed by a restore before its
 * failure is passed on.
 */
import { assetPath } from '../../core/assets';
import { log } from '../../core/log';
import { platform } from '../../platform/platform';

/** What the helper is to put on the lock screen. */
export interface LockScreenOrder {
  readonly videoPath: string;
  readonly id: string;
  readonly name: string;
  /** Null: on every display. */
  readonly displayIds: readonly number[] | null;
}

/** An application of its own, which macOS takes for the source of the lock screen. */
export const lockScreenHelperPath = (): string =>
  assetPath('native', 'BrisquelWallpaper.app', 'Contents', 'MacOS', 'BrisquelWallpaper');

/**
 * Four and a half minutes for each command. A timed-out apply and the restore after it may thus
 * take nine together.
 */
const TIME_LIMIT_MS = 270_000;
/**
 * Holds for each of the two streams by itself.
 */
const MAX_OUTPUT_BYTES = 512 * 1024;

interface Outcome {
  readonly output: string;
  /** Null when it was killed or never ran. */
  readonly exitCode: number | null;
  readonly isTimedOut: boolean;
}

function runToEnd(args: readonly string[]): Promise<Outcome> {
  const program = platform().programs.start(lockScreenHelperPath(), args);
  const texts = { output: '', complaints: '' };
  let isTimedOut = false;
  let isKilled = false;
  const kill = () => {
    isKilled = true;
    program.kill();
  };
  const timeLimit = setTimeout(() => {
    isTimedOut = true;
    kill();
  }, TIME_LIMIT_MS);
  // A piece that would exceed the limit is dropped and the helper killed, so memory stays bounded.
  // With 524,288 bytes allowed, a first piece of 524,289 is already too much.
  const keep = (kind: keyof typeof texts) => (text: string) => {
    if (Buffer.byteLength(texts[kind] + text) > MAX_OUTPUT_BYTES) kill();
    else texts[kind] += text;
  };
  program.endInput();
  program.on('output', keep('output'));
  program.on('error-output', keep('complaints'));
  return new Promise((resolve) => {
    const end = (exitCode: number | null) => {
      clearTimeout(timeLimit);
      // After a kill the exit code is not passed on, so even a printed success counts as a
      // failure.
      resolve({ output: texts.output, exitCode: isKilled ? null : exitCode, isTimedOut });
    };
    program.on('start-failed', () => end(null));
    program.on('ended', end);
  });
}

class TimeoutFailure extends Error {}

/**
 * Null stands for text that is no JSON and for a literal null alike; the caller treats both as no
 * answer.
 */
function readAnswer(output: string): { readonly success?: unknown; readonly error?: unknown } | null {
  try {
    return JSON.parse(output);
  } catch {
    return null;
  }
}

async function command(...args: readonly string[]): Promise<void> {
  const { output, exitCode, isTimedOut } = await runToEnd(args);
  const answer = readAnswer(output);
  if (answer === null)
    throw isTimedOut ? new TimeoutFailure('系统动态锁屏操作超时，请重试') : new Error('动态锁屏组件未能正常响应');
  // Both have to agree: a success with exit code 1 still fails.
  if (exitCode === 0 && answer.success === true) return;
  throw new Error(typeof answer.error === 'string' && answer.error ? answer.error : '系统动态锁屏设置失败');
}

/** Puts back the lock screen that was there before. */
export const restoreLockScreen = (): Promise<void> => command('restore');

export async function applyLockScreen(order: LockScreenOrder): Promise<void> {
  try {
    await command('apply', JSON.stringify(order));
  } catch (error) {
    // Nobody knows how far it had come.
    if (error instanceof TimeoutFailure) {
      // A failure here is only logged, so that the caller gets the timeout and not what came after
      // it.
      await restoreLockScreen().catch((failure) => log.error('[desktop-wallpaper] restore after timeout', failure));
    }
    throw error;
  }
}
