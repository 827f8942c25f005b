/*
 * Lets the home draw a long breath, sneeze its cap off and get it back. `capOf` is the one source
 * of the cap's path: the hat moves by it and the eyes in `head` follow it. The home is stretched
 * by the breath and squashed at HATCH, and again half as much at BACK when the cap lands.
 */
import { between, swell } from '../kit/act';
import { clear } from '../kit/colour';
import { dot, fill, line, puffy } from '../kit/materials';
import { disc, shape, together } from '../kit/shapes';
import { limb, type Scene, stand, type Whim } from './whim';

const [HATCH, BACK] = [1.5, 4.9] as const;

/** Its cap goes up with the sneeze and comes down the way all things do here: when it feels like it. */
function capOf({ second }: Scene): { readonly lift: number; readonly aside: number; readonly lean: number } {
  // It rises until 2.4 and sinks until BACK. Because the sway is multiplied by `up`, the cap sits
  // straight at both ends, and a lift of 0 makes `playHome` draw the home at full width instead of
  // the neck.
  const up = between(second, HATCH, HATCH + 0.9) - between(second, 2.4, BACK);
  const sway = Math.sin((second - HATCH) * 2.6) * up;
  return { lift: up * 54, aside: sway * 16, lean: sway * 0.35 };
}

/** Who wears the cap: bald, and following it with both eyes. */
function head(scene: Scene): void {
  const { stage, second } = scene;
  const { lift, aside } = capOf(scene);
  stand(scene, 0, 0, () => {
    limb(scene, 'head', 70, (ctx) => {
      puffy(ctx, shape('M-14 -30C-16 -58 16 -58 14 -30Z'), '#fff0dc', 6, 0.2);
      fill(ctx, together(disc(-9, -39, 3, 2), disc(9, -39, 3, 2)), 'rgba(240,110,100,.5)');
    });
    // The eyes change from frame to frame, so they are painted outside the picture that `limb`
    // keeps. They are shut during the sneeze and blink once at 3.4.
    const { ctx } = stage;
    const isShut = second < HATCH + 0.25 || (second > 3.4 && second < 3.5);
    if (isShut) line(ctx, shape('M-9 -43L-4 -45M9 -43L4 -45'), '#4a2a3a', 2);
    else
      for (const eye of [-5.5, 5.5]) {
        dot(ctx, eye, -45, '#ffffff', 4.4);
        dot(ctx, eye + aside * 0.12, -45 - Math.min(2, lift * 0.1), '#3a1f30', 2.2);
      }
  });
}

/** It is damp up here. */
export const sneeze: Whim = {
  seed: 2153,
  seconds: 5.5,
  home({ second }) {
    const breath = between(second, 0.2, 1.4) * (1 - between(second, HATCH - 0.1, HATCH));
    const jolt = swell(second, HATCH - 0.1, HATCH + 0.3) + swell(second, BACK - 0.1, BACK + 0.3) * 0.5;
    return { tall: 1 + breath * 0.13 - jolt * 0.2, lean: Math.sin(second * 30) * 0.02 * breath };
  },
  hat: { above: 33, neck: 20, move: capOf },
  under: head,
  front(scene) {
    // The 3.4 seconds are the time from HATCH to BACK, so the last spores fade as the cap lands.
    const age = (scene.second - HATCH) / 3.4;
    if (age <= 0 || age >= 1) return;
    for (let spore = 0; spore < 14; spore += 1) {
      const side = (spore % 7) - 3;
      // Fast at first, then slow: at half the time the spores are already 0.875 of the way out,
      // while `age` goes on pulling them down evenly.
      const away = 1 - (1 - age) ** 3;
      stand(scene, side * 0.17 * away, 44 + ((spore * 5) % 9) * 8 * away - age * 20, () =>
        dot(scene.stage.ctx, 0, 0, clear('#ffe9a8', (1 - age) * 0.95), 2 + (spore % 3)),
      );
    }
  },
};
