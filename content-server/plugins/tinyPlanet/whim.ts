import { lightHour } from '../kit/daylight';
import type { Stage } from '../kit/stage';
import type { NightLight } from '../kit/sunlight';
import type { Moment } from '../kit/time';
import { lit } from './light';
import { around, CENTRE, GROUND } from './orbit';

export type Ctx = CanvasRenderingContext2D;

/** How somebody stands off its place: away from the ground, to the right along it, leant over, stretched. */
export interface Shift {
  readonly lift?: number;
  readonly aside?: number;
  readonly lean?: number;
  readonly tall?: number;
}

/** A moment of a whim. */
export interface Scene {
  readonly stage: Stage;
  readonly now: Moment;
  readonly second: number;
  /** A number between 0 and 1 that is another one each time. */
  readonly luck: number;
  /** Where the home stands, in radians. */
  readonly home: number;
  readonly night: NightLight;
}

/** What happens on a planet when nobody expects it. */
export interface Whim {
  /** One with which none comes while posters and clips are taken. */
  readonly seed: number;
  readonly seconds: number;
  readonly home?: (scene: Scene) => Shift;
  /** What of the home lies higher than this comes off. Where it was, only the neck stays, without the hat's shadow. */
  readonly hat?: { readonly above: number; readonly neck?: number; readonly move: (scene: Scene) => Shift };
  readonly flyer?: (scene: Scene) => Shift;
  /** Seconds by which what moves about the home is ahead. */
  readonly haste?: (second: number) => number;
  /** Who comes out from behind the home, who is under its hat, and who is in front of it. */
  readonly behind?: (scene: Scene) => void;
  readonly under?: (scene: Scene) => void;
  readonly front?: (scene: Scene) => void;
}

/** Paints with its zero on the ground `aside` of the home, or so high above it, and the sky up. */
export function stand({ stage, home }: Scene, aside: number, high: number, paint: () => void, size = 1): void {
  around(stage.ctx, home + aside, GROUND - 2 + high, paint, size);
}

/** A part of somebody, drawn once for the light of the hour. At night there is a lantern at its `middle`. */
export function limb(
  { stage, now, night }: Scene,
  name: string,
  reach: number,
  paint: (ctx: Ctx) => void,
  middle?: number,
): void {
  const hour = lightHour(now.time);
  stage.part(name, String(hour), reach, (pen) => {
    paint(pen);
    lit(pen, hour, night, middle);
  });
}

/** Runs `paint` in the measure of the whole planet, with what stands at the home, from so high up, off its place. */
function shifted(scene: Scene, high: number, { lift = 0, aside = 0, lean = 0, tall = 1 }: Shift, paint: () => void) {
  const { ctx } = scene.stage;
  stand(scene, 0, high, () => {
    ctx.translate(aside, -lift);
    ctx.rotate(lean);
    ctx.scale(1 / tall, tall);
    ctx.translate(0, GROUND - 2 + high);
    ctx.rotate(-scene.home);
    ctx.translate(-CENTRE, -CENTRE);
    paint();
  });
}

/** How far a home reaches: to both sides, down and up. */
const [WIDE, LOWEST, HIGHEST] = [70, -40, 130] as const;

/** Draws what stands higher over the ground than `from`, and lower than `to`. */
function between(scene: Scene, from: number, to: number, paint: () => void, wide: number = WIDE): void {
  const { ctx } = scene.stage;
  ctx.save();
  const matrix = ctx.getTransform();
  stand(scene, 0, 0, () => {
    ctx.beginPath();
    ctx.rect(-wide, -to, wide * 2, to - from);
  });
  ctx.setTransform(matrix);
  ctx.clip();
  paint();
  ctx.restore();
}

/** The home as it is moved by a whim, with what goes on about it. */
export function playHome(scene: Scene, { home, hat, under }: Whim, paint: () => void, live: () => void): void {
  shifted(scene, 0, home?.(scene) ?? {}, () => {
    const off = hat?.move(scene);
    if (hat) between(scene, LOWEST, hat.above, paint, off?.lift ? hat.neck : WIDE);
    else paint();
    live();
    if (!hat || !off) return;
    under?.(scene);
    shifted(scene, hat.above, off, () => between(scene, hat.above, HIGHEST, paint));
  });
}
