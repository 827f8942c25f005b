import { chance } from './kit/chance';
import { createClock, variantOf } from './kit/clock';
import { clear, lighter, mix } from './kit/colour';
import { daylightAt, lightHour } from './kit/daylight';
import { fill, puffy } from './kit/materials';
import { APART, occasionOf } from './kit/occasion';
import { beatOf, directionOf, poseAt } from './kit/poses';
import { at, disc, together } from './kit/shapes';
import type { Stage } from './kit/stage';
import { sunlightAt, sunlit, throwShadow } from './kit/sunlight';
import { type Moment, swing } from './kit/time';
import { type Flyer, flyers } from './tinyPlanet/flyers';
import { lantern, lit } from './tinyPlanet/light';
import { around, CENTRE, FLIGHT, GROUND, ORBIT } from './tinyPlanet/orbit';
import { type Planet, planets } from './tinyPlanet/planets';
import { paintClouds, paintSky } from './tinyPlanet/sky';
import { playHome, type Scene, type Shift } from './tinyPlanet/whim';

type Ctx = CanvasRenderingContext2D;

const THING = 0.72;
/** How far a flyer reaches from its middle. */
const REACH = 84;
/** Land is painted for a radius of 134. */
const LAND_SIZE = GROUND / 134;
const LAND_AT = CENTRE * (1 - LAND_SIZE);

/** Nothing grows beside the home, so that it is seen from afar. */
const growsAt = (mark: number, hour: number): boolean => (mark - hour + 25) % 12 > 3;

/** What stands out from the planet's sky. */
const inkOf = ({ heaven }: Planet, hour: number): string => heaven?.ink?.(hour) ?? '#ffffff';

/** A dot for each minute of the hour, where the flyer has been. */
function paintTrail(ctx: Ctx, ink: string, from: number, to: number): void {
  const dots: Path2D[] = [];
  for (let minute = from; minute < to; minute += 1) {
    const angle = (minute / 30) * Math.PI;
    const size = minute % 5 ? 4.4 : 7;
    dots.push(disc(CENTRE + Math.sin(angle) * ORBIT, CENTRE - Math.cos(angle) * ORBIT, size));
  }
  fill(ctx, together(...dots), ink);
}

/** The planet with what stands on it at this hour, without its home. */
function paintGround(ctx: Ctx, planet: Planet, hour: number): void {
  eachThing(ctx, hour, planet.thing);
  // In the haze of its air, all of it stands back behind the home.
  ctx.save();
  ctx.globalCompositeOperation = 'source-atop';
  fill(ctx, disc(CENTRE, CENTRE, CENTRE), clear(lighter(planet.sky, 0.45), 0.26));
  ctx.restore();
  puffy(ctx, disc(CENTRE, CENTRE, GROUND), planet.colour, 18, 0.35);
  ctx.save();
  ctx.clip(disc(CENTRE, CENTRE, GROUND - 2));
  at(ctx, LAND_AT, LAND_AT, () => planet.land(ctx), 0, LAND_SIZE);
  ctx.restore();
  fill(ctx, disc(221, 214, 18, 10, -0.7), clear(lighter(planet.colour, 0.9), 0.28));
}

function eachThing(ctx: Ctx, hour: number, paint: Planet['thing']): void {
  for (let mark = 0; mark < 12; mark += 1)
    if (growsAt(mark, hour))
      around(ctx, (mark / 6) * Math.PI, GROUND - 2, () => paint(ctx, mark, chance(mark + 7)), THING);
}

/** Paints where the home stands at a minute of the day. */
const atHome = (ctx: Ctx, planet: Planet, time: number, paint: () => void): void =>
  around(ctx, (time / 360) * Math.PI, GROUND - 2, paint, planet.homeSize);

/** The home in its light, on a picture of its own: it may leave its place. */
function paintHome(ctx: Ctx, planet: Planet, time: number): void {
  const light = sunlightAt(time / 60, planet.night);
  const draw = () => atHome(ctx, planet, time, () => planet.home(ctx));
  draw();
  sunlit(ctx, light);
  if (light.dark === 0) return;
  // Whoever is at home has light around the house too.
  ctx.globalAlpha = light.dark * 0.5;
  draw();
  ctx.globalAlpha = light.dark;
  atHome(ctx, planet, time, () => planet.homeLamps(ctx));
}

const homeOf = (stage: Stage, planet: Planet, time: number): HTMLCanvasElement =>
  stage.picture(`home ${time % 2}`, String(time), (ctx) => paintHome(ctx, planet, time));

/** How far the home and its light reach from its middle. */
const AROUND_HOME = 92;

/** Draws only the piece of the picture that the home stands on. */
function drawHome(ctx: Ctx, picture: HTMLCanvasElement, angle: number): void {
  const k = picture.width / (CENTRE * 2);
  const wide = Math.ceil(AROUND_HOME * 2 * k);
  const [x, y] = [Math.sin(angle), -Math.cos(angle)].map((way) =>
    Math.floor((CENTRE + way * (GROUND + 40) - AROUND_HOME) * k),
  ) as [number, number];
  ctx.drawImage(picture, x, y, wide, wide, x / k, y / k, wide / k, wide / k);
}

