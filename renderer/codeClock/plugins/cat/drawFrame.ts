/*
 * Draws one complete frame onto a canvas: either a widget layer or the whole clock scene. The
 * clock is painted in two passes: a cached base layer with room and digits, then whatever changes
 * from frame to frame. While an opening plays, the digits leave the cached layer and are painted
 * live, because the rising blind uncovers them row by row. Both passes paint through a brush that
 * maps art pixels to the canvas and batches rectangles, so each pass must be flushed before its
 * result is complete.
 */
import type { LayerCache } from '../shared/layerCache';
import { digitsOf } from './displayTime';
import {
  isSteaming,
  litTicks,
  paintBird,
  paintCat,
  paintClouds,
  paintColon,
  paintCorners,
  paintCushion,
  paintDigits,
  paintMug,
  paintPlant,
  paintPlop,
  paintSill,
  paintSteam,
  paintTicks,
  paintWindow,
} from './drawScene';
import { drawWidget } from './drawWidget';
import { introFrame } from './intro/choreography';
import { paintBlind, paintCord, paintPeek } from './intro/drawIntro';
import { planIntro } from './intro/introPlan';
import { birdAt, liveFrame, type MugPose, type SceneTime, standingMug, steamOver } from './motion';
import { artPixels, clippedToRows } from './pixels/artPixels';
import type { PaintRect } from './pixels/PixelSprite';
import { RectBatchPainter } from './pixels/RectBatchPainter';
import { SCENE, SILL } from './scene';
import { isAnimated, type Settings } from './settings';

export interface Frame {
  readonly width: number;
  readonly height: number;
  readonly time: Date;
  readonly settings: Settings;
  /** Seconds since the opening began, while it plays. */
  readonly intro?: number;
}

export interface Target {
  readonly context: CanvasRenderingContext2D;
  readonly layers: LayerCache;
}

/** The scene's place on the canvas: as wide as the shorter edge, in the middle. */
function fitScene({ width, height }: Frame) {
  // Scaling by the width alone is enough to fit the shorter edge; what is left over is split
  // evenly. A canvas 344 by 400 with a scene 172 wide gives a scale of 2 and x = 0.
  const scale = Math.min(width, height) / SCENE.width;
  return { scale, x: (width - SCENE.width * scale) / 2, y: (height - SCENE.height * scale) / 2 };
}

export function drawFrame(target: Target, frame: Frame): void {
  const { context } = target;
  context.globalAlpha = 1;
  // Resizing a canvas resets its context state, so a setting made only once would be lost.
  context.imageSmoothingEnabled = false;
  context.clearRect(0, 0, frame.width, frame.height);
  if (frame.settings.widget) drawWidget(context, frame.width, frame.height, frame.settings.widget);
  else drawClock(target, frame);
  context.globalAlpha = 1;
}

function drawClock({ context, layers }: Target, frame: Frame): void {
  const { time, settings } = frame;
  const place = fitScene(frame);
  const digits = digitsOf(time, settings.hourFormat);
  const intro = frame.intro === undefined ? null : introAt(time, frame.intro);

  /** Gives a brush to `paint` and brings all that it painted onto the canvas. */
  const paintOn = (canvas: CanvasRenderingContext2D, paint: (brush: Brush) => void) => {
    // Each call has its own painter, bound to the canvas that it gets, so the base layer and the
    // live canvas never share a batch.
    const painter = new RectBatchPainter(canvas);
    paint(new Brush(canvas, artPixels(place.x, place.y, place.scale, painter)));
    painter.flush();
  };

  // Holds all that the base layer depends on; anything new that is painted there must be added, or
  // a stale layer stays on show. The digits join flat, an empty place as an empty string. During
  // the opening a constant takes their place, since the layer then has no digits.
  const key = [place.x, place.y, place.scale, settings.background, settings.timeOnly, intro ? 'intro' : digits];
  layers.draw('base', key.join(), (canvas) => {
    paintOn(canvas, (brush) => {
      if (!settings.timeOnly) paintRoom(brush, settings.background);
      if (!intro) paintDigits(brush.paint, digits);
    });
  });
  paintOn(context, (brush) => {
    const moment = { minute: time.getMinutes(), second: time.getSeconds(), ms: time.getMilliseconds() };
    if (intro) paintOpening(brush, intro, moment, digits, settings.background);
    else {
      // Without animation the colon gets 0 ms, which is its full opacity.
      paintPulsingColon(brush, brush.paint, isAnimated(settings) ? moment.ms : 0);
      if (!settings.timeOnly) paintLife(brush, moment, isAnimated(settings));
    }
  });
}

