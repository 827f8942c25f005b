/*
 * Paints a conductor on a stage, whose minute arm is a baton. Curtain, stand and footlights form
 * the scenery, and darkness turns up the lamps and makes the baton shine. The beat around the full
 * minute drives mouth and flying notes, while the baton sparks during the rest of the time. When a
 * held note is due, its own drawing takes the place of the usual face. The outline of the baton
 * comes from one function, so that the painted and the shining one coincide.
 */
import { beatOf, REST, swell } from '../kit/act';
import { clear, mix } from '../kit/colour';
import { glow } from '../kit/fairyLights';
import { fill, lifted, line, puffy } from '../kit/materials';
import { at, box, disc, polygon, shape, together } from '../kit/shapes';
import { cycle, swing } from '../kit/time';
import { holdAt, holdNote } from './lastNote';
import { CENTRE, type Ctx, eyes, mitten, type Performer, placeOf, sleeve } from './performer';

const FUR = '#9a6438';
const PAD = '#f0bd8f';
const GOLD = '#f0c060';
const LINEN = '#fffaf0';
const IVORY = '#fff3c4';
const NOTES = ['#ffd98a', '#fff3d6', '#ff9f8a', '#ffc04a'];

function drawNote(ctx: Ctx, colour = '#ffe9b8'): void {
  fill(ctx, disc(0, 6, 10, 7.5, -0.4), colour);
  line(ctx, shape('M8 4V-20C12 -12 18 -12 18 -4'), colour, 4);
}

/** Dark velvet from rim to rim: white sleeves stand out from it at any hour, on any desktop. */
function drawCurtain(ctx: Ctx): void {
  const house = disc(CENTRE, CENTRE, 234);
  const folds = ctx.createLinearGradient(0, 0, 480, 0);
  const count = 11;
  // Each fold runs from dark to light at 0.55 of its width and back to the dark start of the next.
  // The stops have to stay between 0 and 1: the last fold begins at 10/11 and is lightest at about
  // 0.96, and the stop after the loop closes it.
  for (let fold = 0; fold < count; fold += 1) {
    folds.addColorStop(fold / count, '#3d0c26');
    folds.addColorStop((fold + 0.55) / count, '#7d1a3a');
  }
  folds.addColorStop(1, '#3d0c26');
  lifted(ctx, house, '#3d0c26', 6);
  ctx.save();
  // Keeps the two wide ellipses of the floor inside the round house.
  ctx.clip(house);
  fill(ctx, house, folds);
  fill(ctx, disc(CENTRE, 470, 300, 84), '#c98646');
  fill(ctx, disc(CENTRE, 478, 300, 84), '#a5652f');
  ctx.restore();
  // Drawn after the restore, since half of its width takes it to 234.5, just past the clip at 234.
  line(ctx, disc(CENTRE, CENTRE, 232), GOLD, 5);
}

/** What sticks out of his fist. */
const batonOf = (long: number): Path2D => polygon([-6, -long * 0.72], [6, -long * 0.72], [3.6, -long], [-3.6, -long]);

