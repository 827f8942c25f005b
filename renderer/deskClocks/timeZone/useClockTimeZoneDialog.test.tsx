// @vitest-environment happy-dom
import { act } from 'react';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { cleanUp, pass, render, setReducedMotion } from '../../app/motion/testing/render';
import { hasBedsideOverlayOpen } from '../bedside/openOverlays';
import { connectClock, sizeWindow } from '../testing/clockBridge';
import { type ClockTimeZoneDialog, useClockTimeZoneDialog } from './useClockTimeZoneDialog';

// Tokyo has position 23 of 28, counted from 0, and the wheel starts there as long as clock 7 has
// no zone of its own.
vi.mock('../../codeClock/systemTimeZone', () => ({ getSystemTimeZone: () => 'Asia/Tokyo' }));

beforeEach(() => {
  // In January the south has summer time: Adelaide is at 630 minutes and Sydney at 660. So Tokyo
  // is followed by Seoul, Adelaide, Sydney and Auckland, and the steps counted below rely on that.
  vi.useFakeTimers({ now: Date.parse('2026-01-15T12:00:20Z') });
  // With reduced motion the wheel would arrive in a single frame, and the count of frames in the
  // last test would fail.
  setReducedMotion(false);
  sizeWindow(1300, 800);
  connectClock();
  Element.prototype.setPointerCapture = () => {};
  Element.prototype.scrollIntoView = () => {};
});
afterEach(() => {
  cleanUp();
  // The chosen zone is kept here; left in place, it would be where the next test's wheel begins.
  localStorage.clear();
});

interface ClockProps {
  readonly id?: number;
  readonly isFullscreen?: boolean;
  readonly enabled?: boolean;
}

/**
 * What the hook returned in the latest render. Read it again after each act, since an older object
 * keeps its old values.
 */
let zone: ClockTimeZoneDialog;
function Clock({ id = 7, isFullscreen = true, enabled = true }: ClockProps) {
  zone = useClockTimeZoneDialog(id, isFullscreen, enabled);
  return zone.dialog;
}

function openPicker() {
  const view = render(<Clock />);
  act(zone.openDialog);
  return view;
}

/**
 * Each key has its own act and looks up the focus anew, because the key before may have moved it.
 */
const press = (...keys: string[]) => {
  for (const key of keys) {
    const target = document.activeElement ?? document.body;
    act(() => void target.dispatchEvent(new KeyboardEvent('keydown', { key, bubbles: true, cancelable: true })));
  }
};
const find = (selector: string) => document.querySelector<HTMLElement>(selector);
const stored = () => localStorage.getItem('clock-time-zone:7');
const toast = () => find('.bq-zone-toast')?.textContent;
/** First the glide, then the preview. */
const rest = () => [2000, 90].forEach(pass);
/** First the flash, then the way out. */
const finish = () => [180, 160].forEach(pass);

it('shows the clock in the zone under the hand, and keeps the one that is applied', () => {
  openPicker();
  expect(hasBedsideOverlayOpen()).toBe(true);
  press('ArrowDown', 'ArrowRight', 'ArrowDown');
  rest();
  // Three steps on from 23 is 26, Sydney. A preview changes what the hook returns but stores
  // nothing.
  expect([zone.timeZone, stored()]).toEqual(['Australia/Sydney', null]);
  // Enter picks Sydney. From then on isBusy makes apply and leave return early, so the keys after
  // it can neither cancel the choice nor replace it.
  press('Enter', 'Escape', 'ArrowUp', 'Enter');
  finish();
  expect([zone.open, zone.timeZone, stored(), hasBedsideOverlayOpen()]).toEqual([
    false,
    'Australia/Sydney',
    'Australia/Sydney',
    false,
  ]);
  expect(toast()).toBe('已切换到 悉尼 时间');
  pass(1600);
  expect(toast()).toBeUndefined();
});

