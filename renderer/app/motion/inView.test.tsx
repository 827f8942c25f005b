// @vitest-environment happy-dom
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { RouteActiveContext } from '../contexts/RouteActiveContext';
import { cleanUp, FakeIntersectionObserver, render, setDocumentVisible } from './testing/render';
import { useInViewPlayback } from './useInViewPlayback';
import { useLoadMoreSentinel } from './useLoadMoreSentinel';

// Must be in place before anything renders, because a shared watch creates its observer as soon as
// the first element is watched.
beforeEach(() => void vi.stubGlobal('IntersectionObserver', FakeIntersectionObserver));
afterEach(cleanUp);

const Clip = ({ source, enabled = true }: { readonly source: string; readonly enabled?: boolean }) => (
  <video ref={useInViewPlayback(source, enabled)} muted />
);

test('a clip plays only while it, its page and the window can be seen', () => {
  const play = vi.spyOn(HTMLMediaElement.prototype, 'play').mockResolvedValue();
  const pause = vi.spyOn(HTMLMediaElement.prototype, 'pause').mockReturnValue();
  const view = (routeActive: boolean) => (
    <RouteActiveContext value={routeActive}>
      <Clip source="clip.webm" />
      <Clip source="other.webm" />
    </RouteActiveContext>
  );
  const { container, rerender } = render(view(true));
  const [clip, other] = container.querySelectorAll('video');
  if (!clip || !other) throw new Error('no clips');
  // Two clips but one observer: a watch for each clip would make this 2.
  expect(FakeIntersectionObserver.live.size).toBe(1);

  // The two ratios lie on either side of the limit of 0.05 in playbackWatch. At 0.04 the clip
  // counts as hidden and does not even get its source; at exactly 0.05 it gets the source and
  // plays.
  FakeIntersectionObserver.show(clip, 0.04);
  expect(play).not.toHaveBeenCalled();
  expect(clip.hasAttribute('src')).toBe(false);
  FakeIntersectionObserver.show(clip, 0.05);
  expect(play).toHaveBeenCalledOnce();
  expect(clip.getAttribute('src')).toBe('clip.webm');
  expect(other.hasAttribute('src')).toBe(false);

  // Forgets earlier pauses, so that only the hidden window can satisfy the next check.
  pause.mockClear();
  setDocumentVisible(false);
  expect(pause).toHaveBeenCalled();
  setDocumentVisible(true);
  expect(play).toHaveBeenCalledTimes(2);

  pause.mockClear();
  // An inactive route ends the watch of both clips, and a shared watch that loses its last element
  // disconnects its observer.
  rerender(view(false));
  expect(pause).toHaveBeenCalled();
  expect(FakeIntersectionObserver.live.size).toBe(0);
});

test('a clip that gets going after it left the view is stopped', async () => {
  let start = () => {};
  // Stands for a play() that is still starting: the test settles it by hand, after the clip has
  // left the view.
  const started = new Promise<void>((resolve) => {
    start = resolve;
  });
  vi.spyOn(HTMLMediaElement.prototype, 'play').mockReturnValue(started);
  const pause = vi.spyOn(HTMLMediaElement.prototype, 'pause').mockReturnValue();
  const { container } = render(<Clip source="clip.webm" />);
  const clip = container.querySelector('video');
  if (!clip) throw new Error('no clip');
  FakeIntersectionObserver.show(clip, 1);
  FakeIntersectionObserver.show(clip, 0);
  // A pause made on leaving the view does not count here; the one expected below has to come after
  // playback got going.
  pause.mockClear();
  start();
  // Callbacks of a promise run in the order they were attached, so what the clip hung on it
  // earlier has run before the check.
  await started;
  expect(pause).toHaveBeenCalledOnce();
});

const List = ({ loadMore }: { readonly loadMore: () => void }) => <p ref={useLoadMoreSentinel(loadMore)} />;

test('the end of a list asks for more only on the page on screen', () => {
  const first = vi.fn();
  const second = vi.fn();
  const view = (loadMore: () => void, routeActive: boolean) => (
    <RouteActiveContext value={routeActive}>
      <List loadMore={loadMore} />
    </RouteActiveContext>
  );
  const { container, rerender } = render(view(first, false));
  const end = container.querySelector('p');
  if (!end) throw new Error('no end');
  // In view on an inactive route: this must not ask for more, neither now nor once the route
  // becomes active.
  FakeIntersectionObserver.show(end, 1);
  rerender(view(first, true));
  expect(first).not.toHaveBeenCalled();

  FakeIntersectionObserver.show(end, 1);
  expect(first).toHaveBeenCalledOnce();
  // The list now has another callback, and the next sighting must reach that one alone: first
  // stays at one call.
  rerender(view(second, true));
  FakeIntersectionObserver.show(end, 1);
  expect(first).toHaveBeenCalledOnce();
  expect(second).toHaveBeenCalledOnce();
});
