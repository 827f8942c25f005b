/*
 * Paints a rocket with windows in its hull, which lifts off a little at each change of the time
 * and settles again. One height, derived from the beat, drives the ship, its flames and the
 * washing line, so they stay together. The ship itself is moved by sway, while the layers behind
 * and in front work out their own positions. Flames and dust appear only when there are switches;
 * sky, washing and tenant go on in between.
 */
import { between, swell } from '../kit/act';
import { chance } from '../kit/chance';
import { clear, under } from '../kit/colour';
import { bulbOf, glow } from '../kit/fairyLights';
import { downward, fill, line, puffy } from '../kit/materials';
import { at, box, disc, shape } from '../kit/shapes';
import { sunlit } from '../kit/sunlight';
import { swing } from '../kit/time';
import { type Building, type Ctx, lumps, type Scene, stacked } from './building';
import { tenant } from './tenant';

/**
 * A star of radius 1, so the scale given when it's placed is its radius in the picture.
 */
const star = shape('M0 -1L.26 -.26L1 0L.26 .26L0 1L-.26 .26L-1 0L-.26 -.26Z');
const stars = [
  [60, 90],
  [408, 70],
  [92, 200],
  [440, 160],
  [36, 250],
] as const;

/** Every minute it nearly leaves: up by this much, then the tenants have it put down again. */
const HOP = 30;
/**
 * Rises from 0 to 0.7, hangs at the full 30 until 1, and is down at 2.1. Outside that span it's 0,
 * so the ship rests on its pad.
 */
const heightAt = (beat: number): number => HOP * between(beat, 0, 0.7) * (1 - between(beat, 1, 2.1));

function sky(ctx: Ctx, { now, light }: Scene): void {
  if (light.dark < 1) {
    const cloud = clear(under(light.near, '#ffffff'), 0.92 * (1 - light.dark));
    fill(ctx, lumps(74 + swing(now, 4) * 5, 120, 62, 5, 17), cloud);
    fill(ctx, lumps(404 - swing(now, 4, 0.2) * 5, 78, 54, 5, 14), cloud);
  }
  // Clouds fade out by the same measure as stars fade in, so at dusk both are drawn; only full day
  // stops here.
  if (light.dark === 0) return;
  for (const [index, [x, y]] of stars.entries()) {
    const size = 11 + swing(now, 4, index / 5) * 3;
    at(ctx, x, y, () => fill(ctx, star, clear('#f7b733', light.dark)), 0, size);
  }
}

function launchPad({ stage, hour, light }: Scene): void {
  stage.still('pad', hour, (pen) => {
    puffy(pen, disc(240, 448, 190, 18), '#8f9aa8', 8);
    line(pen, shape('M432 452V236'), '#6b4a34', 5);
    puffy(pen, box(414, 222, 38, 24, 4), '#3d9b6b', 4);
    sunlit(pen, light);
  });
}

function flames(ctx: Ctx, beat: number): void {
  // Two short coughs, at 0.35 and 0.5 of full strength, come before the real burn. The largest
  // wins instead of a sum, so where they overlap the power doesn't add up.
  const power = Math.max(swell(beat, -0.2, 1.9), swell(beat, -1.5, -0.9) * 0.35, swell(beat, -0.8, -0.3) * 0.5);
  if (power <= 0) return;
  const flicker = 1 + Math.sin(beat * 47) * 0.14;
  // The flame hangs from the foot of the ship: at full height its top is at 416 instead of 446.
  // The glow above stays down on the pad.
  const top = 446 - heightAt(beat);
  glow(ctx, 240, 440, 120, '#ffb13d', 0.5 * power);
  for (const [width, length, from, to] of [
    [40, 50, '#ffcf3d', '#ff5a2a'],
    [22, 36, '#ffffff', '#ffe06b'],
  ] as const) {
    const reach = length * power * flicker;
    const flame = new Path2D();
    flame.moveTo(240 - width, top);
    flame.quadraticCurveTo(240 - width * 0.8, top + reach * 0.7, 240, top + reach);
    flame.quadraticCurveTo(240 + width * 0.8, top + reach * 0.7, 240 + width, top);
    fill(ctx, flame, downward(ctx, top, top + reach, from, to));
  }
}

function dust(ctx: Ctx, { beat, light }: Scene): void {
  const way = between(beat, -0.3, 1.5);
  const thin = 1 - between(beat, 1.2, 2.8);
  if (way === 0 || thin === 0) return;
  // Started anew for each picture, so that a puff gets the same numbers every time and grows
  // smoothly. Each puff takes three, in the order side, height, size; another call in between
  // would shift all later ones.
  const next = chance(4);
  const smoke = new Path2D();
  for (let puff = 0; puff < 14; puff += 1) {
    const side = puff % 2 ? 1 : -1;
    const x = 240 + side * (30 + next() * 146 * way);
    smoke.addPath(disc(x, 450 - next() * 26 * way, (9 + next() * 13) * way * (0.4 + thin * 0.6)));
  }
  // All puffs are one path and filled once, so the overlaps don't show as denser spots.
  fill(ctx, smoke, clear(under(light.near, '#f3efe8'), 0.95 * thin));
}

