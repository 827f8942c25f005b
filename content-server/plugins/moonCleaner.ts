/*
 * Paints a clock as a 96-pixel picture: a moon that carries the time and is wiped clean over the
 * hour, above a sea with a ferry and a rock. Each paint reads the hour once, lays the layers from
 * back to front into one kept pixel buffer, cuts that to the outline and scales it onto the
 * canvas.
 */
import { createClock } from './kit/clock';
import { Pixels } from './kit/pixels';
import { drawCleaner, drawGleam } from './moonCleaner/cleaner';
import { drawFerry, drawSmoke } from './moonCleaner/ferry';
import { type Hour, readHour } from './moonCleaner/hour';
import { MOON, Moon } from './moonCleaner/moon';
import { drawRock, drawSea, EDGE, paintSky } from './moonCleaner/sea';
import { drawVisitors } from './moonCleaner/visitors';

/** The picture's outline: a square with corners like an old screen. */
function paintFrame(): HTMLCanvasElement {
  const p = new Pixels(EDGE);
  const half = EDGE / 2;
  for (let row = 0; row < EDGE; row += 1) {
    // The curve x^6 + y^6 = 1 gives each row its width: in row 0 up is 0.99 and wide 30, so the
    // strip runs from x 18 to 77.
    const up = Math.abs(row + 0.5 - half) / half;
    const wide = Math.round(half * (1 - up ** 6) ** (1 / 6));
    p.box(half - wide, row, wide * 2, 1, '#000000');
  }
  return p.canvas;
}

/** For one bright second nothing is left to do. */
function drawTriumph(p: Pixels, { late }: Hour): void {
  if (late < 0 || late > 1.2) return;
  drawGleam(p, 28, 12, 2 + Math.round(late * 5));
  drawGleam(p, 74, 52, 1 + Math.round(late * 3));
}

let enlarged: HTMLCanvasElement | null = null;

/**
 * Whole multiples where they fill the place but for a hairline. Any other size comes down from the next multiple, so
 * that all pixels stay equally large.
 */
function show(ctx: CanvasRenderingContext2D, picture: HTMLCanvasElement): void {
  const { width, height } = ctx.canvas;
  const room = Math.min(width, height);
  const multiple = Math.floor(room / EDGE) * EDGE;
  // In a place of 400 pixels, 384 is above 380 and is used as it is. In one of 250, 192 is too
  // little: the picture is enlarged to 288 and shrunk to 250.
  const isWhole = multiple > room * 0.95;
  const size = isWhole ? multiple : room;
  let source = picture;
  if (!isWhole) {
    enlarged ??= document.createElement('canvas');
    source = enlarged;
    source.width = multiple + EDGE;
    source.height = multiple + EDGE;
    const large = source.getContext('2d');
    // Setting the size clears the canvas and resets its state, so smoothing has to be switched off
    // again each time.
    if (large) large.imageSmoothingEnabled = false;
    large?.drawImage(picture, 0, 0, source.width, source.height);
  }
  ctx.setTransform(1, 0, 0, 1, 0, 0);
  ctx.imageSmoothingEnabled = !isWhole;
  ctx.drawImage(source, Math.round((width - size) / 2), Math.round((height - size) / 2), size, size);
}

interface Scene {
  readonly pixels: Pixels;
  readonly moon: Moon;
  readonly sky: HTMLCanvasElement;
  readonly frame: HTMLCanvasElement;
}

let scene: Scene | null = null;

export default createClock({
  id: 'moonCleaner',
  name: 'Moon cleaner',
  kind: 'digital',
  fps: 12,
  defaultParams: {},
  paint({ ctx }, now) {
    scene ??= { pixels: new Pixels(EDGE), moon: new Moon(), sky: paintSky(), frame: paintFrame() };
    const { pixels, moon, sky, frame } = scene;
    const hour = readHour(now.time);
    // The same limit as NEAR in ferry.ts, to be changed together with it: far off the ferry lies
    // behind moon and sea, close by it passes before the cleaner.
    const isFerryFar = Math.abs(hour.late) > 40;
    pixels.stamp(sky, 0, 0);
    if (isFerryFar) drawFerry(pixels, now, hour);
    pixels.stamp(moon.picture(now.digits, hour.cleaned), MOON.x, MOON.y);
    drawSea(pixels, now, hour.cleaned);
    drawVisitors(pixels, now);
    drawCleaner(pixels, now, hour);
    if (!isFerryFar) drawFerry(pixels, now, hour);
    drawRock(pixels, now);
    drawSmoke(pixels, now, hour);
    drawTriumph(pixels, hour);
    pixels.cut(frame);
    show(ctx, pixels.canvas);
  },
});
