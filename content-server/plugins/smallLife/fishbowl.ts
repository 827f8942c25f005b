/*
 * Paints a goldfish bowl whose fish strolls about, leaps out of the water once a minute and
 * sometimes comes to the glass. swim picks the path: leapAt around the full minute, strollAt for
 * the rest. live then pulls that place towards the middle when lookAt reports a visit, and changes
 * from the side view to the face. The two paths are tuned to meet in place, so a change to one end
 * of either needs a matching change in the other.
 */
import { REST, swell } from '../kit/act';
import { chance } from '../kit/chance';
import { clear, mix, under } from '../kit/colour';
import { downward, fill, inside, line, outward, puffy } from '../kit/materials';
import { at, box, disc, polygon, shape, together } from '../kit/shapes';
import type { Stage } from '../kit/stage';
import { sunlit } from '../kit/sunlight';
import { cycle, type Moment, swing } from '../kit/time';
import { drawFace, lookAt } from './fishFace';
import { type Ctx, type Life, type Light, litPart, spray } from './life';

const bowl = shape(
  'M124 92H356C420 136 452 200 448 268C442 360 362 420 240 420C118 420 38 360 32 268C28 200 60 136 124 92Z',
);
/** The fish may also be seen above the opening. */
const room = together(bowl, box(124, 0, 232, 96));

/**
 * Splashes, rings and the water's disc use this height. The sun rays and bubbles have their own
 * numbers for it, 152 and 154.
 */
const SURFACE = 152;

/** From the surface to the ground, by day and by night. */
const WATER = [
  ['#a6e3f0', '#6f9fd0'],
  ['#4fb3d6', '#3c68ae'],
  ['#2a86b8', '#2b3f88'],
] as const;

type Place = readonly [x: number, y: number];

/** Once a minute it takes a run-up, has a look at the world outside and is back before anyone can ask. */
const LEAP: readonly (readonly [beat: number, ...Place])[] = [
  [-2, 240, 252],
  [-1.45, 156, 300],
  [-0.9, 116, 276],
  [-0.35, 160, 172],
  [0.15, 240, 88],
  [0.65, 318, 172],
  [1.15, 350, 284],
  [1.8, 286, 306],
  [2.4, 200, 276],
  [REST, 158, 252],
];

/** Its place on a soft line through those of the leap. */
function leapAt(beat: number): Place {
  const next = Math.max(
    1,
    LEAP.findIndex(([from]) => from > beat),
  );
  // These are the two places before the beat and the two after it. At either end of the list the
  // clamp repeats the outermost place, so there are four even there.
  const [a, b, c, d] = [-2, -1, 0, 1].map((step) => LEAP[Math.min(LEAP.length - 1, Math.max(0, next + step))]);
  // The clamped indexes always find an entry; this line is there for the type checker.
  if (!a || !b || !c || !d) return [240, 252];
  // How far the beat is between b and c, from 0 to 1. At beat 0 that is 0.35 / 0.5 = 0.7 of the
  // way from [160, 172] to [240, 88].
  const share = (beat - b[0]) / (c[0] - b[0]);
  const along = (part: 1 | 2): number => {
    // The speed at b is taken from its neighbours a and c, the one at c from b and d, both scaled
    // to this step's length. Steps that share a place thus share its speed, and the path has no
    // kinks. At beat 0 the result is about [215, 100], well above the surface.
    const leave = ((c[part] - a[part]) / (c[0] - a[0])) * (c[0] - b[0]);
    const arrive = ((d[part] - b[part]) / (d[0] - b[0])) * (c[0] - b[0]);
    const [square, cube] = [share ** 2, share ** 3];
    return (
      b[part] * (2 * cube - 3 * square + 1) +
      leave * (cube - 2 * square + share) +
      c[part] * (3 * square - 2 * cube) +
      arrive * (cube - square)
    );
  };
  return [along(1), along(2)];
}

function fish(ctx: Ctx): void {
  puffy(ctx, shape('M-14 -34C0 -60 26 -58 34 -36Z'), '#ffb25c', 6, 0.15);
  puffy(ctx, disc(0, 0, 56, 38), '#ff8a3a', 16, 0.25);
  for (const [x, y] of [
    [-18, -8],
    [-18, 10],
    [-2, -16],
    [-2, 2],
    [-2, 18],
  ] as const)
    line(ctx, shape(`M${x} ${y - 6}q8 6 0 12`), 'rgba(255,230,180,.7)', 3);
  fill(ctx, disc(32, -8, 11), '#ffffff');
  fill(ctx, disc(34, -7, 6.4), '#22151f');
  fill(ctx, disc(32, -10, 2.2), '#ffffff');
  line(ctx, shape('M50 10q-7 4 -12 0'), '#a84a1a', 3.4);
}

