import type { SceneLight } from '../kit/heavens';
import type { Pixels } from '../kit/pixels';
import { cycle, type Moment, swing } from '../kit/time';

/** A lamp that is lit at dusk, and how far it reaches. */
export type Lamp = readonly [x: number, y: number, reach: number];

export interface Scene {
  /** What lies behind all the rest, in the colours of the hour. */
  readonly sky?: (p: Pixels, light: SceneLight) => void;
  /** What stands still, as it looks at noon. */
  readonly still: (p: Pixels) => void;
  /** What moves, as it looks at noon. `beat` counts the seconds of the change. */
  readonly live?: (p: Pixels, now: Moment, beat: number, dark: number) => void;
  readonly lamps: readonly Lamp[];
  /** What keeps its colours at night, the time above all. `dark` is 1 at night. */
  readonly lit: (p: Pixels, now: Moment, beat: number, dark: number) => void;
  /** What floats in front, drawn after the outline. */
  readonly front?: (p: Pixels, now: Moment, beat: number, dark: number) => void;
  /** How many pixels the whole picture hangs above its place. */
  readonly lift?: (now: Moment) => number;
  /** The picture covers its whole square and needs no outline. */
  readonly full?: boolean;
}

export const step = (now: Moment, period: number, reach: number, phase = 0): number =>
  Math.round(swing(now, period, phase) * reach);

export function waves(
  p: Pixels,
  now: Moment,
  y: number,
  [from, to, bottom]: readonly [from: number, to: number, bottom: number],
  colours: readonly [string, string, string],
): void {
  p.box(from, y, to - from, bottom - 1 - y, colours[0]);
  p.box(from + 2, bottom - 2, to - from - 4, 2, colours[0]);
  const shift = Math.floor(cycle(now, 4) * 8);
  for (let x = from; x < to; x += 1) {
    if ((x + shift) % 8 < 3) p.box(x, y - 1, 1, 1, colours[0]);
    if ((x + shift) % 8 === 1) p.box(x, y - 1, 1, 1, colours[2]);
  }
  for (let row = y + 3; row < bottom - 2; row += 4) {
    for (let x = from + 2; x < to - 3; x += 8) {
      const left =
        from + 2 + ((x - from - 2 + shift * (row % 8 === 0 ? 1 : -1) + (row % 3) * 3 + 16) % (to - from - 7));
      p.box(left, row, 4, 1, colours[row % 8 === 0 ? 2 : 1]);
    }
  }
}
