/*
 * Lays the four numerals out as railway tracks on a meadow board and lets a small train run on
 * them. The board and tracks stand still, while live draws what moves: for four seconds on either
 * side of the full minute the train follows the pen, and in between it does rounds on one numeral
 * after another. Tracks, train and sheep take their positions from the same onRail, by a share of
 * the line from 0 to 1, which keeps them together whatever the digit.
 */
import { clear, darker } from '../kit/colour';
import { tinted } from '../kit/daylight';
import { glow } from '../kit/fairyLights';
import { sceneLight } from '../kit/heavens';
import { fill, lifted, line, outward, puffy } from '../kit/materials';
import { at, box, disc, polygon, shape } from '../kit/shapes';
import { type Ctx, type Line, part, type Scene, square } from './line';
import { drawMeadowSheep, ROUND, wayOf } from './sheep';
import { onRail } from './writing';

const SIZE = 1.46;
/**
 * At 1.46 a numeral of 60 by 100 takes about 88 by 146. That leaves roughly 84 between the columns
 * for the houses and 54 between the rows for the river.
 */
const places = square(136, 336, 86);
const TRAIN = ['#e2493f', '#f7c63d', '#3d86e0'] as const;

const HOUSES = [
  [240, 66, '#f2e2c4', '#d9574a'],
  [240, 408, '#dfeaf2', '#4f78b8'],
] as const;

function drawWagon(scene: Scene, place: number, digit: number, way: number, wagon: number, size: number): void {
  const { stage, light } = scene;
  const { ctx } = stage;
  const [left, top] = places[place] ?? [0, 0];
  const [x, y, turn] = onRail(digit, way);
  const colour = TRAIN[wagon] ?? TRAIN[0];
  at(
    ctx,
    left + x * SIZE,
    top + y * SIZE,
    () => {
      // The beam goes 78 ahead, well past the 24 of the wagon's still part, and outside that part
      // the tint of the room doesn't dim it.
      if (wagon === 0 && light.dark > 0.3)
        fill(
          ctx,
          shape('M12 -5L78 -30V30L12 5Z'),
          outward(ctx, 10, 0, 70, 'rgba(255,236,150,.75)', 'rgba(255,236,150,0)'),
        );
      part(scene, `wagon${wagon}`, 24, (still) => {
        puffy(still, box(-15, -13, 30, 26, 7), colour, 7, 0.5);
        if (wagon === 0) puffy(still, disc(7, 0, 6), '#3a2a2a', 3);
        else fill(still, box(-9, -7, 18, 14, 3), clear(darker(colour, 0.5), 0.45));
      });
    },
    turn,
    size,
  );
}

/** The engine whistles, takes the old rails up behind it and lays the new ones as it goes. */
function drawTrackLayer(scene: Scene): void {
  const { pen, beat, stage } = scene;
  const place = pen && places[pen.index];
  if (!pen?.near || !place) return;
  // Last wagon first, so that the engine ends up on top. At share 0.2 the engine is at 0.17, the
  // next wagon at 0.05 with 0.7 of its size, and the third at -0.07, so it isn't there yet.
  for (const wagon of [2, 1, 0]) {
    const way = pen.share - 0.03 - wagon * 0.12;
    if (way > 0) drawWagon(scene, pen.index, pen.digit, way, wagon, pen.near * Math.min(1, way * 14));
  }
  const [x, y] = onRail(pen.digit, pen.share);
  for (let puff = 0; puff < 5; puff += 1) {
    // Before the full minute beat is negative and % keeps the sign, so 1 is added: at -3 the first
    // puff gets -0.1 and then 0.9.
    const rise = ((((beat + 2) * 1.1 + puff / 5) % 1) + 1) % 1;
    fill(
      stage.ctx,
      disc(place[0] + x * SIZE + rise * 16, place[1] + y * SIZE - 8 - rise * 46, 5 + rise * 11),
      `rgba(255,255,255,${((1 - rise) * 0.85 * pen.near).toFixed(2)})`,
    );
  }
}

