/*
 * Plays the arrival of a bee or a ladybird that flies to a door, gets stuck in it head first, pops
 * through and pulls its suitcase in afterwards. The state of the scene is worked out once from the
 * moment, or is null when nobody comes, and the drawing takes that state as an argument. Three
 * pictures follow one another: the guest from the side, its rear in the door, and the suitcase
 * alone. Their spans are cut so that one takes over where the last one stops.
 */
import { between, swell } from '../kit/act';
import { fill, line, puffy } from '../kit/materials';
import { occasionOf } from '../kit/occasion';
import { at, box, disc, polygon, shape, together } from '../kit/shapes';
import type { Moment } from '../kit/time';
import type { Ctx, Scene } from './building';

/** Somebody with a suitcase moves in, by a door that isn't made for them. */
const ARRIVAL = 6.4;
/** Seconds from the start: at the door, head first into it, through at last, and the suitcase after them. */
const [RINGS, STUCK, IN, LUGGAGE] = [1.3, 2.3, 4.3, 4.6];

/**
 * The drawing below needs just since and isLadybird; room and shock tell whoever draws the queen
 * how to react to the same arrival.
 */
export interface Arrival {
  readonly since: number;
  readonly isLadybird: boolean;
  /** How far the queen has made room, 0 to 1. */
  readonly room: number;
  /** How crooked she sits after that. */
  readonly shock: number;
}

export function arrivalAt(now: Moment): Arrival | null {
  const arrival = occasionOf(now, 185, ARRIVAL);
  if (!arrival) return null;
  // The times make the queen move over by 2.2 s, just before the guest hits the door at 2.3, and
  // keep her aside until 5.1, when the suitcase is in as well.
  const { since } = arrival;
  return {
    since,
    isLadybird: arrival.luck > 0.6,
    room: between(since, STUCK - 0.4, STUCK - 0.1) * (1 - between(since, LUGGAGE + 0.5, LUGGAGE + 0.8)),
    shock: between(since, STUCK, STUCK + 0.1) * (1 - between(since, ARRIVAL - 0.5, ARRIVAL - 0.1)),
  };
}

const eyes = together(disc(15, -8, 5.4), disc(25, -7, 5));
const pupils = together(disc(13.6, -7, 2.6), disc(23.6, -6, 2.5));

/** Seen from the side, on the way to the left. */
function drawGuest(ctx: Ctx, isLadybird: boolean): void {
  // The guest is drawn facing right and mirrored here, so x grows towards its head in all the
  // shapes below.
  ctx.scale(-1, 1);
  if (isLadybird) {
    puffy(ctx, disc(16, -2, 15), '#3b2412', 5, 0.2);
    puffy(ctx, shape('M-28 12C-30 -16 -10 -26 6 -22C18 -18 22 -2 20 12Z'), '#e2453c', 7, 0.2);
    fill(ctx, together(disc(-14, -4, 5), disc(2, -12, 5), disc(8, 4, 4.6)), '#3b2412');
  } else {
    puffy(ctx, disc(-2, 0, 28, 22), '#ffc928', 8, 0.25);
    line(ctx, shape('M-12 -18C-17 -6 -17 6 -12 18M4 -20C0 -6 0 6 4 20'), '#3b2412', 8);
    puffy(ctx, disc(18, -3, 14), '#3b2412', 4, 0);
  }
  fill(ctx, eyes, '#ffffff');
  // Moves the pupils, and the feelers after them, 4 units towards the front. With the mirroring,
  // the guest looks to the left, where it is going.
  ctx.translate(4, 0);
  fill(ctx, pupils, '#1d120a');
  line(ctx, shape('M10 -17C10 -24 14 -27 18 -27M18 -17C20 -23 24 -24 28 -23'), '#3b2412', 2.4);
}

/** Seen from behind. */
function drawRear(ctx: Ctx, isLadybird: boolean): void {
  if (isLadybird) {
    puffy(ctx, disc(0, 0, 30, 27), '#e2453c', 8, 0.3);
    line(ctx, shape('M0 -26V26'), '#3b2412', 3);
    fill(ctx, together(disc(-13, -8, 5.4), disc(13, -8, 5.4), disc(-12, 10, 4.6), disc(12, 10, 4.6)), '#3b2412');
    return;
  }
  puffy(ctx, disc(0, 0, 30, 27), '#3b2412', 7, 0.3);
  fill(ctx, disc(0, 0, 25, 22), '#ffc928');
  fill(ctx, disc(0, 1, 17, 15), '#3b2412');
  fill(ctx, disc(0, 2, 11, 10), '#fff3d8');
  fill(ctx, polygon([-2.6, 0], [2.6, 0], [0, 8]), '#3b2412');
}

