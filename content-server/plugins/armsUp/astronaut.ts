/*
 * Paints a clock figure afloat in space, with a small Earth at the lower right that carries its
 * own day and night. The exported object holds fixed measures and painting methods: the scenery
 * works from hour and darkness, both arms are painted upwards along negative y, and the face and
 * the signals work from the moment. EARTH ties the globe, the waving hand and the signal arcs to
 * one spot, so moving it moves them together. Nothing is remembered between calls.
 */
import { beatOf, REST } from '../kit/act';
import { clear, mix } from '../kit/colour';
import { fill, line, outward, puffy } from '../kit/materials';
import { at, box, disc, shape, together } from '../kit/shapes';
import { greetedFace, wavingHand } from './greeting';
import { CENTRE, type Ctx, eyes, mitten, type Performer, placeOf, pointer, sleeve } from './performer';

const EARTH = [366, 352] as const;
const RADIUS = 38;

/** From the middle outward, by day and by night. */
const SPACE = [
  ['#6f8cff', '#4a5cb4'],
  ['#4453d6', '#2c3580'],
  ['#3a34a4', '#1b1f56'],
] as const;

/** Night wanders over the globe as the day goes by here; towns light up in it. */
function drawEarth(ctx: Ctx, hour: number): void {
  // The halo, 14 wider than the globe, goes down first so that the globe covers its middle.
  const globe = disc(0, 0, RADIUS);
  fill(ctx, disc(0, 0, RADIUS + 14), outward(ctx, 0, 0, RADIUS + 14, '#7fd0ff', '#7fd0ff', 'rgba(127,208,255,0)'));
  puffy(ctx, globe, '#3f9be0', 10, 0);
  ctx.save();
  ctx.clip(globe);
  fill(
    ctx,
    shape(
      'M-30 -24C-18 -38 0 -30 -4 -18C-8 -8 -16 -10 -16 0C-14 10 -24 8 -28 -2ZM-10 8C0 2 10 10 6 20C2 30 -4 36 -8 28ZM10 -26C22 -32 38 -20 36 -4C30 6 22 -2 16 -4C8 -8 4 -20 10 -26Z',
    ),
    '#6fc46a',
  );
  // Runs from -1 at midnight through 0 at six to 1 at noon, and back again. Its size says how far
  // the line between day and night bulges, its sign to which side. At hour 9 it is about 0.71, a
  // half width of 27.6, which leaves a dark sickle on the left.
  const lit = -Math.cos((hour / 12) * Math.PI);
  const morning = hour < 12;
  const night = new Path2D();
  // The rim of the dark side, then back along the line between day and night.
  night.arc(0, 0, RADIUS + 1, -Math.PI / 2, Math.PI / 2, morning);
  // The direction of the way back decides between sickle and bulging shape. At hour 0 it returns
  // on the side opposite the rim, so the whole globe is dark. At hour 12 it retraces the rim at
  // full width and encloses nothing.
  night.ellipse(0, 0, Math.abs(lit) * (RADIUS + 1), RADIUS + 1, 0, Math.PI / 2, -Math.PI / 2, lit > 0 !== morning);
  fill(ctx, night, 'rgba(14,18,66,.78)');
  // Narrows the clip of the globe further, so towns in daylight vanish. The restore below lifts
  // both clips.
  ctx.clip(night);
  fill(
    ctx,
    together(
      disc(-20, -18, 2),
      disc(-12, -24, 1.6),
      disc(-22, -6, 1.6),
      disc(-2, 16, 2),
      disc(20, -18, 2.2),
      disc(28, -10, 1.7),
      disc(16, -10, 1.5),
    ),
    '#ffe08a',
  );
  ctx.restore();
}

