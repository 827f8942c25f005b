import { between, swell } from '../kit/act';
import { clear, darker, lighter } from '../kit/colour';
import { glow } from '../kit/fairyLights';
import { stars } from '../kit/heavens';
import { fill, line, puffy } from '../kit/materials';
import { at, box, disc, shape } from '../kit/shapes';
import { swing } from '../kit/time';
import { drawFloors } from './cloudFloors';
import type { Ctx } from './ground';
import { actor, type Island, type Show, scatter } from './island';
import { bankColour, sheep } from './sheep';

const BANK = [
  [40, 392, 28],
  [80, 410, 34],
  [130, 422, 38],
  [188, 430, 34],
  [244, 440, 29],
  [271, 437, 33],
  [298, 440, 28],
  [350, 424, 33],
  [400, 402, 36],
  [438, 382, 25],
] as const;

/** Sun and moon pass on the left, one after the other. */
function orb({ stage, now, light }: Show): void {
  const hour = now.time / 3600;
  const isDay = hour >= 6.5 && hour < 19;
  const share = isDay ? (hour - 6.5) / 12.5 : ((hour + 5) % 24) / 11.5;
  const { ctx } = stage;
  if (light.dark > 0.2) stage.still('stars', light.key, (pen) => stars(pen, light.dark, 5, [16, 20, 440, 230]));
  at(ctx, 56, 186 - Math.sin(share * Math.PI) * 100, () => {
    if (!isDay) glow(ctx, 0, 0, 60, '#fff0c0', 0.4 + swing(now, 4) * 0.05);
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
    416,
    372 - swell(beat, -1.6, 2) * 14,
    () => actor(show, 'umbrella', 92, drawUmbrella),
    0.14 + swing(now, 4) * 0.03 + shaking,
  );
  const wet = beat - 2.1;
  if (wet > 0 && wet < 0.8)
    for (const side of [-1, -0.6, 0.6, 1])
      fill(ctx, disc(416 + side * (50 + wet * 20), 330 + wet * wet * 110, 3, 4.4), clear('#5aa8f2', 1 - wet));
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

export const cloud: Island = {
  brick: { colour: '#ffffff' },
  puff: (stage, ctx, x, y, light) =>
    at(ctx, x, y, () =>
      stage.part(
        'puff',
        light.key,
        30,
        (pen) => {
          // Soft, but still a block: round ones would close the holes of a small eight.
          const cushion = box(-16.6, -16.6, 33.2, 33.2, 11);
          const slanted = new Path2D();
          slanted.addPath(cushion, new DOMMatrix([0.93, 0.25, 0, 1, 0, 0]));
          const white = lighter(light.tint, 0.66 + light.dark * 0.16);
          at(pen, 5, -4, () => fill(pen, slanted, darker(white, 0.3)));
          puffy(pen, slanted, white, 3.6, 0);
        },
        ctx,
      ),
    ),
  ground: drawFloors,
  lamp: '#4a55c4',
  below: () => {},
  behind: orb,
  step(beat, { kind, height, y }) {
    if (kind === 'goes') return { size: 1 - between(beat, (4 - height) * 0.08, 0.5 + (4 - height) * 0.08) };
    if (kind !== 'comes') return null;
    // New ones rise from the bank like any cloud.
    const up = between(beat, height * 0.06, 0.65 + height * 0.06);
    return { size: up, y: (1 - up) * Math.min(150, 430 - y), x: Math.sin(up * Math.PI) * 16 };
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