/** Where on its round it is between two leaps. It has all the time, and each minute it takes it elsewhere. */
function strollAt({ time }: Moment): { readonly round: number; readonly aside: number } {
  // Runs from 0 when the leap is over to 1 at second 58, when the next one begins.
  const share = ((time % 60) - REST) / (58 - REST);
  // The seed changes with the minute but not within it, so the fish keeps to one path until the
  // next leap. The dawdles must draw their numbers in the same order each time.
  const next = chance(Math.floor(time / 60) + 160);
  // With a whole number of waves this is 0 at share 0 and 1. The detours therefore leave both ends
  // alone: round 0.75 gives [158, 252], where the leap ends, and round 7.5 gives [240, 252], where
  // it starts.
  const dawdle = (waves: number) => Math.sin(share * Math.PI * waves) * (next() - 0.5);
  return { round: (0.75 + share * 6.75 + dawdle(3) + dawdle(5) * 0.6) * Math.PI * 2, aside: dawdle(4) * 52 };
}

function swim(now: Moment, beat: number): { place: Place; facing: number; tilt: number } {
  if (beat >= REST) {
    const { round, aside } = strollAt(now);
    // facing is a horizontal scale, and its sign says which way the fish looks. It narrows in a
    // turn but stops at 0.24, so the fish never shrinks to a line.
    const facing = Math.cos(round) >= 0 ? 1 : -1;
    return {
      place: [240 + Math.sin(round) * 82, 252 + Math.sin(round * 2) * 16 + aside],
      facing: facing * Math.max(0.24, Math.abs(Math.cos(round)) ** 0.4),
      tilt: 0,
    };
  }
  const place = leapAt(beat);
  const [x, y] = leapAt(Math.min(REST, beat + 0.05));
  const [aside, down] = [x - place[0], y - place[1]];
  // The fallback avoids a division by zero when the fish doesn't move.
  const speed = Math.hypot(aside, down) || 1;
  return {
    place,
    facing: (aside >= 0 ? 1 : -1) * Math.max(0.3, Math.min(1, (Math.abs(aside) / speed) * 2.4)),
    tilt: Math.atan2(down, Math.abs(aside) + 2) * (aside >= 0 ? 1 : -1),
  };
}

function splash(ctx: Ctx, beat: number, { flat }: Light): void {
  for (const [x, from] of [
    [176, -0.3],
    [306, 0.55],
  ] as const) {
    // The first splash belongs to the fish leaving the water, the second to its return. An age
    // outside 0 to 1 draws nothing.
    const age = beat - from;
    if (age <= 0 || age >= 1) continue;
    fill(ctx, spray(x, SURFACE, age, 9, 9), under(flat, '#c9f2fa'));
    line(ctx, disc(x, SURFACE, 20 + age * 60, 3 + age * 5), clear('#ffffff', 0.9 * (1 - age)), 3);
  }
}

function grass(ctx: Ctx, now: Moment, { flat }: Light): void {
  const blades = new Path2D();
  for (const [x, phase, tall] of [
    [96, 0, 130],
    [116, 0.3, 168],
    [138, 0.6, 112],
  ] as const) {
    const sway = swing(now, 4, phase) * 12;
    // The root stays fixed while the tip moves by up to 15.6. The three strokes reuse one path,
    // from wide and dark to narrow and light.
    blades.moveTo(x, 388);
    blades.bezierCurveTo(x - sway, 388 - tall * 0.4, x + sway, 388 - tall * 0.7, x + sway * 1.3, 388 - tall);
  }
  for (const [colour, wide] of [
    ['#3a7a50', 12],
    ['#4fa85a', 9],
    ['#9fd894', 3],
  ] as const)
    line(ctx, blades, under(flat, colour), wide);
}

/** From the side; in a `hurry` it beats its tail. */
function drawFish(stage: Stage, now: Moment, light: Light, hurry: number): void {
  const { ctx } = stage;
  const tail = swing(now, hurry > 0 ? 0.25 : 0.5) * 0.34;
  const paintTail = (still: Ctx) =>
    puffy(
      still,
      shape('M8 0C-18 -34 -50 -44 -62 -32C-50 -18 -46 -8 -48 0C-46 8 -50 18 -62 32C-50 44 -18 34 8 0Z'),
      '#ffb25c',
      8,
      0.2,
    );
  const paintFin = (still: Ctx) => puffy(still, disc(-12, 6, 17, 9, 0.4), '#ffb25c', 5, 0.2);
  // The beat of the tail is seen from the side as a slight shortening, to 86% at most. The tail is
  // drawn before the body, which hides its root.
  at(ctx, -44, 0, () => litPart(stage, 'tail', light, 76, paintTail), 0, 1 - Math.abs(tail) * 0.4, 1);
  litPart(stage, 'fish', light, 76, fish);
  at(ctx, 2, 12, () => litPart(stage, 'fin', light, 40, paintFin), tail - hurry * 0.5);
}

