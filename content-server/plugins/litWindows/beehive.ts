/*
 * Describes a straw beehive whose comb holds the numerals, with a queen at her door above them and
 * bees around it. `back` paints the hive by day and `lamps` lays the night lights over the same
 * shapes, so their coordinates have to agree. `front` draws what moves in every frame: queen,
 * circling bees, a guest when there is one, and the bees that fly to the switches. Their flights
 * follow the times that `visit` helps to set.
 */
import { between, swell } from '../kit/act';
import { clear } from '../kit/colour';
import { glow } from '../kit/fairyLights';
import { fill, line, outward, puffy } from '../kit/materials';
import { at, box, disc, polygon, shape, together } from '../kit/shapes';
import { cycle, swing } from '../kit/time';
import type { Building, Ctx, Scene } from './building';
import { type Arrival, arrivalAt, hotelGuest } from './hotelGuest';

const hive = shape('M240 34C372 34 432 84 440 200C449 330 476 470 240 470C4 470 31 330 40 200C48 84 108 34 240 34Z');
/** Rooms stand in seven columns and eleven rows; those between the numerals are never let. */
const [LEFT, TOP, STEP_X, STEP_Y] = [120, 107, 40, 31];

/** The queen's own window, above all others. */
const DOOR = [240, 61] as const;

/**
 * A hexagon around its middle, with points to the left and right and flat edges above and below.
 * The width is measured from point to point.
 */
const room: Building['pane'] = (x, y, width, height) =>
  polygon(
    [x - width / 2, y],
    [x - width / 4, y - height / 2],
    [x + width / 4, y - height / 2],
    [x + width / 2, y],
    [x + width / 4, y + height / 2],
    [x - width / 4, y + height / 2],
  );

/** The comb behind the straw: all rooms, and by the sides some for honey. */
function comb(width: number, height: number): Path2D {
  // All cells go into one path, so that a single stroke or fill covers the comb. The seven inner
  // columns have rows 0 to 10, the two at the sides only rows 3 to 7.
  const cells = new Path2D();
  for (let column = -1; column < 8; column += 1) {
    const isAside = column < 0 || column > 6;
    for (let row = isAside ? 3 : 0; row < (isAside ? 8 : 11); row += 1)
      cells.addPath(room(LEFT + column * STEP_X, TOP + row * STEP_Y, width, height));
  }
  return cells;
}

function bee(ctx: Ctx, { stage, now, hour }: Scene, x: number, y: number, faces: -1 | 1, phase: number): void {
  at(
    ctx,
    x,
    y,
    () => {
      // The wings measure between 5 and 11 and beat four times a second. Because they change in
      // each frame they are drawn directly, while the body is a stored part.
      const wing = 8 + swing(now, 0.25, phase) * 3;
      fill(ctx, together(disc(3, -11, 6, wing, 0.4), disc(-6, -11, 6, wing, -0.4)), 'rgba(225,240,255,.9)');
      stage.part('bee', hour, 26, (pen) => {
        puffy(pen, disc(0, 0, 15, 10), '#ffc928', 5, 0.2);
        line(pen, shape('M-4 -8V8M4 -8V8'), '#3b2412', 4);
        fill(pen, disc(13, -1, 5), '#3b2412');
      });
    },
    0,
    faces,
    1,
  );
}

