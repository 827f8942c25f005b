/*
 * Paints a seal who carves at the numerals around the full minute, warms his flippers at the
 * screen afterwards, and sometimes balances a chip of ice in between. `seal` picks one of three
 * poses from the time and returns early, so that he is never there twice. Each pose is a kept
 * picture painted through `actor`; moving, turning and stretching happen around it. `play` hands
 * the place of his nose to `chip`, so the two have to be changed together.
 */
import { between, swell } from '../kit/act';
import { clear } from '../kit/colour';
import { fill, line, puffy } from '../kit/materials';
import { type Occasion, occasionOf } from '../kit/occasion';
import { at, box, disc, shape } from '../kit/shapes';
import { swing } from '../kit/time';
import type { Ctx } from './ground';
import { actor, type Show } from './island';

const FUR = '#71829c';

const DARK = '#1d2a42';

/** From the side, facing the ice, with a pick between his teeth. */
function sealAtWork(ctx: Ctx): void {
  puffy(ctx, shape('M40 26C56 16 66 18 62 30C68 40 54 42 42 34Z'), FUR, 5);
  puffy(
    ctx,
    shape(
      'M44 34C24 44 -14 42 -22 28C-28 14 -20 4 -22 -10C-38 -16 -38 -46 -12 -46C10 -46 14 -26 22 -8C30 6 44 14 44 34Z',
    ),
    FUR,
    11,
  );
  fill(ctx, disc(-12, 14, 12, 18, -0.2), 'rgba(230,240,250,.5)');
  puffy(ctx, shape('M0 24C-14 28 -26 38 -32 36C-34 26 -18 14 -4 14Z'), '#5f7089', 5);
  fill(ctx, disc(-18, -30, 3.6), DARK);
  fill(ctx, disc(-33, -26, 4.6, 3.8), DARK);
  line(ctx, shape('M-26 -19l12 4M-26 -17l10 8'), '#e6f5fc', 1.8);
  // The pick belongs to the picture, so he strikes by rocking as a whole, see `seal`.
  line(ctx, shape('M-24 -14L-48 -20'), '#8a5a3a', 5);
  fill(ctx, shape('M-46 -30L-54 -28L-62 -8L-48 -14Z'), '#c9d6e6');
}

/** Seen from the screen that he warms his flippers on. */
function sealAtScreen(ctx: Ctx): void {
  puffy(ctx, shape('M-30 44C-40 4 -30 -46 0 -46C30 -46 40 4 30 44C20 52 -20 52 -30 44Z'), FUR, 12);
  fill(ctx, disc(0, 22, 19, 24), 'rgba(230,240,250,.55)');
  for (const side of [-1, 1]) {
    fill(ctx, disc(side * 12, -24, 4.4, 5), DARK);
    fill(ctx, disc(side * 12 - 1.4, -26, 1.5), '#ffffff');
    puffy(ctx, disc(side * 6.5, -11, 8, 6.5), '#aebccf', 3, 0);
    line(ctx, shape(`M${side * 11} -11l${side * 14} -3M${side * 11} -8l${side * 13} 4`), '#eaf5fc', 1.6);
    // The glass mists over around them.
    fill(ctx, disc(side * 49, 14, 19, 22), 'rgba(255,255,255,.42)');
    // Each x is multiplied by `side`, which mirrors the flipper; the y values are the same for
    // both.
    const flipper = `M${side * 24} 30C${side * 30} 14 ${side * 36} 6 ${side * 40} -2Q${side * 44} -8 ${side * 47} -1Q${side * 53} -6 ${side * 55} 2Q${side * 62} 0 ${side * 61} 9C${side * 58} 26 ${side * 42} 38 ${side * 28} 42Z`;
    puffy(ctx, shape(flipper), '#53637c', 5);
    line(ctx, shape(`M${side * 46} 5l${side * -4} 12M${side * 54} 8l${side * -8} 11`), '#8d9db5', 2);
  }
  // After the loop, so that the nose lies over both halves of the muzzle.
  fill(ctx, disc(0, -16, 5, 3.8), DARK);
}

/** On his tail, his nose up, with a chip of his own ice on it. */
function sealAtPlay(ctx: Ctx): void {
  puffy(ctx, shape('M36 28C54 16 66 20 62 32C66 42 52 44 38 38Z'), FUR, 5);
  puffy(
    ctx,
    shape(
      'M44 36C24 46 -16 44 -22 28C-28 8 -16 -10 -14 -28C-14 -44 -22 -56 -14 -64C-4 -72 8 -60 12 -44C16 -26 22 -8 28 4C36 14 46 22 44 36Z',
    ),
    FUR,
    11,
  );
  fill(ctx, disc(-8, 8, 11, 24, -0.15), 'rgba(230,240,250,.5)');
  for (const [x, y, turn] of [
    [-20, 14, 0.7],
    [22, 8, -0.9],
  ] as const)
    at(ctx, x, y, () => puffy(ctx, shape('M-5 -6C-14 8 -12 26 -4 30C6 26 8 6 5 -6Z'), '#5f7089', 5), turn);
  fill(ctx, disc(-7, -46, 3.4), DARK);
  fill(ctx, disc(-12, -64, 4.6, 3.6, -0.5), DARK);
  line(ctx, shape('M-6 -54L8 -62M-5 -51L10 -55'), '#e6f5fc', 1.6);
}

