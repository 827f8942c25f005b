import { between, swell } from '../kit/act';
import { clear } from '../kit/colour';
import { glow } from '../kit/fairyLights';
import { stars } from '../kit/heavens';
import { fill, line, puffy } from '../kit/materials';
import { at, box, disc, shape } from '../kit/shapes';
import { cycle, swing } from '../kit/time';
import { drawCloud, lightCloud, rainColour } from './cumulus';
import type { Ctx } from './ground';
import { actor, type Island, type Show, scatter } from './island';
import { bankColour, sheep } from './sheep';

const BANK = [
  [36, 418, 24],
  [446, 408, 26],
  [84, 424, 38],
  [400, 420, 40],
  [140, 432, 40],
  [342, 432, 40],
  [206, 438, 42],
  [276, 438, 42],
] as const;

/** It always rains a little on the ground floor. */
function drizzle({ stage, now }: Show): void {
  const drops = new Path2D();
  for (let drop = 0; drop < 7; drop += 1) {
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
    392 - swell(beat, -1.6, 2) * 14,
    () => actor(show, 'umbrella', 92, drawUmbrella),
    0.14 + swing(now, 4) * 0.03 + shaking,
    0.84,
  );
  const wet = beat - 2.1;
  if (wet > 0 && wet < 0.8)
    for (const side of [-1, -0.6, 0.6, 1])
      fill(ctx, disc(410 + side * (42 + wet * 20), 350 + wet * wet * 110, 3, 4.4), clear('#5aa8f2', 1 - wet));
}

function drawUmbrella(ctx: Ctx): void {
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

/** Width and height of a block, and where the four numerals begin. */
const BLOCK = [25, 29] as const;
const LEFT = [58, 146, 259, 347] as const;
const FOOT = 280;

export const cloud: Island = {
  brick: { colour: '#ffffff' },
  place: (index, column, height) => [(LEFT[index] ?? 0) + (column + 0.5) * BLOCK[0], FOOT - (height + 0.5) * BLOCK[1]],
  // What is dark in a cloud is the rain in it.
  puff: (stage, ctx, x, y, light) =>
    at(ctx, x, y, () =>
      stage.part(
        'puff',
        light.key,
        30,
        (pen) => puffy(pen, box(-12.9, -14.9, 25.8, 29.8, 8), rainColour(light), 4, 0),
        ctx,
      ),
    ),
  ground: drawCloud,
  below: () => {},
  lamps: lightCloud,
  behind: orb,
  step(beat, { kind, height }) {
    if (kind === 'goes') return { size: 1 - between(beat, (4 - height) * 0.08, 0.5 + (4 - height) * 0.08) };
    if (kind !== 'comes') return null;
    const up = between(beat, 0.2 + height * 0.06, 0.8 + height * 0.06);
    return { size: up, y: (1 - up) * 12 };
  },
  dust(ctx, beat, way) {
    if (way.kind !== 'goes') return;
    scatter(way, beat, [0, 0.9], 9, (age, next) => {
      const x = way.x + (next() - 0.5) * 32;
      line(
        ctx,
        new Path2D(`M${x.toFixed(0)} ${(way.y + age * Math.min(90 + next() * 80, 436 - way.y)).toFixed(0)}v9`),
        clear('#5aa8f2', 1 - age ** 4),
        3.4,
      );
    });
  },
  live(show) {
    const { stage, now, light } = show;
    drizzle(show);
    umbrella(show);
    sheep(show);
    at(stage.ctx, swing(now, 8) * 5, swing(now, 4) * 3, () =>
      stage.still('bank', light.key, (pen) => {
        const colour = bankColour(light);
        for (const [x, y, size] of BANK) puffy(pen, disc(x, y, size, size * 0.72), colour, 10, 0.16);
      }),
    );
  },
};
