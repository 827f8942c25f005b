/*
 * Paints a lighthouse in the sea whose beam sweeps round, framed by an arch of bulbs. Before the
 * full minute stuck() dims the sweeping beam, and change() then throws a second one from the lamp
 * at the new last numeral; when that has faded, the first returns. The two beams live in different
 * coordinates, the stage's and the numeral's, and have to agree on where the lamp is.
 */
import { between } from '../kit/act';
import { clear } from '../kit/colour';
import { glow } from '../kit/fairyLights';
import { fill, paper } from '../kit/materials';
import { at, box, disc, polygon, shape } from '../kit/shapes';
import { cycle, swing } from '../kit/time';
import { around, type Play, sea, sheet, shine } from './play';
import { drawStalls } from './stalls';

const archway = shape('M74 420V220C74 100 150 44 240 44C330 44 406 100 406 220V420Z');

/**
 * In stage units, while the tower is drawn around 240, 384 at a scale of 0.82. Its lantern room,
 * from -164 to -134, so lies at about 250 to 274. Move the tower and this has to move too.
 */
const LAMP = [240, 262] as const;

/**
 * Fifteen bulbs have fourteen gaps, so both ends get one: the first at 57, 208, the eighth on top
 * at 240, 27, the last at 423, 208.
 */
const bulbs = Array.from({ length: 15 }, (_, index) => {
  const angle = Math.PI + (index / 14) * Math.PI;
  return [240 + Math.cos(angle) * 183, 208 + Math.sin(angle) * 181] as const;
});

/** For a breath it has forgotten its lines; then it knows where to look. */
const stuck = (beat: number): number => between(beat, -1.8, -1.3) * (1 - between(beat, 1.9, 2.7));

export const lighthouse: Play = {
  opening: archway,
  day: ['#6bb4dc', '#b9dcea', '#fde6c8'],
  night: ['#141d46', '#2b3c7c', '#6a5a9c'],
  orbit: { colour: '#fff0c0', low: 310, high: 250 },
  digits: { y: 168, colour: '#fff1c4', back: '#27366f' },
  scene(show) {
    const { stage, now, beat, light } = show;
    const { ctx } = stage;
    sea(show, 'sea', swing(now, 4) * 9, 336, 54, '#5470b8');
    // The turning beam seen from the side: 1 is fully right, -1 fully left, and near 0 it points
    // along the line of sight and is short.
    const wide = Math.cos(cycle(now, 4) * Math.PI * 2);
    const power = (0.55 + light.dark * 0.45) * (1 - stuck(beat));
    at(ctx, ...LAMP, () => {
      const beam = ctx.createLinearGradient(0, 0, 250 * wide, 0);
      beam.addColorStop(0, `rgba(255,236,160,${(power * 0.95).toFixed(2)})`);
      beam.addColorStop(1, 'rgba(255,236,160,.05)');
      const spread = 20 * Math.abs(wide);
      fill(ctx, polygon([0, -7], [260 * wide, -44 - spread], [260 * wide, 34 + spread], [0, 7]), beam);
    });
    // Comes after the beam, so the tower covers its root.
    sheet(
      show,
      'tower',
      (pen) =>
        at(
          pen,
          240,
          384,
          () => {
            paper(pen, shape('M-124 48C-104 -36 -52 -54 0 -50C56 -54 112 -28 128 48Z'), '#4a4472', 6);
            paper(pen, polygon([-26, -128], [26, -128], [42, 0], [-42, 0]), '#fff6e6', 7);
            fill(pen, polygon([-29, -104], [29, -104], [33, -72], [-33, -72]), '#d8433b');
            fill(pen, polygon([-37, -42], [37, -42], [41, -12], [-41, -12]), '#d8433b');
            paper(pen, box(-34, -134, 68, 9, 3), '#2a2450', 3);
            paper(pen, shape('M-26 -164C-20 -190 20 -190 26 -164Z'), '#d8433b', 4);
          },
          0,
          0.82,
        ),
      {
        top: 210,
        lamps(pen, dark) {
          if (dark > 0) glow(pen, ...LAMP, 60, '#ffdf80', dark * 0.7);
          fill(pen, box(226, 249, 28, 26, 3), '#ffe89a');
        },
      },
    );
    // The seas differ in phase, so they don't slide as one; the stalls are drawn between two of
    // them.
    sea(show, 'near', swing(now, 4, 0.3) * 14, 380, 72, '#33509c');
    drawStalls(show);
    sea(show, 'nearest', swing(now, 4, 0.7) * 16, 412, 90, '#203672');
  },
  frame(ctx) {
    around(ctx, archway, () =>
      paper(ctx, shape('M40 448V216C40 78 132 12 240 12C348 12 440 78 440 216V448Z'), '#f4ead6', 9),
    );
    paper(ctx, box(22, 410, 436, 48, 10), '#d8433b', 8);
    for (let x = 44; x < 450; x += 28) fill(ctx, disc(x, 434, 6), '#f4ead6');
  },
  lamps(ctx, dark) {
    for (const [x, y] of bulbs) {
      shine(ctx, x, y, 22, '#ffcf6a', dark * 0.75);
      fill(ctx, disc(x, y, 5.4), dark > 0.3 ? '#fff0b4' : '#d8433b');
    }
  },
  // The lamp has gone out; on the minute it comes on again and looks straight at the new one.
  change({ stage, beat }, { old, fresh, isLast, show }) {
    const { ctx } = stage;
    const lit = between(beat, 0, 0.25) * (1 - between(beat, 1.3, 2.5));
    if (isLast && lit > 0) {
      // Here 0, 0 is the middle of the numeral, so the lamp is at -115, 94: LAMP's 262 less the
      // 168 of the digits is 94. These numbers fit only the place of the last numeral.
      const beam = ctx.createLinearGradient(-115, 94, 0, 0);
      beam.addColorStop(0, clear('#ffeca0', lit * 0.95));
      beam.addColorStop(1, clear('#ffeca0', lit * 0.25));
      fill(ctx, polygon([-119, 88], [-46, -58], [52, 34], [-109, 98]), beam);
    }
    if (beat < 0) show(old);
    else {
      if (lit > 0) glow(ctx, 0, 0, 80, '#ffe27a', lit * 0.9);
      // The new numeral starts faint, at 0.15, and is full after a quarter of a second.
      ctx.globalAlpha = 0.15 + 0.85 * between(beat, 0, 0.25);
      const pop = 1 + 0.14 * lit;
      at(ctx, 0, 0, () => show(fresh), 0, pop);
    }
    // Otherwise whatever is drawn next on this context would be faint too.
    ctx.globalAlpha = 1;
  },
};