class Brush {
  constructor(
    private readonly context: CanvasRenderingContext2D,
    readonly paint: PaintRect,
  ) {}

  /**
   * Opacity goes back to 1, not to an earlier value, so calls must not be nested.
   */
  withOpacity(opacity: number, paint: () => void): void {
    this.context.globalAlpha = opacity;
    paint();
    this.context.globalAlpha = 1;
  }
}

/**
 * Plans anew from the displayed time on each call and keeps no state. Dividing by the scale turns
 * elapsed seconds into choreography time: with a scale of 2299 / 2950, 2.299 seconds become 2.95.
 * From `wall` on the result is null, and the clock takes over.
 */
function introAt(time: Date, seconds: number) {
  const plan = planIntro(time.getTime(), seconds);
  return time.getTime() < plan.wall ? introFrame(seconds / plan.scale, plan.second) : null;
}

function paintRoom(brush: Brush, hasBackground: boolean): void {
  const { paint } = brush;
  if (hasBackground) paintWindow(paint);
  paintSill(paint);
  if (hasBackground) paintClouds(paint);
  else brush.withOpacity(0.01, () => paintCorners(paint));
}

function paintPulsingColon(brush: Brush, paint: PaintRect, ms: number): void {
  // A cosine with a period of one second: opacity 1 at 0 ms, 0.675 at 250 ms, 0.35 at 500 ms.
  brush.withOpacity(0.35 + 0.65 * (0.5 + 0.5 * Math.cos((2 * Math.PI * ms) / 1000)), () => paintColon(paint));
}

/**
 * The order of the calls is the depth of the scene: steam lies behind the mug, the cat covers the
 * standing mug, and a falling mug passes in front of the cat.
 */
function paintLife(brush: Brush, moment: SceneTime, isMoving: boolean): void {
  const { paint } = brush;
  const { cat, mug, fallingMug, plopY, plantTilt, bird } = liveFrame(moment, isMoving);
  const paintOneMug = (pose: MugPose | null) => {
    if (pose) brush.withOpacity(pose.opacity, () => paintMug(paint, pose));
  };
  paintTicks(paint, litTicks(moment.second));
  paintPlant(paint, plantTilt);
  if (bird) paintBird(paint, bird);
  if (mug && isSteaming(mug)) paintSteam(paint, steamOver(mug.pivotX - 4.5, moment, isMoving));
  paintOneMug(mug);
  paintCat(paint, cat);
  paintOneMug(fallingMug);
  paintCushion(paint);
  if (plopY !== null) paintPlop(paint, plopY);
}

function paintOpening(
  brush: Brush,
  { hem, tassel, mug, peek, cat, ticks }: NonNullable<ReturnType<typeof introAt>>,
  moment: SceneTime,
  digits: readonly (number | null)[],
  hasBackground: boolean,
): void {
  const { paint } = brush;
  // Digits, colon and bird use this painter, so they show only from the blind's lower edge down. A
  // negative hem hides none of the scene.
  const paintBelowHem = clippedToRows(paint, hem, SCENE.height);
  paintDigits(paintBelowHem, digits);
  paintPulsingColon(brush, paintBelowHem, moment.ms);
  if (hem > 0) paintBlind(paint, hem, hasBackground);
  paintTicks(paint, ticks ? litTicks(moment.second) : 0);
  paintPlant(paint, 0);
  const bird = birdAt(moment.second, moment.ms);
  if (bird) paintBird(paintBelowHem, bird);
  if (tassel) paintCord(paint, tassel);
  paintSteam(paint, steamOver(mug.x, moment, true));
  paintMug(paint, standingMug(mug.x, mug.y));
  if (peek) paintPeek(paint, peek);
  // Cutting the cat off at the sill makes it seem to rise from behind it.
  if (cat) paintCat(clippedToRows(paint, 0, SILL), cat);
  paintCushion(paint);
}
