import { fitCanvas } from './fitCanvas';
import type { FramePump } from './framePump';
import { watchSize } from './watchSize';

export interface DrawLoopOptions {
  readonly root: HTMLElement;
  readonly draw: (context: CanvasRenderingContext2D, width: number, height: number, seconds: number) => void;
  readonly pump: FramePump;
  /** Drawing has failed and is over. */
  readonly onError: (error: unknown) => void;
  readonly maxPixelCount?: number | undefined;
}

export interface DrawLoop {
  setPaused(paused: boolean): void;
  dispose(): void;
}

/** Draws on a canvas that fills the root, from the first `setPaused(false)` on. */
export function startDrawLoop({ root, draw, pump, onError, maxPixelCount }: DrawLoopOptions): DrawLoop {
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
      draw(context as CanvasRenderingContext2D, canvas.width, canvas.height, time / 1000);
      drawnAt = time;
      return true;
    } catch (error) {
      stop();
      onError(error);
      return false;
    }
  }

  function refit(): void {
    // A new size empties the canvas after the frame's drawing is done, and nothing else draws while paused.
    if (fitCanvas(canvas, root, maxPixelCount) && drawnAt !== null) paint(drawnAt);
  }

  function onFrame(time: number): void {
    if (paint(time)) frame = pump.request(onFrame);
  }

  const stopWatching = watchSize(root, refit);
  function stop(): void {
    isOver = true;
    pump.cancel(frame);
    stopWatching();
  }

  refit();
  return {
    setPaused(paused) {
      pump.cancel(frame);
      if (!paused && !isOver) frame = pump.request(onFrame);
    },
    dispose: stop,
  };
}
