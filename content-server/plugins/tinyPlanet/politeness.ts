import { swell } from '../kit/act';
import { lightHour } from '../kit/daylight';
import { glow } from '../kit/fairyLights';
import { sunlightAt } from '../kit/sunlight';
import { type Scene, stand, type Whim } from './whim';

/** Who bows when, and how deep: each time a little deeper than the other. */
const LIGHTHOUSE = [
  [0.2, 1.4, 0.18],
  [2, 3.2, 0.27],
  [3.9, 5.5, 0.34],
] as const;
const WHALE = [
  [1.1, 2.3, 0.3],
  [2.9, 4.1, 0.42],
  [3.9, 5.5, 0.5],
] as const;

const bowOf = (bows: typeof LIGHTHOUSE | typeof WHALE, second: number): number =>
  bows.reduce((sum, [from, to, depth]) => sum + swell(second, from, to) * depth, 0);

/** 1 when the whale is on the right of the lighthouse, else -1. */
const sideOf = ({ now, home }: Scene): number => (Math.sin(now.minuteHand - home) < 0 ? -1 : 1);

/** After you. No, after you. */
export const politeness: Whim = {
  seed: 134,
  seconds: 5.6,
  home: (scene) => ({ lean: bowOf(LIGHTHOUSE, scene.second) * sideOf(scene) }),
  // It takes off its roof, as one does.
  hat: {
    above: 74,
    move: (scene) => {
      const bow = bowOf(LIGHTHOUSE, scene.second);
      return { lift: bow * 50, aside: bow * 26 * sideOf(scene), lean: bow * 1.4 * sideOf(scene) };
    },
  },
  under(scene) {
    const { dark } = sunlightAt(lightHour(scene.now.time), scene.night);
    const power = dark * Math.min(0.55, bowOf(LIGHTHOUSE, scene.second) * 3);
    if (power > 0) stand(scene, 0, 74, () => glow(scene.stage.ctx, 0, 0, 44, '#ffc86a', power));
  },
  flyer({ second }) {
    const bow = bowOf(WHALE, second);
    return { lean: bow, lift: -bow * 60 };
  },
};