it('gives back the former zone when it is left', () => {
  // Not one of the common cities, so the list takes it in as an extra zone. It shares -180 minutes
  // with São Paulo, and the stable sort puts it behind, which is why one step up lands there.
  localStorage.setItem('clock-time-zone:7', 'America/Argentina/Buenos_Aires');
  openPicker();
  press('ArrowUp');
  rest();
  expect(zone.timeZone).toBe('America/Sao_Paulo');
  press('Escape');
  // The former zone is previewed in the same call that starts the way out, so the clock doesn't
  // wait for the dialog to go.
  expect(zone.timeZone).toBe('America/Argentina/Buenos_Aires');
  // Leaving has no flash, so 160 ms are enough where a choice needs 180 more.
  pass(160);
  expect([zone.open, stored(), toast()]).toEqual([false, 'America/Argentina/Buenos_Aires', undefined]);
});

it('goes back to the computer’s zone, which is none of its own', () => {
  localStorage.setItem('clock-time-zone:7', 'Europe/Paris');
  openPicker();
  const reset = find('[aria-label="恢复系统时区"]');
  act(() => reset?.click());
  finish();
  // The computer's own city is passed on as null, not as Asia/Tokyo, so the clock would follow a
  // later change of the system zone.
  expect([zone.timeZone, stored(), toast()]).toEqual([null, null, '已切换到系统时区']);
  act(zone.openDialog);
  // Opening clears the last toast, and a clock that already follows the computer is offered no
  // reset.
  expect([find('[aria-label="恢复系统时区"]'), toast()]).toEqual([null, undefined]);
});

it('searches while one types', () => {
  // Counts how often the full list of zones is built: not on opening, only once a search begins.
  const lists = vi.spyOn(Intl, 'supportedValuesOf');
  openPicker();
  expect(lists).toHaveBeenCalledTimes(0);
  press('/');
  expect([find('input'), find('[role="listbox"]')]).toEqual([document.activeElement, null]);
  // Escape leaves the search but not the dialog; a letter then starts a new search with itself as
  // the query.
  press('Escape', 'b');
  const field = find('input') as HTMLInputElement;
  expect(field.value).toBe('b');
  lists.mockClear();
  // React hears of a change when the field itself has made it.
  Object.getOwnPropertyDescriptor(HTMLInputElement.prototype, 'value')?.set?.call(field, 'be');
  act(() => void field.dispatchEvent(new Event('input', { bubbles: true })));
  // The list depends on whether there is a search, not on its text, so a second letter filters the
  // list already built.
  expect(lists).toHaveBeenCalledTimes(0);

  const results = [...document.querySelectorAll('[role="option"] p > small')].map((id) => id.textContent);
  expect(results.length).toBeGreaterThan(1);
  // A search previews after 0 ms instead of 90, but still by a timer, which has to run.
  pass(0);
  expect(zone.timeZone).toBe(results[0]);
  press('ArrowUp');
  pass(0);
  // Up from the first result goes round to the last: with n results, (0 - 1 + n) % n is n - 1.
  expect(zone.timeZone).toBe(results.at(-1));
  press('Enter');
  finish();
  expect(stored()).toBe(results.at(-1));
});

it('leaves Escape to a word that is being composed', () => {
  openPicker();
  press('/');
  // While a word is being composed, Escape belongs to the input method, so the search field has to
  // stay.
  const keydown = new KeyboardEvent('keydown', { key: 'Escape', isComposing: true, bubbles: true });
  act(() => void find('input')?.dispatchEvent(keydown));
  expect(find('input')).not.toBeNull();
});

it('stays open under the key that has opened it', () => {
  openPicker();
  // A held key repeats. Taken as a new press, the Enter that opened the dialog would at once apply
  // the city under it.
  const keydown = new KeyboardEvent('keydown', { key: 'Enter', repeat: true, bubbles: true, cancelable: true });
  act(() => void document.activeElement?.dispatchEvent(keydown));
  finish();
  expect([zone.open, toast()]).toEqual([true, undefined]);
});

