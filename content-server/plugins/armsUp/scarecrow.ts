/*
 * Describes a scarecrow in a field, as drawings and measures in the shape of `Performer`. Both
 * arms are the same stuffed sleeve and differ in colour and in how far their straw spreads. The
 * hat is kept apart from the head as a `cap`, because it can lift and show what is below; when it
 * does so, and what is there, is decided by the crow module. Darkness reaches the scenery through
 * the daylight and lights only the lantern.
 */
import { mix } from '../kit/colour';
import { glow } from '../kit/fairyLights';
import { fill, line, paper } from '../kit/materials';
import { at, box, disc, polygon, shape, together } from '../kit/shapes';
import { crow, hatAt, nest } from './crow';
import { CENTRE, type Ctx, type Performer } from './performer';

/** A pumpkin with a candle in it. */
function drawLantern(ctx: Ctx, dark: number): void {
  // The halo is squeezed to half its height, so it lies flat around the pumpkin.
  if (dark > 0) at(ctx, 0, 0, () => glow(ctx, 0, 0, 70, '#ffb03a', dark * 0.7), 0, 1, 0.5);
  paper(ctx, shape('M-4 -20C-6 -30 2 -34 8 -32L6 -20Z'), '#7a8a3c', 3);
  // The middle rib comes last and overlaps the two at the sides.
  for (const x of [-15, 15, 0]) paper(ctx, disc(x, 0, 17, 22), '#ee8430', 4);
  const face = shape('M-17 -4L-6 -4L-11 -12ZM17 -4L6 -4L11 -12ZM-18 5C-8 12 8 12 18 5C12 20 -12 20 -18 5Z');
  fill(ctx, face, mix('#6a3420', '#ffe27a', dark));
}

/** A sleeve that straw comes out of; `spread` is how far the blades stand apart. */
function stuffed(ctx: Ctx, long: number, wide: number, spread: number, cloth: string): void {
  // The last 36 of the length are bare straw, so the arm must be longer than that. At 150 the
  // cloth ends at 114 and the middle blade at 147.
  const cuff = long - 36;
  const straw = new Path2D();
  for (const aside of [-1, -0.5, 0, 0.5, 1]) {
    // Each blade starts 6 inside the cuff, where the cloth drawn afterwards hides its root.
    straw.moveTo(aside * wide * 0.3, -cuff + 6);
    // The outer blades end 9 lower than the middle one, which gives the arm a point to read the
    // time by.
    straw.lineTo(aside * spread, -long + Math.abs(aside) * 9 + 3);
  }
  // The broader, darker stroke stays visible as an edge around the lighter one.
  line(ctx, straw, '#b57a14', 7);
  line(ctx, straw, '#f0b936', 4.4);
  paper(ctx, polygon([-wide * 0.42, 8], [-wide * 0.58, -cuff], [wide * 0.58, -cuff], [wide * 0.42, 8]), cloth, 2);
  line(ctx, shape(`M${-wide * 0.48} ${-cuff + 10}H${wide * 0.48}`), '#ffe9c0', 4);
}

function drawHat(ctx: Ctx): void {
  paper(ctx, shape('M184 118C186 62 212 26 260 20C254 40 290 66 296 118Z'), '#8f5f36', 7);
  fill(ctx, shape('M184 118C185 108 186 102 188 96H293C295 102 296 110 296 118Z'), '#c9503a');
  // The brim comes last, to cover the lower edge of crown and band.
  paper(
    ctx,
    shape('M138 122C170 104 310 104 342 122C352 132 340 140 326 138C280 130 200 130 154 138C140 140 128 132 138 122Z'),
    '#7a4f2c',
    6,
  );
}

export const scarecrow: Performer = {
  shoulder: 236,
  size: 0.86,
  lamp: [280, 320],
  glow: '#ffc04a',
  jump: 9,
  scenery(ctx, { dark }) {
    // The pole begins at 300, well above the hem of the shirt, so no gap opens between them.
    paper(ctx, box(230, 300, 20, 170, 4), '#8a5a3a', 5);
    for (const [x, turn, tall] of [
      [54, -0.14, 1],
      [84, 0.1, 1.25],
      [116, -0.06, 0.9],
      [364, 0.1, 0.95],
      [398, -0.1, 1.2],
      [430, 0.12, 1],
    ] as const) {
      at(
        ctx,
        x,
        470,
        () => {
          line(ctx, shape('M0 0V-120'), '#8f9a3c', 6);
          paper(
            ctx,
            shape(
              'M0 -40C-26 -54 -30 -84 -28 -100C-10 -86 0 -64 0 -40ZM0 -20C26 -34 30 -64 28 -80C10 -66 0 -44 0 -20Z',
            ),
            '#a9b34a',
            3,
          );
          paper(ctx, disc(0, -118, 10, 23), '#f2b53c', 4);
        },
        turn,
        tall,
      );
    }
    // After the plants, so that it stands in front of them.
    at(ctx, 304, 444, () => drawLantern(ctx, dark));
  },
  body(ctx) {
    paper(
      ctx,
      shape('M166 222H314L330 388L300 372L286 396L262 376L240 398L218 376L194 396L180 372L150 388Z'),
      '#4f86a0',
      9,
    );
    for (const x of [194, 240, 286]) line(ctx, shape(`M${x} 226V374`), 'rgba(255,220,170,.45)', 5);
    for (const y of [258, 296, 334]) line(ctx, shape(`M160 ${y}H320`), 'rgba(20,50,80,.35)', 5);
    paper(ctx, box(258, 300, 36, 34, 2), '#e0a53a', 3);
    line(ctx, shape('M261 306h30M261 328h30'), '#ffe9c0', 2);
  },
  isHatted: true,
  headSize: 0.86,
  head: (ctx) => paper(ctx, disc(CENTRE, 160, 63, 61), '#efcf96', 8),
  cap: {
    paint: drawHat,
    liftAt: hatAt,
    below: nest,
  },
  mark: (ctx, hour) => {
    const kernel = shape('M0 -12C10 -4 9 10 0 12C-9 10 -10 -4 0 -12Z');
    // One kernel serves all hours: 24 high as drawn, it is shown at about 26 for quarters and 16
    // for the rest.
    at(ctx, 0, 0, () => paper(ctx, kernel, '#e0562f', 3), 0, hour % 3 ? 0.66 : 1.1);
  },
  // Its zigzag hides the place where both sleeves begin.
  collar(ctx) {
    paper(ctx, shape('M184 216L196 252L212 232L226 266L240 238L254 266L268 232L284 252L296 216Z'), '#f2c24a', 4);
  },
  shade: 'rgba(20,40,70,.6)',
  hour(ctx, long, wide) {
    // The tips stand three times as far apart as the roots, so the short arm ends in a broad fan.
    stuffed(ctx, long, wide, wide * 0.9, '#a83a34');
  },
  minute(ctx, long, wide) {
    // Here tips and roots are equally far apart: the blades run parallel, and the long arm stays
    // slim.
    stuffed(ctx, long, wide, wide * 0.3, '#e0603c');
  },
  face(stage, now) {
    const { ctx } = stage;
    // Painted eyes, unlike those from `eyes`: they neither blink nor follow the minute.
    fill(ctx, together(disc(218, 152, 8), disc(262, 152, 8)), '#4a2f2a');
    line(ctx, shape('M214 184C228 196 252 196 266 184M222 184v9M234 189v9M246 189v9M258 184v9'), '#4a2f2a', 3.4);
    fill(ctx, polygon([236, 166], [250, 172], [236, 176]), '#e2672b');
    // The crow comes after the face, so it may pass in front of it.
    crow(stage, now);
  },
};
