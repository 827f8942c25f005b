/*
 * Draws a bottle with a lighthouse in a storm, whose numerals are burnt into the label by
 * lightning. things paints what stands still, and live adds beam, rain, lightning, the keeper and
 * the sea, in that order, so that the water covers the foot of what is behind it. The sea rises
 * ahead of the change, and change then lets the bolt strike at beat 0.
 */
import { between } from '../kit/act';
import { chance } from '../kit/chance';
import { mix } from '../kit/colour';
import { glow } from '../kit/fairyLights';
import { heavens } from '../kit/heavens';
import { fill, line, paper, puffy } from '../kit/materials';
import { at, box, moved, polygon, shape } from '../kit/shapes';
import { cycle, swing } from '../kit/time';
import { keeper } from './keeper';
import type { Vessel } from './vessel';

const bottle = shape(
  'M62 186C62 138 122 130 168 108C184 100 190 90 190 72V46H290V72C290 90 296 100 312 108C358 130 418 138 418 186V420C418 442 404 456 382 456H98C76 456 62 442 62 420Z',
);

const INK = '#1d3a54';

export const storm: Vessel = {
  glass: bottle,
  shine: 'M84 318V206C84 178 108 166 140 154M84 332V328M204 96V62',
  time: { y: 439, size: 112, colour: INK },
  back: (ctx) => puffy(ctx, shape('M198 10H282L278 60H202Z'), '#c99a63', 8),
  sky(ctx, light) {
    fill(
      ctx,
      bottle,
      heavens(ctx, light, [60, 360], ['#3d6378', '#6f9aa8', '#b4cfca'], ['#0a1428', '#1c3350', '#3a5f7c']),
    );
  },
  things(ctx) {
    for (const [x, y, size] of [
      [140, 184, 1],
      [330, 180, 1.15],
      [236, 158, 1],
    ] as const) {
      puffy(
        ctx,
        moved(
          shape('M-50 14C-68 14 -68 -10 -48 -10C-46 -32 -14 -38 -4 -20C10 -36 42 -26 38 -6C58 -8 62 14 44 14Z'),
          x,
          y,
          0,
          size,
        ),
        '#64808f',
        9,
      );
    }
    puffy(ctx, shape('M176 350C186 318 214 308 246 308C284 308 306 322 318 350Z'), '#4a4f5a', 9);
    puffy(ctx, polygon([226, 212], [268, 212], [277, 318], [217, 318]), '#fff4e0', 8);
    fill(ctx, polygon([224, 234], [270, 234], [273, 258], [221, 258]), '#d8433b');
    fill(ctx, polygon([219, 284], [275, 284], [277, 308], [217, 308]), '#d8433b');
    puffy(ctx, shape('M224 186C230 162 264 162 270 186Z'), '#d8433b', 5);
  },
  lamps(ctx, dark) {
    glow(ctx, 247, 198, 54, '#ffe08a', 0.25 + dark * 0.6);
    fill(ctx, box(231, 184, 32, 28, 3), '#ffe99a');
  },
  live(stage, now, beat, dark) {
    const { ctx } = stage;
    // The cosine makes the beam seem to go round: it reaches 190 to the right, narrows to nothing,
    // and reaches 190 to the left. Its far edge keeps its height throughout.
    const wide = Math.cos(cycle(now, 4) * Math.PI * 2);
    at(ctx, 247, 198, () =>
      fill(
        ctx,
        polygon([0, -5], [190 * wide, -40], [190 * wide, 26], [0, 5]),
        `rgba(255,236,150,${(0.4 + dark * 0.35).toFixed(2)})`,
      ),
    );
    // Begins anew each frame, so the 40 drops keep their columns and phases, two values each.
    const next = chance(9);
    const drops = new Path2D();
    for (let index = 0; index < 40; index += 1) {
      const x = 60 + next() * 380;
      const y = 140 + cycle(now, 1, next()) * 240;
      drops.moveTo(x, y);
      drops.lineTo(x - 7, y + 18);
    }
    line(ctx, drops, 'rgba(220,240,255,.6)', 2);
    // The loop is stretched to 0 to 4, and the bolt shows from 2 to 2.2, a twentieth of it. This
    // one is only weather and does not touch the numerals.
    const flash = cycle(now, 4) * 4;
    if (flash > 2 && flash < 2.2) line(ctx, shape('M146 194L128 230H146L130 268'), '#fff3a0', 5);
    // Before the waves, so that the breaker which answers him can sink behind them.
    keeper(stage, now, dark);
    // The second wave lies lower and in front, and half a phase apart, so the two do not move as
    // one.
    for (const [index, colour] of ['#3c8296', '#256377'].entries()) {
      const wave = new Path2D();
      const shift = swing(now, 2, index / 2) * 12;
      // Only the control points are raised by up to 10, while the joints stay put. The crests
      // therefore rise by about half of that.
      const swellUp = between(beat, -2, -0.2) * (1 - between(beat, 0.6, 3)) * 10;
      wave.moveTo(40, 480);
      for (let x = 20; x <= 440; x += 70)
        wave.quadraticCurveTo(x + 34 + shift, 292 - swellUp + index * 22, x + 70, 328 + index * 16);
      wave.lineTo(440, 480);
      fill(ctx, wave, mix(colour, '#12304c', dark * 0.6));
    }
  },
  front(ctx) {
    paper(ctx, shape('M66 322C180 332 300 332 414 322V450C300 458 180 458 66 450Z'), '#f8edd6', 5);
    line(ctx, shape('M74 330C180 339 300 339 406 330M74 443C180 452 300 452 406 443'), '#c9433a', 2.6);
  },
  // Lightning leaves the cloud, goes through the glass, and burns the numeral into the label.
  change(ctx, beat, { old, fresh, write }) {
    // There is no fading over: the new numeral stands there from beat 0 on, and the heat of its
    // colour carries the change.
    if (beat < 0) {
      write(old);
      return;
    }
    // Full until beat 0.3 and gone at 2.
    const heat = 1 - between(beat, 0.3, 2);
    // Orange while heat is above 0.5, then red. The factor 1.6 keeps the glow pure at first; at
    // 0.5 it still gives 0.8, and at 0 the plain ink is left.
    write(fresh, mix(INK, heat > 0.5 ? '#ff9a2e' : '#d8433b', Math.min(1, heat * 1.6)));
    if (beat > 0.45) return;
    // The bolt is drawn after the numeral, so it lies on top. It switches between two shapes every
    // 0.1 of a beat until 0.45, which makes it flicker.
    const bolt = shape(
      beat % 0.2 < 0.1 ? 'M-34 -214L-2 -158H-26L12 -104H-8L4 -46' : 'M-30 -214L-12 -164H-34L6 -112H-14L0 -46',
    );
    // A broad, half-clear stroke first for the glow, then the thin bright one over it.
    line(ctx, bolt, 'rgba(255,240,150,.55)', 17);
    line(ctx, bolt, '#fffbe0', 6);
  },
};
