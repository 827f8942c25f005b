/*
 * Describes a snowed-in cabin in a round globe that is shaken when a digit changes. One curve,
 * `shaken`, drives both the tilt of the whole picture and the wildness of the snow, so the two
 * rise and settle together. The lamps go over the finished landscape, and smoke, sweeper and snow
 * move in front of it.
 */
import { between, swell } from '../kit/act';
import { glow } from '../kit/fairyLights';
import { heavens, stars } from '../kit/heavens';
import { dot, fill, line, paper, puffy } from '../kit/materials';
import { at, box, disc, moved, shape } from '../kit/shapes';
import { cycle } from '../kit/time';
import { sweeper } from './sweeper';
import { type Ctx, fir, plinth, snow, type Vessel } from './vessel';

const globe = disc(240, 190, 176);

/** How wildly the globe is being shaken. */
const shaken = (beat: number): number => between(beat, -1.4, -0.4) * (1 - between(beat, 0.6, 2.2));

export const cabin: Vessel = {
  glass: globe,
  shine: 'M104 150C114 100 146 66 186 50M98 190V178',
  time: { y: 448, size: 112, colour: '#fff0c9' },
  tip: (beat) => Math.sin(beat * 7) * 0.08 * shaken(beat),
  sky(ctx, light) {
    fill(
      ctx,
      globe,
      heavens(ctx, light, [10, 330], ['#3f86cf', '#8cc3ec', '#dff1fb'], ['#0d1740', '#223a78', '#4f6fae']),
    );
    stars(ctx, light.dark, 5, [80, 20, 320, 190]);
  },
  things(ctx) {
    for (const [x, y, size, colour] of [
      [110, 300, 1.1, '#3f7a74'],
      [380, 300, 1.2, '#35706c'],
      [158, 292, 0.8, '#579488'],
    ] as const) {
      paper(ctx, fir(x, y, size), colour, 4);
      fill(ctx, moved(shape('M0 -104L14 -83L4 -88L-6 -82L-14 -83Z'), x, y, 0, size), '#ffffff');
    }
    puffy(ctx, box(196, 214, 108, 80, 4), '#a55a32', 7);
    for (let y = 228; y < 290; y += 14) line(ctx, shape(`M198 ${y}H302`), 'rgba(70,30,16,.3)', 2);
    puffy(ctx, box(274, 150, 22, 48, 3), '#b8523f', 4);
    puffy(ctx, shape('M174 222L250 156L326 222L312 236L250 182L188 236Z'), '#ffffff', 8);
    fill(ctx, box(262, 244, 26, 50, [13, 13, 0, 0]), '#6b3320');
    // The snow on the ground comes last, to cover the feet of the trees and the bottom of the
    // house.
    puffy(ctx, shape('M40 300C110 268 200 300 262 288C330 276 390 292 440 306V390H40Z'), '#ffffff', 12);
  },
  lamps(ctx, dark) {
    // The window glows a little even by day, at 0.25, and reaches 0.75 with twice the radius in
    // full darkness. The light on the snow needs the dark.
    glow(ctx, 229, 252, 40 + dark * 40, '#ffb84a', 0.25 + dark * 0.5);
    if (dark > 0) fill(ctx, shape('M212 290H246L268 330H180Z'), `rgba(255,205,110,${(dark * 0.5).toFixed(2)})`);
    fill(ctx, box(214, 238, 30, 28, 3), '#ffe58c');
    line(ctx, shape('M229 238V266M214 252H244'), '#7a3d22', 3);
  },
  live(stage, now, beat) {
    const { ctx } = stage;
    for (const phase of [0, 0.33, 0.67]) {
      const up = cycle(now, 4, phase);
      // A puff is invisible at both ends of its way, so its jump back to the chimney doesn't show.
      dot(ctx, 285 + up * 26, 146 - up * 66, `rgba(255,255,255,${0.55 * Math.sin(up * Math.PI)})`, 6 + up * 12);
    }
    sweeper(stage, now, beat);
    snow(ctx, now, 50, [70, 10, 340, 330], 2.6, shaken(beat));
  },
  front: (ctx: Ctx) => plinth(ctx, '#c23a35', 158),
  // The jolt throws it up; it comes down on its other side.
  change(ctx, beat, { old, fresh, write }) {
    const up = swell(beat, 0, 1);
    // Runs from 1 to -1, and its size squeezes the digit. The digits are swapped at 0, when it is
    // seen edge-on; the floor of 0.05 keeps it from vanishing there.
    const over = Math.cos(between(beat, 0.1, 0.9) * Math.PI);
    const rattle = Math.sin(beat * 29) * 0.1 * between(beat, 0, 0.1) * (1 - between(beat, 0.8, 1.8));
    at(ctx, 0, -up * 34, () => write(over > 0 ? old : fresh), rattle, Math.max(0.05, Math.abs(over)), 1);
  },
};
