/*
 * Draws a cassette whose label carries the time and whose reels show how much of the hour has been
 * played. When numerals change, a pencil comes up, rubs out the old ones from left to right, turns
 * over and writes the new ones. The numerals are drawn by drawTime(), which also returns where the
 * pencil is needed, and movePencil() then draws it there. A tape salad can turn the reels further
 * and claim the pencil for itself.
 */
import { between, changeOf, REST } from '../kit/act';
import { POSTER_FACE } from '../kit/fonts';
import { fill, line, paper, puffy } from '../kit/materials';
import { at, box, disc, polygon, shape, together } from '../kit/shapes';
import { cycle } from '../kit/time';
import { type Ctx, type Machine, type Scene, shine } from './scene';
import { saladAt, tapeSalad } from './tapeSalad';

const SIZE = 114;
/**
 * Middles of the four numerals, counted from 240; the wider gap of 88 in the centre leaves room
 * for the colon.
 */
const PLACES = [-114, -44, 44, 114] as const;
const FOOT = 214;
const INK = '#3a2460';
const STRIPES = ['#ff7a59', '#ffb545', '#5cc0b0'] as const;
const REELS = [150, 330] as const;

function drawBody(ctx: Ctx): void {
  puffy(ctx, box(20, 68, 440, 352, 28), '#8f63cc', 18, 0.4);
  for (const [x, y] of [
    [42, 92],
    [438, 92],
    [42, 396],
    [438, 396],
  ] as const) {
    fill(ctx, disc(x, y, 7), '#c9b3ea');
    line(ctx, shape(`M${x - 4} ${y - 3}l8 6`), '#5a3a92', 2.4);
  }
  paper(ctx, box(54, 94, 372, 238, 15), '#fff3dc', 4);
  for (const [index, colour] of STRIPES.entries()) fill(ctx, box(54, 262 + index * 15, 372, 15), colour);
  ctx.font = `30px ${POSTER_FACE}`;
  ctx.fillStyle = '#8f63cc';
  ctx.textAlign = 'center';
  ctx.fillText('B', 410, 134);
  puffy(ctx, shape('M96 420L116 356H364L384 420Z'), '#7a4fb8', 8, 0.3);
  const holes = [disc(150, 394, 8), disc(330, 394, 8), box(204, 384, 15, 15, 3), box(261, 384, 15, 15, 3)];
  fill(ctx, together(...holes), INK);
  puffy(ctx, box(112, 232, 256, 78, 38), '#2c2140', 9, 0.2);
}

function drawTape({ ctx, now, piece }: Scene, extra: number): void {
  // Goes from 0 to nearly 1 within the hour. At half past, both rolls have a radius of 61; on the
  // hour the left one has 78 and the right one 44.
  const played = (now.minute + now.second / 60) / 60;
  ctx.save();
  ctx.clip(box(186, 243, 108, 56, 7));
  fill(ctx, box(186, 243, 108, 56), '#463560');
  fill(ctx, disc(REELS[0], 271, 44 + (1 - played) * 34), '#6b4a3a');
  fill(ctx, disc(REELS[1], 271, 44 + played * 34), '#6b4a3a');
  ctx.restore();
  for (const x of REELS)
    at(
      ctx,
      x,
      271,
      () =>
        piece('reel', '', 36, (still) => {
          puffy(still, disc(0, 0, 29), '#ffffff', 6, 0.2);
          fill(still, disc(0, 0, 18), '#2c2140');
          for (let tooth = 0; tooth < 6; tooth += 1)
            at(still, 0, 0, () => fill(still, box(-3, -20, 6, 10, 1), '#ffffff'), (tooth * Math.PI) / 3);
        }),
      (cycle(now, 4) + extra) * Math.PI * 2,
    );
}

/** The pencil for emergencies, its tip at 0. */
function drawPencil(ctx: Ctx): void {
  ctx.translate(0, -76);
  fill(ctx, polygon([0, 76], [-9, 50], [9, 50]), '#f3d3a2');
  fill(ctx, polygon([0, 76], [-3.4, 66], [3.4, 66]), INK);
  puffy(ctx, box(-9, -50, 18, 101, 1), '#ffc23d', 4, 0.3);
  fill(ctx, box(-9, -60, 18, 12, 1), '#b9c3cc');
  puffy(ctx, box(-9, -76, 18, 18, 6), '#f2809a', 4, 0.1);
}

/** Where the pencil is needed: its middle, how it's turned, and how far it has come there, 0 to 1. */
export interface Use {
  readonly x: number;
  readonly y: number;
  /**
   * In radians: at 0 the tip points straight down, at half a turn the rubber does.
   */
  readonly turn: number;
  readonly here: number;
}

/** It lies below the cassette for emergencies, and comes up past the numerals. */
const LIES = { x: 372, y: 449, turn: Math.PI / 2 } as const;