export const fishbowl: Life = {
  back(ctx, light) {
    fill(ctx, disc(240, 432, 170, 14), 'rgba(40,24,60,.2)');
    fill(ctx, bowl, 'rgba(214,240,250,.72)');
    ctx.save();
    ctx.clip(bowl);
    fill(
      ctx,
      box(0, 150, 480, 300),
      downward(ctx, 150, 420, ...WATER.map(([day, night]) => mix(day, night, light.dark))),
    );
    // The sun reaches down into the water and moves through it with the hours.
    const rays = (1 - light.dark) * 0.3;
    for (const [x, wide] of [
      [120, 34],
      [196, 52],
      [284, 30],
    ] as const) {
      const slant = -light.side * 120;
      const ray = polygon([x, 152], [x + wide, 152], [x + wide * 1.8 + slant, 400], [x - wide * 0.4 + slant, 400]);
      fill(ctx, ray, downward(ctx, 152, 390, clear('#ffffff', rays), clear('#ffffff', 0)));
    }
    fill(ctx, disc(240, SURFACE, 196, 13), mix('#cff3f8', '#9cc4e6', light.dark));
    puffy(ctx, shape('M20 390C110 350 190 376 250 366C330 352 400 372 470 390V440H20Z'), '#f3cf8f', 9, 0.1);
    // A fixed seed puts the pebbles in the same places whenever the background is painted again.
    const next = chance(7);
    for (let pebble = 0; pebble < 26; pebble += 1)
      puffy(
        ctx,
        disc(80 + next() * 320, 384 + next() * 30, 5 + next() * 7, 4 + next() * 4),
        ['#ff8a7a', '#ffffff', '#7fc4f7', '#f7c63d'][pebble % 4] ?? '#ffffff',
        3,
        0.2,
      );
    puffy(ctx, shape('M290 372V298H304V310H318V298H332V310H346V298H360V372Z'), '#b59ad6', 7, 0.25);
    puffy(ctx, polygon([352, 304], [368, 266], [384, 304]), '#e2577f', 5, 0.25);
    puffy(ctx, box(354, 302, 28, 72, 3), '#c6aee2', 5, 0.2);
    // Kept as one shape because it is used twice: dark here, and lit once more after nightfall.
    const openings = together(
      box(316, 338, 20, 36, [10, 10, 0, 0]),
      box(363, 316, 10, 16, [5, 5, 0, 0]),
      box(299, 322, 8, 12, [4, 4, 0, 0]),
    );
    fill(ctx, openings, '#5a4380');
    ctx.restore();
    sunlit(ctx, light);
    if (light.dark === 0) return;
    // Somebody is at home in the castle.
    ctx.save();
    ctx.clip(bowl);
    // The glow comes up gradually with the dusk rather than being switched on.
    ctx.globalAlpha = light.dark;
    fill(ctx, disc(336, 340, 110), outward(ctx, 336, 340, 110, 'rgba(255,206,110,.6)', 'rgba(255,190,90,0)'));
    fill(ctx, openings, '#ffe08a');
    ctx.restore();
  },
  live(stage, now, beat, light) {
    const { ctx } = stage;
    ctx.save();
    // Only drops fly where they must not be seen.
    if (beat < REST) ctx.clip(room);
    grass(ctx, now, light);
    const { place, facing, tilt } = swim(now, beat);
    const look = lookAt(now);
    const near = look?.near ?? 0;
    // near slides the fish from its path towards [240, 258]. From x 158 with near at 0.5 it is at
    // 199.
    const [x, y] = [place[0] + (240 - place[0]) * near, place[1] + (258 - place[1]) * near];
    // Halfway to the glass it has turned its face to it.
    const isLooking = near > 0.3;
    // The side view narrows as the fish turns, to 28% of its width at near 0.3, and there the face
    // takes over.
    if (!isLooking)
      at(ctx, x, y, () => drawFish(stage, now, light, swell(beat, -1, 1.4)), tilt * 0.9, facing * (1 - near * 2.4), 1);
    if (beat < REST) splash(ctx, beat, light);
    const bubbles = new Path2D();
    for (let bubble = 0; bubble < 7; bubble += 1) {
      // The bubbles are a seventh of a cycle apart and rise from 372 to 154, just below the
      // surface.
      const up = cycle(now, 4, bubble / 7);
      const round = 4 + (bubble % 3) * 2;
      const [x, y] = [180 + (bubble % 3) * 60 + Math.sin(up * 12) * 5, 372 - up * 218];
      // Without this move the path would join the bubbles with straight lines.
      bubbles.moveTo(x + round, y);
      bubbles.arc(x, y, round, 0, Math.PI * 2);
    }
    line(ctx, bubbles, 'rgba(255,255,255,.85)', 2);
    // Drawn after grass and bubbles, because the fish is now in front of them, right behind the
    // glass.
    if (look && isLooking) at(ctx, x, y, () => drawFace(stage, now, light, look));
    ctx.restore();
  },
  front(ctx, light) {
    inside(ctx, bowl, 'rgba(20,70,120,.45)', 26, -8, -10);
    inside(ctx, bowl, 'rgba(255,255,255,.9)', 14, 5, 5);
    puffy(ctx, box(114, 80, 252, 19, 9), '#e2f5fb', 6, 0.2);
    line(ctx, shape('M62 290C56 240 72 188 108 152M70 322L67 314'), 'rgba(255,255,255,.85)', 12);
    sunlit(ctx, light);
  },
};
