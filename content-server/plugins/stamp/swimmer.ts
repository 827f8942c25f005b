/*
 * Draws a pool stamp with a swimmer who does one length a minute and now and then stands up to
 * greet a fish. `paint` prints the water; `live` first lays the drifting ropes and ripples, then
 * the visit if there is one, then the swimmer, then the splash of a new minute. The visit and the
 * swimmer share `time` and `x`, so that one figure sinks where the other rises. Water hides things
 * by means of clips that end near the surface.
 */
import { during } from '../kit/act';
import { fill, line } from '../kit/materials';
import { occasionOf } from '../kit/occasion';
import { at, box, disc, moved, shape, together } from '../kit/shapes';
import { EDGE, type Stage } from '../kit/stage';
import { cycle, type Moment, swing } from '../kit/time';
import { type Issue, rectangle } from './issue';

type Ctx = CanvasRenderingContext2D;

const picture = box(40, 80, 400, 320);

const deep = shape('M40 276C100 264 160 288 240 276C320 264 380 288 440 276V400H40Z');
const swell = shape('M-30 0q15 -9 30 0t30 0');

/** Where ropes and ripples lie, from their upper edge. Each is a row of this height. */
const ROPES = [101, 223] as const;
const RIPPLES = [128, 198] as const;
/**
 * The rows start at 101, 128, 198 and 223, so none overlaps another and each can be cut out and
 * shifted alone. Whatever is drawn in a row has to fit these 24.
 */
const ROW = 24;

/** All that drifts, drawn once: so many outlines in every frame would cost more than the swimmer. */
function drawFloats(ctx: Ctx): void {
  for (const y of ROPES)
    for (let buoy = 0; buoy < 16; buoy += 1)
      fill(ctx, box(42 + buoy * 25, y + 7, 21, 10, 5), buoy % 2 ? '#ffffff' : '#f2543d');
  // Even ripples go into the upper row and odd ones into the lower.
  for (let ripple = 0; ripple < 5; ripple += 1)
    line(ctx, moved(swell, 92 + ripple * 74, (RIPPLES[ripple % 2] ?? 0) + 12), 'rgba(255,255,255,.5)', 4);
}

const SKIN = '#f7c29a';

function drawBody(ctx: Ctx): void {
  fill(ctx, shape('M-64 -10C-30 -20 14 -24 40 -14C52 -8 50 12 38 17C10 24 -34 20 -64 12Z'), SKIN);
  fill(ctx, shape('M-68 -10C-52 -16 -32 -19 -14 -20L-16 20C-34 20 -54 17 -68 12Z'), '#22376e');
  fill(ctx, disc(68, -8, 27), SKIN);
  fill(ctx, shape('M41 -10C40 -46 96 -46 95 -10C84 -20 52 -20 41 -10Z'), '#e2333f');
  // He has all day, and likes it.
  for (const x of [62, 82]) {
    fill(ctx, disc(x, -7, 6), '#ffffff');
    fill(ctx, disc(x + 1.6, -7, 3), '#2b1a20');
  }
  line(ctx, shape('M63 6Q72 14 82 5'), '#a8433a', 3.6);
}

function drawSwimmer(stage: Stage, now: Moment): void {
  const { ctx } = stage;
  const turn = cycle(now, 2) * Math.PI * 2;
  // One arm reaches out while the other one pulls.
  const arm = (stroke: number, colour: string) => {
    // The hand circles the shoulder, but not evenly: it rises up to 40 above the middle line and
    // dips only 22 below it, which keeps the pull shallow.
    const [reach, lift] = [Math.cos(stroke), Math.sin(stroke)];
    const path = new Path2D();
    path.moveTo(30, -4);
    const hand = [38 + reach * 74, 6 - Math.max(0, lift) * 40 + Math.max(0, -lift) * 22] as const;
    path.quadraticCurveTo(34 + reach * 34, -4 - lift * 44, ...hand);
    line(ctx, path, colour, 14);
  };
  // Half a turn away from the other arm. It is drawn first and darker, so that it lies behind the
  // body; the near arm comes last.
  arm(turn + Math.PI, '#dd9a72');
  for (const leg of [0, 1]) {
    // The second leg is half a beat behind, so the two kick in opposite directions. The foam grows
    // with the size of the kick.
    const kick = swing(now, 0.5, leg / 2) * 13;
    const path = new Path2D();
    path.moveTo(-62, 1 + leg * 4);
    path.quadraticCurveTo(-92, 2 - kick * 0.4, -122, 2 + kick);
    line(ctx, path, leg ? SKIN : '#dd9a72', 14);
    fill(ctx, disc(-134 - leg * 9, 2 - kick, 6 + Math.abs(kick) * 0.25), '#ffffff');
  }
  // The body doesn't change with time or light, so it needs no key; what moves is drawn afresh
  // around it.
  stage.part('body', '', 100, drawBody);
  arm(turn, '#f2b48a');
}

