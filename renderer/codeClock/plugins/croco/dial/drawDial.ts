/*
 * Paints a whole frame, or one layer of it for a widget host. A caller begins with startFrame,
 * which sets up the design square of 1000 units; onDial then narrows that to the dial's own units
 * for faces, markers and hands. drawDial and drawWidgetLayer share drawScene, so the scene looks
 * the same in both.
 */
import type { HandAngles } from '../../shared/handAngles';
import type { LayerCache } from '../../shared/layerCache';
import { type AnimationFrame, type DialClock, type DialWorld, EDGE } from './DialWorld';
import { drawDialFace } from './drawDialFace';
import { drawCap, drawDialHand, drawSecondHand } from './drawDialHand';
import { drawDialMarkers } from './drawDialMarkers';
import { drawDialNumerals } from './drawDialNumerals';
import type { Ctx } from './pen';

export interface Target {
  readonly context: Ctx;
  readonly layers: LayerCache;
}

/** Everything but the hands. */
interface Scene {
  readonly phase: number;
  readonly frame: AnimationFrame;
}

export interface Face extends Scene {
  readonly hands: HandAngles;
  readonly showSecondHand: boolean;
}

/** Clears the canvas and fits the design square into its middle. */
export function startFrame(ctx: Ctx): void {
  // The transform goes back to identity before clearing, because clearRect works in transformed
  // units and would otherwise miss part of the canvas. A canvas of 1200 by 800 gets the scale 0.8
  // and an offset of 200 to the right and 0 down.
  const { width, height } = ctx.canvas;
  const scale = Math.min(width, height) / EDGE;
  ctx.setTransform(1, 0, 0, 1, 0, 0);
  ctx.clearRect(0, 0, width, height);
  ctx.setTransform(scale, 0, 0, scale, (width - EDGE * scale) / 2, (height - EDGE * scale) / 2);
}

/**
 * Inside draw the origin is the dial's centre and 100 units are its radius. The restore also
 * undoes any styles that draw leaves behind.
 */
function onDial(ctx: Ctx, { cx, cy, r }: DialWorld, draw: () => void): void {
  ctx.save();
  ctx.translate(cx, cy);
  ctx.scale(r / 100, r / 100);
  draw();
  ctx.restore();
}

/**
 * The order makes the depth: what lies behind, the picture, the animation, then the marks. The
 * face is drawn exactly once, with the picture when world.raster is set and otherwise with the
 * marks, where it covers the animation.
 */
function drawScene({ context, layers }: Target, { world, animation, style }: DialClock, { phase, frame }: Scene): void {
  animation.behind?.(context, phase, world, frame);
  layers.draw('picture', '', (layer) => {
    layer.imageSmoothingQuality = 'high';
    layer.drawImage(frame.images.body, 0, 0, EDGE, EDGE);
    if (world.raster) onDial(layer, world, () => drawDialFace(layer, style));
  });
  animation.draw(context, phase, world, frame);
  layers.draw('marks', '', (layer) =>
    onDial(layer, world, () => {
      if (!world.raster) drawDialFace(layer, style);
      drawDialMarkers(layer, style);
      drawDialNumerals(layer, style);
    }),
  );
}

export function drawDial(target: Target, clock: DialClock, face: Face): void {
  const { context } = target;
  const { style } = clock;
  drawScene(target, clock, face);
  // The cap comes last because it hides the point where the hands cross.
  onDial(context, clock.world, () => {
    drawDialHand(context, style, 'hour', face.hands.hour);
    drawDialHand(context, style, 'minute', face.hands.minute);
    if (face.showSecondHand) drawSecondHand(context, style, face.hands.second);
    drawCap(context, style);
  });
}

/** One layer of the face for widget hosts, which turn the hands themselves. */
export function drawWidgetLayer(target: Target, clock: DialClock, layer: unknown, scene: Scene): void {
  const { context } = target;
  const { world, style } = clock;
  if (layer === 'dial') drawScene(target, clock, scene);
  // Hands are drawn at angle 0, pointing to 12, since the host turns them. A name that matches
  // none of these draws nothing.
  onDial(context, world, () => {
    if (layer === 'hour' || layer === 'minute') drawDialHand(context, style, layer, 0);
    if (layer === 'second') drawSecondHand(context, style, 0);
    if (layer === 'cap') drawCap(context, style);
  });
}
