/*
 * Draws a digital clock as a scene under glass, with the time on its base. A frame picks a vessel
 * by the `inside` value, lays down the scene, lets the vessel move things within the glass, then
 * puts glass, base and numerals over that. Digits that are changing are left out of the standing
 * front and handed to the vessel with a `write` callback. A tilt comes last, because it turns the
 * pixels already on the canvas.
 */
import { beatOf, changeOf, REST } from './kit/act';
import { createClock, variantOf } from './kit/clock';
import { clear, darker } from './kit/colour';
import { tinted } from './kit/daylight';
import { loadPosterFace, POSTER_FACE } from './kit/fonts';
import { lightOf, roomLight, type SceneLight, sceneLight } from './kit/heavens';
import { fill, inside, lifted, line, unit } from './kit/materials';
import { at, disc, shape, together } from './kit/shapes';
import { EDGE, type Stage } from './kit/stage';
import type { Moment } from './kit/time';
import { blossom } from './snowGlobe/blossom';
import { cabin } from './snowGlobe/cabin';
import { desert } from './snowGlobe/desert';
import { fireflies } from './snowGlobe/fireflies';
import { jellyfish } from './snowGlobe/jellyfish';
import { reindeer } from './snowGlobe/reindeer';
import { storm } from './snowGlobe/storm';
import { umbrella } from './snowGlobe/umbrella';
import type { Ctx, Vessel } from './snowGlobe/vessel';

const vessels: Readonly<Record<string, Vessel>> = {
  cabin,
  blossom,
  storm,
  fireflies,
  reindeer,
  jellyfish,
  desert,
  umbrella,
};

/**
 * Offsets from the centre, in steps of 0.6 of the numeral size. The middle gap of 1.32 is wider
 * than the 1.06 within a pair, which leaves room for the colon.
 */
const PLACES = [-1.72, -0.66, 0.66, 1.72] as const;

export default createClock({
  id: 'snowGlobe',
  name: 'Under glass',
  kind: 'digital',
  fps: 16,
  defaultParams: { inside: 'cabin' },
  fonts: loadPosterFace,
  paint(stage, now, values) {
    const vessel = variantOf(vessels, values.inside);
    const { ctx } = stage;
    const beat = beatOf(now);
    const light = lightOf(now);
    const tip = beat < REST ? (vessel.tip?.(beat) ?? 0) : 0;

    stage.still('scene', light.tint, (pen) => drawScene(stage, pen, vessel, light));
    ctx.save();
    ctx.clip(vessel.glass);
    vessel.live(stage, now, beat, light.dark);
    ctx.restore();
    drawFront(stage, vessel, now, light);
    vessel.outside?.(stage, now, beat);
    // At 0.002 radians a point 400 units from the pivot moves by only 0.8 of a unit, so smaller
    // tilts skip the copy.
    if (Math.abs(tip) > 0.002) tipOver(ctx, tip);
  },
});

/** Turns all that is drawn so far as one picture: turned one by one, its parts would cost several times as much. */
function tipOver(ctx: Ctx, tip: number): void {
  const { canvas } = ctx;
  const { a: k, e: x, f: y } = ctx.getTransform();
  // Takes back the canvas offset and the pivot, so that with no tilt the picture would land
  // exactly on itself, its corner on pixel 0, 0.
  const paint = () => ctx.drawImage(canvas, -x / k - EDGE / 2, -y / k - 400, canvas.width / k, canvas.height / k);
  // This mode also clears what the turned picture doesn't cover; otherwise the upright one would
  // still show behind it.
  ctx.globalCompositeOperation = 'copy';
  at(ctx, EDGE / 2, 400, paint, tip);
  ctx.globalCompositeOperation = 'source-over';
}

