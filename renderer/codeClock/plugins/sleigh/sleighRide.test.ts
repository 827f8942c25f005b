/*
 * Checks `pullAt` at chosen moments: the order in which deer, sleigh and snow start, and that the
 * hour's celebration goes before an ordinary pull until it is over.
 */
import { expect, test } from 'vitest';
import { pullAt } from './sleighRide';

const pulled = (elapsed: number) => ({ elapsed, value: 0.7 });

// The columns are celebration, event and expected pull. At 100 ms the deer is at -16 · sin(π/5) =
// -9.4, while the sleigh, 150 ms behind, has not moved.
test.each([
  ['nothing has happened yet', null, null, { lift: 0, lurch: 0, puff: -1 }],
  ['the deer jumps before the sleigh follows', null, pulled(100), { lift: -9.4, lurch: 0, puff: -50 }],
  ['the sleigh is furthest', null, pulled(450), { lift: -4.94, lurch: 6, puff: 300 }],
  ['the hour strikes in the middle of a pull', 225, pulled(450), { lift: -18, lurch: 7.07, puff: 225 }],
  ['the deer jumps a second time', 675, pulled(2000), { lift: -18, lurch: 7.07, puff: 675 }],
  ['the celebration is over', 1050, pulled(450), { lift: -4.94, lurch: 6, puff: 300 }],
])('%s', (_, celebration, event, expected) => {
  const { hop, lurch, puff } = pullAt(celebration, event);
  expect({ lift: hop.lift, lurch, puff: puff.elapsed }).toEqual({
    lift: expect.closeTo(expected.lift, 1),
    lurch: expect.closeTo(expected.lurch, 1),
    puff: expected.puff,
  });
});
