import { chance } from '../kit/chance';
import { tinted } from '../kit/daylight';
import { glow } from '../kit/fairyLights';
import { roomLight, type SceneLight, sceneLight } from '../kit/heavens';
import { paper } from '../kit/materials';
import { at, moved, shape } from '../kit/shapes';
import { EDGE, type Stage } from '../kit/stage';
import type { Moment } from '../kit/time';

export type Ctx = CanvasRenderingContext2D;

/** All that a moment of the play depends on. */
export interface Show {
  readonly stage: Stage;
  readonly now: Moment;
  /** Seconds of the act that changes the minute, as `beatOf` counts them. */
  readonly beat: number;
  readonly light: SceneLight;
}

/** A numeral during its change. The context stands in its middle. */
export interface Numeral {
  readonly old: number;
  readonly fresh: number;
  /** Whether it is the one that changes every minute. */
  readonly isLast: boolean;
  readonly show: (digit: number, thread?: number) => void;
}

export interface Play {
  readonly opening: Path2D;
  readonly day: readonly string[];
  readonly night: readonly string[];
  /** Where sun and moon cross the stage: the height at which they come up, and how high they get. */
  readonly orbit: { readonly colour: string; readonly low: number; readonly high: number };
  readonly scene: (show: Show) => void;
  readonly frame: (ctx: Ctx) => void;
  /** It stands in the night of the scene, and in no room. */
  readonly isOutside?: true;
  /** Lamps on the frame. */
  readonly lamps?: (ctx: Ctx, dark: number) => void;
  /** Who plays in front of the stage. */
  readonly front?: (show: Show) => void;
  readonly digits: {
    /** Their middle. */
    readonly y: number;
    readonly colour: string;
    /** The card behind them. */
    readonly back: string;
    /** Numerals that don't hang on threads stand on the frame. */
    readonly stand?: boolean;
  };
  readonly change: (show: Show, numeral: Numeral) => void;
}

/** A sheet with a cut upper edge that reaches below the opening. */
export function ridge(seed: number, y: number, height: number, step: number): Path2D {
  const next = chance(seed);
  const path = new Path2D();
  path.moveTo(-60, 520);
  path.lineTo(-60, y);
  for (let x = -60; x < 540; x += step) {
    path.quadraticCurveTo(x + step * 0.5, y - height * (0.5 + next()), x + step, y + (next() - 0.5) * height * 0.5);
  }
  path.lineTo(540, 520);
  path.closePath();
  return path;
}

export function peaks(seed: number, y: number, height: number, step: number): Path2D {
  const next = chance(seed);
  const path = new Path2D();
  path.moveTo(-60, 520);
  for (let x = -60; x < 560; x += step) {
    path.lineTo(x, y + next() * height * 0.2);
    path.lineTo(x + step * (0.4 + next() * 0.2), y - height * (0.55 + next() * 0.45));
  }
  path.lineTo(560, 520);
  path.closePath();
  return path;
}

function waves(y: number, step: number): Path2D {
  const path = new Path2D();
  path.moveTo(-60, 520);
  path.lineTo(-60, y);
  for (let x = -60; x < 540; x += step) {
    path.bezierCurveTo(
      x + step * 0.2,
      y - step * 0.5,
      x + step * 0.75,
      y - step * 0.5,
      x + step * 0.8,
      y - step * 0.12,
    );
    path.quadraticCurveTo(x + step * 0.84, y, x + step, y);
  }
  path.lineTo(540, 520);
  path.closePath();
  return path;
}

export const fir = (x: number, y: number, size: number): Path2D =>
  moved(shape('M0 -100L22 -66H12L32 -36H18L42 0H7V16H-7V0H-42L-18 -36H-32L-12 -66H-22Z'), x, y, 0, size);

export const cloud = (x: number, y: number, size: number): Path2D =>
  moved(
    shape('M-50 14C-68 14 -68 -10 -48 -10C-46 -32 -14 -38 -4 -20C10 -36 42 -26 38 -6C58 -8 62 14 44 14Z'),
    x,
    y,
    0,
    size,
  );

/** Copies what lies between two heights of a square picture: clear and covered paper would cost as much as the rest. */
function copyBetween(ctx: Ctx, picture: HTMLCanvasElement, edge: number, x: number, top: number, foot: number): void {
  const { width, height } = picture;
  const [from, to] = [Math.max(0, top), Math.min(edge, foot)].map((y) => Math.floor((y / edge) * height));
  if (from === undefined || to === undefined) return;
  const k = edge / height;
  ctx.drawImage(picture, 0, from, width, to - from, x, from * k, edge, (to - from) * k);
}

interface Rail {
  readonly x?: number;
  /** Nothing of the sheet lies higher. */
  readonly top?: number;
  /** Further down, other sheets cover it. */
  readonly foot?: number;
  /** What on it shines by itself. */
  readonly lamps?: (ctx: Ctx, dark: number) => void;
  readonly edge?: number;
}

/** A sheet that is drawn once for the light of the hour and slides a little: paper scenery moves on rails. */
export function sheet(
  { stage, light }: Show,
  name: string,
  paint: (ctx: Ctx) => void,
  { x = 0, top = 0, lamps, edge = EDGE, foot = edge }: Rail = {},
): void {
  const picture = stage.shown(name, light.tint, edge, (ctx) => {
    paint(ctx);
    tinted(ctx, sceneLight(light));
    lamps?.(ctx, light.dark);
  });
  copyBetween(stage.ctx, picture, edge, x, top, foot);
}

/** A part that moves as a whole. Who plays stands in the light of the lamps. */
export function figure(
  { stage, light }: Show,
  name: string,
  reach: number,
  paint: (ctx: Ctx) => void,
  lamps?: (ctx: Ctx, dark: number) => void,
): void {
  stage.part(name, light.tint, reach, (ctx) => {
    paint(ctx);
    tinted(ctx, roomLight(light));
    lamps?.(ctx, light.dark);
  });
}

/** A sheet of waves on its rail. */
export function sea(show: Show, name: string, x: number, y: number, step: number, colour: string): void {
  sheet(show, name, (ctx) => paper(ctx, waves(y, step), colour), { x, top: y - step * 0.6 - 10 });
}

/** The glow of a lamp on the frame; it falls on the paper and not on the desktop behind. */
export function shine(ctx: Ctx, x: number, y: number, reach: number, colour: string, power: number): void {
  if (power <= 0) return;
  ctx.globalCompositeOperation = 'source-atop';
  glow(ctx, x, y, reach, colour, power);
  ctx.globalCompositeOperation = 'source-over';
}

/** Frames are cut out around the opening. */
export function around(ctx: Ctx, opening: Path2D, paint: () => void): void {
  const all = new Path2D();
  all.rect(0, 0, EDGE, EDGE);
  all.addPath(opening);
  ctx.save();
  ctx.clip(all, 'evenodd');
  paint();
  ctx.restore();
}

/** Pulls a numeral up on its thread, or lets one down; `share` 1 is out of sight. */
export function hoist(ctx: Ctx, share: number, paint: () => void): void {
  if (share < 1) at(ctx, 0, -share * 270, paint);
}
