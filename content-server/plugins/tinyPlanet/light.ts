import { lighter, mix } from '../kit/colour';
import { tinted } from '../kit/daylight';
import { glow } from '../kit/fairyLights';
import { type NightLight, sunlightAt } from '../kit/sunlight';

type Ctx = CanvasRenderingContext2D;

/** Light behind what tells the time, so that it stands out from the sky; warm at night. */
export function lantern(ctx: Ctx, y: number, reach: number, colour: string, power: number): void {
  if (power === 0) return;
  ctx.save();
  ctx.globalCompositeOperation = 'destination-over';
  glow(ctx, 0, y, reach, colour, power);
  ctx.restore();
}

/** Puts somebody who is drawn around 0 into the light of an hour, with a lantern at night at this height. */
export function lit(ctx: Ctx, hour: number, night: NightLight, lanternAt?: number): void {
  const { near, far, dark } = sunlightAt(hour, night);
  tinted(ctx, lighter(mix(near, far, 0.3), dark * 0.62));
  if (lanternAt !== undefined) lantern(ctx, lanternAt, 44, '#ffd88a', 0.8 * dark);
}
