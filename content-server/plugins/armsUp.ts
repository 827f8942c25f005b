import { astronaut } from './armsUp/astronaut';
import { bear } from './armsUp/bear';
import { cactus } from './armsUp/cactus';
import { frog } from './armsUp/frog';
import { octopus } from './armsUp/octopus';
import { penguin } from './armsUp/penguin';
import { ASIDE, CENTRE, type Ctx, type Performer, placeOf, TILT } from './armsUp/performer';
import { scarecrow } from './armsUp/scarecrow';
import { snowman } from './armsUp/snowman';
import { beatOf, between, REST, swell } from './kit/act';
import { createClock, variantOf } from './kit/clock';
import { mix } from './kit/colour';
import { type Daylight, daylightAt, lightHour, tinted } from './kit/daylight';
import { glow } from './kit/fairyLights';
import { sceneLight } from './kit/heavens';
import { fill, outward, unit } from './kit/materials';
import { at, box } from './kit/shapes';
import { EDGE, type Stage } from './kit/stage';
import { steppedMinute } from './kit/steppedMinute';
import { type Moment, swing } from './kit/time';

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
type Square = readonly [x: number, y: number, edge: number];

/** They stand about here, whatever their size. */
const FLOOR = 400;

/** What the largest of them fills. */
const BODY: Square = [75, 120, 330];
const NECK: Square = [170, 196, 140];
const HEAD: Square = [125, 68, 232];

/** Length and breadth, and half the square that each fills. */
const ARMS = { hour: [152, 42, 106], minute: [203, 20, 120] } as const;

const LEANS = [0, -0.6, 0.6, -1, 1] as const;

/**
 * Where the head has to lean at a minute of the day, so that no arm vanishes behind it: -1 is far to the left, 1 to
 * the right. It stands upright for as long as it can; a long arm comes out above all but a hat.
 */
function clearLean(minute: number, isHatted: boolean): number {
  const [long = 0, short = 0] = [minute * MINUTE, (minute * HOUR) / 60].map((angle) =>
    Math.atan2(Math.sin(angle), Math.cos(angle)),
  );
  const hidden = (angle: number, lean: number) => Math.max(0, 0.66 - Math.abs(angle - lean * 0.8));
  const cost = (lean: number) =>
    hidden(short, lean) + hidden(long, lean) * (isHatted ? 0.6 : 0.2) + Math.abs(lean) * 0.16;
  return LEANS.reduce<number>((best, lean) => (cost(lean) < cost(best) ? lean : best), 0);
}

/** As an arm swings up to the new minute, the head ducks out of its way. */
function leanOf({ hour, minute }: Moment, beat: number, isHatted: boolean): number {
  const lean = clearLean(hour * 60 + minute, isHatted);
  if (beat < 0 || beat >= 1) return lean;
  const before = clearLean(hour * 60 + minute + 1439, isHatted);
  return before + (lean - before) * between(beat, 0, 0.7);
}

/** Puts the shoulders where the hands of a clock turn. */
function onStage(ctx: Ctx, { shoulder, size }: Performer, paint: () => void, partSize = 1): void {
  at(ctx, CENTRE, CENTRE, () => at(ctx, -CENTRE, -shoulder, paint), 0, size * partSize);
}

/** The hour's light on all that is drawn so far; after dusk the lamp keeps a warm place in it. */
function lit(ctx: Ctx, [x, y]: Performer['lamp'], day: Daylight, own = 0.2): void {
  const { a: k, e: left, f: top } = ctx.getTransform();
  const far = mix(sceneLight(day), '#ffffff', own);
  const near = mix(far, '#fff1d2', day.dark);
  const light = ctx.createRadialGradient(x * k + left, y * k + top, 0, x * k + left, y * k + top, 400 * k);
  light.addColorStop(0, near);
  light.addColorStop(0.35, mix(near, far, 0.3));
  light.addColorStop(1, far);
  tinted(ctx, light);
}

function emptyLike({ width, height }: HTMLCanvasElement): Ctx | null {
  const canvas = document.createElement('canvas');
  canvas.width = width;
  canvas.height = height;
  return canvas.getContext('2d');
}

/** An arm has no outline of its own: it only throws a shadow on what lies below it. */
function grounded(ctx: Ctx, colour: string, below: Paint): void {
  const [shadow, mask] = [emptyLike(ctx.canvas), emptyLike(ctx.canvas)];
  if (!shadow || !mask) return;
  mask.setTransform(ctx.getTransform());
  below(mask);
  shadow.shadowColor = colour;
  shadow.shadowBlur = 9 * unit(ctx);
  for (let coat = 0; coat < 2; coat += 1) shadow.drawImage(ctx.canvas, 0, 0);
  shadow.globalCompositeOperation = 'destination-in';
  shadow.drawImage(mask.canvas, 0, 0);
  ctx.save();
  ctx.setTransform(1, 0, 0, 1, 0, 0);
  ctx.globalCompositeOperation = 'destination-over';
  ctx.drawImage(shadow.canvas, 0, 0);
  ctx.restore();
}

const markAt = ({ dial = 219 }: Performer, hour: number) => placeOf(hour * 5, dial);

function glowAt(ctx: Ctx, performer: Performer, hour: number, power: number): void {
  const { glow: colour, quarterGlow = colour } = performer;
  glow(ctx, ...markAt(performer, hour), hour % 3 ? 16 : 21, hour % 3 ? colour : quarterGlow, power);
}

