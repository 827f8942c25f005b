/*
 * Checks the crossing fish without a page: its state is stepped with made-up frames and fixed
 * random numbers, then compared with values that follow from crossingProfile. The helpers bring a
 * fish into mid-crossing, and most tests go on from there. The last test looks at swimTransform
 * alone.
 */
import { expect, it, test } from 'vitest';
import { type CrossingFish, createCrossingFish, marginOf, stepCrossingFish } from './crossingFish';
import { swimTransform } from './swimTransform';

const FRAME = 1 / 60;
const SIZE = 84;

/** Draws these numbers in turn, the last one for ever. */
const draws = (...numbers: readonly number[]) => {
  let next = 0;
  return () => numbers[Math.min(next++, numbers.length - 1)] ?? 0;
};

interface Run {
  readonly width?: number;
  readonly height?: number;
  readonly size?: number;
  readonly intensity?: number;
}

function swim(fish: CrossingFish, seconds: number, run: Run = {}, random = () => 0.5): void {
  const { width = 1920, height = 1080, size = SIZE, intensity = 0 } = run;
  for (let time = 0; time < seconds; time += FRAME) {
    stepCrossingFish(fish, FRAME, intensity, width, height, size, random);
  }
}

/** In mid-crossing, to the right unless `facing` says otherwise, at the usual pace. */
function swimming(run: Run = {}, facing: -1 | 1 = 1): CrossingFish {
  // With no delay the wait is 0, so the first step launches the fish. The launch draws species,
  // facing, lane, drift and pace in this order; 0.5 for the last three gives the middle lane, no
  // drift and a pace of 1.
  const fish = createCrossingFish(() => 0, 0);
  swim(fish, 0.5, run, draws(0, facing === 1 ? 0 : 0.9, 0.5));
  return fish;
}

// The usual speed is 1.1 × 84 = 92.4, held between a thirtieth and a twelfth of the width: 600 /
// 12 = 50 and 3840 / 30 = 128. Full restlessness adds a quarter.
test.each([
  ['by its size', {}, 92.4],
  ['by a narrow area', { width: 600 }, 50],
  ['by a wide area', { width: 3840 }, 128],
  ['by a restless user', { intensity: 1 }, 92.4 * 1.25],
])('cruises %s', (_name, run, speed) => {
  const fish = swimming(run);
  // Restlessness is smoothed, so the speed needs this time to settle.
  swim(fish, 4, run);
  expect(fish.speed).toBeCloseTo(speed, 1);
});

it('draws its numbers in a fixed order, and waits before the first crossing', () => {
  // Drawn in turn: wait 0.5 × 2 = 1 second, the second of two species, a sway of a quarter turn,
  // and the beat. Another order of draws in createCrossingFish breaks this.
  const fish = createCrossingFish(draws(0.5, 0.9, 0.25, 0.75), 2, ['a', 'b']);
  expect(fish).toMatchObject({ mode: 'waiting', wait: 1, species: 'b', sway: Math.PI / 2, beat: 0.75 });
  swim(fish, 0.9);
  expect(fish).toMatchObject({ mode: 'waiting', x: -10_000 });
  stepCrossingFish(fish, 0.05, 0, 1920, 1080, SIZE, () => 0.5);
  // Rounding decides which of these two steps ends the wait. Each brings fresh draws, so the
  // launch sees the same numbers either way.
  stepCrossingFish(fish, 0.05, 0, 1920, 1080, SIZE, draws(0, 0.6, 0.5, 1, 1));
  stepCrossingFish(fish, 0.05, 0, 1920, 1080, SIZE, draws(0, 0.6, 0.5, 1, 1));
  expect(fish).toMatchObject({ mode: 'swimming', species: 'a', facing: -1, lane: 0.5, drift: 0.15, pace: 1.25 });
  expect(fish.start).toBeCloseTo(1920 + SIZE / Math.SQRT2 + 4);
});

test.each([1, -1] as const)('crosses from edge to edge and comes back after a while, facing %i', (facing) => {
  const fish = swimming({}, facing);
  const places: number[] = [];
  while (fish.mode === 'swimming') {
    stepCrossingFish(fish, FRAME, 0, 1920, 1080, SIZE, () => 0.5);
    places.push(fish.x);
    expect(Math.abs(fish.y - 540)).toBeLessThan(540 - marginOf(SIZE));
  }
  expect(fish).toMatchObject({ effort: 0, departed: false });
  // 1 + 0.5 × 5 = 3.5, less what was left of the last frame.
  expect(fish.wait).toBeCloseTo(3.5, 1);
  // Within 5 pixels: the fish turns to waiting only once it is past the margin, by less than the
  // 1.5 pixels of a frame.
  expect(places.at(-1)).toBeCloseTo(facing === 1 ? 1920 + marginOf(SIZE) : -marginOf(SIZE), -1);
  swim(fish, 3.6);
  expect(fish.mode).toBe('swimming');
});

it('leaves within seconds once the break is over, or at once while it waits', () => {
  const waiting = createCrossingFish(() => 0.5);
  waiting.leaving = true;
  // Even a step of no time runs the loop once, which is enough for a waiting fish to depart.
  stepCrossingFish(waiting, 0, 0, 1920, 1080, SIZE);
  expect(waiting).toMatchObject({ departed: true, x: -10_000 });

  const fish = swimming();
  fish.leaving = true;
  // 2.5 seconds for the way out and 0.8 for speeding up.
  swim(fish, 3.3);
  expect(fish.departed).toBe(true);
});

it('moves nothing at the first frame, and goes on where it was after a stall', () => {
  const fish = swimming();
  const { x } = fish;
  stepCrossingFish(fish, 0, 0, 1920, 1080, SIZE);
  expect(fish.x).toBe(x);
  // The 30 seconds count as 0.05, in which 92.4 pixels a second make about 4.6.
  stepCrossingFish(fish, 30, 0, 1920, 1080, SIZE);
  expect(fish.x - x).toBeLessThan(6);
});

it('swims the same way at any frame rate', () => {
  const [slow, fast] = [swimming(), swimming()];
  // Both run for one second. A frame of 1/30 is cut into four steps of 1/120, so the two fish take
  // the same steps.
  for (let frame = 0; frame < 30; frame++) stepCrossingFish(slow, 1 / 30, 0.5, 1920, 1080, SIZE);
  for (let frame = 0; frame < 120; frame++) stepCrossingFish(fast, 1 / 120, 0.5, 1920, 1080, SIZE);
  expect(slow.x).toBeCloseTo(fast.x, 3);
  expect(slow.y).toBeCloseTo(fast.y, 3);
});

test.each([
  ['level, to the left', Math.PI, -1, 'translate(58px, 158px) rotate(0rad) scaleX(1)'],
  ['level, to the right', 0, 1, 'translate(58px, 158px) rotate(0rad) scaleX(-1)'],
  ['steeply up, to the right', -1.2, 1, 'translate(58px, 158px) rotate(-0.55rad) scaleX(-1)'],
  ['steeply up, to the left', -Math.PI + 1.2, -1, 'translate(58px, 158px) rotate(0.55rad) scaleX(1)'],
])('tilts no further than it looks well: %s', (_name, heading, facing, transform) => {
  // The sine of π isn't quite 0, so a level fish gets a tiny angle with an exponent; two decimals
  // make it 0.
  const rounded = swimTransform(100, 200, 84, heading, facing).replace(/rotate\(-?[\d.e-]+/, (turn) =>
    turn.replace(/-?[\d.]+(e-\d+)?$/, (angle) => String(Math.round(Number(angle) * 100) / 100 || 0)),
  );
  expect(rounded).toBe(transform);
});
