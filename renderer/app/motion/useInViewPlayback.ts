import { type RefCallback, useCallback } from 'react';
import { useRouteActive } from '../contexts/RouteActiveContext';
import { watchPlayback } from './playbackWatch';
import { isDocumentVisible, onVisibilityChange } from './useDocumentVisible';

function playInView(video: HTMLVideoElement, source: string): () => void {
  let inView = false;
  let released = false;
  const shouldPlay = () => inView && isDocumentVisible();
  const update = () => {
    if (!shouldPlay()) {
      video.pause();
      return;
    }
    // Nothing is downloaded for a video that is never seen.
    if (!video.getAttribute('src')) video.src = source;
    video.play().then(
      () => {
        if (!released && !shouldPlay()) video.pause();
      },
      () => {},
    );
  };
  const unwatch = watchPlayback(video, (next) => {
    inView = next;
    update();
  });
  const stopListening = onVisibilityChange(update);
  return () => {
    released = true;
    unwatch();
    stopListening();
    video.pause();
  };
}

/** Plays the video only while it, its page and the window are in view. A new source needs a new element. */
export function useInViewPlayback(source: string | null | undefined, enabled: boolean): RefCallback<HTMLVideoElement> {
  const routeActive = useRouteActive();
  return useCallback(
    (video) => (video && source && enabled && routeActive ? playInView(video, source) : undefined),
    [source, enabled, routeActive],
  );
}
