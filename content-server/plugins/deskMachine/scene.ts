import { beatOf } from '../kit/act';
import { clear, mix } from '../kit/colour';
import { lightHour, tinted } from '../kit/daylight';
import { fill, outward } from '../kit/materials';
import { box, disc } from '../kit/shapes';
import type { Stage } from '../kit/stage';
import { type NightLight, type Sunlight, sunlightAt, sunlit } from '../kit/sunlight';
import type { Digits, Moment } from '../kit/time';

export type Ctx = CanvasRenderingContext2D;

type Paint = (ctx: Ctx) => void;

/** A dark room: what a machine's own lamps shine on stands out from it. */
const dusk: NightLight = ['#b9b0dc', '#8a81b4'];

export interface Scene {
  readonly stage: Stage;
  readonly ctx: Ctx;
  readonly now: Moment;
  /** Seconds from the full minute, as `beatOf` counts them. */
  readonly beat: number;
  /** What the hour makes of white on all that moves; a lamp is always near it. */
  readonly light: string;
  /** Draws a part of the housing in the light of the hour. `glow` is what its own lamps add once it's dark. */
  housing(name: string, paint: Paint, glow?: Paint): void;
  /** The same for what moves as a whole, drawn around a point of its own. */
  piece(name: string, key: string, reach: number, paint: Paint): void;
}

export type Machine = (scene: Scene) => void;

export function sceneOf(stage: Stage, now: Moment): Scene {
  const sun = sunlightAt(lightHour(now.time), dusk);
  const light = mix(sun.near, '#fff0dc', sun.dark * 0.94);
  const look = `${sun.near}${sun.far}${sun.side.toFixed(2)}`;
  return {
    stage,
    ctx: stage.ctx,
    now,
    beat: beatOf(now),
    light,
    housing: (name, paint, glow) =>
      stage.still(name, look, (still) => {
        paint(still);
        if (glow && sun.dark > 0) lampLit(still, sun, glow);
        else sunlit(still, sun);
      }),
    piece: (name, key, reach, paint) =>
      stage.part(name, `${key}/${look}`, reach, (still) => {
        paint(still);
        tinted(still, light);
      }),
  };
}

/** The light of the room and of the lamps, as one picture that falls on the housing: dark screens stay dark. */
function lampLit(ctx: Ctx, sun: Sunlight, glow: Paint): void {
  const { canvas } = ctx;
  const map = document.createElement('canvas');
  map.width = canvas.width;
  map.height = canvas.height;
  const lights = map.getContext('2d');
  if (!lights) return;
  fill(lights, box(0, 0, map.width, map.height), '#ffffff');
  sunlit(lights, sun);
  lights.setTransform(ctx.getTransform());
  lights.globalAlpha = sun.dark;
  glow(lights);
  const pattern = ctx.createPattern(map, 'no-repeat');
  if (pattern) tinted(ctx, pattern);
}

/** Light that falls from a lamp on what lies around it. */
export const shine = (ctx: Ctx, x: number, y: number, radius: number, colour: string, power = 0.5): void =>
  fill(ctx, disc(x, y, radius), outward(ctx, x, y, radius, clear(colour, power), clear(colour, 0)));

/** The numerals on a display that changes a moment after the full minute. */
export const digitsAt = ({ now, beat }: Scene, changesAt: number): Digits =>
  beat >= 0 && beat < changesAt ? now.before : now.digits;
