// @vitest-environment happy-dom
import { beforeEach, expect, test, vi } from 'vitest';
import { SC } from '../../core';
import './demo';

// Imports run before this line, which is still soon enough: the scene reads COPY when it is built,
// not when it is loaded.
vi.stubGlobal('COPY', { menu: [], clockbar: '', scroll: '' });

const mounted: { id: string; mode: unknown; setPaused: ReturnType<typeof vi.fn>; dispose: ReturnType<typeof vi.fn> }[] =
  [];
/**
 * In the order of the full screen's clocks, so a dot's index is also an index here; the first is
 * the clock of the page's window too.
 */
const ids = ['claySleighDigitalClock', 'pixelCupNudgeCatClock', 'croco-jazz', 'bookOwlClock'];
// Registered under its id, each fake clock leaves a record per mount, so two clocks with the same
// id can still be told apart.
globalThis.__BQ = Object.fromEntries(
  ids.map((id) => {
    const mount = (_: HTMLElement, { mode }: Record<string, unknown>) => {
      const clock = { id, mode, setPaused: vi.fn(), dispose: vi.fn() };
      mounted.push(clock);
      return clock;
    };
    return [id, { apiVersion: 1, animation: { id, mount } }];
  }),
);

let layer: HTMLElement;
let draw: (time: number) => void;
/**
 * A missing element becomes a loose paragraph, so a test fails on its expectation and not on null.
 */
const find = (selector: string) => layer.querySelector<HTMLElement>(selector) ?? document.createElement('p');

beforeEach(() => {
  mounted.length = 0;
  document.body.innerHTML = '<div class="layer"><div></div></div>';
  layer = document.querySelector<HTMLElement>('.layer') ?? document.body;
  const render = SC.full?.build(layer.firstElementChild as HTMLElement, layer);
  draw = (time) => render?.(time, time);
  // No layout is done here. A stage of 1440 by 900 makes the scale 1, so clientX is also the
  // stage's x.
  find('.mac-stage').getBoundingClientRect = () => new DOMRect(0, 0, 1440, 900);
  draw(0);
});

const press = (key: string) => window.dispatchEvent(new KeyboardEvent('keydown', { key }));
/**
 * Gives -1 when no dot is lit.
 */
const litDot = () => [...find('.bedside-dots').children].findIndex(({ className }) => className === 'is-lit');

/** Whether the wheel was taken from the page. */
function turnWheel(clientX: number): boolean {
  // The wheels of this document have no place of their own.
  const event = Object.assign(new WheelEvent('wheel', { deltaY: 60, cancelable: true }), { clientX });
  find('.mac-stage').dispatchEvent(event);
  return event.defaultPrevented;
}

test('the wheel changes clocks over their half of the full screen only', () => {
  draw(1);
  // At 1 the desktop is still in front, so the page keeps its wheel. Later 900 fails for another
  // reason: the clocks' half ends at 720.
  expect(turnWheel(300)).toBe(false);
  draw(3);
  expect(turnWheel(900)).toBe(false);
  expect(turnWheel(300)).toBe(true);
  draw(4);
  expect(litDot()).toBe(1);
});

test('keys change clocks and leave, the button enters again, and after the page nothing listens', () => {
  // Escape before the full screen is open must do nothing, or the next steps would find it closed.
  press('Escape');
  draw(3);
  press('ArrowUp');
  draw(4);
  // One step back from the first of four clocks wraps round to index 3.
  expect(litDot()).toBe(3);
  press('Escape');
  draw(5);
  expect(find('.full-space').style.visibility).toBe('hidden');
  find('button').click();
  draw(6);
  expect(find('.full-desk').style.visibility).toBe('hidden');
  layer.dispatchEvent(new Event('story-dispose'));
  press('ArrowDown');
  draw(7);
  // Entering again began at the first clock, and the last ArrowDown was no longer heard.
  expect(litDot()).toBe(0);
});

test('all clocks are there before they are needed, and only those that are seen run', async () => {
  // One clock is in the window and four are on the full screen; those four get start delays of up
  // to 4 × 220 = 880 ms, hence the wait.
  await vi.waitFor(() => expect(mounted).toHaveLength(5));
  const [ofPage, ...ofScreen] = mounted;
  expect(ofPage).toMatchObject({ id: ids[0], mode: undefined });
  expect(ofScreen.map(({ id, mode }) => [id, mode])).toEqual(ids.map((id) => [id, 'live']));
  draw(4);
  // A clock that was never told to pause counts as running.
  expect(mounted.map(({ setPaused }) => setPaused.mock.lastCall?.[0] ?? false)).toEqual([
    true,
    false,
    true,
    true,
    true,
  ]);
  layer.dispatchEvent(new Event('story-dispose'));
  for (const { dispose } of mounted) expect(dispose).toHaveBeenCalledOnce();
});
