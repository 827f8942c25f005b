/*
 * Describes the sand island, where a wave carries out the change of the numerals. `crestAt` ties
 * the two together: `wave` paints the crest where it says, and `step` compares the same position
 * with each block to let old ones go and new ones stand. Change its start or speed and both
 * follow, but the limits 46 and 450 in `wave` have to fit it.
 */
import { between, changeOf, swell } from '../kit/act';
import { downward, fill, line, paper, puffy } from '../kit/materials';
import { at, box, disc, shape, together } from '../kit/shapes';
import { bucket } from './bucket';
import { type Ctx, drawBackWall, drawGround, LENGTH, slab, spot, TERRACE } from './ground';
import type { Island, Show } from './island';
import { ripples, sea } from './sea';

/** Where the crest of the wave is: it gathers beside the island, and sets out at the full minute. */
const crestAt = (beat: number): number => 46 + Math.max(0, beat) * 350;

/** It runs along the shore from the left; for a new hour it reaches up to the terrace. */
function wave({ stage, now, beat }: Show): void {
  const x = crestAt(beat);
  // The first part carries the wave along the shore, and its fourth root makes it tall early:
  // 0.0625 already gives 0.5. The second lets it gather to half its height before the full minute,
  // then fades within 0.2 seconds while the first takes over.
  const rise = Math.max(swell(x, 46, 450) ** 0.25, between(beat, -1.9, -0.4) * 0.5 * (1 - between(beat, 0, 0.2)));
  // At 350 pixels a second the crest passes 450 about 1.15 seconds after the full minute.
  if (rise <= 0 || x > 450) return;
  const { ctx } = stage;
  // The second numeral changes with each new hour, and then the wave is wider and nearly twice as
  // tall.
  const [wide, tall] = changeOf(now, 1) ? [1.3, 1.9] : [1, 1];
  // The foot follows the slope of the shore, from 396 at x 66. The foam reaches 31 below the foot
  // before scaling (18 + 5 + 8), so the second limit keeps even a tall wave from going below 472.
  const foot = Math.min(396 + (x - 66) * 0.11, 472 - 32 * rise * tall);
  // Width goes with the square of `rise`: at 0.5 an ordinary wave has half its height but a
  // quarter of its width.
  at(
    ctx,
    x,
    foot,
    () => {
      const body = shape(
        `M-118 16C-84 4 -76 -100 -34 -180C-4 -220 50 -200 52 -148C40 -168 22 -160 20 -112C18 -60 34 0 74 20C10 34 -70 32 -118 16Z`,
      );
      fill(ctx, body, downward(ctx, -200, 20, '#8fe3ec', '#35b3d0', '#1c8db4'));
      line(ctx, shape(`M-84 2C-52 -14 -50 -100 -18 -160M-48 8C-24 -12 -26 -80 -4 -140`), 'rgba(255,255,255,.5)', 5);
      // These nine follow the upper half of an ellipse from left to right, along the curl of the
      // crest.
      for (let foam = 0; foam < 9; foam += 1) {
        const turn = 2.9 + foam * 0.42;
        const size = 11 + (foam % 3) * 4;
        fill(ctx, disc(8 + Math.cos(turn) * 42, -176 + Math.sin(turn) * 20, size), '#e4f7fb');
      }
      for (let foam = 0; foam < 8; foam += 1)
        fill(ctx, disc(-96 + foam * 24, 18 + Math.sin(foam * 2) * 5, 13, 8), '#f2fcfe');
    },
    0,
    rise ** 2 * wide,
    rise * tall,
  );
}

/** What comes out of a bucket, with battlements. */
function tower(ctx: Ctx, x: number, foot: number, wide: number, tall: number): void {
  const top = foot - tall;
  // The origin is the top edge of the wall, so rim, merlons and door keep their size whatever the
  // height.
  at(ctx, x, top, () => {
    const wall = shape(`M${-wide} 0L${-wide - 5} ${tall}Q0 ${tall + 16} ${wide + 5} ${tall}L${wide} 0Z`);
    puffy(ctx, wall, '#e0a552', 11, 0.3);
    const merlons = together(...[-1, -0.34, 0.34, 1].map((side) => box(side * (wide - 3) - 6, -15, 12, 22, 3)));
    puffy(ctx, box(-wide - 5, 0, wide * 2 + 10, 13, 5), '#eebb68', 4, 0.3);
    puffy(ctx, merlons, '#eebb68', 4, 0.2);
    fill(ctx, box(-5, 30, 10, 20, [5, 5, 0, 0]), '#7a4420');
  });
}

/** Wet sand, dark enough for dry numerals. */
const WALL = '#8a5228';

export const sand: Island = {
  brick: {
    colour: '#f9cf7a',
    // A block is 1 by 1 here: 0.94 and a grain of 0.06 end just at its edge.
    front(ctx, next) {
      for (let grain = 0; grain < 12; grain += 1) {
        ctx.fillStyle = next() > 0.5 ? 'rgba(255,246,214,.7)' : 'rgba(150,90,30,.28)';
        ctx.fillRect(next() * 0.94, next() * 0.94, 0.06, 0.06);
      }
    },
  },
  ground(ctx, light) {
    drawGround(ctx, [WALL, '#f8e0a8'], light);
    drawBackWall(ctx, WALL, 5.1, light);
    for (let along = 0.3; along < LENGTH - 0.6; along += 1.5)
      slab(ctx, { along, into: 4.6, up: TERRACE + 5.1, long: 0.9, deep: 0.5, tall: 0.6 }, WALL, light);
  },
  lamp: '#ff9d4a',
  below: (ctx) => sea(ctx, '#35acc9'),
  props(ctx) {
    const [a, b] = spot(4.5, 0.6, 0);
    puffy(ctx, shape(`M${a} ${b - 13}l4 8l9 1l-7 6l2 9l-8 -5l-8 5l2 -9l-7 -6l9 -1z`), '#f2803c', 3);
    tower(ctx, 376, 394, 27, 176);
    line(ctx, shape('M376 212V146'), '#8a5a3a', 4);
    paper(ctx, shape('M376 147l42 12l-42 14z'), '#2f8fc4', 3);
    // Painted last, as it stands in front of the tall one.
    tower(ctx, 350, 416, 20, 78);
  },
  step(beat, { kind, x, height }) {
    // Under the crest the old ones melt, and behind it the new ones already stand.
    const passed = crestAt(beat) - x;
    // Both kinds switch at 4 pixels behind the crest, so no place shows two blocks at once. For a
    // block at x 200 that is 158 / 350, about 0.45 seconds after the minute. Until then old ones
    // sink by their height: the top one by 16 pixels, the lowest not at all.
    if (kind === 'goes') return passed > 4 ? null : { y: between(passed, -50, 4) * height * 4 };
    return kind === 'comes' && passed > 4 ? {} : null;
  },
  live(show) {
    ripples(show.stage.ctx, show.now, '#ffffff');
    wave(show);
    bucket(show);
  },
};
