import { between, during, swell } from '../kit/act';
import { fill, line, paper } from '../kit/materials';
import { at, box, disc } from '../kit/shapes';
import { type Ctx, maple } from './ring';
import { snailBody, snailShell } from './snail';
import type { Surprise } from './surprise';

function drawCard(ctx: Ctx, isRight: boolean): void {
  paper(ctx, box(-21, -15, 42, 30, 3), '#fff8e6', 5);
  line(ctx, box(-17, -11, 34, 22, 2), '#e0b870', 1.8);
  if (isRight) at(ctx, 0, 0, () => fill(ctx, maple, '#c22f22'), 0, 0.36);
  else {
    fill(ctx, disc(0, 0, 11, 8, -0.4), '#f7c91f');
    fill(ctx, disc(9, -8, 5, 2.6, -0.7), '#3f9d4f');
  }
}

/** When it has found the right one, if it was for the lemons' party first. */
const SWAPS = 3;

/** Where the middle of the snail's shell is. */
const SHELL = -3;

/** The snail keeps the door. The mushroom was invited, and here it has it in writing. */
export const invitation: Surprise = {
  seed: 1183,
  seconds: 6,
  paint({ ctx, time, luck, middle: [x, y], hand, creature, part }) {
    // It comes out from behind him to the free place beside the hand, turns round and wants to see something.
    const away = during(time, 0.1, 5.9, 1);
    const back = between(time, 0.9, 1.4) * 2 - 1;
    const reads = during(time, 2.2, 3.9, 0.2);
    const stretch = Math.round((0.5 + Math.sin(time * 8) * 0.5 * reads) * 4) / 4;
    const isRight = luck < 0.65 || time > SWAPS;
    const nod = swell(time, 3.9, 4.4) * 0.3 + (isRight ? 0 : Math.sin(time * 16) * 0.1 * reads);
    const size = 2.2 * Math.min(1, away * 4);
    const low = Math.sin(hand) < 0 ? -1 : 1;
    const [doorX, doorY] = [x + Math.cos(hand) * 76 * low, y + Math.sin(hand) * 76 * low];
    const side = doorX < 0 ? -1 : 1;
    at(
      ctx,
      away * doorX,
      away * doorY + (1 - away) * 20,
      () => {
        // It turns inside its shell: in on one side, out on the other.
        at(
          ctx,
          SHELL,
          0,
          () => part(`doorman ${stretch}`, 40, (still) => at(still, -SHELL, 0, () => snailBody(still, stretch))),
          0,
          back,
          1,
        );
        part('shell', 40, snailShell);
      },
      nod * side,
      -size * side,
      size,
    );
    const shown = during(time, 1.7, 4.6, 0.35);
    creature(0, swell(time, 1.2, 1.6) * -9, shown * 0.12 * side + Math.sin(time * 9) * 0.04 * reads);
    const flip = luck < 0.65 ? 1 : Math.min(1, 0.1 + Math.abs(time - SWAPS) * 6);
    if (shown)
      at(
        ctx,
        doorX * 0.5 * shown,
        doorY * 0.5 * shown + 4,
        () => part(`card ${isRight}`, 28, (still) => drawCard(still, isRight)),
        0.12,
        shown * 1.6 * flip,
        shown * 1.6,
      );
  },
};
