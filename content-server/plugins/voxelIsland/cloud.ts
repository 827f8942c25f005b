/*
 * Draws the cloud island, whose numerals are strokes of rain colour inside the cloud and not
 * stacks of blocks. Sun or moon and stars go behind it, while drizzle, umbrella and sheep are
 * painted in that order, later ones over earlier ones. When a digit changes, the beat drives the
 * old numeral down, the rain that pours from it, the new numeral rising and finally the shaking of
 * the umbrella.
 */
import { between, swell } from '../kit/act';
import { clear } from '../kit/colour';
import { glow } from '../kit/fairyLights';
import { stars } from '../kit/heavens';
import { fill, line, puffy, rod } from '../kit/materials';
import { numeralLine } from '../kit/numerals';
import { at, disc, shape, together } from '../kit/shapes';
import { cycle, swing } from '../kit/time';
import { drawCloud, lightCloud, RAIN } from './cumulus';
import type { Ctx } from './ground';
import { actor, changesOf, type Island, type Show } from './island';
import { flock } from './sheep';

/** It always rains a little on the ground floor. */
function drizzle({ stage, now }: Show): void {
  const drops = new Path2D();
  for (let drop = 0; drop < 7; drop += 1) {
    // Steps of 3 modulo 7 visit the columns as 0, 3, 6, 2, 5, 1, 4, so each column gets one drop
    // and neighbours do not fall in a row.
    const x = 118 + ((drop * 3) % 7) * 36;
    const y = 322 + cycle(now, 1, drop * 0.29) * 92;
    drops.moveTo(x, y);
    drops.lineTo(x, y + 9);
  }
  line(stage.ctx, drops, '#5aa8f2', 3.4);
}

/** Sun and moon pass behind the cloud, one after the other. */
function orb({ stage, now, light }: Show): void {
  const hour = now.time / 3600;
  const isDay = hour >= 6.5 && hour < 19;
  // Runs from 0 to 1 over the 12.5 hours of day or the 11.5 of night. Adding 5 carries the night
  // across midnight: 19 gives 0, and 1 o'clock gives 6 / 11.5, about 0.52.
  const share = isDay ? (hour - 6.5) / 12.5 : ((hour + 5) % 24) / 11.5;
  const { ctx } = stage;
  if (light.dark > 0.2) stage.still('stars', light.key, (pen) => stars(pen, light.dark, 5, [16, 14, 440, 130]));
  at(ctx, 70 + share * 340, 104 - Math.sin(share * Math.PI) * 52, () => {
    if (!isDay) glow(ctx, 0, 0, 50, '#fff0c0', 0.4 + swing(now, 4) * 0.05);
    stage.part('orb', String(isDay), 62, (pen) => {
      if (isDay) puffy(pen, disc(0, 0, 40), '#ffcf4a', 14);
      else puffy(pen, shape('M10 -38A39 39 0 1 0 37 16A32 32 0 0 1 10 -38Z'), '#ffeeb8', 8);
    });
  });
}

/** Lent out at the gate, returned wet. */
function umbrella(show: Show): void {
  const { stage, now, beat } = show;
  const shaking = swell(beat, 2, 3) * Math.sin(beat * 40) * 0.14;
  const { ctx } = stage;
  at(
    ctx,
    410,
    384 - swell(beat, -1.6, 2) * 14,
    () => actor(show, 'umbrella', 92, drawUmbrella),
    0.14 + swing(now, 4) * 0.03 + shaking,
    0.84,
  );
  // The drops fly off just after the shaking begins at beat 2, and are gone at 2.9.
  const wet = beat - 2.1;
  if (wet > 0 && wet < 0.8)
    for (const side of [-1, -0.6, 0.6, 1])
      fill(ctx, disc(410 + side * (42 + wet * 20), 350 + wet * wet * 110, 3, 4.4), clear('#5aa8f2', 1 - wet));
}

