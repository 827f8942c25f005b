/*
 * Paints a goalkeeper before his net, with a fly that goes round as the second hand. At the full
 * minute the tongue shoots out and the fly disappears; it grows back a little later while he
 * chews. Tongue, chewing and fly are separate methods that meet only through the beat, so their
 * times have to be changed together. The gloves are drawn from their tips downwards, which puts
 * the tips exactly at the length of each arm. The sky and the missed ball belong to the layer
 * behind.
 */
import { beatOf, between, REST } from '../kit/act';
import { darker, mix, under } from '../kit/colour';
import { daylightAt, lowSun } from '../kit/daylight';
import { sceneLight } from '../kit/heavens';
import { fill, line, puffy } from '../kit/materials';
import { at, box, disc, polygon, shape, together } from '../kit/shapes';
import { swing } from '../kit/time';
import { hasHeard, missedBall } from './missedBall';
import { CENTRE, type Ctx, eyes, type Performer, placeOf, sleeve } from './performer';

function drawFly(ctx: Ctx): void {
  fill(ctx, disc(0, 0, 8, 9), '#ffffff');
  fill(ctx, disc(0, 0, 6.4, 7.4), '#2b3040');
  fill(ctx, together(disc(-3, -5, 2.6), disc(3, -5, 2.6)), '#e2493f');
}

/** A leg in the sleeve of the jersey. */
function limb(ctx: Ctx, wrist: number, wide: number): void {
  // The jersey is laid over the upper 66 of the arm and runs 14 past the shoulder.
  sleeve(ctx, wrist, wide, '#3f9a44');
  puffy(ctx, box(-wide * 0.66, -66, wide * 1.32, 80, 6), '#f2c230', wide * 0.36, 0);
  line(ctx, shape(`M${-wide * 0.56} -60H${wide * 0.56}`), '#ffffff', 4);
}

/** His gloves, their tips at 0. They are no pair, so that one tells the hands apart even where they lie on each other. */
const OPEN = shape(
  'M-22 86L-25 70C-35 54 -36 34 -34 10A8.5 8.5 0 0 1 -17 7A8.5 8.5 0 0 1 0 5A8.5 8.5 0 0 1 17 7A8.5 8.5 0 0 1 34 10V38C44 26 55 33 49 45C43 57 33 62 25 70L22 86Z',
);
const POINTING = shape(
  'M-17 100L-11 76C-21 68 -21 42 -15 34L-8 28V8A8 8 0 0 1 8 8V28L15 31C27 36 27 54 19 60C19 68 15 74 11 76L17 100Z',
);

function glove(ctx: Ctx, outline: Path2D, colour: string, depth: number): void {
  // From wide to narrow: the fill covers the inner halves of both strokes, leaving a dark edge of
  // 1.5 and a white one out to 4.5.
  line(ctx, outline, '#ffffff', 9);
  line(ctx, outline, darker(colour, 0.4), 3);
  puffy(ctx, outline, colour, depth, 0);
}

