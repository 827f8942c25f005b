/*
 * Pins down that a track's events follow from the seed, its name and the gaps alone, whatever the
 * moments at which it is asked.
 */
import { expect, test } from 'vitest';
import { EventScheduler } from './EventScheduler';

test('a track draws its gaps from its own stream', () => {
  const events = new EventScheduler(0);
  // Seed 0 and an empty name leave the generator at its start, whose first draws are known.
  const [gap, value] = [0.26642920868471265, 0.0003297457005828619];
  // The gap is a share of the range: 1000 + 0.2664 * 2000 puts the first event at about 1532.9 ms.
  const start = 1000 + gap * 2000;
  expect(events.latest('', start - 1, 1000, 3000)).toBeNull();
  expect(events.latest('', start, 1000, 3000)).toEqual({ start, value });
});

test('how often somebody looks does not change what happens', () => {
  const [often, seldom] = [new EventScheduler(7), new EventScheduler(7)];
  // Old events are dropped along the way here, while the other scheduler builds its track in a
  // single call.
  for (let now = 0; now <= 300_000; now += 40) often.latest('hop', now, 5000, 11000);
  const event = often.latest('hop', 300_000, 5000, 11000);
  expect(event).not.toBeNull();
  expect(seldom.latest('hop', 300_000, 5000, 11000)).toEqual(event);
  expect(often.latest('blink', 300_000, 5000, 11000)).not.toEqual(event);
});
