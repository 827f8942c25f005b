/*
 * Paints a heron by the water whose neck and beak show the minute, while a red carp shows the
 * hour. `paint` lays down washes and reeds; `live` adds rings, bird, guest and fish, each over the
 * one before. Body and neck are separate parts, so that the neck alone turns and shortens.
 */
import { brush, wash } from '../kit/brush';
import { clear } from '../kit/colour';
import { fill, line, puffy } from '../kit/materials';
import { at, disc, polygon, shape } from '../kit/shapes';
import { cycle } from '../kit/time';
import { guest } from './dragonfly';
import { drawFish } from './fish';
import { type Ctx, INK, minuteAngle, type Painting, pose, RED } from './painting';

const oval = disc(240, 240, 166, 210);

/**
 * The middle point has 0.6 of the height but 0.4 of the lean, so a reed bends most towards its
 * tip.
 */
const reed = (ctx: Ctx, x: number, y: number, long: number, lean: number): void =>
  brush(
    ctx,
    [
      [x, y],
      [x + lean * 0.4, y - long * 0.6],
      [x + lean, y - long],
    ],
    { width: 5, colour: '#7b919a', dry: 0.3, seed: x },
  );

/** His neck alone is drawn with full ink. */
const FAINT = '#6d7f88';

/** Everything of him but the neck. He faces right, his shoulder at 0, 0. */
function body(ctx: Ctx): void {
  const leg = { width: 6, colour: FAINT, dry: 0.15, pressure: () => 0.9 };
  brush(
    ctx,
    [
      [-26, 44],
      [-22, 110],
      [-26, 176],
    ],
    leg,
  );
  brush(
    ctx,
    [
      [-14, 46],
      [8, 84],
      [-16, 104],
    ],
    leg,
  );
  const outline = shape('M12 -12C22 2 20 34 -4 48C-26 60 -50 54 -92 74C-84 46 -66 10 -38 -8C-20 -20 2 -24 12 -12Z');
  line(ctx, outline, FAINT, 4);
  fill(ctx, outline, '#ffffff');
  for (const [y, long] of [
    [14, 46],
    [26, 58],
    [38, 58],
  ] as const)
    brush(
      ctx,
      [
        [-8, y],
        [-34, y + 4],
        [-12 - long, y + 22],
      ],
      { width: 9, colour: '#b4c0c6', dry: 0.7, seed: y },
    );
}

/** Neck, head and beak point up; the beak's tip lies 140 above the shoulder. */
function neck(ctx: Ctx): void {
  const way = [
    [-2, 12],
    [7, -22],
    [-5, -58],
    [0, -90],
  ] as const;
  const thinner = (share: number) => 1 - share * 0.35;
  // The same way and pressure twice: white 19 wide over ink 27 wide leaves a rim of about 4 on
  // each side at full pressure.
  brush(ctx, way, { width: 27, colour: INK, dry: 0, pressure: thinner });
  brush(ctx, way, { width: 19, colour: '#ffffff', dry: 0, pressure: thinner });
  const beak = polygon([-7, -100], [-1, -148], [1, -148], [7, -100]);
  line(ctx, beak, INK, 6);
  fill(ctx, beak, INK);
  line(ctx, disc(0, -92, 11, 15), INK, 6);
  fill(ctx, disc(0, -92, 11, 15), '#ffffff');
  brush(
    ctx,
    [
      [-7, -98],
      [-16, -84],
      [-18, -66],
    ],
    { width: 8, colour: INK, dry: 0.1 },
  );
  fill(ctx, disc(3, -95, 3), INK);
}

export const heron: Painting = {
  sheet: oval,
  tint: ['#e3ecea', '#9dbbc0'],
  dial: { x: 240, y: 240, radius: 150 },
  seal: [280, 408],
  moon: [286, 60, 18],
  mount(ctx) {
    puffy(ctx, disc(240, 240, 187, 229), '#27303a', 10, 0.35);
    line(ctx, disc(240, 240, 176, 219), '#b99a5f', 4);
  },
  paint(ctx) {
    wash(ctx, disc(240, 90, 130, 46), '#8fa6ae', 0.4, 24);
    wash(ctx, disc(250, 420, 170, 60), '#5f828e', 0.55, 20);
    for (const [x, long, lean] of [
      [112, 90, -14],
      [128, 120, -8],
      [142, 70, 6],
    ] as const)
      reed(ctx, x, 432, long, lean);
  },
  live(stage, now) {
    const { ctx } = stage;
    // He turns round when the beak would have to bend back over him.
    const side = now.minute < 30 ? 1 : -1;
    // Two rings half a cycle apart. Each grows from 10 by 3 to 60 by 12 and has faded to nothing
    // when it starts again, so the restart doesn't show.
    for (const phase of [0, 0.5]) {
      const spread = cycle(now, 4, phase);
      const ring = disc(240 - side * 26, 416, 10 + spread * 50, 3 + spread * 9);
      line(ctx, ring, clear('#2f4f5a', 0.6 * (1 - spread)), 2.4);
    }
    // At a turn of 0 the neck is 0.74 long, just where a full `notice` left it; at 0.25 it has
    // shot out to about 1.06, and at 1 it is back to 1.
    const { notice, turn } = now;
    // He draws his neck in and strikes. The fish has seen him, too.
    const long =
      1 - notice * 0.26 + (turn < 1 ? Math.sin(turn * Math.PI) * 0.08 - Math.max(0, 1 - turn * 4) * 0.26 : 0);
    const beak = minuteAngle(now, 0.12);
    at(ctx, 240, 240, () =>
      pose(stage, now, 180, (into) => {
        at(into, 0, 0, () => stage.part('body', '', 180, body, into), 0, side, 1);
        at(into, 0, 0, () => stage.part('neck', '', 152, neck, into), beak, side, long);
      }),
    );
    guest(stage, now, beak, side);
    const away = 56 + (turn < 1 ? Math.sin(turn * Math.PI) * 10 : 0);
    const [x, y] = [240 + Math.sin(now.hourHand) * away, 240 - Math.cos(now.hourHand) * away];
    // Eight pictures make one stroke of its tail.
    const stroke = Math.floor(cycle(now, 2) * 8);
    // The time is replaced by the stroke's own, 0 to 1.75 in steps of 0.25, because the picture
    // goes by the stroke's number alone. Squashed to 0.52 of its length, the fish stays within the
    // reach of 60.
    const fish = (still: Ctx) => {
      still.scale(0.9, 0.52);
      drawFish(still, { ...now, time: stroke / 4 }, RED, '#e2705c', 0.3);
    };
    at(ctx, x, y, () => stage.part(`fish${stroke}`, '', 60, fish), now.hourHand);
  },
};
