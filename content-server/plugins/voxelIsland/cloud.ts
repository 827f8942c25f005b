import { between, swell } from '../kit/act';
import { clear, darker, mix, under } from '../kit/colour';
import { tinted } from '../kit/daylight';
import { glow } from '../kit/fairyLights';
import { roomLight, stars } from '../kit/heavens';
import { fill, line, puffy } from '../kit/materials';
import { at, box, disc, shape, together } from '../kit/shapes';
import { swing } from '../kit/time';
import { type Island, type Show, scatter } from './island';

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
function umbrella({ stage, now, beat, light }: Show): void {
  const { ctx } = stage;
  const open = 0.26 + 0.74 * (between(beat, -1.6, -0.9) - between(beat, 1.9, 2.5));
  const shaking = swell(beat, 2.2, 3) * Math.sin(beat * 40) * 0.16;
  const lit = (colour: string) => under(roomLight(light), colour);
  at(
    ctx,
    418,
    360 - swell(beat, -1.6, -0.6) * 16,
    () => {
      line(ctx, shape('M0 -66V16C0 28 14 28 14 16'), lit('#7a4a3a'), 5);
      const tall = 92 - open * 44;
      for (const [side, colour] of [
        [1, '#f2a81d'],
        [0.5, '#ffd877'],
      ] as const) {
        const wide = 54 * open * side;
        fill(
          ctx,
          new Path2D(
            `M${-wide} ${tall - 72}C${-wide} ${-72 + tall * 0.2} ${-wide * 0.4} -72 0 -72C${wide * 0.4} -72 ${wide} ${-72 + tall * 0.2} ${wide} ${tall - 72}Q${wide * 0.5} ${tall - 80} 0 ${tall - 72}Q${-wide * 0.5} ${tall - 80} ${-wide} ${tall - 72}Z`,
          ),
          lit(colour),
        );
      }
      line(ctx, shape('M0 -72V-80'), lit('#7a4a3a'), 4);
    },
    0.12 + swing(now, 4) * 0.03 + shaking,
  );
}

export const cloud: Island = {
  brick: { colour: '#ff7aa6' },
  puff: (stage, ctx, x, y, light) =>
    at(ctx, x, y, () =>
      stage.part(
        'puff',
        light.key,
        30,
        (pen) => {
          // Soft, but still a block: round ones would close the holes of a small eight.
          const cushion = box(-15.6, -15.6, 31.2, 31.2, 12);
          const slanted = new Path2D();
          slanted.addPath(cushion, new DOMMatrix([0.93, 0.25, 0, 1, 0, 0]));
          at(pen, 5, -4, () => fill(pen, slanted, darker('#ff7aa6', 0.42)));
          puffy(pen, slanted, '#ff7aa6', 6, 0);
          tinted(pen, roomLight(light));
        },
        ctx,
      ),
    ),
  ground: ['#23397c', '#86b4ef'],
  lamp: '#4a55c4',
  below: () => {},
  behind: orb,
  step(beat, { kind, height }) {
    if (kind === 'goes') return { size: 1 - between(beat, (4 - height) * 0.08, 0.5 + (4 - height) * 0.08) };
    if (kind !== 'comes') return null;
    // New ones rise from the bank like any cloud.
    const up = between(beat, height * 0.06, 0.65 + height * 0.06);
    return { size: up, y: (1 - up) * 150, x: Math.sin(up * Math.PI) * 16 };
  },
  dust(ctx, beat, way) {
    if (way.kind !== 'goes') return;
    scatter(way, beat, [0, 0.9], 9, (age, next) => {
      const x = way.x + (next() - 0.5) * 32;
      line(
        ctx,
        new Path2D(`M${x.toFixed(0)} ${(way.y + age * (90 + next() * 80)).toFixed(0)}v9`),
        clear('#5aa8f2', 1 - age ** 4),
        3.4,
      );
    });
  },
  live(show) {
    const { stage, now, light } = show;
    umbrella(show);
    at(stage.ctx, swing(now, 8) * 5, swing(now, 4) * 3, () =>
      stage.still('bank', light.key, (pen) => {
        const colour = mix(mix('#f6f9ff', '#ffb9a8', light.low * 0.6), '#7787d8', light.dark * 0.9);
        puffy(pen, together(...BANK.map(([x, y, size]) => disc(x, y, size, size * 0.72))), colour, 16, 0.25);
      }),
    );
  },
};
