/*
 * Draws a potted plant that sways, faints just before the full minute, springs back on it, and is
 * now and then watered. Until STEADY live paints each leaf by itself; from then on it turns one
 * finished picture of them all, in steps of an eighth of a second. Leaves come first, then the
 * watering arm, then the pot, whose rim hides where both begin; face and visitor go on top. The
 * beat drives the fainting, thirst the drinking, and the light the colours.
 */
import { between, REST, swell } from '../kit/act';
import { clear, mix, under } from '../kit/colour';
import { dot, fill, line, outward, puffy } from '../kit/materials';
import { at, box, disc, shape, together } from '../kit/shapes';
import { EDGE, type Stage } from '../kit/stage';
import { sunlit } from '../kit/sunlight';
import { cycle, type Moment, swing } from '../kit/time';
import { type Ctx, type Life, type Light, litPart } from './life';
import { drawWatering, refreshed, thirstAt } from './watering';

/**
 * Turn, stem length, blade size and colour. The order matters twice: outer leaves are painted
 * first, so the upright one covers them, and they faint first too.
 */
const LEAVES = [
  [-1.2, 186, 0.9, '#2f7d4a'],
  [1.16, 194, 0.92, '#2f7d4a'],
  [-0.78, 244, 1.06, '#3f9a5a'],
  [0.74, 252, 1.08, '#378a50'],
  [-0.38, 292, 1.16, '#4aab68'],
  [0.32, 302, 1.18, '#3f9a5a'],
  [-0.02, 330, 1.08, '#5dbd78'],
] as const;

/** Where all leaves come out of the pot. */
const ROOT = [240, 356] as const;

/**
 * Laid over each other from wide and dark to narrow and light, these make a flat line look round.
 */
const STEM = [
  ['#3f7f4b', 10],
  ['#5fae5a', 7],
  ['#b4dfa0', 2],
] as const;

const blade = shape(
  'M0 0C-30 6 -62 -20 -60 -56L-34 -50L-58 -70C-54 -90 -44 -106 -30 -118L-20 -88L-22 -124C-14 -130 -6 -134 0 -136C6 -134 14 -130 22 -124L20 -88L30 -118C44 -106 54 -90 58 -70L34 -50L60 -56C62 -20 30 6 0 0Z',
);

/** Seconds after the full minute, when the leaves are at rest again and sway as one picture. */
const STEADY = 1.8;

/** Leaf by leaf it faints before the full minute; on the minute it has got over it, with a little too much vigour. */
function faintness(beat: number, index: number): number {
  if (beat >= STEADY) return 0;
  // The first leaf sinks from -1.95 to -1.15, the seventh from -1.35 to -0.55, so all are down
  // before the minute.
  if (beat < 0) return between(beat, -1.95 + index * 0.1, -1.15 + index * 0.1);
  // Starts at 1, where the fainting ended, and is about -0.31 at beat 0.45, which lifts the leaves
  // past their rest.
  const springing = Math.cos(beat * 7) * Math.exp(-beat * 2.6);
  // Fades to nothing at STEADY, so that the change to the single picture shows no jump.
  return springing * (1 - between(beat, 1, STEADY));
}

/** Its visitor: a butterfly by day, a firefly by night. */
const visitorAt = (now: Moment): readonly [number, number] => [
  240 + swing(now, 4, 0.17) * 176,
  74 - swing(now, 2, 0.1) * 28,
];

function visitor(stage: Stage, now: Moment, dark: number): void {
  const { ctx } = stage;
  at(ctx, ...visitorAt(now), () => {
    if (dark > 0.5) {
      const bright = 0.75 + swing(now, 1) * 0.25;
      dot(ctx, 0, 0, outward(ctx, 0, 0, 34, clear('#fff08a', bright), clear('#e8ff70', 0)), 34);
      dot(ctx, 0, 0, '#fffbd0', 6);
      return;
    }
    const open = 0.25 + 0.75 * Math.abs(swing(now, 0.8, 0.2));
    // One wing serves for both: side mirrors it, and open narrows it as it folds.
    for (const side of [-1, 1])
      at(
        ctx,
        0,
        0,
        () =>
          stage.part('wing', '', 42, (still) => {
            fill(still, shape('M0 2C8 -30 40 -34 38 -10C37 4 16 6 0 4C18 6 28 14 22 24C14 32 2 18 0 4Z'), '#ff8a4a');
            fill(still, together(disc(26, -14, 6), disc(15, 17, 4)), '#fff0c4');
          }),
        0.12,
        side * open * 1.25,
        1.25,
      );
    line(ctx, shape('M0 -10V16M0 -10L-7 -22M0 -10L7 -22'), '#4a2a3a', 3.4);
  });
}

