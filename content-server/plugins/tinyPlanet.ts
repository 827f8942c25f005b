import { chance } from './kit/chance';
import { createClock, variantOf } from './kit/clock';
import { clear, lighter, mix } from './kit/colour';
import { tinted } from './kit/daylight';
import { glow } from './kit/fairyLights';
import { fill, puffy } from './kit/materials';
import { beatOf, poseAt } from './kit/poses';
import { at, disc } from './kit/shapes';
import type { Stage } from './kit/stage';
import { sunlightAt, sunlit, throwShadow } from './kit/sunlight';
import { type Moment, swing } from './kit/time';
import { type Flyer, flyers } from './tinyPlanet/flyers';
import { around, CENTRE, GROUND, ORBIT } from './tinyPlanet/orbit';
import { planets } from './tinyPlanet/planets';
import { paintClouds, paintSky } from './tinyPlanet/sky';

const HOME = 1.25;
const THING = 1.05;
const FLYER = 1.5;
/** How far a flyer reaches from its middle. */
const REACH = 92;
/** Land is painted for a radius of 134. */
const LAND_SIZE = GROUND / 134;
const LAND_AT = CENTRE * (1 - LAND_SIZE);

/** Nothing grows where the home stands or is about to stand. */
const growsAt = (mark: number, hour: number): boolean => mark !== hour % 12 && mark !== (hour + 1) % 12;

/** A dot for each minute of the hour, where the flyer has been; on the full hour they are quickly taken in. */
function paintTrail(ctx: CanvasRenderingContext2D, from: number, to: number): void {
  for (let minute = from; minute < to; minute += 1)
    around(ctx, (minute / 30) * Math.PI, ORBIT, () => fill(ctx, disc(0, 0, 3.3), '#ffffff'));
}

/** Warm light behind what tells the time, so that it stands out from the night. */
function lantern(ctx: CanvasRenderingContext2D, y: number, reach: number, dark: number): void {
  if (dark === 0) return;
  ctx.save();
  ctx.globalCompositeOperation = 'destination-over';
  glow(ctx, 0, y, reach, '#ffd88a', 0.62 * dark);
  ctx.restore();
}

/** It goes on all the time, and on the full minute it has something to do. */
function paintFlyer(stage: Stage, now: Moment, flyer: Flyer, tint: string, dark: number): void {
  const { ctx } = stage;
  const share = (now.turn + now.settle * 2) / 3;
  const { lean = 0, sink = 0 } = (share < 1 && flyer.turn?.(share)) || {};
  const wobble = Math.sin(now.notice * Math.PI * 6) * 0.1;
  const height = ORBIT - flyer.middle * FLYER + swing(now, 4) * 3;
  around(ctx, now.minuteHand, height, () => {
    if (share < 1) at(ctx, 0, 0, () => flyer.deed?.(ctx, share), 0, FLYER);
    ctx.translate(0, sink);
    // Each pose is painted the way it points, so that light falls on it from above everywhere.
    ctx.rotate(lean + wobble - now.minuteHand);
    const pose = poseAt(now);
    stage.part(`pose ${pose}`, `${now.hour}:${now.minute}`, REACH, (pen) => {
      at(pen, 0, 0, () => flyer.paint(pen, beatOf(pose)), now.minuteHand, FLYER);
      tinted(pen, tint);
      lantern(pen, 0, 56, dark);
    });
  });
}

export default createClock({
  id: 'tinyPlanet',
  name: 'Tiny planet',
  kind: 'analog',
  fps: 16,
  defaultParams: { planet: 'meadow' },
  paint(stage, now, values) {
    const planet = variantOf(planets, values.planet);
    const flyer = variantOf(flyers, planet.flyer);
    const { ctx } = stage;
    const minute = `${now.hour}:${now.minute}`;
    const hour = now.hour + now.minute / 60;
    const light = sunlightAt(hour, planet.night);
    const homeAngle = (hour / 6) * Math.PI;
    const eachThing = (pen: CanvasRenderingContext2D, paint: typeof planet.thing) => {
      for (let mark = 0; mark < 12; mark += 1)
        if (growsAt(mark, now.hour))
          around(pen, (mark / 6) * Math.PI, GROUND - 3, () => paint(pen, mark, chance(mark + 7)), THING);
    };
    // The home moves on once a minute, so it needs no drawing in between.
    const takenIn = now.minute === 0 ? Math.ceil(now.turn * 60) : 0;
    stage.still('scene', `${minute}:${takenIn}`, (still) => {
      const ground = stage.picture('ground', String(now.hour % 12), (pen) => {
        eachThing(pen, planet.thing);
        puffy(pen, disc(CENTRE, CENTRE, GROUND), planet.colour, 22, 0.35);
        pen.save();
        pen.clip(disc(CENTRE, CENTRE, GROUND - 2));
        at(pen, LAND_AT, LAND_AT, () => planet.land(pen), 0, LAND_SIZE);
        pen.restore();
        fill(pen, disc(211, 200, 27, 16, -0.7), clear(lighter(planet.colour, 0.9), 0.28));
      });
      still.drawImage(ground, 0, 0, CENTRE * 2, CENTRE * 2);
      around(still, homeAngle, GROUND - 4, () => planet.home(still), HOME);
      sunlit(still, light);
      if (light.dark > 0) {
        still.save();
        still.globalAlpha = light.dark;
        if (planet.thingLamps) eachThing(still, planet.thingLamps);
        around(
          still,
          homeAngle,
          GROUND - 4,
          () => {
            planet.homeLamps(still);
            lantern(still, -44, 62, light.dark);
          },
          HOME,
        );
        still.restore();
      }
      still.globalCompositeOperation = 'destination-over';
      paintTrail(still, takenIn, now.minute === 0 ? 60 : now.minute - 1);
      paintSky(still, planet.sky, hour);
      throwShadow(still, light);
    });
    const tint = lighter(mix(light.near, light.far, 0.3), light.dark * 0.4);
    if (planet.air) planet.air(ctx, now, stage);
    else paintClouds(stage, now, tint);
    around(ctx, homeAngle, GROUND - 4, () => planet.life?.(ctx, now, stage, light.dark), HOME);
    paintFlyer(stage, now, flyer, tint, light.dark);
  },
});
