/*
 * Paints a bowl of water in which the moon stands at the hour and a fish swims up to eat from it.
 * Every frame first brings the bowl up to date, then works out the fish's pose, and then paints
 * from back to front: the cat's head, the water with what swims in it, the clay, the cat's paws,
 * and a leaping fish on top.
 */
import { createClock } from './kit/clock';
import type { Moment } from './kit/time';
import { Bowl, moonPlace } from './moonBowl/bowl';
import { Cat, curiosity } from './moonBowl/cat';
import { type Pose, paintFish } from './moonBowl/fish';
import { drawLeap, leapAt, leapRings } from './moonBowl/leap';
import { bitesAt, MOON_RADIUS } from './moonBowl/moon';
import { paintPassing, passingAt, passingBox } from './moonBowl/passing';
import type { Plane } from './moonBowl/raster';
import { DIAL, VIEW } from './moonBowl/shapeOfBowl';
import { boxOf, poseAt, ringsAt, type Stop } from './moonBowl/swim';

type Ctx = CanvasRenderingContext2D;

interface Place {
  readonly bowl: Bowl;
  readonly cat: Cat;
}

/**
 * Bowl and cat keep pictures and state between frames, so each context has its own; the weak keys
 * let them go together with it.
 */
const places = new WeakMap<Ctx, Place>();

function placeOf(ctx: Ctx): Place {
  let place = places.get(ctx);
  if (!place) {
    place = { bowl: new Bowl(), cat: new Cat() };
    places.set(ctx, place);
  }
  return place;
}

/** The far side of the rim. */
const RIM = [DIAL.x, 98] as const;

/** Where the fish has its nose when it eats: at the moon's edge, coming from the middle. */
function mouthfulAt(now: Moment): Stop {
  const [x, y] = moonPlace(now);
  const [dx, dy] = [x - DIAL.x, (y - DIAL.y) / VIEW.down];
  // The less there is left, the further it has to reach.
  const edge = MOON_RADIUS * (0.8 - bitesAt(now.date.getTime()) * 0.09);
  // The moon's middle is 106 units away at three o'clock and 75 at six, never 0. An edge of 26.5
  // at three would give a share of 0.75.
  const share = 1 - edge / Math.hypot(x - DIAL.x, y - DIAL.y);
  return { second: 0, x: dx * share, y: dy * share, heading: Math.atan2(dy, dx) };
}

/** The water's level seen from above, with its middle at 0, 0. */
const inPool = (face: Plane): Plane => ({
  ...face,
  left: face.left + DIAL.x * face.across,
  top: face.top + DIAL.y * face.down,
  down: face.down * VIEW.down,
});

/**
 * Undoes the division by VIEW.down in mouthfulAt, so that cat, rings and leap meet the fish where
 * the water shows it.
 */
const onFace = ({ x, y }: Pose) => ({ x: DIAL.x + x, y: DIAL.y + y * VIEW.down });

export default createClock({
  id: 'moonBowl',
  name: 'Moon in a bowl',
  kind: 'decor',
  fps: 12,
  defaultParams: {},
  paint({ ctx }, now) {
    const { bowl, cat } = placeOf(ctx);
    // Has to come first: the cat and the passing read the light that this sets.
    bowl.prepare(now, ctx.getTransform().a);
    const pose = poseAt(now, mouthfulAt(now));
    const interest = curiosity(now);
    if (interest) cat.drawHead(ctx, bowl.light, RIM, interest, onFace(pose));
    const leap = leapAt(now);
    const rings = [...ringsAt(now, onFace(pose)), ...leapRings(now, onFace(pose))];
    const passing = passingAt(now, bowl.light.night);
    bowl.water.draw(ctx, now.time, rings, passing ? passingBox : boxOf(pose, onFace), (face) => {
      if (passing) paintPassing(face, passing);
      // While it leaps the fish is left out here and drawn after the clay instead, so it never
      // shows twice.
      if (leap === null) paintFish(inPool(face), pose);
    });
    bowl.drawClay(ctx);
    if (interest) cat.drawPaws(ctx, RIM, interest);
    if (leap !== null) drawLeap(ctx, leap, pose, onFace(pose));
  },
});