const SIZE = 0.92;

/** What can be seen of somebody who goes under. */
const ABOVE_WATER = box(40, 80, 400, 126);

const VISIT = 5.8;

/** What he looks like when he stands in the water and looks to the right. */
function drawStanding(ctx: Ctx, waves: boolean): void {
  line(ctx, shape(waves ? 'M-20 4Q-34 -18 -30 -42' : 'M-20 6Q-38 6 -44 16'), '#f2b48a', 13);
  line(ctx, shape('M20 6Q38 6 46 16'), '#f2b48a', 13);
  fill(ctx, shape('M-28 18C-28 -4 -14 -10 0 -10C14 -10 28 -4 28 18Z'), SKIN);
  fill(ctx, disc(0, -26, 23), SKIN);
  fill(ctx, shape('M-23 -30C-24 -56 24 -56 23 -30C10 -36 -10 -36 -23 -30Z'), '#e2333f');
  // His goggles are up, to see it better.
  line(ctx, shape('M-20 -40Q0 -47 20 -40'), '#22376e', 7);
  fill(ctx, together(disc(-2, -24, 6), disc(14, -24, 6)), '#ffffff');
  fill(ctx, together(disc(0, -24, 3), disc(16, -24, 3)), '#2b1a20');
  fill(ctx, disc(8, -12, 4.6, waves ? 3 : 5), '#a8433a');
}

function drawFish(ctx: Ctx): void {
  fill(ctx, shape('M26 0C14 -17 -8 -15 -20 -3L-36 -15C-32 -4 -32 4 -36 15L-20 3C-8 15 14 17 26 0Z'), '#ff9a3d');
  fill(ctx, shape('M2 -13C6 -4 6 4 2 13M-9 -10C-6 -3 -6 3 -9 10'), '#fff3dc');
  fill(ctx, disc(14, -4, 4), '#ffffff');
  fill(ctx, disc(15, -4, 2.1), '#2b1a20');
}

const ripple = (ctx: Ctx, x: number, y: number, wide: number, strength: number): void =>
  line(ctx, disc(x, y, wide, wide * 0.3), `rgba(255,255,255,${strength.toFixed(2)})`, 4);

/** The sea is on the next stamp along. Somebody comes over from there, and goes home again. */
function drawVisit(stage: Stage, time: number, x: number, side: number): void {
  const { ctx } = stage;
  // The water's surface. The clips below start at 80, so a height of `pool` - 60 ends at 210,
  // `pool` - 70 at 200 and `pool` - 74 at 196. Change this and the hiding edges move along.
  const pool = 190;
  const edge = side > 0 ? 440 : 40;
  // The fish comes down 92 from him, on the side that it came from.
  const spot = x + side * 92;
  const waves = time > 4;
  // At 0 he is 74 lower, behind the clip. He starts up a little after the visit begins and is down
  // again before it ends, which leaves time for the swimmer to take over.
  const up = during(time, 0.25, VISIT - 0.25, 0.3);
  ctx.save();
  ctx.clip(box(40, 80, 400, pool - 60));
  at(
    ctx,
    x,
    pool - 2 + Math.sin(time * 5) * 2 + (1 - up) * 74,
    () => stage.part(`stands ${waves}`, '', 60, (part) => drawStanding(part, waves)),
    0,
    side,
    1,
  );
  ctx.restore();
  ripple(ctx, x, pool + 18, 30 + up * 16, 0.7);
  const leap = (from: number, to: number, begins: number) => {
    // A leap lasts 0.9 seconds, so the one begun at 0.8 lands at 1.7, when the first splash
    // starts. Outside that span nothing is drawn.
    const share = (time - begins) / 0.9;
    if (share < 0 || share > 1) return;
    const high = Math.sin(share * Math.PI);
    ctx.save();
    ctx.clip(box(40, 80, 400, pool - 70));
    at(
      ctx,
      from + (to - from) * share,
      pool + 6 - high * 74,
      () => stage.part('fish', '', 40, drawFish),
      Math.sign(to - from) * (share - 0.5) * 1.9,
      Math.sign(to - from),
      1,
    );
    ctx.restore();
  };
  // Both leaps use a point 30 beyond the picture's edge, where the clip hides the fish, so it
  // comes and goes from the next stamp.
  leap(edge + side * 30, spot, 0.8);
  leap(spot, edge + side * 30, 4.1);
  // Meanwhile it looks out of the water, at him.
  const there = during(time, 1.75, 4.1, 0.2);
  if (there) {
    ctx.save();
    // Cut higher than for the leap, so that just the fish's upper part looks out.
    ctx.clip(box(40, 80, 400, pool - 74));
    at(
      ctx,
      spot,
      pool + 12 - there * 14 + Math.sin(time * 6) * 2,
      () => stage.part('fish', '', 40, drawFish),
      side * 0.5,
      -side,
      1,
    );
    ctx.restore();
    ripple(ctx, spot, pool + 8, 32, 0.7 * there);
  }
  // One splash for the landing and one for the leap home; both times have to match those of the
  // leaps.
  for (const begins of [1.7, 4.1]) {
    const fly = (time - begins) / 0.6;
    if (fly < 0 || fly > 1) continue;
    for (let drop = 0; drop < 7; drop += 1)
      fill(
        ctx,
        disc(spot + (drop - 3) * 11 * fly, pool - Math.sin(fly * Math.PI) * (18 + (drop % 3) * 12), 5 * (1 - fly)),
        '#ffffff',
      );
  }
}

