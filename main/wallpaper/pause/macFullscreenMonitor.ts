/*
 * Keeps a macOS script running that reports window bounds, and passes each parsed line to the
 * listener. A run that ends cleanly is followed by another at once; after a failure the listener
 * gets an empty list and the next run waits longer, until too many failures fall within the
 * counting period. Stopping breaks off the current run and the pending restart alike.
 */
import { createLineBuffer } from '../../core/lineBuffer';
import { log } from '../../core/log';
import { platform } from '../../platform/platform';
import { parseFullscreenBounds, type WindowRectangle } from './fullscreenBounds';
import { macFullscreenScript } from './macFullscreenScript';

const LONGEST_OUTPUT = 2 ** 20;
const MAX_FAILURES = 3;
const FAILURES_COUNT_MS = 60_000;
const FIRST_DELAY_MS = 1000;

type BoundsListener = (list: readonly WindowRectangle[]) => void;

/** Runs the script once. Returns what breaks it off; then nothing more is told. */
function runScript(onBounds: BoundsListener, onEnd: (isClean: boolean) => void): () => void {
  const program = platform().programs.start('/usr/bin/osascript', ['-l', 'JavaScript', '-e', macFullscreenScript]);
  const output = createLineBuffer(LONGEST_OUTPUT);
  let isOver = false;
  let hasFailed = false;

  const end = (isClean: boolean) => {
    // The first ending counts, so one run can't schedule two restarts.
    if (isOver) return;
    isOver = true;
    onEnd(isClean);
  };
  const hear = (text: string) => {
    const lines = output.add(text);
    if (!lines) throw new Error('Too much without a line end');
    // Checked for each line, since the listener may stop the monitor while several lines are being
    // handled.
    for (const line of lines) if (!isOver) onBounds(parseFullscreenBounds(line));
  };
  program.endInput();
  program.on('output', (text) => {
    if (isOver || hasFailed) return;
    try {
      hear(text);
    } catch {
      // Remembered until the program has ended, so that even an exit code of 0 then counts as a
      // failure.
      hasFailed = true;
      onBounds([]);
      program.kill();
    }
  });
  program.on('start-failed', () => end(false));
  program.on('ended', (exitCode) => end(exitCode === 0 && !hasFailed && !output.isWithinLine));
  return () => {
    // Set before the kill, so that the ending it causes doesn't reach onEnd and start another run.
    isOver = true;
    program.kill();
  };
}

/** Tells where the windows of all programs lie, as they change, and of none while it can't say. Returns what stops it. */
export function startMacFullscreenMonitor(onBounds: BoundsListener): () => void {
  let failures: readonly number[] = [];
  let timer: NodeJS.Timeout | undefined;
  let breakOff = () => {};
  let isStopped = false;

  const start = () => {
    breakOff = runScript(onBounds, (isClean) => {
      if (isClean) failures = [];
      else onBounds([]);
      const delay = isClean ? 0 : delayAfterFailure();
      // unref keeps a waiting restart from holding the process open.
      if (delay !== null && !isStopped) timer = setTimeout(start, delay).unref();
    });
  };
  /** null: it fails too often. */
  const delayAfterFailure = (): number | null => {
    const now = platform().clock.monotonic();
    failures = [...failures, now].filter((time) => now - time < FAILURES_COUNT_MS);
    // The first failure gives 1000 * 2 ** 0 = 1000 ms, the second 2000; a third within the minute
    // gives null. Failures 60,000 ms old or older have dropped out by then.
    if (failures.length < MAX_FAILURES) return FIRST_DELAY_MS * 2 ** (failures.length - 1);
    log.warn('[desktop-wallpaper] fullscreen monitor stopped after 3 failures');
    return null;
  };

  start();
  return () => {
    isStopped = true;
    clearTimeout(timer);
    breakOff();
  };
}
