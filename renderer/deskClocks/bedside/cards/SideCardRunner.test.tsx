// @vitest-environment happy-dom
import { act } from 'react';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { cleanUp, pass, render } from '../../../app/motion/testing/render';
import { mountCodeClockPlayer } from '../../../codeClock/codeClockPlayer';
import { SideCardRunner } from './SideCardRunner';
import { seeds } from './sideCard';

// No plugin runs here: the tests read the options that the hook passed in and call onReady
// themselves.
vi.mock('../../../codeClock/codeClockPlayer', () => ({ mountCodeClockPlayer: vi.fn() }));

/**
 * The handle is itself a function, and calling it ends the player; so calls of player count the
 * endings.
 */
const player = Object.assign(vi.fn(), { updateParams: vi.fn(), begin: vi.fn() });

// mockReset also drops the return value, so the handle has to be given again. With sideCardSources
// set, the card's source is found without loading a script.
beforeEach(() => {
  vi.useFakeTimers();
  vi.spyOn(console, 'warn').mockReturnValue();
  vi.mocked(mountCodeClockPlayer).mockReset().mockReturnValue(player);
  player.mockClear();
  globalThis.sideCardSources = { 'side-month-grid': 'export default 1;' };
});
afterEach(() => {
  cleanUp();
  vi.restoreAllMocks();
});

function setVisibility(state: DocumentVisibilityState): void {
  vi.spyOn(document, 'visibilityState', 'get').mockReturnValue(state);
  act(() => void document.dispatchEvent(new Event('visibilitychange')));
}

/**
 * Advancing by nothing still lets promises resolve, so cardSource delivers, the player is mounted
 * and the start timer begins to run.
 */
const settle = () => act(() => vi.advanceTimersByTimeAsync(0));

/**
 * Takes the first seed, the one that has a source above. The function returned reads the page anew
 * at each call: the host's status, and whether the fallback is there.
 */
async function showCard(language?: string) {
  const [card] = seeds;
  if (!card) throw new Error('No card');
  const { container } = render(<SideCardRunner card={card} world={null} hour12={false} scale={1} />, language);
  await settle();
  return () => [
    container.querySelector<HTMLElement>('.bq-side-card-host')?.dataset.status,
    container.querySelector('.bq-side-card-fallback') !== null,
  ];
}

it('puts the time in place of a card that stalls', async () => {
  const state = await showCard();
  pass(5000);
  expect(state()).toEqual(['loading', false]);
  // Together this makes the 10 seconds that a card has to get ready. The timeout ends the player
  // and then forgets the handle, hence exactly one call.
  pass(5000);
  expect(state()).toEqual(['failed', true]);
  expect(player).toHaveBeenCalledOnce();
});

it('starts a card once somebody can see it, and lets one that is ready stay', async () => {
  setVisibility('hidden');
  const state = await showCard();
  // An hour out of sight must not count: the timer starts with the player, and that waits until
  // the page is visible.
  pass(3_600_000);
  setVisibility('visible');
  await settle();
  act(() => vi.mocked(mountCodeClockPlayer).mock.lastCall?.[1].onReady?.());
  expect(state()).toEqual(['ready', false]);
  // A card that is ready stays wanted when hidden, so the effect isn't cleaned up and the player
  // isn't ended.
  setVisibility('hidden');
  setVisibility('visible');
  expect(state()).toEqual(['ready', false]);
  expect(player).not.toHaveBeenCalled();
});

it.each([
  ['zh-Hant', 'zh-Hans'],
  ['en', 'en'],
  ['de', 'en'],
])('has a card write for readers of %s in %s', async (language, locale) => {
  await showCard(language);
  const { params } = vi.mocked(mountCodeClockPlayer).mock.lastCall?.[1] ?? {};
  expect(params).toEqual({ locale, dg: false, accent: '#ff5b1f' });
});