function drawScene(stage: Stage, ctx: Ctx, vessel: Vessel, light: SceneLight): void {
  if (vessel.back) {
    vessel.back(ctx);
    tinted(ctx, roomLight(light));
  }
  lifted(ctx, vessel.glass, '#ffffff', 9, 0.3);
  ctx.save();
  ctx.clip(vessel.glass);
  vessel.sky(ctx, light);
  // The things get a sheet of their own, so the scene light is laid on them before they meet the
  // sky. The lamps are drawn after that tint and keep their full colour.
  const things = stage.picture('things', light.tint, (pen) => {
    vessel.things?.(pen);
    tinted(pen, sceneLight(light));
  });
  ctx.drawImage(things, 0, 0, EDGE, EDGE);
  vessel.lamps?.(ctx, light.dark);
  ctx.restore();
}

function drawGlass(ctx: Ctx, vessel: Vessel, light: SceneLight): void {
  inside(ctx, vessel.glass, 'rgba(20,30,80,.5)', 30, -8, -12);
  inside(ctx, vessel.glass, 'rgba(255,255,255,.85)', 16, 5, 6);
  line(ctx, vessel.glass, 'rgba(255,255,255,.55)', 3);
  line(ctx, shape(vessel.shine), 'rgba(255,255,255,.82)', 11);
  vessel.front(ctx);
  tinted(ctx, roomLight(light));
}

/** The glass and the numbers on the base, raised or carved. Those that are changing are left to the vessel. */
function drawFront(stage: Stage, vessel: Vessel, now: Moment, light: SceneLight): void {
  const beat = beatOf(now);
  const { y, size, colour, carved } = vessel.time;
  // The origin for the digits is moved up by this much and the text down again, so `time.y` is the
  // baseline while a vessel turns or clips a digit around its middle. With size 112 and y 448 the
  // origin is at 399.84.
  const middle = size * 0.43;
  const write = (pen: Ctx, digit: number, ink = colour) => {
    if (vessel.time.write) {
      vessel.time.write(pen, digit);
      return;
    }
    // Canvas shadows ignore the current transform, so blur and offset have to be scaled by hand.
    const k = unit(pen);
    pen.font = `${size}px ${POSTER_FACE}`;
    pen.textAlign = 'center';
    pen.shadowColor = carved ? 'rgba(255,255,255,.6)' : clear(darker(colour, 0.9), 0.5);
    pen.shadowBlur = (carved ? 0 : 5) * k;
    pen.shadowOffsetY = (carved ? 2 : 3) * k;
    pen.fillStyle = ink;
    pen.fillText(String(digit), 0, middle);
    pen.shadowColor = 'transparent';
  };
  const numerals = PLACES.map((place, index) => ({
    x: place * size * 0.6,
    digit: now.digits[index] ?? 0,
    change: changeOf(now, index),
  }));
  const still = numerals.filter(({ change }) => !change);
  // The key holds the position beside each digit: at 11:11 the three that stand still read the
  // same whichever one is changing, and only the positions tell these cases apart.
  stage.still('front', [light.tint, ...still.map(({ x, digit }) => `${x} ${digit}`)].join(), (pen) => {
    const glass = stage.picture('glass', light.tint, (sheet) => drawGlass(sheet, vessel, light));
    pen.drawImage(glass, 0, 0, EDGE, EDGE);
    at(pen, EDGE / 2, y - middle, () => {
      for (const { x, digit } of still) at(pen, x, 0, () => write(pen, digit));
      if (vessel.time.write) vessel.time.write(pen, ':');
      else fill(pen, together(disc(0, -size * 0.15, size * 0.064), disc(0, size * 0.21, size * 0.064)), colour);
    });
  });
  if (still.length === numerals.length) return;
  const { ctx } = stage;
  at(ctx, EDGE / 2, y - middle, () => {
    for (const { x, change } of numerals) {
      if (!change) continue;
      at(ctx, x, 0, () => vessel.change(ctx, beat, { ...change, write: (digit, ink) => write(ctx, digit, ink) }));
    }
  });
}