export const frog: Performer = {
  shoulder: 286,
  size: 0.8,
  lamp: [240, 190],
  glow: '#d8f4ff',
  jump: 12,
  scenery(ctx) {
    for (const x of [96, 168, 240, 312, 384]) line(ctx, shape(`M${x} 34V396`), 'rgba(255,255,255,.5)', 4);
    for (const y of [106, 178, 250, 322]) line(ctx, shape(`M24 ${y}H456`), 'rgba(255,255,255,.5)', 4);
    // White posts need an edge of their own on a white desktop.
    const posts = shape('M24 400V34H456V400');
    // Three wider on either side than the white stroke on top of it, and that is the edge.
    line(ctx, posts, '#5d6b88', 19);
    line(ctx, posts, '#f4f7fa', 13);
    puffy(ctx, shape('M10 362H470L478 454C479 464 472 470 462 470H18C8 470 1 464 2 454Z'), '#7cc557', 7);
  },
  body(ctx) {
    // One leg is drawn to the right of the middle and mirrored by the negative width for the
    // other.
    for (const side of [-1, 1])
      at(
        ctx,
        CENTRE,
        0,
        () => {
          puffy(ctx, shape('M40 392C100 330 132 360 122 412C118 440 90 446 60 444Z'), '#4fa847', 13);
          puffy(ctx, disc(100, 446, 40, 13), '#5cbb52', 7);
        },
        0,
        side,
        1,
      );
    puffy(
      ctx,
      shape('M152 300C150 250 330 250 328 300C340 400 320 446 240 446C160 446 140 400 152 300Z'),
      '#f2c230',
      19,
      0.3,
    );
    ctx.font = '900 78px Impact,Arial Black,sans-serif';
    ctx.textAlign = 'center';
    ctx.fillStyle = '#2b3040';
    ctx.fillText('1', CENTRE, 412);
  },
  headSize: 0.82,
  head(ctx) {
    puffy(ctx, together(disc(178, 130, 38), disc(302, 130, 38)), '#5cbb52', 13);
    puffy(
      ctx,
      shape(
        'M126 204C126 150 170 126 240 126C310 126 354 150 354 204C354 254 306 280 240 280C174 280 126 254 126 204Z',
      ),
      '#5cbb52',
      21,
      0.25,
    );
  },
  dial: 212,
  mark(ctx, hour) {
    const size = hour % 3 ? 14 : 18;
    puffy(ctx, disc(0, 0, size), '#ffffff', 5, 0.35);
    fill(
      ctx,
      polygon(
        [0, -size * 0.42],
        [size * 0.4, -size * 0.1],
        [size * 0.24, size * 0.36],
        [-size * 0.24, size * 0.36],
        [-size * 0.4, -size * 0.1],
      ),
      '#2b3040',
    );
  },
  shade: 'rgba(40,50,10,.55)',
  hour(ctx, long, wide) {
    // The arm ends 76 before the tip and the cuff of the glove reaches back 86, so they overlap by
    // 10 and no gap opens. For the pointing glove it is 92 against 100.
    limb(ctx, long - 76, wide);
    at(ctx, 0, -long, () => {
      glove(ctx, OPEN, '#e2392f', 15);
      line(ctx, shape('M-17 12V36M0 10V36M17 12V36'), '#9c1f22', 3);
    });
  },
  minute(ctx, long, wide) {
    limb(ctx, long - 92, wide);
    // Moves the origin to the end of the arm, where the outline has its fingertip.
    at(ctx, 0, -long, () => glove(ctx, POINTING, '#1d35b4', 8));
  },
  face(stage, now, lean) {
    const { ctx } = stage;
    // hasHeard returning true takes the place of the usual eyes; the mouth goes on regardless.
    if (!hasHeard(stage, now, 124, 62)) eyes(stage, now, CENTRE, 124, 62, 24);
    const beat = beatOf(now);
    // Fully out from 0.15 to 0.25 and back in by 0.55.
    const tongue = between(beat, -0.05, 0.15) - between(beat, 0.25, 0.55);
    if (tongue > 0) {
      fill(ctx, disc(CENTRE, 230, 34, 15), '#7a2340');
      // It finds the fly below the twelve wherever the head is.
      const far = -tongue * (221 + 25 * Math.abs(lean));
      // The box runs from the tip to 4 below the root, hence the height of 4 - far: 225 for a
      // tongue of 221.
      const flesh = together(box(-7.5, far, 15, 4 - far, 7), disc(0, far, 13));
      at(ctx, CENTRE, 230, () => fill(ctx, flesh, '#f0708c'), lean * -0.86);
    } else {
      // It chews with a full mouth.
      const chew = beat > 0.5 && beat < REST ? Math.round(Math.sin(beat * 14) * 6 * (1 - now.settle * 0.6)) : 0;
      line(ctx, shape(`M168 222C200 ${250 + chew} 280 ${250 - chew} 312 222`), '#2a6a30', 6);
    }
    fill(ctx, together(disc(230, 188, 3.4), disc(250, 188, 3.4)), '#2a6a30');
  },
  behind(stage, now) {
    // Behind the net the evening is one calm surface, whatever lies on the desktop.
    const hour = now.time / 3600;
    const day = daylightAt(hour);
    const sky = mix(under(mix(sceneLight(day), '#ffffff', 0.3), '#cfe2f2'), day.sky, lowSun(hour) * 0.4);
    // The same rectangle that the posts enclose; it has to change with them.
    fill(stage.ctx, box(24, 34, 432, 362), sky);
    missedBall(stage, now);
  },
  // A fly goes round with the seconds. Nobody has ever seen it pass the twelve.
  around(stage, now) {
    const beat = beatOf(now);
    // Gone from 0.1, just before the tongue is fully out, until 1.
    if (beat >= 0.1 && beat < 1) return;
    // Seconds stand in for minutes here, as both go round in 60. The distance wavers by 5 around
    // 182.
    const [x, y] = placeOf(now.time % 60, 182 + swing(now, 1) * 5);
    // Full size up to the catch, then growing from nothing between 1 and 2.4, so that it doesn't
    // pop up.
    const size = 1.5 * (beat < 1 ? 1 : between(beat, 1, 2.4));
    const { ctx } = stage;
    const paint = () => {
      // Between 0.55 and 1, so the wings never fold to a line. They change all the time and are
      // drawn directly, while the body is a part.
      const flap = 0.55 + 0.45 * Math.abs(swing(now, 0.25, 0.1));
      for (const side of [-1, 1]) fill(ctx, disc(side * 8, -5, 9, 5 * flap, side * 0.5), '#b4d2f0');
      stage.part('fly', '', 14, drawFly);
    };
    at(ctx, x, y, paint, swing(now, 2) * 0.3, size);
  },
};
