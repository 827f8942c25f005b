import { between, swell } from '../kit/act';
import { clear } from '../kit/colour';
import { dot } from '../kit/materials';
import { stand, type Whim } from './whim';

const [OFF, DOWN] = [1.7, 4.5] as const;

/** The wind gets under the sails. They turn faster and faster, until the mill has no neighbours below it either. */
export const takeOff: Whim = {
  seed: 114,
  seconds: 5.6,
  haste: (second) => between(second, 0.3, 4.9) * 17,
  home({ second }) {
    const up = between(second, OFF, 2.7) - between(second, 4, DOWN) ** 2;
    const strains = swell(second, 0.9, OFF + 0.2);
    const thud = swell(second, DOWN, DOWN + 0.3) - swell(second, DOWN + 0.3, DOWN + 0.6) * 0.4;
    return {
      lift: up * (38 + Math.sin(second * 5) * 4),
      lean: Math.sin(second * 38) * 0.025 * strains + Math.sin(second * 2.6) * 0.16 * up,
      tall: 1 + strains * 0.05 - thud * 0.16,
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