export const astronaut: Performer = {
  shoulder: 236,
  size: 0.86,
  lamp: [250, 210],
  glow: '#ffe08a',
  jump: 16,
  scenery(ctx, { dark }, hour) {
    const space = SPACE.map(([day, night]) => mix(day, night, dark));
    fill(ctx, disc(CENTRE, CENTRE, 234), outward(ctx, 190, 180, 330, ...space));
    for (const [x, y, size] of [
      [110, 120, 2],
      [370, 100, 2.6],
      [398, 300, 2],
      [84, 300, 2.6],
      [140, 390, 2],
      [330, 398, 2.4],
      [300, 60, 1.8],
      [60, 210, 1.8],
    ] as const)
      fill(ctx, disc(x, y, size), '#fff0c8');
    at(ctx, ...EARTH, () => drawEarth(ctx, hour));
  },
  body(ctx) {
    puffy(ctx, box(162, 186, 156, 136, 28), '#8d96ae', 12);
    for (const x of [192, 248]) puffy(ctx, box(x, 310, 42, 84, 17), '#b9c2d8', 11, 0.3);
    for (const x of [187, 245]) puffy(ctx, box(x, 372, 52, 28, 12), '#f0803c', 8);
    puffy(ctx, box(176, 212, 128, 122, 36), '#b9c2d8', 17, 0.3);
    puffy(ctx, box(208, 282, 64, 32, 7), '#dfe3ee', 5, 0.2);
    for (const [index, colour] of ['#e2493f', '#3fb26f', '#3d86c6'].entries())
      fill(ctx, disc(222 + index * 18, 298, 5.4), colour);
  },
  headSize: 0.92,
  head(ctx) {
    puffy(ctx, disc(CENTRE, 150, 76, 70), '#f7f5f0', 18, 0.3);
    puffy(ctx, box(182, 108, 116, 86, 40), '#22306e', 12, 0.1);
  },
  mark(ctx, hour) {
    // The star has a reach of 1 and is scaled, so this is its radius: 14 at hours divisible by
    // three, 7 at the others.
    const size = hour % 3 ? 7 : 14;
    at(
      ctx,
      0,
      0,
      () => fill(ctx, shape('M0 -1L.26 -.26L1 0L.26 .26L0 1L-.26 .26L-1 0L-.26 -.26Z'), '#ffd98a'),
      0,
      size,
    );
  },
  shade: 'rgba(30,34,80,.6)',
  hour(ctx, long, wide) {
    sleeve(ctx, long - wide, wide, '#d3d8e8');
    for (const share of [0.36, 0.5]) line(ctx, shape(`M${-wide * 0.42} ${-long * share}H${wide * 0.42}`), '#aab2c8', 4);
    mitten(ctx, long, wide, '#f0803c');
  },
  minute(ctx, long, wide) {
    sleeve(ctx, long - wide * 2, wide, '#f7f5f0');
    for (const share of [0.45, 0.55, 0.65])
      line(ctx, shape(`M${-wide * 0.4} ${-long * share}H${wide * 0.4}`), '#c7ccda', 4);
    pointer(ctx, long, wide, '#f0803c');
  },
  face(stage, now) {
    const { ctx } = stage;
    // When this returns true it has already drawn a face, and the ordinary one would lie on top of
    // it. The reflection on the visor comes last, over either.
    if (!greetedFace(stage, now)) {
      eyes(stage, now, CENTRE, 150, 22, 11, '#141740');
      line(ctx, shape('M230 172C236 178 244 178 250 172'), '#ffffff', 4);
    }
    fill(ctx, shape('M196 118C210 110 230 108 244 110L206 170C196 156 192 134 196 118Z'), 'rgba(255,255,255,.2)');
  },
  // Somebody down there waves: the signal takes two seconds, and the answer leaves with the new minute.
  around(stage, now) {
    const { ctx } = stage;
    // Stands before the return below because a greeting does not take its timing from the beat.
    wavingHand(stage, now, EARTH);
    const beat = beatOf(now);
    if (beat >= REST) return;
    const homeward = Math.atan2(CENTRE - EARTH[1], CENTRE - EARTH[0]);
    for (let wave = 0; wave < 3; wave += 1) {
      // The arcs set out at beats -2, -1.7 and -1.4 and take 1.4 each, so the last one fades just
      // as the minute is full. The sine brings their strength to nothing at both ends, so none
      // pops in or out.
      const coming = (beat + 2 - wave * 0.3) / 1.4;
      if (coming > 0 && coming < 1) {
        const arc = new Path2D();
        arc.arc(...EARTH, 42 + coming * 78, homeward - 0.42, homeward + 0.42);
        line(ctx, arc, clear('#8ff0ff', Math.sin(coming * Math.PI)), 5);
      }
      // The answering rings start at 0.5, 0.85 and 1.2 and widen from 18 to 48 around a point in
      // the direction of the minute.
      const going = (beat - 0.5 - wave * 0.35) / 1.6;
      if (going > 0 && going < 1) {
        const ring = disc(...placeOf(now.minute, 178), 18 + going * 30);
        line(ctx, ring, clear('#ffd98a', Math.sin(going * Math.PI)), 4.5);
      }
    }
  },
};