function movePencil({ ctx, piece }: Scene, { x, y, turn, here }: Use): void {
  const way = (from: number, to: number, share = here) => from + (to - from) * share;
  const paint = () => {
    ctx.translate(0, 76);
    piece('pencil', '', 160, drawPencil);
  };
  // It passes beside the numerals: up before it comes in, and down at once.
  const isComing = turn > Math.PI;
  // Rises to its full width halfway and is 0 at both ends, so the pencil still starts and arrives
  // exactly where it should.
  const aside = Math.sin(here * Math.PI) * (isComing ? 56 : -8);
  const up = isComing ? 1 - (1 - here) ** 2 : here ** 2;
  const angle = way(LIES.turn, turn);
  // Keeps both ends left of 464: upright the middle may go that far, lying flat only to 388.
  const room = 464 - Math.abs(Math.sin(angle)) * 76;
  at(ctx, Math.min(room, way(LIES.x, x) + aside), way(LIES.y, y, up), paint, angle);
}

/** First the rubber goes over what has changed, then the tip. Returns what the pencil does meanwhile. */
function drawTime({ ctx, now, beat, stage }: Scene): Use | null {
  const changes = [0, 1, 2, 3].filter((index) => changeOf(now, index));
  // A change runs from its first numeral through to the last: from 12:59 to 13:00 the strip is 162
  // to 388, from 12:45 to 12:46 only 320 to 388.
  const left = 240 + (PLACES[changes[0] ?? 3] ?? 0) - 34;
  const right = 240 + PLACES[3] + 34;
  const isActing = changes.length > 0 && beat < REST;
  const rubbed = left + (right - left) * between(beat, 0, 0.42);
  const written = left + (right - left) * between(beat, 0.6, 1.25);
  const numeral = (digit: number) =>
    stage.part(`digit${digit}`, '', 60, (still) => {
      still.font = `${SIZE}px ${POSTER_FACE}`;
      still.textAlign = 'center';
      still.fillStyle = INK;
      still.fillText(String(digit), 0, 49);
    });
  const put = (digits: readonly number[], indices: readonly number[]) => {
    // The baseline lies 49 below the part's origin, so this sets the numerals on FOOT.
    for (const index of indices) at(ctx, 240 + (PLACES[index] ?? 0), FOOT - 49, () => numeral(digits[index] ?? 0));
  };
  const within = (from: number, to: number, digits: readonly number[]) => {
    // An empty strip has nothing to show, as when the rubber has reached the right end or the tip
    // hasn't begun.
    if (to <= from) return;
    ctx.save();
    ctx.clip(box(from, 90, to - from, 140));
    put(digits, changes);
    ctx.restore();
  };
  // Changing numerals are left out only once the minute is full; from then on the two strips below
  // show what remains of the old and what is written of the new.
  put(
    now.digits,
    [0, 1, 2, 3].filter((index) => !isActing || beat < 0 || !changes.includes(index)),
  );
  for (const y of [FOOT - 72, FOOT - 26]) fill(ctx, disc(240, y, 7), INK);
  if (!isActing) return null;
  if (beat >= 0) {
    within(rubbed, right, now.before);
    within(left, written, now.digits);
  }
  const here = between(beat, -1.8, -0.7) - between(beat, 1.4, 2.3);
  if (here <= 0) return null;
  // Between 0.42 and 0.6 seconds the pencil travels back to the left, ready to write.
  const x = beat < 0.6 ? rubbed + (left - rubbed) * between(beat, 0.42, 0.6) : written;
  const busy = (beat > 0 && beat < 0.42) || (beat > 0.6 && beat < 1.25);
  // Until the minute is full it waits above the numerals.
  const waits = 1 - between(beat, 0, 0.06);
  const y = FOOT - 40 - waits * 74 + (busy ? Math.sin(beat * 34) * 32 : 0);
  const lean = 0.6 + waits * 0.6;
  // It turns around its middle, since the rubber sits at the other end.
  const turn = lean + Math.PI * (1 - between(beat, 0.4, 0.62));
  // Steps from the working end to the middle, half of the pencil's 152. As it turns by exactly
  // half a circle, the same sum holds for the rubber and for the tip.
  return { x: x + Math.sin(lean) * 76, y: y - Math.cos(lean) * 76, turn, here };
}

export const cassette: Machine = (scene) => {
  scene.housing('body', drawBody, (still) => {
    shine(still, 240, 180, 290, '#fff0d4', 1);
    // The stripes have soaked up the light of the day.
    fill(still, box(54, 262, 372, 45), '#ffffff');
  });
  const salad = saladAt(scene.now);
  drawTape(scene, salad?.extra ?? 0);
  // Has to run even when the salad takes the pencil, since it also paints the numerals.
  const writing = drawTime(scene);
  // The salad comes first, then the writing; with neither, a share of 0 leaves the pencil lying
  // below.
  movePencil(scene, (salad && tapeSalad(scene, salad, [REELS[1], 271])) ?? writing ?? { ...LIES, here: 0 });
};
