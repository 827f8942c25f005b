// @vitest-environment happy-dom
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { cleanUp, render } from '../../../app/motion/testing/render';
import { type ActiveClock, ActiveClockContext, createActiveClockStore } from '../../worlds/activeClock';
import { BigTimeCard } from './BigTimeCard';

// 22:52 UTC on 31 December is already 07:52 on Friday 1 January in Tokyo, so hour, weekday, day
// and month all depend on the zone.
beforeEach(() => vi.useFakeTimers({ now: new Date('2026-12-31T22:52:00Z') }));
afterEach(cleanUp);

/**
 * Each call fills a store of its own before the first render. The cast lets a test name just the
 * two members that matter to it.
 */
function textBeside(clock: Pick<ActiveClock, 'timeZone' | 'isCalendar'>): string {
  const store = createActiveClockStore();
  store.publish({ ...clock, clockScale: { scale: 1 } } as ActiveClock);
  const { container } = render(
    <ActiveClockContext value={store}>
      <BigTimeCard world={null} hour12={false} scale={1} />
    </ActiveClockContext>,
  );
  return container.textContent ?? '';
}

it('tells the time and the date that the clock beside it has', () => {
  const text = textBeside({ timeZone: 'Asia/Tokyo', isCalendar: false });
  // The small line comes first, hence the weekday and slash at the start; the last 1 is the day in
  // the caption below the digits.
  expect(text).toMatch(/^Friday\/.*07:52.*1/);
  expect(text).not.toContain('31');
});

it('follows the computer beside a calendar, and without a zone', () => {
  // Read in the machine's own zone, which both cases expect instead of Tokyo's.
  const hour = String(new Date().getHours()).padStart(2, '0');
  expect(textBeside({ timeZone: 'Asia/Tokyo', isCalendar: true })).toContain(`${hour}:52`);
  expect(textBeside({ timeZone: null, isCalendar: false })).toContain(`${hour}:52`);
});
