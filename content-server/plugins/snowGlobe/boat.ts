/*
 * Draws a paper boat with a person under an umbrella, and the short drought in which he puts it
 * aside and gets drenched. `droughtAt` turns the time into a state, or null when nothing is going
 * on, and `boat` draws from that state. As long as the umbrella is upright, the boat is one
 * finished picture; once it moves, person, umbrella and hull are drawn as separate layers in the
 * same order, with the shower on top.
 */
import { between } from '../kit/act';
import { clear, mix } from '../kit/colour';
import { glow } from '../kit/fairyLights';
import { fill, line, paper, puffy } from '../kit/materials';
import { sinceOf } from '../kit/occasion';
import { at, box, disc, polygon, shape, together } from '../kit/shapes';
import type { Stage } from '../kit/stage';
import type { Moment } from '../kit/time';
import type { Ctx } from './vessel';

/** Now and then the cloud runs dry, and has to squeeze itself. */
const DROUGHT = 6.4;
/** Seconds from its start: it squeezes, and then it pours; he has waited for it without his umbrella. */
const [SQUEEZE, POUR, DONE] = [1.7, 3.1, 4.2];
/** Where he holds the umbrella. */
const HAND = [14, -24] as const;

export interface Drought {
  readonly since: number;
  /** How much it rains, 1 as always. */
  readonly rain: number;
  /** How hard the cloud squeezes itself. */
  readonly squeeze: number;
}

/**
 * The rain stops within 0.6 seconds, stays away until 4.6 and is back at 1 by the end, so it
 * passes into the ordinary rain without a jump. The squeeze is full at 3.0, just before the water
 * comes at 3.1, and lets go by 3.3.
 */
export function droughtAt(now: Moment): Drought | null {
  const since = sinceOf(now, 215, DROUGHT);
  if (since === 0) return null;
  return {
    since,
    rain: 1 - between(since, 0, 0.6) + between(since, DONE + 0.4, DROUGHT),
    squeeze: between(since, SQUEEZE, POUR - 0.1) * (1 - between(since, POUR, POUR + 0.2)),
  };
}

function drawPerson(ctx: Ctx, dark: number, looksUp: boolean): void {
  if (dark > 0) glow(ctx, -42, -20, 68, '#ffc65a', dark * 0.8);
  fill(ctx, together(box(-10, -22, 8, 24, 3), box(3, -22, 8, 24, 3)), '#2f4358');
  puffy(ctx, shape('M-20 -12C-20 -50 20 -50 20 -12Z'), '#f2b53c', 6);
  puffy(ctx, disc(0, -53, 12), '#f3cda6', 5);
  fill(
    ctx,
    shape(looksUp ? 'M-12 -57C-12 -70 12 -70 12 -57C6 -61 -6 -61 -12 -57Z' : 'M-12 -55C-12 -71 12 -71 12 -55Z'),
    '#5a3a2c',
  );
  const eyes = looksUp ? -56 : -52;
  fill(ctx, together(disc(-4.5, eyes, 1.7), disc(4.5, eyes, 1.7)), '#3a241c');
  line(ctx, shape(`M-3 ${eyes + 6}Q0 ${eyes + 8.5} 3 ${eyes + 6}`), '#a8523c', 1.6);
}

/** Around the hand that holds it. */
function drawUmbrella(ctx: Ctx): void {
  // Puts the origin in the hand while the path keeps the coordinates of the boat. Both callers
  // move to `HAND` first, so the two shifts cancel and a turn goes around the hand.
  ctx.translate(-HAND[0], -HAND[1]);
  line(ctx, shape('M14 -24L26 -36V-84'), '#5a3a2c', 3.5);
  puffy(
    ctx,
    shape(
      'M-42 -76C-34 -122 84 -122 92 -76C80 -84 68 -84 58 -76C48 -84 36 -84 25 -76C14 -84 4 -84 -8 -76C-18 -84 -32 -84 -42 -76Z',
    ),
    '#e2493f',
    9,
  );
}

function drawHull(ctx: Ctx): void {
  line(ctx, shape('M-42 -4V-30'), '#5a3a2c', 2.6);
  fill(ctx, box(-48, -30, 12, 15, 4), '#ffe08a');
  paper(ctx, shape('M-66 -12L-24 -3L0 -14L24 -3L66 -12L44 20H-44Z'), '#fffaf0', 4);
  line(ctx, shape('M-24 -3L-12 19M24 -3L12 19'), 'rgba(90,110,140,.35)', 1.6);
}

/** Who ordered this weather floats on it. */
export function boat(stage: Stage, dark: number, drought: Drought | null): void {
  const { ctx } = stage;
  const since = drought?.since ?? 0;
  // Out of the way from 1.4 to 4.7 seconds. Outside 0.8 to 5.2 this is 0 and the shower isn't
  // drawn at all, so its times have to stay within that span.
  const aside = between(since, 0.8, 1.4) * (1 - between(since, DONE + 0.5, DONE + 1));
  if (aside === 0) {
    stage.part('boat', dark.toFixed(2), 112, (still) => {
      drawPerson(still, dark, false);
      at(still, ...HAND, () => drawUmbrella(still));
      drawHull(still);
    });
    return;
  }
  stage.part('person', dark.toFixed(2), 112, (still) => drawPerson(still, dark, true));
  at(ctx, ...HAND, () => stage.part('umbrella', '', 116, drawUmbrella), aside * 1.25);
  // Comes last because its paper hides the feet.
  stage.part('hull', '', 70, drawHull);
  shower(ctx, since, dark);
}

function shower(ctx: Ctx, since: number, dark: number): void {
  const water = mix('#5fa3c8', '#a9d2ee', dark);
  // One drop, after all that.
  const drop = (since - 2.3) / 0.5;
  if (drop > 0 && drop < 1) fill(ctx, disc(0, -150 + drop ** 2 * 84, 3.4, 5), water);
  // The water is a column with two moving ends. The lower one comes down from -176 to -64 in a
  // quarter of a second; the upper one follows during the last 0.3 seconds before `DONE`.
  const [head, tail] = [between(since, POUR, POUR + 0.25), between(since, DONE - 0.3, DONE)];
  if (head === 0 || tail === 1) return;
  const [from, to] = [-176 + tail * 112, -176 + head * 112];
  fill(ctx, polygon([-20, from], [22, from], [25, to], [-24, to]), clear(water, 0.75));
  const streaks = new Path2D();
  for (let streak = 0; streak < 5 && to - from > 40; streak += 1) {
    // A streak is 20 long and the range is shortened by 22, so it stays inside the column. Columns
    // of 40 or less get none.
    const y = from + ((since * 3 + streak * 0.37) % 1) * (to - from - 22);
    streaks.moveTo(streak * 9 - 17, y);
    streaks.lineTo(streak * 9 - 17, y + 20);
  }
  line(ctx, streaks, 'rgba(255,255,255,.8)', 2.6);
  // Nothing splashes until the water has reached his head.
  if (head < 1) return;
  for (let splash = 0; splash < 7; splash += 1) {
    // The splashes are at different stages of the same arc. Halfway one is at -71, a little above
    // the head, and at its end it has dropped to -38, further out.
    const way = (since * 2.6 + splash * 0.31) % 1;
    fill(
      ctx,
      disc((splash - 3) * (7 + way * 9), -64 - Math.sin(way * Math.PI) * 20 + way * 26, 3.6 * (1 - way * 0.5)),
      water,
    );
  }
}
