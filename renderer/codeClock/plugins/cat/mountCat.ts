/*
 * Mounts the clock in an element and returns the handle that resizes, updates, pauses and disposes
 * it. The handle's methods change the shared settings, pause and opening state first; draw then
 * paints one picture from it, and runOrRest asks for the next turn: a screen frame with motion, a
 * second without, or nothing while the clock rests. Each turn draws if it is due and calls
 * runOrRest again.
 */
import { fitCanvas } from '../../../app/sandbox/host/fitCanvas';
import { watchSize } from '../../../app/sandbox/host/watchSize';
import type { ClockInstance, ClockMountOptions, ClockValues } from '../../format';
import { createClockCanvas } from '../shared/clockCanvas';
import { LayerCache } from '../shared/layerCache';
import { onNextFrame, onNextSecond } from '../shared/nextTurn';
import { displayTime } from './displayTime';
import { drawFrame } from './drawFrame';
import { allowsIntro, isAnimated, readSettings } from './settings';

export const NAME = '窗台推杯猫';

/** Thirty frames a second; timestamps come in tenths of a millisecond, and one must not cost a whole screen frame. */
const FRAME = 1000 / 30 - 0.1;
/**
 * In milliseconds; introSeconds hands on seconds, from 0 to just below 4.
 */
const INTRO_LENGTH = 4000;

const twoDigits = (value: number): string => String(value).padStart(2, '0');

/** Where the opening stands: before its first frame, begun at an instant, or over for good. */
type Intro = { readonly status: 'waiting' | 'over' } | { readonly status: 'playing'; readonly since: number };

export function mountCat(root: HTMLElement, firstValues: ClockValues, options: ClockMountOptions = {}): ClockInstance {
  const context = createClockCanvas(root);
  const { canvas } = context;
  const target = { context, layers: new LayerCache(context) };

  let values = { ...firstValues };
  let settings = readSettings(values);
  let pausedAt: Date | null = null;
  let intro: Intro = { status: options.intro === true ? 'waiting' : 'over' };
  let isDisposed = false;
  let cancelNext = () => {};
  let drawnAt = Number.NEGATIVE_INFINITY;

  /** Seconds since the opening began, while it plays. */
  const introSeconds = (now: Date): number | undefined => {
    if (intro.status === 'playing') {
      const elapsed = now.getTime() - intro.since;
      // The computer's clock may have been set meanwhile.
      if (elapsed >= 0 && elapsed < INTRO_LENGTH) return elapsed / 1000;
    }
    // Reached when the time is up or the clock was set back; nothing leads from over to another
    // status.
    intro = { status: 'over' };
    return undefined;
  };

  const draw = (timestamp = performance.now()) => {
    const now = pausedAt ?? new Date();
    // Has to come before the check for waiting, so that a paused clock is painted at once instead
    // of staying empty.
    if (pausedAt || !allowsIntro(settings)) intro = { status: 'over' };
    const time = displayTime(settings, now);
    drawnAt = timestamp;
    if (intro.status === 'waiting') context.clearRect(0, 0, canvas.width, canvas.height);
    else {
      const { width, height } = canvas;
      drawFrame(target, { width, height, time, settings, intro: introSeconds(now) });
    }
    const label = `${NAME} ${twoDigits(time.getHours())}:${twoDigits(time.getMinutes())}`;
    if (canvas.getAttribute('aria-label') !== label) canvas.setAttribute('aria-label', label);
  };

  const onFrame = (timestamp: number) => {
    if (intro.status === 'waiting') intro = { status: 'playing', since: Date.now() };
    // At 60 Hz two frames take 33.3 ms and pass the limit of 33.2; a skipped frame still asks for
    // the next one.
    if (timestamp - drawnAt >= FRAME) draw(timestamp);
    runOrRest();
  };

  const onSecond = () => {
    draw();
    runOrRest();
  };

  function runOrRest(): void {
    // Cancelled first, so repeated calls from update or setPaused never leave two loops running.
    cancelNext();
    const isRunning =
      !isDisposed && !pausedAt && !settings.isForWidget && (settings.mode === 'live' || settings.demo === 'hour');
    if (isRunning) cancelNext = isAnimated(settings) ? onNextFrame(onFrame) : onNextSecond(onSecond);
  }

  const resize = (width: number, height: number) => {
    if (isDisposed) return;
    // A canvas loses its picture when its size is set, hence the draw right after.
    fitCanvas(canvas, { clientWidth: width, clientHeight: height });
    draw();
  };

  resize(root.clientWidth, root.clientHeight);
  runOrRest();
  const stopWatching = watchSize(root, () => resize(root.clientWidth, root.clientHeight));

  return {
    resize,
    update(next) {
      if (isDisposed) return;
      values = { ...values, ...next };
      settings = readSettings(values);
      draw();
      runOrRest();
    },
    setPaused(paused) {
      if (isDisposed) return;
      if (!paused) pausedAt = null;
      else pausedAt ??= new Date();
      draw();
      runOrRest();
    },
    dispose() {
      // Set before runOrRest, which then only cancels the pending turn.
      isDisposed = true;
      stopWatching();
      runOrRest();
      canvas.remove();
    },
  };
}
