import { between, swell } from '../kit/act';
import { clear } from '../kit/colour';
import { dot } from '../kit/materials';
import { stand, type Whim } from './whim';

/** When it gives up. */
const DOWN = 4.5;

/** The wind gets under the sails. The mill pulls itself up as far as it can, but its foot never leaves the ground. */
export const takeOff: Whim = {
  seed: 114,
  seconds: 5.6,
  haste: (second) => between(second, 0.3, 4.9) * 17,
  home({ second }) {
    const crouch = swell(second, 0.7, 1.7);
    const up = between(second, 1.5, 2.3) - between(second, 4.2, DOWN);
    const thud = swell(second, DOWN - 0.1, DOWN + 0.3) - swell(second, DOWN + 0.3, DOWN + 0.6) * 0.4;
    return {
      lean: Math.sin(second * 5) * 0.13 * up,
      tall: 1 - crouch * 0.14 + up * (0.3 + Math.sin(second * 10) * 0.05) - thud * 0.2,
    };
  },
  front(scene) {
    const age = (scene.second - DOWN) / 0.9;
    if (age <= 0 || age >= 1) return;
    for (const side of [-1, 1])
      for (const puff of [0, 1, 2])
        stand(scene, side * (0.3 + age * (0.22 + puff * 0.13)), 5 + puff * 3 + age * 8, () =>
          dot(scene.stage.ctx, 0, 0, clear('#fff6dc', 0.85 * (1 - age)), 5 + age * 8 - puff),
        );
  },
};
