/*
 * Bundles the drawing functions of a seaside wreath into one `Ring`: ropes and coral as its
 * ground, scallops in several sizes, a starfish for the hand, and a crab. The helpers draw around
 * the origin, while `paint` and `live` work from `CENTRE`. Later calls cover earlier ones, so the
 * starfish and the crab lay down their pale rims before their colours.
 */
import { chance } from '../kit/chance';
import { clear, darker } from '../kit/colour';
import { fill, line, puffy, rod } from '../kit/materials';
import { at, disc, moved, shape, together } from '../kit/shapes';
import { cycle } from '../kit/time';
import { CENTRE, type Ctx, MIDDLE, type Ring, round } from './ring';
import { tuesday } from './tuesday';

/**
 * `at` applies `size` to outline and ribs together: down its middle the shell runs from 16 to -24,
 * so 0.7 turns these 40 units into 28 and 1.5 into 60.
 */
function scallop(ctx: Ctx, tone: string, size: number): void {
  const outline = shape(
    'M0 16C-8 16 -10 10 -9 8C-24 2 -26 -14 -18 -18C-14 -26 -6 -26 0 -24C6 -26 14 -26 18 -18C26 -14 24 2 9 8C10 10 8 16 0 16Z',
  );
  at(
    ctx,
    0,
    0,
    () => {
      puffy(ctx, outline, tone, 6, 0.35);
      line(ctx, shape('M0 10V-20M-3 10L-11 -16M3 10L11 -16M-5 9L-19 -8M5 9L19 -8'), clear(darker(tone, 0.5), 0.4), 1.8);
    },
    0,
    size,
  );
}

/** One arm, far longer than the others, points at the hour: deep blue, which the ring around it never is. */
function starfish(ctx: Ctx): void {
  const [long, short] = [
    shape('M0 -136C5 -136 9 -131 11 -122C18 -84 24 -44 25 0H-25C-24 -44 -18 -84 -11 -122C-9 -131 -5 -136 0 -136Z'),
    shape('M0 -52C13 -50 21 -24 23 0H-23C-21 -24 -13 -50 0 -52Z'),
  ];
  const star = new Path2D();
  // Index 0 is the only falsy one, so that arm alone is long and stays unturned, pointing up. The
  // others follow in steps of 1.2566, a fifth of a full turn in radians.
  for (let arm = 0; arm < 5; arm += 1) star.addPath(moved(arm ? short : long, 0, 0, arm * 1.2566));
  // A stroke straddles its path: 12 wide reaches 6 outwards, 4 wide reaches 2. Filling last hides
  // the inner halves and the lines where arms overlap.
  line(ctx, star, '#fffaf0', 12);
  line(ctx, star, '#1b2069', 4);
  puffy(ctx, star, '#3f53dc', 12, 0);
  for (let spot = 0; spot < 6; spot += 1) fill(ctx, disc(0, -42 - spot * 15, 4.6 - spot * 0.4), '#bfe9ff');
}

/** It stays upright, whichever way the arm points. */
function face(ctx: Ctx): void {
  fill(ctx, together(disc(-11, -5, 7.6, 8.4), disc(11, -5, 7.6, 8.4)), '#ffffff');
  fill(ctx, together(disc(-10, -4, 4.4, 5.2), disc(10, -4, 4.4, 5.2)), '#141640');
  fill(ctx, together(disc(-11.6, -6, 1.6), disc(8.4, -6, 1.6)), '#ffffff');
  fill(ctx, together(disc(-19, 8, 4.6, 3.2), disc(19, 8, 4.6, 3.2)), '#ff8f9c');
  line(ctx, shape('M-7 9Q0 17 7 9'), '#ffffff', 3.4);
}

function crab(ctx: Ctx, beat: number): void {
  // The two sides step in opposition: at `beat` 1 the left feet spread to -6 and 12 while the
  // right ones close to 0 and 6.
  const legs = shape(
    `M-12 2L-22 ${(-3 - beat * 3).toFixed(1)}M-12 7L-21 ${(9 + beat * 3).toFixed(1)}M12 2L22 ${(-3 + beat * 3).toFixed(1)}M12 7L21 ${(9 - beat * 3).toFixed(1)}M-9 -6L-15 -15M9 -6L15 -15`,
  );
  const claws = together(disc(-16, -18, 6, 7), disc(16, -18, 6, 7));
  const shell = disc(0, 2, 16, 12.5);
  line(ctx, legs, '#fffaf0', 7);
  for (const path of [claws, shell]) line(ctx, path, '#fffaf0', 5);
  line(ctx, legs, '#1f7f96', 3.4);
  fill(ctx, claws, '#1f7f96');
  puffy(ctx, shell, '#2a9cb5', 6, 0);
  fill(ctx, together(disc(-5, -3, 3.4), disc(5, -3, 3.4)), '#ffffff');
  fill(ctx, together(disc(-5, -4, 1.8), disc(5, -4, 1.8)), '#12303a');
}

export const shells: Ring = {
  bead: '#2f8fa0',
  places: [168, 14],
  paint(ctx) {
    for (let strand = 0; strand < 3; strand += 1) {
      const rope = disc(CENTRE, CENTRE, MIDDLE - 12 + strand * 12);
      rod(ctx, rope, '#e3c48c', 14, { shine: 0.3 });
      ctx.save();
      ctx.setLineDash([3, 10]);
      // The ends must be 'butt': round ones would add 6 at either end of a dash and close the gaps
      // of 10.
      line(ctx, rope, 'rgba(140,95,45,.5)', 12, 'butt');
      ctx.restore();
    }
    const next = chance(61);
    const coral = shape('M0 0V-42M0 -16L-15 -32V-44M0 -24L14 -38V-50');
    round(ctx, 15, MIDDLE + 14, (index) =>
      at(
        ctx,
        0,
        10,
        () => rod(ctx, coral, index % 2 ? '#f0705c' : '#f7a58a', 8, { shine: 0.4 }),
        (next() - 0.5) * 0.9,
        0.94,
      ),
    );
  },
  before: (ctx, kind) => scallop(ctx, ['#fff6ea', '#f3ead9', '#dcefec'][kind] ?? '#fff6ea', 0.7),
  after: (ctx, kind) => scallop(ctx, ['#f2604c', '#f77f62', '#e84f5e'][kind] ?? '#f2604c', 1.06),
  last(ctx) {
    scallop(ctx, '#c8283f', 1.5);
    puffy(ctx, disc(0, -3, 17), '#ffffff', 7, 0.3);
  },
  hour: face,
  seat: [0, 0, 1],
  hand: starfish,
  surprise: tuesday,
  guide: crab,
  live(ctx, now) {
    // What is left of the last wave.
    const next = chance(9);
    for (let bubble = 0; bubble < 4; bubble += 1) {
      const rise = cycle(now, 4, next());
      const way = next() * 6.3;
      const [x, y] = [CENTRE + Math.sin(way) * 80, CENTRE - Math.cos(way) * 80];
      // The sine makes a bubble fade in and out: at `rise` 0.5 its opacity is 0.8, at 0 and 1
      // nothing shows, which hides the jump from 20 above back to 20 below.
      line(ctx, disc(x, y + 20 - rise * 40, 3 + next() * 5), `rgba(90,190,205,${0.8 * Math.sin(rise * Math.PI)})`, 2);
    }
  },
};
