/*
 * Shows the numerals as striped candy canes in mint, standing in snow. When a digit changes,
 * exchange breaks the old cane into six shards that sink behind the snow line while the new cane
 * is laid over them. The snow with its bow and light string is the front layer, which covers
 * whatever falls. The live part then adds the licking visitor, the coloured bulbs and the
 * snowflakes on top.
 */
import { between } from '../kit/act';
import { chance } from '../kit/chance';
import { tinted } from '../kit/daylight';
import { glow } from '../kit/fairyLights';
import { sceneLight } from '../kit/heavens';
import { fill, line, puffy, rod } from '../kit/materials';
import { at, box, disc, shape } from '../kit/shapes';
import { cycle, swing } from '../kit/time';
import { drawLicker } from './frost';
import { dashes, type Line, part, square } from './line';
import { longOf } from './writing';

const LIGHTS = ['#ff5a4f', '#ffc93c', '#4fd38a', '#54b4ff'] as const;

/** Where a cane breaks: two columns and three rows, none of them quite straight. */
const SHARDS = [-1, 1].flatMap((side) => [-1, 0, 1].map((level) => [side, level] as const));

const SIZE = 1.56;
const places = square(124, 322, 78);
/** Down to here it covers what lies behind it. */
const SNOW = 446;

export const candy: Line = {
  places,
  size: SIZE,
  draw(ctx, path, digit) {
    // Mint holds the stripes together.
    line(ctx, path, '#0f5f45', 30);
    line(ctx, path, '#1f8f68', 27.5);
    rod(ctx, path, '#f4f1f2', 22, { shine: 0.6 });
    // Each cane has whole stripes and ends in white.
    const long = longOf(digit);
    // Fits a whole number of red and white pairs to the cane, each near 25 long. A length of 210
    // gives 8 pairs of 26.25, so a stripe is 13.125. The offset of half a stripe in the next line
    // splits one white stripe between both ends.
    const stripe = long / Math.round(long / 25) / 2;
    dashes(ctx, path, '#dc2436', 21, [stripe, stripe], 'butt', stripe * -0.5);
    at(ctx, -3.4, -4.4, () => line(ctx, path, 'rgba(255,255,255,.55)', 4));
    at(ctx, 3, 4, () => line(ctx, path, 'rgba(110,0,30,.14)', 7));
  },
  // Before the full minute the cane under the pen trembles, more strongly the nearer the pen is.
  stir: ({ pen, beat }, index) => ({
    turn: pen?.index === index && beat < 0 ? Math.sin(beat * 26) * 0.035 * pen.near : 0,
  }),
  exchange({ stage: { ctx }, beat }, { index, drawOld, drawFresh }) {
    if (beat <= 0) drawOld();
    else if (beat < 0.75) {
      const fall = beat / 0.75;
      ctx.save();
      // What falls that far sinks into the snow.
      ctx.clip(box(-240, -240, 480, 240 + SNOW - (places[index]?.[1] ?? 0)));
      ctx.globalAlpha = 1 - fall ** 3;
      for (const [side, level] of SHARDS) {
        // The upper shards hop before they fall: at a fall of 0.2 they are at 6.8 - 8.8 = -2,
        // while the lowest are already at 6.8. Lower shards also fly further sideways, 35 against
        // 17 in the end.
        const [x, y] = [side * fall * (26 + level * 9), fall ** 2 * 170 - fall * (1 - level) * 22];
        at(ctx, x, y, () => {
          at(
            ctx,
            side * 30,
            level * 56,
            () => {
              // The shard turns around its own middle, so the origin was moved there; this moves
              // it back for the clip and the numeral.
              ctx.translate(side * -30, level * -56);
              // The three rows reach from -134 to -28, from -28 to 28 and from 28 to 134, and the
              // columns meet at 0. The shards therefore join without gap or overlap while nothing
              // has moved yet.
              ctx.clip(box(side < 0 ? -135 : 0, level * 56 - 28 - (level < 0 ? 50 : 0), 135, level ? 106 : 56));
              drawOld();
            },
            side * fall * (0.7 + level * 0.3),
          );
        });
      }
      ctx.restore();
    }
    // The new cane starts while shards are still falling, and outside their clip and fading, which
    // ended with the restore.
    if (beat > 0.3) drawFresh(between(beat, 0.3, 1.15));
  },
  front(ctx, light) {
    puffy(
      ctx,
      shape(
        'M30 440C60 408 130 424 180 414C250 402 320 424 360 414C410 404 450 420 456 442C460 460 400 461 240 461C80 461 20 460 30 440Z',
      ),
      '#ffffff',
      13,
    );
    at(ctx, 240, 418, () => {
      puffy(
        ctx,
        shape('M0 0C-30 26 -66 24 -70 2C-70 -24 -28 -22 0 0ZM0 0C30 26 66 24 70 2C70 -24 28 -22 0 0Z'),
        '#2f9a58',
        8,
      );
      puffy(ctx, shape('M-6 4L-30 44L-16 40L-8 50L6 8ZM6 4L30 44L16 40L8 50L-6 8Z'), '#2f9a58', 5);
      puffy(ctx, disc(0, 2, 14), '#3fb26f', 6);
    });
    tinted(ctx, sceneLight(light));
    line(ctx, shape('M44 444C90 462 130 428 176 446M304 446C350 428 390 462 438 444'), '#2d5a44', 3);
  },
  live(scene) {
    const { stage, now, light, beat, pen } = scene;
    const { ctx } = stage;
    drawLicker(scene, places[2] ?? [0, 0], SIZE);
    for (const [index, [x, y]] of [
      [58, 448],
      [92, 450],
      [126, 442],
      [160, 442],
      [320, 442],
      [354, 442],
      [388, 450],
      [422, 448],
    ].entries()) {
      // By day they only light up for the full minute, one after the other.
      const run = pen ? between(beat, index * 0.1 - 1, index * 0.1 - 0.7) * (1 - between(beat, 2, 2.8)) : 0;
      // The stronger of the two wins, so the run still shows at dusk. The bulbs start 0.1 apart,
      // and the last one is fully lit at beat 0.
      const lit = Math.max(run, light.dark * (0.7 + swing(now, 2, index * 0.25) * 0.3));
      const colour = LIGHTS[index % LIGHTS.length] ?? LIGHTS[0];
      at(ctx, x ?? 0, y ?? 0, () => {
        ctx.globalAlpha = lit;
        stage.part(`glow${index % LIGHTS.length}`, '', 30, (still) => {
          glow(still, 0, 0, 30, colour, 1);
        });
        ctx.globalAlpha = 1;
        part(scene, `bulb${index % LIGHTS.length}`, 12, (still) => {
          puffy(still, disc(0, 0, 6, 7.5), colour, 3, 0.25);
        });
      });
    }
    // The generator starts anew in every frame, so a flake keeps its numbers. Adding or reordering
    // a next() call changes the whole snowfall.
    const next = chance(18);
    for (let flake = 0; flake < 26; flake += 1) {
      const fall = cycle(now, 4, next());
      const x = 30 + next() * 420 + swing(now, 4, next()) * 9;
      // The sine is 0 at both ends of the fall, which hides the jump from the bottom back to the
      // top.
      fill(
        ctx,
        disc(x, 10 + fall * 420, 1.6 + next() * 2.4),
        `rgba(190,215,240,${Math.sin(fall * Math.PI).toFixed(2)})`,
      );
    }
  },
};
