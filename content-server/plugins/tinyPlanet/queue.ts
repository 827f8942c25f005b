/*
 * Sends nine customers round the planet, one place on, with a loaf over the head of the one who
 * leaves the bakery. The home shakes until second 1, then `behind` works out the places and sets
 * everybody between two neighbouring ones. Everything follows from `second` and the minute, so no
 * frame depends on the one before.
 */
import { between } from '../kit/act';
import { fill, line, puffy } from '../kit/materials';
import { at, disc, shape } from '../kit/shapes';
import { type Ctx, limb, stand, type Whim } from './whim';

const COATS = [
  ['#e2503f', '#ffd25a'],
  ['#3f78c9', '#ffffff'],
  ['#f0a63a', '#8a4fa0'],
  ['#3f9d6f', '#e2503f'],
] as const;

function customer(ctx: Ctx, [coat, hat]: (typeof COATS)[number]): void {
  puffy(ctx, shape('M-10 0C-11 -14 -8 -21 0 -21C8 -21 11 -14 10 0Z'), coat, 5, 0.3);
  puffy(ctx, disc(0, -26, 8), '#f5cda6', 3, 0.2);
  puffy(ctx, shape('M-10 -28C-9 -40 9 -40 10 -28C4 -31 -4 -31 -10 -28Z'), hat, 3, 0.2);
  fill(ctx, disc(3.5, -25, 1.4), '#2a1a2a');
  fill(ctx, disc(-1.5, -25, 1.4), '#2a1a2a');
}

const loaf = (ctx: Ctx): void => {
  puffy(ctx, shape('M-19 0C-19 -7 19 -7 19 0C19 6 -19 6 -19 0Z'), '#e0a04c', 4, 0.3);
  line(ctx, shape('M-10 -3L-7 3M-1 -4L2 3M8 -3L11 3'), '#a86a28', 1.8);
};

const STEP = Math.PI / 6;

/** Fresh bread: everybody moves up one house. Whoever has got a loaf joins the queue again. */
export const queue: Whim = {
  seed: 1227,
  seconds: 5.4,
  home: ({ second }) => ({ tall: 1 + Math.sin(second * 9) * 0.05 * (1 - between(second, 0.5, 1)) }),
  behind(scene) {
    const { stage, now, second } = scene;
    const { ctx } = stage;
    // Houses begin three hours after the bakery and end two before it.
    const first = (3 - now.minute / 60) * STEP;
    // Ten places make nine walks: out on the right of the home, past eight houses one STEP apart,
    // and back to the home from its left. At half past, `first` is 2.5 steps.
    const places = [0.05, ...Array.from({ length: 8 }, (_, house) => first + house * STEP), Math.PI * 2 - 0.05];
    for (let who = 0; who < places.length - 1; who += 1) {
      const [from = 0, to = 0] = [places[who], places[who + 1]];
      // The head of the queue moves first: `who` 8 waits 0, `who` 1 waits 0.49. They still arrive
      // together at 4.2, so whoever starts late walks faster.
      const late = who === 0 ? 0 : (8 - who) * 0.07;
      const out = between(second, 0.3 + late * 0.6, 0.7 + late * 0.6) - between(second, 4.7 + late, 5 + late * 0.6);
      if (out <= 0) continue;
      const way = between(second, 1.4 + late, 4.2);
      const hop = Math.abs(Math.sin(way * Math.PI * 4)) * 9;
      stand(
        scene,
        from + (to - from) * way,
        hop,
        () => {
          // Nine customers share four pictures, so the name must change with the coat.
          limb(scene, `customer${who % 4}`, 42, (pen) => customer(pen, COATS[who % 4] ?? COATS[0]));
          if (who === 0) at(ctx, 0, -46, () => limb(scene, 'loaf', 24, loaf), Math.sin(second * 8) * 0.15);
        },
        out,
      );
    }
  },
};
