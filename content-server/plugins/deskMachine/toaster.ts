/*
 * Draws a toaster that shows hours and minutes as two slices of toast. A slice whose text changes
 * trembles before the full minute, sinks, is swapped out of sight and thrown up again with crumbs.
 * `depthAt` gives the height for both the slices and the lever, which keeps them together. Slices
 * and mouse are drawn before the housing, so its front hides whatever is down.
 */
import { between, REST, swell } from '../kit/act';
import { chance } from '../kit/chance';
import { POSTER_FACE, write } from '../kit/fonts';
import { fill, line, outward, puffy } from '../kit/materials';
import { at, box, disc, shape } from '../kit/shapes';
import { cycle } from '../kit/time';
import { hiccupAt, mouse } from './mouse';
import { type Ctx, type Machine, type Scene, shine } from './scene';

/** How far a slice goes down to be out of sight. */
const DEEP = 200;
const SLOTS = [150, 326] as const;

function drawSlice(ctx: Ctx, text: string, seed: number): void {
  ctx.translate(0, -122);
  puffy(ctx, shape('M-68 70C-94 52 -92 4 -46 2H46C92 4 94 52 68 70V240H-68Z'), '#b56d2c', 12, 0.35);
  const crumb = shape('M-57 66C-79 48 -77 14 -42 13H42C77 14 79 48 57 66V240H-57Z');
  fill(ctx, crumb, outward(ctx, 0, 90, 130, '#f9dca0', '#f2ca86', '#d99a4c'));
  // Holes come from the seed alone, 5 or 6 by slot: each slice has its own pattern and keeps it
  // when the text changes.
  const next = chance(seed);
  for (let hole = 0; hole < 26; hole += 1)
    fill(ctx, disc(next() * 100 - 50, 26 + next() * 160, 1 + next() * 2.6), 'rgba(170,100,40,.4)');
  write(ctx, text, 0, 150, `114px ${POSTER_FACE}`, '#6d3310', { width: 92 });
}

function drawHousing(ctx: Ctx): void {
  const front =
    'M26 262C26 234 44 220 74 220H406C436 220 450 234 450 262V420C450 444 436 454 412 454H64C40 454 26 444 26 420Z';
  puffy(ctx, shape(front), '#e7574a', 24, 0.35);
  fill(ctx, box(62, 226, 352, 15, 7), '#7c1f22');
  fill(ctx, box(437, 268, 7, 130, 3), '#7c1f22');
  for (const [index, x] of [150, 240, 330].entries()) {
    puffy(ctx, disc(x, 372, index === 1 ? 32 : 15), '#f6efe0', 7, 0.3);
  }
  line(ctx, shape('M60 288C56 320 58 360 62 400'), 'rgba(255,255,255,.6)', 11);
  for (const x of [70, 366]) puffy(ctx, box(x, 448, 44, 16, 6), '#5a2a2c', 4);
}

/** How deep a slice sits that is changed: it trembles, goes down, is thrown out and comes to rest. */
function depthAt(beat: number): number {
  // The trembling grows towards the minute, from 1.6 at a beat of -1 to almost 3.2 just before 0.
  if (beat < 0) return Math.sin(beat * 40) * (2 + beat) * 1.6;
  if (beat < 0.5) return between(beat, 0, 0.35) * DEEP;
  if (beat < 0.72) return DEEP - between(beat, 0.4, 0.72) * (DEEP + 34);
  // Takes over at -34, where the throw ended (200 - 234), settles to 0 by 1.05 and makes one last
  // hop of 9.
  return -34 * (1 - between(beat, 0.72, 1.05)) - swell(beat, 1.05, 1.4) * 9;
}

