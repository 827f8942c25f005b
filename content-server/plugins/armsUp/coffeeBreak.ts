/*
 * Brings a drink up to the face, lets it be sipped and takes it away again. breakAt decides
 * whether a break is on and which drink it is, and its result is what coffeeBreak needs; all
 * movement follows from the seconds since the start. Arm, drink and fingers hang on one moving
 * point, so they stay together. The blissful eyes are separate, for a face to use.
 */
import { between, during } from '../kit/act';
import { mix } from '../kit/colour';
import { daylightAt, lightHour } from '../kit/daylight';
import { fill, line, puffy, rod } from '../kit/materials';
import { occasionOf } from '../kit/occasion';
import { at, box, disc, polygon, shape } from '../kit/shapes';
import type { Stage } from '../kit/stage';
import type { Moment } from '../kit/time';
import type { Ctx } from './performer';

/** One of the arms that are on break brings her something. */
const BREAK = 6;
/** Seconds from its start: it's at her lips, she drinks, and has had enough. */
const [HERE, SIPS, FULL] = [1, 1.7, 3.6];

export interface Break {
  readonly since: number;
  readonly isHot: boolean;
  /**
   * True from 1.7 until 4.3, which is 0.6 longer than the drink stays tipped.
   */
  readonly isSipping: boolean;
}

export function breakAt(now: Moment): Break | null {
  const pause = occasionOf(now, 105, BREAK);
  if (!pause) return null;
  const { since } = pause;
  // Luck below 0.6 gives the hot mug, otherwise the cocktail.
  return { since, isHot: pause.luck < 0.6, isSipping: since > SIPS && since < FULL + 0.7 };
}

function drawMug(ctx: Ctx): void {
  line(ctx, disc(-34, 2, 14, 16), '#f7f2e8', 9);
  puffy(ctx, box(-32, -28, 64, 62, 12), '#fffaf0', 9, 0.3);
  fill(ctx, disc(0, -25, 28, 7), '#7a4a2c');
  fill(ctx, shape('M0 24C-24 6 -14 -10 -5 -8C-2 -8 0 -4 0 -2C0 -4 2 -8 5 -8C14 -10 24 6 0 24Z'), '#3fb3c8');
}

/** With a straw, a slice of lemon and its own umbrella. */
function drawCocktail(ctx: Ctx): void {
  // The straw goes first, so that glass and drink cover its lower end.
  line(ctx, shape('M8 10L24 -56'), '#ffffff', 6);
  fill(ctx, polygon([-28, -28], [28, -28], [21, 34], [-21, 34]), 'rgba(255,255,255,.75)');
  fill(ctx, polygon([-25, -14], [25, -14], [19, 30], [-19, 30]), '#ff9d3f');
  puffy(ctx, disc(-27, -30, 15), '#ffe15a', 4, 0.2);
  line(ctx, shape('M-8 -14L-14 -50'), '#8a5a3a', 3);
  puffy(ctx, shape('M-40 -44C-34 -70 4 -72 12 -50Z'), '#3fb3c8', 5, 0.2);
}

/** In front of the face, from below. */
export function coffeeBreak(stage: Stage, now: Moment, { since, isHot }: Break): void {
  const { ctx } = stage;
  const skin = mix('#f59bb6', '#c27a93', daylightAt(lightHour(now.time)).dark);
  // Rises during the first second, stays at 1 and sinks from 4.5 to 6.
  const up = between(since, 0, HERE) - between(since, FULL + 0.9, BREAK);
  // Full size is reached at 0.4 of the way up, so the arm swells out of nothing instead of
  // appearing at once.
  const grown = Math.min(1, up * 2.5);
  const sip = during(since, SIPS, FULL + 0.1, 0.3);
  // The height goes from 384 to 264 when it is up, and to 244 during a sip.
  const [x, y] = [232 - sip * 2, 384 - up * 120 - sip * 20];
  // It comes up from among the others, below her chin.
  const arm = new Path2D(`M168 372C150 340 ${x - 86} ${y + 44} ${x - 34} ${y + 8}`);
  rod(ctx, arm, skin, 25 * grown, { shine: 0.3, shadow: 0.25 });
  at(
    ctx,
    x,
    y,
    () => stage.part(isHot ? 'mug' : 'cocktail', '', 80, isHot ? drawMug : drawCocktail),
    sip * 0.22,
    grown,
  );
  // The fingers come after the drink, so that they close over it.
  line(
    ctx,
    new Path2D(`M${x - 38} ${y + 14}C${x - 26} ${y + 26} ${x - 4} ${y + 24} ${x + 8} ${y + 14}`),
    skin,
    17 * grown,
  );
  // Steam needs a hot drink that is fully up and not at the lips: from 1 to 1.7, and again from
  // 3.7 to 4.5.
  if (!isHot || sip > 0 || up < 1) return;
  for (const phase of [0, 0.5]) {
    // Two wisps half a cycle apart, each rising for 1.25 seconds. They are invisible at both ends,
    // which hides the jump back to the start.
    const rise = (since * 0.8 + phase) % 1;
    const colour = `rgba(255,255,255,${(Math.sin(rise * Math.PI) * 0.9).toFixed(2)})`;
    at(ctx, x - 12 + phase * 44, y - 40 - rise * 26, () => line(ctx, shape('M0 0C-8 -8 8 -15 0 -24'), colour, 6));
  }
}

/** Eyes of somebody who has waited for this. */
export function blissfulEyes(ctx: Ctx, x: number, y: number, apart: number): void {
  for (const side of [-1, 1])
    line(
      ctx,
      shape(`M${x + side * apart - 17} ${y + 4}Q${x + side * apart} ${y - 16} ${x + side * apart + 17} ${y + 4}`),
      '#22151f',
      7,
    );
}
