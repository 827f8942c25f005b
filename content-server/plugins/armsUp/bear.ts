import { beatOf, REST, swell } from '../kit/act';
import { mix } from '../kit/colour';
import { glow } from '../kit/fairyLights';
import { fill, line, puffy } from '../kit/materials';
import { at, box, disc, polygon, shape, together } from '../kit/shapes';
import { swing } from '../kit/time';
import { holdAt, holdNote } from './lastNote';
import { CENTRE, type Ctx, eyes, mitten, type Performer, placeOf, sleeve } from './performer';

const FUR = '#8a5a3b';
const PAD = '#d9a27c';
const NOTES = ['#c8303f', '#e8a03a', '#3f8fb8', '#8a5fc0'];

function drawNote(ctx: Ctx, colour = '#c8303f'): void {
  fill(ctx, disc(0, 6, 10, 7.5, -0.4), colour);
  line(ctx, shape('M8 4V-20C12 -12 18 -12 18 -4'), colour, 4);
}

export const bear: Performer = {
  shoulder: 312,
  size: 0.8,
  lamp: [240, 350],
  glow: '#ff8a6a',
  jump: 0,
  scenery(ctx, { dark }) {
    puffy(ctx, box(106, 360, 268, 50, 9), '#8f2f3a', 9);
    line(ctx, shape('M116 374H364'), '#f0c468', 3);
    for (let lamp = 0; lamp < 5; lamp += 1) {
      const x = 140 + lamp * 50;
      puffy(
        ctx,
        shape(`M${x - 14} 402C${x - 14} 382 ${x + 14} 382 ${x + 14} 402Z`),
        mix('#d9a94a', '#fff0b0', dark),
        4,
      );
      if (dark > 0) glow(ctx, x, 384, 50, '#ffd06a', dark * 0.6);
    }
  },
  body(ctx) {
    puffy(ctx, shape('M118 490C110 360 150 300 240 300C330 300 370 360 362 490Z'), '#2a2735', 20, 0.35);
    fill(ctx, polygon([204, 304], [276, 304], [262, 490], [218, 490]), '#ffffff');
  },
  headSize: 0.72,
  head(ctx) {
    puffy(ctx, together(disc(164, 112, 31), disc(316, 112, 31)), FUR, 11);
    fill(ctx, together(disc(164, 114, 16), disc(316, 114, 16)), '#c98f6a');
    puffy(ctx, disc(CENTRE, 196, 103, 100), FUR, 24, 0.3);
    puffy(ctx, disc(CENTRE, 226, 46, 36), '#e0b48a', 11, 0.1);
    puffy(
      ctx,
      shape('M222 208C222 200 258 200 258 208C258 220 246 226 240 226C234 226 222 220 222 208Z'),
      '#2b1a20',
      5,
    );
  },
  mark(ctx, hour) {
    if (hour % 3) return puffy(ctx, disc(0, 0, 6), '#c8303f', 4, 0.2);
    at(ctx, -3, 3, () => drawNote(ctx));
  },
  collar(ctx) {
    puffy(ctx, disc(CENTRE, 314, 46, 30), '#2a2735', 12, 0.2);
    for (const side of [-1, 1])
      puffy(ctx, polygon([CENTRE, 314], [CENTRE + side * 36, 294], [CENTRE + side * 36, 334]), '#c8303f', 6);
    puffy(ctx, disc(CENTRE, 314, 9, 10), '#a81f30', 5);
  },
  shade: 'rgba(10,6,26,.75)',
  hour(ctx, long, wide) {
    sleeve(ctx, long - wide * 1.1, wide, '#544c78');
    puffy(ctx, box(-wide * 0.5, -long + wide * 1.24, wide, wide * 0.34, 5), '#ffffff', 4, 0.2);
    mitten(ctx, long, wide, FUR);
    const palm = -long + wide * 0.82;
    fill(ctx, disc(0, palm, wide * 0.3, wide * 0.26), PAD);
    for (const x of [-0.34, 0, 0.34])
      fill(ctx, disc(x * wide, palm - wide * (0.5 - Math.abs(x) * 0.4), wide * 0.12), PAD);
  },
  minute(ctx, long, wide) {
    const baton = shape(`M0 ${-long * 0.7}V${-long + 2}`);
    line(ctx, baton, '#7a4a2c', 9);
    line(ctx, baton, '#ffe6b8', 4.4);
    sleeve(ctx, long * 0.71, wide * 1.05, '#837ab0');
    puffy(ctx, box(-wide * 0.54, -long * 0.72, wide * 1.08, wide * 0.5, 3), '#ffffff', 3, 0.2);
    puffy(ctx, disc(0, -long * 0.765, wide * 0.72), FUR, wide * 0.34, 0.2);
  },
  face(stage, now) {
    const { ctx } = stage;
    const hold = holdAt(now);
    if (hold > 0) return holdNote(stage, hold, FUR);
    eyes(stage, now, CENTRE, 178, 36, 12);
    // He hums along, and sings the note of the full minute.
    const sing = 5 + Math.abs(swing(now, 2)) * 4 + swell(beatOf(now), 0, 2) * 9;
    fill(ctx, disc(CENTRE, 243 + sing * 0.2, 11, sing), '#7a2a2a');
  },
  around({ ctx }, now) {
    const beat = beatOf(now);
    if (beat <= 0 || beat >= REST) return;
    const [x, y] = placeOf(now.minute, 168);
    for (let note = 0; note < 4; note += 1) {
      const share = (beat - note * 0.28) / 2;
      if (share <= 0 || share >= 1) continue;
      const way = (note - 1.5) * 0.55 + Math.sin(share * 7 + note) * 0.12;
      const far = 14 + 46 * (1 - (1 - share) ** 2);
      const size = Math.min(1, share * 5, (1 - share) * 4) * (1 + (note % 2) * 0.35);
      at(ctx, x + Math.sin(way) * far, y - Math.cos(way) * far, () => drawNote(ctx, NOTES[note]), way * 0.4, size);
    }
  },
};
