/*
 * Sends a skier once round the planet, from just right of the home to just left of it, with a jump
 * on the way. When `luck` is below 0.4 the skier tumbles in that jump, rolls on as a growing
 * snowball and makes the home shake on arrival. `behind` draws the run up to HOME; from then on
 * `home` and `front` take over with the shake and the flying snow.
 */
import { between, swell } from '../kit/act';
import { clear } from '../kit/colour';
import { dot, fill, line, puffy } from '../kit/materials';
import { at, box, disc, shape, together } from '../kit/shapes';
import { type Ctx, limb, stand, type Whim } from './whim';

const ROUND = Math.PI * 2;
const [GO, HOME] = [0.3, 4.4] as const;

/** Winter itself, on holiday, on its skis and heading right. */
function skier(ctx: Ctx): void {
  line(ctx, shape('M-20 0H22Q29 0 30 -7'), '#e2493f', 4);
  line(ctx, shape('M8 -24L22 -16L-18 -2'), '#7a5a4a', 2.4);
  puffy(ctx, disc(0, -13, 13, 12), '#ffffff', 5, 0.3);
  puffy(ctx, disc(3, -32, 9.5), '#ffffff', 4, 0.2);
  fill(ctx, shape('M-7 -26C0 -21 9 -21 13 -25L12 -20C5 -17 -2 -18 -7 -21L-24 -26L-22 -32Z'), '#3fa07a');
  fill(ctx, shape('M11 -34L24 -31L11 -29Z'), '#f28a2b');
  fill(ctx, together(disc(7, -36, 1.7), disc(0, -13, 1.7), disc(4, -7, 1.7)), '#2a2a3a');
  puffy(ctx, together(box(-8, -43, 22, 4, 2), box(-4, -55, 14, 14, 2)), '#2f3550', 3, 0.2);
}

/** Downhill all the way round. Sometimes the skis arrive before the skier does. */
export const skiing: Whim = {
  seed: 191,
  seconds: 5.4,
  home({ second, luck }) {
    // The limit of 0.4 has to match the one in `behind`, or the home would shake without a
    // snowball.
    const bump = luck < 0.4 ? swell(second, HOME, HOME + 0.5) : 0;
    return { lean: Math.sin((second - HOME) * 24) * 0.09 * bump, tall: 1 - bump * 0.06 };
  },
  behind(scene) {
    const { stage, second, luck } = scene;
    const { ctx } = stage;
    const share = Math.min(1, Math.max(0, (second - GO) / (HOME - GO)));
    if (share === 0 || share === 1) return;
    // The power makes the run start slowly and gain speed: half the time covers about 0.39 of the
    // way.
    const way = share ** 1.35;
    const aside = 0.15 + way * (ROUND - 0.4);
    const falls = luck < 0.4 ? between(way, 0.4, 0.46) : 0;
    const hop = swell(way, 0.36, 0.5) * 30;
    // No snow is thrown up in the air, nor right at the start: at `way` 0.05 the skier is at 0.44,
    // and the last puff, 0.35 behind, is still right of the home.
    for (let puff = 1; puff < 6; puff += 1)
      if (hop < 2 && way > 0.05)
        stand(scene, aside - 0.05 - puff * 0.06, 3 + puff * 2, () =>
          dot(ctx, 0, 0, clear('#ffffff', 0.8 - puff * 0.13), 3 + puff),
        );
    stand(scene, aside, hop, () => {
      if (falls < 0.5) at(ctx, 0, 0, () => limb(scene, 'skier', 74, skier, -26), 0.08 + hop * -0.012 + falls * 1.4);
      else {
        // The ball grows from about 1 at the fall to 1.45. Raising its middle by 18 for its radius
        // of 20, both times `size`, keeps it on the ground as it grows.
        const size = 0.7 + way * 0.75;
        const ball = () =>
          limb(scene, 'ball', 34, (pen) => {
            line(pen, shape('M-6 -12L18 -26M8 12L-24 20'), '#e2493f', 4);
            puffy(pen, disc(0, 0, 20), '#ffffff', 8, 0.3);
            puffy(pen, box(-20, -18, 13, 11, 2), '#2f3550', 3, 0.2);
            fill(pen, shape('M6 2L22 8L5 9Z'), '#f28a2b');
          });
        at(ctx, 0, -18 * size, ball, way * 26, size);
      }
    });
  },
  front(scene) {
    const age = (scene.second - HOME) / 0.8;
    if (age <= 0 || age >= 1) return;
    for (let flake = 0; flake < 9; flake += 1)
      stand(scene, -0.42 - (flake % 3) * 0.07 * age, 4 + ((flake * 7) % 5) * 9 * Math.sin(age * Math.PI), () =>
        dot(scene.stage.ctx, 0, 0, clear('#ffffff', 1 - age), 3 + (flake % 3)),
      );
  },
};
