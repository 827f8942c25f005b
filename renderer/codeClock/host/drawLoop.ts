import type { ClockAnimation, ClockInstance, ClockValues } from '../format';
import { watchSize } from '../watchSize';
import type { FramePump } from './framePump';

export interface DrawLoopOptions {
  readonly root: HTMLElement;
  readonly draw: NonNullable<ClockAnimation['draw']>;
  /** Read anew for every frame. */
  readonly values: ClockValues;
  readonly pump: FramePump;
  readonly onError: (error: unknown) => void;
}

/** Draws a plugin without `mount` on a canvas that fills the root, from the first `setPaused(false)` on. */
export function startDrawLoop({
  root,
  draw,
  values,
  pump,
  onError,
}: DrawLoopOptions): Required<Pick<ClockInstance, 'setPaused' | 'dispose'>> {
  const canvas = document.createElement('canvas');
  canvas.style.cssText = 'width: 100%; height: 100%';
  root.append(canvas);
  const context = canvas.getContext('2d');
  if (!context) throw new Error('无法创建时钟画布');

  let frame = 0;
  let isOver = false;
  let drawnAt: number | null = null;

  function paint(time: number): boolean {
    try {
      draw(context as CanvasRenderingContext2D, canvas.width, canvas.height, time / 1000, values);
      drawnAt = time;
      return true;
    } catch (error) {
      stop();
      onError(error);
      return false;
    }
  }

  function fitCanvas(): void {
    const ratio = Math.min(window.devicePixelRatio || 1, 2);
    const width = Math.max(1, Math.round(root.clientWidth * ratio));
    const height = Math.max(1, Math.round(root.clientHeight * ratio));
    if (canvas.width === width && canvas.height === height) return;
    canvas.width = width;
    canvas.height = height;
    // A new size empties the canvas after the frame's drawing is done, and nothing else draws while paused.
    if (drawnAt !== null) paint(drawnAt);
  }

  function onFrame(time: number): void {
    if (paint(time)) frame = pump.request(onFrame);
  }

  const stopWatching = watchSize(root, fitCanvas);
  function stop(): void {
    isOver = true;
    pump.cancel(frame);
    stopWatching();
  }

  fitCanvas();
  return {
    setPaused(paused) {
      pump.cancel(frame);
      if (!paused && !isOver) frame = pump.request(onFrame);
    },
    dispose: stop,
  };
}