/** The chip: from the floe to his nose, a while there, and into the sea. */
function chip(show: Show, share: number, noseX: number, noseY: number): void {
  const { ctx } = show.stage;
  // `up` brings the chip from the floe to his nose and stays at 1; `off` counts from 0 to 1 while
  // it falls, from 0.7 to 0.8 of the pause.
  const [up, off] = [between(share, 0.1, 0.2), Math.max(0, (share - 0.7) / 0.1)];
  if (share < 0.08 || share > 0.8) return;
  const wobble = Math.sin(share * 70) * 0.2 * between(share, 0.3, 0.68);
  // The fall ends near the splash: his sway is over by then, so his nose is at 389, and 389 + 58
  // is 447, beside the rings at 450.
  const x = 352 + (noseX - 352) * up + off * 58;
  const y =
    372 + (noseY - 372) * up - Math.sin(up * Math.PI) * 34 - Math.sin(off * Math.PI * 0.8) * 26 + off * off * 100;
  at(
    ctx,
    x,
    y,
    () =>
      actor(show, 'chip', 24, (pen) => {
        puffy(pen, box(-13, -13, 26, 26, 5), '#7cc9fb', 6, 0.25);
        line(pen, shape('M-6 -7H3M-7 -3V2'), '#ffffff', 3);
      }),
    wobble + up * Math.PI + off * 2.4,
  );
}

/** Between two minutes a patient carver plays with his food for thought. */
function play(show: Show, { share }: Occasion): void {
  const { ctx } = show.stage;
  // The sway has died away by 0.74, just when he starts to lean after the fallen chip.
  const sway = Math.sin(share * 34) * between(share, 0.2, 0.66) * (1 - between(share, 0.7, 0.74));
  const x = 404 + sway * 9;
  const sinks = between(share, 0.74, 0.8);
  const stretch = 0.8 + 0.2 * between(share, 0.06, 0.1) - swell(share, 0.91, 0.98) * 0.2;
  // Lifts the picture by 40, so that he turns and stretches about his tail and not about his
  // middle.
  const foot = () => at(ctx, 0, -40, () => actor(show, 'seal at play', 76, sealAtPlay));
  at(ctx, x, 418 + sinks * 2, foot, sway * 0.05 + sinks * 0.1, 1, stretch);
  // 298 is the middle of the chip: with half its size, 13, it ends at 311, where the nose begins
  // (418 - 40 - 64 is the middle of the nose). A change to the pose has to keep that sum.
  chip(show, share, x - 15 - sway * 3, 298);
  // Begins at 0.79, just before the chip vanishes at 0.8, so there is no gap between them.
  const splash = (share - 0.79) / 0.14;
  if (splash <= 0 || splash >= 1) return;
  line(ctx, disc(450, 396, 8 + splash * 18, 3 + splash * 6), clear('#ffffff', 0.9 * (1 - splash)), 3);
  // The two inner drops fly higher, 28.4 against 20 pixels, and the outer ones further.
  for (const side of [-1, -0.4, 0.4, 1])
    fill(
      ctx,
      disc(450 + side * 26 * splash, 392 - Math.sin(splash * Math.PI) * (34 - Math.abs(side) * 14), 4 * (1 - splash)),
      '#e8f7ff',
    );
}

export function seal(show: Show): void {
  const { stage, now, beat } = show;
  const { ctx } = stage;
  const pause = occasionOf(now, 156, 5.4, 26);
  // At both ends of a pause he is still in his working pose; `play` starts to stretch him at the
  // same 0.06.
  if (pause && pause.share > 0.06 && pause.share < 0.94) {
    play(show, pause);
    return;
  }
  // His breath stands in the cold.
  const puff = swell((now.time % 4) / 4, 0.1, 0.7);
  // Waits until he is back from the screen. This also leaves it out while he comes near, when
  // `beat` is negative, as the puff has a fixed place and would not follow him.
  if (beat >= 3 && puff > 0) fill(ctx, disc(352 - puff * 8, 338, 7 + puff * 5, 5), `rgba(255,255,255,${puff * 0.6})`);
  // At 1 he is 42 pixels closer to the numerals. He starts back at 1.1, but from 1.3 the pose at
  // the screen takes over.
  const near = between(beat, -1.7, -0.7) - between(beat, 1.1, 1.5);
  const isWarming = beat > 1.3 && beat < 2.8;
  // Two hops for each full way, and none while he stands, as the sine is 0 at both 0 and 1.
  const hop = Math.abs(Math.sin(near * Math.PI * 2)) * 10;
  if (isWarming) {
    // Grows from 0.6 to 1.2 as he comes up to the glass, then shrinks to 0.84 before he leaves it.
    const size = 0.6 + 0.6 * (between(beat, 1.3, 1.7) - between(beat, 2.5, 2.8) * 0.6);
    at(ctx, 398, 366, () => actor(show, 'seal at the screen', 74, sealAtScreen), 0, size);
    return;
  }
  // One stroke each quarter of a second; the absolute value lets him swing to one side of his rest
  // and back.
  const strike = beat > 0 && beat < 1.1 ? Math.abs(Math.sin(beat * Math.PI * 4)) : 0;
  at(
    ctx,
    402 - near * 42,
    376 - hop + near * 4,
    () => actor(show, 'seal at work', 74, sealAtWork),
    0.08 - strike * 0.3 + swing(now, 4) * 0.025,
  );
}
