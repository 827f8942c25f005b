import { astronaut } from './armsUp/astronaut';
import { bear } from './armsUp/bear';
import { cactus } from './armsUp/cactus';
import { frog } from './armsUp/frog';
import { octopus } from './armsUp/octopus';
import { penguin } from './armsUp/penguin';
import { CENTRE, type Ctx, type Performer, placeOf } from './armsUp/performer';
import { scarecrow } from './armsUp/scarecrow';
import { snowman } from './armsUp/snowman';
import { beatOf, REST, swell } from './kit/act';
import { createClock, variantOf } from './kit/clock';
import { mix } from './kit/colour';
import { type Daylight, daylightAt, lightHour, tinted } from './kit/daylight';
import { glow } from './kit/fairyLights';
import { sceneLight } from './kit/heavens';
import { at } from './kit/shapes';
import { EDGE, type Stage } from './kit/stage';
import { steppedMinute } from './kit/steppedMinute';
import { swing } from './kit/time';

const performers: Readonly<Record<string, Performer>> = {
  octopus,
  snowman,
  bear,
  astronaut,
  scarecrow,
  frog,
  cactus,
  penguin,
};

const HOUR = Math.PI / 6;
const MINUTE = Math.PI / 30;
type Paint = (still: Ctx) => void;

/** They stand about here, whatever their size. */
const FLOOR = 400;

/** Puts the shoulders where the hands of a clock turn. */
function onStage(ctx: Ctx, { shoulder, size }: Performer, paint: () => void, partSize = 1): void {
  at(ctx, CENTRE, CENTRE, () => at(ctx, -CENTRE, -shoulder, paint), 0, size * partSize);
}

/** The hour's light on all that is drawn so far; after dusk the lamp keeps a warm place in it. */
function lit(ctx: Ctx, [x, y]: Performer['lamp'], day: Daylight): void {
  const k = ctx.canvas.width / EDGE;
  const far = mix(sceneLight(day), '#ffffff', 0.2);
  const near = mix(far, '#fff1d2', day.dark);
  const light = ctx.createRadialGradient(x * k, y * k, 0, x * k, y * k, 400 * k);
  light.addColorStop(0, near);
  light.addColorStop(0.35, mix(near, far, 0.3));
  light.addColorStop(1, far);
  tinted(ctx, light);
}

const markAt = (hour: number) => placeOf(hour * 5, 219);

function glowAt(ctx: Ctx, performer: Performer, hour: number, power: number): void {
  const { glow: colour, quarterGlow = colour } = performer;
  glow(ctx, ...markAt(hour), hour % 3 ? 16 : 21, hour % 3 ? colour : quarterGlow, power);
}

/** On the hour a light runs once round the dial. */
function drawRound(stage: Stage, performer: Performer, beat: number): void {
  const { ctx } = stage;
  for (let hour = 0; hour < 12; hour += 1) {
    const power = swell(beat, hour * 0.18, hour * 0.18 + 0.9);
    if (power === 0) continue;
    glowAt(ctx, performer, hour, power);
    const paint = () => stage.part(hour % 3 ? 'dot' : 'quarter', '', 30, (still) => performer.mark(still, hour));
    at(ctx, ...markAt(hour), paint, 0, 1 + power * (hour % 3 ? 0.8 : 0.2));
  }
}

function drawGround(ctx: Ctx, performer: Performer, day: Daylight, sunHour: number): void {
  const { scenery, lamps, lamp, mark } = performer;
  if (scenery) {
    scenery(ctx, day, sunHour);
    lit(ctx, lamp, day);
  }
  lamps?.(ctx, day.dark);
  for (let hour = 0; hour < 12; hour += 1) {
    if (day.dark > 0) glowAt(ctx, performer, hour, day.dark * 0.8);
    at(ctx, ...markAt(hour), () => mark(ctx, hour));
  }
}

export default createClock({
  id: 'armsUp',
  name: 'Arms up',
  kind: 'analog',
  fps: 16,
  defaultParams: { who: 'octopus' },
  paint(stage, now, values) {
    const performer = variantOf(performers, values.who);
    const { ctx } = stage;
    const { headSize, lamp, jump } = performer;
    const sunHour = lightHour(now.time);
    const light = String(sunHour);
    const day = daylightAt(sunHour);
    const beat = beatOf(now);

    /** A layer of the figure, painted once; an arm turns by the little that it has moved since. */
    const layer = (into: Ctx, name: string, key: string, paint: Paint, turn = 0, shine?: Paint) => {
      const picture = stage.picture(name, `${key}/${light}`, (still) => {
        paint(still);
        lit(still, lamp, day);
        shine?.(still);
      });
      at(into, CENTRE, CENTRE, () => into.drawImage(picture, -CENTRE, -CENTRE, EDGE, EDGE), turn);
    };
    const arm = (into: Ctx, isHour: boolean, place: number, angle: number) => {
      const [long, wide] = isHour ? [142, 33] : [184, 23];
      const placed = (paint: Paint) => (still: Ctx) => at(still, CENTRE, CENTRE, () => paint(still), place);
      const cloth = placed((still) => performer.arm(still, long, wide, isHour));
      const shine = placed((still) => performer.shine?.(still, long, wide, isHour, day.dark));
      layer(into, isHour ? 'hour' : 'minute', String(place), cloth, angle - place, shine);
    };
    const figure = (into: Ctx) => {
      layer(into, 'body', '', (still) => onStage(still, performer, () => performer.body(still, day.dark)));
      onStage(into, performer, () => performer.hat?.(stage, into, beat));
      arm(into, false, now.minute * MINUTE, steppedMinute(now));
      arm(into, true, ((now.hour % 12) + 0.5) * HOUR, ((now.hour % 12) + now.minute / 60) * HOUR);
      layer(into, 'head', '', (still) => onStage(still, performer, () => performer.head(still), headSize));
    };

    stage.still('ground', light, (still) => drawGround(still, performer, day, sunHour));
    if (now.minute === 0 && now.settle < 1) drawRound(stage, performer, beat);
    // It crouches before the full minute, stretches with it, and breathes in between.
    const up = swell(beat, 0, 0.8);
    const stretch = 0.004 * swing(now, 4) - 0.035 * swell(beat, -1.4, 0.1) + 0.04 * up;
    const paint = () => {
      ctx.translate(-CENTRE, -FLOOR);
      if (beat < REST) figure(ctx);
      else stage.still('figure', `${now.hour}:${now.minute}/${light}`, figure);
      onStage(ctx, performer, () => performer.face(stage, now), headSize);
    };
    at(ctx, CENTRE, FLOOR - up * jump, paint, 0, 1 - stretch * 0.6, 1 + stretch);
    performer.around?.(stage, now);
  },
});
