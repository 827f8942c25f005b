/*
 * Draws a microwave whose soup boils up as the minute fills and hops once it is full. Layers go
 * from back to front: housing, lit oven, time, soup, dimming, glass, ping, so each later one
 * covers what lies under it. Two clocks drive the movement: `now` carries handle, peas and steam
 * round without a pause, while `beat`, the seconds from the full minute, sets the boil, the hop,
 * the dimming and the ping.
 */
import { between, swell } from '../kit/act';
import { clear } from '../kit/colour';
import { fill, line, outward, puffy } from '../kit/materials';
import { at, box, disc, polygon, shape } from '../kit/shapes';
import { cycle } from '../kit/time';
import { bather } from './bather';
import { display } from './display';
import { type Ctx, digitsAt, type Machine, type Scene, shine } from './scene';

const PANEL = { x: 46, y: 62, width: 270, height: 96, colour: '#7dffb0' };
/**
 * The oven's light, the clip around the soup, the dimming and the mesh share this window. The
 * loops in `drawGlass` repeat its far edges as plain numbers, 50 + 340 = 390 and 198 + 200 = 398,
 * so they have to move with it.
 */
const GLASS = [50, 198, 340, 200, 18] as const;
/**
 * Column from 1, row from 0: '3/1' lands at x = 342 + 2 * 35 = 412 and y = 50 + 41 = 91, the box
 * that `drawPing` lights up.
 */
const START = '3/1';

function drawBody(ctx: Ctx): void {
  for (const x of [54, 382]) puffy(ctx, box(x, 422, 44, 20, 6), '#3f4a3c', 4);
  puffy(ctx, box(18, 34, 444, 396, 34), '#a9bf94', 18, 0.35);
  puffy(ctx, box(32, 48, 298, 124, 14), '#1d2a22', 7, 0.1);
  for (let row = 0; row < 3; row += 1)
    for (let column = 0; column < 3; column += 1) {
      const colour = `${column + 1}/${row}` === START ? '#f0803c' : '#f1efdf';
      puffy(ctx, box(342 + column * 35, 50 + row * 41, 28, 34, 8), colour, 5, 0.2);
    }
  puffy(ctx, box(32, 182, 416, 232, 24), '#f1efdf', 10, 0.15);
  puffy(ctx, box(408, 222, 15, 152, 7), '#6f8a5f', 6, 0.35);
}

function drawBowl(ctx: Ctx): void {
  puffy(ctx, shape('M-66 -34H66C66 10 40 32 0 32C-40 32 -66 10 -66 -34Z'), '#3d86c6', 11, 0.3);
  puffy(ctx, disc(0, -34, 66, 15), '#f2803c', 6, 0.1);
}

/** Before the minute is full the soup boils up; the turn of the plate never stops. */
function drawSoup(scene: Scene): void {
  const { ctx, stage, now, beat } = scene;
  const turn = cycle(now, 4) * Math.PI * 2;
  const boil = between(beat, -2, -0.5) - between(beat, 0, 0.5);
  const hop = swell(beat, 0.2, 0.65) * 22 + swell(beat, 0.65, 0.9) * 7;
  at(ctx, 220, 364, () =>
    stage.part('plate', '', 116, (still) => puffy(still, disc(0, 0, 104, 17), '#f7f2e4', 6, 0.3)),
  );
  const shake = Math.sin(beat * 55) * boil * 2.5;
  at(ctx, 220 + Math.sin(turn) * 5 + shake, 330 - hop, () => {
    stage.part('bowl', '', 80, drawBowl);
    bather(scene);
    // The handle shows for the front half of the turn only, when it is nearer than the bowl. It is
    // narrowest at the sides (0.2 of its width) and full in the middle, which makes the flat disc
    // seem to go round.
    if (Math.sin(turn) > 0)
      at(
        ctx,
        Math.cos(turn) * 66,
        -8,
        () => stage.part('handle', '', 26, (still) => puffy(still, disc(0, 0, 15), '#3d86c6', 5, 0.3)),
        0,
        Math.abs(Math.sin(turn)) * 0.8 + 0.2,
        1,
      );
    for (let pea = 0; pea < 5; pea += 1) {
      const [x, y] = [Math.cos(turn + pea * 1.3) * 36, Math.sin(turn + pea * 1.3) * 7];
      fill(ctx, disc(x, y - 35, 5, 3.4), pea % 2 ? '#8fc15a' : '#fff0c8');
    }
    for (let bubble = 0; bubble < 7; bubble += 1) {
      // At full boil a bubble swings between 1 and 11 in size, each out of step with its
      // neighbour; without any boil the size is 0 and none is drawn.
      const size = boil * (6 + Math.sin(beat * 14 + bubble * 2.4) * 5);
      if (size > 0.5) fill(ctx, disc(bubble * 17 - 51, -37 - size * 0.5, size), bubble % 2 ? '#ffab6a' : '#f2803c');
    }
  });
  for (let steam = 0; steam < 3; steam += 1) {
    const up = cycle(now, 2, steam / 3);
    const colour = `rgba(255,255,255,${(Math.sin(up * Math.PI) * 0.75).toFixed(2)})`;
    at(ctx, 188 + steam * 32, 282 - up * 30 - hop, () => line(ctx, shape('M0 0c-8 -12 8 -20 0 -34'), colour, 7));
  }
}

function drawGlass(ctx: Ctx): void {
  ctx.clip(box(...GLASS));
  for (let y = 206; y < 398; y += 11)
    for (let x = 56; x < 390; x += 11) fill(ctx, disc(x, y, 1.7), 'rgba(60,34,20,.3)');
  fill(ctx, polygon([50, 198], [176, 198], [90, 398], [50, 398]), 'rgba(255,255,255,.15)');
}

/** The sound that nobody wants to hear, around the start key. */
function drawPing({ ctx, beat }: Scene): void {
  if (beat <= 0.2 || beat >= 1.6) return;
  const power = 1 - between(beat, 0.9, 1.6);
  fill(ctx, box(412, 91, 28, 34, 8), clear('#fff0a8', power * 0.9));
  // Each ring grows for 0.7 seconds, so the last is through at 0.2 + 0.5 + 0.7 = 1.4, before the
  // early return above cuts in at 1.6.
  for (const delay of [0, 0.25, 0.5]) {
    const wide = Math.min(1, Math.max(0, (beat - 0.2 - delay) / 0.7));
    if (wide > 0 && wide < 1) line(ctx, disc(426, 108, 14 + wide * 34), clear('#ffd34d', 1 - wide), 5);
  }
}

export const microwave: Machine = (scene) => {
  const { ctx, stage, beat, housing } = scene;
  housing('body', drawBody, (still) => {
    shine(still, 220, 300, 250, '#ffe2ae', 1);
    shine(still, 180, 110, 190, '#c8ffdc', 0.5);
  });
  stage.still('oven', '', (still) =>
    fill(still, box(...GLASS), outward(still, 220, 262, 210, '#ffe9a8', '#f0ae4a', '#8a5226')),
  );
  // The old time stays up for the first 0.2 seconds, so the new numerals and the ping come
  // together.
  display(scene, digitsAt(scene, 0.2), PANEL);
  ctx.save();
  ctx.clip(box(...GLASS));
  drawSoup(scene);
  // The lamp dims as the time is up, softly: every minute would be too often for a flash.
  const dim = swell(beat, -0.4, 1.6);
  if (dim > 0) fill(ctx, box(...GLASS), `rgba(70,30,20,${(dim * 0.26).toFixed(2)})`);
  ctx.restore();
  stage.still('glass', '', drawGlass);
  drawPing(scene);
};