/** She looks out when it's time, and nobody moves before. */
function queen(ctx: Ctx, { stage, now, beat, hour, switches }: Scene, arrival: Arrival | null): void {
  const isCalling = switches.length > 0;
  // She rises from 1.9 to 1.4 seconds before the full minute and sinks again from 1.4 to 2.4 after
  // it.
  const up = isCalling ? between(beat, -1.9, -1.4) - between(beat, 1.4, 2.4) : 0;
  const nod = isCalling ? swell(beat, -0.25, 0.25) * 5 : 0;
  // Within this function `room` is a number that hides the pane shape of the same name. Without an
  // arrival it is 0; at 1 she isn't drawn at all.
  const { room = 0, shock = 0 } = arrival ?? {};
  if (room === 1) return;
  // At rest she is around y 64 and when she has risen around 57, as smaller values are higher up.
  // The slow swing of 0.6 goes on even when nothing changes.
  const y = DOOR[1] + 3 - up * 7 + nod + swing(now, 4) * 0.6 + room * 5;
  const paint = () =>
    stage.part('queen', hour, 30, (pen) => {
      puffy(pen, disc(0, 2, 13, 12), '#ffcf3a', 5, 0.2);
      fill(pen, together(disc(-5, 1, 2.4, 3), disc(5, 1, 2.4, 3)), '#3b2412');
      line(pen, shape('M-4 7Q0 10 4 7'), '#3b2412', 1.8);
      puffy(pen, shape('M-12 -7L-14 -21L-6 -14L0 -24L6 -14L14 -21L12 -7Z'), '#e8433a', 3, 0.2);
      fill(pen, together(disc(-14, -21, 2.4), disc(0, -24, 2.4), disc(14, -21, 2.4)), '#fff1b0');
    });
  at(ctx, DOOR[0], y, paint, shock * 0.5, 1.25 - room * 0.8);
}

/** At the full minute bees fly from the queen to the lamps, and leave by the side. On the hour one sees to several. */
function errands(ctx: Ctx, scene: Scene): void {
  const { beat, switches } = scene;
  // Keeps the swarm to eight bees at most: 5 switches give a share of 1 and a bee for each, 20
  // give 3 and so bees for indices 0, 3, 6 and on to 18.
  const share = Math.ceil(switches.length / 8);
  for (const [index, { x, y, at: time }] of switches.entries()) {
    if (index % share > 0) continue;
    const side = index % 2 ? 1 : -1;
    // The way out takes exactly until the lamp switches, so the bee is at the window at that
    // moment; 0.05 seconds later it starts to leave.
    const there = between(beat, 0, time);
    const away = between(beat, time + 0.05, time + 0.6);
    if (there === 0 || away === 1) continue;
    // The two ways add up: for a window at x 120 and side 1 the bee goes from 240 to 120, then on
    // to 456, past the edge of the hive.
    const flyX = DOOR[0] + (x - DOOR[0]) * there + (240 + side * 216 - x) * away;
    const flyY = DOOR[1] + (y - DOOR[1]) * there - Math.sin(away * Math.PI) * 20;
    // They come out of the door small, and vanish into the distance.
    at(ctx, flyX, flyY, () => bee(ctx, scene, 0, 0, side, index / 5), 0, Math.min(1, there * 3, (1 - away) * 4));
  }
}

/**
 * The numerals take columns 0 to 2 and 4 to 6, rows 0 to 4 and 6 to 10, which leaves column 3 and
 * row 5 dark between them.
 */
