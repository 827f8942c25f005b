import { digitSprite } from './art/digits';
import {
  paintCat,
  paintClouds,
  paintColon,
  paintCushion,
  paintMug,
  paintPlant,
  paintSill,
  paintSteam,
  paintTicks,
  paintWindow,
} from './drawScene';
import { progress, smoothstep } from './easing';
import { type CatPose, restingCat, standingMug, steamOver } from './motion';
import { artPixels } from './pixels/artPixels';
import type { PaintRect } from './pixels/PixelSprite';
import { RectBatchPainter } from './pixels/RectBatchPainter';
import { catX, mugX, SCENE } from './scene';
import type { WidgetLayer } from './settings';

/** How much wider the scene of a medium widget is. */
const MEDIUM = 92;
/** The second of the minute at which a widget shows the sill. */
const SECOND = 30;

/** Left and top edge, width and height. */
const SLOTS: Readonly<Record<string, readonly [number, number, number, number]>> = {
  h1: [32, 31, 24, 34],
  h2: [56, 31, 24, 34],
  m1: [92, 31, 24, 34],
  m2: [116, 31, 24, 34],
  c1: [81, 31, 10, 34],
};

/** Draws one layer of a widget: the scene without the time, a single digit, or the place of a digit. */
export function drawWidget(
  context: CanvasRenderingContext2D,
  width: number,
  height: number,
  { layer, slot, value, isMedium, eventTime }: WidgetLayer,
): void {
  const sceneWidth = SCENE.width + (isMedium ? MEDIUM : 0);
  const scale = Math.min(width / sceneWidth, height / SCENE.height);
  const painter = new RectBatchPainter(context);
  const paint = artPixels((width - sceneWidth * scale) / 2, (height - SCENE.height * scale) / 2, scale, painter);
  if (layer === 'decor') paintDecor(paint, isMedium ? MEDIUM : 0, typeof eventTime === 'number' ? eventTime : 0);
  const box = typeof slot === 'string' && Object.hasOwn(SLOTS, slot) ? SLOTS[slot] : undefined;
  if (box) {
    const [x, y, boxWidth, boxHeight] = box;
    const left = x + (isMedium ? MEDIUM / 2 : 0);
    if (layer === 'slot') paint(left, y, boxWidth, boxHeight, '#000');
    if (layer === 'glyph' && slot === 'c1' && value === ':') paintColon(paint, left, y + 7);
    if (layer === 'glyph' && slot !== 'c1' && typeof value === 'string' && /^\d$/.test(value)) {
      digitSprite(Number(value)).flush(paint, left, y);
    }
  }
  painter.flush();
}

function paintDecor(paint: PaintRect, wider: number, eventTime: number): void {
  const shift = wider / 2;
  const mug = mugX(SECOND) + shift;
  paintWindow(paint, wider);
  paintSill(paint, wider);
  paintClouds(paint, wider);
  paintTicks(paint, 0, shift);
  paintPlant(paint, 0);
  paintSteam(paint, steamOver(mug, { minute: 0, second: SECOND, ms: 0 }, false));
  paintMug(paint, standingMug(mug));
  paintCat(paint, widgetCat(eventTime > 0 && eventTime < 2 ? eventTime : 0, catX(SECOND) + shift));
  paintCushion(paint, wider);
}

/** The cat nudges the mug once and looks after it; `time` in seconds. */
export function widgetCat(time: number, x: number): CatPose {
  const isLookingUp = time >= 1.4 && time < 1.8;
  const pushed = smoothstep(progress(time, 0.25, 0.5)) - smoothstep(progress(time, 0.9, 1.15));
  return {
    ...restingCat(x),
    reach: Math.round(6 * pushed),
    eyes: isLookingUp ? 'up' : time >= 0.25 && time < 1.15 ? 'squint' : 'open',
    headDY: isLookingUp ? -1 : 0,
  };
}
