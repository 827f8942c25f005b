/*
 * Puts a clock on a canvas in the given element and keeps it going until it is disposed. Whatever
 * happens, be it a new size, new values, a pause or the end of loading, leads to `draw`, which
 * cancels the planned draw, paints for the current state and plans the next one unless the clock
 * is paused. So no more than one draw is planned at a time. The hands follow the wall clock, while
 * the motion follows `performance.now()`, from which pauses are taken out.
 */
import { fitCanvas } from '../../../app/sandbox/host/fitCanvas';
import { watchSize } from '../../../app/sandbox/host/watchSize';
import { type ClockInstance, type ClockValues, timeOfDay, zoneWallTime } from '../../format';
import { createClockCanvas } from '../shared/clockCanvas';
import { releasePictures } from '../shared/clockPictures';
import { Resizing } from '../shared/Resizing';
import { Face } from './Face';
import { poseAt, stillPose } from './motion';
import { nextDraw } from './pacing';
import { loadPictures, type Pictures } from './pictures';
import { readSettings, type Settings } from './settings';

export const NAME = '书本猫头鹰钟';

/** Milliseconds between two draws of a moving face, at least. */
const FRAME = 30;
/**
 * Keeps timers from following too closely: at 995 ms into a second `nextDraw` gives 1000 - 995 + 8
 * = 13, which is raised to 16.
 */
const SHORTEST_WAIT = 16;

/**
 * The pictures are held only while ready, so `dispose` knows whether there is something to
 * release. Nothing leads out of `disposed`.
 */
type State =
  | { readonly status: 'loading' | 'failed' | 'disposed' }
  | { readonly status: 'ready'; readonly face: Face; readonly pictures: Pictures };

/**
 * In preview the hands stand at the fixed time, though the owl may go on moving.
 */
function shownTime({ mode, preview, timeZone }: Settings, now: Date): Date {
  if (mode === 'live') return zoneWallTime(now, timeZone);
  return timeOfDay(preview.hour, preview.minute, preview.second);
}

function drawFailure(context: CanvasRenderingContext2D): void {
  const { width, height } = context.canvas;
  // Back to plain canvas pixels, since `width` and `height` are measured in those.
  context.setTransform(1, 0, 0, 1, 0, 0);
  context.clearRect(0, 0, width, height);
  context.font = `${Math.max(10, Math.round(width / 24))}px sans-serif`;
  context.textAlign = 'center';
  context.textBaseline = 'middle';
  context.fillStyle = '#b3261e';
  context.fillText('时钟素材加载失败', width / 2, height / 2);
}

export function mountOwl(root: HTMLElement, firstValues: ClockValues): ClockInstance {
  const context = createClockCanvas(root);
  const { canvas } = context;
  let values = { ...firstValues };
  let settings = readSettings(values);
  let state: State = { status: 'loading' };
  // Both clocks at the moment of the pause: `date` holds the hands, `at` holds the pose.
  let pause: { readonly date: Date; readonly at: number } | null = null;
  /** When the motion began, moved on by every pause. */
  let start = performance.now();
  let drawnAt = start;
  let cancelNext = () => {};

  const draw = (timestamp = performance.now()) => {
    // A draw may come from outside while another is planned; without this both would go on
    // planning, and the clock would run twice.
    cancelNext();
    if (state.status === 'disposed') return;
    const now = pause?.date ?? new Date();
    const time = shownTime(settings, now);
    drawnAt = timestamp;
    if (state.status === 'ready') {
      const pose = settings.isLively ? poseAt(((pause?.at ?? timestamp) - start) / 1000) : stillPose;
      state.face.draw(time, pose, settings, resizing.isUnderWay);
    } else if (state.status === 'failed') drawFailure(context);
    const label = `${NAME} ${time.getHours()}:${time.getMinutes()}:${time.getSeconds()}`;
    if (canvas.getAttribute('aria-label') !== label) canvas.setAttribute('aria-label', label);
    if (!pause) planNext(now);
  };

  // Skipped frames ask for the next one without drawing, so a lively face at 60 Hz is drawn with
  // every second frame. A face with nothing but a sweeping hand is drawn with each.
  const planFrame = () => {
    const frame = requestAnimationFrame((timestamp) => {
      if (settings.isLively && timestamp - drawnAt < FRAME) planFrame();
      else draw(timestamp);
    });
    cancelNext = () => cancelAnimationFrame(frame);
  };

  function planNext(now: Date): void {
    // Without its pictures nothing on the face moves, but its label goes on telling the time.
    const next = nextDraw(state.status === 'ready' ? settings : { isLively: false, movement: 'quartz' }, now);
    if (next === 'frame') {
      planFrame();
      return;
    }
    // The timer hands over no timestamp, so `draw` takes `performance.now()`.
    const timer = setTimeout(draw, Math.max(SHORTEST_WAIT, next));
    cancelNext = () => clearTimeout(timer);
  }

  // `draw` and `resize` both use this, so neither may run before this line.
  const resizing = new Resizing(() => draw());
  const resize = () => {
    if (state.status === 'disposed') return;
    if (fitCanvas(canvas, root)) resizing.goOn();
    draw();
  };

  const stopWatching = watchSize(root, resize);
  resize();
  loadPictures().then(
    (pictures) => {
      // `dispose` had no pictures to release yet, so it is done here.
      if (state.status === 'disposed') return releasePictures(pictures);
      state = { status: 'ready', face: new Face(context, pictures), pictures };
      draw();
    },
    (error: unknown) => {
      if (state.status === 'disposed') return;
      console.error(`[${NAME}] asset load failed`, error);
      state = { status: 'failed' };
      draw();
    },
  );

  return {
    resize,
    update(next) {
      values = { ...values, ...next };
      settings = readSettings(values);
      draw();
    },
    setPaused(paused) {
      // A second pause in a row must not replace the moment of the first.
      if (paused === Boolean(pause)) return;
      // Paused 1.5 s into the motion and resumed a minute later, `start` moves on by 60 s, so the
      // pose goes on from 1.5 s.
      if (pause) start += performance.now() - pause.at;
      pause = paused ? { date: new Date(), at: performance.now() } : null;
      draw();
    },
    dispose() {
      if (state.status === 'disposed') return;
      cancelNext();
      resizing.end();
      stopWatching();
      // Must come before the state is replaced, which holds the only reference to the pictures
      // here.
      if (state.status === 'ready') releasePictures(state.pictures);
      state = { status: 'disposed' };
      canvas.remove();
      canvas.width = 0;
      canvas.height = 0;
    },
  };
}
