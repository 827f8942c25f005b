/*
 * Draws a glass jar in which the time is written by fireflies sitting along the strokes of the
 * numerals. seatsOf turns a digit into a list of points once and keeps it, and both the resting
 * numerals and the flight between two of them read that list. write paints a numeral at rest,
 * while change moves the swarm from the old seats to the fresh ones as beat advances. live adds
 * free fireflies that have nothing to do with the time, and their paths follow from now alone. No
 * position is stored between frames.
 */
import { between } from '../kit/act';
import { chance } from '../kit/chance';
import { clear } from '../kit/colour';
import { glow } from '../kit/fairyLights';
import { heavens } from '../kit/heavens';
import { dot, fill, line, outward, puffy } from '../kit/materials';
import { numeralLine, numeralLineText } from '../kit/numerals';
import { at, disc, moved, shape, together } from '../kit/shapes';
import { swing } from '../kit/time';
import { outing } from './outing';
import type { Ctx, Vessel } from './vessel';

const jar = shape(
  'M98 88C98 72 106 62 120 62H360C374 62 382 72 382 88C406 104 418 122 418 148V406C418 440 396 458 366 458H114C84 458 62 440 62 406V148C62 122 74 104 98 88Z',
);

/**
 * GLOW colours the halos and the line between the seats, CORE the bright middles and the time
 * itself.
 */
const [GLOW, CORE] = ['#d3f03c', '#fdffd2'] as const;

type Point = readonly [x: number, y: number];

/** How far apart they sit. */
const APART = 13;
/**
 * Filled by seatsOf on first use of a digit. The lists are shared by later calls, hence readonly.
 */
const seats = new Map<number, readonly Point[]>();

/** Where they sit as a numeral, around its middle. */
function seatsOf(digit: number): readonly Point[] {
  const known = seats.get(digit);
  if (known) return known;
  // The path is never added to the page; it only serves to measure the numeral's line.
  const rail = document.createElementNS('http://www.w3.org/2000/svg', 'path');
  rail.setAttribute('d', numeralLineText(digit));
  const long = rail.getTotalLength();
  const count = Math.round(long / APART);
  const places = Array.from({ length: count + 1 }, (_, index): Point => {
    const { x, y } = rail.getPointAtLength((index / count) * long);
    // The same shift of 30 and 50 is used in drawShine; if one changes without the other, the
    // light no longer runs through the seats.
    return [x - 30, y - 50];
  });
  seats.set(digit, places);
  return places;
}

/** The light between them. */
function drawShine(ctx: Ctx, digit: number, power: number): void {
  if (power > 0) line(ctx, moved(numeralLine(digit), -30, -50), clear(GLOW, power * 0.8), 13);
}

function drawSwarm(ctx: Ctx, places: readonly Point[]): void {
  // One gradient around the origin serves the whole swarm, because at moves the origin to each
  // seat before the dot is drawn.
  const halo = outward(ctx, 0, 0, 17, clear(GLOW, 0.7), clear(GLOW, 0));
  for (const [x, y] of places) at(ctx, x, y, () => dot(ctx, 0, 0, halo, 17));
  // A second loop, so that no halo of a neighbour is laid over a bright middle.
  for (const [x, y] of places) dot(ctx, x, y, CORE, 6.2);
}

