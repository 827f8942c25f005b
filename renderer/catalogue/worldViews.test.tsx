// @vitest-environment happy-dom
import { act } from 'react';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import type { WorldItem } from '../app/api/worldCard';
import { cleanUp, FakeIntersectionObserver, render, setReducedMotion } from '../app/motion/testing/render';
import { WorldResultsGrid } from './lists/WorldResultsGrid';
import { WorldTile } from './lists/WorldTile';
import { LivePoster } from './pictures/LivePoster';
import { WorldMedia } from './WorldMedia';

const fit = { scale: 1, aspect: 1, offsetY: 0 };
/**
 * Has two differing names, a clock, a poster and two clip sizes, so that a test overrides only
 * what it is about.
 */
const world: WorldItem = {
  id: 7,
  title: '夜雨',
  nameEn: 'Night Rain',
  clockId: 501,
  media: { posterUrl: 'poster.webp', trial: { 256: { webm: '256.webm' }, 540: { webm: '540.webm' } }, fit },
};

// The pixel ratio of 2 decides which clip is expected below: a size of 128 needs 256 pixels and
// gets 256.webm, while 256 needs 512 and gets 540.webm. Playing and pausing are stubbed, so a test
// must fire the media events itself.
beforeEach(() => {
  vi.stubGlobal('IntersectionObserver', FakeIntersectionObserver);
  vi.spyOn(HTMLMediaElement.prototype, 'play').mockResolvedValue();
  vi.spyOn(HTMLMediaElement.prototype, 'pause').mockReturnValue();
  vi.spyOn(window, 'devicePixelRatio', 'get').mockReturnValue(2);
  setReducedMotion(false);
});
afterEach(cleanUp);

const find = (selector: string) => document.querySelector<HTMLElement>(selector);
/**
 * A selector that matches nothing is passed over silently, so only the expectation after it can
 * tell that the element was absent.
 */
const fire = (selector: string, event: string) => act(() => void find(selector)?.dispatchEvent(new Event(event)));

it('plays a poster’s clip only once it is seen, and goes back to the poster when that fails', async () => {
  render(<LivePoster world={world} />);
  const see = (selector: string, share: number) =>
    act(() => FakeIntersectionObserver.show(find(selector) as HTMLElement, share));
  expect(find('video')).toBeNull();
  see('.bq-live-poster', 1);
  // The video is not there as soon as the poster is seen. Each try lets one animation frame pass
  // inside act, so that React has rendered before the next look.
  await vi.waitFor(async () => {
    await act(() => new Promise(requestAnimationFrame));
    expect(find('video')).not.toBeNull();
  });
  see('video', 1);
  expect(find('video')?.getAttribute('src')).toBe('256.webm');
  // The class follows the playing event and not the mere presence of the video, so the poster is
  // not given up for a clip that has no picture yet.
  const isPlaying = () => find('.bq-live-poster')?.classList.contains('is-playing');
  expect(isPlaying()).toBe(false);
  fire('video', 'playing');
  expect(isPlaying()).toBe(true);
  // Out of sight the video element is removed altogether, and the playing state has to go with it.
  see('.bq-live-poster', 0);
  expect([find('video'), isPlaying()]).toEqual([null, false]);
  see('.bq-live-poster', 1);
  fire('video', 'error');
  expect([find('video'), isPlaying(), find('img')?.getAttribute('src')]).toEqual([null, false, 'poster.webp']);
});

// Only the first row turns reduced motion on. The other two must stay still for reasons of their
// own, even where motion is welcome.
it.each([
  ['under reduced motion', { world }, true],
  ['as a silhouette', { world, silhouette: true }, false],
  ['without a clip', { world: { media: { posterUrl: 'poster.webp' } } }, false],
])('a poster stays still %s', (_when, props, reducedMotion) => {
  setReducedMotion(reducedMotion);
  const { container } = render(<LivePoster {...props} className="place" />);
  // In the frame that a clip would have.
  const still = container.querySelector('.bq-live-poster.place > img');
  expect([container.querySelector('video'), still?.getAttribute('src')]).toEqual([null, 'poster.webp']);
});

// A loop is the default and gives way to the poster here. With loop set to false the same world
// and size play 540.webm, since 256 at ratio 2 needs 512 pixels.
it('plays large clips that end, but no loops, for those who want less motion', () => {
  setReducedMotion(true);
  const { rerender } = render(<WorldMedia world={world} size={256} />);
  expect([find('video'), find('img')?.getAttribute('src')]).toEqual([null, 'poster.webp']);
  rerender(<WorldMedia world={world} size={256} loop={false} />);
  expect(find('video')?.getAttribute('src')).toBe('540.webm');
});

// One WorldMedia goes through three sizes without being mounted again, so what it remembers of a
// failed clip is tested along with what it shows.
it('shows the large clip as a source of the flight, and the poster once the clip has failed', () => {
  const onReady = vi.fn();
  const view = (size: number, source = true) => (
    <WorldMedia world={world} size={size} deskSource={source} onReady={onReady} />
  );
  const { rerender } = render(view(256));
  // Values of a dataset are strings, hence '7' for the id and JSON for the fit.
  expect(find('.bq-world-media')?.dataset).toMatchObject({
    deskSource: '7',
    deskPoster: 'poster.webp',
    deskMediaFit: JSON.stringify(fit),
  });
  expect([find('video')?.getAttribute('src'), find('video')?.dataset.deskClip]).toEqual(['540.webm', '540.webm']);
  fire('video', 'loadeddata');
  expect(onReady).toHaveBeenCalledTimes(1);
  fire('video', 'error');
  // A size of 250 needs 500 pixels and so still means 540.webm. The failed clip must not be tried
  // again just because the size changed a little.
  rerender(view(250));
  expect([find('video'), find('img')?.getAttribute('alt')]).toEqual([null, '夜雨']);
  // The poster reports readiness as well, so a caller that waits for a picture is not left waiting
  // after a failed clip.
  fire('img', 'load');
  expect(onReady).toHaveBeenCalledTimes(2);
  // A size of 128 leads to 256.webm, which has not failed and may play. Without deskSource both
  // the marks around the picture and the one on the clip have to be gone.
  rerender(view(128, false));
  expect([find('video')?.getAttribute('src'), find('[data-desk-source], [data-desk-clip]')]).toEqual([
    '256.webm',
    null,
  ]);
});

