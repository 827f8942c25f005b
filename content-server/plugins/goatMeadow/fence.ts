import { clear, darker, mix } from '../kit/colour';
import { fill, line, puffy } from '../kit/materials';
import { numeralLine } from '../kit/numerals';
import { at, box, disc, shape, together } from '../kit/shapes';

type Ctx = CanvasRenderingContext2D;
type Vector = readonly [x: number, y: number];

const AWAY = 210;
const HOUR = Math.PI / 6;
/** Middle of the goat's house, which stands a little out of the ring. */
const HOUSE = -214;

const drift = shape(
  'M-41 -21C-30 -26 28 -26 41 -21C44 -14 41 -4 36 -6C31 -8 30 -15 22 -17C12 -19 6 -18 -2 -18C-10 -18 -15 -19 -22 -16C-28 -13 -28 -3 -33 -2C-38 -2 -43 -12 -41 -21Z',
);

export const post = (hour: number): Vector => [Math.sin(hour * HOUR) * AWAY, -Math.cos(hour * HOUR) * AWAY];

const rails = new Path2D();
for (let hour = 0; hour < 12; hour += 1) {
  rails.moveTo(...post(hour));
  rails.lineTo(...post(hour + 1));
}

/** `cast` is where the shadow of something one unit high ends. */
export function paintFenceShadow(ctx: Ctx, cast: Vector, colour: string): void {
  for (const height of [9, 18]) {
    at(ctx, cast[0] * height, cast[1] * height, () => line(ctx, rails, clear(colour, 0.3), 2.2));
  }
  const posts = new Path2D();
  for (let hour = 1; hour < 12; hour += 1) {
    const [x, y] = post(hour);
    posts.moveTo(x, y);
    posts.lineTo(x + cast[0] * 25, y + cast[1] * 25);
  }
  line(ctx, posts, clear(colour, 0.5), 8, 'butt');
  houseShadow(ctx, cast, clear(colour, 0.5));
}

/** A fence with a post for each hour, and the goat's house at twelve. */
export function paintFence(ctx: Ctx, cast: Vector, snow: number): void {
  line(ctx, rails, '#6e4429', 5);
  at(ctx, -0.4, -0.8, () => line(ctx, rails, snow > 0.4 ? '#ffffff' : '#d39a63', 3));
  for (let hour = 1; hour < 12; hour += 1) {
    const [x, y] = post(hour);
    const isQuarter = hour % 3 === 0;
    const size = isQuarter ? 14 : 9.5;
    puffy(ctx, disc(x, y, size), isQuarter ? '#e2452f' : '#fff1d8', 5, 0.45);
    if (snow > 0.4) puffy(ctx, disc(x - 0.6, y - 1, size * 0.54), '#ffffff', 3, 0.2);
  }
  house(ctx, cast, snow);
}

/** What a box sweeps over on its way to where the shadow of its roof ends. */
function houseShadow(ctx: Ctx, cast: Vector, colour: string): void {
  const steps = Array.from({ length: 14 }, (_, step) => {
    return box(cast[0] * step * 2 - 37, cast[1] * step * 2 + HOUSE - 19, 74, 40);
  });
  fill(ctx, together(...steps), colour);
}

/** From above a house is its roof; the side towards the sun is the bright one. */
function house(ctx: Ctx, cast: Vector, snow: number): void {
  at(ctx, 0, HOUSE, () => {
    const colour = '#e2452f';
    const south = cast[1] < 0 ? 0 : 0.22;
    puffy(ctx, box(-40, -22, 80, 45, 4), darker(colour, south), 5, 0.5);
    fill(ctx, box(-40, -22, 80, 22, [4, 4, 0, 0]), darker(colour, 0.22 - south));
    for (let x = -32; x < 40; x += 8) line(ctx, shape(`M${x} -21V22`), clear(darker(colour, 0.6), 0.22), 1.2);
    line(ctx, shape('M-40 0H40'), clear('#ffffff', 0.5), 2);
    if (snow > 0.4) puffy(ctx, drift, '#ffffff', 3, 0.3);
    puffy(ctx, box(25, -17, 10, 10, 2), '#8d6a58', 3, 0.5);
    fill(ctx, box(27.6, -14.4, 4.8, 4.8, 1), '#3a2328');
  });
}

export const isUnderRoof = (x: number, y: number): boolean => Math.abs(x) < 44 && y < HOUSE + 24;

/** The house number says which hour it stands at. */
export function paintHouseNumber(ctx: Ctx, dark: number): void {
  for (const [index, digit] of [1, 2].entries()) {
    at(
      ctx,
      -18 + index * 18,
      HOUSE - 15,
      () => {
        line(ctx, numeralLine(digit), '#5a1418', 34);
        line(ctx, numeralLine(digit), mix('#fff6e2', '#ffe9a8', dark), 20);
      },
      0,
      0.3,
    );
  }
}