export const beehive: Building = {
  numerals: [
    [LEFT, TOP],
    [LEFT + STEP_X * 4, TOP],
    [LEFT, TOP + STEP_Y * 6],
    [LEFT + STEP_X * 4, TOP + STEP_Y * 6],
  ],
  step: [STEP_X, STEP_Y],
  size: [41.5, 30],
  between: '#cf8a1e',
  pane: room,
  lamp: '#ffe88a',
  dark: '#53300c',
  // Lamps come on from top to bottom: 0.3 to 0.45 seconds in the first row, 0.75 to 0.9 in the
  // last. Even the earliest visit comes after the latest moment for an old lamp to go out, 0.24.
  visit: (_x, y, order) => 0.3 + ((y - TOP) / (STEP_Y * 10)) * 0.45 + order * 0.15,
  back(ctx) {
    line(ctx, shape('M60 34C140 6 340 8 432 40'), '#7a4a22', 15);
    for (const [x, y, turn] of [
      [70, 28, -0.5],
      [402, 20, 0.5],
      [436, 52, 1],
    ] as const) {
      at(ctx, x, y, () => puffy(ctx, disc(0, 0, 26, 12), '#62a845', 6), turn);
    }
    puffy(ctx, hive, '#e09a22', 18);
    // The clip keeps the bands of straw inside the outline and has to be lifted again before the
    // comb and the door are drawn.
    ctx.save();
    ctx.clip(hive);
    for (let y = 58; y < 470; y += 27) {
      line(ctx, shape(`M10 ${y}C120 ${y + 16} 360 ${y + 16} 470 ${y}`), 'rgba(140,72,5,.45)', 4);
      line(ctx, shape(`M10 ${y + 5}C120 ${y + 21} 360 ${y + 21} 470 ${y + 5}`), 'rgba(255,236,170,.35)', 3);
    }
    ctx.restore();
    // Cells of 58 by 42 on steps of 40 by 31 overlap. The rim is stroked first, so that the fill
    // then covers the strokes that run through neighbouring cells.
    const open = comb(58, 42);
    ctx.save();
    ctx.shadowColor = 'rgba(120,60,0,.6)';
    ctx.shadowBlur = 8;
    line(ctx, open, '#f6c452', 8);
    ctx.restore();
    fill(ctx, open, '#4a2808');
    fill(ctx, comb(37, 27), '#53300c');
    for (const [x, rows] of [
      [LEFT - STEP_X, [3, 4, 6]],
      [LEFT + STEP_X * 7, [4, 6, 7]],
    ] as const) {
      // Honey may only lie in rows 3 to 7, where `comb` has cells at the sides.
      for (const row of rows) puffy(ctx, room(x, TOP + row * STEP_Y, 40, 29), '#d98a1a', 5, 0);
    }
    puffy(ctx, disc(...DOOR, 37, 27), '#f4bd45', 5);
    fill(ctx, disc(...DOOR, 29, 21), '#5a320c');
    line(ctx, shape('M58 36V58'), '#5b3a1e', 3);
    puffy(ctx, box(44, 58, 28, 34, 8), '#c98a2a', 5);
    fill(ctx, box(49, 64, 18, 22, 5), '#f3dca0');
  },
  lamps(ctx) {
    // The straw keeps the warmth of the day.
    ctx.save();
    // Tints only what has been painted already, so the warmth doesn't colour empty canvas. It is
    // restored before the glows, which may reach past the hive.
    ctx.globalCompositeOperation = 'source-atop';
    const warmth = [0, 0.08, 0.5].map((power) => clear('#ffa02e', power));
    fill(ctx, hive, outward(ctx, 240, 262, 250, ...warmth));
    ctx.restore();
    glow(ctx, 58, 75, 54, '#ffd36b', 0.75);
    fill(ctx, box(49, 64, 18, 22, 5), '#fff3bd');
    glow(ctx, ...DOOR, 40, '#ffd36b', 0.6);
    fill(ctx, disc(...DOOR, 29, 21), '#c9761c');
  },
  front(ctx, scene) {
    const { stage, now, light, hour } = scene;
    const arrival = arrivalAt(now);
    queen(ctx, scene, arrival);
    // The others stay beside the rooms, where they hide no lamp.
    for (let index = 0; index < 4; index += 1) {
      const side = index % 2 ? 1 : -1;
      // One round takes four seconds, and the offset by index keeps the four bees out of step.
      const turn = (cycle(now, 4, index / 4) + index * 0.07) * Math.PI * 2;
      // On the left x stays between 30 and 58, on the right between 422 and 450, while the lamps
      // lie between about 99 and 381.
      const x = 240 + side * (196 + Math.cos(turn) * 14);
      const y = (index < 2 ? 172 : 344) + Math.sin(turn) * 58 + side * 18;
      // At night each carries a light.
      if (light.dark > 0)
        at(ctx, x, y, () => stage.part('gleam', hour, 34, (pen) => glow(pen, 0, 0, 34, '#ffe27a', 0.8 * light.dark)));
      bee(ctx, scene, x, y, Math.sin(turn) > 0 ? -1 : 1, index / 4);
    }
    if (arrival) at(ctx, ...DOOR, () => hotelGuest(ctx, scene, arrival), 0, 1.2);
    if (scene.switches.length > 0) errands(ctx, scene);
  },
};
