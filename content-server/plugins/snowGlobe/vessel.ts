import { chance } from '../kit/chance';
import type { SceneLight } from '../kit/heavens';
import { dot, puffy } from '../kit/materials';
import { moved, shape } from '../kit/shapes';
import type { Stage } from '../kit/stage';
import { cycle, type Moment, swing } from '../kit/time';

export type Ctx = CanvasRenderingContext2D;

/** A numeral during its change. The context stands in its middle. */
export interface Numeral {
  readonly old: number;
  readonly fresh: number;
  readonly write: (digit: number, colour?: string) => void;
}

export interface Vessel {
  readonly glass: Path2D;
  /** Streaks of light on the glass. */
  readonly shine: string;
  readonly sky: (ctx: Ctx, light: SceneLight) => void;
  /** What stands in the glass, as it looks at noon. */
  readonly things?: (ctx: Ctx) => void;
  /** What shines by itself. */
  readonly lamps?: (ctx: Ctx, dark: number) => void;
  /** What moves. `beat` counts the seconds of the change, `dark` is 1 at night. */
  readonly live: (stage: Stage, now: Moment, beat: number, dark: number) => void;
  readonly back?: (ctx: Ctx) => void;
  readonly front: (ctx: Ctx) => void;
  /** What moves in front of all that. */
  readonly outside?: (stage: Stage, now: Moment, beat: number) => void;
  /** How far an unseen hand tips the whole thing. */
  readonly tip?: (beat: number) => number;
  readonly time: {
    readonly y: number;
    readonly size: number;
    readonly colour: string;
    readonly carved?: boolean;
    /** Draws a numeral, or the colon, that isn't printed. */
    readonly write?: (ctx: Ctx, sign: number | ':') => void;
  };
  readonly change: (ctx: Ctx, beat: number, numeral: Numeral) => void;
}

export const fir = (x: number, y: number, size: number): Path2D =>
  moved(shape('M0 -104L24 -68H13L36 -36H20L46 2H-46L-20 -36H-36L-13 -68H-24Z'), x, y, 0, size);

/** Flakes that fall, and whirl about the middle of their area when it is stirred up. */
export function snow(
  ctx: Ctx,
  now: Moment,
  count: number,
  [x, y, width, height]: readonly [number, number, number, number],
  size: number,
  stir = 0,
): void {
  const next = chance(count);
  for (let index = 0; index < count; index += 1) {
    const left = x + next() * width + swing(now, 4, next()) * 12;
    const top = y + cycle(now, 4, next()) * height;
    const angle = (cycle(now, 2, next()) + index / count) * Math.PI * 2;
    const far = 0.2 + next() * 0.8;
    const round = size * (0.6 + next()) * (1 + stir * 0.5);
    const flakeX = left + (x + (0.5 + Math.cos(angle) * far * 0.48) * width - left) * stir;
    const flakeY = top + (y + (0.5 + Math.sin(angle) * far * 0.48) * height - top) * stir;
    dot(ctx, flakeX, flakeY, '#ffffff', round);
  }
}

/** A base with slanting sides; `wide` is half its upper edge. */
export function plinth(ctx: Ctx, colour: string, wide: number, flare = 26): void {
  const foot = wide + flare;
  const path = shape(
    `M${250 - wide} 338H${230 + wide}C${236 + wide} 338 ${240 + wide} 342 ${241 + wide} 348L${240 + foot} 444C${240 + foot} 454 ${234 + foot} 460 ${224 + foot} 460H${256 - foot}C${246 - foot} 460 ${240 - foot} 454 ${240 - foot} 444L${239 - wide} 348C${240 - wide} 342 ${244 - wide} 338 ${250 - wide} 338Z`,
  );
  puffy(ctx, path, colour, 11, 0.3);
}