/** The washing hangs between the rocket and its post, and has to follow. */
function washing(ctx: Ctx, { now, beat, light }: Scene): void {
  const up = heightAt(beat);
  const [fromX, fromY, toX, toY] = [432, 254, 352, 278 - up];
  // Going up, the end on the ship rises from 278 to 248 and the sag shrinks from 18 to 6, as if
  // the rope were pulled tight.
  const sag = 18 - up * 0.4;
  const rope = new Path2D();
  rope.moveTo(fromX, fromY);
  rope.quadraticCurveTo((fromX + toX) / 2, (fromY + toY) / 2 + sag, toX, toY);
  line(ctx, rope, under(light.near, '#6b4a34'), 3);
  for (const [index, colour] of ['#f2b53c', '#f5f1e6', '#4aa3d8'].entries()) {
    const share = 0.22 + index * 0.27;
    const x = fromX + (toX - fromX) * share;
    // This is the curve of the rope itself: its control point lies sag below the middle, which
    // lowers a point by 2 · share · (1 - share) of it. At rest the middle piece, at 0.49, hangs 9
    // below the straight line.
    const y = fromY + (toY - fromY) * share + sag * 2 * share * (1 - share);
    const flap = swing(now, 2, index / 5) * 0.16 + (up / HOP) * Math.sin(beat * 20 + index) * 0.4;
    at(ctx, x, y, () => fill(ctx, shape('M-9 0H9L11 28H3L0 14L-3 28H-11Z'), under(light.near, colour)), flap);
  }
}

/** The ship around the middle of its foot. */
function ship(ctx: Ctx): void {
  // From here on the numbers are those of the whole picture, while the caller can scale around the
  // foot. The lights need the same shift and the same 0.93, or they'd miss the hull.
  ctx.translate(-240, -452);
  puffy(ctx, shape('M128 280C70 320 40 380 44 452H100C106 420 120 400 140 392Z'), '#e2493f', 12);
  puffy(ctx, shape('M352 280C410 320 440 380 436 452H380C374 420 360 400 340 392Z'), '#e2493f', 12);
  puffy(ctx, box(196, 420, 88, 30, [4, 4, 16, 16]), '#55606e', 8);
  const body = shape(
    'M240 2C320 60 366 150 366 260C366 330 354 390 336 432H144C126 390 114 330 114 260C114 150 160 60 240 2Z',
  );
  puffy(ctx, body, '#1d4674', 20);
  ctx.save();
  // The pale cap is drawn wider than the ship and cut to the hull; the clip must end before the
  // porthole and anything after it.
  ctx.clip(body);
  fill(ctx, shape('M100 0H380V88C300 106 180 106 100 88Z'), 'rgba(245,239,226,.96)');
  ctx.restore();
  puffy(ctx, disc(240, 66, 17), '#e2493f', 5, 0.2);
  fill(ctx, disc(240, 66, 11), '#7fb4d8');
}

function lights(ctx: Ctx): void {
  ctx.translate(-240, -452);
  fill(ctx, disc(240, 66, 11), '#ffd978');
  glow(ctx, 240, 66, 34, '#ffd978', 0.6);
  // Somebody has hung up lights below the top.
  for (let index = 0; index < 9; index += 1) {
    const x = 158 + index * 20.5;
    // The garland sags evenly around the fifth bulb: 103 at both ends, 110 in the middle.
    const y = 103 + (1 - ((index - 4) / 4) ** 2) * 7;
    glow(ctx, x, y, 13, bulbOf(index), 0.7);
    fill(ctx, disc(x, y, 3.4), bulbOf(index));
  }
}

export const rocket: Building = {
  ...stacked(240, 288, 25.4, 24.4),
  size: [24.4, 23.4],
  pane: (x, y, width, height) => box(x - width / 2, y - height / 2, width, height, 10),
  lamp: '#ffd55e',
  dark: '#1b416c',
  // With the engine all lights come at once: new minutes below half an hour would tell a wrong time.
  visit: () => 0.34,
  sway(ctx, { beat }) {
    // It shakes before the start and, more gently, on landing; in between it hovers quietly.
    const shiver = swell(beat, -1.9, 0.6) + swell(beat, 1.8, 2.4) * 0.6;
    ctx.translate(Math.sin(beat * 41) * 1.8 * shiver, -heightAt(beat));
  },
  behind(ctx, scene) {
    sky(ctx, scene);
    launchPad(scene);
    if (scene.switches.length > 0) flames(ctx, scene.beat);
  },
  back: (ctx) => at(ctx, 240, 452, () => ship(ctx), 0, 0.93),
  lamps: (ctx) => at(ctx, 240, 452, () => lights(ctx), 0, 0.93),
  front(ctx, scene) {
    tenant(ctx, scene);
    washing(ctx, scene);
    // The dust comes last, so it hides the foot of the ship and the post.
    if (scene.switches.length > 0) dust(ctx, scene);
  },
};
