/*
 * Pins down the live scene at chosen moments: the push that moves the mug each second, the fall
 * and the new mug at the start of a minute, the plant, the bird and the still scene. Each test
 * asks for a frame by its time alone, which works because `liveFrame` gets everything it needs as
 * arguments. One test samples nearly a whole minute to catch jumps between the chosen moments.
 */
import { expect, test } from 'vitest';
import { liveFrame } from './motion';
import { catX, mugX } from './scene';

const at = (text: string, isAnimated = true) => {
  // Splits "08:36.460" into 8, 36 and 460. The last part is read as whole milliseconds, so it
  // needs all three digits.
  const [minute = 0, second = 0, ms = 0] = text.split(/[:.]/).map(Number);
  return liveFrame({ minute, second, ms }, isAnimated);
};

// Follows one push through second 36: the mug goes from its old place to the new one, slides one
// pixel too far, swings back one too far and settles, and the cat catches up last. The last column
// is the mug's left edge.
test.each([
  ['08:36.100', { x: catX(35), eyes: 'squint', reach: 0, tail: 0, crawl: 0 }, mugX(35)],
  ['08:36.460', { x: catX(35), eyes: 'open', reach: 6, tail: 1 }, mugX(35)],
  ['08:36.699', { x: catX(35), reach: 6 + mugX(36) - mugX(35), tail: 1 }, mugX(36)],
  ['08:36.710', { x: catX(35), tail: 3, crawl: 1 }, mugX(36) + 1],
  ['08:36.745', { tail: 3, crawl: 1 }, mugX(36) - 1],
  ['08:36.790', { tail: 3, crawl: 0 }, mugX(36)],
  ['08:36.999', { x: catX(36), reach: 0, tail: 2, crawl: 0 }, mugX(36)],
  ['08:27.050', { eyes: 'up', headDY: 0 }, mugX(26)],
  ['08:27.500', { eyes: 'up', headDY: -1 }, mugX(26)],
  ['08:59.750', { x: catX(58) }, mugX(59) - 1],
  ['00:01.100', { halo: true }, mugX(0)],
])('at %s the cat pushes the mug', (time, cat, mug) => {
  const frame = at(time);
  expect(frame.cat).toMatchObject(cat);
  // The pivot lies 4.5 to the right of that edge.
  expect(frame.mug).toMatchObject({ pivotX: mug + 4.5, pivotY: 100.5, opacity: 1 });
});

test('a minute begins with a fall, a new mug and a hop', () => {
  expect(at('07:59.950').mug?.angle).toBe(15);
  // The mug that tipped to 15 in the old minute goes on as the falling one at the same angle, so
  // the change of minute does not show.
  expect(at('08:00.000')).toMatchObject({
    cat: { x: catX(59), tail: 3 },
    mug: null,
    fallingMug: { pivotX: 159, pivotY: 101, angle: 15 },
    plopY: null,
  });
  expect(at('08:00.400')).toMatchObject({
    cat: { dy: -10, dir: -1, crawl: 1, reach: 3, tail: 2 },
    mug: { pivotX: 54 + 4.5, pivotY: 78 + 4.5, opacity: 1 },
    fallingMug: { pivotX: 156, pivotY: 112, angle: 90 },
    plopY: 87,
  });
  expect(at('08:00.710')).toMatchObject({ cat: { x: catX(0), eyes: 'squint' }, mug: { pivotY: 99.5 }, plantTilt: 0 });
  expect(at('08:00.925').fallingMug?.opacity).toBe(0.5);
});

// The times are in minute 0; in minute 8 the test above expects no tilt at 710 ms.
test.each([
  ['00:00.550', { dir: -1, tail: 1 }, 0],
  ['00:00.750', { dir: -1, reach: 6, tail: 0 }, 3],
  ['00:00.830', { dir: -1, reach: 6 }, -1],
  ['00:00.950', { dir: 1, reach: 0 }, 0],
])('at %s of the hour the plant gets the paw', (time, cat, tilt) => {
  const frame = at(time);
  expect(frame.cat).toMatchObject({ x: catX(0), ...cat });
  expect(frame.plantTilt).toBeCloseTo(tilt);
});

test('nothing jumps on the sill from one moment to the next', () => {
  const jumps: number[] = [];
  let last = at('08:01.000');
  // Starts after the first second, whose hop and new mug are meant to jump.
  for (let time = 1010; time < 60_000; time += 10) {
    const next = liveFrame({ minute: 8, second: Math.floor(time / 1000), ms: time % 1000 }, true);
    const catStep = Math.abs(next.cat.x - last.cat.x);
    // A missing mug counts as 0, so its vanishing would show up as a large step.
    const mugStep = Math.abs((next.mug?.pivotX ?? 0) - (last.mug?.pivotX ?? 0));
    if (catStep > 1 || mugStep > 2) jumps.push(time);
    last = next;
  }
  expect(jumps).toEqual([]);
});

test('a still scene only keeps the time', () => {
  // The same moment with animation falls into the hop and the mug's fall.
  expect(at('00:00.300', false)).toMatchObject({
    cat: { x: 28, dy: 0, eyes: 'open', tail: 0 },
    mug: { pivotX: 68.5, angle: 0 },
    fallingMug: null,
    bird: null,
  });
  expect(at('08:27.500', false).cat.eyes).toBe('open');
});

test('the bird crosses the glass three times a minute', () => {
  // One sample in the middle of each second is enough, as the bird stays for three seconds at a
  // time, every 20 seconds.
  const seconds = Array.from({ length: 60 }, (_, second) => second).filter((second) => at(`8:${second}.500`).bird);
  expect(seconds).toEqual([6, 7, 8, 26, 27, 28, 46, 47, 48]);
  expect(at('08:07.500').bird).toMatchObject({ x: 88, y: 76 });
});
