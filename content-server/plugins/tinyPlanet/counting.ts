import { between } from '../kit/act';
import { at } from '../kit/shapes';
import { sheep } from './sheep';
import { limb, stand, type Whim } from './whim';

const ROUND = Math.PI * 2;
/** How far along the ground the house reaches to each side, and where a jump begins. */
const [HIDDEN, LEAP] = [0.2, 0.62] as const;

/** Three of them run once round the world and jump over the house. The last one forgets to come down. */
export const counting: Whim = {
  seed: 1172,
  seconds: 5.8,
  behind(scene) {
    const { stage, second } = scene;
    for (const index of [0, 1, 2]) {
      const start = 0.1 + index * 0.62;
      const run = Math.min(1, Math.max(0, (second - start) / 2.1));
      const floats = index === 2 ? 0.9 : 0;
      const jump = Math.min(1, Math.max(0, (second - start - 2.1) / (0.75 + floats)));
      if (run === 0 || jump === 1) continue;
      const aside = jump > 0 ? ROUND - LEAP + (LEAP + HIDDEN) * jump : HIDDEN + (ROUND - LEAP - HIDDEN) * run;
      const hop = jump > 0 ? Math.sin(jump * Math.PI) * (88 + floats * 12) : Math.abs(Math.sin(run * 34 + index)) * 9;
      const lean = jump > 0 ? (jump - 0.5) * 0.9 : Math.sin(run * 34 + index) * 0.12;
      const paddle = floats && jump > 0 ? Math.sin(second * 20) * 0.08 * between(jump, 0.2, 0.4) : 0;
      stand(scene, aside, hop, () =>
        at(
          stage.ctx,
          0,
          -18,
          () => limb(scene, 'jumper', 46, (ctx) => at(ctx, 0, 18, () => sheep(ctx, 1)), 0),
          lean + paddle,
        ),
      );
    }
  },
};
