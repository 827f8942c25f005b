/*
 * Paints a cat asleep on a cushion, who breathes, snores, flicks her tail and sometimes dreams.
 * live first works out a mood from the beat and a dream from the moment, then paints from back to
 * front: body, tail, dreaming paw, head, snores and prey. Fur is painted as parts that depend on
 * the light alone, and breathing and nodding come from moving those parts. Eyes and muzzle change
 * shape, so they are drawn directly on top of the head.
 */
import { between, REST, swell } from '../kit/act';
import { clear, under } from '../kit/colour';
import { fill, line, outward, puffy, rod } from '../kit/materials';
import { at, disc, shape, together } from '../kit/shapes';
import { sunlit } from '../kit/sunlight';
import { cycle, type Moment, swing } from '../kit/time';
import { drawPaw, drawPrey, dreamAt, dreaming } from './dream';
import { type Ctx, type Life, litPart } from './life';

const FUR = '#e2953f';
const FLUFF = '#eda253';

const cushion = disc(240, 366, 196, 54);

interface Mood {
  /** How far each eye is open. */
  readonly eyes: readonly [number, number];
  readonly yawn: number;
  /** How far she lifts her head. */
  readonly up: number;
}

/** Shortly before the full minute one eye opens; the minute itself gets a yawn. */
function moodOf(now: Moment, beat: number): Mood {
  // Once an hour she checks that everything is still there.
  const check = now.minute === 0 && now.second < 8 && beat > 1.6 ? 1 : 0;
  // The factor of 1.8 with its cap holds the second eye fully open for a while instead of for an
  // instant. The first eye follows check alone, so it stays shut except on the hour.
  const peep = swell(beat, -1.7, 0);
  return {
    eyes: [check, Math.max(check, Math.min(1, peep * 1.8))],
    yawn: Math.min(1, swell(beat, -0.1, 1.7) * 1.3),
    up: between(beat, -1.8, 0.2) - between(beat, 1.5, REST),
  };
}

/** As round and as orange as all the rest of her. */
function drawHead(ctx: Ctx): void {
  // One ear is drawn twice, with side as the horizontal scale to mirror it. The ears come before
  // the skull, which covers their roots.
  for (const side of [-1, 1])
    at(
      ctx,
      0,
      0,
      () => {
        puffy(ctx, shape('M24 -50C38 -72 58 -92 70 -94C80 -92 86 -50 82 -14Z'), FLUFF, 13, 0.2);
        puffy(ctx, shape('M46 -58C54 -70 62 -78 68 -79C73 -76 75 -54 72 -38Z'), '#f49a8e', 7, 0);
      },
      0,
      side,
      1,
    );
  const skull = shape(
    'M0 -68C48 -68 82 -40 88 -4L97 12L87 18L92 32L76 36C58 54 30 60 0 60C-30 60 -58 54 -76 36L-92 32L-87 18L-97 12L-88 -4C-82 -40 -48 -68 0 -68Z',
  );
  puffy(ctx, skull, FLUFF, 30, 0.16);
  ctx.save();
  // The stripes start outside the skull, at y -72 and x 100, and the clip ends them exactly at its
  // edge.
  ctx.clip(skull);
  line(ctx, shape('M-19 -72C-19 -60 -17 -52 -15 -46M0 -74V-40M19 -72C19 -60 17 -52 15 -46'), '#c9752b', 9);
  line(ctx, shape('M-100 -12C-88 -12 -80 -9 -74 -5M100 -12C88 -12 80 -9 74 -5'), '#c9752b', 8);
  ctx.restore();
  puffy(ctx, disc(0, 41, 17, 12), '#ffe2b8', 7, 0);
  puffy(ctx, together(disc(-16, 25, 22, 16), disc(16, 25, 22, 16)), '#ffe9c8', 8, 0.1);
  line(ctx, shape('M-34 20L-106 8M-34 27L-104 30M34 20L106 8M34 27L104 30'), 'rgba(255,255,255,.9)', 2.6);
}

/**
 * open runs from 0 to 1, and below 0.15 the eye is a single curved lash line. look shifts the
 * pupil by up to 6 to either side, and dark widens it from 4 to 9.
 */
function eye(ctx: Ctx, x: number, open: number, look: number, dark: number): void {
  if (open < 0.15) {
    line(ctx, new Path2D(`M${x - 16} -4C${x - 8} 8 ${x + 8} 8 ${x + 16} -4`), '#5a2f1a', 6);
    return;
  }
  fill(ctx, disc(x, -3, 16, 13 * open), '#d3ea7c');
  fill(ctx, disc(x + look * 6, -3, 4 + dark * 5, 11 * open), '#22151f');
  fill(ctx, disc(x + look * 6 - 3, -7, 2.4 * open), '#ffffff');
  const lid = -5 - 14 * open;
  line(ctx, new Path2D(`M${x - 17} -5C${x - 9} ${lid} ${x + 9} ${lid} ${x + 17} -5`), '#5a2f1a', 5);
}

function muzzle(ctx: Ctx, yawn: number): void {
  if (yawn < 0.08) line(ctx, shape('M0 22C-3 32 -14 32 -17 26M0 22C3 32 14 32 17 26'), '#5a2f1a', 4);
  else {
    const tall = 21 * yawn;
    // The centre sinks as fast as the mouth grows, so its upper edge stays at 21 under the nose. A
    // full yawn reaches from 21 down to 63.
    fill(ctx, disc(0, 21 + tall, 13 + 8 * yawn, tall), '#7d2440');
    fill(ctx, disc(0, 21 + tall * 1.5, 10 + 3 * yawn, tall * 0.5), '#f58f9b');
    // Teeth show only in the wider half of the yawn; in a small mouth they would stick out.
    if (yawn > 0.5) fill(ctx, together(shape('M-13 25L-10 35L-6 23Z'), shape('M13 25L10 35L6 23Z')), '#ffffff');
  }
  fill(ctx, shape('M-9 12H9L0 22Z'), '#e2577f');
}

