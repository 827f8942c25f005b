/*
 * Paints a desert stage where a camel walks in place while strips of dunes slide by, inside a
 * tent-shaped frame set with star lamps. The picture is worked out afresh from `show.now` and
 * `show.beat`, and no state is kept here between calls. scene() goes from back to front: two
 * strips of dunes, the camel, then the nearest strip in front of him. Around the full minute the
 * beat makes him run and also moves the numerals in change(), while a reading from readingAt()
 * makes him stop, drift off and catch up.
 */
import { between } from '../kit/act';
import { glow } from '../kit/fairyLights';
import { fill, lifted, line, paper } from '../kit/materials';
import { at, box, disc, moved, polygon, shape } from '../kit/shapes';
import { EDGE } from '../kit/stage';
import { cycle, swing } from '../kit/time';
import { drawMap, readingAt } from './map';
import { around, figure, type Play, type Show, sheet, shine } from './play';

/**
 * Both the opening and the hole that frame() cuts with around(), so the two can't drift apart.
 */
const tent = shape('M66 424V236C66 168 150 130 240 36C330 130 414 168 414 236V424Z');

/**
 * Mirrored pairs around the middle: the two x of a pair add up to 480.
 */
const stars = [
  [46, 250],
  [46, 310],
  [46, 370],
  [434, 250],
  [434, 310],
  [434, 370],
  [92, 164],
  [388, 164],
  [150, 116],
  [330, 116],
  [198, 68],
  [282, 68],
] as const;

/** Sand that rolls by without an end: one dune like the next, on a sheet wider than the stage by one of them. */
function dunes(show: Show, name: string, share: number, long: number, top: number, colour: string): void {
  const edge = EDGE + long;
  const paint = (ctx: CanvasRenderingContext2D) => {
    const path = new Path2D();
    path.moveTo(-long, edge + 40);
    path.lineTo(-long, top + 30);
    // The dunes all begin and end at top + 30, so the strip repeats after `long` units and the
    // jump of `share` from 1 back to 0 can't be seen. One dune too many on either side keeps the
    // cut ends out of the picture.
    for (let x = -long; x < edge + long; x += long)
      path.bezierCurveTo(x + long / 3, top, x + long * 0.6, top + 4, x + long, top + 30);
    path.lineTo(edge + long, edge + 40);
    paper(ctx, path, colour);
  };
  sheet(show, name, paint, { x: -share * long, top: top - 10, edge });
}

