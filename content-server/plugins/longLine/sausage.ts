/*
 * Hangs the numerals from a rail as strings of sausages, above a long dog that eats the one that
 * changes. The steps of a change are drawn by separate methods that agree only through pen and
 * beat: the head begs from -1.8, the old numeral falls from 0 to 0.6, the new one comes down from
 * 0.4 to 1, and a lump passes through the body from 1 to 2.9. Moving one of these spans means
 * moving its neighbours.
 */
import { between, during, swell } from '../kit/act';
import { tinted } from '../kit/daylight';
import { glow } from '../kit/fairyLights';
import { roomLight } from '../kit/heavens';
import { fill, line, puffy, rod, unit } from '../kit/materials';
import { sinceOf } from '../kit/occasion';
import { at, box, disc, shape } from '../kit/shapes';
import { swing } from '../kit/time';
import { type Ctx, type Line, part, row, type Scene } from './line';
import { longOf, topOf } from './writing';

const places = row(156, 102, 8);
const COAT = '#a35f34';
const EARS = '#7c4526';
const MOUTH = [446, 322] as const;
const RAIL = 36;

const LAMPS = [26, 454] as const;

/** She goes over the sum once more. */
function longingOf({ now }: Scene): { readonly time: number; readonly up: number } {
  const time = sinceOf(now, 208, 5);
  return { time, up: during(time, 0.1, 3.9, 0.7) };
}

/** Once round the nose and back; then a drop falls that she would have liked to keep. */
function drawAppetite(ctx: Ctx, time: number): void {
  const lick = during(time, 1.1, 2.3, 0.3);
  if (lick) {
    const round = between(time, 1.2, 2.2);
    const tongue = new Path2D();
    tongue.moveTo(74, -24);
    tongue.quadraticCurveTo(96 + round * 8, -14 - round * 26, 98 - round * 6, -30 - round * 34 * lick);
    line(ctx, tongue, '#c9405a', 13 * lick);
    line(ctx, tongue, '#f2808e', 8 * lick);
  }
  const grows = between(time, 2.4, 3.2);
  // The drop hangs until 3.2 and then falls with the square of the time: 53 down after 0.4
  // seconds, gone at 0.5.
  const falls = Math.max(0, time - 3.2);
  if (grows && falls < 0.5) fill(ctx, disc(80, -16 + grows * 8 + falls ** 2 * 330, 4 * grows, 7 * grows), '#a8dcf2');
}

function drawHead(scene: Scene): void {
  const { stage, now, light, pen, beat } = scene;
  const { ctx } = stage;
  const { time, up } = longingOf(scene);
  // Two ramps multiplied make one pulse: she is fully up from -0.8 to 0.35 and down again at 0.7,
  // just after the numeral arrives. Chewing sets in at 0.45, so the two overlap.
  const beg = pen ? between(beat, -1.8, -0.8) * (1 - between(beat, 0.35, 0.7)) : 0;
  const chew = pen ? between(beat, 0.45, 0.6) * (1 - between(beat, 1.7, 2)) : 0;
  at(
    ctx,
    374,
    360,
    () => {
      part(scene, 'head', 120, (still) => {
        // The outline is written in stage coordinates. Shifting it back by the neck lets the head
        // turn around (374, 360).
        still.translate(-374, -360);
        puffy(
          still,
          shape(
            'M352 336C346 300 372 276 402 280C430 284 440 304 462 312C476 318 474 338 456 340C436 344 424 344 416 352C400 366 366 368 352 336Z',
          ),
          COAT,
          12,
        );
        fill(still, disc(467, 317, 8, 7), '#2b1a20');
        line(still, shape('M430 334C440 336 450 334 458 330'), '#5d3019', 2.4);
        line(still, shape('M352 366C366 378 384 378 394 366'), '#e2493f', 10);
      });
      if (time) drawAppetite(ctx, time);
      if (beg > 0.1) fill(ctx, disc(72, -25, 15, 7 * beg, -0.2), '#7a1f2b');
      const asleep = light.dark > 0.8 && !pen && !up;
      if (asleep || swing(now, 4) > 0.99) line(ctx, shape('M38 -55Q44 -51 50 -55'), '#2b1a20', 3);
      else {
        fill(ctx, disc(44, -56, 5.4 + up * 1.6), '#2b1a20');
        fill(ctx, disc(46, -58 - beg - up * 1.5, 1.8 + up * 0.8), '#ffffff');
      }
      // The ear hangs from its own root and lags behind.
      const ear = () =>
        part(scene, 'ear', 90, (still) => {
          still.translate(-374, -300);
          puffy(
            still,
            shape('M366 294C342 300 336 346 352 368C372 376 388 344 386 308C382 294 374 290 366 294Z'),
            EARS,
            8,
          );
        });
      // Full begging turns the head by -0.42 and the ear by 0.35 against it, so the ear hangs only
      // 0.07 off its resting angle.
      at(ctx, 0, -60, ear, beg * 0.35 + Math.sin(beat * 18) * chew * 0.1 + swing(now, 4, 0.2) * 0.03);
    },
    (beg + up * (0.75 + Math.sin(time * 9) * 0.12)) * -0.42 + Math.sin(beat * 18) * chew * 0.05 + swing(now, 4) * 0.015,
  );
}

/** What is between the ends of two links, round as they are. */
const TWIST = 19.5;

/** As many links as fit, all of them whole. */
function linksOf(digit: number): number[] {
  const isRing = digit === 0 || digit === 8;
  // An open line of n links has n - 1 twists and a closed one has n, so the open one is counted a
  // twist longer. For a length of 300, 319.5 / 47 rounds to 7, a link gets 45.64 - 19.5 = 26.14,
  // and 7 links with 6 twists make 300 again.
  const long = longOf(digit) + (isRing ? 0 : TWIST);
  return [long / Math.round(long / 47) - TWIST, TWIST];
}

