import { fill, line } from '../kit/materials';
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
    const way = now.turn * now.turn * (3 - 2 * now.turn);
    const flight = Math.sin(way * Math.PI);
    const x = 240 + side * (way * 2 - 1) * 56 + side * (1 - now.turn - now.notice) * 8;
    at(
      ctx,
      x,
      164 + swing(now, 4) * 4 - flight * 28 + (now.notice || 1 - now.turn) * 6,
      () => {
        stage.part('parcel', '', 92, drawParcel);
        at(
          ctx,
          0,
          0,
          () => line(ctx, shape('M-18 0H16M5 -11L17 0L5 11'), '#e2493f', 7),
          0,
          way < 0.5 ? side : -side,
          1,
        );
      },
      -0.14 + swing(now, 4, 0.25) * 0.03 - side * (1 - way) * Math.PI * 2 * (now.turn < 1 ? 1 : 0),
    );
  },
};
