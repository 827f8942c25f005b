import { mix } from '../kit/colour';
import { lightHour, tinted } from '../kit/daylight';
import { disc } from '../kit/shapes';
import type { Stage } from '../kit/stage';
import { lampLight, type Sunlight, sunlightAt } from '../kit/sunlight';
import type { Moment } from '../kit/time';

export type Ctx = CanvasRenderingContext2D;

export interface Light extends Sunlight {
  /** The same for the same light. */
  readonly key: string;
  /** What it makes of white on small things. */
  readonly flat: string;
}

export interface Life {
  /** Drawn anew when the light has changed. */
  readonly back: (ctx: Ctx, light: Light) => void;
  /** `beat` counts the seconds of the minute's act. */
  readonly live: (stage: Stage, now: Moment, beat: number, light: Light) => void;
  readonly front?: (ctx: Ctx, light: Light) => void;
}

export function lightAt({ time }: Moment): Light {
  const hour = lightHour(time);
  const light = sunlightAt(hour, lampLight);
  return { ...light, key: String(hour), flat: mix(light.near, light.far, 0.3) };
}

/** A part that moves as a whole, in the light of the hour. */
export function litPart(
  stage: Stage,
  name: string,
  { key, flat }: Light,
  reach: number,
  paint: (ctx: Ctx) => void,
  into = stage.ctx,
): void {
  const draw = (ctx: Ctx) => {
    paint(ctx);
    tinted(ctx, flat);
  };
  stage.part(name, key, reach, draw, into);
}

/** Puts all that is drawn so far into the light of a fire, which is all there is at night. */
export function firelit(ctx: Ctx, { dark, near, far }: Light, x: number, y: number, reach: number): void {
  const k = ctx.canvas.width / 480;
  const light = ctx.createRadialGradient(x * k, y * k, 0, x * k, y * k, reach * k);
  light.addColorStop(0, mix(near, '#ffe6b8', dark));
  light.addColorStop(0.5, mix(near, '#e0a58e', dark));
  light.addColorStop(1, mix(far, '#7468a6', dark));
  tinted(ctx, light);
}

/** Drops or sparks that fly up from a point and fall back; `age` is in seconds. */
export function spray(x: number, y: number, age: number, count: number, size: number): Path2D {
  const drops = new Path2D();
  for (let drop = 0; drop < count; drop += 1) {
    const side = (drop / (count - 1)) * 2 - 1;
    const high = 300 + ((drop * 7) % 5) * 40;
    const round = size * (0.6 + ((drop * 3) % 4) * 0.2) * Math.max(0, 1 - age);
    drops.addPath(disc(x + side * age * 130, y - high * age + 420 * age * age, round));
  }
  return drops;
}