/** All that stands still through one minute of the day, with or without the home. */
function paintScene(ctx: Ctx, stage: Stage, planet: Planet, time: number, isHome: boolean): void {
  const hour = time / 60;
  const [full, minute] = [Math.floor(hour), time % 60];
  const light = sunlightAt(hour, planet.night);
  atHome(ctx, planet, time, () => puffy(ctx, disc(0, 20, 52, 22), planet.colour, 8, 0));
  const ground = stage.picture('ground', String(full % 12), (pen) => paintGround(pen, planet, full));
  ctx.drawImage(ground, 0, 0, CENTRE * 2, CENTRE * 2);
  sunlit(ctx, light);
  if (light.dark > 0 && planet.thingLamps) {
    ctx.save();
    ctx.globalAlpha = light.dark * 0.45;
    eachThing(ctx, full, planet.thingLamps);
    ctx.restore();
  }
  if (isHome) ctx.drawImage(homeOf(stage, planet, time), 0, 0, CENTRE * 2, CENTRE * 2);
  const ink = inkOf(planet, hour);
  const halo = mix(ink, '#ffd88a', light.dark);
  atHome(ctx, planet, time, () => lantern(ctx, -38, 64, halo, 0.55 + 0.15 * light.dark));
  ctx.globalCompositeOperation = 'destination-over';
  if (minute > 0) paintTrail(ctx, ink, 0, minute - 1);
  const { heaven } = planet;
  if (heaven) {
    const sky = stage.picture('sky', String(time), (pen) => heaven.paint(pen, hour));
    ctx.drawImage(sky, 0, 0, CENTRE * 2, CENTRE * 2);
  } else paintSky(ctx, planet.sky, hour, () => planet.air || paintClouds(ctx, hour));
  throwShadow(ctx, light);
}

/** It goes on all the time, and on the full minute it has something to do. */
function paintFlyer(stage: Stage, now: Moment, flyer: Flyer, planet: Planet, whim: Shift): void {
  const { ctx } = stage;
  const share = (now.turn + now.settle * 2) / 3;
  const { lean = whim.lean ?? 0, sink = -(whim.lift ?? 0) } = (share < 1 && flyer.turn?.(share)) || {};
  const wobble = Math.sin(now.notice * Math.PI * 6) * 0.1;
  const height = FLIGHT - flyer.middle * flyer.size + swing(now, 4) * 2;
  const hour = lightHour(now.time);
  const direction = directionOf(now.minuteHand);
  around(ctx, now.minuteHand, height, () => {
    if (share < 1) at(ctx, 0, 0, () => flyer.deed?.(ctx, share), 0, flyer.size);
    ctx.translate(0, sink);
    // Each pose is painted the way it points, so that light falls on it from above everywhere.
    ctx.rotate(lean + wobble - direction);
    const pose = poseAt(now);
    stage.part(`pose ${pose}`, `${direction.toFixed(1)} ${hour}`, REACH, (pen) => {
      at(pen, 0, 0, () => flyer.paint(pen, beatOf(pose)), direction, flyer.size);
      lit(pen, hour, planet.night, 0);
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
    const { ctx } = stage;
    const time = now.hour * 60 + now.minute;
    const sceneOf = (minute: number) =>
      stage.picture(`scene ${minute % 2}`, String(minute), (pen) => paintScene(pen, stage, planet, minute, true));
    const { whim } = planet;
    const occasion = occasionOf(now, whim.seed, whim.seconds, APART);
    const scene: Scene | null = occasion && {
      ...{ stage, now, luck: occasion.luck, night: planet.night },
      ...{ second: occasion.since, home: (time / 360) * Math.PI },
    };
    if (scene) {
      stage.still('bare', String(time), (pen) => paintScene(pen, stage, planet, time, false));
      whim.behind?.(scene);
    } else ctx.drawImage(sceneOf(time), 0, 0, CENTRE * 2, CENTRE * 2);
    // The next one is painted before anybody stirs.
    if (now.second > 55) sceneOf((time + 1) % 1440);
    // On the full hour the dots are quickly taken in.
    if (now.minute === 0 && now.turn < 1) paintTrail(ctx, inkOf(planet, now.hour), Math.ceil(now.turn * 60), 60);
    planet.air?.(ctx, now, stage);
    const { dark } = daylightAt(time / 60);
    const ahead = scene ? (whim.haste?.(scene.second) ?? 0) : 0;
    const live = () =>
      atHome(ctx, planet, time, () => planet.life?.(ctx, { ...now, time: now.time + ahead }, stage, dark));
    if (scene) playHome(scene, whim, () => drawHome(ctx, homeOf(stage, planet, time), scene.home), live);
    else live();
    if (scene) whim.front?.(scene);
    paintFlyer(stage, now, variantOf(flyers, planet.flyer), planet, (scene && whim.flyer?.(scene)) ?? {});
  },
});
