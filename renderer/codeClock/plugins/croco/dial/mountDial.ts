/*
 * Puts one dial clock on a canvas inside the root element and keeps it drawn until it is disposed.
 * Nothing is painted until every picture has loaded; then an animation frame loop redraws the
 * dial, except while it is paused or the values name a widget layer, which is drawn only on
 * demand. Updating and pausing first change the shared state (values, settings, phase, pausedAt),
 * then call draw and restart, which both read it. Once disposed, the returned methods do nothing.
 */
import { fitCanvas } from '../../../../app/sandbox/host/fitCanvas';
import { watchSize } from '../../../../app/sandbox/host/watchSize';
import type { ClockInstance, ClockValues } from '../../../format';
import { createClockCanvas } from '../../shared/clockCanvas';
import { handAngles } from '../../shared/handAngles';
import { LayerCache } from '../../shared/layerCache';
import { Resizing } from '../../shared/Resizing';
import type { DialClock, Pictures } from './DialWorld';
import { dialTime } from './dialTime';
import { drawDial, drawWidgetLayer, startFrame } from './drawDial';
import { dialSettings } from './mergeCustomParams';
import { changeSpeed, phaseAt } from './phase';

type Status = 'loading' | 'loaded' | 'failed' | 'disposed';

/**
 * Calls onEnd with 'loaded' after the last picture, or with 'failed' for each one that fails, so
 * the caller must ignore later calls.
 */
function loadImages(pictures: Pictures<string>, onEnd: (status: 'loaded' | 'failed') => void) {
  let missing = Object.keys(pictures).length;
  const load = (address: string) => {
    const image = new Image();
    image.onload = () => {
      missing -= 1;
      if (missing === 0) onEnd('loaded');
    };
    image.onerror = () => onEnd('failed');
    image.src = address;
    return image;
  };
  // The body is loaded by itself below; leaving it in here would load it twice and count it down
  // twice.
  const others = Object.entries(pictures).filter(([name]) => name !== 'body');
  const images: Pictures<HTMLImageElement> = {
    ...Object.fromEntries(others.map(([name, address]) => [name, load(address)])),
    body: load(pictures.body),
  };
  const release = () => {
    for (const image of Object.values(images)) {
      // The handlers go first, so that changing the source cannot report another result.
      image.onload = null;
      image.onerror = null;
      image.src = '';
    }
  };
  return { images, release };
}

export function mountDial(
  clock: DialClock,
  pictures: Pictures<string>,
  root: HTMLElement,
  firstValues: ClockValues,
): ClockInstance {
  const { world, animation, style } = clock;
  const context = createClockCanvas(root);
  const { canvas } = context;
  canvas.setAttribute('aria-label', world.name);
  Object.assign(canvas.dataset, { clockId: world.id, dialStyle: style.name });
  const target = { context, layers: new LayerCache(context) };
  const seed = Math.random() * 10_000;

  let status: Status = 'loading';
  let values = firstValues;
  let settings = dialSettings(values.customParams);
  // The motion counts from here, so it has already advanced when the pictures arrive.
  let phase = { reached: 0, at: Date.now(), speed: settings.motionSpeed };
  let pausedAt: Date | null = null;
  let pendingFrame = 0;

  const draw = () => {
    if (status !== 'loaded') return;
    // While paused, the clock shows the moment of the pause, however often it is redrawn.
    const now = pausedAt ?? new Date();
    const time = dialTime(values, now);
    const { widgetLayer, widgetEventTime: event } = values;
    let reached = phaseAt(phase, now.getTime());
    target.layers.isResizing = resizing.isUnderWay;
    startFrame(context);
    if (widgetLayer) {
      // A widget layer gets a fixed phase and the seed 0, so neither differs from one drawing to
      // the next.
      reached = animation.widget?.still ?? 0;
      const widget = animation.widget?.motion && { event: typeof event === 'number' ? event : undefined };
      const frame = { images, seed: 0, ...(widget && { widget }) };
      drawWidgetLayer(target, clock, widgetLayer, { phase: reached, frame });
    } else {
      drawDial(target, clock, {
        phase: reached,
        frame: { images, seed },
        hands: handAngles(time, values.secondHandMovement),
        showSecondHand: settings.showSecondHand,
      });
    }
    Object.assign(canvas.dataset, {
      time: [time.hours, time.minutes, time.seconds, time.milliseconds].join(':'),
      phase: reached.toFixed(3),
      loaded: 'true',
    });
  };

  const onFrame = () => {
    draw();
    // Each frame asks for the next; only restart or dispose ends the chain.
    pendingFrame = requestAnimationFrame(onFrame);
  };
  const restart = () => {
    // Cancelling first leaves at most one loop, however often this is called.
    cancelAnimationFrame(pendingFrame);
    if (status === 'loaded' && !pausedAt && !values.widgetLayer) pendingFrame = requestAnimationFrame(onFrame);
  };

  const resizing = new Resizing(draw);
  const resize = () => {
    if (status === 'disposed') return;
    if (fitCanvas(canvas, root)) resizing.goOn();
    draw();
  };

  const { images, release } = loadImages(pictures, (result) => {
    // Only the first result counts: after one failure, or after disposal, the others change
    // nothing.
    if (status !== 'loading') return;
    status = result;
    if (result === 'failed') {
      canvas.dataset.error = '素材加载失败';
      canvas.setAttribute('aria-label', `${world.name}：素材加载失败`);
      return;
    }
    // The status must be 'loaded' by now, or draw would return without painting.
    resize();
    restart();
  });
  const stopWatching = watchSize(root, resize);
  resize();

  return {
    resize,
    update(next) {
      if (status === 'disposed') return;
      // The new settings come before the phase, which takes its speed from them. While paused the
      // speed stays 0, and the new one is used on resuming.
      settings = dialSettings(settings, next.customParams);
      phase = changeSpeed(phase, Date.now(), pausedAt ? 0 : settings.motionSpeed);
      values = { ...values, ...next };
      draw();
      restart();
    },
    setPaused(paused) {
      // A repeated pause must not move pausedAt, or the stopped hands would jump forward.
      if (status === 'disposed' || paused === Boolean(pausedAt)) return;
      const now = new Date();
      pausedAt = paused ? now : null;
      // Time and motion stop at the same instant. On resuming, the hands jump to the present, but
      // the motion goes on from where it stopped.
      phase = changeSpeed(phase, now.getTime(), paused ? 0 : settings.motionSpeed);
      draw();
      restart();
    },
    dispose() {
      if (status === 'disposed') return;
      // Set before restart, which then cancels the pending frame without asking for another.
      status = 'disposed';
      restart();
      resizing.end();
      stopWatching();
      release();
      canvas.remove();
    },
  };
}