export const fireflies: Vessel = {
  glass: jar,
  shine: 'M84 376V160C84 140 92 128 104 118M84 412V398',
  time: {
    y: 262,
    size: 112,
    colour: CORE,
    write(ctx, sign) {
      if (sign === ':')
        return drawSwarm(ctx, [
          [0, -18],
          [0, 20],
        ]);
      drawShine(ctx, sign, 1);
      drawSwarm(ctx, seatsOf(sign));
    },
  },
  sky(ctx, light) {
    fill(
      ctx,
      jar,
      heavens(ctx, light, [64, 450], ['#1b4a3e', '#2f653f', '#6c8a3c'], ['#0c211f', '#173629', '#2f5030']),
    );
  },
  things(ctx) {
    puffy(ctx, shape('M50 410C120 380 200 402 262 392C330 382 390 396 430 408V480H50Z'), '#4f7a35', 10);
    for (const [x, y, turn, size] of [
      [122, 412, -0.3, 0.95],
      [150, 416, 0.15, 1.1],
      [344, 412, 0.25, 1.05],
      [316, 416, -0.2, 0.85],
    ] as const) {
      at(
        ctx,
        x,
        y,
        () => {
          line(ctx, shape('M0 0C-4 -40 0 -70 8 -104'), '#8fc15a', 4);
          for (let leaf = 0; leaf < 7; leaf += 1) {
            const up = -14 - leaf * 13;
            const long = 30 - leaf * 3.4;
            line(ctx, shape(`M${leaf * 0.7} ${up}l${-long} -10M${leaf * 0.7} ${up}l${long} -10`), '#8fc15a', 6);
          }
        },
        turn,
        size,
      );
    }
    puffy(ctx, shape('M226 414C226 392 230 378 228 366H252C250 378 254 392 254 414Z'), '#fff0dc', 5);
    puffy(ctx, shape('M190 374C192 336 288 336 290 374C264 384 216 384 190 374Z'), '#e2574c', 8);
    fill(ctx, together(disc(218, 360, 6), disc(244, 352, 7), disc(266, 364, 4.5)), '#fff6ea');
  },
  lamps(ctx, dark) {
    if (dark > 0) glow(ctx, 240, 384, 150, '#c4ee62', dark * 0.6);
  },
  live(stage, now) {
    const { ctx } = stage;
    // The sequence starts from the same number each frame, and each firefly takes five values from
    // it. Adding, dropping or reordering a call to next sends the later ones to other places.
    const next = chance(41);
    for (let index = 0; index < 22; index += 1) {
      // A few have found the opening, and think about it.
      const [top, height] = index < 5 ? [92, 30] : [280, 130];
      const x = 92 + next() * 296 + swing(now, 4, next()) * 22;
      const y = top + next() * height + swing(now, 2, next()) * 12;
      at(ctx, x, y, () => {
        // The lower half of the swing is cut off, so a firefly rests at 0.35 for a while and then
        // brightens towards 1.
        ctx.globalAlpha = 0.35 + 0.65 * Math.max(0, swing(now, 2, next()));
        stage.part('firefly', '', 18, (still) => {
          fill(still, disc(0, 0, 18), outward(still, 0, 0, 18, '#eeff88', 'rgba(220,255,100,0)'));
          fill(still, disc(0, 0, 3.4), '#ffffd6');
        });
      });
    }
  },
  front(ctx) {
    line(ctx, shape('M104 80H376M96 96H384'), 'rgba(255,255,255,.5)', 4);
  },
  outside: outing,
  // They grow restless, take off, and sit down as the next numeral.
  change(ctx, beat, { old, fresh }) {
    const [from, to] = [seatsOf(old), seatsOf(fresh)];
    // The longer list decides how many fly. With 10 old seats and 20 fresh ones, indexes 0 and 1
    // both start from old seat 0, and in the opposite case two land on one seat.
    const count = Math.max(from.length, to.length);
    // Restlessness grows from beat -1.6 to 0, stays at 1.6 units and is gone at beat 1.6, after
    // the last has landed.
    const stir = between(beat, -1.6, 0) * 1.6 * (1 - between(beat, 1, 1.6));
    const next = chance(53);
    const places = Array.from({ length: count }, (_, index): Point => {
      const [ax, ay] = from[Math.floor((index / count) * from.length)] ?? [0, 0];
      const [bx, by] = to[Math.floor((index / count) * to.length)] ?? [0, 0];
      const start = next() * 0.35;
      // With a start below 0.35 and a flight of 0.75, everyone has arrived by beat 1.1. Before its
      // start way is 0, so a firefly only trembles on its old seat.
      const way = between(beat, start, start + 0.75);
      // The sine is 0 at both ends of the flight, so the detour of 14 to 40 units opens after
      // take-off and closes again exactly on the seat.
      const [angle, far] = [next() * 6.28 + way * 3, Math.sin(way * Math.PI) * (14 + next() * 26)];
      const [shakeX, shakeY] = [Math.sin(beat * 31 + index * 2), Math.cos(beat * 27 + index * 3)];
      return [
        ax + (bx - ax) * way + Math.cos(angle) * far + shakeX * stir,
        ay + (by - ay) * way + Math.sin(angle) * far + shakeY * stir,
      ];
    });
    // The old light is out at beat 0.2 and the new one begins at 0.8, so no line is drawn while
    // most of the way is flown.
    drawShine(ctx, old, 1 - between(beat, -0.5, 0.2));
    drawShine(ctx, fresh, between(beat, 0.8, 1.4));
    drawSwarm(ctx, places);
  },
};