function drawHouse(ctx: Ctx, x: number, y: number, wall: string, roof: string): void {
  puffy(ctx, box(x - 24, y - 8, 48, 32, 3), wall, 5, 0.4);
  puffy(ctx, polygon([x - 31, y - 5], [x, y - 31], [x + 31, y - 5]), roof, 5, 0.3);
  fill(ctx, box(x - 15, y + 1, 11, 13, 2), '#5a7391');
  fill(ctx, box(x + 4, y + 1, 11, 13, 2), '#5a7391');
}

export const railway: Line = {
  places,
  size: SIZE,
  draw(ctx, path, digit) {
    // Steps of 0.042 make 24 sleepers, drawn first because the rails lie across them. onRail
    // counts from the middle and the box from its corner, hence the 30 and 50.
    for (let share = 0; share < 1; share += 0.042) {
      const [x, y, turn] = onRail(digit, share);
      at(ctx, x + 30, y + 50, () => lifted(ctx, box(-3, -13, 6, 26, 2), '#8a5230', 3, 0.35), turn);
    }
    line(ctx, path, '#5a3420', 17);
    line(ctx, path, '#f8d7a2', 14);
    line(ctx, path, '#d39a5c', 5);
  },
  back(ctx, light) {
    puffy(ctx, box(14, 10, 452, 450, 80), '#c98a4f', 14);
    const board = box(31, 27, 418, 416, 66);
    puffy(ctx, board, '#68b558', 10, 0.1);
    ctx.save();
    ctx.clip(board);
    line(ctx, shape('M0 256C90 214 150 262 240 240C330 218 390 262 480 226'), '#f4e2b0', 26);
    line(ctx, shape('M0 256C90 214 150 262 240 240C330 218 390 262 480 226'), '#5fb6e6', 18);
    ctx.restore();
    puffy(ctx, box(218, 214, 44, 54, 5), '#c98a4f', 6, 0.35);
    for (const y of [226, 240, 254]) line(ctx, shape(`M220 ${y}H260`), '#9a6234', 3);
    for (const [x, y, size] of [
      [62, 84, 1],
      [420, 86, 1.1],
      [56, 182, 0.8],
      [428, 180, 0.9],
      [56, 316, 0.9],
      [424, 330, 0.8],
      [72, 402, 1],
      [412, 404, 0.9],
    ] as const) {
      at(
        ctx,
        x,
        y,
        () => {
          puffy(ctx, disc(0, 0, 20), '#2f8a4d', 7, 0.4);
          puffy(ctx, disc(-2, -4, 13), '#4fae5f', 5, 0.1);
          puffy(ctx, disc(-3, -7, 6), '#8fd67a', 3, 0);
        },
        0,
        size,
      );
    }
    for (const [x, y, wall, roof] of HOUSES) drawHouse(ctx, x, y, wall, roof);
    // The tint comes before the lights, or it would darken the glow and the lit windows too.
    tinted(ctx, sceneLight(light));
    if (light.dark < 0.1) return;
    ctx.save();
    ctx.clip(board);
    ctx.globalAlpha = light.dark;
    for (const [x, y] of HOUSES) {
      glow(ctx, x, y + 14, 70, '#ffcd64', 0.85);
      // These boxes repeat the windows of drawHouse and have to move with them.
      for (const left of [x - 15, x + 4]) fill(ctx, box(left, y + 1, 11, 13, 2), '#ffe48a');
    }
    ctx.restore();
  },
  live(scene) {
    const { now } = scene;
    // Sheep and engine share this index, so the engine waits on the same numeral the sheep steps
    // onto.
    const index = Math.floor(now.time / ROUND) % 4;
    const digit = now.digits[index] ?? 0;
    drawMeadowSheep(scene, (share) => {
      const [left, top] = places[index] ?? [0, 0];
      const [x, y] = onRail(digit, share);
      return [left + x * SIZE, top + y * SIZE];
    });
    // A round on one numeral every four seconds; the last one leaves in time for the full minute.
    if (now.second < 4 || now.second >= 56) return drawTrackLayer(scene);
    const ride = wayOf(now);
    for (const wagon of [2, 1, 0]) {
      // The ride goes on to 1.24 because the last wagon trails by 0.24 and has to reach the end as
      // well. Wagons grow over the first 0.07 of the line and shrink over the last.
      const way = ride - wagon * 0.12;
      if (way > 0 && way < 1) drawWagon(scene, index, digit, way, wagon, Math.min(1, way * 14, (1 - way) * 14));
    }
  },
};
