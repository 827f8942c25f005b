// @vitest-environment happy-dom
import { afterEach, expect, it, vi } from 'vitest';

/**
 * The start module does its work while it is imported, so the route has to be in place first.
 * Resetting the modules makes each import run it again instead of returning the cached one.
 */
const openWindow = (route: string) => {
  window.location.hash = route;
  vi.resetModules();
  return import('./start');
};

afterEach(() => {
  window.location.hash = '';
  vi.restoreAllMocks();
});

it.each([
  ['', 'index'],
  ['/world/7', 'index'],
  ['/showcase/worlds', 'index'],
  ['/my', 'index'],
  ['/image-viewer?deskPlace=1', 'clock'],
  ['/fly-reminder?mode=miner', 'reminder'],
  ['/desktop-wallpaper', 'wallpaper'],
])('gives a window on the route "%s" the %s bundle', async (route, bundle) => {
  // Mocked so that the tags are recorded and not written into the test's document.
  const write = vi.spyOn(document, 'write').mockReturnValue();
  await openWindow(route);
  // Takes the address out of each written tag, whichever attribute holds it. The comparison below
  // also fixes the order: styles, then language, then bundle.
  const sources = write.mock.calls.flat().map((tag) => /(?:src|href)="([^"]+)"/.exec(tag)?.[1]);
  expect(sources).toEqual([`${bundle}.css`, 'languages/en.js', `${bundle}.js`]);
});

it.each(['/trail', '/my/account', 'my', '/worlds'])(
  'closes a window on the route "%s", which nobody has',
  async (route) => {
    const close = vi.spyOn(window, 'close').mockReturnValue();
    const write = vi.spyOn(document, 'write').mockReturnValue();
    const sendMessage = vi.fn();
    vi.stubGlobal('desktopBridge', { ipc: { sendMessage } });
    await openWindow(route);
    // The window closes exactly once and no bundle is started.
    expect([close.mock.calls.length, write.mock.calls.length]).toEqual([1, 0]);
    expect(sendMessage).toHaveBeenCalledWith(
      'app-log',
      expect.objectContaining({ level: 'error', data: { path: route } }),
    );
  },
);

// Walks through the start with a cover in stages: the picture and preloads first, the styles once
// the picture is shown, and the scripts after the styles.
it('a clock reads nothing until its picture is in view', async () => {
  // Replaced by the listener that the code registers, so the test decides when the picture counts
  // as shown.
  let show = () => {};
  const once = (_channel: string, listener: () => void) => {
    show = listener;
  };
  vi.stubGlobal('desktopBridge', { ipc: { once } });
  vi.stubGlobal('matchMedia', () => ({ matches: true }));
  // Elements are recorded but never attached, so nothing loads and no load event comes by itself.
  const add = vi.spyOn(document.head, 'append').mockReturnValue();
  const write = vi.spyOn(document, 'write').mockReturnValue();
  await openWindow('/image-viewer?cover=owl.webp');
  expect(document.querySelector('img')?.getAttribute('src')).toBe('owl.webp');
  const added = () => add.mock.calls.flat() as (HTMLLinkElement & HTMLScriptElement)[];
  expect(added().every(({ rel }) => rel === 'preload')).toBe(true);
  // Forgets the preloads, so the list below holds only what is added after the picture.
  add.mockClear();

  show();
  // One call means that only the stylesheet has been added and the scripts are still waiting.
  await vi.waitFor(() => expect(add).toHaveBeenCalledOnce());
  // Stands for the stylesheet's load event, which is what adds the two scripts.
  added()[0]?.onload?.(new Event('load'));
  expect(added().map((element) => element.getAttribute('href') ?? element.getAttribute('src'))).toEqual([
    'clock.css',
    'languages/en.js',
    'clock.js',
  ]);
  // With a cover everything goes through added elements, never through a written tag.
  expect(write).not.toHaveBeenCalled();
});
