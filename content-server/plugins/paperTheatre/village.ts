/*
 * Builds a snowy village behind a gable-shaped opening, with falling snow and now and then a
 * cut-out snowflake. The houses table feeds both the walls and the lit windows, so a house that
 * moves takes its windows along. The scene and the frame are plain layers of paper in
 * back-to-front order, while the change of numerals follows the beat: the old card is cut loose at
 * 0 and the new one is hoisted in behind it.
 */
import { between } from '../kit/act';
import { chance } from '../kit/chance';
import { glow } from '../kit/fairyLights';
import { dot, fill, line, paper } from '../kit/materials';
import { at, box, disc, polygon, shape } from '../kit/shapes';
import { cycle, swing } from '../kit/time';
import { around, type Ctx, figure, fir, hoist, type Play, peaks, ridge, sheet } from './play';
import { drawSnowflake } from './snowflake';

const gable = shape('M58 420V182L240 44L422 182V420Z');

const houses = [
  [112, 376, 62, '#d8574a'],
  [196, 370, 54, '#f0b04e'],
  [274, 376, 66, '#4f8f8b'],
  [352, 372, 54, '#c2667f'],
] as const;

/** The stove is always lit; at night one sees it. */
function windows(ctx: Ctx, dark: number): void {
  // The glow goes under the pane and grows with the dark; the pane itself is painted by day as
  // well.
  for (const [x, y] of houses)
    for (const dx of [-13, 13]) {
      if (dark > 0) glow(ctx, x + dx, y - 29, 34, '#ffbf5a', dark * 0.6);
      fill(ctx, box(x + dx - 7, y - 38, 14, 17, 2), '#ffe79a');
    }
}

function blade(ctx: Ctx): void {
  paper(ctx, shape('M-8 -4L62 -9C72 -9 78 -3 80 2L-6 7Z'), '#7d90a8', 3);
  line(ctx, disc(-32, 0, 17, 12), '#e2493f', 8);
}

export const village: Play = {
  opening: gable,
  day: ['#7fb6e2', '#bcdcf2', '#f6f1ea'],
  night: ['#101c44', '#27437f', '#6f8fc4'],
  orbit: { colour: '#fff6da', low: 176, high: 112 },
  digits: { y: 222, colour: '#ffffff', back: '#2a5590' },
  scene(show) {
    const { stage, now } = show;
    sheet(
      show,
      'houses',
      (ctx) => {
        paper(ctx, peaks(14, 312, 64, 92), '#7fa6d2', 5);
        for (let index = 0; index < 8; index += 1)
          paper(ctx, fir(80 + index * 46, 348, 0.56 + ((index * 7) % 4) * 0.08), '#3f6c8f', 4);
        for (const [x, y, wide, colour] of houses) {
          paper(ctx, box(x - wide / 2, y - 52, wide, 60), colour, 5);
          paper(ctx, polygon([x - wide / 2 - 9, y - 48], [x, y - 84], [x + wide / 2 + 9, y - 48]), '#ffffff', 4);
        }
        // Cut after the houses so that the snow lies in front of their feet.
        paper(ctx, ridge(6, 382, 16, 130), '#e6f0fa', 6);
        paper(ctx, ridge(9, 402, 14, 100), '#ffffff', 6);
      },
      { lamps: windows, top: 230 },
    );
    // The seed is the same in every frame and a flake takes four numbers in a fixed order, so it
    // keeps its column, phases and size while time moves it. One more call to next() in the loop
    // would reshuffle the flakes.
    const next = chance(31);
    for (let index = 0; index < 44; index += 1) {
      const x = 60 + next() * 360 + swing(now, 4, next()) * 10;
      dot(stage.ctx, x, 50 + cycle(now, 4, next()) * 380, '#ffffff', 1.8 + next() * 2.4);
    }
    drawSnowflake(show);
  },
  isOutside: true,
  frame(ctx) {
    around(ctx, gable, () => paper(ctx, shape('M34 458V168L240 16L446 168V458Z'), '#a33b3f', 9));
    paper(
      ctx,
      shape(
        'M14 186C6 174 10 166 20 158L226 10C234 4 246 4 254 10L460 158C470 166 474 174 466 186C456 198 444 196 434 188L240 48L46 188C36 196 24 198 14 186Z',
      ),
      '#ffffff',
      8,
    );
    paper(
      ctx,
      shape(
        'M20 416C60 400 110 420 160 410C220 398 260 420 320 408C380 398 430 406 460 420V448C460 454 456 458 450 458H30C24 458 20 454 20 448Z',
      ),
      '#f4f9ff',
      7,
    );
  },
  // Whoever cut all this comes by with the scissors.
  change(show, { old, fresh, isLast, show: card }) {
    const { stage, beat } = show;
    const { ctx } = stage;
    // Squared, so that the card falls faster and faster: at beat 0.5 it is 0.25 * 330 = 82.5 down,
    // and from about 0.89 it is no longer drawn.
    const fall = Math.max(0, beat) ** 2;
    if (beat < 0) card(old);
    else if (fall < 0.8) at(ctx, 0, fall * 330, () => card(old, 30), fall * 0.9);
    const comes = between(beat, 0.35, 0.95);
    // The first factor keeps the bounce out until the card is nearly up, the last lets it die away
    // by 2.6.
    const bounce = Math.sin((beat - 0.9) * 12) * 0.04 * between(beat, 0.8, 1) * (1 - between(beat, 1.1, 2.6));
    if (comes > 0) hoist(ctx, 1 - comes + bounce, () => card(fresh));
    // One pair of scissors is enough, however many numerals change.
    if (!isLast) return;
    // 1 is out of the way, 0 is at the card: they arrive from -1.9 to -0.9 and leave from 0.4 to
    // 1.4.
    const away = 1 - between(beat, -1.9, -0.9) + between(beat, 0.4, 1.4);
    if (away >= 1) return;
    const tries = beat < -0.5 ? 0.1 * Math.sin(beat * 9) : 0;
    // The blades meet at beat 0, the moment the old card starts to fall. Before that they snip at
    // the air, between 0.24 and 0.44.
    const open = 0.34 * (1 - between(beat, -0.14, 0)) + tries;
    at(
      ctx,
      -60 - away * 190,
      -80 - away * 30,
      () => {
        at(ctx, 0, 0, () => figure(show, 'blade', 92, blade), open);
        at(ctx, 0, 0, () => figure(show, 'blade', 92, blade), -open, 1, -1);
        fill(ctx, disc(0, 0, 3.6), '#e8eef5');
      },
      0.08,
      0.86,
    );
  },
};