// Only null rules out keeping a world; an undefined clock leaves the button enabled. The disabled
// button explains itself in its title, while its label still names the action.
it.each([
  [501, false, { disabled: false, title: '收进架子', label: '收进架子' }],
  [501, true, { disabled: false, title: '在架子上', label: '在架子上' }],
  [undefined, false, { disabled: false, title: '收进架子', label: '收进架子' }],
  [null, false, { disabled: true, title: '这款收不进架子', label: '收进架子' }],
])('offers to keep a world with the clock %s', (clockId, kept, expected) => {
  const onKeep = vi.fn();
  const tile = { ...world, clockId };
  render(<WorldTile world={tile} onOpen={() => {}} kept={kept} onKeep={onKeep} />);
  const button = find('[aria-pressed]') as HTMLButtonElement;
  expect(button.getAttribute('aria-pressed')).toBe(String(kept));
  expect({ disabled: button.disabled, title: button.title, label: button.getAttribute('aria-label') }).toEqual(
    expected,
  );
  // A click on the disabled button must not reach onKeep. Otherwise onKeep gets the very world of
  // the tile as its one argument.
  button.click();
  expect(onKeep.mock.calls).toEqual(expected.disabled ? [] : [[tile]]);
});

// The badge wins although onKeep is given too. Without an English name the title stands alone
// instead of being repeated.
it('names a world twice only where its names differ, and lets a badge stand in for the keep button', () => {
  const tile = (item: WorldItem) => <WorldTile world={item} onOpen={() => {}} onKeep={() => {}} badge="new" />;
  const { rerender } = render(tile(world));
  const names = () => [...document.querySelectorAll('.bq-world-names > *')].map(({ textContent }) => textContent);
  expect([names(), find('[aria-pressed]'), find('.bq-world-badge')?.textContent]).toEqual([
    ['Night Rain', '夜雨'],
    null,
    'new',
  ]);
  rerender(tile({ ...world, nameEn: null }));
  expect(names()).toEqual(['夜雨']);
});

// Plain letters alone do not decide this: Nachtregen is ASCII too, yet gets no lang attribute in
// German, while Night Rain is marked as English in Japanese and Thai.
it.each([
  ['ja', 'Night Rain', 'en'],
  ['th', 'Night Rain', 'en'],
  ['ja', '夜の雨', null],
  ['de', 'Nachtregen', null],
])('in %s the name %s is set in the faces of its own language', (language, title, expected) => {
  render(<WorldTile world={{ ...world, title, nameEn: title }} onOpen={() => {}} />, language);
  expect(find('.bq-world-name')?.getAttribute('lang')).toBe(expected);
});

it('tells the whole names at a touch, where they are cut', () => {
  // There is no real layout in this environment, so the mocked scrollWidth alone decides whether a
  // name counts as cut: 0 fits and 200 does not.
  const width = vi.spyOn(Element.prototype, 'scrollWidth', 'get').mockReturnValue(0);
  render(<WorldTile world={world} onOpen={() => {}} />);
  const tile = find('.bq-world-open') as HTMLButtonElement;
  const touch = () => {
    // Focusing an element that already has the focus fires no event, so the tile has to lose it
    // before each new touch.
    act(() => tile.blur());
    act(() => tile.focus());
    return tile.title;
  };
  expect(touch()).toBe('');
  // The width changes without a new render, which shows that the names are measured at the touch
  // and not when the tile is drawn.
  width.mockReturnValue(200);
  expect(touch()).toBe('Night Rain\n夜雨');
});

it('lets results come in one after the other, afresh with each new list', () => {
  const worlds = [1, 2, 3, 4, 5, 6].map((id) => ({ ...world, id }));
  const grid = (revision: number) => (
    <WorldResultsGrid
      worlds={worlds}
      isKept={({ id }) => id === 2}
      onOpen={() => {}}
      onPlace={() => {}}
      loading={false}
      stale={false}
      refreshing={false}
      revision={revision}
    />
  );
  // Each cell starts 20 ms after the one before it, up to 80 ms. The sixth would be due at 100 ms
  // but enters together with the fifth, so a long list does not keep its end waiting.
  const { rerender } = render(grid(1));
  const cells = () => [...document.querySelectorAll<HTMLElement>('.bq-result-enter')];
  const before = cells();
  expect(before.map(({ style }) => style.animationDelay)).toEqual(['0ms', '20ms', '40ms', '60ms', '80ms', '80ms']);
  expect(before.map((cell) => cell.textContent?.includes('在架子上'))).toEqual([
    false,
    true,
    false,
    false,
    false,
    false,
  ]);
  // The comparison is by identity of the element. The same revision keeps the cells, so their
  // animation does not run again; a new revision replaces them even though the worlds are the
  // same.
  rerender(grid(1));
  expect(cells()[0]).toBe(before[0]);
  rerender(grid(2));
  expect(cells()[0]).not.toBe(before[0]);
});
