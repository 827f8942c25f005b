import { between } from '../kit/act';
import { under } from '../kit/colour';
import { roomLight } from '../kit/heavens';
import { fill, line, puffy } from '../kit/materials';
import { occasionOf } from '../kit/occasion';
import { at, box, disc, shape } from '../kit/shapes';
import type { Ctx } from './ground';
import { actor, type Show } from './island';

/** When a leaf gets away. */
const ESCAPE = [118, 5.2, 26] as const;

/** Where the foot of his ladder is at work, and while he waits behind the corner of the wall. */
const [AT_WORK, HIDDEN] = [[394, 410] as const, [308, 392] as const];
const CORNER = 366;
/** His shoulder, from the foot of the ladder. */
const SHOULDER = [-12, -106] as const;

/** He comes out with his ladder for the full minute, and for the one leaf that got away. */
export function gardener(show: Show): void {
  const { beat } = show;
  const out = between(beat, -1.9, -1.1) - between(beat, 1.7, 2.5);
  if (out > 0) {
    const reach = between(beat, -1.1, -0.5) - between(beat, 1.2, 1.7);
    onLadder(show, out, -1.5 * (1 - reach), () => shears(show, reach));
  } else chaseLeaf(show);
}

/** Draws him with what he holds: `turn` is 0 when he points it at the hedge, and less below that. */
function onLadder(show: Show, out: number, turn: number, paintTool: () => void): void {
  const { ctx } = show.stage;
  const x = HIDDEN[0] + (AT_WORK[0] - HIDDEN[0]) * out;
  const y = HIDDEN[1] + (AT_WORK[1] - HIDDEN[1]) * out;
  ctx.save();
  if (out < 1) ctx.clip(box(CORNER, 0, 120, 480, 0));
  at(ctx, x, y - 84, () => actor(show, 'gardener', 92, drawGardener));
  at(ctx, x + SHOULDER[0], y + SHOULDER[1], paintTool, turn);
  ctx.restore();
}

function drawGardener(ctx: Ctx): void {
  ctx.translate(0, 84);
  for (const side of [-1, 1]) line(ctx, shape(`M${side * 13} -84L${side * 25} -2`), '#b9783f', 6);
  for (const [wide, y] of [
    [22, -18],
    [18, -46],
  ] as const)
    line(ctx, shape(`M${-wide} ${y}H${wide}`), '#d99a58', 6);
  for (const x of [-9, 8]) {
    puffy(ctx, box(x - 7, -84, 14, 34, 5), '#35568f', 4, 0.2);
    puffy(ctx, shape(`M${x - 13} -48C${x - 13} -58 ${x + 7} -60 ${x + 7} -48Z`), '#6b3f28', 3, 0.2);
  }
  puffy(ctx, shape('M-18 -74C-20 -104 -13 -116 0 -116C13 -116 20 -104 18 -74Z'), '#4d7fc4', 6);
  puffy(ctx, disc(0, -129, 17, 18), '#eeb58c', 6);
  for (const eye of [-11, -1]) fill(ctx, disc(eye, -129, 2.6, 3.4), '#3a2430');
  puffy(ctx, shape('M-17 -141C-16 -163 14 -165 17 -141Z'), '#f0c860', 5);
  puffy(ctx, disc(0, -140, 31, 6.5), '#f6d67a', 3);
  line(ctx, shape('M-16 -144C-6 -141 6 -141 16 -144'), '#d8503f', 4);
}

function arm({ stage, light }: Show, x: number, y: number): void {
  const lit = roomLight(light);
  line(stage.ctx, new Path2D(`M0 0L${x} ${y}`), under(lit, '#3f6db0'), 10);
  fill(stage.ctx, disc(x, y, 6), under(lit, '#eeb58c'));
}

/** One hand for each handle. */
function shears(show: Show, reach: number): void {
  const { ctx } = show.stage;
  const open = 0.1 + 0.34 * reach * Math.abs(Math.cos(show.beat * Math.PI * 4));
  for (const side of [-1, 1]) at(ctx, -50, 0, () => actor(show, 'blade', 50, drawBlade), side * open, 1, side);
  for (const side of [-1, 1]) arm(show, -50 + Math.cos(open) * 26, side * Math.sin(open) * 26);
}

function drawBlade(ctx: Ctx): void {
  line(ctx, shape('M2 0H28'), '#a8673a', 6);
  puffy(ctx, shape('M6 -4L-40 -8C-48 -6 -46 2 -40 3L6 4Z'), '#e6edf4', 2, 0.25);
  fill(ctx, disc(0, 0, 4), '#6d7784');
}

/** From the corner of the hour to his net. It never lands. */
const [DROP, CAUGHT] = [[352, 84] as const, [324, 366] as const];

function chaseLeaf(show: Show): void {
  const share = occasionOf(show.now, ...ESCAPE)?.share ?? 0;
  if (share === 0) return;
  const { ctx } = show.stage;
  const isCaught = share > 0.58;
  const leaf = (x: number, y: number, turn: number) => at(ctx, x, y, () => actor(show, 'leaf', 24, drawLeaf), turn);
  const out = between(share, 0.16, 0.3) - between(share, 0.86, 0.98);
  // Up in the air until the leaf is near, down on it, and up again to have a look at it.
  const turn =
    -1.5 +
    2.6 * between(share, 0.3, 0.4) -
    2.2 * between(share, 0.5, 0.58) +
    2.1 * between(share, 0.64, 0.72) -
    2.5 * between(share, 0.78, 0.86);
  const over = 1 - 2 * between(share, 0.6, 0.66);
  if (out > 0)
    onLadder(show, out, turn, () => {
      at(
        ctx,
        -76,
        0,
        () => {
          actor(show, 'net', 66, drawNet);
          if (isCaught) leaf(2, -18, 0.5);
        },
        0,
        1,
        over,
      );
      arm(show, -24, 0);
    });
  if (isCaught) return;
  const fall = share / 0.58;
  const rock = Math.sin(fall * 17) * (1 - fall ** 4);
  const [x, y] = [DROP[0] + (CAUGHT[0] - DROP[0]) * fall + rock * 17, DROP[1] + (CAUGHT[1] - DROP[1]) * fall];
  leaf(x, y - Math.abs(rock) * 12, Math.cos(fall * 17) * 0.7);
}

function drawLeaf(ctx: Ctx): void {
  puffy(ctx, shape('M-18 0C-8 -12 9 -12 19 0C9 11 -8 11 -18 0Z'), '#74cc44', 4, 0.3);
  line(ctx, shape('M-22 0H10'), '#2f7a33', 2.2);
}

/** A butterfly net: its bag is long and ends in a point. */
function drawNet(ctx: Ctx): void {
  line(ctx, shape('M20 0H62'), '#a8673a', 5);
  puffy(ctx, shape('M-20 0C-20 -26 -6 -40 16 -56C14 -36 22 -22 20 0Z'), '#cfeffa', 5, 0.2);
  for (const x of [-9, 3]) line(ctx, shape(`M${x} 0Q${x} -26 14 -50`), 'rgba(70,120,160,.4)', 1.6);
  for (const y of [-14, -28]) line(ctx, shape(`M${-20 - y * 0.3} ${y}Q4 ${y + 5} 19 ${y}`), 'rgba(70,120,160,.4)', 1.6);
  line(ctx, disc(0, 0, 21, 7), '#f0a92e', 4.5);
}
