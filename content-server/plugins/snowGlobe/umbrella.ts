/*
 * Draws a flask with a rain cloud above a boat on the water, and the change of its numeral. The
 * rain thickens before beat 0, and one large drop reaches the water at 0. From then on the boat
 * heaves, the old numeral sinks and rings spread, all tied together by beat alone. A drought thins
 * the rain and squeezes the cloud, and boat() gets the same drought.
 */
import { between, swell } from '../kit/act';
import { chance } from '../kit/chance';
import { mix } from '../kit/colour';
import { heavens } from '../kit/heavens';
import { fill, line, puffy } from '../kit/materials';
import { at, box, disc, shape } from '../kit/shapes';
import { cycle, swing } from '../kit/time';
import { boat, droughtAt } from './boat';
import type { Vessel } from './vessel';

/**
 * Also bounds the sky and clips the water, so a new outline changes all three.
 */
const flask = shape(
  'M188 26H292V54L282 62V150L446 402C462 430 446 458 412 458H68C34 458 18 430 34 402L198 150V62L188 54Z',
);

const CLOUD = 'M-52 18C-74 18 -74 -12 -50 -12C-48 -38 -14 -44 -4 -24C12 -42 46 -30 42 -8C64 -10 68 18 48 18Z';

export const umbrella: Vessel = {
  glass: flask,
  shine: 'M66 396L194 196M212 136V74',
  time: { y: 448, size: 112, colour: '#ffffff' },
  sky(ctx, light) {
    fill(
      ctx,
      flask,
      heavens(ctx, light, [30, 440], ['#e6f3f6', '#bfd9e2', '#8fb4c4'], ['#1c2a52', '#2f4372', '#4a6390']),
    );
  },
  live(stage, now, beat, dark) {
    const { ctx } = stage;
    // Seeded alike in every frame, so that each drop keeps its column and its offset.
    const next = chance(27);
    const drops = new Path2D();
    const pours = between(beat, -1.8, -0.8) * (1 - between(beat, 0.4, 1.6));
    const drought = droughtAt(now);
    // Without a drought that makes 22 drops, and 48 at the height of the pour.
    const count = Math.round((22 + pours * 26) * (drought?.rain ?? 1));
    for (let index = 0; index < count; index += 1) {
      const x = 196 + next() * 96;
      const y = 168 + cycle(now, 1, next()) * 62;
      // Skipped only after both calls of next(), or the drops that follow would get other numbers
      // and jump.
      if (y > 222) continue;
      drops.moveTo(x, y);
      drops.lineTo(x, y + 10);
    }
    line(ctx, drops, mix('#4f86a8', '#a9d2ee', dark), 2.6);
    at(
      ctx,
      240,
      326 + swing(now, 2) * 2.5 - swell(beat, 0, 0.9) * 16,
      () => boat(stage, dark, drought),
      swing(now, 4) * 0.045 + Math.sin(beat * 9) * 0.1 * between(beat, 0, 0.3) * (1 - between(beat, 1, 3)),
    );
    // The last drop grows at the rim of the umbrella until it is too heavy.
    const grown = between(beat, -1.7, -0.6);
    if (grown > 0 && beat < 0) {
      // The drop is full-grown at -0.6 and falls from -0.5: at -0.25 fall is 0.5 and it is 21
      // units down, at 0 all 84.
      const fall = Math.max(0, beat + 0.5) / 0.5;
      const drop = shape('M0 -16C10 -2 11 11 0 11C-11 11 -10 -2 0 -16Z');
      at(ctx, 330, 262 + fall * fall * 84, () => fill(ctx, drop, '#3f9fd6'), 0, grown);
    }
    const squeeze = drought?.squeeze ?? 0;
    const isFull = pours > 0.5 || squeeze > 0.3;
    // The part's key holds just two yes-or-no facts. The sliding value of squeeze acts through
    // place and scale: at 0.5 the drawing is 0.85 wide and 1.08 high.
    at(
      ctx,
      240 + swing(now, 4) * 4 + Math.sin(now.time * 44) * squeeze * 2.5,
      146,
      () =>
        stage.part('cloud', `${isFull}${squeeze > 0}`, 90, (still) => {
          puffy(still, shape(CLOUD), isFull ? '#8fa3b5' : '#ffffff', 10, 0.25);
          if (squeeze > 0) line(still, shape('M-24 -9L-13 -3L-24 3M14 -9L3 -3L14 3M-9 12Q-5 8 -1 12'), '#33475a', 3.4);
        }),
      0,
      1 - squeeze * 0.3,
      1 + squeeze * 0.16,
    );
  },
  front(ctx) {
    ctx.save();
    ctx.clip(flask);
    fill(ctx, shape('M0 338C80 330 160 346 240 338C320 330 400 346 480 338V480H0Z'), 'rgba(30,96,138,.95)');
    line(ctx, shape('M0 338C80 330 160 346 240 338C320 330 400 346 480 338'), 'rgba(255,255,255,.6)', 3);
    ctx.restore();
    // After restore(), since the collar is wider than the neck and the clip would cut its sides
    // off.
    puffy(ctx, box(178, 14, 124, 20, 10), '#cfe2ea', 6, 0.15);
    line(ctx, shape('M318 262h20M338 292h20M358 322h20'), 'rgba(255,255,255,.85)', 3);
  },
  // One drop too many: it falls in, and the numeral comes up on the wave.
  change(ctx, beat, { old, fresh, write }) {
    const sinks = between(beat, 0, 0.3);
    if (beat < 0.3) {
      ctx.globalAlpha = 1 - sinks;
      at(ctx, 0, sinks * 26, () => write(old), 0, 1 + sinks * 0.2, 1 - sinks * 0.4);
    } else {
      const rise = between(beat, 0.3, 0.9);
      const wobble = Math.sin(beat * 11) * 0.14 * (1 - between(beat, 0.6, 2.2));
      ctx.globalAlpha = rise;
      at(ctx, 0, (1 - rise) * 24, () => write(fresh), 0, 1 + wobble, 1 - wobble);
    }
    ctx.globalAlpha = 1;
    for (const start of [0, 0.3, 0.6]) {
      const wide = between(beat, start, start + 1.4);
      if (wide > 0 && wide < 1)
        line(ctx, disc(-16, -58, 10 + wide * 70, 2 + wide * 8), `rgba(255,255,255,${(1 - wide).toFixed(2)})`, 3);
    }
  },
};