function drawSlices({ ctx, now, beat, piece }: Scene): void {
  for (const [slot, x] of SLOTS.entries()) {
    const textOf = (digits: readonly number[]) => digits.slice(slot * 2, slot * 2 + 2).join('');
    // Before the full minute the next time is compared with this one, after it this one with the
    // last. So from 12:34 to 12:35 only the right slice moves, from 12:59 to 13:00 both do.
    const [from, to] = beat < 0 ? [now.digits, now.after] : [now.before, now.digits];
    const changes = beat < REST && textOf(from) !== textOf(to);
    // The text is swapped at 0.45, when the slice has been at its deepest since 0.35. Any later
    // than the start of the throw, and the old numerals would come up again.
    const isOld = changes && beat >= 0 && beat < 0.45;
    const text = textOf(isOld ? now.before : now.digits);
    const tilt = changes ? swell(beat, 0.55, 1.1) * (slot ? 0.06 : -0.06) : 0;
    at(
      ctx,
      x,
      170 + (changes ? depthAt(beat) : slot * hiccupAt(now)),
      () => piece(`slice${slot}`, text, 130, (still) => drawSlice(still, text, slot + 5)),
      tilt,
    );
    if (changes) drawCrumbs(ctx, x, beat - 0.55);
  }
}

function drawCrumbs(ctx: Ctx, x: number, since: number): void {
  if (since <= 0 || since > 0.9) return;
  // Starts the same row of numbers afresh for every frame, so each crumb keeps its path. Three are
  // drawn per crumb, in a fixed order; one more would change all those after it.
  const next = chance(x);
  for (let crumb = 0; crumb < 11; crumb += 1) {
    const [aside, up] = [next() * 240 - 120, 200 + next() * 230];
    // Thrown up and pulled back: with `up` at 300 a crumb is highest after 0.36 seconds, at y =
    // 160, and falls from there.
    const y = 214 - up * since + 420 * since * since;
    fill(ctx, disc(x + aside * since, y, 2 + next() * 3), `rgba(176,104,40,${(1 - since / 0.9).toFixed(2)})`);
  }
}

export const toaster: Machine = (scene) => {
  const { ctx, now, beat, housing, piece } = scene;
  // The wires glow as long as a slice is down, and cool off slowly.
  const heat = beat < 0 ? 0 : Math.max(between(beat, 0, 0.4) - now.second / 20, 0);
  ctx.save();
  // A slice that is 200 down reaches to about y = 488, below the housing's feet; the clip cuts it
  // off behind the front.
  ctx.clip(box(0, 0, 480, 300));
  drawSlices(scene);
  mouse(scene);
  ctx.restore();
  housing('front', drawHousing, (still) => {
    shine(still, 240, 226, 230, '#ffc890', 0.95);
    shine(still, 330, 372, 44, '#fff0d0', 0.95);
  });
  // The same box as the slot in `drawHousing`; the two belong together.
  if (heat > 0) fill(ctx, box(62, 226, 352, 15, 7), `rgba(255,138,40,${(heat * 0.9).toFixed(2)})`);
  // The throw overshoots to a depth below 0; the lever stops at its upper end instead.
  const pulled = beat >= 0 && beat < 0.72 ? Math.max(0, depthAt(beat) / DEEP) : 0;
  at(ctx, 454, 300 + pulled * 76, () =>
    piece('lever', '', 34, (still) => puffy(still, box(-13, -20, 26, 40, 8), '#f6efe0', 7)),
  );
  // The knob runs down to the next slice.
  at(ctx, 240, 372, () => line(ctx, shape('M0 4V-21'), '#e7574a', 6.5), now.secondHand);
  // What has just come up is hot, and keeps warm for its minute.
  const steam = Math.max(0.45, 1 - now.second / 20) * (beat < 0.7 ? 0 : 1);
  if (steam > 0)
    for (const phase of [0, 0.35, 0.7]) {
      const up = cycle(now, 2, phase);
      const colour = `rgba(215,222,235,${(steam * Math.sin(up * Math.PI)).toFixed(2)})`;
      // The three wisps stand at 290, 325 and 360, around the minutes' slice, the one that is new
      // each minute.
      at(ctx, 290 + phase * 100, 46 - up * 14, () => line(ctx, shape('M0 0C-9 -9 9 -17 0 -26'), colour, 6));
    }
};
