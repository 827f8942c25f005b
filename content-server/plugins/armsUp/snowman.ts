import { between, swell } from '../kit/act';
import { mix } from '../kit/colour';
import { glow } from '../kit/fairyLights';
import { fill, line, puffy, rod } from '../kit/materials';
import { at, box, disc, polygon, shape, together } from '../kit/shapes';
import { CENTRE, type Ctx, eyes, type Performer, rim } from './performer';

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
  shoulder: 258,
  size: 0.85,
  lamp: [384, 392],
  glow: '#8fd0ff',
  jump: 0,
  headSize: 0.94,
  scenery(ctx, { dark }) {
    puffy(ctx, disc(CENTRE, 422, 172, 18), '#dcebf7', 9);
    // A lantern for whoever asks the way after dark.
    line(ctx, shape('M371 372C371 350 397 350 397 372'), '#3a4258', 4);
    puffy(ctx, box(365, 368, 38, 48, 7), '#3a4258', 5);
    fill(ctx, box(371, 376, 26, 32, 4), mix('#b9cde0', '#ffd25e', dark));
    line(ctx, shape('M384 376V408'), '#3a4258', 2.4);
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
    if (up > 0) at(ctx, CENTRE, 104 - up * 34, () => stage.part('robin', '', 40, drawRobin));
    const lifted = () => stage.part('hat', '', 80, drawHat);
    at(ctx, CENTRE + up * 58, 96 - up * 26, lifted, up * 0.62 - swell(beat, -2, 0.1) * 0.06);
  },
  head(ctx) {
    puffy(ctx, disc(CENTRE, 146, 57), '#ffffff', 17, 0.25);
    puffy(
      ctx,
      shape('M184 186C210 204 270 204 296 186C306 202 300 214 284 218L300 268H272L262 222C220 226 186 216 184 186Z'),
      '#e2493f',
      8,
    );
    puffy(ctx, shape('M236 148L292 162C294 166 292 169 288 168L236 164C228 162 228 150 236 148Z'), '#f2803c', 5);
  },
  mark(ctx, hour) {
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
  hour(ctx, long, wide) {
    const palm = long - wide * 0.86;
    const twig = shape(`M0 4V${-palm}`);
    const hand = together(
      disc(0, -palm, wide * 0.68, wide * 0.86),
      disc(-wide * 0.72, -palm + 9, wide * 0.28, wide * 0.46, -0.5),
    );
    const cuff = box(-wide * 0.6, -palm + wide * 0.6, wide * 1.2, wide * 0.4, 6);
    rim(ctx, twig, '#fffaf0', wide * 0.5 + 7);
    rim(ctx, together(hand, cuff), '#fffaf0');
    rod(ctx, twig, '#7a4a2c', wide * 0.5, { shine: 0.25, shadow: 0 });
    puffy(ctx, hand, '#1f9a88', wide * 0.3, 0);
    puffy(ctx, cuff, '#f2c24a', 5, 0.2);
  },
  minute(ctx, long, wide) {
    const twig = shape(
      `M0 4V${-long + 4}M0 ${-long * 0.8}L${-wide} ${-long * 0.9}M0 ${-long * 0.72}L${wide} ${-long * 0.83}`,
    );
    rim(ctx, twig, '#fffaf0', wide * 0.6 + 7);
    rod(ctx, twig, '#7a4a2c', wide * 0.6, { shine: 0.25, shadow: 0 });
  },
  pin: (ctx) => puffy(ctx, disc(0, 0, 13), '#2b3040', 6, 0.4),
  face(stage, now) {
    const { ctx } = stage;
    eyes(stage, now, CENTRE, 138, 20, 8.5, '#1c2233');
    for (const [x, y] of [
      [212, 172],
      [224, 179],
      [240, 182],
      [256, 179],
    ] as const)
      fill(ctx, disc(x, y, 3.2), '#2b3040');
  },
};
