/*
 * Draws a triangular stamp of a post office on a snowy slope, with letters hopping down to the
 * valley and a postman who waves. `paint` puts up the still scene and the house at `DOOR`; `live`
 * adds smoke, postman and letters on top. For six seconds at a time the postman rides an envelope
 * down and walks back up, and one `time` drives his place, seat, steps and arms, so their spans
 * have to be changed together.
 */
import { between, during, swell } from '../kit/act';
import { clear } from '../kit/colour';
import { fill, line } from '../kit/materials';
import { sinceOf } from '../kit/occasion';
import { at, box, disc, polygon, shape, together } from '../kit/shapes';
import { cycle, swing } from '../kit/time';
import type { Issue } from './issue';

type Ctx = CanvasRenderingContext2D;

const picture = polygon([240, 62], [434, 418], [46, 418]);
/** The doorstep of the post office. */
const DOOR = [272, 253] as const;
const sleeve = shape('M0 0V-15');
const body = box(-6.5, -17, 13, 18, 5);
const eyes = together(disc(-3.4, -21.6, 1.1), disc(1.2, -21.6, 1.1));
const cap = shape('M-7.5 -25Q0 -35 7.5 -25H11V-23H-7.5Z');
const envelope = box(-13, -9, 26, 18, 1.5);
const flap = shape('M-12 -8L0 2L12 -8');

function drawEnvelope(ctx: Ctx): void {
  fill(ctx, envelope, '#fffdf2');
  line(ctx, flap, '#e2493f', 2.6);
  line(ctx, envelope, '#e2493f', 1.2);
}

/** A letter on its way down, 0 at the door and 1 in the valley. */
function drawLetter(ctx: Ctx, way: number, size: number): void {
  // Three hops that get lower: the peaks at a `way` of 1/6, 1/2 and 5/6 are 12.5, 7.5 and 2.5
  // high.
  const hop = Math.abs(Math.sin(way * Math.PI * 3)) * 15 * (1 - way);
  at(
    ctx,
    246 - way * 128,
    246 + way * 50 - hop,
    () => {
      // Fades in over the first eighth of the way and out over the last sixth, so that letters
      // neither pop up at the door nor vanish at once in the valley.
      ctx.globalAlpha = Math.min(1, way * 8, (1 - way) * 6);
      drawEnvelope(ctx);
    },
    -0.34 + Math.sin(way * 19) * 0.22,
    size,
  );
}

