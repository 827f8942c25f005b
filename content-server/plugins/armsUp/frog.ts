import { beatOf, between, REST } from '../kit/act';
import { mix } from '../kit/colour';
import { glow } from '../kit/fairyLights';
import { fill, line, puffy } from '../kit/materials';
import { at, box, disc, polygon, shape, together } from '../kit/shapes';
import { swing } from '../kit/time';
import { hasHeard, missedBall } from './missedBall';
import { CENTRE, type Ctx, eyes, type Performer, placeOf, pointer, sleeve } from './performer';

function drawFloodlight(ctx: Ctx, x: number, dark: number): void {
  puffy(ctx, box(x - 38, 45, 76, 26, 7), '#5a6478', 5);
  for (const lamp of [-23, 0, 23]) {
    if (dark > 0) glow(ctx, x + lamp, 58, 40, '#eaf8ff', dark * 0.7);
    fill(ctx, disc(x + lamp, 58, 9), mix('#c8d3e0', '#ffffff', dark));
  }
}

function drawFly(ctx: Ctx): void {
  fill(ctx, disc(0, 0, 8, 9), '#ffffff');
  fill(ctx, disc(0, 0, 6.4, 7.4), '#2b3040');
  fill(ctx, together(disc(-3, -5, 2.6), disc(3, -5, 2.6)), '#e2493f');
}

/** A leg in the sleeve of the jersey. */
function limb(ctx: Ctx, wrist: number, wide: number, green: string): void {
  sleeve(ctx, wrist, wide, green);
  puffy(ctx, box(-wide * 0.66, -66, wide * 1.32, 80, 6), '#f2c230', wide * 0.36, 0);
  line(ctx, shape(`M${-wide * 0.56} -60H${wide * 0.56}`), '#ffffff', 4);
}

export const frog: Performer = {
  shoulder: 286,
  size: 0.8,
  lamp: [240, 190],
  glow: '#d8f4ff',
  jump: 20,
  scenery(ctx) {
    for (let x = 52; x < 456; x += 31) line(ctx, shape(`M${x} 42V396`), '#93a4bf', 2.2);
    for (let y = 66; y < 396; y += 31) line(ctx, shape(`M32 ${y}H448`), '#93a4bf', 2.2);
    // White posts need an edge of their own on a white desktop.
    const posts = shape('M24 400V34H456V400');
    line(ctx, posts, '#5d6b88', 19);
    line(ctx, posts, '#f4f7fa', 13);
    puffy(ctx, shape('M10 362H470L478 454C479 464 472 470 462 470H18C8 470 1 464 2 454Z'), '#5fae4a', 7);
  },
  lamps(ctx, dark) {
    for (const x of [72, 408]) drawFloodlight(ctx, x, dark);
  },
  body(ctx) {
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
  mark(ctx, hour) {
    const size = hour % 3 ? 8 : 14;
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
    const wrist = -long + wide * 1.3;
    limb(ctx, -wrist, wide, '#3f9a44');
    const [cuff, palm, top] = [wide * 0.6, wide * 0.84, -long + wide * 0.4];
    const glove = shape(
      `M${-cuff} ${wrist + 8}L${-palm} ${top}C${-palm} ${-long - 3} ${palm} ${-long - 3} ${palm} ${top}L${cuff} ${wrist + 8}Z`,
    );
    puffy(ctx, glove, '#e2493f', wide * 0.36, 0.25);
    line(
      ctx,
      shape(`M${-wide * 0.28} ${-long + 9}v${wide * 0.5}M${wide * 0.28} ${-long + 9}v${wide * 0.5}`),
      '#ffd9d0',
      4,
    );
  },
  minute(ctx, long, wide) {
    limb(ctx, long - wide * 2, wide, '#7ed66a');
    pointer(ctx, long, wide, '#e2493f');
  },
  face(stage, now, lean) {
    const { ctx } = stage;
    if (!hasHeard(stage, now, 124, 62)) eyes(stage, now, CENTRE, 124, 62, 24);
    const beat = beatOf(now);
    const tongue = between(beat, -0.05, 0.15) - between(beat, 0.25, 0.55);
    if (tongue > 0) {
      fill(ctx, disc(CENTRE, 230, 34, 15), '#7a2340');
      // It finds the fly below the twelve wherever the head is.
      const far = -tongue * (221 + 25 * Math.abs(lean));
      const flesh = together(box(-7.5, far, 15, 4 - far, 7), disc(0, far, 13));
      at(ctx, CENTRE, 230, () => fill(ctx, flesh, '#f0708c'), lean * -0.86);
    } else {
      // It chews with a full mouth.
      const chew = beat > 0.5 && beat < REST ? Math.round(Math.sin(beat * 14) * 6 * (1 - now.settle * 0.6)) : 0;
      line(ctx, shape(`M168 222C200 ${250 + chew} 280 ${250 - chew} 312 222`), '#2a6a30', 6);
    }
    fill(ctx, together(disc(230, 188, 3.4), disc(250, 188, 3.4)), '#2a6a30');
  },
  behind: missedBall,
  // A fly goes round with the seconds. Nobody has ever seen it pass the twelve.
  around(stage, now) {
    const beat = beatOf(now);
    if (beat >= 0.1 && beat < 1) return;
    const [x, y] = placeOf(now.time % 60, 182 + swing(now, 1) * 5);
    const size = 1.5 * (beat < 1 ? 1 : between(beat, 1, 2.4));
    const { ctx } = stage;
    const paint = () => {
      const flap = 0.55 + 0.45 * Math.abs(swing(now, 0.25, 0.1));
      for (const side of [-1, 1]) fill(ctx, disc(side * 8, -5, 9, 5 * flap, side * 0.5), '#b4d2f0');
      stage.part('fly', '', 14, drawFly);
    };
    at(ctx, x, y, paint, swing(now, 2) * 0.3, size);
  },
};
