import { type Plate, plates } from './clayRound/plates';
import { crumbs } from './clayRound/rims';
import { around, CENTRE } from './clayRound/round';
import type { Figure, Scene } from './clayRound/surprise';
import { walkers } from './clayRound/walkers';
import { during } from './kit/act';
import { createClock, variantOf } from './kit/clock';
import { lighter, mix } from './kit/colour';
import { lightHour, tinted } from './kit/daylight';
import { occasionOf } from './kit/occasion';
import { beatOf, directionOf, poseAt, smooth } from './kit/poses';
import { at, box, disc, together } from './kit/shapes';
import type { Stage } from './kit/stage';
import { lampLight, moonEdge, moonLight, type Sunlight, sunlightAt, sunlit, throwShadow } from './kit/sunlight';
import type { Moment } from './kit/time';

type Ctx = CanvasRenderingContext2D;

const SIZE = 1.12;
/** How far a walker of the usual size reaches from its middle. */
const REACH = 84;
/** Steps in which it begins and ends what only it can do. */
const ACTS = 4;
const DAY = 24 * 60;
const EDGE = CENTRE * 2;

const lightOn = (plate: Plate, hour: number): Sunlight => sunlightAt(hour, plate.isOutdoors ? moonLight : lampLight);

/** The plate as it lies there through one minute of the day. */
function paintScene(ctx: Ctx, stage: Stage, plate: Plate, minute: number): void {
  const light = lightOn(plate, minute / 60);
  const hourHand = (minute / 360) * Math.PI;
  const done = minute % 60;
  ctx.drawImage(stage.picture('plate', '', plate.paint), 0, 0, EDGE, EDGE);
  around(12, plate.marksAt, (x, y, angle, hour) => {
    const isGone = Math.cos(angle - hourHand) > Math.cos(plate.gap ?? 0);
    if (!isGone) at(ctx, x, y, () => plate.mark(ctx, hour), angle);
  });
  plate.rim(ctx, done, stage);
  at(ctx, CENTRE, CENTRE, () => plate.hour(ctx), hourHand);
  at(ctx, CENTRE, CENTRE, () => plate.hub?.(ctx));
  sunlit(ctx, light);
  moonEdge(ctx, light);
  if (light.dark > 0) {
    ctx.save();
    ctx.globalAlpha = light.dark ** 2;
    plate.night?.(ctx, hourHand, done, stage);
    ctx.restore();
  }
  throwShadow(ctx, light);
}

/** Where the new minute already shows: around what it does to the rim, and at the full hour all the way back. */
function changedBy({ minute, turn }: Moment, plate: Plate): Path2D {
  if (minute > 0) {
    const angle = ((minute - 0.5) / 30) * Math.PI;
    const out = plate.crumbs ? 226 : 184;
    return disc(CENTRE + Math.sin(angle) * out, CENTRE - Math.cos(angle) * out, turn * 80);
  }
  const path = new Path2D();
  path.moveTo(CENTRE, CENTRE);
  path.arc(CENTRE, CENTRE, EDGE, -(turn * 2 + 0.5) * Math.PI, -Math.PI / 2);
  return path;
}

export default createClock({
  id: 'clayRound',
  name: 'Clay round',
  kind: 'analog',
  fps: 16,
  defaultParams: { plate: 'cheese', walker: 'mouse' },
  paint(stage, now, values) {
    const plate = variantOf(plates, values.plate);
    const walker = variantOf(walkers, values.walker);
    const { ctx } = stage;
    const { size = 1 } = walker;
    const minute = now.hour * 60 + now.minute;
    // Two minutes take turns, so that the change draws neither of them again.
    const sceneOf = (time: number) =>
      stage.picture(`scene ${time % 2}`, String(time), (still) => paintScene(still, stage, plate, time));
    // The next one is painted before anybody stirs.
    if (now.second > 55) sceneOf((minute + 1) % DAY);
    const show = (time: number) => ctx.drawImage(sceneOf(time), 0, 0, EDGE, EDGE);
    if (now.turn < 1) {
      const changed = changedBy(now, plate);
      ctx.save();
      ctx.clip(changed);
      show(minute);
      ctx.restore();
      // Added up, the two leave no seam.
      ctx.save();
      ctx.clip(together(changed, box(0, 0, EDGE, EDGE)), 'evenodd');
      ctx.globalCompositeOperation = 'lighter';
      show((minute + DAY - 1) % DAY);
      ctx.restore();
    } else show(minute);

    // The walker takes its steps before the full minute, and does its work on it.
    const place = ((now.minute + smooth(now.notice)) / 30) * Math.PI;
    const hour = lightHour(now.time);
    const lit = (pen: Ctx, paint: () => void) => {
      paint();
      const { near, far, dark } = lightOn(plate, hour);
      // Who tells the minute keeps some colour of its own in the dark.
      tinted(pen, lighter(mix(near, far, 0.3), dark * 0.6));
    };
    const { surprise } = plate;
    const occasion = occasionOf(now, surprise.seed, surprise.seconds);
    const figure: Figure = (name, reach, paint) =>
      stage.part(name, String(hour), reach, (pen) => lit(pen, () => paint(pen)));
    const busy = occasion ? during(occasion.since, 0, surprise.seconds, 0.3) : 0;
    plate.live?.({ ctx, now, place, busy, figure });
    if (plate.crumbs && now.minute > 0 && now.settle < 1)
      crumbs(ctx, place, (now.turn + now.settle * 2) / 3, plate.crumbs);

    const event: Scene | null = occasion && {
      ctx,
      time: occasion.since,
      luck: occasion.luck,
      place,
      hour: now.hourHand,
      figure,
    };
    if (event) surprise.under?.(event);
    const isBusy = now.notice > 0 || now.settle < 0.7;
    const { x = 0, y = 0, turn = 0, stir = Number(isBusy), act = 0 } = (event && surprise.bearing(event)) || {};
    const heading = walker.facesOut ? Math.PI / 2 : 0;
    const facing = place - heading + turn;
    // Whoever turns round is painted anew for the way back only.
    const isBack = Math.abs(turn) > Math.PI / 2;
    const direction = directionOf((now.minute / 30) * Math.PI - heading) + (isBack ? Math.PI : 0);
    const lunge = Math.sin(Math.min(1, now.turn * 1.5) * Math.PI) * 12 - now.notice * 6;
    at(
      ctx,
      CENTRE + Math.sin(place) * plate.path + Math.cos(facing) * lunge + x,
      CENTRE - Math.cos(place) * plate.path + Math.sin(facing) * lunge + y,
      () => {
        const acting = Math.round(act * ACTS) / ACTS;
        // Busy, it does the same thing every second.
        const pose = poseAt(now) % (stir || acting || isBack ? 8 : 16);
        const beat = beatOf(pose);
        const held = { beat, step: isBusy ? beat : 0, stir, act: acting };
        const name = `${stir}${isBack}${acting}${isBusy} ${pose}`;
        stage.part(name, `${direction.toFixed(1)} ${hour}`, REACH * size, (pen) =>
          lit(pen, () => at(pen, 0, 0, () => walker.paint(pen, held), direction, SIZE * size)),
        );
      },
      facing - direction,
    );
    if (event) surprise.over?.(event);
  },
});