export const bear: Performer = {
  shoulder: 312,
  size: 0.8,
  lamp: [240, 230],
  glow: '#ffc46a',
  jump: 0,
  scenery(ctx, { dark }) {
    drawCurtain(ctx);
    glow(ctx, CENTRE, 190, 180, '#ff9a5c', 0.3 + dark * 0.3);
    lifted(ctx, box(106, 360, 268, 50, 9), '#4a2138', 9, 0.5);
    line(ctx, shape('M108 366H372'), GOLD, 5);
    for (let lamp = 0; lamp < 5; lamp += 1) {
      const x = 140 + lamp * 50;
      puffy(
        ctx,
        shape(`M${x - 14} 402C${x - 14} 382 ${x + 14} 382 ${x + 14} 402Z`),
        mix('#d9a94a', '#fff0b0', dark),
        4,
      );
      // The glow comes after its lamp and so lies over it; in full daylight it is left out.
      if (dark > 0) glow(ctx, x, 384, 50, '#ffd06a', dark * 0.6);
    }
  },
  body(ctx) {
    puffy(ctx, shape('M118 490C110 360 150 300 240 300C330 300 370 360 362 490Z'), '#2c2442', 20, 0.35);
    fill(ctx, polygon([196, 300], [284, 300], [240, 384]), LINEN);
    for (const y of [404, 432, 460]) fill(ctx, disc(CENTRE, y, 6), GOLD);
  },
  headSize: 0.66,
  // His head would hide the long arm as a hat does.
  isHatted: true,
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
    if (hour % 3) return puffy(ctx, disc(0, 0, 7), GOLD, 4, 0.2);
    // The negative distance moves the note 8 towards the middle of the dial. Taking CENTRE off
    // again turns the place into an offset from the mark, and the 3s make up for a note that isn't
    // centred on its own origin.
    const [x, y] = placeOf(hour * 5, -8);
    at(ctx, x - CENTRE - 3, y - CENTRE + 3, () => drawNote(ctx), 0, 1.1);
  },
  collar(ctx) {
    puffy(ctx, disc(CENTRE, 314, 46, 30), '#2c2442', 12, 0.2);
    for (const side of [-1, 1])
      puffy(ctx, polygon([CENTRE, 314], [CENTRE + side * 36, 294], [CENTRE + side * 36, 334]), '#e0364a', 6);
    puffy(ctx, disc(CENTRE, 314, 9, 10), '#a81f30', 5);
  },
  shade: 'rgba(10,6,26,.75)',
  hour(ctx, long, wide) {
    sleeve(ctx, long - wide * 1.1, wide * 1.15, LINEN);
    puffy(ctx, box(-wide * 0.58, -long + wide * 1.24, wide * 1.16, wide * 0.3, 5), GOLD, 4, 0.2);
    mitten(ctx, long, wide * 1.1, FUR);
    const palm = -long + wide * 0.82;
    fill(ctx, disc(0, palm, wide * 0.4, wide * 0.34), PAD);
    // The middle pad sits 0.56 of the width above the palm and the outer two 0.4, which gives a
    // shallow arch. For a width of 30 that is 16.8 and 12.
    for (const x of [-0.4, 0, 0.4])
      fill(ctx, disc(x * wide, palm - wide * (0.56 - Math.abs(x) * 0.4), wide * 0.14), PAD);
  },
  minute(ctx, long, wide) {
    const baton = batonOf(long);
    line(ctx, baton, '#4a1a2c', 5);
    fill(ctx, baton, IVORY);
    sleeve(ctx, long * 0.6, wide * 1.2, LINEN);
    puffy(ctx, box(-wide * 0.6, -long * 0.62, wide * 1.2, wide * 0.4, 3), GOLD, 3, 0.2);
    // The paw comes last, to lie over the lower end of the baton. For a length of 200 the baton
    // begins at 144 and the paw is centred at 133.
    puffy(ctx, disc(0, -long * 0.665, wide * 0.78), FUR, wide * 0.34, 0.2);
  },
  shine(ctx, long, _, arm, dark) {
    // The same outline once more, as strong as it is dark, so nothing shows by day. The hour arm
    // has no shine.
    if (arm === 'minute') fill(ctx, batonOf(long), clear(IVORY, dark));
  },
  face(stage, now) {
    const { ctx } = stage;
    const hold = holdAt(now);
    // Returns early so that the usual eyes and mouth don't cover the face with the held note.
    if (hold > 0) return holdNote(stage, hold, FUR);
    eyes(stage, now, CENTRE, 178, 36, 12);
    // He hums along, and sings the note of the full minute.
    const sing = 5 + Math.abs(swing(now, 2)) * 4 + swell(beatOf(now), 0, 2) * 9;
    fill(ctx, disc(CENTRE, 243 + sing * 0.2, 11, sing), '#7a2a2a');
  },
  around({ ctx }, now) {
    const beat = beatOf(now);
    // The baton sparks on every beat.
    const spark = 1 - cycle(now, 1) * 2.4;
    if (beat >= REST && spark > 0) glow(ctx, ...placeOf(now.minute, 200), 9 + spark * 13, '#fff0b8', spark);
    if (beat <= 0 || beat >= REST) return;
    const [x, y] = placeOf(now.minute, 168);
    for (let note = 0; note < 4; note += 1) {
      // Notes leave 0.28 apart and last 2, so the fourth flies from 0.84 to 2.84, unless REST ends
      // it sooner.
      const share = (beat - note * 0.28) / 2;
      if (share <= 0 || share >= 1) continue;
      const way = (note - 1.5) * 0.55 + Math.sin(share * 7 + note) * 0.12;
      // Fast at first, then slowing: 14 at the start, 48.5 halfway and 60 at the end.
      const far = 14 + 46 * (1 - (1 - share) ** 2);
      // Grows during the first fifth and shrinks during the last quarter; every second note is
      // 0.35 larger. The loop runs to the length of NOTES, and a note beyond it would get the
      // default colour of drawNote.
      const size = Math.min(1, share * 5, (1 - share) * 4) * (1 + (note % 2) * 0.35);
      at(ctx, x + Math.sin(way) * far, y - Math.cos(way) * far, () => drawNote(ctx, NOTES[note]), way * 0.4, size);
    }
  },
};
