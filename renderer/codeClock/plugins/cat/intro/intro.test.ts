/*
 * Checks that the opening hands over to the running clock without a visible break, and that its
 * main moments look as planned. The plan is tested alone, then together with the choreography and
 * the live scene, then single moments of the choreography.
 */
import { expect, test } from 'vitest';
import { liveFrame, standingMug } from '../motion';
import { mugX } from '../scene';
import { introFrame } from './choreography';
import { planIntro } from './introPlan';

/**
 * A full minute, so the seconds in the table below count from it.
 */
const MINUTE = new Date(2025, 4, 14, 10, 8).getTime();

// An opening from 57 would end at 59.95, too late in that second; 61 is 4 seconds away and over
// the limit, so it is shortened to end at 59.299.
test.each([
  [10.5, 14, 1],
  [10.05, 13, 1],
  [57, 59.299, 2299 / 2950],
  [58, 61, 1],
])('an opening that begins at second %s hands over at %s', (start, wall, scale) => {
  // The plan is made again for each frame, so it must not drift while the opening plays.
  for (const elapsed of [0, 0.7, 2.2]) {
    const plan = planIntro(MINUTE + (start + elapsed) * 1000, elapsed);
    expect([(plan.wall - MINUTE) / 1000, plan.second]).toEqual([wall, Math.floor(wall) % 60]);
    expect(plan.scale).toBeCloseTo(scale, 6);
  }
});

test('whenever the opening begins, it ends in time and in the pose in which the clock goes on', () => {
  const lengths: number[] = [];
  const ends = new Map<string, string>();
  for (let start = MINUTE; start < MINUTE + 60_000; start += 10) {
    // Tries a whole minute of starts in steps of 10 ms, the grid to which `planIntro` rounds.
    const { wall, second, scale } = planIntro(start, 0);
    lengths.push(wall - start);
    const { cat, mug, hem, peek, tassel } = introFrame((wall - start) / 1000 / scale, second);
    const live = liveFrame({ minute: 8, second, ms: wall % 1000 }, true);
    // The clock's cat looks up at times; its eyes may move at once.
    const { eyes, headDY } = live.cat;
    const last = { cat: { ...cat, eyes, headDY }, mug: standingMug(mug.x), isOpen: hem <= 0 && !peek && !tassel };
    ends.set(JSON.stringify(last), JSON.stringify({ cat: live.cat, mug: live.mug, isOpen: true }));
  }
  // Both extremes lie side by side: a start at 57.01 is cut to 59.299, 2289 ms later, while one at
  // 57.02 just reaches 61 in 3980 ms.
  expect([Math.min(...lengths), Math.max(...lengths)]).toEqual([2289, 3980]);
  expect([...ends.keys()]).toEqual([...ends.values()]);
});

// The times lie inside the stages or on their borders; at 1.38 the peek must already be gone and
// the cat be there.
test.each([
  [0.05, { peek: null, cat: null, hem: 106, tassel: { y: 86 }, mug: { x: mugX(12) }, ticks: false }],
  [0.4, { peek: { rise: 3, look: 0, paws: false }, cat: null }],
  [0.7, { peek: { rise: 8, look: -1, paws: true, squint: false } }],
  [1.2, { peek: { rise: 8, look: 0, squint: true } }],
  [1.38, { peek: null, cat: { dy: 11, headDY: -1, tail: 3 } }],
  [1.545, { cat: { dy: -9 } }],
  [1.7, { cat: { dy: 1, crawl: 1 } }],
  [2.0, { cat: { raise: 5, eyes: 'up' }, tassel: { y: 85 }, hem: 106 }],
  [2.219, { cat: { raise: 13, eyes: 'squint', crawl: 1 }, tassel: { y: 93 }, hem: 99 }],
  [2.36, { cat: { eyes: 'up', headDY: -1 }, hem: 48, tassel: { y: 42 } }],
  [2.619, { hem: 18, tassel: null }],
  [2.85, { cat: { eyes: 'open', tail: 1 }, hem: -4, ticks: true }],
])('%s seconds into the opening', (time, expected) => {
  expect(introFrame(time, 13)).toMatchObject(expected);
});
