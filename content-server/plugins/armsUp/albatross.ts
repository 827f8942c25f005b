/*
 * Draws an albatross in two scenes: one that lands and takes off again with the new minute, and a
 * stray that settles on the performer's head. Both work out place, size, turn and wing from the
 * time alone and hand them to `albatross`, so nothing is kept between frames. `stray` and
 * `strayFace` read the same occasion through `strayAt`, which keeps the face in step with the
 * bird.
 */
import { beatOf, between, swell } from '../kit/act';
import { fill, line, puffy } from '../kit/materials';
import { type Occasion, occasionOf } from '../kit/occasion';
import { at, disc, shape } from '../kit/shapes';
import type { Stage } from '../kit/stage';
import type { Moment } from '../kit/time';
import { aboveHead, CENTRE, type Ctx, eyes, type Pose, TILT } from './performer';

/** Not every albatross lands where he says. */
const STRAY = 6.8;
/** Seconds from its start: it has landed on his head, it has rested, and it's gone. */
const [LANDS, LEAVES, GONE] = [1.5, 4.1, 5.6];

const strayAt = (now: Moment): Occasion | null => occasionOf(now, 219, STRAY);

/**
 * It looks to the right; whoever needs it the other way mirrors it. The feet come first so that
 * the body covers their tops.
 */
function drawAlbatross(ctx: Ctx): void {
  fill(ctx, shape('M-4 14L-8 26H4M8 14L6 26H18'), '#f2a03c');
  puffy(
    ctx,
    shape('M-46 2C-30 -14 4 -20 24 -14C28 -28 48 -28 50 -14C50 -2 30 18 4 18C-14 18 -30 12 -46 2Z'),
    '#ffffff',
    8,
  );
  puffy(ctx, shape('M48 -18C58 -18 62 -14 61 -6C56 -10 52 -8 48 -8Z'), '#f2a03c', 3, 0.1);
  fill(ctx, disc(40, -16, 3), '#26344f');
}

function drawWing(ctx: Ctx): void {
  puffy(ctx, shape('M14 2C6 -26 -26 -60 -62 -66C-52 -40 -34 -10 -16 4Z'), '#7d8aa3', 7);
}

/** `flap` is 1 with the wing up, and 0 when it's folded. */
function albatross(stage: Stage, flap: number): void {
  stage.part('albatross', '', 64, drawAlbatross);
  // The wing is drawn raised and squeezed in height by `flap`; a negative value, as in the run of
  // `landing`, swings it below the body.
  at(stage.ctx, -2, -4, () => stage.part('wing', '', 74, drawWing), 0, 1, flap);
}

/** One touches down with the new minute, runs a few steps and is off again. */
export function landing(stage: Stage, now: Moment): void {
  const beat = beatOf(now);
  // Runs from 0 at beat -2 to 1 at beat 3, and touches the ground at 0.45, which is beat 0.25.
  const way = (beat + 2) / 5;
  if (way <= 0 || way >= 1) return;
  // 1 at the start, 0 on the ground and about 1.22 at the end, so it leaves higher than it came.
  const height = Math.abs(way - 0.45) / 0.45;
  const size = Math.min(1, way * 5, (1 - way) * 5);
  const isDown = height < 0.2;
  const flap = isDown ? Math.sin(beat * 20) * 0.5 : 0.9 + 0.25 * Math.sin(beat * 5);
  const turn = isDown ? 0 : way < 0.45 ? 0.22 : -0.3;
  // The power flattens the path near the ground: at height 0.2, where the run begins, it is only
  // about 12 above it.
  at(stage.ctx, 46 + way * 388, 420 - height ** 1.5 * 130, () => albatross(stage, flap), turn, size);
}

/** Behind his head, as far as it can be seen. */
export function stray(stage: Stage, now: Moment, { lean }: Pose): void {
  const bird = strayAt(now);
  if (!bird || bird.since > GONE) return;
  const { since, side } = bird;
  const here = between(since, 0, LANDS);
  const away = between(since, LEAVES, GONE);
  const bounce = swell(since, LANDS, LANDS + 0.3) * 9;
  const isDown = here === 1 && away === 0;
  const size = Math.min(1, here * 2.5, (1 - away) * 2.5) * 0.95;
  const flap = isDown
    ? Math.max(0.12, swell(since, LANDS, LANDS + 0.8) * Math.abs(Math.sin(since * 16)))
    : 0.85 + 0.35 * Math.sin(since * 11);
  const looks = isDown ? Math.sin(since * 5) * 0.06 : here < 1 ? 0.16 : -0.24;
  const [x, y] = aboveHead(lean, 146);
  const far = here < 1 ? 1 - here : away;
  // It comes from one side and leaves by the other. The switch can't be seen, since `far` is 0
  // while it sits.
  const [fromX, fromY] = [CENTRE + side * (here < 1 ? 178 : -178), 108];
  const paint = () => albatross(stage, flap);
  const turn = -side * looks + lean * TILT * (1 - far);
  // Mirrored when `side` is 1, because it then flies to the left.
  at(stage.ctx, x + (fromX - x) * far, y + (fromY - y) * far - bounce, paint, turn, -side * size, size);
}

/** What he thinks of it. */
export function strayFace(stage: Stage, now: Moment): boolean {
  const bird = strayAt(now);
  if (!bird || bird.since < 0.4) return false;
  const { ctx } = stage;
  const { since } = bird;
  eyes(stage, now, CENTRE, 156, 24, 13, '#22151f', since < LEAVES + 0.4 ? 0 : 30);
  // They come down from 2 to 2.3 seconds and lift from 6.2 to 6.6, well after the bird has gone.
  const lids = between(since, LANDS + 0.5, LANDS + 0.8) * (1 - between(since, STRAY - 0.6, STRAY - 0.2));
  if (lids > 0)
    for (const x of [212, 268]) {
      const lid = new Path2D();
      lid.ellipse(x, 158, 27, 30, 0, Math.PI, 0);
      lid.closePath();
      ctx.save();
      ctx.clip(lid);
      // The lower edge of the disc moves from 128, the top of the clip, to 152, just short of the
      // eye's middle.
      fill(ctx, disc(x, 158 - 60 + lids * 24, 40, 30), '#33456b');
      // Lifts the clip, which would otherwise cut off the second lid.
      ctx.restore();
    }
  // It leaves him something to remember it by.
  const fall = (since - LEAVES) / (STRAY - LEAVES);
  // Falls from 4.1 to 6.8 seconds. Sine for the sway and cosine for the turn tilt it most in
  // mid-swing and level it at either end.
  if (fall > 0 && fall < 1)
    at(
      ctx,
      CENTRE + 20 + Math.sin(fall * 11) * 34,
      92 + fall * 130,
      () => {
        fill(ctx, shape('M0 -20C12 -10 11 10 0 20C-9 10 -11 -8 0 -20Z'), '#ffffff');
        line(ctx, shape('M0 -14V27'), '#b9c3d6', 2);
      },
      Math.cos(fall * 11) * 0.9,
      Math.min(1, fall * 6, (1 - fall) * 6),
    );
  // Tells that the eyes are drawn; the early `false` means that nothing was.
  return true;
}