export const mountain: Issue = {
  corners: [
    [240, 14],
    [472, 440],
    [8, 440],
  ],
  tilt: 0,
  ground: '#f6f3e8',
  picture,
  price: { x: 240, y: 406, size: 108, colour: '#f6f3e8' },
  postmark: [336, 222],
  paint(ctx, { sky, lit, dark }) {
    // Has to come before the fills, since the ground below runs from 0 to 480, well past the
    // triangle.
    ctx.clip(picture);
    fill(ctx, picture, sky('#7fcbe0', '#f9a08a', '#28317a'));
    fill(ctx, disc(262, 134, 15), sky('#fff3c8', '#ffe08a', '#f4efd8'));
    fill(ctx, polygon([96, 330], [222, 138], [262, 192], [286, 178], [400, 330]), sky('#4f93a4', '#b0627c', '#2f3f86'));
    fill(
      ctx,
      polygon([222, 138], [186, 193], [201, 187], [213, 204], [227, 188], [243, 202], [258, 187]),
      sky('#ffffff', '#ffe3d6', '#b4c0f4'),
    );
    // The slope that the letters take.
    fill(
      ctx,
      shape('M40 330C110 296 160 290 206 268C250 248 290 246 420 250V430H40Z'),
      sky('#f4fbff', '#ffd9cc', '#8f9fe4'),
    );
    fill(ctx, shape('M0 322C80 300 160 314 240 306C330 298 400 312 480 300V480H0Z'), lit('#1f5a4c'));
    at(
      ctx,
      ...DOOR,
      () => {
        // The chimney's top middle lands at about 272 + 14.5 * 0.86 = 284 and 253 - 78 * 0.86 =
        // 186, where `live` starts its smoke. Move one and the other has to follow.
        fill(ctx, box(10, -78, 9, 24), lit('#7a3a30'));
        fill(ctx, box(-30, -44, 60, 46), lit('#e2493f'));
        fill(ctx, polygon([-40, -42], [0, -70], [40, -42]), sky('#fff8ea', '#fff0e0', '#c8d0fa'));
        fill(ctx, box(-24, -35, 24, 37), dark > 0.4 ? '#ffc45a' : lit('#5a211c'));
        fill(ctx, box(8, -32, 15, 15), dark > 0.4 ? '#ffdc7a' : '#bfe6f0');
        line(ctx, shape('M15.5 -32V-17M8 -24.5H23'), lit('#fff4e0'), 2);
      },
      0,
      0.86,
    );
  },
  live({ ctx }, now, { lit }) {
    for (let puff = 0; puff < 3; puff += 1) {
      // The three puffs are a third of a cycle apart, and each has faded to nothing when it jumps
      // back to the chimney.
      const rise = cycle(now, 4, puff / 3);
      fill(ctx, disc(284 - rise * 26, 186 - rise * 30, 3 + rise * 5), clear('#ffffff', 0.75 * (1 - rise)));
    }
    // He waves to each of them, and with both arms to the one that leaves with the full minute.
    const post = now.notice || 1 - now.settle;
    const time = sinceOf(now, 190, 6);
    // Letters go down by themselves. Now and then he sees how, and has to walk back.
    const down = between(time, 0.5, 2.1) * (1 - between(time, 2.5, 5.9));
    const rides = time > 0.4 && time < 2.3;
    // Zero until he turns back, so it serves both as the bounce of his steps and as the sign that
    // he is walking.
    const walks = time > 2.5 ? Math.abs(Math.sin(time * 9)) * during(time, 2.4, 5.9, 0.2) : 0;
    // With `down` at 0 he stands at 252, 254 and with 1 at 164, 290. The swell in the first half
    // second is his jump onto the envelope.
    const [x, y] = [DOOR[0] - 20 - down * 88, DOOR[1] + 1 + down * 36 - walks * 4 - swell(time, 0, 0.5) * 12];
    const sits = during(time, 0.3, 2.3, 0.15);
    at(
      ctx,
      x,
      y,
      () => {
        if (rides) drawEnvelope(ctx);
        ctx.translate(0, sits * -4);
        const wave = swing(now, 1) * 0.4;
        // The sleeve points straight up, so a `lift` of 0 turns it 2.5 radians and it hangs, while
        // 1 leaves 0.6 and it is raised. The waving is scaled by `lift` too, which keeps a hanging
        // arm still. `coat` is read when this is called, so no call may come before its
        // declaration.
        const arm = (side: number, lift: number) =>
          at(ctx, side * 5, -14, () => line(ctx, sleeve, coat, 5), side * (2.5 - lift * 1.9) + wave * lift);
        const coat = lit('#ffc23a');
        arm(-1, walks ? 0 : 1);
        arm(1, Math.max(post, sits));
        fill(ctx, body, coat);
        fill(ctx, disc(0, -23, 6.5), '#ffd0a8');
        fill(ctx, eyes, '#2b1a20');
        fill(ctx, cap, lit('#22376e'));
      },
      sits * -0.3 + walks * 0.12,
      1.6 + sits * 0.3,
    );
    // Half of a four-second cycle apart, so a letter sets out every two seconds.
    for (const phase of [0, 0.5]) drawLetter(ctx, cycle(now, 4, phase), 1.05);
    // `settle` counts double, and the letter arrives when both have reached 1: with `turn` at 1
    // and `settle` at 0.5 it is two thirds down.
    if (now.settle < 1) drawLetter(ctx, (now.turn + now.settle * 2) / 3, 1.5);
  },
};
