/*
 * Paints a whole frame for each call of render, in a square of 1000 units that is fitted to the
 * shorter side of the canvas and centred. The transition of the digits, the event tracks and the
 * tools for the current context live on between calls. Painting order is depth: snow, board,
 * colon, scene and the meridiem on top. With timeOnly there is no stage, so snow and scene drop
 * out.
 */
import { LayerCache } from '../shared/layerCache';
import { drawBoard } from './drawBoard';
import { drawScene } from './drawScene';
import { drawColon, drawMeridiem } from './drawTime';
import { EventScheduler } from './EventScheduler';
import { type Pictures, Sprites } from './Sprites';
import { Stage } from './Stage';
import type { Settings } from './settings';
import { createSnow, drawFlake, flakeAt } from './snow';
import { AT_REST, advance, keyOf, type Transition } from './transition';

const SEED = 0x534c4549;
/** Edge of the square that everything is drawn in. */
const EDGE = 1000;

export interface SleighFrame {
  /** Pixels of the canvas. */
  readonly width: number;
  readonly height: number;
  /** What stands still may be a picture of another size. */
  readonly isResizing: boolean;
  readonly time: Date;
  /** Milliseconds that the clock has played. */
  readonly anim: number;
  /** Another one makes the display jump to the time instead of morphing. */
  readonly revision: number;
  readonly settings: Settings;
  readonly assets: Pictures;
}

export interface SleighRenderer {
  render(context: CanvasRenderingContext2D, frame: SleighFrame): void;
  dispose(): void;
}

export function createSleighRenderer(seed = SEED): SleighRenderer {
  const events = new EventScheduler(seed);
  let snow = createSnow(seed);
  let transition: Transition = AT_REST;
  let tools: {
    readonly context: CanvasRenderingContext2D;
    readonly layers: LayerCache;
    readonly sprites: Sprites;
  } | null = null;

  return {
    render(context, { width, height, isResizing, time, anim, revision, settings, assets }) {
      // Layers and prints last as long as the context stays the same. The pictures are taken from
      // the frame that brings a new context.
      if (tools?.context !== context) {
        tools = { context, layers: new LayerCache(context), sprites: new Sprites(assets) };
      }
      const { layers, sprites } = tools;
      const { timeOnly, hourFormat } = settings;
      const key = keyOf(time, settings, revision);
      // Each step builds on the one before, so the result has to be kept for the next frame.
      transition = timeOnly ? { ...AT_REST, key } : advance(transition, key, anim);

      const density = Math.min(width, height) / EDGE;
      layers.isResizing = isResizing;
      // A new density throws all prints away, so it waits until the resizing ends. The first frame
      // sets it regardless, because prints made at density 0 would have a zoom of 0, by which
      // their layout is divided.
      if (!isResizing || !sprites.density) sprites.density = density;
      // Clearing happens in plain pixels, so that the margins beside the square are wiped too.
      context.setTransform(1, 0, 0, 1, 0, 0);
      context.clearRect(0, 0, width, height);
      context.save();
      // A canvas of 800 by 600 gives a density of 0.6 and moves the square 100 pixels to the right
      // and 0 down.
      context.setTransform(density, 0, 0, density, (width - EDGE * density) / 2, (height - EDGE * density) / 2);
      context.beginPath();
      context.rect(0, 0, EDGE, EDGE);
      context.clip();

      // The transition holds the moment of the strike on the scale of `anim`; the stage wants the
      // time since then.
      const celebration = transition.celebration === null ? null : anim - transition.celebration;
      const stage = timeOnly ? null : new Stage(context, sprites, events, anim, celebration);
      if (stage) {
        for (const flake of snow) {
          const { x, y, alpha } = flakeAt(flake, anim);
          drawFlake(context, x, y, flake.radius, alpha);
        }
      }
      drawBoard(layers, sprites, { digits: key.digits, transition, now: anim, timeOnly });
      // A live clock ties the colon to the real second, any other mode to the played time.
      const phase = key.mode === 'live' ? time.getMilliseconds() : anim % 1000;
      drawColon(context, sprites, timeOnly ? null : phase);
      if (stage) drawScene(stage);
      if (hourFormat === '12') drawMeridiem(context, time.getHours(), timeOnly);
      context.restore();
    },
    dispose() {
      events.clear();
      tools?.sprites.clear();
      tools = null;
      snow = [];
      transition = AT_REST;
    },
  };
}
