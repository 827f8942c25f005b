// @vitest-environment happy-dom
import { afterEach, expect, test, vi } from 'vitest';
import { PLUG } from './plugins';

/**
 * Shared by all the clocks, so its calls add up over a test.
 */
const disposed = vi.fn();
/**
 * The values given to each mount, in the order of mounting.
 */
const mounted: unknown[] = [];

/** What a clock's script does when it runs. */
const register = (id: string) => {
  // Replaces the whole registry. PLUG remembers its promises from test to test, so each test has
  // to use ids of its own.
  globalThis.__BQ = {
    [id]: {
      apiVersion: 1,
      animation: {
        id,
        defaultParams: { mode: 'preview', customParams: { snow: true } },
        // Keeps the very object it was given, which lets a test compare identities.
        mount(_, values) {
          mounted.push(values);
          return { dispose: disposed };
        },
      },
    },
  };
};

function newPage() {
  document.body.innerHTML = '<div class="layer"><div></div></div>';
  const layer = document.querySelector<HTMLElement>('.layer');
  const box = layer?.querySelector('div');
  if (!layer || !box) throw new Error('No page');
  return { layer, box };
}

/** Nothing is fetched here: tests say when a script has come. */
const added: HTMLScriptElement[] = [];
// PLUG adds its scripts through this method, so every request ends up in `added` and a test can
// send it load or error.
vi.spyOn(document.head, 'append').mockImplementation((...nodes) => {
  added.push(...(nodes as HTMLScriptElement[]));
});

afterEach(() => {
  globalThis.__BQ = undefined;
  disposed.mockClear();
  mounted.length = 0;
  added.length = 0;
});

test('two clocks of one kind share a script, have values of their own, and end with the page', async () => {
  const { layer, box } = newPage();
  // The second call comes while the script is still on its way and has to join the first one's
  // promise.
  const clocks = [PLUG.mount('owl', box, 'live'), PLUG.mount('owl', box)];
  expect(added.map((script) => script.getAttribute('src'))).toEqual(['assets/plugins/plugin-owl.js']);
  register('owl');
  // Registering must come first: PLUG looks into the registry as soon as the load event has
  // settled its promise.
  added[0]?.dispatchEvent(new Event('load'));
  expect(await Promise.all(clocks)).toEqual([{ dispose: disposed }, { dispose: disposed }]);
  expect(mounted).toEqual([
    { mode: 'live', customParams: { snow: true } },
    { mode: 'preview', customParams: { snow: true } },
  ]);
  const [first, second] = mounted as { customParams: object }[];
  // Equal contents are not enough; a shared object would let one clock change the other's values.
  expect(first?.customParams).not.toBe(second?.customParams);
  layer.dispatchEvent(new Event('story-dispose'));
  expect(disposed).toHaveBeenCalledTimes(2);
});

test('a page that was left meanwhile gets no clock', async () => {
  const { layer, box } = newPage();
  const clock = PLUG.mount('cat', box);
  // The box still has its layer, but the layer is out of the document, and that is what mount
  // checks after waiting.
  layer.remove();
  register('cat');
  added[0]?.dispatchEvent(new Event('load'));
  expect(await clock).toBeNull();
  expect(mounted).toEqual([]);
});

test('a clock that is there needs no script, and one that cannot be had leaves its box empty', async () => {
  register('sleigh');
  expect(await PLUG.mount('sleigh', newPage().box)).not.toBeNull();
  expect(added).toEqual([]);
  const missing = PLUG.mount('missing', newPage().box);
  // A failed script gives null and not a rejection, so callers need no catch.
  added[0]?.dispatchEvent(new Event('error'));
  expect(await missing).toBeNull();
});
