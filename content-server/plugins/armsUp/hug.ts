/*
 * Plays a short scene in which a balloon rises from behind, settles on the head and then either
 * bursts or sinks back. `balloon` draws it and `huggedFace` the eyes and mouth that go with it.
 * Both ask `hugAt` about the same moment, so they agree on the second and on the outcome without
 * sharing any state.
 */
import { between } from '../kit/act';
import { fill, line, puffy } from '../kit/materials';
import { occasionOf } from '../kit/occasion';
import { at, disc, polygon, shape, together } from '../kit/shapes';
import type { Stage } from '../kit/stage';
import type { Moment } from '../kit/time';
import { aboveHead, CENTRE, type Ctx, eyes, type Pose } from './performer';

/** A balloon would like a hug, too, and approaches from above. */
const HUG = 7;
/** Seconds from its start: it is up there, comes down, touches, and all is over. */
const [UP, COMES, TOUCHES, OVER] = [1.8, 2.5, 3.5, 6.3];

interface Hug {
  readonly since: number;
  /** Once in a while nothing happens, which is the best of all. */
  readonly isKind: boolean;
}

function hugAt(now: Moment): Hug | null {
  const hug = occasionOf(now, 201, HUG);
  return hug && { since: hug.since, isKind: hug.luck > 0.75 };
}

function drawBalloon(ctx: Ctx): void {
  puffy(
    ctx,
    shape('M0 38C-50 4 -42 -36 -16 -34C-7 -33 0 -27 0 -20C0 -27 7 -33 16 -34C42 -36 50 4 0 38Z'),
    '#f0435a',
    10,
    0.25,
  );
  fill(ctx, disc(-21, -15, 6, 9, 0.5), 'rgba(255,255,255,.75)');
  fill(ctx, polygon([0, 36], [-6, 45], [6, 45]), '#c92c44');
}

/** It rises behind the pot. */
export function balloon(stage: Stage, now: Moment, { lean }: Pose): void {
  const hug = hugAt(now);
  if (!hug) return;
  const { ctx } = stage;
  const { since, isKind } = hug;
  // A kind balloon takes its rise back between seconds 5 and 6.3; the other one has burst long
  // before.
  const up = between(since, 0, UP) - (isKind ? between(since, OVER - 1.3, OVER) : 0);
  // Times `up`, the descent is undone along with the retreat.
  const down = between(since, COMES, TOUCHES) * (isKind ? up : 1);
  // For an upright head the balloon's middle goes from 56 (240 - 184) down to 100 (240 - 140).
  const [headX, headY] = aboveHead(lean, 184 - down * 44);
  // The arc of 92 is nought at both ends of the way, so it passes the head sideways but still
  // arrives above it.
  const x = CENTRE + (headX - CENTRE) * up + Math.sin(up * Math.PI) * 92 + Math.sin(since * 2.2) * 4;
  const y = 340 + (headY - 340) * up;
  if (since < TOUCHES || isKind) {
    const string = new Path2D(
      `M${x} ${y + 44}C${x - 9} ${y + 62} ${x + 11} ${y + 78} ${x + Math.sin(since * 3) * 5} ${y + 98}`,
    );
    line(ctx, string, '#8a6a6a', 2.2);
    at(ctx, x, y, () => stage.part('balloon', '', 56, drawBalloon), Math.sin(since * 2.2) * 0.07);
    return;
  }
  const burst = (since - TOUCHES) / 0.8;
  if (burst >= 1) return;
  for (let shred = 0; shred < 9; shred += 1) {
    const angle = (shred / 9) * Math.PI * 2;
    // Fast at first, then slower: at half of the burst a shred is 63.5 of its 70 away, but has
    // fallen only 15 of 60.
    const far = 18 + 52 * (1 - (1 - burst) ** 3);
    const [left, top] = [x + Math.cos(angle) * far, y + Math.sin(angle) * far * 0.8 + burst ** 2 * 60];
    const paint = () => fill(ctx, polygon([-8, -4], [7, -6], [3, 7]), '#f0435a');
    at(ctx, left, top, paint, angle + burst * 5, 1 - burst * 0.6);
  }
}

/** Hope, fright and patience; or bliss. */
export function huggedFace(stage: Stage, now: Moment): boolean {
  const hug = hugAt(now);
  // A false leaves the face undrawn, as before the first 0.9 seconds are over.
  if (!hug || hug.since < 0.9 || hug.since > OVER) return false;
  const { ctx } = stage;
  const { since, isKind } = hug;
  const isHeld = since > TOUCHES - 0.1;
  const ink = '#1f5a3a';
  if (!isHeld) {
    // Minute 0 is straight up, where the balloon is.
    eyes(stage, now, CENTRE, 178, 30, 15, '#22151f', 0);
    fill(ctx, shape('M223 200H257C256 218 224 218 223 200Z'), ink);
    return true;
  }
  if (isKind)
    line(
      ctx,
      together(
        shape('M195 182Q210 162 225 182'),
        shape('M255 182Q270 162 285 182'),
        shape('M222 201C230 216 250 216 258 201'),
      ),
      ink,
      6,
    );
  else if (since < TOUCHES + 0.8) {
    line(ctx, shape('M198 166L222 178L198 190M282 166L258 178L282 190'), ink, 6.5);
    fill(ctx, disc(CENTRE, 208, 7, 8), ink);
  } else {
    // From second 4.3, when the last shred has gone, they look towards minute 30, straight down.
    eyes(stage, now, CENTRE, 178, 30, 15, '#22151f', 30);
    line(ctx, shape('M227 212C233 203 247 203 253 212'), ink, 5);
  }
  return true;
}
