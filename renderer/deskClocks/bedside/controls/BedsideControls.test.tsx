// @vitest-environment happy-dom
import { act } from 'react';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { cleanUp, pass, render } from '../../../app/motion/testing/render';
import { CONTROLS_IDLE_MS, FullscreenControlsProvider } from '../../fullscreen/FullscreenControlsProvider';
import { type ClockBridge, connectClock } from '../../testing/clockBridge';
import { type ActiveClock, useActiveClockPublisher } from '../../worlds/activeClock';
import { BEDSIDE_DEFAULTS, type BedsidePrefs, updateBedsidePrefs } from '../bedsidePrefs';
import { bigTimeCard, type SideCard, seeds } from '../cards/sideCard';
import { hasBedsideOverlayOpen } from '../openOverlays';
import { BedsideControls } from './BedsideControls';

/**
 * The mocks are made once and shared by the tests here. set changes nothing, so the scale stays 1
 * however often it is called.
 */
const clock: ActiveClock = {
  clockId: 12,
  clockScale: { scale: 1, set: vi.fn(), commit: vi.fn() },
  hasSecondHand: true,
  isCalendar: false,
  hasDigits: false,
  timeZone: null,
  onOpenTimeZone: vi.fn(),
  onReset() {},
  ownControls: [],
  onOwnControlChange() {},
};
const sideCards = { cards: [bigTimeCard, ...seeds], index: 0, current: bigTimeCard };

/**
 * BedsideControls takes its clock from what is published, and draws nothing without one.
 */
const Publisher = ({ clock }: { readonly clock: ActiveClock }) => {
  useActiveClockPublisher(true, clock);
  return null;
};

let bridge: ClockBridge;
beforeEach(() => {
  localStorage.clear();
  vi.useFakeTimers();
  bridge = connectClock({ 'emoji-pack-display-info': () => ({ label: 'Left', index: 0, count: 2 }) });
});
afterEach(() => {
  cleanUp();
  // A test may leave l2 or l3 behind, and the side cards show only in l1.
  act(() => updateBedsidePrefs({ layout: 'l1' }));
});

/**
 * Changes are laid over the shared clock. Another current card replaces only the one on show; the
 * list and its index stay as they are.
 */
async function showBar(changes: Partial<ActiveClock> = {}, current: SideCard = bigTimeCard) {
  const { container } = render(
    <FullscreenControlsProvider isFullscreen={true}>
      <Publisher clock={{ ...clock, ...changes }} />
      <BedsideControls isFullscreen={true} sideCards={{ ...sideCards, current }} />
    </FullscreenControlsProvider>,
  );
  // Lets promises that began with the first render settle before anything is looked up.
  await act(async () => {});
  const button = (name: string) => container.querySelector<HTMLElement>(`button[aria-label="${name}"]`);
  // A click made by code has detail 0, so the panel takes it for one from the keyboard and gives
  // the focus back later.
  const click = (name: string) => act(() => button(name)?.click());
  const press = (element: Element | null, key: string) =>
    act(() => void element?.dispatchEvent(new KeyboardEvent('keydown', { key, bubbles: true, cancelable: true })));
  return { container, button, click, press, panel: () => container.querySelector('[role="dialog"]') };
}

it('comes with the mouse and goes when it rests, but never from under an open panel', async () => {
  const { container, click, press, panel, button } = await showBar();
  const isVisible = () => container.querySelector<HTMLElement>('[role="toolbar"]')?.dataset.visible;
  pass(CONTROLS_IDLE_MS);
  // With no panel open, the idle time alone hides the bar.
  expect(isVisible()).toBe('false');
  act(() => void window.dispatchEvent(new MouseEvent('mousemove')));
  click('布局');
  pass(CONTROLS_IDLE_MS);
  // The same idle time passes, but an open panel keeps the bar visible.
  expect([isVisible(), hasBedsideOverlayOpen()]).toEqual(['true', true]);

  press(panel(), 'Escape');
  expect([panel(), hasBedsideOverlayOpen()]).toEqual([null, false]);
  expect(document.activeElement).toBe(button('布局'));
  // The arrows are the clock's again.
  pass(CONTROLS_IDLE_MS);
  // The bar has hidden with the focus on its button, so it lets go of it and the body has it.
  expect(document.activeElement).toBe(document.body);
  // Takes out what was heard so far, so that the next reading holds only the message of the click.
  bridge.heard();
  click('退出全屏');
  expect(bridge.heard()).toEqual([['emoji-pack-toggle-fullscreen']]);
});