/** On the hour a light runs once round the dial. */
function drawRound(stage: Stage, performer: Performer, beat: number): void {
  const { ctx } = stage;
  for (let hour = 0; hour < 12; hour += 1) {
    const power = swell(beat, hour * 0.18, hour * 0.18 + 0.9);
    if (power === 0) continue;
    glowAt(ctx, performer, hour, power);
    const paint = () => stage.part(hour % 3 ? 'dot' : 'quarter', '', 30, (still) => performer.mark(still, hour));
    at(ctx, ...markAt(performer, hour), paint, 0, 1 + power * (hour % 3 ? 0.8 : 0.2));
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
    at(ctx, ...markAt(performer, hour), () => mark(ctx, hour));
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
    const { headSize, lamp, jump, collar, cap } = performer;
    const sunHour = lightHour(now.time);
    const light = String(sunHour);
    const day = daylightAt(sunHour);
    const beat = beatOf(now);

    /** A piece of the figure, painted once on no more than the square that it fills. */
    const piece = (into: Ctx, name: string, key: string, [x, y, edge]: Square, paint: Paint) => {
      const picture = stage.drawn(name, `${key}/${light}`, edge, (still) => {
        still.translate(-x, -y);
        paint(still);
      });
      into.drawImage(picture, x, y, edge, edge);
    };
    const body = (into: Ctx) =>
      piece(into, 'body', '', BODY, (still) => {
        onStage(still, performer, () => performer.body(still, day.dark));
        lit(still, lamp, day);
      });
    /** It's painted where it points, since light falls from above, and turns by the little that it has moved since. */
    const arm = (into: Ctx, name: 'hour' | 'minute', place: number, angle: number, below: Paint) => {
      const [long, wide, reach] = ARMS[name];
      const placed = (still: Ctx, paint: Paint) => at(still, CENTRE, CENTRE, () => paint(still), place);
      const [x = 0, y = 0] = [Math.sin(place), -Math.cos(place)].map((way) => CENTRE + (way * long) / 2 - reach);
      const paint = () => {
        into.translate(-CENTRE, -CENTRE);
        piece(into, name, String(place), [x, y, reach * 2], (still) => {
          placed(still, () => performer[name](still, long, wide));
          lit(still, lamp, day, 0.35);
          grounded(still, performer.shade, below);
          placed(still, () => performer.shine?.(still, long, wide, name, day.dark));
        });
      };
      at(into, CENTRE, CENTRE, paint, angle - place);
    };
    const hourArm = (into: Ctx) =>
      arm(into, 'hour', ((now.hour % 12) + 0.5) * HOUR, ((now.hour % 12) + now.minute / 60) * HOUR, body);
    const arms = (into: Ctx) => {
      hourArm(into);
      arm(into, 'minute', now.minute * MINUTE, steppedMinute(now), (mask) => {
        body(mask);
        hourArm(mask);
      });
      piece(into, 'neck', '', NECK, (still) => {
        if (collar) {
          onStage(still, performer, () => collar(still));
          lit(still, lamp, day);
          return;
        }
        body(still);
        still.globalCompositeOperation = 'destination-in';
        const skin = outward(still, CENTRE, CENTRE, 46, '#000000', '#000000', 'rgba(0,0,0,0)');
        fill(still, box(0, 0, EDGE, EDGE), skin);
      });
    };
    const lean = leanOf(now, beat, performer.isHatted === true);
    const onHead = (into: Ctx, paint: () => void) => onStage(into, performer, paint, headSize);
    const headPiece = (name: string, key: string, paint: Paint) =>
      piece(ctx, name, key, HEAD, (still) => {
        onHead(still, () => paint(still));
        lit(still, lamp, day);
      });
    const head = () => {
      ctx.translate(-CENTRE, -CENTRE);
      onHead(ctx, () => performer.hat?.(stage, beat));
      const lift = cap?.liftAt(now);
      headPiece('head', lift ? 'bare' : '', (still) => {
        performer.head(still);
        if (!lift) cap?.paint(still);
      });
      if (cap && lift) {
        onHead(ctx, () => cap.below(stage, now));
        const [x, y] = [CENTRE, CENTRE - 84];
        const paint = () => {
          ctx.translate(-x, -y);
          headPiece('cap', '', cap.paint);
        };
        at(ctx, x, y + lift.y, paint, lift.turn);
      }
      onHead(ctx, () => performer.face(stage, now, lean));
    };
    const leaning = () => at(ctx, CENTRE + lean * ASIDE, CENTRE, head, lean * TILT);

    const ground = stage.picture('ground', light, (still) => drawGround(still, performer, day, sunHour));
    const stand = (into: Ctx) => into.drawImage(ground, 0, 0, EDGE, EDGE);
    performer.behind?.(stage, now, { lean, dark: day.dark });
    if (beat < REST) {
      stand(ctx);
      if (now.minute === 0) drawRound(stage, performer, beat);
      // It crouches before the full minute and stretches with it.
      const up = swell(beat, 0, 0.8);
      const stretch = 0.04 * up - 0.035 * swell(beat, -1.4, 0.1);
      const paint = () => {
        ctx.translate(-CENTRE, -FLOOR);
        body(ctx);
        arms(ctx);
        leaning();
      };
      at(ctx, CENTRE, FLOOR - up * jump, paint, 0, 1 - stretch * 0.6, 1 + stretch);
    } else {
      // In between only the head goes on moving, as it breathes.
      stage.still('stand', `${now.hour}:${now.minute}/${light}`, (still) => {
        stand(still);
        body(still);
        arms(still);
      });
      at(ctx, 0, swing(now, 4) * 1.2, leaning);
    }
    performer.around?.(stage, now);
  },
});
