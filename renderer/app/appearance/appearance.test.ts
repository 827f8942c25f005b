// @vitest-environment happy-dom
import { afterEach, beforeEach, expect, it, vi } from 'vitest';

/**
 * Plays the media query list: a test sets matches by hand, and a change event sent through it
 * reaches the listener that initAppearance adds.
 */
const system = Object.assign(new EventTarget(), { matches: false });

/** One more window: a module world of its own over the shared storage. */
async function openWindow() {
  // Without the reset the import would return the module already loaded, whose isFollowing is
  // true, and initAppearance would do nothing.
  vi.resetModules();
  const appearance = await import('./appearance');
  appearance.initAppearance();
  return appearance;
}

const worn = () => [document.documentElement.className, document.documentElement.dataset.appearance];

beforeEach(() => {
  localStorage.clear();
  system.matches = false;
  vi.stubGlobal('matchMedia', () => system);
});
afterEach(() => void vi.unstubAllGlobals());

it('wears what another window chose, until the storage is cleared', async () => {
  const { subscribeAppearance, getAppliedAppearance } = await openWindow();
  const listener = vi.fn();
  subscribeAppearance(listener);
  expect(worn()).toEqual(['', 'light']);
  localStorage.setItem('brisquel.appearance', 'dark');
  // A window gets no storage event for its own setItem, so the test sends the one that another
  // window would cause.
  window.dispatchEvent(new StorageEvent('storage', { key: 'brisquel.appearance' }));
  expect(worn()).toEqual(['dark', 'dark']);
  expect([listener.mock.calls.length, getAppliedAppearance().resolved]).toEqual([1, 'dark']);
  localStorage.clear();
  window.dispatchEvent(new StorageEvent('storage'));
  expect(worn()).toEqual(['', 'light']);
});

it('follows the system without the classes of a choice', async () => {
  const { setAppearancePreference } = await openWindow();
  system.matches = true;
  system.dispatchEvent(new Event('change'));
  expect(worn()).toEqual(['', 'dark']);
  setAppearancePreference('light');
  expect([worn(), localStorage.getItem('brisquel.appearance')]).toEqual([['light', 'light'], 'light']);
  setAppearancePreference('system');
  // Not a known preference, so it is dropped before anything is written or applied: the page stays
  // with the system, and no key is stored.
  setAppearancePreference('sepia' as 'light');
  expect([worn(), localStorage.length]).toEqual([['', 'dark'], 0]);
});

it('wears a choice that could not be stored', async () => {
  vi.spyOn(console, 'warn').mockReturnValue();
  const { getAppliedAppearance, setAppearancePreference } = await openWindow();
  // Replaced only after the window has opened. As getItem answers null, the dark expected below
  // can come only from the applied state, not from reading the storage back.
  vi.stubGlobal('localStorage', {
    getItem: () => null,
    setItem() {
      throw new Error('full');
    },
  });
  setAppearancePreference('dark');
  expect([worn(), getAppliedAppearance().preference]).toEqual([['dark', 'dark'], 'dark']);
});