function drawUmbrella(ctx: Ctx): void {
  // Drawn before the canopy, which covers the shaft and leaves its tip showing above.
  line(ctx, shape('M0 -84V20C0 32 -14 32 -14 20'), '#7a4a3a', 5);
  puffy(
    ctx,
    shape(
      'M-54 -28C-52 -92 52 -92 54 -28Q45 -40 36 -28Q27 -40 18 -28Q9 -40 0 -28Q-9 -40 -18 -28Q-27 -40 -36 -28Q-45 -40 -54 -28Z',
    ),
    '#f7b32b',
    9,
    0.3,
  );
  for (const rib of [-36, -18, 0, 18, 36])
    line(ctx, new Path2D(`M${rib} -29Q${rib * 0.9} -62 0 -76`), 'rgba(150,80,10,.35)', 2);
}

/** Where the four numerals begin, and how high they hang in the cloud. */
const LEFT = [57, 146, 274, 363] as const;
const [TOP, FOOT] = [132, 256] as const;
const STROKE = 20;

function numeral(ctx: Ctx, index: number, digit: number): void {
  // A one is narrow, and stands in the middle of its place.
  const x = (LEFT[index] ?? 0) + (digit === 1 ? 7 : 0);
  const path = new Path2D();
  // Puts y 0 of the numeral on TOP and y 100 on FOOT, a stretch of 1.24, and leaves its width
  // alone. Stretching the path and not the canvas keeps the stroke equally thick in both
  // directions.
  path.addPath(numeralLine(digit), new DOMMatrix([1, 0, 0, (FOOT - TOP) / 100, x, TOP]));
  rod(ctx, path, RAIN, STROKE, { shine: 0.2, shadow: 0 });
}

/** The old numeral rains out of the cloud, and a new one gathers in it. */
function write(show: Show): void {
  const { stage, now, beat, light } = show;
  const { ctx } = stage;
  const { changes, key } = changesOf(now);
  stage.still('time', `${light.key}/${key}`, (pen) => {
    lightCloud(pen, light);
    fill(pen, together(disc(240, 172, 11), disc(240, 222, 11)), RAIN);
    // Changing digits are left out here because the loop below draws them in motion; otherwise
    // they would show twice.
    for (const [index, digit] of now.digits.entries()) if (!changes[index]) numeral(pen, index, digit);
  });
  for (const [index, change] of changes.entries()) {
    if (!change) continue;
    const out = between(beat, 0, 0.5);
    const up = between(beat, 0.4, 1.1);
    const middle = (LEFT[index] ?? 0) + 30;
    // The new digit takes over as soon as it starts to rise at beat 0.4, before the old one has
    // quite sunk at 0.5.
    const [digit, tall] = up > 0 ? [change.fresh, up] : [change.old, 1 - out];
    // The shift keeps the foot in place while the height shrinks: at tall 0.5 the foot stays at
    // 256 and the top moves from 132 to 194.
    if (tall > 0) at(ctx, 0, FOOT * (1 - tall), () => numeral(ctx, index, digit), 0, 1, tall);
    pour(ctx, beat, middle);
  }
}

/** All the rain that was in a numeral. */
function pour(ctx: Ctx, beat: number, x: number): void {
  for (let drop = 0; drop < 16; drop += 1) {
    // Five waves start 0.1 apart and last 0.6 each, so the last ends at beat 1.1, together with
    // the rise of the new numeral.
    const age = (beat - 0.1 - (drop % 5) * 0.1) / 0.6;
    if (age <= 0 || age >= 1) continue;
    // 7 and 16 share no factor, so the sixteen drops take sixteen different columns, from 36 left
    // of the middle to 36 right of it.
    const fall = new Path2D(`M${x - 36 + ((drop * 7) % 16) * 4.8} ${(300 + age * age * 112).toFixed(0)}v13`);
    line(ctx, fall, clear('#3f8fe8', 1 - age ** 4), 5);
  }
}

export const cloud: Island = {
  ground: drawCloud,
  behind: orb,
  write,
  live(show) {
    drizzle(show);
    umbrella(show);
    flock(show);
  },
};
