import { between, during, swell } from '../kit/act';
import { fill, line } from '../kit/materials';
import { sinceOf } from '../kit/occasion';
import { at, box, disc, polygon, shape, together } from '../kit/shapes';
import { cycle } from '../kit/time';
import { type Issue, rectangle } from './issue';

type Ctx = CanvasRenderingContext2D;

const picture = box(38, 98, 404, 284);
/** The places of the wedge, in the order in which each goose takes them. */
const PLACES = [
  [296, 182, 1.28],
  [208, 140, 0.86],
  [118, 132, 0.62],
  [96, 226, 0.62],
  [188, 220, 0.86],
] as const;

/** The size that the one in front is drawn in. */
const LARGEST = 1.28;
/** The tip of a bill, which holds the letter. */
const BILL = 78;
const POSES = 16;

const body = shape('M-50 -10C-34 -12 -8 -17 16 -12C28 -9 32 -5 32 0C30 11 14 15 -4 14C-24 12 -40 2 -50 -10Z');
const tail = shape('M-32 -12L-56 -16L-50 -4L-30 4Z');
const neck = shape('M14 -11C28 -9 38 -18 50 -20C60 -22 67 -17 67 -12C66 -7 58 -6 52 -6C42 -3 36 6 22 8Z');
const bill = polygon([65, -18], [80, -11], [65, -8]);
const cheek = shape('M50 -7C49 -13 54 -15 58 -13C58 -9 55 -6 50 -7Z');

/** A wing from the shoulder to its tip, up at 1 and down at -1. */
function wingOf(flap: number): Path2D {
  const y = (share: number, low = 0) => (low - 6 - share * 46 * flap).toFixed(1);
  return shape(`M18 -8C14 ${y(0.5)} -4 ${y(0.9)} -28 ${y(1)}C-32 ${y(0.66, 6)} -24 ${y(0.2, 12)} -10 7Z`);
}

/** From the side, on its way to the right. */
function drawGoose(ctx: Ctx, flap: number, [feathers, shade, coat]: readonly [string, string, string]): void {
  at(ctx, 9, -2, () => fill(ctx, wingOf(flap), shade));
  fill(ctx, tail, coat);
  fill(ctx, body, feathers);
  fill(ctx, neck, coat);
  fill(ctx, cheek, feathers);
  fill(ctx, bill, '#ff9a3d');
  const wing = wingOf(flap);
  fill(ctx, wing, feathers);
  line(ctx, wing, coat, 2.4);
}

function drawLetter(ctx: Ctx): void {
  fill(ctx, box(-10, -7, 20, 14, 1), '#ffd04a');
  line(ctx, shape('M-9 -6L0 2L9 -6'), '#e2493f', 1.8);
}

const SLIP = 5.4;
/** The one next to the leader, and where it gets hold of the letter. */
const SAVIOUR = 1;
const [CAUGHT_X, CAUGHT_Y] = [386, 236] as const;
const [SLIPS, CAUGHT, BACK] = [0.7, 1.9, 3.7] as const;

/** How far each of them is from its place while the letter is on its way, in seconds since it all began. */
function detourOf(index: number, time: number): readonly [x: number, y: number] {
  if (index === 0)
    return [0, -8 * swell(time, SLIPS, SLIPS + 0.7) + Math.sin(time * 14) * 2.5 * during(time, SLIPS, BACK, 0.2)];
  if (index !== SAVIOUR) return [0, 0];
  const [x, y] = PLACES[SAVIOUR];
  const dives = between(time, SLIPS + 0.3, CAUGHT) * (1 - between(time, CAUGHT, BACK));
  const hands = between(time, CAUGHT, BACK) * (1 - between(time, BACK, SLIP));
  return [
    (CAUGHT_X - BILL * PLACES[SAVIOUR][2] - x) * dives + (PLACES[0][0] + 24 - x) * hands,
    (CAUGHT_Y - y) * dives + (PLACES[0][1] + 34 - y) * hands,
  ];
}

export const goose: Issue = {
  corners: rectangle(16, 76, 448, 328),
  tilt: 0.03,
  ground: '#f3f6f2',
  picture,
  price: { x: 240, y: 368, size: 112, colour: '#ffffff' },
  postmark: [404, 122],
  paint(ctx, { sky, dark }) {
    fill(ctx, picture, sky('#5f9fd6', '#f08a6a', '#26327a'));
    fill(ctx, disc(92, 150, 32), sky('#fff3d6', '#ffe0a0', '#f4efd8'));
    if (dark > 0.5) {
      fill(ctx, disc(80, 143, 29), sky('#5f9fd6', '#f08a6a', '#26327a'));
      fill(
        ctx,
        together(disc(150, 122, 2.5), disc(196, 200, 2), disc(292, 118, 2.5), disc(340, 150, 2), disc(60, 210, 2)),
        '#fff3d0',
      );
    }
    fill(
      ctx,
      shape('M38 276C110 236 170 268 240 254C320 236 380 270 442 248V382H38Z'),
      sky('#3f82c4', '#a8506e', '#1d2866'),
    );
    fill(
      ctx,
      shape('M38 300C120 270 190 292 260 280C330 268 390 292 442 278V382H38Z'),
      sky('#2a64a4', '#6a3a6e', '#151d4e'),
    );
  },
  live(stage, now, { dark, lit, key }) {
    const { ctx } = stage;
    // Whoever led falls back with the full minute, and the next one takes the wind and the letter.
    const way = (now.turn + now.settle * 2) / 3;
    const left = 1 - way * way * (3 - 2 * way);
    const inks = [dark > 0.5 ? '#dfe4ff' : '#ffffff', lit('#b8cdea'), lit('#22365a')] as const;
    const birds = PLACES.map(([x, y, size], index) => {
      const [fromX, fromY, fromSize] = PLACES[(index + PLACES.length - 1) % PLACES.length] ?? [x, y, size];
      // The long way round goes behind the others.
      const dip = Math.sin(left * Math.PI) * (Math.abs(fromX - x) > 200 ? 26 : 0);
      return {
        index,
        x: x + (fromX - x) * left,
        y: y + (fromY - y) * left + dip,
        size: size + (fromSize - size) * left,
      };
    });
    const time = sinceOf(now, 1132, SLIP);
    const carrier = time > SLIPS && time < BACK ? (time > CAUGHT ? SAVIOUR : null) : 0;
    for (const { index, x, y, size } of birds.toSorted((a, b) => a.size - b.size)) {
      // As many poses as there are frames in a beat of the wings; up and down they are the same.
      const flap = Math.sin((Math.floor(cycle(now, 1, index * 0.13) * POSES) / POSES) * Math.PI * 2);
      const [aside, below] = detourOf(index, time);
      at(
        ctx,
        x + aside,
        y + below + flap * 4,
        () => {
          stage.part(`goose ${flap.toFixed(2)}`, key, 84 * LARGEST, (part) => {
            part.scale(LARGEST, LARGEST);
            drawGoose(part, flap, inks);
          });
          if (index === (left > 0.5 ? 1 : carrier))
            at(ctx, BILL * LARGEST, 0, () => drawLetter(ctx), 0.12 + flap * 0.08, 1.5);
        },
        0,
        size / LARGEST,
      );
    }
    if (carrier !== null) return;
    const fall = (time - SLIPS) / (CAUGHT - SLIPS);
    at(ctx, 396 + (CAUGHT_X - 396) * fall, 178 + (CAUGHT_Y - 178) * fall ** 1.7, () => drawLetter(ctx), fall * 8, 1.5);
  },
};