function tail(ctx: Ctx, flick: number, colour: string): void {
  // Only the last curve depends on flick. The root and the middle of the tail keep still while the
  // tip moves.
  const end = `${(170 - flick).toFixed(1)} ${(400 - flick).toFixed(1)} ${(166 - flick).toFixed(1)} ${(388 - flick * 1.4).toFixed(1)}`;
  rod(ctx, new Path2D(`M398 350C440 400 330 428 220 414C190 410 ${end}`), colour, 34, { shine: 0.35 });
}

function drawSnores(ctx: Ctx, now: Moment, awake: number, dark: number): void {
  for (let snore = 0; snore < 3; snore += 1) {
    const up = cycle(now, 4, snore / 3);
    // The sine is 0 at both ends of the cycle, so a Z is invisible when it jumps back to the
    // start. awake fades all three together.
    const colour = clear(dark > 0.5 ? '#a99ae0' : '#8a76b8', Math.sin(up * Math.PI) * (1 - awake));
    const [x, y] = [190 + up * 74 + Math.sin(up * 6) * 8, 208 - up * 150];
    at(ctx, x, y, () => line(ctx, shape('M-8 -9H8L-8 9H8'), colour, 5), 0.1, 0.6 + up * 0.9);
  }
}

export const cat: Life = {
  back(ctx, light) {
    puffy(ctx, disc(240, 380, 226, 74), '#c9506a', 20, 0.35);
    puffy(ctx, cushion, '#e27f92', 12, 0);
    // The tufts sit 30 degrees apart on an ellipse slightly smaller than the cushion's rim.
    for (let tuft = 0; tuft < 12; tuft += 1) {
      const angle = (tuft / 12) * Math.PI * 2;
      puffy(ctx, disc(240 + Math.cos(angle) * 212, 380 + Math.sin(angle) * 66, 9), '#ffd9a0', 4, 0.2);
    }
    sunlit(ctx, light);
  },
  live(stage, now, beat, light) {
    const { ctx } = stage;
    const breath = swing(now, 4);
    const mood = moodOf(now, beat);
    const dream = dreamAt(now);
    // The stretch starts from y 382, near her underside, so a breath lifts her back while she
    // stays put on the cushion.
    at(
      ctx,
      240,
      382,
      () => {
        litPart(stage, 'body', light, 215, (still) => {
          const body = shape('M-172 -8C-184 -110 -90 -184 20 -180C128 -176 190 -104 178 -10C170 34 -158 38 -172 -8Z');
          puffy(still, body, FLUFF, 28, 0.35);
          // Her folded hind leg, and the paw that she sleeps on.
          puffy(still, shape('M58 6C16 -22 24 -104 92 -106C146 -106 176 -60 166 -8Z'), FLUFF, 20, 0.12);
          puffy(still, disc(-112, 8, 62, 19, 0.06), '#f5b469', 11, 0.25);
          for (const [x, y, turn] of [
            [0, -176, 0],
            [46, -168, 0.25],
            [90, -146, 0.5],
          ] as const)
            at(still, x, y, () => line(still, shape('M0 0C6 18 6 34 0 50'), '#c9752b', 13), turn);
          // The warm corner wanders over her back with the sun.
          const warmth = Math.max(0, 1 - light.dark * 2);
          // Without the clip the light would spill over her outline. The blend mode must be undone
          // too, hence the save around it. From dark 0.5 on warmth is 0 and nothing shows.
          still.save();
          still.clip(body);
          still.globalCompositeOperation = 'soft-light';
          const x = 20 - light.side * 100;
          const pool = outward(
            still,
            x,
            -110,
            120,
            clear('#fff3b8', warmth),
            clear('#fff3b8', warmth * 0.6),
            clear('#fff3b8', 0),
          );
          fill(still, disc(x, -110, 120), pool);
          still.restore();
        });
      },
      0,
      1,
      1 + breath * 0.022,
    );
    // The tail rests for four fifths of the cycle. When flick is 0 the stored picture is used, and
    // it has the same shape, so the change cannot be seen.
    const flick = cycle(now, 4) > 0.8 ? swing(now, 0.4) * 13 : 0;
    if (flick) tail(ctx, flick, under(light.flat, FUR));
    else stage.still('tail', light.key, (still) => tail(still, 0, under(light.flat, FUR)));
    // The paw has to come after the body and before the head to seem to reach up from between
    // them.
    if (dream) drawPaw(stage, dream, light);
    at(
      ctx,
      142,
      330 + breath * 1.6 - mood.up * 20,
      () => {
        litPart(stage, 'head', light, 125, (still) => {
          drawHead(still);
        });
        // Usually the open eye glances once from one side to the other, from -1 to 1 over beats
        // -1.2 to -0.5. On the hour both eyes wander to and fro.
        const look = now.minute === 0 && beat > 1 ? swing(now, 4) : between(beat, -1.2, -0.5) * 2 - 1;
        eye(ctx, -36, mood.eyes[0], look, light.dark);
        eye(ctx, 36, mood.eyes[1], look, light.dark);
        muzzle(ctx, mood.yawn);
      },
      -0.06 - mood.yawn * 0.12,
    );
    // A dream silences the snores; otherwise lifting her head does.
    drawSnores(ctx, now, dream ? dreaming(dream) : mood.up, light.dark);
    if (dream) drawPrey(stage, dream, light.dark);
  },
};