function drawSuitcase(ctx: Ctx): void {
  line(ctx, shape('M-6 -8V-13H6V-8'), '#7a4426', 3);
  puffy(ctx, box(-14, -8, 28, 20, 4), '#3f8fb8', 4, 0.25);
  fill(ctx, together(box(-9, -8, 3.4, 20, 1), box(6, -8, 3.4, 20, 1)), '#f3dca0');
}

/** Around the middle of the door. */
export function hotelGuest(ctx: Ctx, { stage, hour }: Scene, arrival: Arrival): void {
  const { since, isLadybird } = arrival;
  const suitcase = () => stage.part('suitcase', hour, 22, drawSuitcase);
  const there = between(since, 0, RINGS);
  const dive = between(since, STUCK - 0.3, STUCK);
  // The side view is drawn until dive is exactly 1, and the rear from then on, so the two don't
  // overlap and leave no gap.
  if (dive < 1) {
    const hover = Math.sin(since * 7) * 3;
    const size = Math.min(1, since * 2.2);
    const paint = () => {
      // The wings beat too fast to be part of the kept figure, so they are drawn apart from it,
      // and first, to lie behind the body.
      const flap = 9 + Math.sin(since * 45) * 5;
      fill(ctx, together(disc(-4, -24, 9, flap + 5, -0.5), disc(10, -23, 8, flap + 3, 0.3)), 'rgba(225,240,255,.9)');
      stage.part(`guest${isLadybird}`, hour, 42, (still) => drawGuest(still, isLadybird));
      // It carries the suitcase until the dive begins; from that moment the last lines of this
      // function draw it beside the door.
      if (dive === 0) at(ctx, 40, 9, suitcase, 0.2 + Math.sin(since * 7 - 1) * 0.16);
    };
    at(
      ctx,
      160 - there * 102 - dive * 58,
      31 - there * 36 + hover * (1 - dive),
      paint,
      -dive * 0.3,
      size * (1 - dive * 0.2),
    );
  }
  const gone = between(since, IN - 0.05, IN + 0.12);
  if (dive === 1 && gone < 1) {
    // Legs kick, and nothing moves; then all at once.
    const tries = Math.sin(since * 21) * Math.max(0, Math.sin((since - STUCK) * 4.4));
    // It struggles in bouts of about 0.7 s with equal pauses, the first from 2.3 to 3 s. As it
    // gets wider it gets flatter, and gone shrinks it to 30 percent on its way in.
    at(
      ctx,
      0,
      1,
      () => {
        const legs = new Path2D();
        for (const side of [-1, 1])
          for (const leg of [0, 1]) {
            // Leg and side shift the phase, so the four legs don't kick in step.
            const kick = Math.sin(since * 24 + leg * 2 + side) * 6;
            legs.moveTo(side * (20 - leg * 9), 16 + leg * 6);
            legs.lineTo(side * (30 - leg * 12) + kick * 0.6, 28 + leg * 5 + kick * 0.5);
          }
        line(ctx, legs, '#3b2412', 4);
        stage.part(`rear${isLadybird}`, hour, 36, (still) => drawRear(still, isLadybird));
      },
      tries * 0.16,
      (1 + tries * 0.05) * (1 - gone * 0.7),
      (1 - tries * 0.05) * (1 - gone * 0.7),
    );
  }
  // It waits beside the door until somebody thinks of it.
  const pulled = between(since, LUGGAGE, LUGGAGE + 0.3);
  // Pulled in between 4.6 and 4.9 s: it hops up, turns over and shrinks to half its size on the
  // way to the middle of the door.
  if (dive > 0 && pulled < 1)
    at(ctx, 46 - pulled * 46, 12 - swell(pulled, 0, 1) * 16, suitcase, pulled * -1.4, 1 - pulled * 0.5);
}