/** The pot watches its visitor, sleeps at night, and suffers with the plant. */
function face(ctx: Ctx, now: Moment, beat: number, dark: number, thirst: number): void {
  const ink = '#7a4a22';
  const isFaint = beat > -1.5 && beat < 0;
  const isGlad = (beat >= 0 && beat < REST) || (thirst > 2.2 && thirst < 3.9);
  // After a drink it looks as if nothing had happened.
  const isInnocent = thirst > 4.2;
  // After the drink it looks up and away, before that towards the can, otherwise at its visitor.
  const [x, y] = isInnocent ? [120, 60] : thirst > 0 ? [420, 300] : visitorAt(now);
  const isShut = dark > 0.5 || cycle(now, 4, 0.3) < 0.04;
  // The order decides: fainting and joy show even at night, when the eyes would be shut.
  if (isFaint) line(ctx, shape('M212 406l14 12m0 -12l-14 12M254 406l14 12m0 -12l-14 12'), ink, 5);
  else if (isGlad) line(ctx, shape('M210 416q9 -14 18 0M252 416q9 -14 18 0'), ink, 5);
  else if (isShut) line(ctx, shape('M212 410q8 8 16 0M252 410q8 8 16 0'), ink, 5);
  else
    for (const eye of [219, 261]) {
      dot(ctx, eye, 410, '#ffffff', 10, 11);
      dot(ctx, eye + (x - 240) / 40, 404 + y / 30, '#4a2a1a', 6);
    }
  if (isGlad) fill(ctx, shape('M226 424H254C254 446 226 446 226 424Z'), '#a8432f');
  else if (isFaint) line(ctx, shape('M230 434q10 -9 20 0'), ink, 5);
  else if (isInnocent) dot(ctx, 236, 429, ink, 4.4, 5);
  else line(ctx, shape('M230 426q10 9 20 0'), ink, 5);
  for (const cheek of [196, 284]) dot(ctx, cheek, 426, 'rgba(240,100,90,.5)', 9, 6);
}

function pot(ctx: Ctx, light: Light): void {
  puffy(ctx, shape('M140 352H340L318 448C316 458 308 464 298 464H182C172 464 164 458 162 448Z'), '#f0b35c', 18, 0.3);
  puffy(ctx, box(126, 332, 228, 38, 14), '#f7c67a', 10, 0.3);
  sunlit(ctx, light);
}

/** All leaves as they grow from the origin. */
function leaves(stage: Stage, ctx: Ctx, beat: number, light: Light): void {
  for (const [index, [turn, long, size, colour]] of LEAVES.entries()) {
    const faint = faintness(beat, index);
    const side = turn < 0 ? -1 : 1;
    // Only fainting shortens a stem, down to 0.7; the spring back below 0 doesn't stretch it.
    const high = 1 - Math.max(0, faint) * 0.3;
    const stem = () => {
      // Bowed against the turn, so that the tilted stem arches upwards.
      const bend = shape(`M0 0C${-turn * 26} ${-long * 0.3} ${-turn * 22} ${-long * 0.5} 0 ${-long * 0.62}`);
      for (const [tone, wide] of STEM) line(ctx, bend, under(light.flat, tone), wide);
    };
    const leaf = () => {
      // Moves the origin to the middle of the blade, so that a reach of 76 times its size covers
      // it all; paint moves back to its foot.
      ctx.translate(0, -62 * size);
      const paint = (still: Ctx) => {
        still.translate(0, 62 * size);
        still.scale(size * 0.9, size * 0.9);
        puffy(still, blade, mix(colour, '#2c6a6a', light.dark * 0.4), 11, 0.35);
        const veins = shape('M0 -4V-124M0 -30L-40 -44M0 -30L40 -44M0 -62L-36 -80M0 -62L36 -80');
        line(still, veins, 'rgba(210,245,200,.5)', 3);
      };
      litPart(stage, `leaf${index}`, light, 76 * size, paint, ctx);
    };
    const whole = () => {
      at(ctx, 0, 0, stem, 0, 1, high);
      // In a full faint by day the outermost leaf turns by -1.9 here and by -1.34 with its stem,
      // about half a circle, so it hangs straight down.
      at(ctx, 0, -long * 0.6 * high, leaf, faint * side * (2.5 - Math.abs(turn) * 0.5));
    };
    // At night it folds them.
    at(ctx, 0, 0, whole, turn * (1 - light.dark * 0.16) + faint * side * 0.14);
  }
}

/** It leans towards the light, and a little towards company, and breathes. */
function crown(ctx: Ctx, now: Moment, { side }: Light, paint: () => void): void {
  const lean = (visitorAt(now)[0] - 240) / 5000 - side * 0.1 + swing(now, 4) * 0.03;
  // What it gains in width it loses in height, so a drink makes it slimmer and taller.
  const breath = swing(now, 4, 0.3) * 0.012 - refreshed(thirstAt(now)) * 0.035;
  at(ctx, ...ROOT, paint, lean, 1 + breath, 1 - breath);
}

/** Pictures a second: at eight, leaves that sway this slowly show no step. */
const STEPS = 8;

export const plant: Life = {
  back(ctx) {
    fill(ctx, disc(240, 460, 120, 10), 'rgba(40,24,60,.2)');
  },
  live(stage, now, beat, light) {
    const { ctx } = stage;
    if (beat < STEADY) crown(ctx, now, light, () => leaves(stage, ctx, beat, light));
    else {
      // 12.3 becomes 12.25. The same rounded time goes into the key and the crown, so each picture
      // matches its key.
      const time = Math.floor(now.time * STEPS) / STEPS;
      stage.still('crown', `${light.key} ${time}`, (still) => {
        // Its key leaves out the time, as these leaves don't sway; the crown turns them around
        // ROOT.
        const whole = stage.picture('leaves', light.key, (picture) => {
          picture.translate(...ROOT);
          leaves(stage, picture, REST, light);
        });
        crown(still, { ...now, time }, light, () => still.drawImage(whole, -ROOT[0], -ROOT[1], EDGE, EDGE));
      });
    }
    const thirst = thirstAt(now);
    if (thirst > 0) drawWatering(stage, thirst, light);
    stage.still('pot', light.key, (still) => pot(still, light));
    face(ctx, now, beat, light.dark, thirst);
    visitor(stage, now, light.dark);
    const cheer = swell(beat, 0, 1.6);
    if (cheer > 0)
      line(ctx, shape('M150 398L128 390M146 424H122M330 398L352 390M334 424H358'), clear('#f5a13a', cheer), 5);
  },
};
