/*
 * Describes a penguin that guides aircraft on a runway, as a set of drawings and measures in the
 * shape of `Performer`. Its flippers are shorter than the clock's hands, and the glowing wands
 * drawn by `shine` make up the rest of the length, so the time is read from the wands. `LAMPS`
 * serves both the lamps that stand there and the light that runs along them. The scenes with the
 * stray visitor come from the albatross module and are hooked in behind, on the face and around.
 */
import { clear, mix } from '../kit/colour';
import { glow } from '../kit/fairyLights';
import { fill, line, outward, paper, puffy, unit } from '../kit/materials';
import { disc, shape, together } from '../kit/shapes';
import { cycle } from '../kit/time';
import { landing, stray, strayFace } from './albatross';
import { CENTRE, type Ctx, eyes, type Performer } from './performer';

/** Along the runway, from far to near on both sides. */
const LAMPS = [
  [184, 384],
  [171, 418],
  [158, 452],
  [296, 384],
  [309, 418],
  [322, 452],
] as const;

/**
 * The tip is at `-long`, and the rounded root reaches below 0, into the shoulder.
 */
function flipper(ctx: Ctx, long: number, wide: number): void {
  const path = shape(
    `M${-wide * 0.5} 0C${-wide * 0.72} ${-long * 0.6} ${-wide * 0.4} ${-long} 0 ${-long}C${wide * 0.4} ${-long} ${wide * 0.72} ${-long * 0.6} ${wide * 0.5} 0C${wide * 0.5} ${wide * 0.4} ${-wide * 0.5} ${wide * 0.4} ${-wide * 0.5} 0Z`,
  );
  puffy(ctx, path, '#3d5480', wide * 0.4, 0);
}

export const penguin: Performer = {
  shoulder: 240,
  size: 0.86,
  lamp: [240, 300],
  glow: '#5fd0ff',
  quarterGlow: '#ff8a3f',
  jump: 0,
  scenery(ctx) {
    // The edges pass close by the places in `LAMPS`: at height 384 the left one is at about 181,
    // and the lamp at 184. Move them together.
    paper(ctx, shape('M148 470L214 300H266L332 470Z'), '#59616e', 5);
    line(ctx, shape('M240 320V470'), '#ffffff', 6);
  },
  lamps(ctx, dark) {
    for (const [x, y] of LAMPS) {
      if (dark > 0) glow(ctx, x, y, 28, '#5adcff', dark * 0.8);
      fill(ctx, disc(x, y, 5), '#bff2ff');
    }
  },
  body(ctx) {
    // The feet come first, so that the belly overlaps them.
    puffy(ctx, together(disc(204, 424, 32, 14), disc(276, 424, 32, 14)), '#f2a03c', 7);
    puffy(
      ctx,
      shape(
        'M134 310C130 250 170 196 240 196C310 196 350 250 346 310C344 384 310 424 240 424C170 424 136 384 134 310Z',
      ),
      '#26344f',
      26,
      0.35,
    );
    puffy(
      ctx,
      shape(
        'M174 310C172 282 204 268 240 268C276 268 308 282 306 310C304 372 280 408 240 408C200 408 176 372 174 310Z',
      ),
      '#ffffff',
      15,
      0,
    );
    puffy(
      ctx,
      shape('M174 250L222 264V380C196 376 176 350 174 310ZM306 250L258 264V380C284 376 304 350 306 310Z'),
      '#ff7a2f',
      8,
      0.2,
    );
    line(ctx, shape('M176 300L222 306M304 300L258 306'), '#fff3a0', 8);
  },
  headSize: 0.9,
  head(ctx) {
    puffy(ctx, disc(CENTRE, 160, 84, 78), '#26344f', 22, 0.35);
    line(ctx, shape('M158 150C160 52 320 52 322 150'), '#f2c230', 9);
    puffy(ctx, together(disc(156, 160, 17, 25), disc(324, 160, 17, 25)), '#f2c230', 9);
    fill(ctx, together(disc(212, 158, 26, 29), disc(268, 158, 26, 29)), '#ffffff');
    puffy(ctx, shape('M220 182C230 174 250 174 260 182L240 202Z'), '#f2a03c', 5);
  },
  mark(ctx, hour) {
    // Hours that divide by three are larger and orange, the others small and blue.
    const size = hour % 3 ? 6 : 10;
    const colour = hour % 3 ? '#3fb9f2' : '#ff7a2f';
    fill(ctx, disc(0, 0, size * 1.9), outward(ctx, 0, 0, size * 1.9, clear(colour, 0.7), clear(colour, 0)));
    fill(ctx, disc(0, 0, size), colour);
  },
  shade: 'rgba(6,12,34,.6)',
  hour(ctx, long, wide) {
    flipper(ctx, long * 0.62, wide * 1.1);
  },
  minute(ctx, long, wide) {
    flipper(ctx, long * 0.5, wide * 1.3);
  },
  shine(ctx, long, wide, arm) {
    // Each wand starts inside its flipper, so no gap shows: of a length of 100, the hour's flipper
    // covers 62 and its wand begins at 50.
    const [grip, colour] = arm === 'hour' ? [0.5, '#ff4a2f'] : [0.42, '#1c8ff2'];
    const broad = arm === 'hour' ? wide * 0.86 : wide * 0.6;
    // It stops half its breadth short of the length, which leaves room for a rounded end.
    const wand = shape(`M0 ${-long * grip}V${-long + broad / 2}`);
    ctx.save();
    ctx.shadowColor = colour;
    // A canvas doesn't scale shadow blur with its transformation, so `unit` has to do it.
    ctx.shadowBlur = broad * 0.6 * unit(ctx);
    line(ctx, wand, colour, broad);
    // Without this the shadow would also surround the pale core and whatever is drawn later.
    ctx.restore();
    line(ctx, wand, mix(colour, '#ffffff', 0.75), broad * 0.36);
  },
  face(stage, now) {
    // The usual eyes are drawn only when the visitor's scene hasn't provided a face.
    if (!strayFace(stage, now)) eyes(stage, now, CENTRE, 156, 24, 13);
  },
  around(stage, now) {
    const { ctx } = stage;
    // Goes 0, 1, 2 within two seconds. As both sides of `LAMPS` list three lamps from far to near,
    // `index % 3` lights a pair at the same distance, and the light runs towards the viewer.
    const near = Math.floor(cycle(now, 2) * 3);
    for (const [index, [x, y]] of LAMPS.entries())
      if (index % 3 === near) fill(ctx, disc(x, y, 8), 'rgba(190,245,255,.8)');
    landing(stage, now);
  },
  behind: stray,
};
