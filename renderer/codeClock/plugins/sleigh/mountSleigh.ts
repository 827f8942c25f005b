/*
 * Mounts the clock on a canvas in `root` and returns the handle through which its host resizes,
 * updates, pauses and disposes it. Everything lives in the closure of `mountSleigh`: settings,
 * pictures, pause and two counts of time, the shown time of day and `anim`, the time played.
 * Changes from outside alter that state and then go through `drawAndGoOn`, which draws at once and
 * restarts the one pending turn. Turns come with screen frames, or with seconds when only digits
 * are shown. The pictures arrive later, and until then the canvas is just cleared. After `dispose`
 * every entry point returns without effect.
 */
import { fitCanvas } from '../../../app/sandbox/host/fitCanvas';
import { watchSize } from '../../../app/sandbox/host/watchSize';
import type { ClockInstance, ClockValues } from '../../format';
import { createClockCanvas } from '../shared/clockCanvas';
import { decodePictures, releasePictures } from '../shared/clockPictures';
import { onNextFrame, onNextSecond } from '../shared/nextTurn';
import { Resizing } from '../shared/Resizing';
import { createSleighRenderer } from './createSleighRenderer';
import { displayTime, minuteOfDay, setTime } from './displayTime';
import { pictures } from './pictures';
import type { Pictures } from './Sprites';
import { readSettings } from './settings';

export const NAME = '黏土圣诞雪橇数字钟';

/**
 * The shortest time between two draws of the frame loop, in milliseconds.
 */
const FRAME = 1000 / 30;

type Assets = { readonly status: 'loading' | 'failed' } | { readonly status: 'loaded'; readonly pictures: Pictures };

const twoDigits = (value: number): string => String(value).padStart(2, '0');

/**
 * The letters grow with the canvas, 20 px at a width of 480, but never get smaller than 10 px.
 */
function drawFailure(context: CanvasRenderingContext2D): void {
  const { width, height } = context.canvas;
  context.font = `${Math.max(10, Math.round(width / 24))}px sans-serif`;
  context.textAlign = 'center';
  context.textBaseline = 'alphabetic';
  context.fillStyle = '#b3261e';
  context.fillText('素材加载失败', width / 2, height / 2);
}

export function mountSleigh(root: HTMLElement, firstValues: ClockValues): ClockInstance {
  const context = createClockCanvas(root);
  const { canvas } = context;
  const renderer = createSleighRenderer();
  let values = { ...firstValues };
  let settings = readSettings(values);
  let assets: Assets = { status: 'loading' };
  let revision = 0;
  let pausedAt: Date | null = null;
  let isDisposed = false;
  let cancelNext = () => {};
  let drawnAt = performance.now();
  let drawnMinute = -1;
  /** Milliseconds that the clock has played, up to the moment `countedAt`. */
  let anim = 0;
  let countedAt = drawnAt;

  // Adds the time since the last call, unless that time was paused. It has to run before
  // `pausedAt` changes, or the stretch just ended would be counted by the new state.
  const countTime = () => {
    const now = performance.now();
    if (!pausedAt) anim += now - countedAt;
    countedAt = now;
  };

  const draw = () => {
    countTime();
    drawnAt = countedAt;
    const { width, height } = canvas;
    // While paused the time of the pause is drawn, so a resize or an update does not move the
    // digits on.
    const time = displayTime(settings, pausedAt ?? new Date());
    drawnMinute = minuteOfDay(time);
    if (assets.status === 'loaded') {
      const { isUnderWay: isResizing } = resizing;
      renderer.render(context, { width, height, isResizing, time, anim, revision, settings, assets: assets.pictures });
    } else {
      context.setTransform(1, 0, 0, 1, 0, 0);
      context.clearRect(0, 0, width, height);
      if (assets.status === 'failed') drawFailure(context);
    }
    const label = `${NAME} ${twoDigits(time.getHours())}:${twoDigits(time.getMinutes())}`;
    if (canvas.getAttribute('aria-label') !== label) canvas.setAttribute('aria-label', label);
  };

  // A frame that comes too early is skipped but still asks for the next one. At 144 Hz four frames
  // make 27.8 ms and are passed over; the fifth, at 34.7 ms, draws.
  const onFrame = (timestamp: number) => {
    if (timestamp - drawnAt >= FRAME) draw();
    goOn();
  };

  /** Bare digits change with the minute only. */
  const onSecond = () => {
    if (minuteOfDay(displayTime(settings, new Date())) !== drawnMinute) draw();
    goOn();
  };

  function goOn(): void {
    cancelNext = settings.timeOnly ? onNextSecond(onSecond) : onNextFrame(onFrame);
  }

  // The pending turn is cancelled first; otherwise each call would start another loop beside the
  // running one. A paused clock is drawn once and then stands still.
  const drawAndGoOn = () => {
    if (isDisposed) return;
    cancelNext();
    draw();
    if (!pausedAt) goOn();
  };

  const resizing = new Resizing(drawAndGoOn);
  const resize = (width = root.clientWidth, height = root.clientHeight) => {
    if (isDisposed) return;
    if (fitCanvas(canvas, { clientWidth: width, clientHeight: height })) resizing.goOn();
    drawAndGoOn();
  };

  const stopWatching = watchSize(root, resize);
  resize();
  decodePictures(pictures).then(
    (decoded) => {
      // `dispose` could not release these pictures, since they had not arrived yet, so it is done
      // here.
      if (isDisposed) {
        releasePictures(decoded);
        return;
      }
      assets = { status: 'loaded', pictures: decoded };
      drawAndGoOn();
    },
    (error: unknown) => {
      if (isDisposed) return;
      console.error(`[${NAME}] asset load failed`, error);
      assets = { status: 'failed' };
      drawAndGoOn();
    },
  );

  return {
    resize,
    update(next) {
      if (isDisposed) return;
      values = { ...values, ...next };
      const { mode, timeZone, hourFormat } = settings;
      settings = readSettings(values);
      // Another mode, zone or hour format can change the digits without time passing. The higher
      // revision makes the display jump to them instead of morphing. Other settings leave a
      // running morph alone.
      const isSame = mode === settings.mode && timeZone === settings.timeZone && hourFormat === settings.hourFormat;
      if (!isSame) revision += 1;
      drawAndGoOn();
    },
    setPaused(paused) {
      if (isDisposed) return;
      countTime();
      // Pausing again keeps the first moment, so the shown time does not creep on.
      if (paused) pausedAt ??= new Date();
      else if (pausedAt) {
        // After waking in another minute the old digits are out of date, and a new revision shows
        // the right ones at once. Within the same minute a morph may go on where it stopped, as
        // `anim` stood still too.
        if (minuteOfDay(setTime(settings, pausedAt)) !== minuteOfDay(setTime(settings, new Date()))) revision += 1;
        pausedAt = null;
      }
      drawAndGoOn();
    },
    // The flag comes first, so that pictures which arrive later are released and not drawn. Size 0
    // gives up the canvas's pixel memory even if something still refers to the element.
    dispose() {
      if (isDisposed) return;
      isDisposed = true;
      cancelNext();
      resizing.end();
      stopWatching();
      if (assets.status === 'loaded') releasePictures(assets.pictures);
      renderer.dispose();
      canvas.width = 0;
      canvas.height = 0;
      canvas.remove();
    },
  };
}
