import { chance } from '../kit/chance';
import { clear, lighter, mix } from '../kit/colour';
import { daylightAt } from '../kit/daylight';
import { glow } from '../kit/fairyLights';
import { dot, fill, line, outward } from '../kit/materials';
import { at, disc, together } from '../kit/shapes';
import type { Heaven } from './heaven';
import { around, CENTRE, GROUND, ORBIT } from './orbit';
import { lowSun, paintHours, SUN } from './sky';

type Ctx = CanvasRenderingContext2D;

/** As far out as the shadow of all this still has room. */
const OUTSIDE = 224;

/** Heaps of cloud all the way round: their place and size. */
const heaps = (count: number, size: number, seed: number): readonly (readonly [number, number, number])[] => {
  const next = chance(seed);
  return Array.from({ length: count }, (_, index) => {
    const angle = ((index + next() * 0.5) / count) * Math.PI * 2;
    const wide = size * (0.84 + next() * 0.32);
    const far = OUTSIDE - wide - next() * 4;
    return [CENTRE + Math.sin(angle) * far, CENTRE - Math.cos(angle) * far, wide];
  });
};

const behind = heaps(19, 24, 5);
const front = heaps(25, 24, 3);

/** Heaps that have grown into one cloud, with the light from above. */
function paintCloud(ctx: Ctx, all: typeof front, cloud: string, shade: string, shine: number): void {
  const whole = together(...all.map(([x, y, size]) => disc(x, y, size)));
  const paint = (colour: string) => {
    fill(ctx, whole, colour);
    // No gap between two heaps: the dots of the minutes lie on them.
    line(ctx, disc(CENTRE, CENTRE, ORBIT), colour, 22);
  };
  paint(shade);
  at(ctx, -1.6, -3.2, () => paint(cloud));
  for (const [x, y, size] of all) {
    const light = outward(ctx, x - 4, y - size * 0.3, size * 0.8, clear('#ffffff', shine), clear('#ffffff', 0));
    dot(ctx, x, y, light, size);
  }
}

/** Curtains of light that wander on with the night, and are back where they were after a day. */
function paintAurora(ctx: Ctx, hour: number, power: number): void {
  ctx.save();
  ctx.globalCompositeOperation = 'screen';
  ctx.globalAlpha = power;
  const way = (hour / 12) * Math.PI;
  for (const [start, length, low, colour] of [
    [0.4, 2.6, 118, '#3dffb0'],
    [3.4, 2.3, 126, '#58f0d0'],
  ] as const)
    for (let fold = 0; fold < 90; fold += 1) {
      const share = fold / 90;
      const angle = start + way + share * length;
      const foot = low + Math.sin(share * 9 + way * 11) * 9;
      const tall = (34 + Math.sin(share * 31 + way * 4) * 12) * Math.sin(share * Math.PI) ** 0.5;
      around(ctx, angle, foot, () => {
        const ray = 0.3 + 0.14 * Math.sin(share * 47 + way * 8);
        const light = ctx.createLinearGradient(0, 4, 0, -tall - 4);
        light.addColorStop(0, clear(colour, 0));
        light.addColorStop(0.16, clear(colour, ray));
        light.addColorStop(0.55, clear('#6a7cff', ray * 0.6));
        light.addColorStop(1, clear('#c25cff', 0));
        ctx.fillStyle = light;
        ctx.fillRect(-5, -tall - 4, 10, tall + 8);
      });
    }
  ctx.restore();
}

/** A winter sun has a ring, and a smaller sun on either side. */
function paintSun(ctx: Ctx, colour: string): void {
  glow(ctx, 0, 0, 60, lighter(colour, 0.4), 0.7);
  line(ctx, disc(0, 0, 27), clear('#ffffff', 0.5), 2);
  for (const side of [-27, 27]) glow(ctx, side, 0, 9, '#ffffff', 1);
  fill(ctx, disc(0, 0, 11), colour);
}

const cloudAt = (hour: number): string => {
  const { dark } = daylightAt(hour);
  return mix(mix('#f8fbff', '#ffc9bd', lowSun(hour) * 0.8), '#8fa2e2', dark);
};

const inkAt = (hour: number): string => mix('#2c5c9c', '#141c50', daylightAt(hour).dark);

/** Winter has brought its clouds: they lie all around it, and it snows out of them. */
export const snowClouds: Heaven = {
  ink: inkAt,
  paint(ctx, hour) {
    const { dark } = daylightAt(hour);
    const low = lowSun(hour);
    const cloud = cloudAt(hour);
    const near = mix(mix('#d5eeff', '#ffb9a4', low), '#2d4c9a', dark);
    const far = mix(mix('#2f7cc4', '#7a6cc0', low), '#131a52', dark);
    dot(ctx, CENTRE, CENTRE, outward(ctx, CENTRE, CENTRE, 190, near, near, mix(near, far, 0.7), far), 205);
    const next = chance(31);
    for (let star = 0; star < 40; star += 1)
      around(ctx, next() * 7, GROUND + 14 + next() * 70, () => dot(ctx, 0, 0, clear('#fff6dc', dark), 0.8 + next()));
    if (dark > 0) paintAurora(ctx, hour, dark ** 3 * 0.85);
    ctx.save();
    ctx.globalAlpha = 1 - dark;
    around(ctx, (hour / 12 - 1) * Math.PI, SUN, () => paintSun(ctx, mix('#fffbe6', '#ff9a6c', low)));
    ctx.restore();
    paintCloud(ctx, behind, mix(cloud, far, 0.18), mix(cloud, far, 0.3), 0);
    paintCloud(ctx, front, cloud, mix(cloud, far, 0.24), 0.4 - dark * 0.26);
    paintHours(ctx, clear(inkAt(hour), 0.4));
  },
};