export const camel: Play = {
  opening: tent,
  day: ['#3fa3b0', '#8fcdc0', '#fbe0a0'],
  night: ['#10233f', '#234a6c', '#6a5f8c'],
  orbit: { colour: '#fff1b8', low: 190, high: 122 },
  digits: { y: 240, colour: '#fff8e2', back: '#8f2c4b' },
  scene(show) {
    const { stage, now, beat } = show;
    const { ctx } = stage;
    // The strips share one cycle, so the longer dunes in front move faster: 150 units a round
    // against 120 at the back.
    const glide = cycle(now, 4);
    dunes(show, 'far', glide, 120, 306, '#f5bf6a');
    dunes(show, 'middle', glide, 120, 348, '#ea9b48');
    // He starts when he sees what time it is, and runs to make up for it.
    const late = between(beat, -1.9, -1.2) * (1 - between(beat, 1.2, 3));
    const reading = readingAt(show);
    const pace = reading ? (reading.isStanding ? 0 : 1) : 1;
    // The stronger reason to run counts. Added up, the two could swing the legs beyond their full
    // stride.
    const hurry = Math.max(late, reading?.hurry ?? 0);
    const stride = hurry > 0 ? Math.sin(now.time * 15) : 0;
    const paint = () => {
      // Four legs, but two pictures: a figure is kept by its name, so `leg0` and `leg1` may differ
      // only by index % 2. The angle blends from walk to run with `hurry`, and a `pace` of 0
      // stills the walk.
      for (const [index, x] of [-46, -30, 28, 44].entries())
        at(
          ctx,
          x,
          -10,
          () =>
            figure(show, `leg${index % 2}`, 62, (still) =>
              lifted(still, box(-5, 0, 10, 54, 4), index % 2 ? '#b56a32' : '#9a5526', 3, 0.2),
            ),
          swing(now, 1, index * 0.27) * 0.28 * (1 - hurry) * pace + hurry * stride * (index % 2 ? 0.6 : -0.6),
        );
      figure(
        show,
        'camel',
        130,
        (still) => {
          paper(
            still,
            shape(
              'M-64 6C-72 -20 -60 -38 -44 -40C-36 -74 -16 -74 -8 -42C0 -36 6 -36 12 -42C20 -72 40 -72 46 -40C66 -34 72 -60 74 -86C74 -98 84 -102 96 -98L118 -90C120 -80 108 -76 94 -76C92 -40 88 -8 58 6C30 14 -30 16 -64 6Z',
            ),
            '#c67a3c',
            7,
          );
          paper(still, shape('M-34 -40H40L46 -8C20 0 -20 0 -40 -8Z'), '#c8303f', 3);
          line(still, shape('M-36 -18H43'), '#f7cf62', 4);
          fill(still, disc(94, -90, 3), '#3a1c10');
        },
        (still, dark) => {
          // The lantern comes in the second callback, which figure() runs after the tint, so night
          // doesn't darken it.
          line(still, shape('M-40 -12V4'), '#5a2417', 2);
          if (dark > 0) glow(still, -40, 10, 46, '#ffbf5a', dark * 0.9);
          fill(still, box(-47, 2, 14, 17, 4), dark > 0.3 ? '#ffe89a' : '#f7cf62');
        },
      );
    };
    const hop = hurry * Math.abs(stride) * 8;
    // `aside` is negative while the dunes carry him off: at second 4 of a reading it is -108,
    // which puts him at 120 instead of 228.
    const x = 228 + late * 34 + (reading?.aside ?? 0);
    const camelWithMap = () => {
      paint();
      if (reading) drawMap(show, reading);
    };
    at(ctx, x, 382 + swing(now, 1) * 2 * pace - hop, camelWithMap, -hurry * 0.06, 0.78);
    dunes(show, 'front', glide, 150, 396, '#cf7232');
  },
  frame(ctx) {
    around(ctx, tent, () => {
      paper(ctx, shape('M28 448V236C28 140 130 116 240 4C350 116 452 140 452 236V448Z'), '#8f2c4b', 9);
    });
    paper(ctx, box(16, 416, 448, 42, 6), '#b83d52', 8);
    for (let x = 36; x < 460; x += 34) fill(ctx, polygon([x, 426], [x + 12, 437], [x, 448], [x - 12, 437]), '#f7cf62');
  },
  lamps(ctx, dark) {
    for (const [x, y] of stars) {
      shine(ctx, x, y, 24, '#ffd97a', dark * 0.8);
      fill(ctx, moved(shape('M0 -10L3 -3L10 0L3 3L0 10L-3 3L-10 0L-3 -3Z'), x, y), dark > 0.3 ? '#fff0b0' : '#f7cf62');
    }
  },
  // The scenery is late as well: the old numeral rolls off on its rail, the new one comes in too fast.
  change({ stage, beat }, { old, fresh, isLast, show }) {
    const { ctx } = stage;
    const brakes = Math.sin((beat - 1) * 10) * between(beat, 0.9, 1.1) * (1 - between(beat, 1.2, 2.6));
    if (!isLast) {
      // Rolling past its neighbours it would tell a false time: it turns round on its thread.
      const turned = (between(beat, 0, 1) + brakes * 0.16) * Math.PI;
      // The digits are swapped when the card is edge-on, at a quarter turn. The lower limit of
      // 0.02 keeps its width from shrinking to nothing.
      at(ctx, 0, 0, () => show(turned < Math.PI / 2 ? old : fresh), 0, Math.max(0.02, Math.abs(Math.cos(turned))), 1);
      return;
    }
    const leaves = between(beat, 0, 0.5);
    const comes = between(beat, 0.5, 1.1);
    // Old and new use the same side: one leaves to the right, and the other comes back from there,
    // still 165 units out when `comes` is 0.5.
    if (leaves < 1) at(ctx, leaves * 330, 0, () => show(old), leaves * 0.2);
    if (comes > 0) at(ctx, (1 - comes) * 330 - brakes * 5, 0, () => show(fresh), (1 - comes) * -0.2 - brakes * 0.13);
  },
};
