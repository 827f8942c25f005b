import { between, during } from '../kit/act';
import { clear } from '../kit/colour';
import { fill, line } from '../kit/materials';
import { at, box, disc, shape } from '../kit/shapes';

export const CLIMB = 6;
/** When he pushes his burin, when he looks down, and when he has had enough. */
const CUTS = [0.9, 1.9, 2.9] as const;
const [LOOKS, FLEES] = [3.8, 5] as const;

/** Where he begins, measured from the middle of the bridge, and how far one push goes. */
const FIRST: number = -56;
const PUSH = 32;
/** How far his soles are below his belt, and his size. */
const [FEET, SIZE] = [17, 0.74] as const;

/** The engraver, on his feet on the cable, with a burin as long as that takes. */
function drawEngraver(ctx: CanvasRenderingContext2D, pushes: number, isScared: boolean, slope: number): void {
  const [coat, skin] = ['#2f5f9e', '#ffd0a8'];
  const [x, y] = [17 + pushes * 3, -17 + pushes * 3];
  line(ctx, new Path2D(`M${x} ${y}L30 ${FEET + slope * 30}`), '#22151f', 4);
  const [back, front] = [FEET - 3 - slope * 7, FEET - 3 + slope * 7];
  line(ctx, new Path2D(`M-5 0L-7 ${back}h3M5 0L7 ${front}h3`), '#22305a', 6);
  fill(ctx, box(-9, -24, 18, 26, 6), coat);
  fill(ctx, disc(0, -33, 10), skin);
  fill(ctx, shape('M-12 -36C-12 -50 12 -50 12 -36L19 -33H-12Z'), '#e0b23a');
  fill(ctx, disc(x - 1, y - 3, 7), '#c96a3a');
  line(ctx, new Path2D(`M5 -19L${x - 2} ${y}`), coat, 6);
  for (const eye of [0, 7]) {
    fill(ctx, disc(eye, -32, isScared ? 4 : 2.8), '#ffffff');
    fill(ctx, disc(eye + 0.8, isScared ? -30 : -31.4, 1.6), '#22151f');
  }
  if (isScared) fill(ctx, disc(4, -25.4, 2.4, 1.8), '#8a3a2a');
}

/** He cuts the cable, and is afraid of heights. `side` is the tower that he has behind him. */
export function drawClimber(
  ctx: CanvasRenderingContext2D,
  time: number,
  side: number,
  cableAt: (x: number) => number,
  road: number,
): void {
  const x = CUTS.reduce((sum, cut) => sum + between(time, cut, cut + 0.5) * PUSH, FIRST);
  const pushes = CUTS.reduce((sum, cut) => sum + during(time, cut - 0.25, cut + 0.7, 0.2), 0);
  const up = during(time, 0, 5.6, 0.6);
  const isScared = time > LOOKS;
  const shakes = Math.sin(time * 46) * 1.6 * during(time, LOOKS, FLEES + 0.4, 0.2);
  at(
    ctx,
    240,
    0,
    () => {
      const cut = new Path2D();
      for (let way = FIRST + 22; way <= x + 22; way += 4) cut.lineTo(way, cableAt(240 + way));
      line(ctx, cut, clear('#fffbe8', 1 - between(time, 5.2, CLIMB)), 4);
      // He comes up from behind the road.
      ctx.clip(box(-204, 100, 408, road - 100));
      const y = cableAt(240 + x) - 2 - FEET * SIZE;
      const slope = (cableAt(244 + x) - cableAt(236 + x)) / 8;
      at(ctx, x + shakes, y + (1 - up) * (road + 64 - y), () => drawEngraver(ctx, pushes, isScared, slope), 0, SIZE);
    },
    0,
    side,
    1,
  );
}