export const sausage: Line = {
  places,
  size: 1.27,
  // They hang from a string.
  reach: 135,
  draw(ctx, path, digit) {
    const [x, y] = topOf(digit);
    // -44 lies 94 above the middle, about 119 at this size, so the string ends at 36.6 on the
    // stage, just inside the rail. A new size or row height needs a new number here.
    line(ctx, shape(`M${x.toFixed(1)} ${y.toFixed(1)}V-44`), '#e8d9c0', 2.6);
    // This one has no dashes: it shows in the gaps and joins the links.
    line(ctx, path, '#8a3a24', 7);
    ctx.save();
    ctx.setLineDash(linksOf(digit));
    ctx.shadowColor = 'rgba(28,16,48,.35)';
    // Canvas shadows ignore the transform, so blur and offset have to be scaled by hand.
    ctx.shadowBlur = 6 * unit(ctx);
    ctx.shadowOffsetY = 3 * unit(ctx);
    line(ctx, path, '#8f3222', 22);
    // Only the lowest layer casts a shadow; the lighter ones would throw theirs onto the links.
    ctx.shadowColor = 'transparent';
    for (const [width, colour, shift] of [
      [18, '#d2523a', -0.8],
      [12, '#f17a5c', -2],
      [4, '#ffcdb6', -4],
    ] as const) {
      at(ctx, shift * 0.7, shift, () => line(ctx, path, colour, width));
    }
    ctx.restore();
  },
  stir: ({ pen, beat }, index) => ({
    turn: pen?.index === index && beat < 0 ? Math.sin(beat * 24) * 0.03 * pen.near : 0,
  }),
  exchange({ stage: { ctx }, beat }, { index, drawOld, drawFresh }) {
    const [x, y] = places[index] ?? MOUTH;
    const fall = between(beat, 0, 0.6);
    // At fall 0.5 the first numeral has gone 183.5 across but only 41.5 - 26 = 15.5 down, so it
    // hops before it drops. It shrinks towards 0.2 and is left out once fall reaches 1.
    if (fall < 1)
      at(
        ctx,
        (MOUTH[0] - x) * fall,
        (MOUTH[1] - y) * fall ** 2 - Math.sin(fall * Math.PI) * 26,
        drawOld,
        fall * 1.3,
        1 - fall ** 2 * 0.8,
      );
    const come = between(beat, 0.4, 1);
    if (!come) return;
    // The next ones are let down from behind the rail.
    ctx.save();
    // Coordinates count from the numeral's middle, so the rail is at 36 - 156 = -120. The clip is
    // set before the move and stays put while the string slides down through it.
    ctx.clip(box(-135, RAIL - y, 270, 480));
    at(
      ctx,
      0,
      (1 - come) * -190 + swell(beat, 0.9, 1.3) * 9,
      () => drawFresh(),
      Math.sin(beat * 9) * 0.05 * (1 - between(beat, 1, 3)),
    );
    ctx.restore();
  },
  back(ctx, light) {
    for (const x of LAMPS) line(ctx, shape(`M${x} 30V58`), '#7d8794', 4);
    puffy(ctx, box(6, 20, 468, 18, 9), '#aeb7c2', 7);
    tinted(ctx, roomLight(light));
    // Lamps follow the tint, which would dim their glow. Alpha returns to 1 so that bulb and shade
    // stay solid.
    for (const x of LAMPS) {
      if (light.dark > 0.1) {
        ctx.globalAlpha = light.dark;
        glow(ctx, x, 76, 26, '#ffce64', 0.95);
        ctx.globalAlpha = 1;
      }
      puffy(ctx, disc(x, 74, 8), light.dark > 0.4 ? '#fff0b0' : '#e6e9ee', 3, 0.1);
      puffy(ctx, shape(`M${x - 16} 72C${x - 14} 52 ${x + 14} 52 ${x + 16} 72Z`), '#c8433a', 5);
    }
  },
  behind(scene) {
    const { stage, pen, beat } = scene;
    // What she has caught has a long way to go.
    const way = pen ? between(beat, 1, 2.9) : 0;
    // At both ends the lump would have no height; it is tallest halfway along.
    if (!way || way === 1) return;
    at(
      stage.ctx,
      336 - way * 226,
      346,
      () =>
        part(scene, 'lump', 40, (still) => {
          puffy(still, disc(0, 0, 34, 31), COAT, 9);
        }),
      0,
      1,
      Math.sin(way * Math.PI) ** 0.5,
    );
  },
  front(ctx, light) {
    for (const x of [84, 116, 338, 370]) puffy(ctx, box(x, 408, 22, 48, 9), EARS, 6);
    puffy(
      ctx,
      shape(
        'M70 372C70 334 100 330 140 334H330C376 330 396 344 396 380C396 416 370 426 330 424H120C88 426 70 410 70 372Z',
      ),
      COAT,
      15,
    );
    tinted(ctx, roomLight(light));
  },
  live(scene) {
    const { now, stage, light, pen } = scene;
    const asleep = light.dark > 0.8 && !pen;
    const tail = () =>
      part(scene, 'tail', 84, (still) => {
        rod(still, shape('M0 0C-22 -12 -36 -26 -38 -56'), COAT, 12);
      });
    at(stage.ctx, 78, 364, tail, swing(now, 0.5) * (asleep ? 0.04 : 0.26));
    drawHead(scene);
  },
};
