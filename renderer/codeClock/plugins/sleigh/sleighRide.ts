/*
 * Draws the sleigh with its penguin, the deer in front, the rope between them and the snow thrown
 * up by a pull. `pullAt` turns the elapsed time into one `Pull`, and all parts of the picture take
 * their movement from it, so they stay in step. The sleigh is drawn in a frame that is moved and
 * turned about `PIVOT`, while the rope is drawn outside it and works out the same movement by
 * itself. Nothing is remembered between frames here.
 */
import { drawDeer, drawPenguin } from './actors';
import { arc, swing } from './easing';
import { GROUNDED, type Hop, hopPose } from './hop';
import { moved } from './Sprites';
import type { Stage } from './Stage';
import { drawFlake } from './snow';

/**
 * The sleigh rocks about this point. Inside its moved frame, positions such as those of penguin
 * and wand are measured from here.
 */
const PIVOT = { x: 215, y: 900 };
const SLEIGH = { x: 0, y: 0, size: 360, axis: 'w' } as const;
const DEER = { x: 440, y: 925, size: 122 };
/** Points of the pictures that the rope is tied to. */
const HOOK = { x: 1150, y: 520 };
const HARNESS = { x: 150, y: 180 };

/** How far the pull has got, in milliseconds: the deer's jump moves the sleigh, and the sleigh throws up snow. */
export interface Pull {
  /**
   * `lurch` shifts the sleigh to the right, towards the deer. A puff is visible while `elapsed` is
   * from 0 up to 700, so -1 stands for no puff; its `value` scatters the flakes.
   */
  readonly hop: Hop;
  readonly lurch: number;
  readonly puff: { readonly elapsed: number; readonly value: number };
}

/**
 * Two jumps of 450 ms and the 150 ms landing of the second. The second jump cuts off the landing
 * of the first.
 */
const CELEBRATION = 1050;
const DELAY = 150;

/**
 * A celebration that is still running goes before an ordinary pull. At 675 ms the deer is 225 ms
 * into its second jump, at its full height of 18, and the sleigh has 10 · sin(0.75π) = 7.07 left
 * of its single lurch.
 */
export function pullAt(
  celebration: number | null,
  event: { readonly elapsed: number; readonly value: number } | null,
): Pull {
  if (celebration !== null && celebration < CELEBRATION) {
    return {
      hop: hopPose(celebration < 450 ? celebration : celebration - 450, 450, 18),
      lurch: 10 * arc(celebration / 900),
      puff: { elapsed: celebration, value: 0.5 },
    };
  }
  if (!event) return { hop: GROUNDED, lurch: 0, puff: { elapsed: -1, value: 0 } };
  // Negative at first: 100 ms into the event it is -50. `arc` then gives 0 and `drawPuff` draws
  // nothing, so the deer leaves the ground before the sleigh moves.
  const late = event.elapsed - DELAY;
  return {
    hop: hopPose(event.elapsed, 500, 16),
    lurch: 6 * arc(late / 600),
    puff: { elapsed: late, value: event.value },
  };
}

const fraction = (value: number): number => value - Math.floor(value);

function drawPuff({ context }: Stage, { lurch, puff }: Pull): void {
  const share = puff.elapsed / 700;
  if (share < 0 || share >= 1) return;
  for (let flake = 0; flake < 5; flake += 1) {
    // Computed from the pull's value instead of a random number, so that a flake keeps its course
    // from frame to frame. With 0.5 the first flake gets 0.5 · 3 · 17 = 25.5, hence 0.5.
    const chance = fraction(puff.value * (flake + 3) * 17);
    const x = 60 + lurch - (20 + 20 * chance) * share;
    const y = 895 - (20 + 20 * fraction(chance + 0.3)) * share;
    drawFlake(context, x, y, (3 + 3 * chance) * (1 - share), 1 - share);
  }
}

/**
 * Both ends have to follow the pictures. The deer's end uses the stretched width and height of the
 * hop, the sleigh's end is turned about `PIVOT` and shifted by the lurch. A change to how
 * `drawSleighRide` moves the sleigh must be repeated here, or the rope comes off its hook.
 */
function drawRope({ context, sprites }: Stage, { hop, lurch }: Pull, rock: number): void {
  const deer = sprites.geometryOf('cast b', DEER);
  const from = {
    x: DEER.x + (deer.left + HARNESS.x * deer.scale) * hop.width,
    y: DEER.y + hop.lift + (deer.top + HARNESS.y * deer.scale) * hop.height,
  };
  const sleigh = sprites.geometryOf('sleigh a', SLEIGH);
  const [x, y] = [sleigh.left + HOOK.x * sleigh.scale, sleigh.top + HOOK.y * sleigh.scale];
  const angle = (rock * Math.PI) / 180;
  const to = {
    x: PIVOT.x + lurch + x * Math.cos(angle) - y * Math.sin(angle),
    y: PIVOT.y + x * Math.sin(angle) + y * Math.cos(angle),
  };
  context.lineCap = 'round';
  for (const [colour, width, rise] of [
    ['#b9772a', 6, 0],
    ['#f2c25a', 2.5, 1],
  ] as const) {
    context.strokeStyle = colour;
    context.lineWidth = width;
    context.beginPath();
    context.moveTo(from.x, from.y - rise);
    // The control point lies 18 below the middle of the line between the ends, which makes the
    // curve itself sag by 9. The thin light stroke runs 1 higher than the broad one, as a
    // highlight.
    context.quadraticCurveTo((from.x + to.x) / 2, (from.y + to.y) / 2 + 18 - rise, to.x, to.y - rise);
    context.stroke();
  }
}

/** The sleigh with its driver, and the deer that pulls it. */
export function drawSleighRide(stage: Stage): void {
  const { context, sprites, time } = stage;
  const pull = pullAt(stage.celebration, stage.since('pullHop', 8000, 15000));
  const rock = swing(time, 1.5, 3000);
  moved(context, { x: PIVOT.x + pull.lurch, y: PIVOT.y, turn: rock }, () => {
    stage.draw('sleigh a', SLEIGH);
    drawPenguin(stage, 'seatPenguin', { x: 7, y: -98, size: 140, turn: swing(time, 3, 2400, 0.6) });
    const wand = { x: 57, y: -132, size: 86 };
    // The wand turns about a point 0.35 of its size above its own position, about 30 units.
    // Drawing it the same distance lower puts it back in place.
    const grip = 0.35 * wand.size;
    moved(context, { x: wand.x, y: wand.y - grip, turn: 14 + swing(time, 12, 1800) }, () =>
      stage.draw('cast i', { x: 0, y: grip, size: wand.size }),
    );
    // Drawn after penguin and wand, so it covers them where they overlap. It takes the geometry of
    // 'sleigh a' to lie exactly on that layer.
    sprites.drawIn(context, 'sleigh b', sprites.geometryOf('sleigh a', SLEIGH));
  });
  drawPuff(stage, pull);
  drawRope(stage, pull, rock);
  drawDeer(stage, { ...DEER, name: 'pullDeer', hop: pull.hop, sway: { period: 1400, reach: 3 } });
}
