/*
 * Draws a round night stamp on which a moon, tied up like a parcel, is thrown to the other side
 * with each new minute. `live` takes the direction from the minute's parity and the flight from
 * `turn`, then places the parcel, its arrow and now and then a peek from under the label in one
 * shared transform, so that they fly and spin together.
 */
import { during } from '../kit/act';
import { fill, line } from '../kit/materials';
import { sinceOf } from '../kit/occasion';
import { at, box, disc, shape, together } from '../kit/shapes';
import { swing } from '../kit/time';
import type { Issue } from './issue';

const picture = disc(240, 240, 200);
const STARS = [
  [84, 216, 3],
  [150, 100, 2],
  [360, 106, 3],
  [400, 214, 2],
  [318, 66, 2],
  [62, 262, 2],
  [200, 62, 3],
  [416, 260, 3],
] as const;

function drawParcel(ctx: CanvasRenderingContext2D): void {
  fill(ctx, disc(0, 0, 88), '#ffe08a');
  fill(ctx, together(disc(-34, -30, 16), disc(32, 34, 19), disc(40, -34, 10), disc(-24, 44, 9)), '#f2c55f');
  line(ctx, shape('M-86 18L86 -18M-18 -86L18 86'), '#e2493f', 6);
  fill(ctx, box(-34, -23, 68, 46, 3), '#fffdf2');
}

/** It lifts its label, to see whether that's already home. */
function drawPeek(ctx: CanvasRenderingContext2D, time: number, side: number, drawLabel: () => void): void {
  const open = during(time, 0.2, 4.6, 0.4);
  const look = time < 1.7 ? side : time < 2.9 ? -side : 0;
  // Covers the label that belongs to the parcel drawing, so that the lifted one can be drawn over
  // it.
  fill(ctx, box(-34, -23, 68, 46, 3), '#c98f34');
  const blinks = time > 3.3 && time < 3.45;
  for (const x of [-15, 15]) {
    if (blinks) line(ctx, shape(`M${x - 9} 2h18`), '#5a3a1a', 4);
    else {
      fill(ctx, disc(x, 2, 11, 12), '#fffdf2');
      fill(ctx, disc(x + look * 5, look ? 3 : 1, 5.4), '#2b1a3a');
    }
  }
  // Its upper edge still sticks.
  at(
    ctx,
    0,
    -23,
    () => {
      // The origin lies on the label's upper edge, so the flattening hinges there. This shift back
      // lets the label and arrow keep their usual coordinates. Fully open, 0.14 of the height is
      // left.
      ctx.translate(0, 23);
      fill(ctx, box(-34, -23, 68, 46, 3), '#fffdf2');
      drawLabel();
    },
    side * open * 0.06,
    1,
    1 - open * 0.86,
  );
}

export const moon: Issue = {
  corners: 'round',
  tilt: 0.04,
  ground: '#f1edf8',
  picture,
  price: { x: 240, y: 378, size: 112, colour: '#ffe9a8' },
  postmark: [92, 122],
  paint(ctx, { sky }) {
    fill(ctx, picture, sky('#4a62c0', '#a8507e', '#232872'));
    fill(ctx, disc(240, 250, 168), sky('#4257b4', '#8a4480', '#2b3080'));
    fill(ctx, disc(240, 474, 224), sky('#232c74', '#3a2262', '#14174a'));
    for (const [x, y, size] of STARS) fill(ctx, disc(x, y, size), '#fff3d0');
  },
  live(stage, now) {
    const { ctx } = stage;
    // With each minute somebody sends it over, and with the next somebody sends it back.
    const side = now.minute % 2 ? 1 : -1;
    // Eases in and out: a `turn` of 0.25 gives 0.156, and 0.5 gives 0.5.
    const way = now.turn * now.turn * (3 - 2 * now.turn);
    const flight = Math.sin(way * Math.PI);
    // An odd minute goes from 184 to 296 and the even one back, so each starts where the last
    // ended. The last term leans 8 back before the throw: a `notice` of 1 ends at 288, and the
    // next minute also starts at 288.
    const x = 240 + side * (way * 2 - 1) * 56 + side * (1 - now.turn - now.notice) * 8;
    at(
      ctx,
      x,
      164 + swing(now, 4) * 4 - flight * 28 + (now.notice || 1 - now.turn) * 6,
      () => {
        stage.part('parcel', '', 92, drawParcel);
        // Flips at mid-flight, so the arrow leads the way out and after landing already points the
        // way back.
        const towards = way < 0.5 ? side : -side;
        const drawArrow = () =>
          at(ctx, 0, 0, () => line(ctx, shape('M-18 0H16M5 -11L17 0L5 11'), '#e2493f', 7), 0, towards, 1);
        const time = sinceOf(now, 207, 4.8);
        if (time > 0) drawPeek(ctx, time, towards, drawArrow);
        else drawArrow();
      },
      -0.14 + swing(now, 4, 0.25) * 0.03 - side * (1 - way) * Math.PI * 2 * (now.turn < 1 ? 1 : 0),
    );
  },
};
