/*
 * Brings a cat up behind the bowl: works out when it shows itself and how far, and paints its head
 * and paws. The head and paw are modelled from lumps into two canvases, which are kept until the
 * light or the scale changes. Drawing the head refreshes both canvases and drawing the paws just
 * uses them, so the head has to be drawn first. Eyes are painted afresh over the finished head,
 * because they follow the prey and glow by night.
 */
import { chance } from '../kit/chance';
import { clear } from '../kit/colour';
import { fill } from '../kit/materials';
import { type Frame, type Lighting, type Lump, sculpt } from '../kit/sculpt';
import { disc } from '../kit/shapes';
import type { Moment } from '../kit/time';
import { soft } from './grain';
import type { HourLight } from './hours';

type Ctx = CanvasRenderingContext2D;

/** The head around its middle; only what looks over the rim is ever seen. */
const HEAD: Frame = { left: -66, top: -78, width: 132, height: 108 };
const PAW: Frame = { left: -18, top: -16, width: 36, height: 34 };
/**
 * Upper limit for pixels per unit in the sculpted canvases; on a larger scale they are stretched
 * instead of sculpted finer.
 */
const FINEST = 1.7;

const GREY = '#8f93ab';
const DARK = '#565a76';
const WHITE = '#fff6ec';
const PINK = '#f0a49c';

const head: readonly Lump[] = [
  { at: [0, 0, 0], size: [54, 42, 40], colour: GREY, join: 8, fur: 2.4 },
  ...[-1, 1].flatMap((side): Lump[] => [
    { at: [side * 34, -38, -4], size: [15, 30, 9], turn: side * 0.34, colour: GREY, join: 10, fur: 2 },
    { at: [side * 34, -36, 4], size: [8, 20, 5], turn: side * 0.34, colour: PINK, join: 4, fur: 1 },
    { at: [side * 22, -4, 31], size: [12.5, 11.5, 9], colour: '#ffd24a', gloss: 1.2 },
    { at: [side * 16, 21, 32], size: [18, 13, 14], colour: WHITE, join: 8, fur: 1.6 },
  ]),
  ...[-14, 0, 14].map(
    (x): Lump => ({ at: [x, -30, 26], size: [3.4, 14, 5], turn: x * 0.012, colour: DARK, join: 7, fur: 1.6 }),
  ),
  { at: [0, 12, 44], size: [6, 4, 4], colour: PINK, gloss: 0.4 },
];

const paw: readonly Lump[] = [
  { at: [0, -2, 0], size: [14, 13, 12], colour: WHITE, join: 4, fur: 1.6 },
  ...[-9, 0, 9].map((x): Lump => ({ at: [x, 7, 5], size: [5.4, 7, 6], colour: WHITE, join: 2, fur: 1.2 })),
];

/** How far the cat has come up behind the bowl, 0 to 1: twice an hour, for less than half a minute. */
export function curiosity({ hour, minute, time }: Moment): number {
  const next = chance(hour + 5);
  // One minute in each half of the hour, 5 to 26 and 33 to 54 for draws from 0 up to 1, so the two
  // never coincide. A draw of 0.5 gives minutes 16 and 44.
  const visits = [Math.floor(5 + next() * 22), Math.floor(33 + next() * 22)];
  if (!visits.includes(minute)) return 0;
  const second = time % 60;
  // The second ramp has its ends swapped, so it falls: the cat rises from second 2 to 3.6, stays
  // up until 20 and is gone at 21.5.
  return soft(2, 3.6, second) * soft(21.5, 20, second);
}

export class Cat {
  private lit: HourLight | null = null;
  private detail = 0;
  private head = document.createElement('canvas');
  private paw = document.createElement('canvas');

  /**
   * Sculpts again when the light or the detail differs from last time. The light is compared by
   * identity, so a caller that passes a new but equal object in each frame pays for two sculptures
   * each time.
   */
  private prepare(light: HourLight, scale: number): void {
    const detail = Math.min(FINEST, scale);
    if (light === this.lit && detail === this.detail) return;
    this.lit = light;
    this.detail = detail;
    const lighting: Lighting = { from: [-0.5, -0.7, 0.6], lamp: light.sun, sky: light.sky, ground: light.sky };
    this.head = sculpt(HEAD, detail, lighting, head);
    this.paw = sculpt(PAW, detail, lighting, paw);
  }

  /** Draws it behind the rim at `x`, `y`; its eyes follow what swims there. */
  drawHead(
    ctx: Ctx,
    light: HourLight,
    rim: readonly [x: number, y: number],
    up: number,
    prey: { x: number; y: number },
  ) {
    this.prepare(light, ctx.getTransform().a);
    // Canvas y grows downwards: at `up` 0 the middle of the head lies 70 below the rim point, at 1
    // it lies 16 above it.
    const [x, y] = [rim[0], rim[1] + 70 - up * 86];
    ctx.drawImage(this.head, x + HEAD.left, y + HEAD.top, HEAD.width, HEAD.height);
    for (const side of [-1, 1]) {
      // These offsets repeat the places of the yellow eye lumps in `head`, 22 to the side and 4
      // up; move both together.
      const eye = [x + side * 22, y - 4] as const;
      const [dx, dy] = [prey.x - eye[0], prey.y - eye[1]];
      // Prey exactly on the eye would give a distance of 0; dividing by 1 instead leaves the pupil
      // in the middle.
      const far = Math.hypot(dx, dy) || 1;
      // What light there is comes back out of them.
      fill(ctx, disc(eye[0], eye[1], 11.6, 10.6), clear('#ffd75a', light.night * 0.85));
      const wide = 5 + light.night * 2;
      fill(ctx, disc(eye[0] + (dx / far) * 5, eye[1] + (dy / far) * 3.4, wide, 7.6), '#17121f');
      fill(ctx, disc(eye[0] - 2.6, eye[1] - 4, 2.2), '#ffffff');
    }
  }

  /**
   * Paws appear in the second half of the rise. At `up` 0.75 `held` is 0.5, so each is drawn at
   * half its height and 4 units higher than where it started.
   */
  drawPaws(ctx: Ctx, [x, y]: readonly [x: number, y: number], up: number): void {
    for (const side of [-1, 1]) {
      const held = soft(0.5, 1, up);
      if (held)
        ctx.drawImage(this.paw, x + side * 74 + PAW.left, y + 14 - held * 8 + PAW.top, PAW.width, PAW.height * held);
    }
  }
}