it('swaps one panel for another, and closes one that has nothing left to change', async () => {
  const { click, panel, button } = await showBar();
  const title = () => panel()?.getAttribute('aria-label');
  click('大小');
  click('侧卡');
  expect([title(), panel()?.querySelectorAll('button').length]).toEqual(['侧卡', 11]);
  // Cards belong to l1 alone, so the change takes away both the entry and the panel it had open.
  act(() => updateBedsidePrefs({ layout: 'l2' }));
  expect([title(), button('侧卡')]).toEqual([undefined, null]);
  click('大小');
  // Only the clock's slider is left; the one for the card needs l1.
  expect(panel()?.querySelectorAll('input')).toHaveLength(1);
  click('大小');
  expect(panel()).toBeNull();
});

it('offers a calendar nothing about hours and hands', async () => {
  const { button } = await showBar({ isCalendar: true });
  const names = ['秒针走时', '时区', '时钟选项', '12 小时制', '布局', '显示器'];
  // The clock options are missing because this clock has no controls of its own, not because it is
  // a calendar.
  expect(names.map((name) => button(name) !== null)).toEqual([false, false, false, false, true, true]);
});

it('counts hours only where somebody writes them', async () => {
  const { button } = await showBar({ hasDigits: true });
  expect(button('12 小时制')).toBeNull();
  act(() => updateBedsidePrefs({ layout: 'l3', overlay: 'time' }));
  expect(button('12 小时制')).not.toBeNull();
  // The clean-up after each test resets only the layout, so the overlay is put back here.
  act(() => updateBedsidePrefs({ overlay: 'none' }));
});

// Each row gives a name, the preferences laid over the defaults, the card on show and whether the
// button can be used. The clock has no digits, so the button is there in every row and only its
// disabled state differs.
it.each<[string, Partial<BedsidePrefs>, SideCard | undefined, boolean]>([
  ['the big time', {}, bigTimeCard, true],
  ['a card of another hand', {}, seeds[5], false],
  ['a line of text', { layout: 'l2' }, seeds[5], true],
  ['a ring', { layout: 'l2', background: 'halo' }, bigTimeCard, false],
  ['nothing', { layout: 'l3' }, bigTimeCard, false],
])('lets the hours be changed beside %s only if that shows', async (_name, prefs, card, canChange) => {
  act(() => updateBedsidePrefs({ ...BEDSIDE_DEFAULTS, ...prefs }));
  const { button } = await showBar({}, card);
  expect(button('12 小时制')?.hasAttribute('disabled')).toBe(!canChange);
  act(() => updateBedsidePrefs(BEDSIDE_DEFAULTS));
});

it('leaves the size of one with a single key, and comes back with the button', async () => {
  const { container, click, press } = await showBar();
  click('大小');
  const slider = container.querySelector('#bedside-clock-scale');
  press(slider, 'ArrowUp');
  press(slider, 'ArrowLeft');
  // Both keys start from 1. A step of one hundredth would snap back, as up to 1.03 and down to
  // 0.97 count as 1, so a key goes straight to 1.04 or 0.96.
  expect(clock.clockScale.set).toHaveBeenNthCalledWith(1, 1.04);
  expect(clock.clockScale.set).toHaveBeenNthCalledWith(2, 0.96);
  // Forgets earlier commits, so that the count below is of the reset alone.
  vi.mocked(clock.clockScale.commit).mockClear();
  click('还原 · 时钟大小 · 1.00×');
  expect(clock.clockScale.set).toHaveBeenLastCalledWith(1);
  expect(clock.clockScale.commit).toHaveBeenCalledOnce();
});

it('puts everything back into its place with a layout, even the one on show', async () => {
  const { click } = await showBar();
  act(() => updateBedsidePrefs({ sideCardScale: 1.5 }));
  localStorage.setItem('brisquel.bedside.placement.v1', JSON.stringify({ l1: { card: { x: 9, y: 9 } } }));
  click('布局');
  click('L1 左右');
  // L1 was on show already; choosing it again still brings the card from 1.5 back to 1 and drops
  // its stored place.
  expect(JSON.parse(localStorage.getItem('brisquel.bedside.v1') ?? '')).toMatchObject({ sideCardScale: 1 });
  expect(localStorage.getItem('brisquel.bedside.placement.v1')).not.toContain('9');
});