it('goes home by the shorter way', () => {
  openPicker();
  // From 23 to 83. Home then counts Math.round(60 / 28) = 2 laps and goes to 79, four steps back
  // instead of 60.
  for (let city = 0; city < 60; city++) press('ArrowDown');
  rest();
  const labels = () => [...document.querySelectorAll('.bq-zone-label')];
  press('Home');
  rest();
  // Two rounds of 28 cities from where it began.
  expect(
    labels()
      .find((label) => label.getAttribute('data-selected') === 'true')
      ?.getAttribute('data-position'),
  ).toBe(String(23 + 56));
  expect(zone.timeZone).toBeNull();
});

it('adds up what the mouse wheel turns', () => {
  openPicker();
  const turn = (deltaY: number) => {
    act(() => void window.dispatchEvent(new WheelEvent('wheel', { deltaY, cancelable: true })));
    rest();
    return zone.timeZone;
  };
  // The turns add up to 45, 59, 60 and 0, which leaves the wheel one, one, two and no cities past
  // Tokyo. Taken singly, the 14 and the 1 would be lost.
  expect([45, 14, 1, -60].map(turn)).toEqual(['Asia/Seoul', 'Asia/Seoul', 'Australia/Adelaide', null]);
});

it('turns under the hand and stops at a city', () => {
  openPicker();
  const arc = find('.bq-zone-arc') as HTMLElement;
  const touch = (type: string, clientY: number, target: Element = arc) =>
    act(
      () =>
        void target.dispatchEvent(
          new PointerEvent(type, { bubbles: true, isPrimary: true, buttons: 1, clientX: 900, clientY }),
        ),
    );
  // Two cities and a bit: each is 55.5 px long.
  touch('pointerdown', 400);
  // 125 / 55.5 is about 2.25 cities, so the wheel stands between two stops. Nothing is previewed
  // while the hand holds it; once let go, it settles on 25, Adelaide.
  touch('pointermove', 400 - 125);
  rest();
  expect(zone.timeZone).toBeNull();
  touch('pointerup', 275);
  touch('lostpointercapture', 275);
  rest();
  expect(zone.timeZone).toBe('Australia/Adelaide');

  const sydney = find('.bq-zone-label[title*="悉尼"]') as HTMLElement;
  touch('pointerdown', 450, sydney);
  // Only 2 px from where it went down, so this counts as a click on the label and not as a drag.
  touch('pointerup', 452, sydney);
  touch('lostpointercapture', 452, sydney);
  rest();
  expect(zone.timeZone).toBe('Australia/Sydney');

  act(() => void arc.dispatchEvent(new PointerEvent('pointerdown', { bubbles: true, clientX: 300, clientY: 400 })));
  pass(160);
  expect(zone.open).toBe(false);
});

it.each<[name: string, change: ClockProps]>([
  ['another clock', { id: 8 }],
  ['the other mode', { isFullscreen: false }],
  ['a world that leaves', { enabled: false }],
])('goes at once with %s', (_name, change) => {
  const { rerender } = openPicker();
  press('ArrowDown');
  rest();
  rerender(<Clock {...change} />);
  // Whether it is open is worked out during the render, so no timer has to pass. The zone is null
  // because the one being tried was never stored.
  expect([zone.open, zone.timeZone, find('[role="dialog"]'), stored()]).toEqual([false, null, null, null]);
});

it('draws only what can be seen, and no frame at rest', () => {
  openPicker();
  expect(document.querySelectorAll('.bq-zone-arc line')).toHaveLength(63);
  const frames = vi.spyOn(globalThis, 'requestAnimationFrame');
  press('ArrowDown');
  rest();
  // A step of one city shrinks to 0.8 of its rest every sixtieth of a second and falls below 0.01
  // after about 21 frames.
  const glide = frames.mock.calls.length;
  rest();
  expect([glide > 10, frames.mock.calls.length - glide]).toEqual([true, 0]);
});