export const swimmer: Issue = {
  corners: rectangle(18, 58, 444, 364),
  tilt: 0.02,
  ground: '#f2faf8',
  picture,
  price: { x: 240, y: 384, size: 112, colour: '#ffffff' },
  postmark: [408, 88],
  paint(ctx, { sky, dark }) {
    fill(ctx, picture, sky('#23a6bd', '#2f94a8', '#17588c'));
    // By night the pool is lit from its walls.
    if (dark > 0.4)
      for (const x of [40, 440]) {
        // Each glow reaches 190 from its wall and is clear beyond that, so filling the whole
        // picture leaves no edge. The deep water is printed afterwards and covers the lower part.
        const glow = ctx.createRadialGradient(x, 176, 0, x, 176, 190);
        glow.addColorStop(0, 'rgba(150,244,236,.85)');
        glow.addColorStop(1, 'rgba(150,244,236,0)');
        fill(ctx, picture, glow);
      }
    fill(ctx, deep, sky('#137a96', '#1d6a84', '#0f3a68'));
  },
  live(stage, now) {
    const { ctx } = stage;
    const floats = stage.picture('floats', '', drawFloats);
    // Pixels of the drawn floats for each unit of the stamp. `drawImage` takes its source in
    // pixels but its target in units: with a `k` of 2, the row at 101 is read from 202 and is 48
    // high.
    const k = floats.width / EDGE;
    const drift = (x: number, y: number, wide: number, byX: number, byY: number) =>
      ctx.drawImage(floats, x * k, y * k, wide * k, ROW * k, x + byX, y + byY, wide, ROW);
    for (const [row, y] of ROPES.entries()) drift(40, y, 400, 0, swing(now, 2, row / 2) * 2.4);
    // The strip is narrower than the picture, 54 to 426, so that a drift of 12 either way stays
    // between the walls at 40 and 440.
    for (const [row, y] of RIPPLES.entries()) drift(54, y, 372, swing(now, 4, row / 3) * 12, 0);
    // A length takes him a minute; at the wall he rolls over and swims back.
    const way = now.minute % 2 ? -1 : 1;
    // 1 at the full minute and 0 when the turn is over. Mirrored and rolled half round, he first
    // lies on his back facing the old way, then rights himself to face the new one.
    const roll = (1 - now.turn) ** 2;
    const tucked = 1 - Math.sin(roll * Math.PI) * 0.45;
    // An even minute takes him from 160 to 320: 240 - 52 - 28 at the start, 240 + 132 - 52 at the
    // end. The odd one begins at 240 + 52 + 28 = 320, so he never jumps.
    const x = 240 + way * (((now.time % 60) / 60) * 132 - 52 - roll * 28);
    const visit = occasionOf(now, 226, VISIT);
    const time = visit?.since ?? 0;
    // To stand up he first has to let his legs down.
    const flat = 1 - during(time, 0, VISIT, 0.3);
    if (visit) drawVisit(stage, time, x, visit.side);
    if (flat > 0) {
      ctx.save();
      // While he sinks or comes up, what is below 206 is hidden. A swimmer at full length isn't
      // clipped, so his pulling arm shows under water.
      if (flat < 1) ctx.clip(ABOVE_WATER);
      at(
        ctx,
        x,
        180 + swing(now, 2) * 3 + Math.sin(roll * Math.PI) * 8 + (1 - flat) * 70,
        () => drawSwimmer(stage, now),
        way * roll * Math.PI,
        way * tucked * SIZE,
        tucked * SIZE,
      );
      ctx.restore();
    }
    if (now.settle < 1) {
      const splash = new Path2D();
      // Drops start 54 from the picture's zero line in an even minute, at the wall he pushes off
      // from, and fly 20 to 98 away from it while they shrink.
      const flight = (now.turn + now.settle) / 2;
      for (let drop = 0; drop < 7; drop += 1)
        splash.addPath(
          disc(
            240 - way * (186 - (20 + drop * 13) * flight),
            172 - Math.sin(flight * Math.PI) * (24 + (drop % 3) * 18),
            8 * (1 - flight),
          ),
        );
      fill(ctx, splash, '#ffffff');
    }
  },
};
