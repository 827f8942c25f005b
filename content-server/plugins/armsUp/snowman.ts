/*
 * Draws a snowman whose two arms are the hands of a clock, as a Performer of canvas callbacks and
 * settings. The scene, body, head, face and hour marks are painted in face coordinates round
 * CENTRE, while the hat, robin and both hands are drawn round their own origin and placed or
 * turned from outside. The hat callback follows a beat, and the lantern follows how dark it is.
 */
import { between, swell } from '../kit/act';
import { mix } from '../kit/colour';
import { glow } from '../kit/fairyLights';
import { fill, line, puffy, rod } from '../kit/materials';
import { at, box, disc, polygon, shape } from '../kit/shapes';
import { lostCar, watchedMinute } from './lostCar';
import { CENTRE, type Ctx, eyes, mitten, type Performer } from './performer';

/**
 * The origin lies in the brim, so the hat tilts about its brim when it is lifted. The brim comes
 * last because it reaches up to -8 and covers the lower edges of crown and band.
 */
function drawHat(ctx: Ctx): void {
  puffy(ctx, shape('M-40 0L-45 -62C-45 -68 45 -68 45 -62L40 0Z'), '#2b3c5c', 9);
  fill(ctx, polygon([-41, -20], [41, -20], [40, -4], [-40, -4]), '#e2493f');
  puffy(ctx, box(-62, -8, 124, 15, 7), '#2b3c5c', 6);
}

function drawRobin(ctx: Ctx): void {
  puffy(ctx, disc(0, 4, 21, 20), '#8a6a4e', 6);
  puffy(ctx, disc(0, 10, 14, 14), '#f0702f', 5, 0);
  fill(ctx, polygon([-4, -2], [4, -2], [0, 5]), '#f2c24a');
  for (const x of [-8, 8]) {
    fill(ctx, disc(x, -5, 3.6), '#1c2233');
    fill(ctx, disc(x - 1, -6.4, 1.2), '#ffffff');
  }
}

export const snowman: Performer = {
  shoulder: 238,
  size: 0.85,
  lamp: [384, 392],
  glow: '#8fd0ff',
  jump: 0,
  isHatted: true,
  headSize: 0.94,
  scenery(ctx, { dark }) {
    puffy(ctx, disc(CENTRE, 422, 172, 18), '#dcebf7', 9);
    // A lantern for whoever asks the way after dark.
    line(ctx, shape('M371 372C371 350 397 350 397 372'), '#3a4258', 4);
    puffy(ctx, box(365, 368, 38, 48, 7), '#3a4258', 5);
    fill(ctx, box(371, 376, 26, 32, 4), mix('#b9cde0', '#ffd25e', dark));
    line(ctx, shape('M384 376V408'), '#3a4258', 2.4);
    // The pane spans 371 to 397 and 376 to 408, so its middle is 384, 392, the same point as in
    // lamp. Moving the lantern means changing all of these together.
    if (dark > 0) glow(ctx, 384, 392, 74, '#ffc04a', dark * 0.75);
  },
  body(ctx) {
    puffy(ctx, disc(CENTRE, 366, 104, 92), '#ffffff', 24, 0.3);
    puffy(ctx, disc(CENTRE, 250, 74), '#ffffff', 20, 0.25);
    for (const y of [330, 368, 406]) puffy(ctx, disc(CENTRE, y, 9), '#2b3040', 5);
  },
  // At every full minute he lifts his hat, and a robin looks out for a moment.
  hat(stage, beat) {
    const { ctx } = stage;
    const up = between(beat, 0, 0.45) - between(beat, 1.9, 2.5);
    // The robin is painted before the hat, which therefore hides it until the hat has moved aside.
    // At full lift the robin has risen from 104 to 70, and the hat stands 58 to the right.
    if (up > 0) at(ctx, CENTRE, 104 - up * 34, () => stage.part('robin', '', 40, drawRobin));
    const lifted = () => stage.part('hat', '', 80, drawHat);
    at(ctx, CENTRE + up * 58, 96 - up * 26, lifted, up * 0.62 - swell(beat, -2, 0.1) * 0.06);
  },
  head(ctx) {
    puffy(ctx, disc(CENTRE, 146, 57), '#ffffff', 17, 0.25);
    puffy(ctx, shape('M236 148L292 162C294 166 292 169 288 168L236 164C228 162 228 150 236 148Z'), '#f2803c', 5);
  },
  mark(ctx, hour) {
    // Hours divisible by three get the large, thick flake: 3, 6 and 9 have arms of 14, while 4 has
    // arms of 8.
    const size = hour % 3 ? 8 : 14;
    const flake = new Path2D();
    for (let arm = 0; arm < 3; arm += 1) {
      const x = Math.cos((arm * Math.PI) / 3) * size;
      const y = Math.sin((arm * Math.PI) / 3) * size;
      flake.moveTo(-x, -y);
      flake.lineTo(x, y);
    }
    line(ctx, flake, '#7fb2dd', hour % 3 ? 2.6 : 4);
  },
  collar(ctx) {
    puffy(
      ctx,
      shape('M180 194C206 218 274 218 300 194C314 212 308 232 290 238L306 292H276L264 246C222 254 178 236 180 194Z'),
      '#e2493f',
      9,
    );
  },
  shade: 'rgba(60,80,130,.45)',
  hour(ctx, long, wide) {
    rod(ctx, shape(`M0 0V${-long + wide}`), '#64391f', wide * 0.5, { shine: 0.25, shadow: 0 });
    mitten(ctx, long, wide * 0.96, '#1f9a88');
    puffy(ctx, box(-wide * 0.56, -long + wide * 1.3, wide * 1.12, wide * 0.36, 6), '#f2c24a', 5, 0.2);
  },
  minute(ctx, long, wide) {
    // The hand points up from the origin. With long 100 and wide 10 the stem ends at -104, and
    // side twigs leave it at -80 and -70.
    const twig = shape(
      `M0 0L${wide * 0.16} ${-long * 0.4}L0 ${-long - 4}M0 ${-long * 0.8}L${-wide * 1.1} ${-long * 0.93}M0 ${-long * 0.7}L${wide * 1.1} ${-long * 0.85}`,
    );
    rod(ctx, twig, '#7a4426', wide * 0.68, { shine: 0.3, shadow: 0 });
  },
  face(stage, now) {
    const { ctx } = stage;
    eyes(stage, now, CENTRE, 138, 20, 8.5, '#1c2233', watchedMinute(now));
    for (const [x, y] of [
      [212, 172],
      [224, 179],
      [240, 182],
      [256, 179],
    ] as const)
      fill(ctx, disc(x, y, 3.2), '#2b3040');
  },
  behind: lostCar,
};
